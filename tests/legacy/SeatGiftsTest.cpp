/*
 * Checks the gift buttons at a table of six: which seats have one, what it shows, and how a
 * present flies to its receiver. Table tells the layer at which position a user sits and takes its
 * clicks; SeatGifts goes online, fills the seats, adds the layer and looks into its nodes by tag.
 * Gifts and seat changes pass through the simulated server, so a test waits with pass() or until()
 * before it looks.
 */
#include "CAvatarGiftLayer.h"
#include "Game.h"
#include "Gifts.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "RootScene.h"
#include "uiutil.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr std::uint64_t me = 1001, east = 2001, south = 2002;

// A table of six with three players.
struct Table : ColorLayer, CAvatarGiftLayerDeletaged {
    const std::map<std::uint64_t, int> positions{{me, 2}, {east, 5}, {south, 1}};
    int tapped = -1;

    int getUIposFromUserID(std::uint64_t user) override {
        return positions.contains(user) ? positions.at(user) : -1;
    }
    void onAvatarGiftItemClick(MenuItem* button) override {
        tapped = button->tag() - CAvatarGiftLayer::firstButtonTag;
    }
};

class SeatGifts : public GameTest {
protected:
    void open(int gameType = 49) {
        startOnline();
        uiutil::set_HA();
        table = make<Table>(Color{18, 84, 72}, 255.0f);
        RootScene::sharedRootScene().addChild(table, 1000);
        // The seats are filled first, so the layer finds its players from the moment it is
        // created.
        for (const auto& [user, position] : table->positions)
            store().m_mapMyTableUserInfo[position].m_uUserID = user;
        gifts = CAvatarGiftLayer::create(table, gameType, 6);
        table->addChild(gifts);
        pass(1);
    }

    void give(std::uint64_t to, std::int64_t price = 1000) {
        sender().ButGift(me, to, Belongings::heart, price);
    }

    Node& stage() const { return *gifts->children().at(0); }
    PictureItem* button(int position) const {
        return stage().children().at(0)->childAs<PictureItem>(CAvatarGiftLayer::firstButtonTag + position);
    }
    bool holdsGift(int position) const {
        // Needs a button at this position, since the result of button() is used unchecked. A seat
        // without a gift is known by the picture of the empty button.
        return dynamic_cast<Sprite&>(*button(position)->normalPicture()).picture() !=
               "img_BuyGift_normal.png";
    }
    bool isFlying(int tag) const { return stage().getChildByTag(tag); }

    Ref<Table> table;
    Ref<CAvatarGiftLayer> gifts;
};

TEST_F(SeatGifts, ShowWhatThePlayersHold) {
    server.account(south)->book<Belongings>().gifts = {Belongings::heart};
    open();
    EXPECT_TRUE(holdsGift(1));
    EXPECT_FALSE(holdsGift(5));
    EXPECT_EQ(requests(command::QUERY_GIFT), 1);
    EXPECT_NEAR(button(1)->worldBox().size.width, button(5)->worldBox().size.width, 0.1);
    EXPECT_EQ(button(0), nullptr);
    tap(*button(5));
    EXPECT_EQ(table->tapped, 5);

    post(NOTIFICATION_GAMECLIENT_GAMESTART_READY);
    EXPECT_TRUE(holdsGift(1));
    gifts->RemoveAll();
    EXPECT_EQ(button(1), nullptr);
}

TEST_F(SeatGifts, ShowWhatHeHoldsHimself) {
    server.player().book<Belongings>().gifts = {Belongings::heart};
    open();
    EXPECT_TRUE(holdsGift(2));
}

TEST_F(SeatGifts, ComeAndGoWithThePlayers) {
    server.account(south)->book<Belongings>().gifts = {Belongings::heart};
    open();
    GameServerLeaveSeatBC gone;
    gone.set_userid(south);
    gone.set_tableid(0);
    gone.set_seatid(1);
    server.tell(command::LEAVE_SEAT_BC, gone);
    pass(0.5f);
    EXPECT_EQ(button(1), nullptr);

    GameServerEnterSeatBC back;
    back.mutable_basicuserinfo()->set_userid(south);
    back.set_tableid(0);
    back.set_seatid(1);
    back.set_scoretakein(0);
    server.tell(command::ENTER_SEAT_BC, back);
    pass(1);
    ASSERT_NE(button(1), nullptr);
    EXPECT_TRUE(holdsGift(1));
}

TEST_F(SeatGifts, APresentWaitsForItsPictureAndFlies) {
    open();
    give(east);
    // A flying present has the tag 2200 plus the position, here 5. After 0.25 seconds it is still
    // on its way and the seat shows no gift; 0.3 seconds more and it has landed.
    ASSERT_TRUE(until([&] { return isFlying(2205); }));
    pass(0.25f);
    EXPECT_FALSE(holdsGift(5));
    show("legacy-seat-gifts");
    pass(0.3f);
    EXPECT_TRUE(holdsGift(5));
    EXPECT_FALSE(isFlying(2205));

    give(me);
    // Waits for either outcome, so a flight to oneself would be caught rather than missed; the
    // gift must simply appear.
    EXPECT_TRUE(until([&] { return holdsGift(2) || isFlying(2202); }));
    EXPECT_FALSE(isFlying(2202));

    give(south);
    ASSERT_TRUE(until([&] { return isFlying(2201); }));
    // The receiver leaves in mid-flight, which must take away both the present in the air and the
    // button at his seat.
    GameServerLeaveSeatBC leaving;
    leaving.set_userid(south);
    leaving.set_tableid(1);
    leaving.set_seatid(1);
    server.tell(command::LEAVE_SEAT_BC, leaving);
    pass(0.25f);
    EXPECT_FALSE(isFlying(2201));
    EXPECT_EQ(button(1), nullptr);

    // A price of 1 instead of the usual 1000 makes the purchase fail.
    give(east, 1);
    EXPECT_TRUE(sees("购买礼物失败"));
}

TEST_F(SeatGifts, AnUnknownKindOfTableHasNone) {
    open(97);
    give(east);
    pass(1);
    // The player himself sits at position 2, so a known game type would have given a button here.
    EXPECT_EQ(button(2), nullptr);
}

}  // namespace
