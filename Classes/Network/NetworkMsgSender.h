#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace google::protobuf {
class MessageLite;
}
namespace PB {
class Packet;
}
namespace GameServer {
class AndroidJNIResponse;
class ClientGameServerGetMissoinRewardRequest;
class ExchangeProductReq;
class PropertyInfo;
}  // namespace GameServer

// Every request that the client makes. Each goes out at once and returns
// nothing; its answer comes back later as a notification. While playing offline
// the offline table gets them all instead of the servers.
class NetworkMsgSender {
public:
    static NetworkMsgSender& sharedNetworkMsgSender();

    // ---- Connection and login ---------------------------------------------

    bool GetStatus() const;  // whether the game server is connected
    // Connects through the dispatch server; tells the player when there is no
    // network, and does nothing while he plays offline.
    void ConnectDispatch();
    void DisconnectRoomSocket();
    void ConnectMorvessa();  // for a payment through UMPay; reaches no server
    // The kind is "registeredUser", "registerNewUser" or "guest".
    void LoginGameServer(const std::string& kind, const std::string& account, const std::string& password,
                         const std::string& device);

    // ---- Rooms and tables --------------------------------------------------

    void EnterGame(int gameType);
    void LeaveGame(int gameType);
    void QuickStart(int gameType);
    void QuickStart(int gameType, std::uint64_t baseScore);
    void PoChangStart(int gameType);  // again, after buying chips
    void ChangeTable();
    void EnterTable(int gameType, int table);
    void EnterSeat(int seat, std::int64_t takeIn);
    void ModifyTakeInScore(int seat, std::int64_t takeIn);
    void LeaveSeat(std::uint64_t user, int table, int seat);
    void LeaveTable(std::uint64_t user, int table);
    void TryKickUserOut(std::uint64_t user, int gameType, int table);
    void KickUserOut(std::uint64_t user, int gameType, int table);
    void TableChat(int table, std::uint64_t user, int seat, int kind, const std::string& text,
                   const std::string& name);
    void SendOffline2OnlineRequest();  // back to the hand that was left

    // ---- A hand: classic, calling and robbing, wild card ------------------

    void Prepare(int seat);
    void LandScore_DouDiZhu(int seat, int times);
    void PlayCard_DouDiZhu(int seat, const std::vector<int>& cards);
    void PassCard_DouDiZhu(int seat);
    void IsTrusteeship(int seat, bool start);

    void Prepare_ZavaRuDouDiZhu(int seat, bool visibleCard);
    void LandScore_ZavaRuDouDiZhu(int seat, bool land);
    void QiangDiZhu_ZavaRuDouDiZhu(int seat, bool qiang);
    void Double_ZavaRuDouDiZhu(int seat, bool doubled);
    void SetVisibleCard_ZavaRuDouDiZhu(int seat, int cardCount);
    void PlayCard_ZavaRuDouDiZhu(int seat, const std::vector<int>& cards);
    void PassCard_ZavaRuDouDiZhu(int seat);
    void IsTrusteeshipHLDDZ(int seat, bool start);  // at wild-card tables too

    void Prepare_LaiZiDouDiZhu(int seat, bool visibleCard);
    void LandScore_LaiZiDouDiZhu(int seat, bool land);
    void QiangDiZhu_LaiZiDouDiZhu(int seat, bool qiang);
    void Double_LaiZiDouDiZhu(int seat, bool doubled);
    void SetVisibleCard_LaiZiDouDiZhu(int seat, int cardCount);
    void PlayCard_LaiZiDouDiZhu(int seat, const std::vector<int>& cards, const std::vector<int>& changeCards);
    void PassCard_LaiZiDouDiZhu(int seat);

    // ---- Players -----------------------------------------------------------

    void QueryUseInfo(std::uint64_t user);
    void SearchUser(std::uint64_t user);
    // Edits by field: 1 nickname, 2 portrait, 3 gender, 6 phone number, 12
    // number of a built-in portrait.
    void ModifyUserInfo(std::uint64_t user, const std::map<int, std::string>& edits);
    void ModifyUserGender(const std::string& gender);
    void ModifyUserAvatarIndex(int index);
    void SetMobileNumber(const std::string& number);
    void SendChips(std::uint64_t from, std::uint64_t to, std::uint64_t amount);
    void AdWallAddChips(std::uint64_t user, std::int64_t chips, const std::string& text, std::uint64_t token);

    void AddFriend(std::uint64_t asking, std::uint64_t asked, const std::string& reason);
    void AcceptFriend(std::uint64_t accepting, std::uint64_t asking);
    void RejectFriend(std::uint64_t rejecting, std::uint64_t asking, const std::string& reason);
    void RemoveFriend(std::uint64_t own, std::uint64_t removed);
    void GetAddFriendRequestList(std::uint64_t own);
    void GetFriendList(std::uint64_t own, std::uint32_t sequence);
    void SingleChatMsg(std::uint64_t from, std::uint64_t to, const std::string& text);
    void GetOfflineMsg(std::uint64_t own, std::uint32_t session);
    void SendBroadcast(std::uint64_t user, const std::string& name, const std::string& text,
                       std::uint32_t kind, std::uint32_t id);

    // ---- Notices, tasks and rewards ---------------------------------------

    void QuerySystemNotice(int language);
    void QueryActivity(int language);
    void QueryMissionRequest(std::uint64_t user);
    void GetMissoinRewardRequest(const GameServer::ClientGameServerGetMissoinRewardRequest& request);
    void SendOnlineRewardRequest(std::uint64_t user);
    void GetSignInMapInfo(std::uint64_t user);
    void SignInRequestNew(std::uint64_t user, int type);  // 1 today, 2 a missed day
    void SignInGetRewardRequest(std::uint64_t user, int box);
    void GetWheel();
    void StartRouletteWheelNew(std::uint64_t user, int gameCode);
    void StartRouletteWheel(std::uint64_t user, int gameCode);  // of older servers
    void QueryRank(std::uint64_t user);
    void GetRankReward(std::uint64_t user, int type);

    // ---- Props, gifts, vouchers and the safe box --------------------------

    void RequestUserProperty(std::uint64_t user, int session);
    void BuyProperty(std::uint64_t from, std::uint64_t to, const GameServer::PropertyInfo& property);
    void SellProperty(std::uint64_t user, int property);
    void ButGift(std::uint64_t from, std::uint64_t to, std::int32_t gift, std::int64_t price);
    void QueryGift(std::int32_t gift);
    void QueryUserBaggageInfoRequest(std::uint64_t user);
    void UseNoteCardDeviceRequest(std::uint64_t user);
    void CofferOperationRequest(std::uint64_t user, int operation, std::int64_t amount,
                                const std::string& password);
    void RequestExchangeTool(std::uint64_t user, const std::string& product);
    // False, and nothing is sent, while the same exchange is under way.
    bool ExchangeHuaFeiRequestAAA(std::uint64_t user, const std::string& phoneNumber, int count);
    bool ExchangeCoupon2ChipRequestAAA(std::uint64_t user, int coupons, int gameCode);
    void RequestDidodaPurchaseStuff(std::uint32_t session, int gameCode);
    void DidodaPurchse(const GameServer::ExchangeProductReq& request);
    void RequestDidodaHistory(std::uint64_t user, std::uint32_t session);
    void RequestTakeChanceAwardsList(int gameCode);
    void RequestTakeChanceTurnStart(std::uint64_t user, int gameCode, int cost);

    // ---- The road of every request ----------------------------------------

    // A late result of the host, from any thread.
    void OnAndroidJNIResponse(const GameServer::AndroidJNIResponse& response);
    void SendMsgToNetwork(const PB::Packet& packet);

private:
    NetworkMsgSender() = default;
    static std::uint64_t seed();  // of the digests that the game server checks

    void send(int command);
    void send(int command, const google::protobuf::MessageLite& body);
    // For requests whose answer the player waits for, some seconds at most: false, and
    // nothing is sent, while the same is under way. After 15 s of silence it connects anew.
    bool ask(const PB::Packet& request, double patience = 8);
    template <class Action>
    void act(int code, int seat, Action action);
};

// The one request sender, for short.
inline NetworkMsgSender& sender() { return NetworkMsgSender::sharedNetworkMsgSender(); }
