#include <gtest/gtest.h>

#include "CLocalDouDiZhuLogicServer.h"
#include "ClientGameServer/DouDiZhu.pb.h"
#include "LogicData.h"
#include "Play.h"
#include "engine/Director.h"
#include "engine/Services.h"

using namespace DouDiZhu;
using rules::Cards;

namespace {

constexpr int mySeat = CLocalDouDiZhuLogicServer::playerSeat;

// A player who only knows what the table tells him.
class OfflineTable : public testing::Test {
protected:
    void SetUp() override {
        engine::Director::shared().runScene(engine::Node::create());
        table = CLocalDouDiZhuLogicServer::create(
            {{{1, "a", "", 100}, {2, "b", "", 100}, {3, "me", "", 100}}},
            [this](const auto& event) { hear(event); },
            [this](int seat, std::int64_t change) { chips[seat] += change; });
        engine::Director::shared().scene()->addChild(table);
    }

    template <class Message>
    void act(int code, Message message, int seat = mySeat) {
        message.set_seatid(seat);
        table->OnUserAction(mySeat, logicData(code, message));
    }
    void play(const Cards& cards, int seat = mySeat) {
        DouDiZhuClientPlayCard message;
        putCards(cards, message.mutable_cards());
        act(enumLogicMsgClientPlayCard, message, seat);
    }

    void hear(const GameServer::GameServerLogicData& event) {
        codes.push_back(event.cmd());
        switch (event.cmd()) {
            case enumLogicMsgServerSendCard: {
                const auto dealt = *fromLogicData<DouDiZhuServerSendCard>(event);
                hand = *cardsFrom(dealt.cards());
                current = dealt.currentuser();
                least = dealt.mintimes();
                times = 1;
                stop.reset();
                break;
            }
            case enumLogicMsgServerLandScore: {
                const auto bid = *fromLogicData<DouDiZhuServerLandScore>(event);
                current = bid.currentuser();
                least = bid.mintimes();
                points = std::max(points, bid.times());
                break;
            }
            case enumLogicMsgServerGameStart: {
                const auto start = *fromLogicData<DouDiZhuServerGameStart>(event);
                landlord = current = start.dizhuseatid();
                if (landlord == mySeat) hand.add(*cardsFrom(start.dizhucard()));
                last = {};
                plays = {};
                break;
            }
            case enumLogicMsgServerPlayCard: {
                const auto played = *fromLogicData<DouDiZhuServerPlayCard>(event);
                last = *cardsFrom(played.cards());
                if (played.seatid() == mySeat) hand.remove(last);
                ++plays.at(static_cast<std::size_t>(played.seatid()));
                current = played.currentuser();
                break;
            }
            case enumLogicMsgServerPassCard: {
                const auto passed = *fromLogicData<DouDiZhuServerPassCard>(event);
                current = passed.currentuser();
                if (passed.newturn()) last = {};
                break;
            }
            case enumLogicMsgServerTimesChanged:
                times = fromLogicData<DouDiZhuServerTimesChanged>(event)->newtimes();
                break;
            case enumLogicMsgServerGameStop:
                stop = fromLogicData<DouDiZhuServerGameStop>(event);
                break;
            default:
                break;
        }
    }

    // Bids when nobody did, then follows the hints.
    void answer() {
        if (landlord < 0) {
            DouDiZhuClientLandScore bid;
            bid.set_times(onlyLeads ? 3 : least == 1 && engine::chance::number(0, 1) ? 1 : 0);
            return act(enumLogicMsgClientLandScore, bid);
        }
        if (onlyLeads && !last.empty()) return act(enumLogicMsgClientPassCard, DouDiZhuClientPassCard());
        GAME_LOGIC_DOUDIZHU::tagOutCardResult hint;
        hand = hand.sorted();
        const auto count = [](const Cards& cards) { return static_cast<signed char>(cards.size()); };
        if (GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::SearchOutCard(hand.begin(), count(hand), last.begin(),
                                                                   count(last), hint)) {
            return play(*Cards::read(hint.cbResultCard.data(), hint.cbCardCount));
        }
        act(enumLogicMsgClientPassCard, DouDiZhuClientPassCard());
    }

    void playHand(bool onlyToTheLastPlay = false) {
        landlord = -1;
        points = 0;
        act(enumLogicMsgClientPrepare, DouDiZhuClientPrepare());
        const auto before = chips;
        for (int moment = 0; moment < 4000 && !stop; ++moment) {
            if (onlyToTheLastPlay && chips != before) return;
            if (current == mySeat) answer();
            engine::Director::shared().step(0.1f);
        }
    }

    engine::Ref<CLocalDouDiZhuLogicServer> table;
    std::vector<int> codes;
    std::array<std::int64_t, 3> chips{};
    std::array<int, 3> plays{};  // of each seat, in this hand
    Cards hand, last;
    int current = -1, landlord = -1, least = 0, points = 0, times = 1;
    std::optional<DouDiZhuServerGameStop> stop;
    bool onlyLeads = false;  // bids all he can, and then never answers a play
};

TEST_F(OfflineTable, PlaysManyHandsToALegalEnd) {
    engine::chance::seed(7);
    int landlordWins = 0;
    for (int number = 0; number < 60; ++number) {
        playHand();
        ASSERT_TRUE(stop) << "hand " << number << " never ended";
        const int stake = points * times;
        std::int64_t sum = 0;
        for (const auto& score : stop->gamestopscore()) {
            EXPECT_EQ(std::abs(score.scorewin()), score.seatid() == landlord ? 2 * stake : stake);
            EXPECT_EQ(score.scoreleft(), 100 + chips[score.seatid()]);
            sum += score.scorewin();
            landlordWins += score.seatid() == landlord && score.scorewin() > 0;
        }
        EXPECT_EQ(sum, 0);
        const bool spring = plays[landlord] == 1 || plays[landlord] == plays[0] + plays[1] + plays[2];
        EXPECT_EQ(stop->springcount(), spring);
        EXPECT_EQ(times, 1 << (stop->bombcount() + stop->misslecount() + spring));
    }
    EXPECT_GT(landlordWins, 0);
    EXPECT_LT(landlordWins, 60);
}

TEST_F(OfflineTable, BooksTheResultAtOnceAndTellsItOnceTheLastPlayHasBeenSeen) {
    playHand(true);
    ASSERT_NE(chips[mySeat], 0);
    act(enumLogicMsgClientPrepare, DouDiZhuClientPrepare());
    engine::Director::shared().step(1);
    EXPECT_FALSE(stop);
    engine::Director::shared().step(0.3f);
    ASSERT_TRUE(stop);
    EXPECT_EQ(stop->gamestopscore(mySeat).scorewin(), chips[mySeat]);
}

TEST_F(OfflineTable, DoublesWhenTheLandlordNeverPlaysAgain) {
    engine::chance::seed(7);
    onlyLeads = true;
    for (int number = 0; number < 20 && (landlord != mySeat || plays[mySeat] != 1); ++number) playHand();
    ASSERT_EQ(landlord, mySeat);
    ASSERT_EQ(plays[mySeat], 1);
    EXPECT_EQ(stop->springcount(), 1);
    EXPECT_EQ(times, 2 << (stop->bombcount() + stop->misslecount()));
}

TEST_F(OfflineTable, IgnoresWhatIsAgainstTheRules) {
    engine::chance::seed(3);
    act(enumLogicMsgClientPrepare, DouDiZhuClientPrepare());
    const auto nothingFollows = [this](const char* what, auto action) {
        const auto before = codes.size();
        action();
        EXPECT_EQ(codes.size(), before) << what;
    };
    nothingFollows("ready twice", [&] { act(enumLogicMsgClientPrepare, DouDiZhuClientPrepare()); });
    nothingFollows("cards while bidding", [&] { play({hand.front()}); });
    nothingFollows("for another seat", [&] {
        DouDiZhuClientLandScore bid;
        bid.set_times(3);
        act(enumLogicMsgClientLandScore, bid, 0);
    });
    while (landlord != mySeat) {
        if (landlord >= 0) playHand();
        while (landlord < 0) {
            DouDiZhuClientLandScore bid;
            bid.set_times(4);
            if (current == mySeat)
                nothingFollows("a bid too high", [&] { act(enumLogicMsgClientLandScore, bid); });
            bid.set_times(3);
            if (current == mySeat) act(enumLogicMsgClientLandScore, bid);
            engine::Director::shared().step(0.1f);
        }
        if (landlord == mySeat) break;
        while (!stop) {
            if (current == mySeat) answer();
            engine::Director::shared().step(0.1f);
        }
        landlord = -1;
        act(enumLogicMsgClientPrepare, DouDiZhuClientPrepare());
    }
    nothingFollows("passing the lead", [&] { act(enumLogicMsgClientPassCard, DouDiZhuClientPassCard()); });
    nothingFollows("a card held by another", [&] {
        for (rules::Card card = 1; card <= 13; ++card) {
            if (!Cards(hand).remove({card})) return play({card});
        }
    });
    nothingFollows("no legal play", [&] { play(hand); });
    nothingFollows("unknown cards", [&] {
        DouDiZhuClientPlayCard message;
        message.add_cards(0x101);
        act(enumLogicMsgClientPlayCard, message);
    });
    nothingFollows("a damaged message", [&] {
        GameServer::GameServerLogicData damaged;
        damaged.set_cmd(enumLogicMsgClientPlayCard);
        damaged.set_serialized("\x08");
        table->OnUserAction(mySeat, damaged);
    });
    play({hand.sorted().back()});
    EXPECT_EQ(codes.back(), enumLogicMsgServerPlayCard);
    nothingFollows("a card out of turn", [&] { play({hand.sorted().front()}); });
}

// The partner is left with a pair. The landlord has four cards, with the three he took.
TEST(ComputerPlayer, LeavesTheTrickToAPartnerWhoCanGoOut) {
    const Cards fives{0x35, 0x25}, bottom{0x37, 0x36, 0x26};
    CLocalDouDiZhuRobot robot(0);
    robot.dealt({{{0x3C, 0x2C, 0x39, 0x29}, {0x33}, {0x38, 0x28, 0x35, 0x25}}}, bottom);
    robot.landlordFound(1, bottom);
    robot.played(2, fives);
    EXPECT_EQ(robot.AutoPlayCard(fives, 2).cmd(), enumLogicMsgClientPassCard);
}

}  // namespace
