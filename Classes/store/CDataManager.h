#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "MessageBoard.h"
#include "OfflineResults.h"
#include "Ranks.h"
#include "SavedAccounts.h"
#include "SettingsKeys.h"
#include "SignIn.h"
#include "SuserFullInfo.h"
#include "Tournament.h"
#include "Venues.h"
#include "engine/Geometry.h"

struct ServerAnswers;

// The messages that the operations below take; their classes are in
// ServerAnswers.h.
namespace GameServer {
class ChipsBonusInfo;
class ClientGameServerOffline2OnlineResponse;
class ExchangeHuaFeiQuan2CouponNotify;
class GameServerEnterGameResponse;
class GameServerEnterSeatBC;
class GameServerEnterSeatResponse;
class GameServerEnterTableResponse;
class GameServerLeaveSeatBC;
class GameServerLeaveSeatResponse;
class GameServerLeaveTableResponse;
class GameServerModifyUserInfoResponse;
class GameServerPresentScoreResponse;
class GameServerQueryUserInfoResponse;
class GameServerQuickStartResponse;
class GameServerSetBroadcast;
class GamerServerTotalScoreChanged;
class LoginResponse;
class OnlineRewardResponse;
class PaySuccessNotify;
class PropertyInfo;
class TableInfo;
class TableReward;
}  // namespace GameServer
namespace DouDiZhu {
class DouDiZhuEnterGameResponse;
class DouDiZhuServerGameStop;
}  // namespace DouDiZhu
namespace ZavaRuDouDiZhu {
class ZavaRuDouDiZhuServerGameStop;
}
namespace LaiZiDouDiZhu {
class LaiZiDouDiZhuServerGameStop;
}

// The own user id while playing offline.
inline constexpr std::uint64_t OFFLINE_USER_ID = 10000;

// A line of the loudspeaker, which everybody hears. Kind 1 also drops down as a
// banner.
struct XiaolabaHistoryItem {
    int m_nType = 0;
    std::string m_strText;
};

// A line of the table's chat.
struct SChatMsg {
    std::string m_strName;
    std::string m_strText;
};

// The last movement of chips into or out of the safe box.
struct CofferOperation {
    int type = 0;  // 1 in, 2 out
    std::int64_t score = 0;
    std::int64_t chipsInCoffer = 0;
    std::int64_t chipsInHand = 0;
};

// Whether a button waits for the network check, which then tells the player
// when there is no network.
enum class CTConnectType { none = 0, button = 1 };

// What the lobby does for the player after the next login.
enum class EGTEnterGameType {
    none = 0,
    quickStart = 1,
    enterDouDiZhu = 2,
    enterZavaRu = 3,
    tournamentDouDiZhu = 4,
    tournamentZavaRu = 5,
    enterLaiZi = 6,
    moreGames = 9,
    notices = 10,
    settings = 11,
    help = 12,
    profile = 13,
    ranks = 14,
    exchange = 15,
    mall = 16,
    launchApp = 17,
    backpack = 18,
    firstPurchase = 19,
    signIn = 20,
    luckyWheel = 21,
};

// What opens in place of the next login.
enum class AccountRequest { none, change, registration };

// All that the client knows: the player, the table he sits at, the lists that
// screens show, and how far the connection and the login have come. The network
// layer writes it when an answer arrives and then posts a notification; the
// screens read it. Main thread only.
class CDataManager {
public:
    static CDataManager& sharedDataManager();

    CDataManager();
    ~CDataManager();
    CDataManager(const CDataManager&) = delete;
    CDataManager& operator=(const CDataManager&) = delete;

    // Whole messages of the servers: the last answers, room lists, table rules,
    // missions and props. Include ServerAnswers.h to look inside.
    const std::unique_ptr<ServerAnswers> answers;

    // ---- The player -------------------------------------------------------

    SuserFullInfo m_MyUserInfo;
    // Of his chips, those of the login award that is still shown: the lobby leaves them out.
    std::int64_t m_llAwardOnOffer = 0;

    void InitMyUserInfo(const GameServer::LoginResponse& answer);
    void ModifyMyUserInfo(const GameServer::GameServerModifyUserInfoResponse& answer);
    // Who he is to the servers, also while he plays offline under another id.
    std::uint64_t accountId() const;
    // He has left: the next one is to find nothing of his, and no wish.
    void forgetPlayer();

    // These reach the player and everybody at his table.
    void ModifyMyUserInfo(const GameServer::GamerServerTotalScoreChanged& message);
    void ModifyMyUserInfo(const GameServer::TableReward& message);
    void ModifyMyUserInfo(const GameServer::OnlineRewardResponse& answer);
    void UpdateMyTableUserInfo(const GameServer::PaySuccessNotify& message);
    void UpdateMyTableUserInfo(const GameServer::ChipsBonusInfo& message);
    void ModifyUserTotalScore(const GameServer::GameServerPresentScoreResponse& answer);  // not the player

    // Cards that kick a player out of the table.
    static int getKickCardCount(const SuserFullInfo& user);
    int getMyKickCardCount() const { return getKickCardCount(m_MyUserInfo); }
    void CheangeMyKickCardCount(int delta);

    // ---- The game and its table -------------------------------------------

    int m_nGameType = 0;                // see GameType.h
    std::int64_t m_llBaseScore = 0;     // of the room chosen last
    std::int64_t m_llMinScorePlay = 0;  // chips one needs to play there
    int m_nSeatCount = 0;
    // Who sits at the table, by the server's seat. After leaving, the last
    // table stays until the next one is entered.
    std::map<int, SuserFullInfo> m_mapMyTableUserInfo;
    // Users asked for, by id; never the player himself.
    std::map<std::uint64_t, SuserFullInfo> m_mapUserFullInfo;
    // What showing one's cards multiplies the stake by, by the number of cards
    // dealt so far.
    std::map<int, int> m_mapZavaRuVisibleCardTimes;
    std::map<int, int> m_mapLaiZiVisibleCardTimes;

    // Keeps the rooms of the game that was entered.
    void InitGameInfo(const GameServer::GameServerEnterGameResponse& answer);
    void addDUVEnterGameRespnse(int gameType, const DouDiZhu::DouDiZhuEnterGameResponse& rooms);
    // The room level 0 to 3 that a base score belongs to in the current game.
    int getGameLevelWithBaseScore(std::uint64_t baseScore) const;

    // Entering a table in one of three ways: everything is built anew, and the
    // full record of each player is asked for.
    void InitMyTableUserInfo(const GameServer::GameServerQuickStartResponse& answer);
    void InitMyTableUserInfo(const GameServer::GameServerEnterTableResponse& answer);
    void InitMyTableUserInfo(const GameServer::ClientGameServerOffline2OnlineResponse& answer);

    // Players come, go and get to know each other. "Response" is about the
    // player himself, "BC" about the others.
    void UpdateMyTableUserInfo(const GameServer::GameServerEnterSeatResponse& answer);
    void UpdateMyTableUserInfo(const GameServer::GameServerEnterSeatBC& message);
    void UpdateMyTableUserInfo(const GameServer::GameServerLeaveSeatResponse& answer);
    void UpdateMyTableUserInfo(const GameServer::GameServerLeaveSeatBC& message);
    void UpdateMyTableUserInfo(const GameServer::GameServerLeaveTableResponse& answer);
    void UpdateMyTableUserInfo(const GameServer::GameServerQueryUserInfoResponse& answer);
    void UpdateMyTableUserInfo(bool connectionLost);

    // A hand is over, or a player changed what he brought to the table.
    void UpdateMyTableUserInfo(const DouDiZhu::DouDiZhuServerGameStop& message);
    void UpdateMyTableUserInfo(const ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStop& message);
    void UpdateMyTableUserInfo(const LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStop& message);
    void ModifyUserTakeinScore(std::int64_t takeIn, int seat);

    int GetMyTableSeatIdByUserId(std::uint64_t userId) const;  // -1 when not seated
    SuserFullInfo GetMyTableUserInfoBySeatID(int seat) const;  // an empty record for a free seat
    // False, and "out" unchanged, when the user is neither at the table nor was
    // asked for.
    bool GetUserFullInfo(std::uint64_t userId, SuserFullInfo& out) const;

    // ---- Offline play -----------------------------------------------------

    bool m_bOfflineMode = false;
    bool m_bOfflineFromLogin = false;  // started from the login screen
    bool m_bBackFromOffline = false;   // just ended; the lobby then doesn't reconnect

    // The own record is put aside for the time of the game.
    void beginOfflinePlay(bool fromLogin);
    void endOfflinePlay();

    OfflineResults m_OfflineResults;
    void getLocalDataInfoxml() { m_OfflineResults.load(); }
    void setLocalDataInfoxml(int score, int win, int lose) { m_OfflineResults.add(score, win, lose); }

    // ---- Connection and login ---------------------------------------------

    bool m_bGameServerConnected = false;
    bool m_bLogoutRequested = false;
    bool m_bLoggedIn = false;
    bool m_bButtonWaits = false;  // for the connection; the player hears when it fails
    int m_nGameServerType = 0;    // the first game that the dispatch server offers

    bool m_bServerConneted_v() const;

    // False without a network. If a button waits for the answer, the player is
    // told.
    bool IsNetWorkStatusOk();
    void setCtType(CTConnectType type) { m_eCtType = type; }
    CTConnectType getCtType() const { return m_eCtType; }
    void setEGTtype(EGTEnterGameType action) { m_eEGTtype = action; }
    EGTEnterGameType getEGTtype() const { return m_eEGTtype; }

    // The login under way.
    bool m_bRegisteredLogin = false;  // with an account, not as a guest
    std::string m_strLoginAccount;
    std::string m_strLoginPassword;
    AccountRequest m_eAccountRequest = AccountRequest::none;

    GamePlaceItemInfo m_PendingLaunch;  // the app that EGTEnterGameType::launchApp starts

    SavedAccounts m_Accounts;
    void getaccountinfofromxml() { m_Accounts.load(); }
    void setaccountinfotoxml() { m_Accounts.save(); }
    void changeaccountinfo(std::string_view account, std::string_view password) {
        m_Accounts.use(account, password);
    }
    void setRemember(bool passwords) { m_Accounts.remembersPasswords = passwords; }
    void deleteoneinfo(std::string_view account, int index) { m_Accounts.remove(account, index); }

    // ---- Notices and activities -------------------------------------------

    MessageBoard<SSysNoticeMsg> m_Notices{UD_KEY_STRING_NOTICEREADED};
    void addSystemNoticeMsg(const SSysNoticeMsg& notice) { m_Notices.add(notice); }
    void deleteSystemNoticeMsg(std::uint64_t id) { m_Notices.remove(id); }
    void cleanSystemNoticeMsg() { m_Notices.clear(); }
    void rememberNoticeReaded(std::uint64_t id) { m_Notices.markRead(id); }
    bool isNoticeReaded(std::uint64_t id) const { return m_Notices.isRead(id); }
    bool isAllNoticeReaded() const { return m_Notices.isAllRead(); }
    void cleanNonexistentSystemNoticeRecord() { m_Notices.tidyMarks(); }

    MessageBoard<SActivityMsg> m_Activities{UD_KEY_STRING_ACTIVITYREADED};
    void addActivityMsg(const SActivityMsg& activity) { m_Activities.add(activity); }
    void deleteActivityMsg(std::uint64_t id) { m_Activities.remove(id); }
    void cleanActivityMsg() { m_Activities.clear(); }
    void rememberActivityReaded(std::uint64_t id) { m_Activities.markRead(id); }
    bool isActivityReaded(std::uint64_t id) const { return m_Activities.isRead(id); }
    bool isAllActivityReaded() const { return m_Activities.isAllRead(); }
    void cleanNonexistentActivityRecord() { m_Activities.tidyMarks(); }

    // ---- Venues and other games -------------------------------------------

    Venues m_Venues;
    std::vector<OurGamesItem> m_vecOurGames;
    bool m_bVenueRequesting = true;                 // no answer of the web service has come yet
    std::string m_strGameVenueVersion = "1000000";  // the version last announced

    // Takes the web service's answer and keeps it for the next start. False,
    // and nothing changed, when it is a refusal or can't be read.
    bool setGameVenueInfo(std::string_view json);
    // Takes what was kept. False when there are no venues to show afterwards.
    bool getGameVenueInfo();
    void AddGameVenueInfo(const GameVenueInfo& venue) { m_Venues.add(venue); }
    void AddHotGameInfo(const GamePlaceItemInfo& place) { m_Venues.addHot(place); }
    // True once for each version announced.
    bool bNeedUpdateGameVenue() const;

    // ---- Talking ----------------------------------------------------------

    // Lines of the loudspeaker that no banner has shown yet, oldest first.
    std::vector<XiaolabaHistoryItem> m_vecXiaolabaHistory;
    std::string m_strXiaolabaInput;         // typed and not sent
    std::int64_t m_llXiaolabaSentTime = 0;  // seconds since 1970
    void appendNewRecievedXiaolaba(const XiaolabaHistoryItem& item);
    static engine::Size getXiaolabaLabelSizeAtIndex(std::size_t) { return {560, 60}; }  // all alike
    // Counts off a loudspeaker message that was the player's own.
    void DeleteMyspeakerCount(const GameServer::GameServerSetBroadcast& message);

    std::vector<SChatMsg> m_vecChatMsg;  // at the table, oldest first
    void appendChatMsg(const SChatMsg& line);

    std::vector<std::string> m_vecQuickChatVoice;  // text keys of the ready phrases
    void InitQuickChatVoice();
    int GetQuickChatVoiceIndexByText(std::string_view text) const;  // 0 if there is no such phrase

    // Whether a text is free of forbidden words.
    bool isValidWords(std::string_view text) const;

    // ---- Props of a user --------------------------------------------------

    int m_nPropertyRequestSeq = 0;  // answers to older requests are dropped
    void add_property_for_uid(std::uint64_t userId, const GameServer::PropertyInfo& property);
    void remove_properties_for_uid(std::uint64_t userId);
    int get_property_count_for_uid(std::uint64_t userId) const;
    bool get_property_by_index_for_uid(std::uint64_t userId, int index, GameServer::PropertyInfo& out) const;

    // ---- Rewards, tasks and leaderboards ----------------------------------

    int m_nOnlineRewardState = 0;  // seconds until the online reward is due
    std::int64_t m_llOnlineReward = 0;
    std::int64_t m_llRewardPool = -1;  // of the table; -1 until the server tells
    int m_nFinishTaskCount = 0;        // tasks whose reward waits
    SignInState m_SignIn;

    // By board and period: 0 is the current one, 1 the last.
    std::map<std::pair<int, int>, RankListInfo> m_mapRankListInfo;
    int m_nRankRewardCount = 0;  // boards whose reward waits

    // ---- Shop and vouchers ------------------------------------------------

    std::string m_strChipsName;  // what the shop calls the chips
    std::string m_strMallVersion;
    std::string onRequestMallVersion();  // asks the host
    int m_nPayType = 0;                  // why the shop opens: 1 first purchase, 2 sign-in cards
    bool m_bCarrierBillingReady = false;
    bool m_bHasAlipay = false;
    std::string m_strUMPayTag;
    std::string m_strUMPayProduct;
    void setQuickToBuy(bool quick) { m_bQuickToBuy = quick; }
    bool getQuickToBuy() const { return m_bQuickToBuy; }
    CofferOperation m_Coffer;

    // Phone-credit vouchers that could not be paid out came back as coupons.
    bool m_bHuaFeiNoticeShown = true;
    int m_nHuaFeiReturned = 0;
    int m_nCouponsForHuaFei = 0;
    void SetHuaFeiChangeNoticInfo(const GameServer::ExchangeHuaFeiQuan2CouponNotify& message);
    bool m_bExchangeOpen = false;

    // ---- What screens tell each other -------------------------------------

    bool m_bDownloadAvatar = true;  // portraits of other players
    bool m_bVoiceOn = true;         // sound effects
    bool m_bShowLoadingOnLobby = true;
    bool m_bBackToHall = false;   // the hall was reached from a table
    bool m_bGameStarted = false;  // set before the table hears of it
    bool m_bGameStopped = false;
    bool m_bCardCounterShown = false;
    // Set while the player, out of chips, is offered some: answers about leaving
    // the table then change nothing.
    bool m_bIgnoreLeaveAnswers = false;
    int m_nConfirmChoice = 1;  // downloads over the mobile network: 1 yes, 2 no

    // ---- The device, as the host tells at the start -----------------------

    std::string m_strPhoneNoAndProvider;
    std::string m_strDeviceVersion;
    std::string m_strOSVersion;
    std::string m_strDistriChannelID;
    std::string m_strDistriChannelIDNew;

    // ---- Legacy: tournaments, which no server offers ----------------------

    // What is on offer. A room is known by its game, its kind and its id.
    std::vector<DUVTournamentGameRoomInfo> m_vecTournamentRoomInfo;
    std::vector<DUVTournamentGameRoomInfo> GetSupportTournamentGameRoomList(int gameType) const;  // by id
    bool GetTournamentGameRoomConfig(int gameType, int kind, int roomId) const;  // whether it is there
    int GetTournamentRoomPlayerCount(int gameType, int kind, int roomId) const;
    void UpdateTournamentRoomPlayerCount(const Tournament::GetTournamentPlayerCountResponse& answer);
    void SetSupportTournamentGameType(const Tournament::GetTournamentGameTypeResponse& answer);
    std::vector<int> GetSuppoerTournamentGameType(int gameType) const;
    std::string GetTournamentGameTextConfig(std::string_view key) const;

    // The one that the player has signed up for; news of others changes nothing.
    std::optional<TournamentSingleGameInfo> m_CurrentTournament;
    const DUVTournamentGameRoomInfo* GetTournamentCurrentRoomInfo() const;  // null outside a tournament
    void SetCurrentTournamentSingleGameInfo(const Tournament::ApplyTournamentResponse& answer);
    void UpdateCurrentTournamentSingleGamePlayerCount(
        const Tournament::TournamentApplyUserCountChanged& message);
    void UpdatePlacing(const Tournament::TournamentPlacingChanged& message);
    TournamentGame m_CurrentTournamentGame;
    void resetCurrentTournamentGameDefForGameStar() { m_CurrentTournamentGame = {}; }

    // The rooms as the login told them, by their place in its list, and for each
    // game the room that the player joined or left last.
    std::map<int, DUVTournamentGameRoomInfo> m_mapTournamentRoom;
    std::map<int, TournamentGame> m_mapTournamentGame99, m_mapTournamentGame100, m_mapTournamentGame103;
    int m_nCurrentTournamentKey = 147258369;  // of these three
    void SetCurrentTournamentRegistrationGameInfo(const Tournament::ApplyTournamentResponse& answer);
    void setCurrentTournamentExitGameInfo(const Tournament::ExitTournamentResponse& answer);
    void UpdateTournamentRoomPlayerCountQD(const Tournament::GetTournamentPlayerCountResponse& answer);

    // ---- Legacy: leaderboards from the web, one of chips and one with tabs --

    std::vector<BestListItem> m_vecChipsBestList;
    std::int64_t m_llChipsBestListTime = 0;  // seconds since 1970
    std::array<std::vector<BestListItem>, 3> m_vecTabBestList;

    // ---- Legacy: for games that stake chips during a hand -----------------

    // A free seat has no name and no chips, and nothing changes there.
    std::string GetMyTableUserNickNameBySeatID(int seat) const;
    std::int64_t GetUserTotalScore(int seat) const;
    void GetUserTakeinLeftScoreBySeatID(int seat, std::int64_t& left, std::int64_t& staked) const;
    void ModifyUserTakeinLeftScore(std::int64_t stake, int seat);  // out of what he brought
    void ModifyUserTotalScore(std::int64_t stake, int seat);       // out of all his chips
    void ModifyUserScoreUsedThisTrun(std::int64_t staked, int seat);
    void ClearTableScoreUsedThisTurn();

    // How many games the login offered, apart from the types 2, 3, 18 and 19.
    int GetGameInfoSize() const;

private:
    DUVTournamentGameRoomInfo* noteTournamentRoom(const Tournament::Room& room);
    void rebuildTable(const GameServer::TableInfo& table, int rules, bool takeOwnSeat);
    template <class Message>
    void takeScores(const Message& message, bool ownChipsToo);
    template <class Change>
    void forSeated(std::uint64_t userId, Change change);
    template <class Change>
    void forUser(std::uint64_t userId, Change change);

    SuserFullInfo m_OfflineBackupUserInfo;
    CTConnectType m_eCtType = CTConnectType::none;
    EGTEnterGameType m_eEGTtype = EGTEnterGameType::none;
    bool m_bQuickToBuy = false;
    std::vector<std::string> m_vecForbiddenWords;
    std::map<int, std::vector<int>> m_mapSupportTournamentGameType;
};

// The one data store, for short.
inline CDataManager& store() { return CDataManager::sharedDataManager(); }
inline SuserFullInfo& me() { return store().m_MyUserInfo; }
inline std::uint64_t myId() { return me().m_uUserID; }
