#include "DeviceBridge.h"

#include "Hooks.h"
#include "engine/Host.h"

DeviceBridge& DeviceBridge::sharedDevice() {
    static DeviceBridge one;
    return one;
}

DeviceBridge::DeviceBridge() {
    engine::host().CreateAvatarRet = [](const std::string& path) {
        hooks().hostResult("createavatarret", path, "");
    };
    engine::host().SetStringByKey2 = [](const std::string& key, const std::string& value1,
                                        const std::string& value2) {
        hooks().hostResult(key, value1, value2);
    };
}

std::string DeviceBridge::getStringByKey(const std::string& key) const {
    return engine::host().getStringByKey(key);
}

std::string DeviceBridge::getStringByKey2(const std::string& key, const std::string& value) const {
    return engine::host().getStringByKey2(key, value);
}

std::string DeviceBridge::getStringByKey3(const std::string& key, const std::string& a,
                                          const std::string& b) const {
    return engine::host().getStringByKey3(key, a, b);
}

bool DeviceBridge::myFindFileAtDisk(const std::string& path) const {
    return engine::host().myFindAvatarFileAtDisk(path);
}

void DeviceBridge::myExtraAction(int a, int b) const { engine::host().myExtraAction(a, b); }
