// Whole hands with servers that keep to the protocol, each in its own manner.

#include <set>

#include "AtTable.h"
#include "GameType.h"

using Phase = Referee::Phase;

namespace {

// The test instance for one game and one seat of the player. playHand drives a hand in a loop:
// wait for rest, compare screen and referee, come back once in each new moment, then act. The sets
// returned and tookBack remember what was already tried in the hand and must be emptied before the
// next.
struct AnyServer : AtTable, testing::WithParamInterface<std::tuple<int, int>> {
    const int game = std::get<0>(GetParam()), own = std::get<1>(GetParam());
    // The turn goes to lower seat numbers: for seat 0 the next is 2 and then 1, for seat 1 the
    // next is 0 and then 2.
    const int after = (own + 2) % 3, before = (own + 1) % 3;
    static constexpr engine::Rect landlordCards{{0, 590}, {135, 50}};  // of a hand with wild cards

    // What the server waits for, and whether it plays for him.
    using Moment = std::tuple<Phase, int, bool>;
    // Read as one value, so that it can be kept in a set and compared as a whole. Auto-play is
    // recognised by the button that ends it.
    Moment moment() { return {referee().phase(), referee().current(), shows("取消托管")}; }
    std::set<Moment> returned;  // when he has come back to the running hand
    std::set<int> tookBack;     // in whose turns he has ended auto-play

    // For a moment nothing new has come, and nothing is still to be shown.
    bool isAtRest() {
        // While messages aren't being taken, or cards are still being dealt, the screen may
        // rightly lag behind the server.
        const auto isBusyShowing = [] {
            return !table()->isScheduled("updateMsgReceive") || table()->isScheduled("time2ShowSendCard") ||
                   table()->isScheduled("timerSendCard");
        };
        const bool wasBusy = isBusyShowing();
        const int turn = referee().turnNumber();
        pass(0.4f);
        // Quiet before and after isn't enough: a turn may have come and gone in between. The turn
        // number tells, where the current seat might be the same again.
        return !wasBusy && !isBusyShowing() && turn == referee().turnNumber();
    }

    // What he sees is what the server knows.
    void compare(const char* when) {
        const auto [phase, current, isAutoPlaying] = moment();
        // Under auto-play he must see no question, even in his own turn.
        const bool isAsked = current == own && !isAutoPlaying, isPlaying = phase == Phase::Playing;
        SCOPED_TRACE(testing::Message() << when << ", phase " << static_cast<int>(phase) << ", turn of seat "
                                        << current << (isAutoPlaying ? ", auto-play" : ""));
        EXPECT_EQ(player.isAskedToPlay(), isAsked && isPlaying);
        // Depending on the game and phase he is asked for points or for yes or no; either form
        // will do outside of play.
        EXPECT_EQ(player.isAskedForBid() || player.isAskedYesOrNo(), isAsked && !isPlaying);

        // The order on the screen is free, but how often a card occurs isn't, hence a multiset.
        const auto sorted = [](const auto& cards) { return std::multiset<int>(cards.begin(), cards.end()); };
        const auto shownIn = [&](engine::Rect area) {
            std::multiset<int> shown;
            for (const CMyCard* card : spritesIn(area)) shown.insert(card->GetICard());
            return shown;
        };
        EXPECT_EQ(shownIn(ownHand), sorted(referee().hand(own)));
        // Only this game is checked for the landlord's cards at this place, and only from the
        // phase in which they are known.
        if (game == GAME_LAIZI && isPlaying) EXPECT_EQ(shownIn(landlordCards), sorted(referee().bottom()));
        EXPECT_EQ(sorted(table()->lastPlay()), sorted(referee().playToBeat()));
        const auto* opponents = allOf<OpponentsCards>(*table()).front();
        EXPECT_EQ(opponents->GetRestCardNo(TableSeats::right), referee().hand(after).size());
        EXPECT_EQ(opponents->GetRestCardNo(TableSeats::left), referee().hand(before).size());
    }

    void comeBack() {
        // A weak reference turns null when the table is destroyed, which proves that a new one has
        // replaced it.
        const engine::Weak<HandFlow> old = table();
        const std::string laid = cardsIn(ownPlay);
        sender().SendOffline2OnlineRequest();
        ASSERT_TRUE(until([&] { return !old; }, 1));
        // Waits at most 0.2 seconds and doesn't insist; whether the cards are right is for the
        // caller to check.
        until([&] { return cardsIn(ownPlay) == laid; }, 0.2f);  // his last play flies there
    }

    // As landlord he plays by the hints. Else he first leaves some turns to auto-play, and takes his
    // cards back once in each seat's turn.
    void act(bool isLandlord) {
        const auto [phase, current, isAutoPlaying] = moment();
        // Nobody but himself thinks for long at a hasty server.
        const std::size_t turnsToTakeBack = referee().seating().manners.isHasty ? 1 : 3;
        if (isAutoPlaying) {
            // insert stands last in the condition, so a seat is noted only if he really takes his
            // cards back in its turn. A second turn of the same seat under auto-play goes by
            // untouched.
            if (phase == Phase::Playing && current >= 0 && tookBack.insert(current).second) tap("取消托管");
        } else if (current != own) {
            return;
        } else if (phase == Phase::Playing) {
            // At a patient server a farmer hands his turn over until he has taken the cards back
            // in three different seats' turns, at a hasty one until he has done so once. After
            // that he plays by himself.
            !isLandlord&& tookBack.size() < turnsToTakeBack ? table()->DrivingTrusteeship() : player.play();
        } else {
            // The classic game wants points, where 3 is the highest bid; the other games ask yes
            // or no.
            game == GAME_DOUDIZHU ? player.bid(isLandlord ? 3 : 0) : player.answer(isLandlord);
        }
    }

    void playHand(bool isLandlord) {
        // Limits the hand by the engine's clock, so that a hand that gets stuck fails instead of
        // looping on.
        const double latestEnd = engine::clock::now() + 900;
        while (!player.isOver() && !HasFailure()) {
            ASSERT_LT(engine::clock::now(), latestEnd);
            // isAtRest itself lets time pass, so trying again moves the game forward.
            if (!isAtRest() || !referee().isRunning()) continue;
            compare("at the table");
            // True only the first time a moment occurs, so he comes back once per phase, seat and
            // state of auto-play, and the loop stays finite.
            if (returned.insert(moment()).second) {
                const int turn = referee().turnNumber();
                const std::string word = lastWord();
                comeBack();
                // The game went on while he was away. The word noted before is out of date then,
                // so the round begins again.
                if (turn != referee().turnNumber()) continue;
                compare("back at the table");
                // Outside of play, what was said last must be on the screen again after the
                // return.
                if (referee().phase() != Phase::Playing) EXPECT_EQ(lastWord(), word);
            }
            act(isLandlord);
            // Whatever he was offered and chose, the server must have accepted it.
            ASSERT_EQ(referee().refusals(), 0);
        }
        EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);
    }
};

// Three games by three seats give nine runs of every TEST_P of this fixture.
INSTANTIATE_TEST_SUITE_P(GamesAndSeats, AnyServer,
                         testing::Combine(testing::Values(GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI),
                                          testing::Range(0, 3)));

}  // namespace

TEST_P(AnyServer, AgreesWithWhatThePlayerSees) {
    startOnline();
    next.seats[after] = {.bid = 2, .calls = true, .robs = true};
    next.seats[before] = {.bid = 1, .calls = false, .robs = true};
    Manners& manners = server.book<Tables>().manners;
    for (const bool isHasty : {false, true}) {
        for (const bool isLandlord : {false, true}) {
            SCOPED_TRACE(testing::Message()
                         << (isHasty ? "hasty" : "patient") << ", landlord " << isLandlord);
            manners = {.playerSeat = own, .isSparing = true, .isHasty = isHasty};
            // To become landlord he follows the seat that bids 1 and tops it with 3. As farmer he
            // starts with 0, and the next seat bids 2.
            next.firstSeat = isLandlord ? before : own;
            returned.clear();
            tookBack.clear();
            // The same sum for each of the four hands, so that losses don't add up.
            server.player().chips = 50'000;
            // There is a table from the second hand on, so he changes to a new one, which is set
            // up with the manners assigned above.
            table() ? sender().ChangeTable() : sitDown(game);
            // Without this wait the old result could still be showing, and playHand would return
            // at once.
            ASSERT_TRUE(until([&] { return !player.isOver(); }));
            playHand(isLandlord);
            if (HasFailure()) return show("manners");
        }
    }
}

TEST_P(AnyServer, ShowsWhoComesBackWhatWasPlayedLast) {
    startOnline();
    server.book<Tables>().manners.playerSeat = own;
    next.firstSeat = own;
    next.wild = "5";
    next.seats[own].cards = "3 3 3 5 4 6 6";
    // The lists of plays are taken in turn, with "" for a pass. He lays 3 3 3 5 and both pass; he
    // lays 4, they follow with 7 and 8; he passes, then come 9 and a pass.
    next.seats[after] = {.cards = "7 9", .bid = 0, .robs = false, .plays = {"", "7", "9"}};
    next.seats[before] = {.cards = "8", .bid = 0, .robs = false, .plays = {"", "8", ""}};
    sitDown(game);
    comeToTurn(true);
    const auto lay = [&](std::string_view faces) {
        // Chosen from the referee's hand by face, so the cards are the very ones that the server
        // holds for him.
        const rules::Cards cards = pick(faces, referee().hand(own));
        table()->hand().SelectCard({cards.begin(), cards.end()});
        // Switched on directly, so that the tap doesn't depend on the selection having done it.
        table()->controls().SetActionBtnEnable(TableControls::Play, true);
        tap("出牌");
    };
    // Everything that could get lost by a return: the last word and the cards lying before each of
    // the three.
    const auto seen = [] {
        return std::array{lastWord(), cardsIn(ownPlay), cardsIn(leftPlay), cardsIn(rightPlay)};
    };
    const auto comeBackInTurnOf = [&](int seat, const char* what) {
        ASSERT_TRUE(until([&] { return referee().current() == seat; }));
        pass(0.3f);
        const auto there = seen();
        // Twice, because the second return starts from a table that was itself rebuilt.
        for (int times = 0; times < 2; ++times) {
            comeBack();
            EXPECT_EQ(seen(), there) << what;
        }
    };
    lay("3 3 3 5");
    comeBackInTurnOf(after, "his play");
    comeBackInTurnOf(before, "his play and a pass");
    ASSERT_TRUE(until([&] { return player.isAskedToPlay(); }));
    lay("4");
    comeBackInTurnOf(before, "two plays");
    comeBackInTurnOf(own, "two plays of the others");
    tap("不出");
    comeBackInTurnOf(after, "his pass");
    comeBackInTurnOf(own, "the pass of the one before him, who had passed himself");
}
