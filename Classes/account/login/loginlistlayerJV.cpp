/*
 * Runs the shared account form with the dialog layout, adds a close button and decides what the
 * fields start with. Closing goes to the delegate first, then to the form itself.
 */
#include "loginlistlayerJV.h"

#include "AccountDialog.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "TipLayer.h"

using namespace engine;

namespace {

constexpr Color ink{111, 65, 11};
constexpr VornButton closeButton{"img_loginlist_login_close.png", "", "", {578, 851}};

}  // namespace

loginlistlayerJV* loginlistlayerJV::create() { return make<loginlistlayerJV>(); }

bool loginlistlayerJV::init() {
    if (!AccountForm::init(accountDialogLayout(ink))) return false;
    addButton(closeButton, [this] {
        store().setEGTtype(EGTEnterGameType::none);  // what he wanted needs a login
        onCloseLoginLayer();
    });
    if (store().m_Accounts.list.empty()) fill(store().m_strLoginAccount, store().m_strLoginPassword);
    return true;
}

void loginlistlayerJV::close() {
    if (delegate) delegate->onNewLoginDidClose();
    AccountForm::close();
}

void loginlistlayerJV::noNetwork() {
    const std::string text = localized("qdwangluowufalianjie");
    TipLayer::showNotice(text);
    // The notice comes with every call, the confirmation only while the slot is empty, so repeated
    // failures don't stack dialogs.
    if (!noNetwork_) noNetwork_.show(ConfirmationLayer::create(CFTL_CONFIRM_ONLY, text, nullptr), this);
}
