/*
 * Takes a number of vouchers and a phone number on one page, shows both again on a second, and
 * sends them from there. The stepper keeps vouchers_ up to date and the edit box keeps
 * phoneNumber_, so both outlast the page on which they were entered. The phone number is also kept
 * in the settings and offered again the next time. Going back from the second page builds the
 * first one anew, if there are still vouchers to spend.
 */
#include "PhoneCreditExchange.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GameText.h"
#include "NetworkMsgSender.h"
#include "SettingsKeys.h"
#include "StrUtils.h"
#include "engine/Action.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int numberLength = 11;
constexpr Color red{220, 30, 20}, grey{72, 72, 72}, onVeil{222, 236, 244};

// The entry page.
constexpr VornText captions[] = {
    {"conversion", black, "Arial", 30, {}, {52, 846}},
    {"PhoneNumber", black, "Arial", 31, {}, {52, 672}},
};
constexpr VornText money{"", {255, 120, 1}, "Arial Bold", 30, {}, {166, 846}};
constexpr VornText moneyUnit{"telephonecharge", black, "Arial", 30, {}, {}};
constexpr VornEdit numberBox{
    grey, "11 PhoneNumbers", "quendal/backpack_yiyuanWhiteBar.png", {388, 71}, {358, 672}};
constexpr VornText warning{"*Take a valid phone number", red, "Arial", 24, {}, {358, 612}};
constexpr VornText deliveryNotes[] = {
    {"Calls will arrive on a working day", onVeil, "Arial", 23, {}, {320, 384}},
    {"customer service QQ", onVeil, "Arial", 23, {}, {320, 352}},
};

// The confirmation.
constexpr VornText heading{"Phone recharge success", black, "Arial", 32, {}, {72, 826}};
constexpr VornText credit{"", red, "Arial Bold", 34, {}, {480, 826}};
constexpr VornText largeNumber{"", black, "Arial Bold", 51, {}, {320, 762}};
constexpr VornText carrierLine{"", {8, 144, 34}, "Arial", 22, {}, {320, 706}};
constexpr VornText carrierHints[] = {
    {"recharge hint:you can talkQQ for questions", grey, "Arial", 21, {}, {320, 668}},
    {"if failed you will receive one yuan in your backpack", grey, "Arial", 21, {}, {320, 636}},
};

int vouchersOwned() { return store().m_MyUserInfo.m_nHuaFeiQuan; }

}  // namespace

PhoneCreditExchange* PhoneCreditExchange::create() { return make<PhoneCreditExchange>(); }

bool PhoneCreditExchange::init() {
    if (!ExchangePopup::init()) return false;
    // Read before the page is built, because the number box is filled from this member.
    phoneNumber_ = Settings::shared().getString(DEFAULT_PHONE_NUMBER);
    popViewInitUI();
    setScale(0.6f);
    runAction(scaleTo(0.1f, 1));
    return true;
}

// ---- How many, and for which number ----------------------------------------

void PhoneCreditExchange::popViewInitUI() {
    turnToSheet();
    for (const VornText& caption : captions) addText(caption, Align::Left);
    for (const VornText& note : deliveryNotes) addText(note);
    Label* yuan = addText(money, Align::Left);
    Label* unit = addText(moneyUnit, Align::Left);
    // Called once during building and again on each change. Both labels have to be made before it,
    // as it captures their pointers.
    addPayment("oneYuanTicket", 1, vouchersOwned(), [this, yuan, unit](int vouchers) {
        vouchers_ = vouchers;
        yuan->setText(localized("howmunchmoney", static_cast<double>(vouchers)));
        // The unit follows the amount, whose width changes with its digits, so it is placed after
        // the text is set. If the amount ends at 230, the unit begins at 238.
        unit->setPosition({yuan->box().right() + 8, money.position.y});
    });
    addNumberBox();
    warning_ = addText(warning);
    warning_->setVisible(false);
    addOKAndBack([this] { toEnsure(); }, "Cancel", [this] { close(); });
}

// Filled from phoneNumber_ and not left blank, so that a number survives the way to the
// confirmation and back.
void PhoneCreditExchange::addNumberBox() {
    EditBox* box = makeEdit(numberBox);
    box->setFont("Arial", 30);
    box->setMode(EditBox::Mode::Number);
    box->setMaxLength(numberLength);
    box->setText(phoneNumber_);
    box->setDelegate(this);
    add(box);
}

// The one place where typed text reaches phoneNumber_. It is stored even when incomplete, since
// the length is looked at later, in toEnsure.
void PhoneCreditExchange::editBoxReturn(EditBox* box) {
    phoneNumber_ = box->text();
    Settings::shared().setString(DEFAULT_PHONE_NUMBER, phoneNumber_);
    Settings::shared().flush();
}

void PhoneCreditExchange::toEnsure() {
    // Counts characters after the conversion, not the bytes of the UTF-8 text. A number of 10
    // characters, or an empty one, shows the warning and stays on the page.
    if (StrUtils::UTF8toUnicode(phoneNumber_).size() != numberLength) return warning_->setVisible(true);
    toExangeLayer();
}

// ---- Once more, to be confirmed --------------------------------------------

void PhoneCreditExchange::toExangeLayer() {
    turnToSheet();
    for (const VornText& note : deliveryNotes) addText(note);
    addWhiteCover();
    addText(heading, Align::Left);
    addText(credit, localized("One RMB", vouchers_));
    addText(largeNumber, phoneNumber_);
    // A carrier text of one byte or none counts as unknown, and then the carrier's line and its
    // two hints are left out together.
    if (const std::string carrier = GameText::PhoneText(phoneNumber_); carrier.size() > 1) {
        addText(carrierLine, localized("China Telecom or Unicom", carrier));
        for (const VornText& hint : carrierHints) addText(hint);
    }
    addOKAndBack([this] { toInfoSuccessSure(); }, "Back", [this] { toInfoSuccessBack(); });
}

void PhoneCreditExchange::toInfoSuccessSure() {
    finish([this] {
        // The result is held back so that the baggage can be asked for after the exchange, whether
        // or not that was sent. It is the exchange alone that decides on the notice in finish.
        const bool isSent = sender().ExchangeHuaFeiRequestAAA(myId(), phoneNumber_, vouchers_);
        sender().QueryUserBaggageInfoRequest(myId());
        return isSent;
    });
}

void PhoneCreditExchange::toInfoSuccessBack() {
    // Counts the vouchers as the store has them now. With some left the form returns, its stepper
    // at 1 again. With none there is nothing to choose, so the baggage is asked for anew and the
    // popup closes.
    if (vouchersOwned() > 0) return popViewInitUI();
    sender().QueryUserBaggageInfoRequest(myId());
    close();
}
