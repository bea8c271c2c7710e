/*
 * Runs the form for putting chips in and the one for taking them out, which share all their code
 * and differ in a Direction record. A press on the button checks that both fields are filled and
 * sends the request. The answer comes back as a notification: success opens the message box, and
 * each known refusal shows its own notice. The chips in the hand are read from the store, and
 * again whenever it reports new user data.
 */
#include "SafeBoxForm.h"

#include <cstdlib>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "engine/Notifications.h"
#include "needServer.h"

using namespace engine;

// A new difference between the two forms belongs in here, with a value in both records below.
struct SafeBoxForm::Direction {
    SafeBoxOperation operation;
    float panelHeight;
    const char *amountCaption, *confirmButton, *event;
    std::vector<const char*> hints;
};

namespace {

// clang-format off
const SafeBoxForm::Direction deposit{
    SafeBoxOperation::deposit, 590, "quendal/safebox_savejindu.png", "quendal/safe_save1.png",
    "gameOnsafesaveclick", {"wxts", "wxtsno3", "wxtsno4"}};
const SafeBoxForm::Direction withdrawal{
    SafeBoxOperation::withdrawal, 546, "quendal/safebox_getjindu.png", "quendal/safe_get1.png",
    "gameOnsafegetclick", {"wxts", "wxtsno3"}};
// clang-format on

constexpr struct {
    // Pairs each refusal the form listens for with the key of its text. A further refusal needs
    // just another row, as onEnter goes through the whole table.
    std::string_view notification, text;
} refusals[] = {
    {NOTIFICATION_INFO_COFFER_FAILUNKNOW, "errmsg1"},
    {NOTIFICATION_INFO_COFFER_NOENOUGHSCORE, "errmsg2"},
    {NOTIFICATION_INFO_COFFER_WRONGPASSWORD, "errmsg3"},
    {NOTIFICATION_INFO_COFFER_ILLEGAL, "errmsg4"},
};
constexpr int refusalSeconds = 4;

constexpr Size editSize{232, 45};
constexpr float dotSize = 15;  // so that a password of 14 characters fits
constexpr int longestAmount = 64, longestPassword = 256;
constexpr const char* usualAmount = "100000";
constexpr float buttonBelowDivider = 62, hintsBelowDivider = 92;
constexpr int resultZ = 10;

// As the server tells it: a late answer may be one to the other form.
SafeBoxOperation lastOperation() { return static_cast<SafeBoxOperation>(store().m_Coffer.type); }

}  // namespace

CSafeBox1* CSafeBox1::create() { return make<CSafeBox1>(deposit); }
CSafeBox2* CSafeBox2::create() { return make<CSafeBox2>(withdrawal); }

bool SafeBoxForm::init(const Direction& direction) {
    if (!SafeBoxPage::init(NOTIFICATION_GOTO_SAFEBOX, direction.panelHeight)) return false;
    // Kept as a pointer, not a copy, so a record has to outlive its form. Both records live as
    // long as the program does.
    direction_ = &direction;
    chips_ = addAmount(addCaption(0, "quendal/safe_danqianjindu.png"), white);
    showChips();

    amount_ = addEditBox(1, direction.amountCaption, longestAmount);
    amount_->setText(usualAmount);
    password_ = addEditBox(2, "quendal/safebox_password.png", longestPassword);
    password_->setMode(EditBox::Mode::Password);
    password_->setFont("Arial", dotSize);
    const auto& accounts = store().m_Accounts.list;
    // The first account of the list goes before the password of the login, which steps in when the
    // list is empty, since front may not be called then.
    password_->setText(accounts.empty() ? store().m_strLoginPassword : accounts.front().m_strPassword);

    // Rows 0 to 2 are taken, so the line goes under three of them, at a height of 586. The button
    // then stands at 586 - 62 = 524, and the hints start from 586 - 92 = 494.
    const float divider = addDivider(3);
    addButton(direction.confirmButton, {winSize.width / 2, divider - buttonBelowDivider},
              [this] { confirm(); });
    std::vector<std::string> hints;
    for (const char* key : direction.hints) hints.push_back(localized(key));
    addHints(hints, divider - hintsBelowDivider);
    return true;
}

// Lays a box without a visible picture of its own over the field that addField draws. The field is
// added first, so the text appears on top of it.
EditBox* SafeBoxForm::addEditBox(int row, std::string_view captionPicture, int longest) {
    EditBox* box = makeEdit({black, "", "img_Empty10X10.png", editSize, addField(row, captionPicture)});
    box->setFont("Arial", 28);
    box->setMaxLength(longest);
    addChild(box);
    return box;
}

void SafeBoxForm::showChips() { chips_->setText(std::to_string(store().m_MyUserInfo.m_llScore)); }

void SafeBoxForm::onEnter() {
    SafeBoxPage::onEnter();
    observe(this, NOTIFICATION_UPDATE_MYINFO, [this](const Payload&) { showChips(); });
    observe(this, NOTIFICATION_INFO_COFFER, [this](const Payload&) {
        result_.show(CSafeBoxMessageBox::create(lastOperation()), this, resultZ);
    });
    for (const auto& refusal : refusals) {
        // The reference stays good after the loop, because it leads into the table above and not
        // to a copy on the stack.
        observe(this, refusal.notification, [&refusal](const Payload&) {
            TipLayer::showNotice(localized(refusal.text), refusalSeconds);
        });
    }
}

void SafeBoxForm::confirm() {
    // Counted before the connection is looked at, so a press that sends nothing counts too.
    Statistical::AddUpACountevent(direction_->event);
    needServer(EGTEnterGameType::none, "", [this] {
        // Checked once the connection is there, so without one the player hears of that first.
        // Either notice ends the attempt and leaves the form as it was.
        if (amount_->text().empty()) return TipLayer::showNotice(localized("count can't be empty"));
        if (password_->text().empty()) return TipLayer::showNotice(localized("password can't be empty"));

        // What begins with no number reads as 0, and what is too large as the largest.
        const std::int64_t amount = std::strtoll(amount_->text().c_str(), nullptr, 10);
        // Reading stops at the first character that is no digit, so 250abc goes out as 250.
        sender().CofferOperationRequest(myId(), static_cast<int>(direction_->operation), amount,
                                        password_->text());
    });
}
