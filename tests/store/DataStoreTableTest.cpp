/*
 * Follows a table through CDataManager, from the server's answer to the seats and chips the game
 * shows. InitMyTableUserInfo builds the seat map and the rules anew, the UpdateMyTableUserInfo
 * overloads change seats and records as players come, go and finish hands, and the Modify methods
 * move chips. The player is held twice, in m_MyUserInfo and at his seat in m_mapMyTableUserInfo,
 * and many checks are about when these two agree and when they may differ. Helpers above the
 * fixture write the server's messages; a hook notes whose records the store asks for.
 */
#include "CDataManager.h"
#include "GameType.h"
#include "Hooks.h"
#include "OnADevice.h"
#include "ServerAnswers.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

// Ids of players don't fit into 32 bits.
constexpr std::uint64_t ME = 7'000'000'001, ANN = 7'000'000'002, BOB = 3;

// The chips here are the player's total; what he brings to the table is a separate number in the
// seat's entry.
void fill(GameServer::BasicUserInfo& info, std::uint64_t id, const std::string& name, std::int64_t chips) {
    info.set_userid(id);
    info.set_usernick(name);
    info.set_userscore(chips);
}

// The rules of a table as its game sends them.
template <class Rules>
std::string rulesOf(int baseScore, std::initializer_list<std::pair<int, int>> showSteps = {}) {
    Rules rules;
    // The tests recognize the rules that were taken by this field, so it has to differ from 0.
    rules.set_basescore(static_cast<std::uint64_t>(baseScore));
    rules.set_speed(20);
    rules.set_minscoreplay(200);
    rules.set_landscoretimeout(12);
    rules.set_preparetimeout(10);
    // Decided when compiled: rules without this field skip the block, and showSteps has no effect
    // for them.
    if constexpr (requires { rules.visiblecardtimes(); }) {
        rules.set_qiangdizhutimeout(10);
        rules.set_doubletimeout(5);
        rules.set_currenttimes(1);
        for (const auto& [cards, times] : showSteps) {
            auto& step = *rules.add_visiblecardtimes();
            step.set_icount(cards);
            step.set_itimes(times);
        }
    }
    // This form expects the required fields of the message to be set, unlike
    // SerializePartialAsString further down.
    return rules.SerializeAsString();
}

// Table 12 with me at seat 2, Ann at seat 0 and Bob at seat 1.
GameServer::TableInfo fullTable(
    int gameType, const std::string& rules = rulesOf<ZavaRuDouDiZhu::ZavaRuDouDiZhuTableInfo>(1)) {
    GameServer::TableInfo table;
    table.set_gametype(static_cast<GameServer::EnumGameType>(gameType));
    table.set_tableid(12);
    table.set_seatcount(3);
    table.set_serialized(rules);
    // The total is 9000 and the seat number, so Ann has 9000, Bob 9001 and the player 9002, and a
    // mix-up of seats shows in the chips. Each takes in 500.
    const auto seat = [&](int id, std::uint64_t user, const std::string& name) {
        auto& entry = *table.add_tableuserinfo();
        entry.set_seatid(id);
        entry.set_takeinscore(500);
        fill(*entry.mutable_basicinfo(), user, name, 9000 + id);
    };
    // The player comes first though he sits last, so the order of the message differs from the
    // order of the seats.
    seat(2, ME, "Me");
    seat(0, ANN, "Ann");
    seat(1, BOB, "Bob");
    return table;
}

template <class Answer>
Answer accepted(const GameServer::TableInfo& table) {
    Answer answer;
    answer.set_result(GameServer::enumResultSuccess);
    *answer.mutable_tableinfo() = table;
    return answer;
}

// "0Ann 1Bob": who sits where.
std::string names(const CDataManager& store) {
    std::string all;
    // The map goes by seat number, whatever the order in which the players arrived.
    for (const auto& [seat, user] : store.m_mapMyTableUserInfo) {
        all += (all.empty() ? "" : " ") + std::to_string(seat) + user.m_strNickName;
    }
    return all;
}

}  // namespace

class DataStoreTable : public OnADevice {
protected:
    DataStoreTable() {
        store.m_MyUserInfo.m_uUserID = ME;
        // Notes the id instead of asking a server. The destructor empties the hooks because this
        // lambda points into the fixture.
        hooks().queryUser = [this](std::uint64_t id) { queried.push_back(id); };
    }
    ~DataStoreTable() override { hooks() = {}; }

    // The usual start with three players. The ids asked for on the way are forgotten, so a test
    // sees just those it causes itself.
    void sitDown(int gameType = GAME_DOUDIZHU) {
        store.InitMyTableUserInfo(accepted<GameServer::GameServerQuickStartResponse>(fullTable(gameType)));
        queried.clear();
    }

    CDataManager store;
    std::vector<std::uint64_t> queried;
};

TEST_F(DataStoreTable, IsBuiltAnewByAQuickStart) {
    // A seat left over from an earlier table, which must be gone afterwards.
    store.m_mapMyTableUserInfo[7].m_strNickName = "somebody of the last table";
    const auto rules = rulesOf<DouDiZhu::DouDiZhuTableInfo>(50);
    store.InitMyTableUserInfo(
        accepted<GameServer::GameServerQuickStartResponse>(fullTable(GAME_DOUDIZHU, rules)));

    EXPECT_EQ(names(store), "0Ann 1Bob 2Me");
    // A record is asked for each player, himself included, in the order of the message.
    EXPECT_THAT(queried, ElementsAre(ME, ANN, BOB));
    EXPECT_EQ(store.m_nGameType, GAME_DOUDIZHU);
    EXPECT_EQ(store.m_nSeatCount, 3);
    EXPECT_EQ(store.answers->m_DouDiZhuTableInfo.basescore(), 50u);
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, 12);
    EXPECT_EQ(store.m_MyUserInfo.m_nSeatID, 2);
    EXPECT_EQ(store.m_MyUserInfo.m_llTakeInScore, 500);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 9002);

    EXPECT_EQ(store.GetMyTableSeatIdByUserId(ANN), 0);
    // The lower 32 bits of Ann's id, 2'705'032'706, belong to nobody here. An id that was cut
    // somewhere must not find her.
    EXPECT_EQ(store.GetMyTableSeatIdByUserId(ANN & 0xFFFFFFFF), -1);
    EXPECT_EQ(store.GetMyTableUserInfoBySeatID(1).m_uUserID, BOB);
    // A free seat gives a record with user id 0.
    EXPECT_EQ(store.GetMyTableUserInfoBySeatID(5).m_uUserID, 0u);
}

TEST_F(DataStoreTable, TakesTheRulesThatComeWithEachWayIn) {
    // entered is the type the store holds before the answer comes, table the type the answer
    // names.
    struct Case {
        int entered, table;
        int quickStart, enterTable, comeBack;  // whose rules are taken; 0 for none
    };
    // The fourth row has two different types: a quick start and a return go by the table's type,
    // 97, but entering a table goes by the type chosen before, 98. The rows after it show types
    // that borrow the rules of another for some ways in and have none for the others.
    for (const auto& [entered, type, quickStart, enterTable, comeBack] : std::initializer_list<Case>{
             {97, 97, 97, 97, 97},
             {98, 98, 98, 98, 98},
             {101, 101, 101, 101, 101},
             {98, 97, 97, 98, 97},
             {99, 99, 98, 0, 0},
             {100, 100, 97, 0, 97},
             {103, 103, 101, 0, 0},
             {102, 102, 0, 0, 0},
         }) {
        SCOPED_TRACE(testing::Message() << "table of type " << type << " after entering " << entered);
        // The same bytes serve for each type, as basescore can be read from them by any of the
        // three messages.
        const auto table = fullTable(type, rulesOf<ZavaRuDouDiZhu::ZavaRuDouDiZhuTableInfo>(50));
        const auto taken = [&entered](const auto& answer) {
            // A fresh store for each answer, or rules of the case before would still be counted.
            CDataManager fresh;
            fresh.m_MyUserInfo.m_uUserID = ME;
            fresh.m_nGameType = entered;
            fresh.InitMyTableUserInfo(answer);
            EXPECT_EQ(names(fresh), "0Ann 1Bob 2Me");
            // Exactly one set of rules gives its own number. Two at once would add up, 97 and 98
            // to 195 for example, and match no case.
            return (fresh.answers->m_DouDiZhuTableInfo.basescore() ? 97 : 0) +
                   (fresh.answers->m_ZavaRuDouDiZhuTableInfo.basescore() ? 98 : 0) +
                   (fresh.answers->m_LaiZiDouDiZhuTableInfo.basescore() ? 101 : 0);
        };
        EXPECT_EQ(taken(accepted<GameServer::GameServerQuickStartResponse>(table)), quickStart);
        EXPECT_EQ(taken(accepted<GameServer::GameServerEnterTableResponse>(table)), enterTable);

        GameServer::ClientGameServerOffline2OnlineResponse back;
        // This answer is accepted by its user id; it has to name the player himself.
        back.set_userid(ME);
        *back.mutable_tableinfo() = table;
        EXPECT_EQ(taken(back), comeBack);
    }
}

TEST_F(DataStoreTable, KnowsTheStepsOfShowingCardsOfThisTableOnly) {
    const auto enter = [&](std::initializer_list<std::pair<int, int>> steps) {
        const auto rules = rulesOf<LaiZiDouDiZhu::LaiZiDouDiZhuTableInfo>(50, steps);
        store.InitMyTableUserInfo(
            accepted<GameServer::GameServerQuickStartResponse>(fullTable(GAME_LAIZI, rules)));
    };
    // Five cards are listed twice and the later entry wins: 5 gives 6 times, not 4.
    enter({{5, 4}, {11, 3}, {5, 6}});
    EXPECT_THAT(store.m_mapLaiZiVisibleCardTimes, ElementsAre(Pair(5, 6), Pair(11, 3)));
    // The steps of the table before must be gone, not merely added to.
    enter({{17, 2}});
    EXPECT_THAT(store.m_mapLaiZiVisibleCardTimes, ElementsAre(Pair(17, 2)));
    // Each kind of rules has its own map; steps of one don't reach the other.
    EXPECT_THAT(store.m_mapZavaRuVisibleCardTimes, IsEmpty());
}

TEST_F(DataStoreTable, TakesWhatARecordSaysAlsoWhenItIsIncomplete) {
    const auto enter = [&](const std::string& rules) {
        store.InitMyTableUserInfo(
            accepted<GameServer::GameServerQuickStartResponse>(fullTable(GAME_LAIZI, rules)));
        return store.answers->m_LaiZiDouDiZhuTableInfo.landscoretimeout();
    };
    LaiZiDouDiZhu::LaiZiDouDiZhuTableInfo rules;
    rules.set_landscoretimeout(12);
    // Required fields are missing in this record, and still the field that is set gets through.
    EXPECT_EQ(enter(rules.SerializePartialAsString()), 12);
    // A last byte of 0xFF announces more bytes that never come, so parsing fails. The result is 0,
    // so the 12 of the call before isn't left standing either.
    EXPECT_EQ(enter(rules.SerializePartialAsString() + '\xFF'), 0) << "these are no rules";
}

TEST_F(DataStoreTable, StaysAsItIsWhenAnAnswerIsRefusedOrForSomebodyElse) {
    sitDown();
    // A value other than 0, so that any change by the refused reward would show.
    store.m_MyUserInfo.m_nSpeakerCount = 3;

    // Works on a copy of any answer that has a result, so the rest of the message stays as good as
    // an accepted one.
    const auto refuse = [](auto answer) {
        answer.set_result(GameServer::enumResultFailure);
        return answer;
    };
    store.InitMyTableUserInfo(refuse(GameServer::GameServerQuickStartResponse()));
    store.InitMyTableUserInfo(refuse(GameServer::GameServerEnterTableResponse()));
    store.UpdateMyTableUserInfo(refuse(GameServer::GameServerEnterSeatResponse()));
    store.UpdateMyTableUserInfo(refuse(GameServer::GameServerQueryUserInfoResponse()));
    GameServer::GameServerLeaveSeatResponse leave;
    // The player's own seat: if the refusal were overlooked, he would be missing from the names
    // below.
    leave.set_seatid(2);
    store.UpdateMyTableUserInfo(refuse(leave));
    GameServer::OnlineRewardResponse reward;
    reward.set_userid(ME);
    reward.set_reward(100);
    store.ModifyMyUserInfo(refuse(reward));
    GameServer::GameServerPresentScoreResponse gift;
    gift.set_useridfrom(ANN);
    // Followed by mistake, this would take Ann from 9000 to 8900.
    gift.set_scorefrom(100);
    store.ModifyUserTotalScore(refuse(gift));

    GameServer::ClientGameServerOffline2OnlineResponse back;
    back.set_gametype(GAME_DOUDIZHU);
    *back.mutable_tableinfo() = GameServer::TableInfo();
    // There is a table in it, but the answer is for Ann, not for the player.
    back.set_userid(ANN);
    store.InitMyTableUserInfo(back);
    back.set_userid(ME);
    // Now the user is right and the table is missing. The seats have to survive this too.
    back.clear_tableinfo();
    store.InitMyTableUserInfo(back);

    EXPECT_EQ(names(store), "0Ann 1Bob 2Me");
    EXPECT_THAT(queried, IsEmpty());
    EXPECT_EQ(store.m_MyUserInfo.m_nSeatID, 2);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 9002);
    EXPECT_EQ(store.m_MyUserInfo.m_nSpeakerCount, 3);
    EXPECT_EQ(store.m_mapMyTableUserInfo[0].m_llScore, 9000);
}

TEST_F(DataStoreTable, FollowsPlayersWhoComeAndGo) {
    sitDown();
    GameServer::GameServerLeaveSeatBC bobLeaves;
    bobLeaves.set_seatid(1);
    store.UpdateMyTableUserInfo(bobLeaves);
    EXPECT_EQ(names(store), "0Ann 2Me");

    // Cid takes Ann's seat before anybody told that she left: nothing of her stays.
    store.m_mapMyTableUserInfo[0].m_nVipLevel = 5;
    // This message brings a full record of the newcomer, and the store still asks for more about
    // him, but about nobody else.
    GameServer::GameServerEnterSeatBC cidComes;
    fill(*cidComes.mutable_basicuserinfo(), 4, "Cid", 77);
    cidComes.set_tableid(12);
    cidComes.set_seatid(0);
    cidComes.set_scoretakein(60);
    store.UpdateMyTableUserInfo(cidComes);
    EXPECT_EQ(names(store), "0Cid 2Me");
    // The search by user id has to follow the change as well: Cid is found and Ann no longer.
    EXPECT_EQ(store.GetMyTableSeatIdByUserId(4), 0);
    EXPECT_EQ(store.GetMyTableSeatIdByUserId(ANN), -1);
    EXPECT_EQ(store.m_mapMyTableUserInfo[0].m_llTakeInScore, 60);
    EXPECT_EQ(store.m_mapMyTableUserInfo[0].m_nVipLevel, 0);
    EXPECT_THAT(queried, ElementsAre(4));

    // Standing up frees the seat but doesn't leave the table, so the table id stays 12.
    GameServer::GameServerLeaveSeatResponse standUp;
    standUp.set_result(GameServer::enumResultSuccess);
    standUp.set_seatid(2);
    store.UpdateMyTableUserInfo(standUp);
    EXPECT_EQ(names(store), "0Cid");
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, 12);
    EXPECT_EQ(store.GetMyTableSeatIdByUserId(ME), -1);

    // The answer says where the player sits and what he takes in, but not who he is. His name at
    // the new seat comes from m_MyUserInfo.
    GameServer::GameServerEnterSeatResponse sitAgain;
    sitAgain.set_result(GameServer::enumResultSuccess);
    sitAgain.set_tableid(12);
    sitAgain.set_seatid(1);
    sitAgain.set_scoretakein(300);
    store.UpdateMyTableUserInfo(sitAgain);
    EXPECT_EQ(names(store), "0Cid 1Me");
    EXPECT_EQ(store.m_mapMyTableUserInfo[1].m_llTakeInScore, 300);

    // Leaving resets the table id alone.
    store.UpdateMyTableUserInfo(GameServer::GameServerLeaveTableResponse());
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, -1);
    EXPECT_EQ(names(store), "0Cid 1Me");  // until the next table
}

TEST_F(DataStoreTable, LosesThePlayerWithTheConnectionButNotOffline) {
    sitDown();
    store.m_bOfflineMode = true;
    // Offline there is no connection that could be lost, so the call changes nothing.
    store.UpdateMyTableUserInfo(true);
    EXPECT_EQ(names(store), "0Ann 1Bob 2Me");
    EXPECT_EQ(store.m_MyUserInfo.m_nSeatID, 2);

    store.m_bOfflineMode = false;
    // His seat is cleared and both ids become -1, while the others stay in the map.
    store.UpdateMyTableUserInfo(true);
    EXPECT_EQ(names(store), "0Ann 1Bob");
    EXPECT_EQ(store.m_MyUserInfo.m_nSeatID, -1);
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, -1);
}

TEST_F(DataStoreTable, TakesTheChipsLeftAfterAHand) {
    // Plays one hand for any kind of stop message and returns the player's total, the one number
    // that depends on the game type. Sitting down again each time brings back the totals from 9000
    // on.
    const auto play = [&](auto message, int gameType) {
        sitDown(gameType);
        // Seat 1 is not in the message and keeps its chips. Seat 9 is free and must not come into
        // being through its score, so the map still has three entries.
        for (const int seat : {0, 2, 9}) {
            auto& score = *message.add_gamestopscore();
            score.set_seatid(seat);
            score.set_scoreleft(100 + seat);
        }
        store.UpdateMyTableUserInfo(message);
        EXPECT_EQ(store.m_mapMyTableUserInfo.at(0).m_llScore, 100);
        EXPECT_EQ(store.m_mapMyTableUserInfo.at(1).m_llScore, 9001);
        // What is left becomes the take-in too, at the seat and in m_MyUserInfo, also in a
        // tournament.
        EXPECT_EQ(store.m_mapMyTableUserInfo.at(2).m_llTakeInScore, 102);
        EXPECT_EQ(store.m_mapMyTableUserInfo.size(), 3u);
        EXPECT_EQ(store.m_MyUserInfo.m_llTakeInScore, 102);
        return store.m_MyUserInfo.m_llScore;
    };
    EXPECT_EQ(play(DouDiZhu::DouDiZhuServerGameStop(), GAME_DOUDIZHU), 102);
    EXPECT_EQ(play(ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStop(), GAME_ZAVARU), 102);
    EXPECT_EQ(play(LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStop(), GAME_LAIZI), 102);
    // A tournament is about points; the player's chips stay.
    EXPECT_EQ(play(DouDiZhu::DouDiZhuServerGameStop(), GAME_TOURNAMENT_DOUDIZHU), 9002);
}

TEST_F(DataStoreTable, KeepsTheFullRecordsOfUsersAskedFor) {
    sitDown();
    // Sends a full record, as it comes after the store has asked for a user.
    const auto tell = [&](std::uint64_t id, const std::string& name) {
        GameServer::GameServerQueryUserInfoResponse answer;
        answer.set_result(GameServer::enumResultSuccess);
        fill(*answer.mutable_basicuserinfo(), id, name, 10);
        auto& card = *answer.mutable_basicuserinfo()->add_funccards();
        // A card of type 0 with a count of 2 is what getMyKickCardCount() reports below.
        card.set_cardtype(0);
        card.set_cardcount(2);
        answer.mutable_detailuserinfo()->set_wincount(8);
        store.UpdateMyTableUserInfo(answer);
    };
    tell(ME, "Me!");
    tell(ANN, "Ann!");
    // Zoe sits at no seat, so her record goes to the full records and the table doesn't change.
    tell(99, "Zoe");
    EXPECT_EQ(names(store), "0Ann! 1Bob 2Me!");
    // The record says nothing about the take-in, so the 500 from sitting down must outlast it.
    EXPECT_EQ(store.m_mapMyTableUserInfo[0].m_llTakeInScore, 500);
    EXPECT_EQ(store.m_MyUserInfo.m_nWinCount, 8);
    EXPECT_EQ(store.getMyKickCardCount(), 2);
    // The player's own record goes into m_MyUserInfo and isn't kept a second time.
    EXPECT_FALSE(store.m_mapUserFullInfo.contains(ME));

    SuserFullInfo user;
    EXPECT_TRUE(store.GetUserFullInfo(99, user));
    EXPECT_EQ(user.m_strNickName, "Zoe");
    // An unknown id gives false and leaves the caller's record alone, hence still Zoe.
    EXPECT_FALSE(store.GetUserFullInfo(100, user));
    EXPECT_EQ(user.m_strNickName, "Zoe");
}

TEST_F(DataStoreTable, MovesChipsOfThePlayerAndTheOthers) {
    sitDown();
    const auto chips = [&](int seat) { return store.m_mapMyTableUserInfo.at(seat).m_llScore; };

    GameServer::TableReward reward;
    reward.set_userid(ME);
    // An amount to add, 9002 + 1000, applied to both places where the player's chips are held.
    reward.set_scoreadd(1000);
    store.ModifyMyUserInfo(reward);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 10002);
    EXPECT_EQ(chips(2), 10002);

    GameServer::GamerServerTotalScoreChanged total;
    total.set_userid(ME);
    // Here the new total itself is sent, not a difference. For Ann it is set at her seat at once.
    total.set_totalscoreafterchanged(5);
    store.ModifyMyUserInfo(total);
    total.set_userid(ANN);
    store.ModifyMyUserInfo(total);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 5);
    EXPECT_EQ(chips(2), 10002);  // until the hand is over
    EXPECT_EQ(chips(0), 5);

    GameServer::GameServerPresentScoreResponse gift;
    gift.set_result(GameServer::enumResultSuccess);
    gift.set_useridfrom(BOB);
    gift.set_useridto(ANN);
    // What Bob pays and what Ann gets are separate numbers: 9001 - 100 = 8901 and 5 + 90 = 95.
    gift.set_scorefrom(100);
    gift.set_scoreto(90);  // the house keeps its part
    store.ModifyUserTotalScore(gift);
    EXPECT_EQ(chips(1), 8901);
    EXPECT_EQ(chips(0), 95);

    // The new take-in is 40, set by seat number; as seat 2 is the player's, his own record
    // follows.
    store.ModifyUserTakeinScore(40, 2);
    EXPECT_EQ(store.m_MyUserInfo.m_llTakeInScore, 40);
    EXPECT_EQ(store.m_mapMyTableUserInfo.at(2).m_llTakeInScore, 40);

    // Stakes come out of it, and a free seat has none.
    std::int64_t left = 0, staked = 0;
    // Two stakes of 15 leave 40 - 30 = 10 at seat 2. The one at seat 9 meets nobody and is
    // ignored.
    for (const int seat : {2, 2, 9}) store.ModifyUserTakeinLeftScore(15, seat);
    // Seat 9 is read last on purpose: it must leave both variables as seat 2 has set them.
    for (const int seat : {2, 9}) store.GetUserTakeinLeftScoreBySeatID(seat, left, staked);
    EXPECT_EQ(std::pair(left, staked), std::pair(std::int64_t{10}, std::int64_t{30}));
    EXPECT_EQ(store.m_MyUserInfo.m_llTakeInLeftScore, 10);
}
