/*
 * Holds one shared list of prizes, in the order in which they were first won, and beside it a flag
 * for each kind. addAward is the way in: it sets the flag first and only then merges or appends,
 * so a flag can be up for a prize that is not in the list.
 */
#include "CTakeChanceTreasureChestsData.h"

#include <algorithm>

CTakeChanceTreasureChestsData& CTakeChanceTreasureChestsData::sharedData() {
    static CTakeChanceTreasureChestsData shared;
    return shared;
}

void CTakeChanceTreasureChestsData::addAward(const STakeChanceAward& award) {
    sureTypes(award.kind);
    const auto held = std::ranges::find(awards_, award.productId, &STakeChanceAward::productId);
    if (held != awards_.end()) {
        // Only the count grows; picture and kind stay as first given. A held count of 2 and an
        // award of 3 make 5 in the same entry, even when the list is full.
        held->count += award.count;
    } else if (getAwardsCount() < mostAwards) {
        awards_.push_back(award);
    }
}

void CTakeChanceTreasureChestsData::removeAward(std::int32_t productId) {
    // The flags stay as they are, so the kind of a removed prize still counts as won.
    std::erase_if(awards_, [&](const STakeChanceAward& award) { return award.productId == productId; });
}

const STakeChanceAward* CTakeChanceTreasureChestsData::getAward(int index) const {
    // The pointer leads into the vector, so it must not be kept across an add, a removal or a
    // clean.
    return index >= 0 && index < getAwardsCount() ? &awards_[index] : nullptr;
}

bool CTakeChanceTreasureChestsData::isAwardExist(std::int32_t productId) const {
    return std::ranges::count(awards_, productId, &STakeChanceAward::productId) > 0;
}

int CTakeChanceTreasureChestsData::getIndexByUrl(const std::string& picture) const {
    const auto found = std::ranges::find(awards_, picture, &STakeChanceAward::picture);
    return found == awards_.end() ? -1 : static_cast<int>(found - awards_.begin());
}

void CTakeChanceTreasureChestsData::sureTypes(PrizeKind kind) {
    if (kind == PrizeKind::goods) types_.goods = true;
    if (kind == PrizeKind::card) types_.cards = true;
    if (kind == PrizeKind::inGame) types_.inGame = true;
}
