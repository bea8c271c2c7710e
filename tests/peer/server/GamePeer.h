#pragma once

#include <deque>
#include <functional>
#include <limits>
#include <list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Account.h"
#include "Commands.h"
#include "Envelope.h"
#include "WebSide.h"
#include "Wire.h"

// All servers of the game in one, on the loopback, for one client at a time:
// dispatch server, game server and web services. It keeps books in memory and
// refuses what a real one would. Its clock is the program's, and all that it
// does happens inside step().
//
// This class is only the frame. What is answered stands in subjects/, one file
// a subject, with one line for each in Subjects.h:
//
//     struct Piggy { std::int64_t saved = 0; };  // in a header, if tests look at it
//
//     void servePiggyBank(GamePeer& server) {
//         server.on<SaveRequest>(command::SAVE, [&server](const auto& request) {
//             Account& player = server.player();
//             SaveResponse answer;
//             answer.set_result(request.chips() > player.chips);
//             if (answer.result() == 0) {
//                 player.chips -= request.chips();
//                 player.book<Piggy>().saved += request.chips();
//             }
//             server.tell(command::answerTo(command::SAVE), answer);
//         });
//         server.web.on("/api/interest", [](const WebRequest& request) { return request["days"] + "%"; });
//     }
//
// `account.book<T>()` is a subject's own record of one player, `server.book<T>()`
// its record of the whole house.
//
// A test sets the stage, plays, and compares what the player reads with the books:
//
//     server.player().chips = 100;
//     server.delay(command::SAVE, 5);
//     startOnline();
//     ...
//     EXPECT_EQ(server.player().book<Piggy>().saved, 60);
class GamePeer : public Books {
public:
    explicit GamePeer(int port = 0, int webPort = 0);  // 0: any free one
    ~GamePeer();

    std::string address() const;
    // The client's settings that lead here.
    std::map<std::string_view, std::string> settings() const;

    // Answers all that came in and does what is due; call it often.
    void step();

    // ---- Players -----------------------------------------------------------

    // Who logged in last. Before that it is 小明, number 1001, whose record the
    // first new name gets.
    Account& player() { return *player_; }
    // Null when there is none. The computer players are 2001 东方 and 2002 南宫.
    Account* account(std::uint64_t id);
    Account* accountNamed(std::string_view name);
    std::deque<Account>& accounts() { return accounts_; }

    // Somebody who has registered before; his nickname is his name.
    Account& addAccount(const std::string& name, const std::string& password);
    Account& addComputerPlayer(const std::string& nickname);
    void setPlayer(Account& account) { player_ = &account; }

    // Whether an account's first login is the first of its day, with the login
    // award and the sign-in that opens by itself. Else the lobby stays quiet.
    bool greetsFirstLogin = false;
    // What the subjects add to the answer to a good login.
    std::vector<std::function<void(GameServer::LoginResponse&)>> atLogin;

    // ---- Answers -----------------------------------------------------------

    // Takes the place of the answer before, so a test can give another. A request
    // that can't be read, or that nobody answers, is dropped.
    template <class Request>
    void on(int command, std::function<void(const Request&)> answer) {
        answers_[command] = [this, command, answer](const std::string& body) {
            if (const auto request = readAs<Request>(body)) {
                answer(refuses(command) ? fromNobody(*request) : *request);
            }
        };
    }
    // The same for a function of its own: `server.on(command::LOGIN, logIn);`
    template <class Request>
    void on(int command, void (*answer)(GamePeer&, const Request&)) {
        on<Request>(command, [this, answer](const Request& request) { answer(*this, request); });
    }
    void on(int command, std::function<void()> answer);  // whatever the request says

    // Says something to the player, asked or not.
    void tell(int command, const google::protobuf::MessageLite& message);
    void tellEvent(const GameServer::GameServerLogicData& event);  // of a hand
    void tellBytes(std::string_view bytes);

    // Does something after so many seconds; with 0, right after the answer at hand.
    void later(double seconds, std::function<void()> work);

    // Serves the game's own pictures too: "/art/NAME.png".
    WebSide web;

    // ---- A bad day ---------------------------------------------------------

    // Requests with this command wait for so many seconds; 0 ends that, also for
    // those that wait. They are lost with their connection. See also web.delay().
    void delay(int command, double seconds) { delays_[command] = seconds; }
    static constexpr double never = std::numeric_limits<double>::infinity();

    // All that the server says takes so many seconds, and keeps its order. What was asked
    // is done by then, also when the connection ends before the player hears of it.
    double lineDelay = 0;
    // Whether nothing waits for its answer, and none is on its way.
    bool isQuiet() const { return waiting_.empty() && onTheWay_.empty(); }

    // Which requests are refused, for no reason that the client could know.
    std::function<bool(int command)> refuses = [](int) { return false; };

    void hangUp();                 // all connections, as a lost network does
    bool takesConnections = true;  // else it hangs up at once

    // ---- What was asked and answered ---------------------------------------

    const std::vector<int>& requests() const { return requests_; }  // their commands, in order
    // What has reached the client, in order.
    struct Reply {
        int command;
        bool isRefusal;  // true only of answers that begin with their result
    };
    const std::vector<Reply>& replies() const { return replies_; }
    // Throws when none has come.
    template <class Request>
    Request last(int command) const {
        return readAs<Request>(lastBodies_.at(command)).value();
    }

private:
    struct Waiting {
        PB::Packet packet;
        double cameAt;
    };

    // No subject grants what nobody asks for, or what there isn't.
    template <class Request>
    static Request fromNobody(Request request) {
        if constexpr (requires { request.set_userid(0); }) request.set_userid(0);
        if constexpr (requires { request.set_basescore(0); }) request.set_basescore(0);
        if constexpr (requires { request.set_missionid(0); }) request.set_missionid(0);
        return request;
    }

    void take(Wire& from, const PB::Packet& packet);
    void nameGameServer(Wire& to) const;
    void setLine(Wire* line);
    void answerWhatIsDue();
    void sendWhatIsDue();

    int listener_;
    std::list<Wire> wires_;
    Wire* line_ = nullptr;     // the connection that the last login came on
    bool isLoggedIn_ = false;  // until it is accepted, nothing else is heard or told there

    std::deque<Account> accounts_;
    Account* player_ = nullptr;

    std::map<int, std::function<void(const std::string&)>> answers_;
    std::map<int, double> delays_;
    std::list<Waiting> waiting_;
    std::deque<Waiting> onTheWay_;
    std::multimap<double, std::function<void()>> plans_;  // by their time

    std::vector<int> requests_;
    std::vector<Reply> replies_;
    std::map<int, std::string> lastBodies_;
};
