#include "NetworkMsgReceiver.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <tuple>

#include "Answers.h"
#include "CDataManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Commands.h"
#include "GameType.h"
#include "NetworkClient.h"
#include "Questions.h"
#include "ServerAnswers.h"
#include "packet.pb.h"

namespace {

constexpr std::size_t mostWaiting = 256;

// Rooms, tables and hands; not what the player has won at one.
bool isAboutATable(int number) {
    using namespace command;
    constexpr int numbers[] = {TABLE_LIST_ANSWER,
                               answerTo(ENTER_GAME),
                               answerTo(ENTER_TABLE),
                               answerTo(LEAVE_TABLE),
                               answerTo(ENTER_SEAT),
                               answerTo(LEAVE_SEAT),
                               ENTER_SEAT_BC,
                               LEAVE_SEAT_BC,
                               answerTo(QUICK_START),
                               answerTo(QUICK_START_AGAIN),
                               answerTo(CHANGE_TABLE),
                               answerTo(RETURN_TO_GAME),
                               GAME_LOGIC,
                               answerTo(MODIFY_TAKE_IN),
                               MODIFY_TAKE_IN_BC,
                               TABLE_CHAT,
                               REWARD_POOL,
                               answerTo(KICK_USER),
                               answerTo(TRY_KICK_USER),
                               USER_OFFLINE,
                               ACTION_BLOCKED,
                               TASK_TO_DO,
                               TASK_FINISHED};
    return std::ranges::count(numbers, number) > 0;
}

// A hand is dealt to every seat, so one that came too late to be wanted is given
// back. But a tournament seats its players unasked.
bool isGivenBack(const PB::Packet& packet, const Question* question) {
    if (!command::isSeat(packet.command()) || (question && question->isWanted)) return false;
    const auto answer = readAs<GameServer::GameServerQuickStartResponse>(packet.serialized());
    if (!answer || isTournament(answer->tableinfo().gametype())) return false;
    if (answer->result() == GameServer::enumResultSuccess) {
        GameServer::GameServerLeaveTableRequest request;
        // Offline he has another id.
        request.set_userid(store().answers->m_LoginResponse.basicuserinfo().userid());
        request.set_tableid(answer->tableinfo().tableid());
        NetworkClient::sharedNetworkClient().send(envelope(command::LEAVE_TABLE, request));
    }
    return true;
}

// The connection is about to close: a table that opened now would never hear of its hand.
bool isLoggingOut() { return store().m_bLogoutRequested && !store().m_bLoggedIn; }

// What most screens show of the player.
auto purse() {
    return std::tuple(me().m_llScore, store().m_llAwardOnOffer, me().m_nCoupon, me().m_nSpeakerCount);
}

bool isForEverybody(const PB::Packet& packet) {
    const int number = packet.command();
    return number == command::LOUDSPEAKER || number == command::LOUDSPEAKER_EVENT ||
           number == command::BROADCAST;
}

}  // namespace

NetworkMsgReceiver& NetworkMsgReceiver::sharedNetworkMsgReceiver() {
    static NetworkMsgReceiver receiver;
    return receiver;
}

NetworkMsgReceiver::NetworkMsgReceiver()
    : classic_(classicEvents), robbing_(robbingEvents), wildCard_(wildCardEvents) {
    handle<GameServer::GameServerLogicData>(
        command::GAME_LOGIC, [this](const auto& event) { takeGameEvent(event.cmd(), event.serialized()); });
    handle<GameServer::AndroidJNIResponse>(command::HOST_RESULT, [this](const auto& result) {
        const auto row = hostRows_.find(result.key());
        if (row != hostRows_.end()) row->second(result.value1(), result.value2());
    });
    addLoginAnswers(*this);
    addTableAnswers(*this);
    addPlayerAnswers(*this);
    addNewsAnswers(*this);
    addRewardAnswers(*this);
    addShopAnswers(*this);
    addHostResults(*this);
}

NetworkMsgReceiver::~NetworkMsgReceiver() = default;

void NetworkMsgReceiver::addRow(int command, Row row) {
    if (!rows_.emplace(command, std::move(row)).second) {
        throw std::logic_error("a second row for command " + std::to_string(command));
    }
}

void NetworkMsgReceiver::PushRecvPacketQueue(PB::Packet packet) {
    const std::lock_guard lock(mutex_);
    queue_.push_back(std::move(packet));
}

void NetworkMsgReceiver::PopRecvPacketQueue() {
    std::vector<PB::Packet> packets;
    {
        const std::lock_guard lock(mutex_);
        packets.swap(queue_);
    }
    if (!store().m_bOfflineMode) {
        packets.insert(packets.begin(), std::move_iterator(waiting_.begin()),
                       std::move_iterator(waiting_.end()));
        waiting_.clear();
    }
    for (PB::Packet& packet : packets) hear(packet);
    if (!store().m_bOfflineMode) questions().tellSilence();
}

void NetworkMsgReceiver::hear(PB::Packet& packet) {
    const int number = packet.command();
    // Nothing of it holds any more, but that another phone has the account now.
    if (number == command::GAME_SERVER_DOWN) {
        std::erase_if(waiting_, [](const PB::Packet& each) {
            return each.command() != command::KICKED_BY_OTHER_LOGIN;
        });
    }
    const bool isOffline = store().m_bOfflineMode && number >= command::FIRST_OF_GAME_SERVER;
    if (isOffline && keepForLater(packet)) return;  // with its question

    const auto asked = questions().take(number);
    const Question* question = asked ? &*asked : nullptr;
    if (isGivenBack(packet, question)) return;
    if (isOffline || (isLoggingOut() && isAboutATable(number))) return;
    // Whoever asked has left, and only the rooms of a game are the same for everybody.
    if (question && !question->isWanted && !command::isPlace(number)) return;
    answer(packet, question);
}

bool NetworkMsgReceiver::keepForLater(PB::Packet& packet) {
    // His hand goes on meanwhile, so he asks anew how it stands.
    if (packet.command() == command::answerTo(command::RETURN_TO_GAME))
        packet = envelope(command::RETURN_TO_GAME);
    if (!rows_.contains(packet.command()) || isAboutATable(packet.command())) return false;
    // An evening of the loudspeaker must not leave a payment without room.
    if (waiting_.size() == mostWaiting) std::erase_if(waiting_, isForEverybody);
    if (waiting_.size() == mostWaiting) return false;
    waiting_.push_back(std::move(packet));
    return true;
}

void NetworkMsgReceiver::OnMessage(const PB::Packet& packet) { answer(packet, nullptr); }

void NetworkMsgReceiver::answer(const PB::Packet& packet, const Question* question) {
    const auto row = rows_.find(packet.command());
    if (row == rows_.end()) return;
    const auto before = purse();
    row->second(packet.serialized(), question);
    // What a hand has brought is told by the table, when it has come to its end.
    const bool isOfAHand = packet.command() == command::GAME_LOGIC;
    if (!isOfAHand && purse() != before) engine::post(NOTIFICATION_UPDATE_MYINFO);
}

// Which game an event belongs to follows from the table; the event doesn't say.
void NetworkMsgReceiver::takeGameEvent(int code, const std::string& body) {
    switch (store().m_nGameType) {
        case GAME_DOUDIZHU:
        case GAME_TOURNAMENT_DOUDIZHU:
            return classic_.add(code, body);
        case GAME_ZAVARU:
        case GAME_TOURNAMENT_ZAVARU:
            return robbing_.add(code, body);
        case GAME_LAIZI:
            return wildCard_.add(code, body);
        default:
            return;
    }
}
