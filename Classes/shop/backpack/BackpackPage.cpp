/*
 * Builds the ground that the backpack and safe screens stand on: hall, title bar, one shared menu
 * for the buttons, and a back key that posts the caller's notification. Derived pages call init()
 * first and then add their buttons to the menu. A login to the server makes the page ask for the
 * player's belongings again.
 */
#include "BackpackPage.h"

#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "engine/Notifications.h"
#include "needServer.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr VornImage refreshButton{"quendal/backpack_refresh.png", {594, 1093}};

}  // namespace

bool BackpackPage::init(std::string_view titlePicture, std::string_view stepBack) {
    if (!Layer::init()) return false;
    // Only a view is kept, so the text must outlive the page; notification names do.
    stepBack_ = stepBack;
    setKeypadEnabled(true);
    addHallGround(*this);
    addTitleBar(*this, Sprite::create(titlePicture), "img_mainmenu_erji_dating.png",
                [] { post(NOTIFICATION_GOTO_MAINMENU); });
    menu_ = Menu::create();
    addChild(menu_, 1);
    observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [](const Payload&) {
        // The response alone doesn't prove a login, so the state is checked before anything is
        // asked.
        if (!isLoggedInOnServer()) return;
        post(NOTIFICATION_UPDATE_MYINFO);  // the last answer may have got lost
        OnReFresh();
    });
    return true;
}

void BackpackPage::keyBackClicked() { post(stepBack_); }

MenuItem* BackpackPage::addButton(std::string_view picture, Point place, std::function<void()> action) {
    auto* button = uiutil::create_menuitem(picture, [action = std::move(action)](auto*) { action(); });
    button->setPosition(place);
    menu_->add(button);
    return button;
}

// OnReFresh is static, so the button can hold it without a pointer to the page.
void BackpackPage::addRefreshButton() { addButton(refreshButton.image, refreshButton.position, OnReFresh); }

void BackpackPage::OnReFresh() {
    needServer(EGTEnterGameType::none, "", [] { sender().QueryUserBaggageInfoRequest(myId()); });
}

ToggleItem* BackpackPage::create_radiobox(std::string_view captionKey, MenuItem::Callback callback) {
    const auto state = [&](std::string_view normal, std::string_view pressed, Color color) {
        auto* tab = PictureItem::create(normal, pressed, "", nullptr);
        const Size size = tab->contentSize();
        tab->addChild(makeText({captionKey, color, "Arial", 14, {}, {size.width / 2, size.height / 2}}));
        return tab;
    };
    // Each state shows the other's picture while pressed, a preview of the flip. The states
    // themselves have no callback; the toggle around them carries it.
    constexpr std::string_view closed = "quendal/help_tab2.png", open = "quendal/help_tab1.png";
    return ToggleItem::create({state(closed, open, {184, 184, 184}), state(open, closed, {13, 186, 38})},
                              std::move(callback));
}
