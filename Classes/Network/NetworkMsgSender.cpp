// The connection, the login, and the road that every request takes.

#include "NetworkMsgSender.h"

#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLocalGameManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Commands.h"
#include "DeviceBridge.h"
#include "Envelope.h"
#include "FastHash.h"
#include "Hooks.h"
#include "NetworkClient.h"
#include "NetworkMsgReceiver.h"
#include "Questions.h"
#include "Utility.h"
#include "engine/Services.h"

// The static local is built on the first call and lives until the program ends. The language makes
// that first call safe to race, so OnAndroidJNIResponse can be reached this way from any thread.
NetworkMsgSender& NetworkMsgSender::sharedNetworkMsgSender() {
    static NetworkMsgSender sender;
    return sender;
}

bool NetworkMsgSender::GetStatus() const { return NetworkClient::sharedNetworkClient().isGameServerOpen(); }

// The offline check has to come first: send would hand the command to the offline table instead of
// the network client.
void NetworkMsgSender::ConnectDispatch() {
    if (store().m_bOfflineMode) return;
    if (store().IsNetWorkStatusOk()) {
        send(command::CONNECT);
    } else {
        hooks().showTip(localized("Network error!"));
    }
}

void NetworkMsgSender::ConnectMorvessa() {
    constexpr int nobodysCommand = 1001;
    send(nobodysCommand);
}

void NetworkMsgSender::DisconnectRoomSocket() { send(command::DISCONNECT); }

void NetworkMsgSender::LoginGameServer(const std::string& kind, const std::string& account,
                                       const std::string& password, const std::string& device) {
    // Without an account nothing goes out, and the caller gets no sign of it.
    if (account.empty()) return;
    GameServer::LoginRequest request;
    // Two kinds are recognised by name and any other text means registration, so a misspelt
    // "guest" would register.
    request.set_logintype(kind == "guest"            ? GameServer::enumLoginTypeGuest
                          : kind == "registeredUser" ? GameServer::enumLoginTypeAccount
                                                     : GameServer::enumLoginTypeRegister);
    request.set_account(account);
    request.set_password(password);
    request.set_nickname(device);
    if (request.logintype() == GameServer::enumLoginTypeRegister) {
        request.set_mobilenumber(DeviceBridge::sharedDevice().getPhoneNo());
    }
    request.set_gametype(Utility::getGameType());
    request.set_channel(store().m_strDistriChannelID);
    request.set_version(store().m_strMallVersion);
    request.set_deviceid(store().m_strPhoneNoAndProvider);
    // The digest is taken over the account followed directly by the password. Both must be the
    // same strings as in the fields above, in this order.
    request.set_signature(fasthash64(account + password, seed()));
    // Infinite patience: unlike the other questions, the login has no number of seconds after
    // which its answer counts as missing.
    ask(envelope(command::LOGIN, request), std::numeric_limits<double>::infinity());
}

// Comes from any thread, so it asks nobody whether the player is offline: the
// offline table has no use for it, and a payment must not get lost.
void NetworkMsgSender::OnAndroidJNIResponse(const GameServer::AndroidJNIResponse& response) {
    // Goes into the same locked queue as the servers' messages, so its handler runs on the main
    // thread when PopRecvPacketQueue takes it.
    NetworkMsgReceiver::sharedNetworkMsgReceiver().PushRecvPacketQueue(
        envelope(command::HOST_RESULT, response));
}

// Here the road forks between offline table and servers. Both send and ask end here, so a request
// method needs no offline check of its own.
void NetworkMsgSender::SendMsgToNetwork(const PB::Packet& packet) {
    if (store().m_bOfflineMode) {
        CLocalGameManager::SharedLocalGameManager().SendPacketToLocalServer(packet);
    } else {
        NetworkClient::sharedNetworkClient().send(packet);
    }
}

void NetworkMsgSender::send(int command) { SendMsgToNetwork(envelope(command)); }

void NetworkMsgSender::send(int command, const google::protobuf::MessageLite& body) {
    SendMsgToNetwork(envelope(command, body));
}

bool NetworkMsgSender::ask(const PB::Packet& request, double patience) {
    const int answer = command::answerTo(request.command());
    Question question{.answer = answer, .request = request.serialized(), .patience = patience};
    // Without an open game server, or offline, the request is still passed on below, but no
    // question is noted for its answer.
    const bool isHeard = GetStatus() && !store().m_bOfflineMode;
    const bool isLineDead = isHeard && questions().isOverdue(answer);
    // On a dead line the repeat check is skipped, or the unanswered old question could hold back
    // the new attempt.
    if (!isLineDead && questions().repeat(question)) return false;
    if (command::isPlace(answer)) {  // the player can be in one only: his latest wish counts
        store().m_bIgnoreLeaveAnswers = false;
        questions().giveUpPlaces();
    }
    // What costs nothing follows the next login. The rest may have been done already,
    // and the player sees then how things stand.
    if (isLineDead && (request.command() == command::ENTER_GAME || request.command() == command::QUICK_START))
        question.send = [this, request] { SendMsgToNetwork(request); };
    // Noted before anything is sent, so that the answer finds its question.
    if (isHeard) questions().add(question);
    // Here the request itself does not go out now; true then means that a new connection was
    // begun.
    if (isLineDead) {
        DisconnectRoomSocket();
        ConnectDispatch();
    } else {
        SendMsgToNetwork(request);
    }
    return true;
}

std::uint64_t NetworkMsgSender::seed() {
    // Base 0 lets the prefix choose the notation: "10" is read as 10, "0x10" as 16 and "010" as 8.
    const std::string number = engine::Settings::shared().getString(CHECK_SEED, "0");
    return std::strtoull(number.c_str(), nullptr, 0);
}
