/*
 * Puts single widgets on a test screen and checks what taps, passing time and posted notifications
 * make of them: buttons, an avatar, a downloaded picture, the message ticker and the question
 * before a gift is bought. The ticker and the gift question take their data from the shared
 * `CDataManager`, so the tests fill it before they create or notify the widget, and clear what an
 * earlier test may have left. The last test also sends real requests to a `GamePeer`, for which
 * client and server must both be stepped while the screen waits.
 */
#include "CDataManager.h"
#include "CMenuItemCombineButton.h"
#include "CSure2BuyGift.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "CombinationButton.h"
#include "Commands.h"
#include "ControlAvatar.h"
#include "ControlBroadcast.h"
#include "FittedLabel.h"
#include "GCButton.h"
#include "GamePeer.h"
#include "NetworkClient.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "WidgetsTest.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr auto gold = "bn_Confirmation_OK_s01.png", grey = "bn_Confirmation_OK_s03.png";

class Buttons : public WidgetsTest {
protected:
    // The picture that one sees of a button.
    static std::string look(const Node& button) {
        // The names of all visible pictures are joined. If two were visible at once, the result
        // would match neither name, so comparing it with `grey` also proves that no other picture
        // is showing.
        std::string all;
        for (const auto& child : button.children()) {
            const auto* sprite = dynamic_cast<const Sprite*>(child.get());
            if (sprite && sprite->isVisible()) all += sprite->picture();
        }
        return all;
    }

    int taps = 0;
};

TEST_F(Buttons, ACaptionOutlastsANewPictureBehindIt) {
    auto* button = add(GCButton::CreateWithFile(gold, "", "", nullptr), center);
    // The caption must be there before the picture changes, since the test is about whether it
    // survives the change.
    button->SetButtonTitleWithLabel(FittedLabel::create("领取", 22, {100, 30}), 0.5f);
    button->SetButtonBgWithFile(grey, {0, -4});
    EXPECT_TRUE(screen.shows("领取"));
}

TEST_F(Buttons, ALoneButtonIsTappedOnlyWhenTheFingerStaysOnIt) {
    auto* button = add(CombinationButton::create(gold, gold, grey, [&](auto*) { ++taps; }), center);
    screen.tap(center);
    // One drag starts on the button and ends outside, the other the reverse. Neither may count, so
    // the plain tap remains the only one.
    screen.drag(center, center + Point{0, 200});
    screen.drag(center + Point{0, 200}, center);
    EXPECT_EQ(taps, 1);
    button->setEnabled(false);
    screen.tap(center);
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(look(*button), grey);
}

TEST_F(Buttons, AButtonKeepsTheLookThatItsCallbackGaveIt) {
    // Both kinds of button are disabled while their own tap is still being handled. Whatever the
    // button does to its look after the callback must not bring the gold picture back.
    auto* alone =
        add(CombinationButton::create(gold, gold, grey, [](auto* self) { self->setEnabled(false); }), center);
    auto* item =
        CMenuItemCombineButton::create(gold, gold, grey, [](auto* self) { self->setEnabled(false); });
    add(Menu::create({item}), center + Point{0, 200});
    screen.tap(center);
    screen.tap(center + Point{0, 200});
    EXPECT_EQ(look(*alone), grey);
    EXPECT_EQ(look(*item), grey);
}

TEST_F(Buttons, AButtonFadesInWithinItsTime) {
    auto* item = CMenuItemCombineButton::create(gold, gold, "", nullptr);
    add(Menu::create({item}), center);
    item->OnChangeOpacity(0);
    // Fades to 255 over 2 seconds after a delay of 1. So it is still 0 at 0.9 seconds, halfway at
    // 2.0, with about 127, and complete at 3.1.
    item->SetOpacityInDuration(255, 2, 1);
    screen.pass(0.9f);
    EXPECT_EQ(item->GetOpacity(), 0);
    screen.pass(1.1f);
    EXPECT_NEAR(item->GetOpacity(), 127, 8);
    screen.pass(1.1f);
    EXPECT_EQ(item->GetOpacity(), 255);
}

TEST_F(Buttons, AnAvatarShowsWhoSitsThere) {
    auto* avatar = add(ControlAvatar::create("img_Player_MyAvatar.png", "", [&](auto*) { ++taps; }), center);
    // Twelve characters, of which the first ten are kept. `shows` is content with part of a
    // caption, so 一二三 below still finds the shortened name.
    avatar->setNickName("一二三四五六七八九十多余");
    avatar->setScore(9'876'543'210);
    screen.tap(center);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(screen.shows("一二三四五六七八九十"));
    EXPECT_FALSE(screen.shows("多余"));
    avatar->ShowOffLinesp(true);
    EXPECT_FALSE(screen.shows("一二三"));
    avatar->ShowOffLinesp(false);
    EXPECT_TRUE(screen.shows("一二三"));
    avatar->setEnabled(false);
    screen.tap(center);
    EXPECT_EQ(taps, 1);
}

TEST_F(Buttons, APictureFromTheNetTakesThePlaceOfItsStandIn) {
    auto* picture = add(RemotePicture::create("img_Player_MyAvatar.png", {88, 88}), center);
    picture->load("face/7.png");
    const auto arrive = [](const std::string& url) {
        post(NOTIFICATION_AVATAR_DOWNLOAD_SUCESS, DownloadInfo{"img_White_Bean.png", url, "", ""});
    };
    arrive("face/8.png");
    EXPECT_FALSE(picture->isLoaded());
    arrive("face/7.png");
    EXPECT_EQ(picture->picture(), "img_White_Bean.png");
    // Only the longer side has to reach 88; a picture that is not square may be smaller the other
    // way.
    EXPECT_FLOAT_EQ(std::max(picture->worldBox().size.width, picture->worldBox().size.height), 88);
}

TEST_F(Buttons, TheTickerShowsTheNewestMessageInItsColour) {
    struct Listener : Node, ControlBroadcastDelegate {
        int clicks = 0;
        void onControlBroadcastClicked(ControlBroadcast*) override { ++clicks; }
    };
    const Ref<Listener> listener = new Listener;
    auto& history = CDataManager::sharedDataManager().m_vecXiaolabaHistory;
    // The history is shared by the whole process, so messages from elsewhere are dropped before
    // the ticker is created.
    history.clear();
    auto* ticker = add(ControlBroadcast::create({"", white, "Arial", 24, {300, 0}}), center);
    ticker->setDelegate(listener);
    screen.tap(center + Point{20, 20});
    EXPECT_EQ(listener->clicks, 0);  // it has no ground yet
    ticker->setBackground("img_RoundCornerBackground.png");

    history = {{0, "旧消息"}, {1, "新消息"}};
    post(NOTIFICATION_BROADCAST_RESPONSE);
    screen.pass(0.6f);
    EXPECT_THAT(screen.captions(), ElementsAre("新消息"));
    EXPECT_EQ(screen.find("新消息")->color(), (Color{255, 216, 0}));
    screen.tap("新消息");
    ticker->setEnabled(false);
    screen.tap("新消息");
    EXPECT_EQ(listener->clicks, 1);
}

// Chips that lie on the table can't be given away.
TEST_F(Buttons, AGiftIsForThoseWhoCanPayIt) {
    // The gift costs 100, and for the whole table 100 for each player, so three players need 300.
    // In game type 2 the chips on the table are deducted: 300 - 250 leaves 50, too few even for
    // one gift. Type 98 does not deduct them, and the same 300 pay for all. With no players at the
    // table, the gift for all is not offered, however many chips there are.
    const struct {
        std::int64_t chips, onTable;
        int gameType, players;
        bool forOne, forAll;
    } cases[] = {
        {100, 0, 98, 3, true, false},   {99, 0, 98, 3, false, false},  {300, 0, 98, 3, true, true},
        {300, 250, 2, 3, false, false}, {300, 250, 98, 3, true, true}, {1000, 0, 98, 0, true, false},
    };
    auto& store = CDataManager::sharedDataManager();
    GameServer::GiftInfo gift;
    gift.set_id(1);
    gift.set_price(100);
    for (const auto& [chips, onTable, gameType, players, forOne, forAll] : cases) {
        store.m_MyUserInfo.m_llScore = chips;
        store.m_MyUserInfo.m_llTakeInScore = onTable;
        store.m_nGameType = gameType;
        store.m_MyUserInfo.m_nTableID = 1;
        store.m_mapMyTableUserInfo.clear();
        for (int seat = 0; seat < players; ++seat) store.m_mapMyTableUserInfo[seat] = {};

        auto* question = add(CSure2BuyGift::create(gift), center);
        // A caption that isn't on the screen counts as disabled, so a missing button and a grey
        // one give the same result.
        const auto enabled = [&](const char* caption) {
            const Node* label = screen.find(caption);
            const auto* button = label ? dynamic_cast<const MenuItem*>(label->parent()) : nullptr;
            return button && button->isEnabled();
        };
        EXPECT_EQ(enabled("购买礼物"), forOne) << chips;
        EXPECT_EQ(enabled("送给全桌"), forAll) << chips;
        // Otherwise the next case could find the captions of this question instead of its own.
        question->close();
    }
    gift.set_id(-1);
    EXPECT_FALSE(CSure2BuyGift::create(gift));
}

TEST_F(Buttons, AGiftForTheTableIsBoughtForEachPlayer) {
    GamePeer server;
    std::vector<std::uint64_t> receivers;
    server.on<GameServer::BuyGiftRequest>(
        command::BUY_GIFT, [&](const auto& request) { receivers.push_back(request.useridto()); });
    Settings::shared().setString(SERVICE_DISPATCH, server.address());
    // Run while the screen waits: the client exchanges data, received packets are handed on, and
    // the server takes its step. Without it the waiting below would see no progress.
    screen.peer = [&] {
        NetworkClient::sharedNetworkClient().update(0.1f);
        NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue();
        server.step();
    };
    auto& sender = NetworkMsgSender::sharedNetworkMsgSender();
    sender.ConnectDispatch();
    // Logging in needs the connection, which is not there yet when `ConnectDispatch` returns.
    ASSERT_TRUE(screen.until([&] { return sender.GetStatus(); }));
    sender.LoginGameServer("guest", "a phone", "secret", "");

    auto& store = CDataManager::sharedDataManager();
    store.m_MyUserInfo.m_llScore = 1000;
    store.m_MyUserInfo.m_nTableID = 1;
    for (const int seat : {0, 1, 2}) store.m_mapMyTableUserInfo[seat].m_uUserID = 70 + seat;
    GameServer::GiftInfo gift;
    gift.set_price(300);
    const auto buy = [&](const char* button) {
        add(CSure2BuyGift::create(gift), center)->setUserID(5);
        screen.tap(button);
        EXPECT_FALSE(screen.shows(button));
    };
    buy("购买礼物");
    buy("送给全桌");
    // One request for user 5 and then one for each of the three seats, which makes four. The 1000
    // chips cover the 900 that the table costs.
    EXPECT_TRUE(screen.until([&] { return receivers.size() == 4; }));
    EXPECT_THAT(receivers, ElementsAre(5, 70, 71, 72));

    store.UpdateMyTableUserInfo(GameServer::GameServerLeaveTableResponse());
    add(CSure2BuyGift::create(gift), center);
    EXPECT_FALSE(screen.shows("送给全桌")) << "he has left them";
}

}  // namespace
