/*
 * Plays hands of three card games against the server's referee, with one human seat and two played
 * by the server. A test arranges the next deal in tables.next, sits down, which starts the hand,
 * waits until the referee reaches a phase and seat, and acts by sending messages. It then compares
 * event codes, the scene given to a returning player, and the chips. The referee's state is read
 * directly from the server, while actions travel over the wire, so the order of arranging, sitting
 * down and waiting matters.
 */
#include "BareClient.h"
#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "GameType.h"
#include "LogicData.h"
#include "Tables.h"

using namespace GameServer;
using namespace LaiZiDouDiZhu;
using testing::ElementsAre;
using Phase = Referee::Phase;

namespace {

constexpr int me = Manners::usualSeat;

class Refereeing : public BareClient {
protected:
    Refereeing() { logIn(); }

    GameServerQuickStartResponse sitDown(int game, std::uint64_t baseScore = 10) {
        GameServerQuickStartRequest request;
        request.set_gametype(static_cast<EnumGameType>(game));
        request.set_basescore(baseScore);
        return ask<GameServerQuickStartResponse>(command::QUICK_START, request);
    }
    void waitFor(Phase phase, int seat) {
        // Each round moves the director by a tenth of a second, so 3000 rounds allow a wait of 300
        // seconds. A failed ASSERT leaves just this method; the test itself goes on.
        for (int tenths = 0; referee().phase() != phase || referee().current() != seat; ++tenths) {
            ASSERT_LT(tenths, 3000);
            pass(0);
        }
    }
    void say(int code, bool yes) {
        LaiZiDouDiZhuClientLandScore action;
        action.set_seatid(me);
        action.set_land(yes);
        send(command::GAME_LOGIC, logicData(code, action));
    }
    // Whether the referee takes it.
    bool play(std::string_view faces, const std::vector<int>& counted = {}) {
        LaiZiDouDiZhuClientPlayCard action;
        action.set_seatid(me);
        // The faces are picked from the hand as the referee knows it, so the codes sent are cards
        // he really holds.
        putCards(pick(faces, referee().hand(me)), action.mutable_cards());
        action.mutable_changecards()->Add(counted.begin(), counted.end());
        // A refusal shows as a rise of this counter. It must be read before sending, as send
        // already lets the referee judge the play.
        const int before = referee().refusals();
        // No faces means a pass, which has a code of its own and carries no cards.
        send(command::GAME_LOGIC, logicData(faces.empty() ? 3 : 2, action));
        return referee().refusals() == before;
    }
    // The codes of the events since the last look.
    std::vector<int> events() {
        std::vector<int> codes;
        // Leaves heard empty, so the next call starts where this one ended; packets other than
        // game events are dropped with it.
        for (const auto& packet : std::exchange(heard, {})) {
            if (packet.command() == command::GAME_LOGIC)
                codes.push_back(readAs<GameServerLogicData>(packet.serialized())->cmd());
        }
        return codes;
    }
    template <class Scene>
    Scene comeBack() {
        // Opens the wire anew in the middle of a hand. The login must then say that a game is
        // waiting, and the scene is the last packet, behind the login answer. Events not yet
        // looked at are lost, because ask clears heard.
        connect();
        EXPECT_TRUE(logIn().offline2online());
        wire.send(envelope(command::RETURN_TO_GAME));
        pass(0);
        const auto answer = readAs<ClientGameServerOffline2OnlineResponse>(heard.back().serialized()).value();
        return readAs<Scene>(answer.offline2onlinegamescene()).value();
    }

    Tables& tables = server.book<Tables>();
    Referee& referee() { return *tables.referee; }
};

}  // namespace

TEST_F(Refereeing, TellsAHandInItsOrderAndSettlesIt) {
    tables.next.firstSeat = 1;
    tables.next.bottom = "K K K";
    // These 17 cards and the three kings at the bottom are the 20 that the three plays use up: 4,
    // then 12, then 4. The others only pass, so the landlord is out before anyone else has played,
    // which gives the spring in the stake.
    tables.next.seats[1] = {.cards = "3 3 3 3 4 4 4 5 5 5 6 6 6 7 7 7 W",
                            .calls = true,
                            .robs = true,
                            .doubles = true,
                            .showsAt = 5,
                            .plays = {"3 3 3 3", "4 4 4 5 5 5 6 6 6 7 7 7", "K K K W"}};
    tables.next.seats[0] = {
        .robs = false, .doubles = false, .showsAt = Arrangement::neverShows, .onlyPasses = true};
    tables.next.seats[me].onlyPasses = true;
    sitDown(GAME_ZAVARU);
    waitFor(Phase::Robbing, me);
    EXPECT_THAT(events(), ElementsAre(103, 103, 103, 110, 106, 114, 115, 100, 104, 104));
    // He robs and seat 1 robs back, while seat 0 declines: two doublings, the 4 for robs in the
    // stake.
    say(enumLogicMsgClientQiangDiZhu, true);
    waitFor(Phase::Doubling, me);
    EXPECT_THAT(events(), ElementsAre(104, 114, 104, 114, 105, 105, 114, 105));
    waitFor(Phase::Playing, 1);  // he lets his time run out
    EXPECT_THAT(events(), ElementsAre(105, 116, 115, 111));
    say(enumLogicMsgClientTrusteeship, true);
    waitFor(Phase::Waiting, Referee::nobody);
    EXPECT_THAT(events(), ElementsAre(107, 101, 114, 102, 102, 101, 102, 102, 101, 114, 112));

    // Comes to 10 * 128 = 1280. Each farmer loses it once and the landlord in seat 1 gets it
    // twice, so 50,000 falls to 48,720 and 30,000 rises to 32,560.
    constexpr int stake = 10 * 4 /* shown */ * 4 /* robs */ * 2 /* double */ * 2 /* bomb */ * 2 /* spring */;
    EXPECT_EQ(server.player().chips, 50'000 - stake);
    EXPECT_EQ(server.account(2002)->chips, 30'000 + 2 * stake);
    EXPECT_EQ(referee().refusals(), 0);
}

TEST_F(Refereeing, ChecksPlaysWithWildCardsAndTellsThemToWhoComesBack) {
    // Sevens are wild here, so the opening "7 9" of seat 1 counts as a pair of nines.
    tables.next = {.firstSeat = 1, .wild = "7"};
    tables.next.seats[1] = {.cards = "7 9 3 3 3 3",
                            .calls = true,
                            .doubles = false,
                            .showsAt = Arrangement::neverShows,
                            .plays = {"7 9", "3 3 3 3"}};
    tables.next.seats[0] = {
        .robs = false, .doubles = false, .showsAt = Arrangement::neverShows, .onlyPasses = true};
    tables.next.seats[me].cards = "7 8 8 K K K W";
    sitDown(GAME_LAIZI);
    using Scene = LaiZiDouDiZhuOffline2OnlineGameScene;
    waitFor(Phase::Robbing, me);
    auto scene = comeBack<Scene>();
    EXPECT_EQ(scene.currentuseraction(), enumActionQiangDiZhu);
    // Seat 1 has called and seat 0 has declined to rob; -1 stands for seats that have not
    // answered.
    EXPECT_THAT(scene.landedscore(), ElementsAre(-1, 1, -1));
    EXPECT_THAT(scene.qiangdizhustatus(), ElementsAre(0, -1, -1));
    EXPECT_FALSE(scene.has_dizhuseat());
    EXPECT_FALSE(play("W")) << "not yet";

    waitFor(Phase::Playing, me);
    scene = comeBack<Scene>();
    EXPECT_EQ(scene.laizicard(), 7);
    // The landlord took the three bottom cards and has played two: 17 + 3 - 2 = 18.
    EXPECT_THAT(scene.othercardscount(), ElementsAre(17, 18, 17));
    ASSERT_EQ(scene.playedcards_size(), 2);
    // A single 0 in place of cards is the pass of seat 0, which plays between seat 1 and him.
    EXPECT_THAT(scene.playedcards(0).privatecard(), ElementsAre(0));
    // The low four bits of a card are its rank, so both cards must count as nines, the seven
    // included.
    for (const int card : scene.playedcards(1).privatechangedcard()) EXPECT_EQ(card & 0x0F, 9);

    // Picked before the play, while they are still in his hand; their codes are needed to say what
    // each card counts as.
    const auto kings = pick("K K K", referee().hand(me));
    // Fails because a pair of eights is below the pair of nines on the table.
    EXPECT_FALSE(play("8 8"));
    // Here the seven is passed off as a joker, which a wild card can't be.
    EXPECT_FALSE(play("7 W", {rules::bigJoker, rules::smallJoker}));
    EXPECT_FALSE(play("7 K")) << "it doesn't say what the seven stands for";
    // Both codes have rank 1, but the king is no wild card and has to count as itself.
    EXPECT_FALSE(play("7 K", {1, 0x11}));
    // The kings count as themselves and 13, a king by its low bits, is what the seven stands for.
    // That makes a soft bomb, which doubles the stake once.
    EXPECT_TRUE(play("7 K K K", {kings[0], kings[1], kings[2], 13}));
    EXPECT_EQ(referee().times(), 2);
    // By the time it is his turn again, seat 1 has answered with four real threes and seat 0 has
    // passed. This bomb multiplies by 4, hence 2 * 4 = 8.
    waitFor(Phase::Playing, me);
    EXPECT_EQ(referee().times(), 2 * 4) << "a hard bomb is above a soft one";
}

TEST_F(Refereeing, PlaysWholeHandsForWhoAsksForIt) {
    for (const int game : {GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI}) {
        for (int hand = 0; hand < 20; ++hand) {
            // Set back before each hand, so that losses don't add up and the total to compare is
            // 300,000 each time.
            for (Account& account : server.accounts()) account.chips = 100'000;
            sitDown(game);
            pass(3.5);
            // This game has message numbers of its own. The int gives both branches of the
            // conditional one type.
            say(game == GAME_DOUDIZHU ? int{DouDiZhu::enumLogicMsgClientTrusteeship}
                                      : enumLogicMsgClientTrusteeship,
                true);
            waitFor(Phase::Waiting, Referee::nobody);
            EXPECT_NE(server.player().chips, 100'000);
            // Chips just change hands: whatever one loses the others have won.
            EXPECT_EQ(server.player().chips + server.account(2001)->chips + server.account(2002)->chips,
                      300'000);
        }
    }
}

TEST_F(Refereeing, PaysTheWinnersNoMoreThanTheLosersHave) {
    tables.rooms = {{1'000'000, 200, Tables::any, Tables::any, 3}};
    const auto inAll = [&] {
        return server.player().chips + server.account(2001)->chips + server.account(2002)->chips;
    };
    for (const int landlord : {0, 1, 0, 1}) {
        server.player().chips = server.account(2001)->chips = server.account(2002)->chips = 3001;
        tables.next.firstSeat = landlord;
        // In either role it is seat 0 that only passes, which works against the landlord in the
        // first and third hand and for him in the others.
        tables.next.seats[landlord] = {.calls = true, .onlyPasses = landlord == 0};
        tables.next.seats[1 - landlord] = {.robs = false, .onlyPasses = landlord == 1};
        sitDown(GAME_ZAVARU, 1'000'000);
        waitFor(Phase::Playing, landlord);
        say(enumLogicMsgClientTrusteeship, true);
        waitFor(Phase::Waiting, Referee::nobody);
        EXPECT_EQ(inAll(), 3 * 3001);
        // With a base score of a million, everybody can lose all he has. A winning landlord takes
        // 3001 from both and ends with 9003. A losing one pays two equal shares, 3001 / 2 = 1500
        // each, and keeps the odd chip.
        EXPECT_THAT(server.account(2001 + landlord)->chips, testing::AnyOf(1, 3 * 3001));
    }
}

TEST_F(Refereeing, GivesAReturningLandlordHisCardsSorted) {
    tables.next = {.bottom = "W 3 K", .firstSeat = me};
    sitDown(GAME_DOUDIZHU);
    waitFor(Phase::Calling, me);
    DouDiZhu::DouDiZhuClientLandScore bid;
    bid.set_seatid(me);
    // Three is enough to make him landlord at once, so his hand holds 17 + 3 = 20 cards when he
    // comes back.
    bid.set_times(3);
    send(command::GAME_LOGIC, logicData(DouDiZhu::enumLogicMsgClientLandScore, bid));
    const auto cards = cardsFrom(comeBack<DouDiZhu::DouDiZhuOffline2OnlineGameScene>().mycards()).value();
    EXPECT_EQ(cards.size(), 20);
    EXPECT_EQ(cards, cards.sorted());
    EXPECT_FALSE(play("")) << "he has to lead";
}

TEST_F(Refereeing, LetsNobodyIntoARoomThatDoesntFit) {
    const struct {
        std::int64_t chips;
        std::uint64_t room;
        int reason;
    } cases[] = {{199, 10, 4}, {200, 10, 0}, {100'001, 10, 5}, {100'001, 50, 0}, {5000, 11, 1}};
    for (const auto& [chips, room, reason] : cases) {
        server.player().chips = chips;
        EXPECT_EQ(sitDown(GAME_ZAVARU, room).failreason(), reason) << chips;
    }
}
