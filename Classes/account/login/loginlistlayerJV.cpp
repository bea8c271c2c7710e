#include "loginlistlayerJV.h"

#include "AccountDialog.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "TipLayer.h"

using namespace engine;

namespace {

constexpr Color ink{111, 65, 11};
constexpr VornButton closeButton{"img_loginlist_login_close.png", "", "", {578, 851}};

constexpr VornImage noNetworkGround{"img_keyBackInMainJV_bg.png", {320, 568}};
constexpr VornText noNetworkText{"qdwangluowufalianjie", {77, 45, 0}, "Arial", 32, {}, {320, 608}};
constexpr VornButton noNetworkOK{"img_keyBackInMainJV_ensure.png", "", "", {320, 508}};
constexpr int aboveTheForm = 3;

}  // namespace

loginlistlayerJV* loginlistlayerJV::create() { return make<loginlistlayerJV>(); }

bool loginlistlayerJV::init() {
    if (!AccountForm::init(accountDialogLayout(ink))) return false;
    addButton(closeButton, [this] { onCloseLoginLayer(); });
    if (store().m_Accounts.list.empty()) fill(store().m_strLoginAccount, store().m_strLoginPassword);
    return true;
}

void loginlistlayerJV::close() {
    if (delegate) delegate->onNewLoginDidClose();
    AccountForm::close();
}

void loginlistlayerJV::noNetwork() {
    TipLayer::showNotice(localized(noNetworkText.text));
    if (noNetwork_) return;
    auto* panel = Node::create();
    panel->addChild(makeImage(noNetworkGround));
    panel->addChild(makeText(noNetworkText));
    panel->addChild(Menu::create({makeButton(noNetworkOK, [this](auto*) { onOKInRemindNotNet(); })}));
    noNetwork_.show(panel, &stage(), aboveTheForm);
}
