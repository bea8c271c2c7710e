#pragma once

#include "CDataManager.h"

// One model of phone has a narrower screen; this much of the table is missing on either side.
inline float narrowPhoneShift() { return store().m_strDeviceVersion == "iphone4" ? 88 : 0; }
