#pragma once

#include <utility>

#include "CDataManager.h"
#include "DeviceBridge.h"

// China Mobile's billing must be started, once a run, before it sells anything.
// True when this call has started it: the player then has to ask again.
inline bool startCarrierBilling() {
    if (std::exchange(store().m_bCarrierBillingReady, true)) return false;
    DeviceBridge::sharedDevice().getStringByKey3("InitMMBilling", "", "");
    return true;
}
