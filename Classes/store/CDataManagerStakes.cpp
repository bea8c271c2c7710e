// The data store's books on chips that are staked while a hand goes on.

#include "Amount.h"
#include "CDataManager.h"

namespace {

// The player has two records while he sits; the others have one.
void forSeat(CDataManager& store, int seat, const auto& change) {
    const auto seated = store.m_mapMyTableUserInfo.find(seat);
    // An empty seat changes nothing, not even the player's own record.
    if (seated == store.m_mapMyTableUserInfo.end()) return;
    change(seated->second);
    // His own record is a separate copy, so the same change has to run on both or they would drift
    // apart.
    if (seat == store.m_MyUserInfo.m_nSeatID) change(store.m_MyUserInfo);
}

}  // namespace

std::string CDataManager::GetMyTableUserNickNameBySeatID(int seat) const {
    return GetMyTableUserInfoBySeatID(seat).m_strNickName;
}

std::int64_t CDataManager::GetUserTotalScore(int seat) const {
    return GetMyTableUserInfoBySeatID(seat).m_llScore;
}

// For an empty seat both results keep the values they came with, so the caller must set them
// beforehand.
void CDataManager::GetUserTakeinLeftScoreBySeatID(int seat, std::int64_t& left, std::int64_t& staked) const {
    const auto seated = m_mapMyTableUserInfo.find(seat);
    if (seated == m_mapMyTableUserInfo.end()) return;
    left = seated->second.m_llTakeInLeftScore;
    staked = seated->second.m_llScoreUsedThisTurn;
}

// Moves the stake from what is left to what is used in this turn: with 1000 left and 200 used, a
// stake of 300 makes it 700 and 500. The total in m_llScore stays; ModifyUserTotalScore() lowers
// that.
void CDataManager::ModifyUserTakeinLeftScore(std::int64_t stake, int seat) {
    forSeat(*this, seat, [stake](SuserFullInfo& user) {
        decrease(user.m_llTakeInLeftScore, stake);
        increase(user.m_llScoreUsedThisTurn, stake);
    });
}

void CDataManager::ModifyUserTotalScore(std::int64_t stake, int seat) {
    forSeat(*this, seat, [stake](SuserFullInfo& user) { decrease(user.m_llScore, stake); });
}

// Sets the used amount outright, where ModifyUserTakeinLeftScore() adds to it.
void CDataManager::ModifyUserScoreUsedThisTrun(std::int64_t staked, int seat) {
    const auto seated = m_mapMyTableUserInfo.find(seat);
    if (seated != m_mapMyTableUserInfo.end()) seated->second.m_llScoreUsedThisTurn = staked;
}

void CDataManager::ClearTableScoreUsedThisTurn() {
    for (auto& [seat, user] : m_mapMyTableUserInfo) user.m_llScoreUsedThisTurn = 0;
}
