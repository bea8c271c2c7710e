#pragma once

#include "ModalLayer.h"

// The page that lists the activities and shows each of them whole.
ModalLayer* createActivityCenter();
