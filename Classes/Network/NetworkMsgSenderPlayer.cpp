// Requests about players, friends, rewards and goods.

#include "CDataManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Commands.h"
#include "Envelope.h"
#include "FastHash.h"
#include "NetworkMsgSender.h"

using namespace GameServer;

namespace {

// Most requests begin with the player they are about.
template <class Request>
Request about(std::uint64_t user) {
    // Works for any message with a userid field; the other fields stay unset until the caller
    // fills them. Messages that name two players have no such field set here and are built by hand
    // in their methods.
    Request request;
    request.set_userid(user);
    return request;
}

// Both wheel commands carry this same body, so a change here reaches the new wheel and the old
// one. The cost is always sent as 0 chips.
StartRouletteRequest spin(std::uint64_t user, int gameCode) {
    auto request = about<StartRouletteRequest>(user);
    request.set_costchips(0);
    request.set_gamecode(gameCode);
    return request;
}

}  // namespace

// ---- Players --------------------------------------------------------------

void NetworkMsgSender::QueryUseInfo(std::uint64_t user) {
    auto request = about<GameServerQueryUserInfoRequest>(user);
    request.set_type(1);
    send(command::QUERY_USER, request);
}

void NetworkMsgSender::SearchUser(std::uint64_t user) {
    send(command::SEARCH_USER, about<GameServerSearchUserRequest>(user));
}

// All edits travel in one request, in ascending order of their field numbers, since the map is
// sorted. A field can occur once at most. If no edit is valid, the request still goes out, with an
// empty list.
void NetworkMsgSender::ModifyUserInfo(std::uint64_t user, const std::map<int, std::string>& edits) {
    auto request = about<GameServerModifyUserInfoRequest>(user);
    for (const auto& [field, value] : edits) {
        // A number that the enum doesn't know must not reach the cast below. It is skipped
        // silently, and the remaining edits are still sent.
        if (!EnumUserInfoFieldName_IsValid(field)) continue;
        // The request owns the new entry; the reference is valid as long as the request keeps it,
        // so nothing is to be freed.
        auto& edit = *request.add_kv();
        edit.set_fieldname(static_cast<EnumUserInfoFieldName>(field));
        edit.set_fieldvalue(value);
    }
    send(command::MODIFY_USER, request);
}

// This and the two methods below edit the player himself, taking his id from myId() at the time of
// the call, and send a single field through ModifyUserInfo.
void NetworkMsgSender::ModifyUserGender(const std::string& gender) {
    ModifyUserInfo(myId(), {{enumUserInfoFieldNameGender, gender}});
}

void NetworkMsgSender::ModifyUserAvatarIndex(int index) {
    // Values travel as text whatever the field is, so the index 7 is sent as "7".
    ModifyUserInfo(myId(), {{enumUserInfoFieldNameAvatarIndex, std::to_string(index)}});
}

void NetworkMsgSender::SetMobileNumber(const std::string& number) {
    ModifyUserInfo(myId(), {{enumUserInfoFieldNameMobileNumber, number}});
}

void NetworkMsgSender::SendChips(std::uint64_t from, std::uint64_t to, std::uint64_t amount) {
    GameServerPresentScoreRequest request;
    request.set_useridfrom(from);
    request.set_useridto(to);
    // The field is signed while the parameter is not. The amount keeps its value up to
    // 9223372036854775807, which is the range that callers have to stay in.
    request.set_score(static_cast<std::int64_t>(amount));
    send(command::PRESENT_SCORE, request);
}

void NetworkMsgSender::AdWallAddChips(std::uint64_t user, std::int64_t chips, const std::string& text,
                                      std::uint64_t token) {
    auto request = about<GameServerAdWallAddChips>(user);
    request.set_chips(chips);
    request.set_str(text);
    request.set_token(token);
    send(command::AD_WALL_CHIPS, request);
}

// ---- Friends and messages -------------------------------------------------

void NetworkMsgSender::AddFriend(std::uint64_t asking, std::uint64_t asked, const std::string& reason) {
    // Both ids have the same type, so the compiler won't notice when they are swapped: useridadd
    // is the player who asks, useridadded the one who is asked.
    AddFriendRequest request;
    request.set_useridadd(asking);
    request.set_useridadded(asked);
    request.set_reason(reason);
    send(command::ADD_FRIEND, request);
}

// The roles turn round against AddFriend. If player 5 asks player 9, that is AddFriend(5, 9), and
// 9 agrees with AcceptFriend(9, 5). RejectFriend takes its ids in the same order as this one.
void NetworkMsgSender::AcceptFriend(std::uint64_t accepting, std::uint64_t asking) {
    AcceptFriendRequest request;
    request.set_useridaccept(accepting);
    request.set_useridaccepted(asking);
    send(command::ACCEPT_FRIEND, request);
}

void NetworkMsgSender::RejectFriend(std::uint64_t rejecting, std::uint64_t asking,
                                    const std::string& reason) {
    RejectFriendRequest request;
    request.set_useridreject(rejecting);
    request.set_useridrejected(asking);
    request.set_reason(reason);
    send(command::REJECT_FRIEND, request);
}

void NetworkMsgSender::RemoveFriend(std::uint64_t own, std::uint64_t removed) {
    RemoveFriendRequest request;
    request.set_useridremove(own);
    request.set_useridremoved(removed);
    send(command::REMOVE_FRIEND, request);
}

void NetworkMsgSender::GetAddFriendRequestList(std::uint64_t own) {
    send(command::FRIEND_REQUESTS, about<GetAddFriendRequestListRequest>(own));
}

void NetworkMsgSender::GetFriendList(std::uint64_t own, std::uint32_t sequence) {
    auto request = about<GetFriendListRequest>(own);
    // What the caller passes as the sequence goes into the field called sessionid.
    request.set_sessionid(sequence);
    send(command::FRIEND_LIST, request);
}

void NetworkMsgSender::SingleChatMsg(std::uint64_t from, std::uint64_t to, const std::string& text) {
    // The message has the same name as this method, and inside the method the plain name would
    // mean the method. Hence the namespace, in spite of the using directive above.
    GameServer::SingleChatMsg request;
    request.set_useridfrom(from);
    request.set_useridto(to);
    request.set_msg(text);
    send(command::CHAT_MESSAGE, request);
}

void NetworkMsgSender::GetOfflineMsg(std::uint64_t own, std::uint32_t session) {
    auto request = about<GetOfflineMsgRequest>(own);
    request.set_sessionid(session);
    send(command::OFFLINE_MESSAGES, request);
}

void NetworkMsgSender::SendBroadcast(std::uint64_t user, const std::string& name, const std::string& text,
                                     std::uint32_t kind, std::uint32_t id) {
    GameServerSetBroadcast request;
    request.set_open(true);
    request.set_userid(user);
    request.set_username(name);
    request.set_broadcastid(id);
    request.set_broadcasttype(kind);
    request.set_content(text);
    request.set_interval(0);
    // The countdown field carries a digest here and no time. It is taken over the name followed by
    // the text, with the same seed as the login's signature, so both must be exactly the strings
    // set above.
    request.set_countdown(fasthash64(name + text, seed()));
    send(command::LOUDSPEAKER, request);
}

// ---- Notices, tasks and rewards -------------------------------------------

void NetworkMsgSender::QuerySystemNotice(int language) {
    GetNotificationRequest request;
    request.set_sessionid(0);
    // A language outside the enum leaves the field unset, and the request goes out all the same.
    // QueryActivity treats its language likewise.
    if (PB::EnumLanguageType_IsValid(language)) {
        request.set_notificationlanguagetype(static_cast<PB::EnumLanguageType>(language));
    }
    send(command::NOTICES, request);
}

void NetworkMsgSender::QueryActivity(int language) {
    GetActivityRequest request;
    request.set_sessionid(0);
    if (PB::EnumLanguageType_IsValid(language)) {
        request.set_activitylanguagetype(static_cast<PB::EnumLanguageType>(language));
    }
    send(command::ACTIVITIES, request);
}

void NetworkMsgSender::QueryMissionRequest(std::uint64_t user) {
    send(command::MISSIONS, about<QueryMissionReq>(user));
}

// The caller fills in the whole message, the player included; nothing is added or checked here.
void NetworkMsgSender::GetMissoinRewardRequest(const ClientGameServerGetMissoinRewardRequest& request) {
    send(command::MISSION_REWARD, request);
}

void NetworkMsgSender::SendOnlineRewardRequest(std::uint64_t user) {
    send(command::ONLINE_REWARD, about<OnlineRewardRequest>(user));
}

void NetworkMsgSender::GetSignInMapInfo(std::uint64_t user) {
    send(command::SIGN_IN_STATUS, about<QuerySignInStatusRequest>(user));
}

void NetworkMsgSender::SignInRequestNew(std::uint64_t user, int type) {
    auto request = about<SignInRequest>(user);
    request.set_signintype(type);
    // Through ask, so a second tap sends nothing while the same sign-in is under way. The result
    // is dropped, so the caller doesn't learn which of the two happened.
    ask(envelope(command::SIGN_IN, request));
}

void NetworkMsgSender::SignInGetRewardRequest(std::uint64_t user, int box) {
    auto request = about<GetSignInRewardRequest>(user);
    request.set_rewardtype(box);
    ask(envelope(command::SIGN_IN_BOX, request));
}

// The command has no body; the answer comes under the receiver's row for it.
void NetworkMsgSender::GetWheel() { send(command::WHEEL); }

void NetworkMsgSender::StartRouletteWheelNew(std::uint64_t user, int gameCode) {
    // A spin is asked for, so an impatient second tap does not start another while the first is
    // under way.
    ask(envelope(command::START_WHEEL, spin(user, gameCode)));
}

void NetworkMsgSender::StartRouletteWheel(std::uint64_t user, int gameCode) {
    // Sent without a question, unlike the new wheel: nothing here holds back a repeated call, and
    // each one goes out.
    send(command::START_OLD_WHEEL, spin(user, gameCode));
}

void NetworkMsgSender::QueryRank(std::uint64_t user) {
    ask(envelope(command::RANKS, about<QueryRankInfoRequest>(user)));
}

void NetworkMsgSender::GetRankReward(std::uint64_t user, int type) {
    auto request = about<GetRankRewardRequest>(user);
    // The type is passed on as it is. It is part of the request that ask keeps with its question.
    request.set_type(type);
    ask(envelope(command::RANK_REWARD, request));
}

// ---- Props, gifts, vouchers and the safe box ------------------------------

void NetworkMsgSender::RequestUserProperty(std::uint64_t user, int session) {
    auto request = about<QueryUserPropertyReq>(user);
    // The field is unsigned, so the session should be 0 or more: -1 would be sent as 4294967295.
    request.set_sessionid(static_cast<std::uint32_t>(session));
    send(command::PROPERTIES, request);
}

void NetworkMsgSender::BuyProperty(std::uint64_t from, std::uint64_t to, const PropertyInfo& property) {
    BuyPropertyReq request;
    request.set_useridfrom(from);
    request.set_useridto(to);
    // Just the id and the price are taken from the property. The price is the one the client
    // holds, so the caller should pass the entry that the player was shown.
    request.set_propertyid(property.id());
    request.set_price(property.price());
    send(command::BUY_PROPERTY, request);
}

void NetworkMsgSender::SellProperty(std::uint64_t user, int property) {
    auto request = about<SellPropertyReq>(user);
    request.set_propertyid(property);
    send(command::SELL_PROPERTY, request);
}

// The price comes from the caller, as the request has no other source for it. As in BuyProperty,
// the giver's id goes first and the receiver's second.
void NetworkMsgSender::ButGift(std::uint64_t from, std::uint64_t to, std::int32_t gift, std::int64_t price) {
    BuyGiftRequest request;
    request.set_useridfrom(from);
    request.set_useridto(to);
    request.set_giftid(gift);
    request.set_price(price);
    send(command::BUY_GIFT, request);
}

void NetworkMsgSender::QueryGift(std::int32_t gift) {
    QueryGiftInfoByIDRequest request;
    request.set_giftid(gift);
    send(command::QUERY_GIFT, request);
}

void NetworkMsgSender::QueryUserBaggageInfoRequest(std::uint64_t user) {
    // Qualified for the same reason as in SingleChatMsg: message and method share a name. The next
    // two methods need it too.
    send(command::BAGGAGE, about<GameServer::QueryUserBaggageInfoRequest>(user));
}

void NetworkMsgSender::UseNoteCardDeviceRequest(std::uint64_t user) {
    send(command::USE_CARD_COUNTER, about<GameServer::UseNoteCardDeviceRequest>(user));
}

void NetworkMsgSender::CofferOperationRequest(std::uint64_t user, int operation, std::int64_t amount,
                                              const std::string& password) {
    auto request = about<GameServer::CofferOperationRequest>(user);
    request.set_operationtype(operation);
    request.set_operationscore(amount);
    request.set_password(password);
    // Goes through ask, so that a double tap doesn't send the same operation twice while the first
    // is waiting for its answer.
    ask(envelope(command::SAFE_BOX, request));
}

void NetworkMsgSender::RequestExchangeTool(std::uint64_t user, const std::string& product) {
    auto request = about<ExchangeToolRequest>(user);
    request.set_productid(product);
    send(command::EXCHANGE_TOOL, request);
}

bool NetworkMsgSender::ExchangeHuaFeiRequestAAA(std::uint64_t user, const std::string& phoneNumber,
                                                int count) {
    auto request = about<ExchangeHuaFeiRequest>(user);
    request.set_phonenumber(phoneNumber);
    request.set_huafeiquan(count);
    // The result is handed on so that the screen can tell a refused repeat from a new exchange.
    // True is no promise of success: that comes with the answer. When the line has gone silent,
    // ask connects anew and does not send the exchange again after the login, so it has to be
    // requested once more.
    return ask(envelope(command::EXCHANGE_PHONE_CREDIT, request));
}

bool NetworkMsgSender::ExchangeCoupon2ChipRequestAAA(std::uint64_t user, int coupons, int gameCode) {
    auto request = about<ExchangeCoupon2ChipRequest>(user);
    request.set_coupon(coupons);
    request.set_gamecode(gameCode);
    // The result means the same as in ExchangeHuaFeiRequestAAA above.
    return ask(envelope(command::EXCHANGE_COUPONS, request));
}

void NetworkMsgSender::RequestDidodaPurchaseStuff(std::uint32_t session, int gameCode) {
    QueryExchangeProductListReq request;
    request.set_gamecode(gameCode);
    request.set_sessionid(session);
    send(command::EXCHANGE_PRODUCTS, request);
}

void NetworkMsgSender::DidodaPurchse(const ExchangeProductReq& request) {
    // Sent without a question, so repeated calls are not held back here as they are for the two
    // exchanges above.
    send(command::EXCHANGE_PRODUCT, request);
}

void NetworkMsgSender::RequestDidodaHistory(std::uint64_t user, std::uint32_t session) {
    auto request = about<QueryCouponChangeHisReq>(user);
    request.set_sessionid(session);
    send(command::COUPON_HISTORY, request);
}

void NetworkMsgSender::RequestTakeChanceAwardsList(int gameCode) {
    QueryTryLuckListReq request;
    request.set_gamecode(gameCode);
    // The session is fixed at 0, as in the requests for notices and activities; here the caller
    // has no say in it.
    request.set_sessionid(0);
    send(command::TRY_LUCK_LIST, request);
}

void NetworkMsgSender::RequestTakeChanceTurnStart(std::uint64_t user, int gameCode, int cost) {
    auto request = about<StartTryLuckReq>(user);
    request.set_gamecode(gameCode);
    request.set_costcouponnum(cost);
    // This turn gets 10 seconds of patience instead of ask's usual 8. As with the wheel, the same
    // turn is not sent twice while one is under way, so the coupons are not staked again by a
    // second tap.
    ask(envelope(command::TRY_LUCK, request), 10);
}
