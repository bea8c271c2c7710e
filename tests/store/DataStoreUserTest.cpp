/*
 * Feeds server answers into a new CDataManager for each test and reads the outcome through me,
 * which refers to the profile inside that store. login() builds a complete login answer and edit()
 * wraps one changed field, so a test states just what differs. The nickname is checked twice
 * because it also lands in the shared settings. Tests that change a profile log in first, as the
 * edits and payments are matched to the id that the login brought.
 */
#include "CDataManager.h"
#include "GameType.h"
#include "OnADevice.h"
#include "ServerAnswers.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// Larger than 32 bits can hold, so an id cut short on its way into the profile would no longer
// compare equal.
constexpr std::uint64_t ME = 7'000'000'001;

GameServer::LoginResponse login(int result = 0) {
    GameServer::LoginResponse answer;
    answer.set_result(result);
    auto& info = *answer.mutable_basicuserinfo();
    info.set_userid(ME);
    info.set_usernick("小明");
    info.set_userscore(5'000'000'000);
    // Read from the lowest bit up: 0b0101 becomes true, false, true, false in m_bFirstBuy.
    info.set_firstbuystatus(0b0101);
    auto& card = *info.add_funccards();
    card.set_cardtype(0);
    card.set_cardcount(2);
    auto& flag = *info.mutable_flags()->add_flags();
    flag.set_flagid(3);
    flag.set_flagname("crown");
    return answer;
}

}  // namespace

class DataStoreUser : public OnADevice {
protected:
    // The answer to a change of the own profile.
    void edit(int field, const std::string& value, std::uint64_t user = ME) {
        GameServer::GameServerModifyUserInfoResponse answer;
        answer.set_result(GameServer::enumResultSuccess);
        answer.set_userid(user);
        auto& change = *answer.add_kv();
        change.set_fieldname(static_cast<GameServer::EnumUserInfoFieldName>(field));
        change.set_fieldvalue(value);
        store.ModifyMyUserInfo(answer);
    }

    CDataManager store;
    // Read-only view of the live profile, not a snapshot; tests that need to alter it write
    // through store.
    const SuserFullInfo& me = store.m_MyUserInfo;
};

TEST_F(DataStoreUser, IsFilledByASuccessfulLogin) {
    store.InitMyUserInfo(login(1));
    store.InitMyUserInfo(login(9));
    EXPECT_EQ(me.m_uUserID, 0u);

    store.InitMyUserInfo(login());
    EXPECT_EQ(me.m_uUserID, ME);
    EXPECT_EQ(me.m_llScore, 5'000'000'000);
    EXPECT_EQ(me.m_nAvatarIndex, -1);
    EXPECT_THAT(me.m_bFirstBuy, ElementsAre(true, false, true, false));
    EXPECT_THAT(me.m_vecFlagInfo, SizeIs(1));
    EXPECT_EQ(engine::Settings::shared().getString(UD_KEY_STR_USERNICKNAME), "小明");

    // What a later message leaves out stays; what it lists replaces.
    store.m_MyUserInfo.m_nVipLevel = 4;
    auto again = login();
    // Drops the whole flags message, which empties the stored list, while the VIP level survives
    // because login() never sets one.
    again.mutable_basicuserinfo()->clear_flags();
    store.InitMyUserInfo(again);
    EXPECT_EQ(me.m_nVipLevel, 4);
    EXPECT_THAT(me.m_vecFlagInfo, IsEmpty());
}

TEST_F(DataStoreUser, TakesEditsOfTheOwnProfile) {
    store.InitMyUserInfo(login());
    edit(1, "Ming");
    edit(2, "faces/1.png");
    edit(12, "5");
    edit(4, "ignored");
    // Sent last on purpose: without a check of the user id it would overwrite "Ming".
    edit(1, "Somebody", ME + 1);
    EXPECT_EQ(me.m_strNickName, "Ming");
    EXPECT_EQ(engine::Settings::shared().getString(UD_KEY_STR_USERNICKNAME), "Ming");
    EXPECT_EQ(me.m_strAvatar, "faces/1.png");
    EXPECT_EQ(me.m_nAvatarIndex, 5);
    // Just 0 and 1 are taken over; other numbers, words and an empty text end as 2.
    for (const auto& [text, gender] :
         {std::pair("1", 1), {"0", 0}, {"7", 2}, {"-1", 2}, {"boy", 2}, {"", 2}}) {
        edit(3, text);
        EXPECT_EQ(me.m_nGender, gender) << text;
    }
}

TEST_F(DataStoreUser, TakesWhatAPaymentBrought) {
    store.InitMyUserInfo(login());
    // Puts a second copy of the profile at the table, so the payment has two places to update.
    store.m_mapMyTableUserInfo[1] = me;
    GameServer::PaySuccessNotify payment;
    payment.set_userid(ME);
    payment.set_newscore(6'000'000'000);
    store.UpdateMyTableUserInfo(payment);
    for (const auto& user : {me, store.m_mapMyTableUserInfo[1]}) {
        EXPECT_EQ(user.m_llScore, 6'000'000'000);
        EXPECT_THAT(user.m_vecFuncCards, IsEmpty());
        EXPECT_THAT(user.m_vecFlagInfo, IsEmpty());
    }
}

TEST_F(DataStoreUser, CountsKickCards) {
    // Before the login there is no card entry to change, so the count stays 0 instead of turning
    // negative. Afterwards the login's 2 cards minus 1 leave 1.
    store.CheangeMyKickCardCount(-1);
    EXPECT_EQ(store.getMyKickCardCount(), 0);
    store.InitMyUserInfo(login());
    store.CheangeMyKickCardCount(-1);
    EXPECT_EQ(store.getMyKickCardCount(), 1);
}

TEST_F(DataStoreUser, ComesBackUnchangedFromOfflinePlay) {
    store.InitMyUserInfo(login());
    store.beginOfflinePlay(true);
    // The repeated start must not save the offline profile over the online one, or the end of play
    // would bring back OFFLINE_USER_ID.
    store.beginOfflinePlay(true);  // a second table right after the first
    EXPECT_EQ(me.m_uUserID, OFFLINE_USER_ID);
    EXPECT_EQ(me.m_strNickName, "小明");
    store.m_MyUserInfo.m_llScore = -5;
    store.endOfflinePlay();
    EXPECT_EQ(me.m_uUserID, ME);
    EXPECT_EQ(me.m_llScore, 5'000'000'000);
    EXPECT_TRUE(store.m_bBackFromOffline);
    EXPECT_FALSE(store.m_bOfflineFromLogin);

    // The end of an online game restores nothing.
    store.m_MyUserInfo.m_llScore = 1;
    store.endOfflinePlay();
    EXPECT_EQ(me.m_llScore, 1);
}

TEST_F(DataStoreUser, FindsTheLevelOfARoom) {
    // Packs the room list into the serialized part of an enter-game answer, stores it and asks for
    // the level of a base score in one go.
    const auto level = [&](std::initializer_list<int> rooms, std::uint64_t baseScore,
                           int gameType = GAME_ZAVARU) {
        DouDiZhu::DouDiZhuEnterGameResponse list;
        for (const int score : rooms) {
            auto& room = *list.add_supportedbasescores();
            room.set_basescore(score);
            room.set_minscoreplay(0);
            room.set_usercount(0);
        }
        GameServer::GameServerEnterGameResponse answer;
        answer.set_gametype(static_cast<GameServer::EnumGameType>(gameType));
        answer.set_serialized(list.SerializeAsString());
        store.InitGameInfo(answer);
        return store.getGameLevelWithBaseScore(baseScore);
    };
    const auto rooms = {100, 500, 1000, 5000, 10000};
    EXPECT_EQ(level(rooms, 50), 0);
    EXPECT_EQ(level(rooms, 100), 0);
    // The highest room not above 700 is 500, at index 1. Results stop at 3, so 20000 doesn't reach
    // index 4.
    EXPECT_EQ(level(rooms, 700), 1);
    EXPECT_EQ(level(rooms, 5000), 3);
    EXPECT_EQ(level(rooms, 20000), 3);
    EXPECT_EQ(level({}, 700), 0);
    // Rooms count in the order they were sent: 1000 ends the search at index 0, whereas sorting
    // first would give 1.
    EXPECT_EQ(level({100, 1000, 500}, 700), 0);
    EXPECT_EQ(level(rooms, 700, GAME_TOURNAMENT_ZAVARU), 0);
    EXPECT_THAT(store.answers->m_mapDUVEnterGameResponse, SizeIs(1));  // a tournament has no rooms
}
