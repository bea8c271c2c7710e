// A server that keeps to the protocol and to nothing else talks to the living
// lobby and tables. The sanitizers tell of overflows, the clock of hangs. For a
// longer search, repeat it: --gtest_shuffle --gtest_random_seed=N.

#include <SDL.h>

#include <ctime>

#include "Commands.h"
#include "ExtremeMessages.h"
#include "Game.h"
#include "GameType.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "RootScene.h"
#include "ServerAnswers.h"
#include "engine/Canvas.h"
#include "packet.pb.h"
#include "showTable.h"

namespace {

// Of the processor, for a message and the frames after it.
#ifdef NDEBUG
constexpr double mostSeconds = 1;
#else
constexpr double mostSeconds = 10;
#endif

// The code goes into the event's cmd; the name is the end of its type, after the package has been
// written twice: "DouDiZhu.DouDiZhuServerSendCard".
struct Event {
    int code;
    std::string name;
};
struct Variant {
    int gameType;
    std::string package;
    std::vector<Event> hand;  // in their natural order
};

const std::vector<Event> classicHand = {{103, "ServerPrepare"},      {110, "ServerSendCard"},
                                        {100, "ServerLandScore"},    {111, "ServerGameStart"},
                                        {101, "ServerPlayCard"},     {102, "ServerPassCard"},
                                        {114, "ServerTimesChanged"}, {101, "ServerPlayCard"},
                                        {104, "ServerTrusteeship"},  {112, "ServerGameStop"}};
// Codes hold only within a variant: 104 is ServerTrusteeship in the classic hand, but
// ServerQiangDiZhu here, where ServerTrusteeship has 107.
const std::vector<Event> robbingHand = {
    {103, "ServerPrepare"},         {110, "ServerSendCard"},    {106, "ServerSetVisibleCard"},
    {115, "ServerSendVisibleCard"}, {100, "ServerLandScore"},   {104, "ServerQiangDiZhu"},
    {105, "ServerDouble"},          {116, "SendDiZhuCards"},    {111, "ServerGameStart"},
    {101, "ServerPlayCard"},        {102, "ServerPassCard"},    {114, "ServerTimesChanged"},
    {101, "ServerPlayCard"},        {107, "ServerTrusteeship"}, {112, "ServerGameStop"}};

const Variant classic{GAME_DOUDIZHU, "DouDiZhu", classicHand};
const Variant robbing{GAME_ZAVARU, "ZavaRuDouDiZhu", robbingHand};
// It shares the codes and the order of the robbing hand, while its package leads to message types
// of its own.
const Variant wildCard{GAME_LAIZI, "LaiZiDouDiZhu", robbingHand};

// Feeds generated messages to the real receiver, lets frames pass and draws the result, all
// against a limit of processor time. One way goes through all known types on a given screen, the
// other plays events in the order of a hand, where each finds the state that the ones before it
// have left.
class Extremes : public GameTest {
protected:
    // Starting and drawing once here keeps that work out of the time measured for the first
    // message.
    Extremes() {
        start();
        draw();
    }

    // Every message that the program understands, each to the screen that `enter` shows.
    void tellEverything(const Variant& variant, const std::function<void()>& enter) {
        ExtremeMessages messages(variant.gameType, variant.package, seed());
        engine::Weak<engine::Node> screen;
        for (const auto& [number, body] : receiver().bodies()) {
            if (number < command::FIRST_OF_GAME_SERVER) continue;
            // Set again for each type, whatever the last message did to the id, since the
            // generated user ids are mostly this one.
            store().m_MyUserInfo.m_uUserID = ExtremeMessages::player;
            // A message may have led to another screen. The first round comes here too, as no
            // screen is remembered yet.
            if (screen.get() != root().currentLayer()) enter();
            screen = root().currentLayer();
            // Both rounds write a new message, so the second has other values and meets whatever
            // the first has left.
            for (int i = 0; i < 2; ++i)
                tell(number, body->GetTypeName(), messages.write(body->GetTypeName()), 0.1f);
        }
    }

    void tellHands(const Variant& variant) {
        ExtremeMessages messages(variant.gameType, variant.package, seed());
        bool isHeard = false;
        for (int hands = 0; hands < 8; ++hands) {
            sitDown(variant);
            // Hands 1, 3, 5 and 7 begin with a return to a running game, the even ones with a
            // freshly laid table only.
            if (hands % 2) {
                const std::string type = "GameServer.ClientGameServerOffline2OnlineResponse";
                tell(command::answerTo(command::RETURN_TO_GAME), type, messages.write(type), 0.5f);
            }
            for (const auto& [code, name] : variant.hand) {
                GameServer::GameServerLogicData event;
                event.set_cmd(code);
                event.set_serialized(messages.write(variant.package + "." + variant.package + name));
                // These events get 4 seconds of frames, the others half a second. A classic hand
                // thus takes 8 * 0.5 + 2 * 4 = 12 seconds, a robbing one 12 * 0.5 + 3 * 4 = 18.
                const bool takesAWhile = code == 110 || code == 112 || code == 116;
                tell(command::GAME_LOGIC, name, event.SerializeAsString(), takesAWhile ? 4 : 0.5f);
                isHeard = isHeard || store().m_bGameStarted;
            }
        }
        // Without this the test would also pass if the client dropped all the events unread. One
        // started game in the eight hands is enough.
        EXPECT_TRUE(isHeard) << "no table took the events";
    }

    // The table agrees with the usual values of ExtremeMessages: table 1, seats 0 to 2, and the
    // player 1001 on seat 0 with 1002 and 1003 beside him. The store has to know them before the
    // table is shown.
    void sitDown(const Variant& variant) {
        store().m_MyUserInfo.m_uUserID = ExtremeMessages::player;
        GameServer::GameServerQuickStartResponse answer;
        auto& table = *answer.mutable_tableinfo();
        table.set_gametype(static_cast<GameServer::EnumGameType>(variant.gameType));
        table.set_tableid(1);
        table.set_seatcount(3);
        for (int seat = 0; seat < 3; ++seat) {
            auto& user = *table.add_tableuserinfo();
            user.set_seatid(seat);
            user.mutable_basicinfo()->set_userid(ExtremeMessages::player + seat);
        }
        store().InitMyTableUserInfo(answer);
        showTable(variant.gameType);
        pass(0.2f);
    }

private:
    static RootScene& root() { return RootScene::sharedRootScene(); }
    static NetworkMsgReceiver& receiver() { return NetworkMsgReceiver::sharedNetworkMsgReceiver(); }
    static unsigned seed() {
        // Without shuffling the seed is always 1, so a plain run repeats the same messages and
        // --gtest_random_seed alone changes nothing. With it, a failure comes back under the seed
        // that googletest prints.
        return GTEST_FLAG_GET(shuffle) ? testing::UnitTest::GetInstance()->random_seed() : 1;
    }

    void tell(int number, const std::string& name, const std::string& body, float seconds) {
        SCOPED_TRACE(name);
        PB::Packet packet = envelope(number);
        packet.set_serialized(body);
        // clock() counts processor time, not waiting. Writing the message is already done by now,
        // so the limit covers handling, frames and drawing.
        const std::clock_t before = std::clock();
        receiver().OnMessage(packet);
        pass(seconds);
        draw();
        EXPECT_LT(static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC, mostSeconds);
    }

    // Texts become pictures only when they are drawn, however small.
    void draw() {
        canvas_.forget();
        canvas_.update(root(), engine::Director::shared().windowSize(), side, side);
        // SDL may hold drawing commands back in a batch. Flushing carries them out now, while
        // tell() still measures.
        SDL_RenderFlush(renderer_.get());
    }

    static constexpr int side = 64;
    // The order of these three matters: the renderer draws into the surface and the canvas uses
    // the renderer, and members are destroyed from the last to the first.
    engine::Surface pixels_{SDL_CreateRGBSurfaceWithFormat(0, side, side, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer_{SDL_CreateSoftwareRenderer(pixels_.get()), SDL_DestroyRenderer};
    engine::Canvas canvas_{renderer_};
};

}  // namespace

TEST_F(Extremes, InTheLobby) {
    tellEverything(classic, [] { engine::post(NOTIFICATION_GOTO_MAINMENU); });
}

TEST_F(Extremes, AtATable) {
    // Sits down anew whenever a message has led away from the table, so later types still meet
    // one.
    tellEverything(classic, [this] { sitDown(classic); });
}

TEST_F(Extremes, InClassicHands) { tellHands(classic); }
TEST_F(Extremes, InZavaRuHands) { tellHands(robbing); }
TEST_F(Extremes, InWildCardHands) { tellHands(wildCard); }
