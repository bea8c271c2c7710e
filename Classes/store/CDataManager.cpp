/*
 * Keeps the client's state in one object, created at first use, and implements the operations that
 * need more than a plain assignment. Server answers are filtered and copied into members or into
 * the messages behind answers, and later queries read them from there. Offline play swaps the
 * player's record with a backup, so code that needs the real account must go through accountId().
 * Some state outlives the run: venues go to a file, the announced venue version to the settings.
 */
#include "CDataManager.h"

#include <algorithm>

#include "Amount.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "DropOldest.h"
#include "GCFileTools.h"
#include "GameType.h"
#include "Hooks.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "VersionSwitchManager.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

CDataManager& CDataManager::sharedDataManager() {
    // Built on the first call. Nothing that the constructor runs may call sharedDataManager(),
    // since re-entering the initialization of a local static is undefined.
    static CDataManager store;
    return store;
}

CDataManager::CDataManager() : answers(std::make_unique<ServerAnswers>()) {
    InitQuickChatVoice();
    m_Notices.loadMarks();
    m_Activities.loadMarks();
    m_vecForbiddenWords = GCFileTools::lines("filter_word.txt");
}

// Defined here because the header only declares ServerAnswers, and unique_ptr needs the complete
// type to delete it.
CDataManager::~CDataManager() = default;

std::uint64_t CDataManager::accountId() const {
    return (m_bOfflineMode ? m_OfflineBackupUserInfo : m_MyUserInfo).m_uUserID;
}

// Empties the record that holds the real account. While offline that is the backup, so the player
// keeps OFFLINE_USER_ID and endOfflinePlay() later brings back an empty record.
void CDataManager::forgetPlayer() {
    (m_bOfflineMode ? m_OfflineBackupUserInfo : m_MyUserInfo) = {};
    m_SignIn = {};
    m_Notices.forgetPlayer();
    m_Activities.forgetPlayer();
    m_mapRankListInfo.clear();
    m_nRankRewardCount = 0;
    // True means that nothing waits to be shown; SetHuaFeiChangeNoticInfo() sets it to false.
    m_bHuaFeiNoticeShown = true;
    m_nHuaFeiReturned = m_nCouponsForHuaFei = 0;
    m_eEGTtype = EGTEnterGameType::none;
}

// ---- Rooms ----------------------------------------------------------------

void CDataManager::InitGameInfo(const GameServer::GameServerEnterGameResponse& answer) {
    const int game = answer.gametype();
    m_nGameType = game;
    DouDiZhu::DouDiZhuEnterGameResponse rooms;
    // The game type changes with every answer, but rooms that can't be parsed leave those stored
    // earlier for this game in place.
    if (hasRooms(game) && rooms.ParseFromString(answer.serialized())) addDUVEnterGameRespnse(game, rooms);
}

void CDataManager::addDUVEnterGameRespnse(int gameType, const DouDiZhu::DouDiZhuEnterGameResponse& rooms) {
    answers->m_mapDUVEnterGameResponse[gameType] = rooms;
}

int CDataManager::GetGameInfoSize() const {
    return static_cast<int>(std::ranges::count_if(answers->m_vecGameInfo, [](const auto& game) {
        return game.type != 2 && game.type != 3 && game.type != 18 && game.type != 19;
    }));
}

// Finds the first room whose base score is higher and takes the one before it, so the rooms must
// be in ascending order. With rooms 10, 50, 200 and 1000, a base score of 200 stops at index 3 and
// gives level 2; 5 stops at index 0, and the clamp turns -1 into 0.
int CDataManager::getGameLevelWithBaseScore(std::uint64_t baseScore) const {
    const auto found = answers->m_mapDUVEnterGameResponse.find(m_nGameType);
    if (found == answers->m_mapDUVEnterGameResponse.end()) return 0;
    const auto& rooms = found->second.supportedbasescores();
    const auto above = std::ranges::find_if(
        rooms, [&](const auto& room) { return static_cast<std::uint64_t>(room.basescore()) > baseScore; });
    return std::clamp(static_cast<int>(above - rooms.begin()) - 1, 0, 3);
}

// ---- Offline play ---------------------------------------------------------

void CDataManager::beginOfflinePlay(bool fromLogin) {
    // A second call while offline must not copy again: the backup would then carry the offline id
    // and the real account would be lost.
    if (!m_bOfflineMode) m_OfflineBackupUserInfo = m_MyUserInfo;
    m_MyUserInfo.m_uUserID = OFFLINE_USER_ID;
    m_bOfflineMode = true;
    m_bOfflineFromLogin = fromLogin;
    m_OfflineResults.load();
}

void CDataManager::endOfflinePlay() {
    if (m_bOfflineMode) {
        // Replaces the whole record, so whatever changed in it during offline play is dropped.
        m_MyUserInfo = m_OfflineBackupUserInfo;
        m_bOfflineMode = false;
        m_bBackFromOffline = true;
    }
    m_bOfflineFromLogin = false;
}

// ---- Connection -----------------------------------------------------------

bool CDataManager::m_bServerConneted_v() const { return hooks().isConnected(); }

bool CDataManager::IsNetWorkStatusOk() {
    // Reading the wish also clears it, even when the network is fine. A button must therefore call
    // setCtType() before each check.
    const bool isWaited = std::exchange(m_eCtType, CTConnectType::none) != CTConnectType::none;
    if (DeviceBridge::sharedDevice().getNetworkState() != "0") return true;
    if (!isWaited) {
        hooks().showTip(Tip(""));
    } else if (!m_bOfflineMode) {
        hooks().showTip(localized("In the case of network available to click"));
    }
    return false;
}

// ---- Venues ---------------------------------------------------------------

namespace {

std::string venueFile() { return engine::files::writableFolder() + "GameVenueInfo.json"; }

}  // namespace

bool CDataManager::setGameVenueInfo(std::string_view json) {
    // The file is written only after the text was accepted, so a refused answer can't replace the
    // venues kept earlier.
    if (!m_Venues.read(json, isOfferWallOn())) return false;
    engine::files::write(venueFile(), json);
    return true;
}

bool CDataManager::getGameVenueInfo() {
    if (const auto json = engine::files::read(venueFile())) {
        m_Venues.read(*json, isOfferWallOn());
    }
    // Judges what is in memory, not the file: venues loaded before still count when there is no
    // file.
    return !m_Venues.all.empty();
}

// Compares the versions as numbers and, despite being const, saves the announced one. With 1000000
// saved and 1000001 announced, the first call returns true and the next false.
bool CDataManager::bNeedUpdateGameVenue() const {
    auto& settings = engine::Settings::shared();
    const std::string seen = settings.getString(UD_KEY_STR_GAMEVENUE_VERSION);
    if (!seen.empty() && std::atoll(seen.c_str()) >= std::atoll(m_strGameVenueVersion.c_str())) return false;
    settings.setString(UD_KEY_STR_GAMEVENUE_VERSION, m_strGameVenueVersion);
    return true;
}

// ---- Talking --------------------------------------------------------------

void CDataManager::appendNewRecievedXiaolaba(const XiaolabaHistoryItem& item) {
    if (dropOldest(m_vecXiaolabaHistory, 30, 15)) engine::post(NOTIFICATION_BROADCAST_FILLED);
    m_vecXiaolabaHistory.push_back(item);
}

void CDataManager::DeleteMyspeakerCount(const GameServer::GameServerSetBroadcast& message) {
    // The count never drops below zero here, and the notification goes out only when it changed.
    if (message.userid() != m_MyUserInfo.m_uUserID || m_MyUserInfo.m_nSpeakerCount <= 0) return;
    --m_MyUserInfo.m_nSpeakerCount;
    engine::post(NOTIFICATION_XIAOLABANO_UPDATED);
}

void CDataManager::appendChatMsg(const SChatMsg& line) {
    dropOldest(m_vecChatMsg, 200, 100);
    m_vecChatMsg.push_back(line);
}

void CDataManager::InitQuickChatVoice() {
    m_vecQuickChatVoice.clear();
    for (int i = 0; i < 9; ++i) m_vecQuickChatVoice.push_back("voicechat" + std::to_string(i));
}

// Compares whole phrases in the current language. A result of 0 can mean the first phrase as well
// as no match.
int CDataManager::GetQuickChatVoiceIndexByText(std::string_view text) const {
    const auto found =
        std::ranges::find(m_vecQuickChatVoice, text, [](const auto& key) { return localized(key); });
    return found == m_vecQuickChatVoice.end() ? 0 : static_cast<int>(found - m_vecQuickChatVoice.begin());
}

// Looks for each word anywhere in the text, byte for byte: a listed "bad" also rejects "badge",
// but not "Bad".
bool CDataManager::isValidWords(std::string_view text) const {
    return std::ranges::none_of(
        m_vecForbiddenWords, [text](const auto& word) { return text.find(word) != std::string_view::npos; });
}

// ---- Props and cards ------------------------------------------------------

void CDataManager::add_property_for_uid(std::uint64_t userId, const GameServer::PropertyInfo& property) {
    answers->m_mapUserProperties[userId].push_back(property);
}

void CDataManager::remove_properties_for_uid(std::uint64_t userId) {
    answers->m_mapUserProperties.erase(userId);
}

int CDataManager::get_property_count_for_uid(std::uint64_t userId) const {
    const auto found = answers->m_mapUserProperties.find(userId);
    return found == answers->m_mapUserProperties.end() ? 0 : static_cast<int>(found->second.size());
}

bool CDataManager::get_property_by_index_for_uid(std::uint64_t userId, int index,
                                                 GameServer::PropertyInfo& out) const {
    // An unknown user counts as having 0 props, so each index is refused here and at() below can't
    // throw.
    if (index < 0 || index >= get_property_count_for_uid(userId)) return false;
    out = answers->m_mapUserProperties.at(userId)[static_cast<std::size_t>(index)];
    return true;
}

int CDataManager::getKickCardCount(const SuserFullInfo& user) {
    const auto card = std::ranges::find(user.m_vecFuncCards, 0, &SFuncCard::m_nCardType);
    return card == user.m_vecFuncCards.end() ? 0 : card->m_nCardCount;
}

// Changes an existing entry of card type 0 only; without one, the call does nothing.
void CDataManager::CheangeMyKickCardCount(int delta) {
    auto& cards = m_MyUserInfo.m_vecFuncCards;
    const auto card = std::ranges::find(cards, 0, &SFuncCard::m_nCardType);
    if (card != cards.end()) increase(card->m_nCardCount, delta);
}

// ---- Shop and vouchers ----------------------------------------------------

std::string CDataManager::onRequestMallVersion() {
    m_strMallVersion = DeviceBridge::sharedDevice().getStringByKey("MallVersion");
    if (m_strMallVersion.empty()) m_strMallVersion = "102";
    return m_strMallVersion;
}

void CDataManager::SetHuaFeiChangeNoticInfo(const GameServer::ExchangeHuaFeiQuan2CouponNotify& message) {
    // A message without coupons is ignored entirely, its voucher amount included.
    if (!message.has_addcoupon() || message.userid() != m_MyUserInfo.m_uUserID) return;
    m_bHuaFeiNoticeShown = false;
    // Both totals build on their earlier values, so one notice can cover several messages;
    // forgetPlayer() sets them back to 0.
    increase(m_nHuaFeiReturned, message.subhuafeiquan());
    increase(m_nCouponsForHuaFei, message.addcoupon());
}
