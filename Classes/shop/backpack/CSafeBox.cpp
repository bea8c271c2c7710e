/*
 * Shows the chips in hand and those in the safe, one row each, with a button that leads to the
 * screen for moving them. Both amounts start as a placeholder and are filled in when the server's
 * answer arrives, which is asked for on every entry.
 */
#include "CSafeBox.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float panelHeight = 410;
constexpr Point besideField{192, -3};
// Stands in both rows until the first answer, even if the store already holds amounts.
constexpr const char* notKnownYet = "000";

struct Row {
    const char *caption, *button, *event;
    std::string_view screen;
};
constexpr Row hand{"quendal/safe_danqianjindu.png", "quendal/safe_save.png", "gameonSafeBoxclick",
                   NOTIFICATION_GOTO_SAFEBOX1};
constexpr Row safe{"quendal/safe_savejindu.png", "quendal/safe_get.png", "gameonGetBoxclick",
                   NOTIFICATION_GOTO_SAFEBOX2};

}  // namespace

CSafeBox* CSafeBox::create() { return make<CSafeBox>(); }

bool CSafeBox::init() {
    if (!SafeBoxPage::init(NOTIFICATION_GOTO_BAGGAGE, panelHeight)) return false;
    addRefreshButton();
    const auto addRow = [this](int index, const Row& row) {
        const Point field = addField(index, row.caption);
        // The action keeps a reference to the row after init() has ended, which works because hand
        // and safe are constants of the namespace, not locals.
        addButton(row.button, field + besideField, [&row] {
            Statistical::AddUpACountevent(row.event);
            post(row.screen);
        });
        FittedLabel* amount = addAmount(field, ink);
        amount->setText(notKnownYet);
        return amount;
    };
    inHand_ = addRow(0, hand);
    inSafe_ = addRow(1, safe);
    addHints({localized("wxts"), localized("wxtsno1"), localized("wxtsno2") + "%"}, addDivider(2));
    return true;
}

void CSafeBox::onEnter() {
    SafeBoxPage::onEnter();
    observe(this, NOTIFICATION_INFO_BAGGAGE, [this](const Payload&) { onServerBaggage(); });
    OnReFresh();
}

void CSafeBox::onServerBaggage() {
    // Both labels are set from the same answer, so the two amounts belong together.
    inHand_->setText(std::to_string(store().m_MyUserInfo.m_llScore));
    inSafe_->setText(std::to_string(store().m_MyUserInfo.m_llCofferChips));
}
