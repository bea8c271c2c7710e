// Who sits at a table, and the ways in which the server sends the player off.

#include "AtTable.h"
#include "ControlAvatar.h"
#include "GameType.h"

using namespace GameServer;

namespace {

// Each test starts with the player seated for half a second in one of the three games. Tests that
// script the server themselves dismiss the referee first.
struct Seats : AtTable, testing::WithParamInterface<int> {
    void SetUp() override {
        sitDown(GetParam());
        pass(0.5f);
    }
    static int tableNumber() { return store().m_MyUserInfo.m_nTableID; }
};

INSTANTIATE_TEST_SUITE_P(Tables, Seats, testing::Values(GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI));

}  // namespace

TEST_P(Seats, PassFromOnePlayerToTheNext) {
    dismissReferee();
    // A copy of the record, taken while the seat is filled, because the user's number is needed
    // again after he has lost his connection and left.
    const SuserFullInfo before = store().GetMyTableUserInfoBySeatID(right);
    const ControlAvatar& avatar = *table()->avatar(table()->GetUISeatFromLogic(right));
    // The mark counts only while its sprite is shown, as a hidden one may stay among the avatar's
    // children.
    const auto isMarkedOffline = [&] {
        return std::ranges::any_of(allOf<engine::Sprite>(avatar), [](const auto* sprite) {
            return sprite->isShown() && sprite->picture() == "img_GamePlay_OffLine_DUV.png";
        });
    };
    ClientGameServerUserOfflineNotify lost;
    lost.set_userid(before.m_uUserID);
    server.tell(command::USER_OFFLINE, lost);
    pass(0.3f);
    EXPECT_TRUE(isMarkedOffline());

    GameServerLeaveSeatBC gone;
    gone.set_userid(before.m_uUserID);
    gone.set_tableid(tableNumber());
    gone.set_seatid(right);
    server.tell(command::LEAVE_SEAT_BC, gone);
    pass(0.3f);
    EXPECT_FALSE(avatar.isShown());

    // The newcomer takes the seat whose last user was marked offline, and the same avatar object
    // is checked again, so a mark left over from the one before him would be found.
    GameServerEnterSeatBC come;
    come.mutable_basicuserinfo()->set_userid(3001);
    come.mutable_basicuserinfo()->set_usernick("西门");
    come.set_tableid(tableNumber());
    come.set_seatid(right);
    come.set_scoretakein(700);
    server.tell(command::ENTER_SEAT_BC, come);
    pass(0.3f);
    EXPECT_TRUE(shows("西门"));
    EXPECT_FALSE(isMarkedOffline()) << "it was not his connection that was lost";
}

TEST_P(Seats, ThePassButtonGivesTheTurnAway) {
    player.playHand(0, [&] { return player.isAskedToPlay() && !table()->lastPlay().empty(); });
    pass(0.4f);
    const int cards = held(), refusals = referee().refusals();
    const auto actions = requests(command::GAME_LOGIC);
    // The pass button is reached by its place: a fixed distance across, at the height of the hint
    // button.
    tap(engine::Point{328, find("提示")->worldBox().center().y});
    pass(0.3f);
    // Exactly one request goes out, and the referee accepts it without the player losing a card.
    EXPECT_EQ(requests(command::GAME_LOGIC), actions + 1);
    EXPECT_EQ(referee().refusals(), refusals);
    EXPECT_EQ(held(), cards);
    EXPECT_FALSE(player.isAskedToPlay());
}

TEST_P(Seats, WhoLeavesForLackOfChipsHasTimeToAnswerTheOffer) {
    // One chip below the 1000 that the notice asks for.
    server.player().chips = 999;
    table()->onGotoHall();
    // The offer must still stand after three seconds and not be swept away by the change to the
    // hall.
    pass(3);
    ASSERT_TRUE(shows("继续这场牌局至少需要 1000 金豆"));
    pressBack();
    await("封顶");
    EXPECT_EQ(table(), nullptr);
}

TEST_P(Seats, WhoIsKickedOutCanAnswerTheNoticeOverTheHall) {
    for (int times = 0; times < 2; ++times) {
        table()->onShowChat();
        tap("快出牌吧，茶都凉了。");
        pass(10);  // until he may speak again
    }
    await("封顶");
    ASSERT_TRUE(shows("东方 将您请出了牌桌"));
    EXPECT_EQ(requests(command::KICK_USER), 0) << "who kicks asks for it";
    tap("成为 VIP");
    EXPECT_TRUE(shows("道具")) << "the rooms came later, but lie below";
}

TEST_P(Seats, ALoginElsewhereLeadsToTheLobby) {
    // The body is an empty message of another kind, so the command alone has to bring him to the
    // lobby.
    server.tell(command::KICKED_BY_OTHER_LOGIN, GameServerGetGameListResponse());
    await("单机斗地主");
    EXPECT_EQ(table(), nullptr);
}
