// The player and who sits with him at the table.

#include "Amount.h"
#include "CDataManager.h"
#include "GameType.h"
#include "Hooks.h"
#include "ServerAnswers.h"
#include "engine/Services.h"
#include "leadingNumber.h"

namespace {

bool isRefused(const auto& answer) { return answer.result() != GameServer::enumResultSuccess; }

// Takes over the rules of the table that was entered, also those of an incomplete record.
void readRules(const std::string& text, auto& rules) {
    // A partial parse accepts a record whose required fields are missing. When it fails, clearing
    // drops the fields read up to then, so that no half of a broken record is taken for rules.
    if (!rules.ParsePartialFromString(text)) rules.Clear();
}

void readRules(const std::string& text, auto& rules, std::map<int, int>& visibleCardTimes) {
    readRules(text, rules);
    // The map has to follow the rules just read. Without this, counts from the table before would
    // remain beside the new ones. After a failed parse the rules are empty, and so is the map.
    visibleCardTimes.clear();
    // When a count is listed twice, the later entry wins.
    for (const auto& step : rules.visiblecardtimes()) visibleCardTimes[step.icount()] = step.itimes();
}

// The offline table calls him by it, also when nobody is logged in.
void keepNickname(const std::string& name) {
    engine::Settings::shared().setString(UD_KEY_STR_USERNICKNAME, name);
    engine::Settings::shared().flush();
}

}  // namespace

// Changes what the table knows of a user, if he sits there.
template <class Change>
void CDataManager::forSeated(std::uint64_t userId, Change change) {
    // The map is keyed by seat, so finding a user means going through it. A user without a seat is
    // passed over silently.
    for (auto& [seat, user] : m_mapMyTableUserInfo) {
        if (user.m_uUserID == userId) change(user);
    }
}

// The same, and the player's own record if it is about him.
template <class Change>
void CDataManager::forUser(std::uint64_t userId, Change change) {
    // The seat and m_MyUserInfo are separate copies, so for the seated player the change runs
    // twice, once on each. It must therefore work on the record it is given and keep no count of
    // its own.
    forSeated(userId, change);
    if (userId == m_MyUserInfo.m_uUserID) change(m_MyUserInfo);
}

// ---- The player -----------------------------------------------------------

void CDataManager::InitMyUserInfo(const GameServer::LoginResponse& answer) {
    if (isRefused(answer)) return;
    const auto& info = answer.basicuserinfo();
    m_MyUserInfo.takeBasic(info);
    m_MyUserInfo.takeFuncCards(info);
    m_MyUserInfo.takeFirstBuyStatus(info.firstbuystatus());
    keepNickname(m_MyUserInfo.m_strNickName);
}

void CDataManager::ModifyMyUserInfo(const GameServer::GameServerModifyUserInfoResponse& answer) {
    // An answer about another user is dropped, because the edits below go straight into the
    // player's own record.
    if (isRefused(answer) || answer.userid() != m_MyUserInfo.m_uUserID) return;
    // Edits are applied in their order, so the last one for a field stands. Fields without a case
    // are skipped.
    for (const auto& edit : answer.kv()) {
        const std::string& value = edit.fieldvalue();
        switch (edit.fieldname()) {
            case GameServer::enumUserInfoFieldNameNickname:
                m_MyUserInfo.m_strNickName = value;
                keepNickname(value);
                break;
            case GameServer::enumUserInfoFieldNameAvatar:
                m_MyUserInfo.m_strAvatar = value;
                break;
            case GameServer::enumUserInfoFieldNameGender: {
                const int gender = leadingNumber<int>(value, GameServer::enumGenderUnknown);
                // Numbers that the enumeration doesn't know become enumGenderUnknown, so the
                // record holds only values that it defines.
                m_MyUserInfo.m_nGender =
                    GameServer::EnumGender_IsValid(gender) ? gender : GameServer::enumGenderUnknown;
                break;
            }
            case GameServer::enumUserInfoFieldNameAvatarIndex:
                m_MyUserInfo.m_nAvatarIndex = leadingNumber(value, 0);
                break;
            default:
                break;
        }
    }
}

void CDataManager::ModifyMyUserInfo(const GameServer::GamerServerTotalScoreChanged& message) {
    // The message brings the new total and not a difference, so taking it twice does no harm.
    const auto setChips = [&](SuserFullInfo& user) { user.m_llScore = message.totalscoreafterchanged(); };
    if (message.userid() == m_MyUserInfo.m_uUserID) {
        setChips(m_MyUserInfo);  // his seat keeps its chips until the hand is over
    } else {
        forSeated(message.userid(), setChips);
    }
}

void CDataManager::ModifyMyUserInfo(const GameServer::TableReward& message) {
    // This is an amount to add, so each message must be taken just once. A reward of 500 raises
    // both the seat's copy and the player's own by 500.
    forUser(message.userid(), [&](SuserFullInfo& user) { increase(user.m_llScore, message.scoreadd()); });
}

void CDataManager::ModifyMyUserInfo(const GameServer::OnlineRewardResponse& answer) {
    if (isRefused(answer)) return;
    forUser(answer.userid(), [&](SuserFullInfo& user) { increase(user.m_llScore, answer.reward()); });
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::PaySuccessNotify& message) {
    forUser(message.userid(), [&](SuserFullInfo& user) { user.takePayment(message); });
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::ChipsBonusInfo& message) {
    forUser(message.userid(), [&](SuserFullInfo& user) { user.m_llScore = message.totalchips(); });
}

// Giver and receiver have separate amounts in the answer, so what one loses needn't be what the
// other gains. Only seat records change here; m_MyUserInfo is left alone, also when the player is
// one of the two. Users who don't sit at the table are skipped.
void CDataManager::ModifyUserTotalScore(const GameServer::GameServerPresentScoreResponse& answer) {
    if (isRefused(answer)) return;
    forSeated(answer.useridfrom(),
              [&](SuserFullInfo& user) { decrease(user.m_llScore, answer.scorefrom()); });
    forSeated(answer.useridto(), [&](SuserFullInfo& user) { increase(user.m_llScore, answer.scoreto()); });
}

// ---- Entering a table -----------------------------------------------------

void CDataManager::InitMyTableUserInfo(const GameServer::GameServerQuickStartResponse& answer) {
    // Here the table's own type says how to read its rules, and the player takes his seat at once.
    if (!isRefused(answer)) rebuildTable(answer.tableinfo(), answer.tableinfo().gametype(), true);
}

void CDataManager::InitMyTableUserInfo(const GameServer::GameServerEnterTableResponse& answer) {
    // The rules are those of the game entered before, and the player sits down later.
    if (!isRefused(answer))
        rebuildTable(answer.tableinfo(), isTournament(m_nGameType) ? 0 : m_nGameType, false);
}

void CDataManager::InitMyTableUserInfo(const GameServer::ClientGameServerOffline2OnlineResponse& answer) {
    // Without a table in the answer, or when it is for another user, the books stay as they were.
    if (!answer.has_tableinfo() || answer.userid() != m_MyUserInfo.m_uUserID) return;
    const int type = answer.tableinfo().gametype();
    // These two tournaments pass 0 and leave the stored rules alone; GAME_TOURNAMENT_DOUDIZHU does
    // read them.
    const bool hasRules = type != GAME_TOURNAMENT_ZAVARU && type != GAME_TOURNAMENT_LAIZI;
    rebuildTable(answer.tableinfo(), hasRules ? type : 0, true);
}

// "rules" is the game whose rules the table brings; 0 when it brings none.
void CDataManager::rebuildTable(const GameServer::TableInfo& table, int rules, bool takeOwnSeat) {
    // The table is built anew, so whoever isn't in the list no longer has a seat.
    m_mapMyTableUserInfo.clear();
    for (const auto& seated : table.tableuserinfo()) {
        const auto sit = [&](SuserFullInfo& user) {
            user.takeBasic(seated.basicinfo());
            user.sitDown(table.tableid(), seated.seatid(), seated.takeinscore());
        };
        // Starts from an empty record; if a seat is listed twice, the later user replaces the
        // earlier one whole.
        SuserFullInfo& user = m_mapMyTableUserInfo[seated.seatid()] = {};
        sit(user);
        // The same steps fill the player's own record, so seat, table and chips agree in both
        // copies. With takeOwnSeat false it keeps its seat until the answer to his sitting down
        // comes.
        if (takeOwnSeat && user.m_uUserID == m_MyUserInfo.m_uUserID) sit(m_MyUserInfo);
        // The table brings only basic data. Function cards and details are filled in by the
        // overload that takes GameServerQueryUserInfoResponse.
        hooks().queryUser(user.m_uUserID);
    }
    const std::string& text = table.serialized();
    // A type without a case, such as 0, leaves the rules and visible card counts of an earlier
    // table in place.
    switch (rules) {
        case GAME_DOUDIZHU:
        case GAME_TOURNAMENT_DOUDIZHU:
            readRules(text, answers->m_DouDiZhuTableInfo);
            break;
        case GAME_ZAVARU:
        case GAME_TOURNAMENT_ZAVARU:
            readRules(text, answers->m_ZavaRuDouDiZhuTableInfo, m_mapZavaRuVisibleCardTimes);
            break;
        case GAME_LAIZI:
        case GAME_TOURNAMENT_LAIZI:
            readRules(text, answers->m_LaiZiDouDiZhuTableInfo, m_mapLaiZiVisibleCardTimes);
            break;
        default:
            break;
    }
    m_MyUserInfo.m_nTableID = table.tableid();
    // The type comes from the table even when its rules were read by another type or not at all.
    // From here on it decides how final scores and tournament rooms are booked.
    m_nGameType = table.gametype();
    m_nSeatCount = table.seatcount();
}

// ---- Coming and going -----------------------------------------------------

void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerEnterSeatResponse& answer) {
    if (isRefused(answer)) return;
    // His own record is seated first and then copied into the map. The other way round, the seat
    // would hold his former place and chips.
    m_MyUserInfo.sitDown(answer.tableid(), answer.seatid(), answer.scoretakein());
    m_mapMyTableUserInfo[answer.seatid()] = m_MyUserInfo;
    hooks().queryUser(m_MyUserInfo.m_uUserID);
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerEnterSeatBC& message) {
    // Makes an empty record if the seat was free.
    SuserFullInfo& user = m_mapMyTableUserInfo[message.seatid()];
    // A different user must not inherit the details of the one who sat here before. If it is the
    // same user, what was already known of him is kept.
    if (user.m_uUserID != message.basicuserinfo().userid()) user = {};
    user.takeBasic(message.basicuserinfo());
    user.sitDown(message.tableid(), message.seatid(), message.scoretakein());
    hooks().queryUser(user.m_uUserID);
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerLeaveSeatResponse& answer) {
    if (isRefused(answer)) return;
    // Takes the seat from the answer, so it doesn't depend on what standUp() does to the player's
    // own record. His m_nTableID isn't cleared here, since he may leave the seat and stay at the
    // table.
    m_mapMyTableUserInfo.erase(answer.seatid());
    m_MyUserInfo.standUp();
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerLeaveSeatBC& message) {
    m_mapMyTableUserInfo.erase(message.seatid());
}

// The seats of the others remain in the map; rebuildTable() clears them when the next table is
// entered.
void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerLeaveTableResponse&) {
    m_MyUserInfo.standUp();
    m_MyUserInfo.m_nTableID = -1;
}

void CDataManager::UpdateMyTableUserInfo(bool connectionLost) {
    // The offline table needs no connection, so losing it must not take the player from his seat.
    if (!connectionLost || m_bOfflineMode) return;
    // The seat number is read from his record before standUp() changes that record.
    m_mapMyTableUserInfo.erase(m_MyUserInfo.m_nSeatID);
    m_MyUserInfo.standUp();
    m_MyUserInfo.m_nTableID = -1;
}

void CDataManager::UpdateMyTableUserInfo(const GameServer::GameServerQueryUserInfoResponse& answer) {
    if (isRefused(answer)) return;
    const auto take = [&](SuserFullInfo& user) {
        user.takeBasic(answer.basicuserinfo());
        user.takeFuncCards(answer.basicuserinfo());
        user.takeDetail(answer.detailuserinfo());
    };
    const std::uint64_t id = answer.basicuserinfo().userid();
    // Others are kept here by user ID, also when they don't sit at the table. The assignment
    // empties an earlier entry first, so nothing from an old answer stays behind.
    if (id != m_MyUserInfo.m_uUserID) take(m_mapUserFullInfo[id] = {});
    // The same answer also fills the user's seat, if he has one, and the player's own record if it
    // is about him.
    forUser(id, take);
}

// ---- Chips at the table ---------------------------------------------------

template <class Message>
void CDataManager::takeScores(const Message& message, bool ownChipsToo) {
    for (const auto& score : message.gamestopscore()) {
        const std::int64_t left = score.scoreleft();
        // The score is booked by seat. If nobody is recorded there, the seat part is skipped and
        // no record is made.
        if (const auto seat = m_mapMyTableUserInfo.find(score.seatid()); seat != m_mapMyTableUserInfo.end()) {
            seat->second.m_llScore = left;
            seat->second.takeIn(left);
        }
        if (score.seatid() == m_MyUserInfo.m_nSeatID) {
            m_MyUserInfo.takeIn(left);
            // For a tournament of DouDiZhu this is skipped: with 20000 chips of his own and 1500
            // points left, his take-in becomes 1500 and his total stays 20000. The seat's total
            // above becomes 1500 all the same.
            if (ownChipsToo) m_MyUserInfo.m_llScore = left;
        }
    }
}

void CDataManager::UpdateMyTableUserInfo(const DouDiZhu::DouDiZhuServerGameStop& message) {
    takeScores(message, !isTournament(m_nGameType));  // a tournament counts points, not chips
}

void CDataManager::UpdateMyTableUserInfo(const ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStop& message) {
    takeScores(message, true);
}

void CDataManager::UpdateMyTableUserInfo(const LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStop& message) {
    takeScores(message, true);
}

void CDataManager::ModifyUserTakeinScore(std::int64_t takeIn, int seat) {
    if (const auto found = m_mapMyTableUserInfo.find(seat); found != m_mapMyTableUserInfo.end()) {
        found->second.takeIn(takeIn);
    }
    // Doesn't depend on the search above: his own record takes the amount even when the map has no
    // entry for his seat.
    if (seat == m_MyUserInfo.m_nSeatID) m_MyUserInfo.takeIn(takeIn);
}

// ---- Questions ------------------------------------------------------------

int CDataManager::GetMyTableSeatIdByUserId(std::uint64_t userId) const {
    // The player's seat comes from his own record, so the answer doesn't need an entry in the map.
    if (userId == m_MyUserInfo.m_uUserID) return m_MyUserInfo.m_nSeatID;
    for (const auto& [seat, user] : m_mapMyTableUserInfo) {
        if (user.m_uUserID == userId) return seat;
    }
    // No seat has this number, so it can stand for a user who isn't at the table.
    return -1;
}

// Answers a copy, with default values for an empty seat. A caller can't tell an empty seat from a
// default record by this alone, and changes to the copy don't reach the store.
SuserFullInfo CDataManager::GetMyTableUserInfoBySeatID(int seat) const {
    const auto found = m_mapMyTableUserInfo.find(seat);
    return found == m_mapMyTableUserInfo.end() ? SuserFullInfo() : found->second;
}

// Looks at the seats first, then at the answers kept by user ID. The player himself is kept out of
// that second map, so he is found through his seat. When the result is false, "out" is unchanged.
bool CDataManager::GetUserFullInfo(std::uint64_t userId, SuserFullInfo& out) const {
    for (const auto& [seat, user] : m_mapMyTableUserInfo) {
        if (user.m_uUserID != userId) continue;
        out = user;
        return true;
    }
    const auto found = m_mapUserFullInfo.find(userId);
    if (found == m_mapUserFullInfo.end()) return false;
    out = found->second;
    return true;
}
