/*
 * Takes the old password and a new one typed twice, checks them on the spot and posts the change
 * to the account service. OK runs through findMistake() and a short delay to DoChangePSW(), whose
 * answer reaches onChangePSWReSult(); that saves the password and closes the form. isAsking_ spans
 * the time from an accepted OK to the answer, and while it is set a further OK starts no second
 * request.
 */
#include "ChangePasswordLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Secrets.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr VornImage fields{"tf_ChangePassword_ChangePassword.png", {532, 356}};
constexpr Size boxSize{380, 50};
constexpr float boxDistance = 72;
constexpr int longestPassword = 256;
constexpr std::size_t shortestPassword = 6;
constexpr float tipFirst = 0.1f;  // seconds

void tell(const char* key) { TipLayer::showNotice(localized(key)); }

std::string currentAccount() { return Settings::shared().getString(UD_KEY_STR_ACCOUNT); }

// By the time of the answer another account may have logged in, which stays the first one.
void savePassword(const std::string& account, const std::string& password) {
    // Settings hold one password, for the current account, so it is replaced only while that is
    // still the account the request was made for. The entry in m_Accounts is updated either way.
    if (account == currentAccount()) secrets::save(UD_KEY_STR_PASSWORD, password, account);
    if (account == store().m_strLoginAccount) store().m_strLoginPassword = password;
    store().m_Accounts.setPassword(account, password);
    store().setaccountinfotoxml();
    Settings::shared().flush();
}

}  // namespace

ChangePasswordLayer* ChangePasswordLayer::create() { return make<ChangePasswordLayer>(); }

bool ChangePasswordLayer::init() {
    if (!OkCancelForm::init("Change password")) return false;
    closeOutsideOf(panel);
    addImage(fields);
    const auto add = [this](const char* placeholder, float height) {
        auto* box =
            addEdit({white, placeholder, "img_Empty10X10.png", boxSize, fields.position + Point{0, height}},
                    longestPassword);
        box->setMode(EditBox::Mode::Password);
        return box;
    };
    // With the middle box at height 356 and steps of 72, the boxes stand at 428, 356 and 284.
    old_ = add("Old password", boxDistance);
    new_ = add("New password", 0);
    confirmation_ = add("Confirm new password", -boxDistance);
    return true;
}

void ChangePasswordLayer::close() {
    // closeLayer() comes here through the virtual close(), so a cancel and a success both report
    // the close before their own outcome.
    if (delegate) delegate->onChangePasswordLayerDidClose();
    OkCancelForm::close();
}

void ChangePasswordLayer::onCancel() {
    closeLayer();
    if (delegate) delegate->onChangePasswordLayerDidCancel();
}

void ChangePasswordLayer::onOK() {
    if (const char* mistake = findMistake()) return tell(mistake);
    tell("Reset Password...");
    // A second OK during a pending request shows the notice again but schedules nothing.
    if (isAsking_) return;
    setAsking(true);
    scheduleOnce("send", tipFirst, [this] { DoChangePSW(); });
}

// The boxes keep what is on its way until the answer has come.
void ChangePasswordLayer::setAsking(bool isAsking) {
    isAsking_ = isAsking;
    for (const auto& box : {old_, new_, confirmation_}) box->setEnabled(!isAsking);
}

// The first failure wins: a new password "abc" gives the length error even when the old one is
// wrong too. Lengths are counted in bytes, not in characters.
const char* ChangePasswordLayer::findMistake() const {
    const std::string &old = old_->text(), &wanted = new_->text(), &again = confirmation_->text();
    if (old.empty() || wanted.empty() || again.empty()) return "Password shouldn't be empty";
    if (wanted.size() < shortestPassword || again.size() < shortestPassword) return "Password length error";
    // The old password is compared with the stored one, unlocked under the current account, so a
    // wrong one is refused without a request.
    if (old != secrets::unlock(Settings::shared().getString(UD_KEY_STR_PASSWORD), currentAccount())) {
        return "Original password wrong";
    }
    return wanted == again ? nullptr : "Password doesn't match";
}

void ChangePasswordLayer::DoChangePSW() {
    const std::string url = web::address(SERVICE_ACCOUNT, "/registernew/reset_pass");
    if (!web::isPrivate(url)) {
        // No answer will come on this path, so the boxes must be released here or they would stay
        // disabled.
        setAsking(false);
        return showNoConnection();
    }
    HttpRequest request =
        web::form(url, {{"uid", std::to_string(myId())}, {"old", old_->text()}, {"new", new_->text()}});
    request.headers.emplace_back("User-Agent: Skarvellon Agent v1.x");
    sendHttp(std::move(request), this,
             [this, account = currentAccount(), password = new_->text()](const HttpResponse& answer) {
                 setAsking(false);
                 if (answer.status == 0) return showNoConnection();
                 onChangePSWReSult(answer.body, account, password);
             });
}

// Also when the player has closed the dialog meanwhile: the old password is no good any more.
void ChangePasswordLayer::onChangePSWReSult(const std::string& answer, const std::string& account,
                                            const std::string& password) {
    const auto document = json::parse(answer);
    // An unreadable answer or a result other than 1 leaves the stored password as it was and the
    // form open for another try.
    if (!document || json::number(*document, "result") != 1) return tell("Reset password error");
    savePassword(account, password);
    if (!parent()) return;
    closeLayer();
    if (delegate) delegate->onChangePasswordLayerDidOK();
}
