/*
 * Gives the registration form its look and offers it as a popup or as a whole screen. The popup is
 * just the form with this layout. createAsScreen builds the same form, then puts a background
 * behind it, asks for a connection and reports changes of that connection to the player.
 */
#include "RegisterLayerJV.h"

#include "CDataManager.h"
#include "LoginWait.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr RegistrationForm::Layout layout{
    .room = {{0, 248}, {640, 640}},
    .panel = {{579, 590}, {320, 564}},
    .ground = "img_Register_background.png",
    .frame = "img_register_input.png",
    .title = {320, 838},
    .field = {{480, 60}, {304, 724}},
    .separator = {{478, 3}, {320, 412}},
    .caption = {{}, {140, 724}},
    .box = {{111, 65, 11}, "", "img_Empty10X10.png", {336, 44}, {374, 724}},
    .hint = {"", {255, 0, 0}, "Arial", 23, {440, 36}, {312, 673}},
    .status = {566, 724},
    .rowHeight = 111,
    .registerButton = {"bn_Register_newRegister.png", "", "", {320, 347}},
    .closeButton = {"img_loginlist_login_close.png", "", "", {588, 850}}};

}  // namespace

RegisterLayerJV* RegisterLayerJV::create() { return make<RegisterLayerJV>(); }

bool RegisterLayerJV::init() { return RegistrationForm::init(layout); }

RegisterLayerJV* RegisterLayerJV::createAsScreen() {
    auto* screen = create();
    const Size window = Director::shared().windowSize();
    // A window wider than it is high gets the main menu picture; a square one counts as upright.
    const char* ground =
        window.width > window.height ? "img_MainMenu_Background.jpg" : "common/img_mainmenu_erji_bg.png";
    // Depth -1 puts the background behind the form's own pictures and boxes.
    screen->addChild(makeImage({ground, {window.width / 2, window.height / 2}}), -1);

    const auto connect = [] {
        // This runs both from the timer and after a logout; the test keeps a request from going
        // out while a connection stands.
        if (!store().m_bServerConneted_v()) sender().ConnectDispatch();
    };
    screen->scheduleOnce("connect", 0, connect);
    // Who comes here by logging out is still connected for a moment.
    observe(screen, NOTIFICATION_LOGOUT_SUCESS, [connect](const Payload&) { connect(); });
    observe(screen, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [](const Payload&) { tellConnectionState(); });
    return screen;
}
