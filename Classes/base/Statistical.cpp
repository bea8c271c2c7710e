/*
 * Hands the event's name to the host, with the fixed value "1".
 */
#include "Statistical.h"

#include "DeviceBridge.h"

void Statistical::AddUpACountevent(const std::string& name) {
    DeviceBridge::sharedDevice().getStringByKey3("statistical", name, "1");
}
