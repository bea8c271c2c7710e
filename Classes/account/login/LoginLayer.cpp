/*
 * Shows the full login screen and starts the way into the game that the player picks. Each button
 * comes from a record with its pictures, place and member function, and build sets these buttons
 * beside an embedded account form, whose texts onLogin reads. Guest and account logins go out
 * through logInAndWait; the answer returns as a notification, which takes the wait tip away and
 * leads to the main menu on result 0. The connection is asked for once the screen has finished
 * entering.
 */
#include "LoginLayer.h"

#include "AudioManager.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLocalGameManager.h"
#include "CombinationButton.h"
#include "GameType.h"
#include "Login.h"
#include "LoginWait.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "engine/Director.h"

using namespace engine;

namespace {

// "%s" stands for the language.
constexpr VornImage pictures[] = {
    {"img_MainMenu_Background.jpg", {568, 320}},
    {"Pelmar/img_Login_BackgroundLeft.png", {182, 320}},
    {"img_Login_Title_%s.png", {720, 578}},
    {"img_Login_FenGeXian.png", {718, 432}},
};

// The button callbacks keep references to these records, so the table has to stay at namespace
// scope and must not become a local of build.
constexpr struct {
    const char *picture, *disabled, *caption;
    Point place;
    void (LoginLayer::*pressed)();
} buttons[] = {
    {"bn_Login_AsGuest_s01.png",
     "bn_Login_AsGuest_s02.png",
     "bn_Login_AsGuest_W_%s_s01.png",
     {718, 496},
     &LoginLayer::onLoginAsGuest},
    {"bn_Login_NewAccount_s01.png",
     "bn_Login_Login_s01.png",
     "bn_Login_NewAccount_W_%s_s01.png",
     {594, 198},
     &LoginLayer::onNewAccount},
    {"bn_Login_Login_s01.png",
     "bn_Login_Login_s01.png",
     "bn_Login_Login_W_%s_s01.png",
     {842, 198},
     &LoginLayer::onLogin},
    {"bn_Login_DanJi_s01.png",
     "bn_Login_DanJi_s03.png",
     "bn_Login_DanJi_W_%s_s01.png",
     {718, 100},
     &LoginLayer::onDanJi},
};
constexpr Point captionLift{0, 2};  // the shadow below a button belongs to its picture

constexpr std::size_t shortestPassword = 6;
constexpr int longTip = 5;  // seconds

}  // namespace

LoginLayer* LoginLayer::create() { return make<LoginLayer>(); }

bool LoginLayer::init() {
    if (!Layer::init()) return false;
    setKeypadEnabled(true);
    AudioManager::sharedAudioManager().stopBackgroundMusic();
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [](const Payload&) { tellConnectionState(); });
    listen<GameServer::LoginResponse>(
        this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
        [this](const auto& answer) { onGameServerLoginResponse(answer.result()); });
    build();
    return true;
}

void LoginLayer::build() {
    const std::string language = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    auto* screen = Node::create();
    // Pictures and buttons are placed in wideSize coordinates; fitting their common parent adapts
    // them all to the window at once.
    fitIntoWindow(screen, wideSize);
    addChild(screen);
    for (const VornImage& picture : pictures) {
        screen->addChild(makeImage({format(picture.image, language), picture.position}));
    }
    for (const auto& record : buttons) {
        auto* button = CombinationButton::create(record.picture, record.picture, record.disabled,
                                                 [this, &record](auto*) { (this->*record.pressed)(); });
        const std::string caption = format(record.caption, language);
        button->addCoverImg(caption, caption, caption, captionLift);
        button->setPosition(record.place);
        screen->addChild(button);
    }
    // The embedded form has no login or registration button of its own; the buttons of this screen
    // do that work.
    form_ = loginlistlayer::create(loginlistlayer::Form::Embedded);
    addChild(form_);
}

void LoginLayer::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    // What becomes of the connection reaches the player through the observer set in init.
    if (!store().m_bServerConneted_v()) sender().ConnectDispatch();
}

// ---- The buttons -----------------------------------------------------------

void LoginLayer::onLoginAsGuest() { logInAndWait("login...", login::asGuest); }

// The checks stop at the first failure, so one press shows one notice. A password of five
// characters is refused here, one of six is sent.
void LoginLayer::onLogin() {
    const std::string &account = form_->getaccountname(), &password = form_->getpasswd();
    if (account.empty()) return TipLayer::showNotice(localized("email can't be empty"), longTip);
    if (password.empty()) return TipLayer::showNotice(localized("psw can't be empty"), longTip);
    if (password.size() < shortestPassword) return TipLayer::showNotice(localized("Password length error"));
    // The references lead to the texts in the form's boxes, so the form has to be alive when this
    // runs.
    logInAndWait("login...", [&] { login::withAccount(account, password); });
}

void LoginLayer::onNewAccount() { post(NOTIFICATION_GOTO_REGISTER); }

void LoginLayer::onDanJi() {
    // The store is switched to offline play before the game starts, so the game can already find
    // it so.
    store().beginOfflinePlay(true);
    CLocalGameManager::SharedLocalGameManager().StartGame(GAME_DOUDIZHU);
}

void LoginLayer::onLoginAsFacebook() { TipLayer::showNotice(localized("coming soon")); }

void LoginLayer::setDelayFunc(float delay, void (LoginLayer::*operation)()) {
    // A null operation is accepted, and then nothing happens when the time is up.
    scheduleOnce("delayed", delay, [this, operation] {
        if (operation) (this->*operation)();
    });
}

void LoginLayer::keyBackClicked() {
    // This screen is passed as the delegate, so the player's yes comes back to
    // onConfirmationLayerDidOK, which quits.
    exit_.show(ConfirmationLayer::create(CFTL_LEAVE_STAY, localized("Exit, Are you sure?"), this), this);
}

void LoginLayer::onConfirmationLayerDidOK(void*) { Director::shared().quit(); }

// ---- The answers -----------------------------------------------------------

void LoginLayer::onGameServerLoginResponse(int result) {
    // The wait tip goes first, whatever the result, so that it blocks the screen no longer.
    TipLayer::destoryTip();
    // The embedded form listens for the same answer and closes itself on 0, so only the change of
    // screen is left to do here.
    if (result == 0) return post(NOTIFICATION_GOTO_MAINMENU);
    if (result == tooManyAccounts) TipLayer::showNotice(localized("RegBlockedByCount"), longTip);
}
