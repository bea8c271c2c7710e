/*
 * Changes a player's counters by reward type and copies his record into the protobuf messages that
 * describe him. Each message is built afresh, so a change shows only in those made after it.
 */
#include "Account.h"

#include "engine/Services.h"

using namespace GameServer;

// Returns the new total: 500 more chips on 50'000 give 50'500. A type without a counter changes
// nothing and returns `count` itself, which is then no total.
std::int64_t Account::give(int itemType, std::int64_t count) {
    // Only the chips are counted in 64 bits; for the other counters the amount must fit an int.
    const int few = static_cast<int>(count);
    switch (itemType) {
        case enumItemTypeChips:
            return chips += count;
        case enumItemTypeSpeaker:
            return speakers += few;
        case enumItemTypeCoupon:
            return coupons += few;
        case enumItemTypeSignCard:
            return signCards += few;
        case enumItemTypeMatchTicket:
            return tickets += few;
        default:
            return count;  // nothing that is counted here
    }
}

BasicUserInfo Account::basicInfo() const {
    BasicUserInfo info;
    info.set_userid(id);
    info.set_usernick(nickname);
    info.set_usergender(gender);
    info.set_avatarindex(face);
    info.set_useravatar(portrait);
    info.set_userscore(chips);
    info.set_coupon(coupons);
    info.set_huafeiquan(vouchers);
    info.set_cansaiquan(tickets);
    info.set_userexperience(experience);
    info.set_viplevel(vipLevel);
    // Derived, not stored: a newcomer's 7 wins and 5 losses make 12.
    info.set_gameturnsum(wins + losses);
    info.set_totalbuy(yuanPaid);
    info.set_firstbuystatus(firstBuyStatus);
    auto& cards = *info.add_funccards();
    cards.set_cardtype(PB::enumFuncCardTypeKickOut);
    cards.set_cardcount(kickCards);
    return info;
}

DetailUserInfo Account::detailInfo() const {
    DetailUserInfo info;
    info.set_wincount(wins);
    info.set_lostcount(losses);
    info.set_speakercount(speakers);
    return info;
}

BaggageInfo Account::baggageInfo() const {
    constexpr std::int64_t day = 24 * 60 * 60;
    BaggageInfo info;
    info.set_userid(id);
    info.set_couponcount(coupons);
    info.set_speakercount(speakers);
    info.set_signcardcount(signCards);
    info.set_cofferchips(safeChips);
    info.set_cansaiquancount(tickets);
    info.set_notecarddevicelefteffectivedays(counterDays);
    // Counted from now at each call: 3 days left end 259'200 seconds ahead. With none left the
    // field stays unset.
    if (counterDays > 0) info.set_notecarddeviceeffectivetime(engine::clock::wallTime() + counterDays * day);
    return info;
}
