/*
 * Small switches on the controls: marks and veil are shown or hidden, and requests go on to the
 * table if there is one.
 */
#include <utility>

#include "OwnHand.h"
#include "TableControls.h"

void TableControls::ShowOffLineSp(int seat, bool show) {
    if (TableSeats::isSeat(seat)) offline_[seat]->setVisible(show);
}

void TableControls::HideAllOffLineSp() {
    for (const auto& mark : offline_) mark->setVisible(false);
}

void TableControls::ShowTrusteeshipbeijin(bool show) {
    if (!autoPlayEnd_->isVisible()) autoPlayVeil_->setVisible(show);
}

void TableControls::DeleteARoleImg(int landlordSeat) {
    for (auto& role : roles_) {
        // The slot is emptied before the picture goes, so no reference to a removed role stays
        // behind.
        if (role && role->tag() == landlordSeat) return std::exchange(role, nullptr)->removeFromParent();
    }
}

void TableControls::onShowDrivingTrusteeship() {
    if (table_) table_->DrivingTrusteeship();
}

void TableControls::onClickReSelect() {
    if (table_) table_->hand().UnSelectAllCard();
    SetActionBtnEnable(Play, false);
}
