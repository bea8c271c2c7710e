#pragma once

#include <string>

#include "DeviceBridge.h"

// A file in the folder that the host keeps for the game, or nothing when it
// names none; what would stand there then goes to the settings.
inline std::string hostFile(const std::string& name) {
    const std::string folder = DeviceBridge::sharedDevice().myGetAvatarSavePath();
    return folder.empty() ? folder : folder + name;
}
