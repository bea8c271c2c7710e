/*
 * Matches a price, as exact text, to its step on the ladder, and withholds a step already marked
 * as bought.
 */
#include "FirstPayment.h"

#include <algorithm>

#include "CDataManager.h"

const FirstPayment* openStep(std::string_view price) {
    const auto step = std::ranges::find(firstPayments, price, &FirstPayment::price);
    const auto& bought = store().m_MyUserInfo.m_bFirstBuy;
    if (step == firstPayments.end() || bought.at(static_cast<std::size_t>(step - firstPayments.begin())))
        return nullptr;
    return &*step;
}
