/*
 * Takes the name of a new account and a password typed twice, judges them and registers the
 * account. Each row keeps its verdict in passed; typing withdraws it, and leaving a box has the
 * row judged again. Passwords are judged on the spot, but a well-formed name has to wait for the
 * answer of the account service. onRegister wants all three verdicts and equal passwords before it
 * sends through logInAndWait, and the login answer then closes the form or shows a notice.
 */
#include "RegistrationForm.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "Login.h"
#include "LoginWait.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr std::size_t shortestAccount = 4, shortestPassword = 6, longestText = 14;
// The boxes admit far more than the 14 characters of the rule, so a text that is too long can be
// typed and is then answered with the rule.
constexpr int accountBoxLength = 64, passwordBoxLength = 256;
constexpr const char *accountRule = "4-14 letters or numbers", *passwordRule = "6-14 letters or numbers";
constexpr const char *passedIcon = "img_Register_status_right.png",
                     *failedIcon = "img_Register_status_wrong.png";
constexpr int longTip = 5;  // seconds

}  // namespace

bool RegistrationForm::init(const Layout& layout) {
    if (!StagedPopup::init(layout.room)) return false;
    addGround(layout.ground, layout.panel);
    closeOutsideOf(layout.panel);
    addImage({"img_Register_Title_Word.png", layout.title, layout.caption.scale});
    addGround("img_login_separateLine.png", layout.separator);

    account_ = addRow(layout, 0, "img_register_username.png", accountRule);
    password_ = addRow(layout, 1, "img_register_usercode.png", passwordRule);
    confirmation_ = addRow(layout, 2, "img_register_surecode.png", "Password confirm");
    // addRow has given these boxes the length meant for a name, 64, so the password limit has to
    // be set after it.
    for (const Row* row : {&password_, &confirmation_}) {
        row->box->setMode(EditBox::Mode::Password);
        row->box->setMaxLength(passwordBoxLength);
    }
    addButton(layout.registerButton, [this] { onRegister(); });
    addButton(layout.closeButton, [this] { close(); });

    listen<GameServer::LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
                                      [this](const auto& answer) { onGameServerLoginResponse(answer); });
    return true;
}

RegistrationForm::Row RegistrationForm::addRow(const Layout& layout, int index, const char* caption,
                                               const char* placeholder) {
    // Later rows lie lower, so the shift is negative. With a rowHeight of 111 and a first row at
    // 724, the others come to 613 and 502.
    const Point down{0, -layout.rowHeight * static_cast<float>(index)};
    addGround(layout.frame, shifted(layout.field, down));
    addImage({caption, layout.caption.position + down, layout.caption.scale});
    Row row{addEdit(shifted(layout.box, down), accountBoxLength),
            addText(shifted(layout.hint, down), layout.hintAlign),
            addImage({passedIcon, layout.status + down, layout.caption.scale})};
    row.box->setFont("Arial", layout.hint.fontSize);
    row.box->setPlaceholder(localized(placeholder));
    row.box->setDelegate(this);
    row.status->setVisible(false);
    return row;
}

void RegistrationForm::newRegisterCloseLayer(bool left) {
    // A form that is already off the screen does nothing here, so a second call does not tell the
    // delegate again.
    if (!parent()) return;
    removeFromParent();
    if (delegate) delegate->onRegisterLayerDidClose(left);
}

// ---- Judging the rows ------------------------------------------------------

bool RegistrationForm::isContainOK(std::string_view text, std::size_t least, std::size_t most) {
    const auto isAllowed = [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || c == '_';
    };
    return text.size() >= least && text.size() <= most && std::ranges::all_of(text, isAllowed);
}

void RegistrationForm::Row::ChangeStatus(bool hasPassed) {
    passed = hasPassed;
    status->setPicture(passed ? passedIcon : failedIcon);
    status->setVisible(true);
}

void RegistrationForm::Row::pass() {
    ChangeStatus(true);
    hint->setText("");
}

void RegistrationForm::Row::fail(const char* reason) {
    ChangeStatus(false);
    hint->setText(localized(reason));
}

bool RegistrationForm::Row::needsJudging() {
    if (!text().empty()) return !passed;
    hint->setText("");
    status->setVisible(false);
    return false;
}

// Every edit withdraws the verdict of its own row at once, so a changed text cannot be registered
// on the strength of the old one. The hint stays until the row is next judged.
void RegistrationForm::editBoxTextChanged(EditBox* box, const std::string&) {
    for (Row* row : {&account_, &password_, &confirmation_}) {
        if (row->box == box) row->ChangeStatus(false);
    }
}

// Which box was left does not matter: all rows are looked at, and those with a text that has not
// passed are judged. That is why onRegister can call this with null.
void RegistrationForm::editBoxEditingDidEnd(EditBox*) {
    if (account_.needsJudging()) judgeAccount();
    if (password_.needsJudging()) judgePassword();
    if (confirmation_.needsJudging()) judgeConfirmation();
}

void RegistrationForm::judgeAccount() {
    // A name that breaks the rule is not sent. What gets past holds only letters, digits and
    // underscores, so it can stand in the query as typed.
    if (!isContainOK(account_.text(), shortestAccount, longestText)) return account_.fail(accountRule);
    SendTestinfoToSer(account_.text());
}

void RegistrationForm::judgePassword() {
    if (isContainOK(password_.text(), shortestPassword, longestText)) return password_.pass();
    password_.fail(passwordRule);
    confirmation_.hint->setText("");
}

void RegistrationForm::judgeConfirmation() {
    // The rule comes before the comparison. Against the password abc123, abc12 has five characters
    // and gets the rule as its hint, while abc124 is told that the two differ.
    if (!isContainOK(confirmation_.text(), shortestPassword, longestText))
        return confirmation_.fail(passwordRule);
    if (confirmation_.text() != password_.text()) return confirmation_.fail("psw twice input not equal");
    confirmation_.pass();
}

void RegistrationForm::SendTestinfoToSer(const std::string& account) {
    const std::string url = web::address(SERVICE_ACCOUNT, "/registernew/check_emailuser?email=" + account);
    // The name travels with the request, so that the answer can be matched with what the box holds
    // by then.
    sendHttp(web::request(url), this,
             [this, account](const HttpResponse& answer) { TestinfoFromSerResponse(account, answer); });
}

// If abcd is changed to abcde during the check, the late answer for abcd is dropped and the row
// waits for the one for abcde.
void RegistrationForm::TestinfoFromSerResponse(const std::string& account, const HttpResponse& answer) {
    // He has typed another name meanwhile, or another check was quicker.
    if (account != account_.text() || account_.passed) return;
    // Only this body passes the name. Any other one means a taken name if the request succeeded,
    // and a network problem if it did not.
    if (answer.body == "NoThisid") return account_.pass();
    account_.fail(answer.ok ? "account test is used" : "Can't connect game server, please check network");
}

// ---- Registering -----------------------------------------------------------

void RegistrationForm::onRegister() {
    if (!account_.passed || !password_.passed || !confirmation_.passed) {
        editBoxEditingDidEnd(nullptr);  // the check of the name may have got no answer
        // The press ends here even if the rows pass on this second look, so the player has to
        // press again.
        return TipLayer::showNotice(localized("please sure your input"));
    }
    // The password may have changed since its confirmation passed.
    if (password_.text() != confirmation_.text()) {
        return TipLayer::showNotice(localized("psw twice input not equal"));
    }
    logInAndWait("Register...", [this] { login::asNewAccount(account_.text(), password_.text()); });
}

void RegistrationForm::onGameServerLoginResponse(const GameServer::LoginResponse& answer) {
    TipLayer::destoryTip();
    if (answer.result() == 0) {
        // Closing through close() would tell the delegate that the player gave up.
        newRegisterCloseLayer(false);
    } else if (answer.result() == tooManyAccounts) {
        TipLayer::showNotice(localized("RegBlockedByCount"), longTip);
    } else {
        TipLayer::showNotice(localized("Register failed, please change the account and try again"), longTip);
    }
}
