/*
 * Copies server messages into the plain record of one player. Some fields have more than one
 * source: coupons come from takeBasic() and takeBackpack(), chips from takeBasic() and
 * takePayment(), and the latest call wins. Fields behind a has_ test keep their value when the
 * message lacks them; the others are overwritten in any case.
 */
#include "SuserFullInfo.h"

#include "ClientGameServer/clientgameserver.pb.h"

namespace {

// Serves the card lists of both the user record and the payment notice.
std::vector<SFuncCard> funcCards(const auto& cards) {
    std::vector<SFuncCard> result;
    for (const auto& card : cards) result.push_back({card.cardtype(), card.cardcount()});
    return result;
}

std::vector<SFlagInfo> flags(const GameServer::FlagInfos& infos) {
    std::vector<SFlagInfo> result;
    for (const auto& flag : infos.flags()) {
        // The values go in by position, so their order has to match the fields of SFlagInfo.
        result.push_back({flag.flagid(), flag.flagpurview(), flag.flagimg(), flag.flagname(),
                          flag.flageffectiveday(), flag.flagprice()});
    }
    return result;
}

}  // namespace

void SuserFullInfo::takeBasic(const GameServer::BasicUserInfo& info) {
    m_uUserID = info.userid();
    m_strNickName = info.usernick();
    m_strAvatar = info.useravatar();
    m_nAvatarIndex = info.avatarindex();
    m_nGender = info.usergender();
    m_llScore = info.userscore();
    m_nExperience = static_cast<int>(info.userexperience());
    m_nKingFrameLevel = info.avatarframeinfo().kingframelevel();
    m_nWealthFrameLevel = info.avatarframeinfo().wealthframelevel();
    m_vecIdentity.assign(info.identity().begin(), info.identity().end());
    m_vecFlagInfo = flags(info.flags());
    if (info.has_viplevel()) m_nVipLevel = info.viplevel();
    if (info.has_coupon()) m_nCoupon = info.coupon();
    if (info.has_cansaiquan()) m_nCanSaiQuan = info.cansaiquan();
    if (info.has_gameturnsum()) m_nGameTurnSum = info.gameturnsum();
    if (info.has_continuouswintime()) m_nContinuousWinTime = info.continuouswintime();
    if (info.has_totalbuy()) m_nTotalBuy = info.totalbuy();
    if (info.has_huafeiquan()) m_nHuaFeiQuan = info.huafeiquan();
}

// Stands apart from takeBasic(), which leaves the cards as they are.
void SuserFullInfo::takeFuncCards(const GameServer::BasicUserInfo& info) {
    m_vecFuncCards = funcCards(info.funccards());
}

void SuserFullInfo::takeDetail(const GameServer::DetailUserInfo& info) {
    m_nWinCount = info.wincount();
    m_nLostCount = info.lostcount();
    m_nDrawCount = info.drawcount();
    m_strGift = info.gift();
    m_nSpeakerCount = info.speakercount();
    if (info.has_totalbuychips()) m_llTotalBuyChips = info.totalbuychips();
    if (info.has_viplasteffectivetime()) m_llVipLastEffectiveTime = info.viplasteffectivetime();
    if (info.has_vipleftseconds()) m_llVipLeftSeconds = info.vipleftseconds();
    if (info.has_useremail()) m_strUserEmail = info.useremail();
}

void SuserFullInfo::takeBackpack(const GameServer::BaggageInfo& backpack) {
    m_nCoupon = static_cast<int>(backpack.couponcount());
    m_llCofferChips = backpack.cofferchips();
    m_nNoteCardDeviceLeftDays = backpack.notecarddevicelefteffectivedays();
    m_nSignCardCount = backpack.signcardcount();
    m_nCanSaiQuanCount = backpack.cansaiquancount();
}

void SuserFullInfo::takePayment(const GameServer::PaySuccessNotify& message) {
    if (message.has_newscore()) m_llScore = message.newscore();
    if (message.has_newspeakercount()) m_nSpeakerCount = message.newspeakercount();
    if (message.has_newviplevel()) m_nVipLevel = message.newviplevel();
    if (message.has_totalbuy()) m_nTotalBuy = message.totalbuy();
    // Lists have no has_ test: one that is empty in the message empties the one here.
    m_vecFuncCards = funcCards(message.funccards());
    m_vecIdentity.assign(message.newidentity().begin(), message.newidentity().end());
    m_vecFlagInfo = flags(message.flags());
}

void SuserFullInfo::takeFirstBuyStatus(int status) {
    m_nFirstBuyStatus = status;
    // Bit i tells of purchase i: status 5 is binary 101, so the first and third are made, those of
    // 5 and 30 yuan. Higher bits are kept in m_nFirstBuyStatus only.
    for (std::size_t i = 0; i < m_bFirstBuy.size(); ++i) m_bFirstBuy[i] = status >> i & 1;
}

// takeIn() sets both amounts, so whoever sits down has staked none of the chips yet.
void SuserFullInfo::sitDown(int table, int seat, std::int64_t chips) {
    m_nTableID = table;
    m_nSeatID = seat;
    takeIn(chips);
}

// m_nTableID is left alone, as the player is still at the table; both take-in amounts go to 0.
void SuserFullInfo::standUp() {
    m_nSeatID = -1;
    takeIn(0);
}
