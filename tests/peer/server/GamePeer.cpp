/*
 * Plays the game server on a loopback socket, with a web server beside it. step() reads packets
 * from all connections, and take() logs them and queues those of the player's one line, `line_`.
 * Once due, a request goes to the handler set for its command; tell() queues the messages for the
 * player, and sendWhatIsDue() sends them after the line's delay. Delays and plans follow the
 * engine's clock, so they stand still when it does.
 */
#include "GamePeer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <stdexcept>

#include "ClientLoginServer/clientloginserver.pb.h"
#include "SettingsKeys.h"
#include "Shop.h"
#include "Subjects.h"
#include "engine/Services.h"

namespace {

constexpr std::uint64_t firstPlayer = 1001, firstComputerPlayer = 2001;

constexpr std::string_view webServices[] = {
    SERVICE_WEB,     SERVICE_ACCOUNT,  SERVICE_PAY,       SERVICE_RANKS,
    SERVICE_PARTNER, SERVICE_PICTURES, SERVICE_PORTRAITS, SERVICE_PORTRAIT_UPLOAD,
};

// The listener doesn't block, which step() relies on: accept() must return -1 when nobody is
// waiting. SO_REUSEADDR lets a port be taken again soon after its last use.
int listenOn(int port) {
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int on = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    if (bind(listener, reinterpret_cast<const sockaddr*>(&place), sizeof place) != 0 ||
        listen(listener, 8) != 0) {
        close(listener);
        throw std::runtime_error("port " + std::to_string(port) + " is taken");
    }
    return listener;
}

// Asks the system for the port, because listening on port 0 makes it choose a free one.
std::uint16_t portOf(int listener) {
    sockaddr_in place{};
    socklen_t size = sizeof place;
    getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
    return ntohs(place.sin_port);
}

// Turns "/art/a/b.png" into the resource "a/b.png". A name that starts with a slash or contains
// ".." gets a 404, just as a missing picture does.
WebAnswer ownPicture(const WebRequest& request) {
    const std::string name = request.path.substr(std::string_view("/art/").size());
    if (name.starts_with('/') || name.find("..") != name.npos) return {"", 404};
    const auto picture = engine::files::read(name);
    return picture ? WebAnswer(*picture) : WebAnswer("", 404);
}

}  // namespace

GamePeer::GamePeer(int port, int webPort) : web(webPort), listener_(listenOn(port)) {
    // `player_` points into `accounts_` while more are added, so that container must keep its
    // elements in place as it grows.
    player_ = &addAccount("", "");
    player_->nickname = "小明";
    addComputerPlayer("东方").chips = 20'000;
    addComputerPlayer("南宫").chips = 30'000;
    web.on("/art/", ownPicture);
    for (const auto serve : subjects) serve(*this);
}

GamePeer::~GamePeer() { close(listener_); }

std::string GamePeer::address() const { return "127.0.0.1:" + std::to_string(portOf(listener_)); }

std::map<std::string_view, std::string> GamePeer::settings() const {
    std::map<std::string_view, std::string> all{{SERVICE_DISPATCH, address()}};
    for (const auto service : webServices) all[service] = web.url();
    // merge() keeps entries that are there already, so a pay setting can't replace one of those
    // above.
    all.merge(paySettings(web.url()));
    return all;
}

// ---- Players --------------------------------------------------------------

Account* GamePeer::account(std::uint64_t id) {
    const auto found = std::ranges::find(accounts_, id, &Account::id);
    return found == accounts_.end() ? nullptr : &*found;
}

Account* GamePeer::accountNamed(std::string_view name) {
    const auto found = std::ranges::find(accounts_, name, &Account::name);
    // The player's own account starts without a name, so an empty name must not find it.
    return name.empty() || found == accounts_.end() ? nullptr : &*found;
}

Account& GamePeer::addAccount(const std::string& name, const std::string& password) {
    // Counted before the new account is added, so the first gets 1001 and the second 1002. Ids
    // stay unique only while no account is removed and there are at most 1000 of these, as the
    // computer players begin at 2001.
    const auto others = std::ranges::count(accounts_, false, &Account::isComputer);
    Account& added = accounts_.emplace_back();
    added.id = firstPlayer + static_cast<std::uint64_t>(others);
    added.name = added.nickname = name;
    added.password = password;
    return added;
}

Account& GamePeer::addComputerPlayer(const std::string& nickname) {
    const auto others = std::ranges::count(accounts_, true, &Account::isComputer);
    Account& added = accounts_.emplace_back();
    added.id = firstComputerPlayer + static_cast<std::uint64_t>(others);
    added.isComputer = true;
    added.nickname = nickname;
    // Faces go round from 3 to 7, and the even ones are men: the first is 3 and a woman, the
    // second 4 and a man, the sixth 3 again.
    added.face = 3 + static_cast<int>(others % 5);
    added.gender = added.face % 2 == 0 ? GameServer::enumGenderMale : GameServer::enumGenderFemale;
    return added;
}

// ---- Requests -------------------------------------------------------------

void GamePeer::step() {
    for (int socket = 0; (socket = accept(listener_, nullptr, nullptr)) != -1;) {
        if (takesConnections) {
            wires_.emplace_back(socket);
        } else {
            // Accepted and closed at once, so the program notices a hang-up instead of a
            // connection that stays silent.
            close(socket);
        }
    }
    // take() may remove other wires during this walk but never the one it is given, so the loop
    // can go on.
    for (Wire& wire : wires_) {
        while (const auto packet = wire.next()) take(wire, *packet);
    }
    // Handlers run only after the walk over the wires, since one may call hangUp(), which clears
    // them.
    answerWhatIsDue();
    sendWhatIsDue();
    // Must come before the closed wires are removed, or `line_` would point to one that no longer
    // exists.
    if (line_ && !line_->isOpen()) setLine(nullptr);
    wires_.remove_if([](const Wire& wire) { return !wire.isOpen(); });

    web.step();
    // A plan is taken out before it runs, so it may add others. One that is due at once still runs
    // in this loop, so work that repeats itself needs a delay above zero.
    while (!plans_.empty() && plans_.begin()->first <= engine::clock::now()) {
        plans_.extract(plans_.begin()).mapped()();
    }
}

void GamePeer::take(Wire& from, const PB::Packet& packet) {
    requests_.push_back(packet.command());
    lastBodies_[packet.command()] = packet.serialized();
    if (packet.command() == command::GET_GAME_SERVER) return nameGameServer(from);
    // A login on another connection takes over the line. The old one is told before setLine()
    // forgets it; a repeated login on the same line passes straight on to the queue.
    if (packet.command() == command::LOGIN && line_ != &from) {
        // The dispatch server hangs up on whoever has found his way.
        wires_.remove_if([&](const Wire& wire) { return &wire != &from && &wire != line_; });
        if (line_) line_->send(envelope(command::KICKED_BY_OTHER_LOGIN));
        setLine(&from);
    }
    // Until a login has succeeded, other requests are logged above but get no answer.
    const bool isHeard = isLoggedIn_ || packet.command() == command::LOGIN;
    if (line_ == &from && isHeard) waiting_.push_back({packet, engine::clock::now()});
}

// Names its own listener, so the program comes back to this same peer with a new connection to log
// in.
void GamePeer::nameGameServer(Wire& to) const {
    PB::ClientLoginServerResponseGameServer answer;
    answer.add_gametypes(6);
    answer.add_gameserverips("127.0.0.1");
    answer.add_gameserverports(portOf(listener_));
    to.send(envelope(command::answerTo(command::GET_GAME_SERVER), answer));
}

// The login and both queues belong to one connection; clearing them keeps answers meant for the
// old line from reaching the new one.
void GamePeer::setLine(Wire* line) {
    line_ = line;
    isLoggedIn_ = false;
    waiting_.clear();
    onTheWay_.clear();
}

// An answer may hang up or put another in its own place, so nothing is held on to.
void GamePeer::answerWhatIsDue() {
    // A request from 10.0 with a delay of 2 is due at 12.0, and a later one with a shorter delay
    // may overtake it.
    const auto isDue = [this](const Waiting& request) {
        return engine::clock::now() >= request.cameAt + delays_[request.packet.command()];
    };
    for (auto due = waiting_.begin(); (due = std::ranges::find_if(waiting_, isDue)) != waiting_.end();) {
        const PB::Packet packet = std::move(due->packet);
        waiting_.erase(due);
        if (const auto answer = answers_[packet.command()]) answer(packet.serialized());
    }
}

// ---- Answers --------------------------------------------------------------

void GamePeer::on(int command, std::function<void()> answer) {
    answers_[command] = [answer](const std::string&) { answer(); };
}

void GamePeer::tell(int command, const google::protobuf::MessageLite& message) {
    const auto* login = dynamic_cast<const GameServer::LoginResponse*>(&message);
    // A login response decides by its own result whether the player is in, and goes out even when
    // it refuses him. Other messages are dropped while he isn't.
    if (login) isLoggedIn_ = login->result() == 0;
    if (!line_ || !(isLoggedIn_ || login)) return;
    onTheWay_.push_back({envelope(command, message), engine::clock::now()});
    sendWhatIsDue();
}

void GamePeer::sendWhatIsDue() {
    constexpr char firstField = 8;  // a whole number
    // Only tell() fills this queue, and only with a line; setLine() empties it. So `line_` is
    // never null here.
    while (!onTheWay_.empty() && engine::clock::now() >= onTheWay_.front().cameAt + lineDelay) {
        const PB::Packet& packet = onTheWay_.front().packet;
        const std::string& body = packet.serialized();
        // Tells whether the message opens with field 1 as a number other than zero: the bytes 8, 1
        // give true, while 8, 0 or an empty body give false.
        replies_.push_back({packet.command(), body.size() > 1 && body[0] == firstField && body[1] != 0});
        line_->send(packet);
        onTheWay_.pop_front();
    }
}

void GamePeer::tellEvent(const GameServer::GameServerLogicData& event) { tell(command::GAME_LOGIC, event); }

void GamePeer::tellBytes(std::string_view bytes) {
    // Raw bytes skip the login check, the delay and the log of replies.
    if (line_) line_->sendBytes(bytes);
}

void GamePeer::later(double seconds, std::function<void()> work) {
    plans_.emplace(engine::clock::now() + seconds, std::move(work));
}

void GamePeer::hangUp() {
    // Forgets the line before its wire is destroyed. Plans made with later() remain and still run.
    setLine(nullptr);
    wires_.clear();
}
