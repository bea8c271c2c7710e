#include "NetworkClient.h"

#include <limits>

#include "CDataManager.h"
#include "ClientLoginServer/clientloginserver.pb.h"
#include "Commands.h"
#include "Envelope.h"
#include "Login.h"
#include "NetworkMsgReceiver.h"
#include "SettingsKeys.h"
#include "Utility.h"
#include "engine/Services.h"
#include "leadingNumber.h"
#include "packet.pb.h"

namespace {

constexpr int dispatchPort = 8991;
constexpr auto patience = std::chrono::seconds(15), patienceInHand = std::chrono::seconds(10);
constexpr float heartbeat = 24;  // seconds

// Only numbers that this server may use: the others mean the program itself.
auto queueFrom(int firstCommand, int end = std::numeric_limits<int>::max()) {
    return [=](PB::Packet packet) {
        if (packet.command() < firstCommand || packet.command() >= end) return;
        NetworkMsgReceiver::sharedNetworkMsgReceiver().PushRecvPacketQueue(std::move(packet));
    };
}

}  // namespace

NetworkClient& NetworkClient::sharedNetworkClient() {
    static NetworkClient client;
    return client;
}

void NetworkClient::update(float seconds) {
    using Change = Connection::Change;
    if (givesUpAt_ && Clock::now() >= *givesUpAt_) disconnect();
    setInHand(isInHand_);  // again, until the connection takes it

    const Change dispatch =
        dispatchServer_.service(queueFrom(command::FIRST_OF_DISPATCH_SERVER, command::FIRST_OF_GAME_SERVER));
    if (dispatch == Change::Opened) askForGameServer();
    // Unless its answer is already waiting in the queue, that was it.
    if (dispatch == Change::Lost) givesUpAt_ = Clock::now();

    const Change game = gameServer_.service(queueFrom(command::FIRST_OF_GAME_SERVER));
    if (game == Change::Opened) {
        givesUpAt_.reset();
        sinceHeartbeat_ = 0;
        tell(command::GAME_SERVER_UP);
    } else if (game == Change::Lost) {
        // While the dispatch server is being asked, this is the connection before.
        if (dispatchServer_.isClosed()) givesUpAt_.reset();
        tell(command::GAME_SERVER_DOWN);
    }

    watchLogin(seconds);
    sinceHeartbeat_ += seconds;
    if (sinceHeartbeat_ > heartbeat) {
        sinceHeartbeat_ = 0;
        gameServer_.send(envelope(command::HEARTBEAT));
    }
}

void NetworkClient::send(const PB::Packet& packet) {
    const int number = packet.command();
    if (number == command::CONNECT) connect();
    if (number == command::DISCONNECT) disconnect();
    if (number < command::FIRST_OF_DISPATCH_SERVER || number > command::LAST_OF_GAME_SERVER) return;
    (number < command::FIRST_OF_GAME_SERVER ? dispatchServer_ : gameServer_).send(packet);
}

void NetworkClient::setInHand(bool isInHand) {
    isInHand_ = isInHand;
    gameServer_.setPatience(isInHand ? patienceInHand : Connection::usualPatience);
}

// ---- The road to the game server ------------------------------------------

void NetworkClient::connect() {
    if (gameServer_.isOpen()) return tell(command::GAME_SERVER_UP);
    if (givesUpAt_) return;
    const std::string address = engine::Settings::shared().getString(SERVICE_DISPATCH);
    if (address.empty()) return tell(command::GAME_SERVER_DOWN);
    const std::size_t colon = address.find(':');
    const int port =
        colon == address.npos ? dispatchPort : leadingNumber(address.substr(colon + 1), dispatchPort);
    dispatchServer_.open(address.substr(0, colon), port);
    givesUpAt_ = Clock::now() + patience;
}

void NetworkClient::askForGameServer() {
    PB::ClientLoginServerRequestGameServer request;
    request.set_gametype(Utility::getGameType());
    dispatchServer_.send(envelope(command::GET_GAME_SERVER, request));
}

void NetworkClient::useGameServer(const std::string& host, int port) {
    if (!givesUpAt_) return;
    dispatchServer_.close();  // kept open it would be dead, and not look it, when the next need comes
    if (host.empty()) return disconnect();
    gameServer_.open(host, port);
    givesUpAt_ = Clock::now() + patience;
}

// A login without an answer costs the connection, so that the next try begins anew.
// During offline play the answer may have come, and waits.
void NetworkClient::watchLogin(float seconds) {
    const bool isAwaited = login::isUnderWay() && !store().m_bOfflineMode && gameServer_.isOpen();
    sinceLogin_ = isAwaited ? sinceLogin_ + seconds : 0;
    if (std::chrono::duration<float>(sinceLogin_) > patience) disconnect();
}

void NetworkClient::disconnect() {
    givesUpAt_.reset();
    dispatchServer_.close();
    gameServer_.close();
    tell(command::GAME_SERVER_DOWN);
}

// The news takes its turn behind the messages that came before it.
void NetworkClient::tell(int news) {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().PushRecvPacketQueue(envelope(news));
}
