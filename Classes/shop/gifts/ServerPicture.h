#pragma once

#include <string>

#include "RemotePicture.h"

// Shows the picture that a path names on the picture server, or the stand-in
// when the path is empty. Until a download has come, what was shown stays.
void showServerPicture(RemotePicture& picture, const std::string& path, const std::string& standIn);
