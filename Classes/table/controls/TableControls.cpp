/*
 * Turns the player's taps into requests through the virtual send methods, and shows at the seats
 * what the table reports. Hint, play and the last card work on the table's hand and its last play,
 * so they do nothing while no table is set. The turn clock and the sign of a seat's last action
 * share clockSeat_ and actionSeat_: a change of either can move the clock. init() has to have
 * built the children before these methods are called.
 */
#include "TableControls.h"

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GameType.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "OwnHand.h"
#include "Statistical.h"
#include "TableHeights.h"
#include "Utility.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// Places by seat: right, own, left.
using Places = std::array<Point, TableSeats::count>;
constexpr Places portraits{{{1046, 479}, {88, 267}, {88, 479}}};
constexpr Places clockPlaces{{{928, 460}, {568, 335}, {211, 460}}};
constexpr Places actionPlaces{{{921, 494}, {211, 276}, {211, 494}}};
constexpr Places rolePlaces{{{1096, 487}, {37, 278}, {37, 487}}};
// The clock steps aside for what an opponent has just said.
constexpr Places clockSteps{{{-110, 20}, {}, {110, 20}}};

constexpr int roleZ = 500;

bool isSeat(int seat) { return TableSeats::isSeat(seat); }

}  // namespace

int TableControls::ownSeat() { return store().m_MyUserInfo.m_nSeatID; }

// ---- The player's turn -----------------------------------------------------

void TableControls::ShowAllActionBtn(bool show) {
    actions_.show(show);
    // This is set on hiding as well, so Play is off whenever the row comes back, until something
    // such as a successful hint enables it.
    for (const ActionButton button : {Pass, Hint, Play}) SetActionBtnEnable(button, button != Play);
}

void TableControls::onClickPrompt() {
    if (!table_) return;
    // exchange() sets the flag and returns its old value, so the first hint of a turn passes false
    // to AutoSelectCard() and later ones pass true.
    const bool again = std::exchange(m_bPromptPressed, true);
    const bool found = table_->hand().AutoSelectCard(table_->lastPlay(), again);
    SetActionBtnEnable(Play, found);
    // Only a first hint that finds nothing passes for the player. A later one just leaves Play
    // disabled.
    if (!found && !again) sendPass(ownSeat());
}

void TableControls::onClickPlayCard() {
    if (table_) sendPlay(ownSeat(), table_->hand().GetSelectedCard());
}

void TableControls::CheckToDecideShowoCardCanOut() {
    // After a hint the check is skipped for the rest of the turn.
    if (!table_ || m_bPromptPressed) return;
    if (!table_->hand().CheckHasCardToOut(table_->lastPlay())) ShowNoCardCanOut(true);
}

// The sign's visibility is the state here. Hiding a sign that is already hidden returns early, so
// it can't make a blocked hand selectable.
void TableControls::ShowNoCardCanOut(bool show) {
    if (show == noCard_->isVisible()) return;  // the hand may be blocked for another reason
    noCard_->setVisible(show);
    if (table_) table_->hand().SetCardCanBeSelect(!show);
}

void TableControls::AutoPlayLastOneCard() {
    if (!table_ || table_->hand().GetMyRestCardNo() != 1) return;
    ShowAllActionBtn(false);
    HideTiming();
    scheduleOnce("last card", 0.1f, [this] { Time2PlayLastOneCard(); });
}

void TableControls::Time2PlayLastOneCard() {
    // The conditions are tested again because the hand or the table may have changed during the
    // delay of 0.1 seconds.
    if (!table_ || table_->hand().GetMyRestCardNo() != 1) return;
    // The card has to be selected first, since onClickPlayCard() sends whatever is selected.
    // Passing false searches as a first hint does, without touching m_bPromptPressed.
    if (table_->hand().AutoSelectCard(table_->lastPlay(), false)) {
        onClickPlayCard();
    } else {
        sendPass(ownSeat());
    }
    HideTiming();
}

void TableControls::ShowTiming(int seat, int seconds, bool label) {
    // Hiding comes before the seat is tested, so a number that is no seat simply turns off the
    // light and the clock.
    HideTiming();
    if (!isSeat(seat)) return;
    turnLight_->setPosition(portraits[seat]);
    turnLight_->setVisible(true);
    // clockPlace() reads this, so it is set before the clock starts. It takes valid seats only,
    // which keeps the indexing there in range.
    clockSeat_ = seat;
    if (!store().m_bOfflineMode) clock_->start(clockPlace(), seconds, label);
}

Point TableControls::clockPlace() const {
    // With a sign at the right seat its clock moves from {928, 460} to {818, 480}. The player's
    // own clock has a step of zero and stays.
    return clockPlaces[clockSeat_] + (clockSeat_ == actionSeat_ ? clockSteps[clockSeat_] : Point{});
}

void TableControls::HideTiming() {
    turnLight_->setVisible(false);
    clock_->stop();
}

// ---- Signs at the seats ----------------------------------------------------

void TableControls::showAction(int seat, std::string_view picture) {
    // The old sign goes first in every case, so an invalid seat or an empty picture just clears
    // it.
    removeAction();
    if (!isSeat(seat) || picture.empty()) return;
    bubbles_[seat]->setVisible(true);
    addChild(action_ = makeImage({picture, actionPlaces[seat]}));
    // This has to be set before clockPlace() is asked, or the clock would not step aside for the
    // new sign.
    actionSeat_ = seat;
    clock_->setPosition(clockPlace());
}

void TableControls::removeAction() {
    // Without a picture nothing changes, and bubbles that are visible stay so.
    if (!action_) return;
    action_->removeFromParent();
    action_ = nullptr;
    // -1 equals no clock seat, so the next line puts the clock back in its plain place.
    actionSeat_ = -1;
    clock_->setPosition(clockPlace());
    hideBubbles();
}

void TableControls::hideBubbles() {
    for (const auto& bubble : bubbles_) bubble->setVisible(false);
}

void TableControls::ShowPrepareSP(int seat, bool show) {
    // The player's own entry is null, because no such sign is built for him.
    if (isSeat(seat) && ready_[seat]) ready_[seat]->setVisible(show);
}

void TableControls::HideAllPrepareSP() {
    for (int seat = 0; seat < TableSeats::count; ++seat) ShowPrepareSP(seat, false);
}

void TableControls::CreateAllRoleImg(int landlordSeat) {
    // The old pictures have to leave the layer before their references are overwritten, or they
    // would stay on the screen.
    DeleteAllRoleImg();
    for (int seat = 0; seat < TableSeats::count; ++seat) {
        roles_[seat] = makeImage({seat == landlordSeat ? "doudizhu/img_GamePlay_Role_DiZhu.png"
                                                       : "doudizhu/img_GamePlay_Role_farmer.png",
                                  rolePlaces[seat]});
        // All three pictures carry the landlord's seat as their tag, not the seat they stand at.
        addChild(roles_[seat], roleZ, landlordSeat);
    }
}

void TableControls::DeleteAllRoleImg() {
    for (auto& role : roles_) {
        if (role) role->removeFromParent();
        role = nullptr;
    }
}

void TableControls::showAutoPlay(bool on) {
    autoPlayVeil_->setVisible(on);
    autoPlayEnd_->setVisible(on);
}

void TableControls::AddOtherTrusteeshipImg(int seat) {
    if (isSeat(seat) && robots_[seat]) robots_[seat]->setVisible(true);
}

void TableControls::DelOtherTrusteeshipImg(int seat) {
    for (const int opponent : TableSeats::opponents) {
        // bothOpponents is 3, which is no seat, and hides both robots. The player's own seat
        // matches neither case and changes nothing.
        if (seat == opponent || seat == bothOpponents) robots_[opponent]->setVisible(false);
    }
}

// ---- Around the hand -------------------------------------------------------

void TableControls::ShowStartBtn(bool show) {
    if (startButton_) startButton_->setVisible(show);
}

void TableControls::start() {
    sendReady(ownSeat());
    startTip_->setVisible(false);
    store().getLocalDataInfoxml();
    post(NOTIFICATION_SINGLEGAMES_TRANSMIT_VALUE);
}

void TableControls::ShowWaitOtherUser(bool show) {
    waiting_->setVisible(show);
    // An earlier round of dots is stopped first, so a repeated call starts again from none.
    unschedule("dots");
    const auto showDots = [this](std::size_t count) {
        const auto& dots = waiting_->children();
        for (std::size_t i = 0; i < dots.size(); ++i) dots[i]->setVisible(i < count);
    };
    showDots(0);
    if (!show) return;
    schedule("dots", 0.3f, [this, showDots, shown = std::size_t{0}](float) mutable {
        // Three dots give a cycle of four steps: 1, 2, 3, 0 and again 1.
        shown = (shown + 1) % (waiting_->children().size() + 1);
        showDots(shown);
    });
}

void TableControls::SetChatBtnEnable(bool enabled) {
    if (chat_ && !store().m_bOfflineMode) chat_->setEnabled(enabled);
}

void TableControls::SetDiFen(int points) {
    // A base score of 50 with 3 points gives 150, which is then written in short form.
    score_->setText(Utility::GetSimpleNum(product(baseScore(), points == 0 ? 1 : points)));
}

void TableControls::CheckDiFenShow() {
    // A base score of 0 leaves "0" on the label. The text itself is the test, so a score that
    // already stands is not overwritten.
    if (score_->text() == "0") SetDiFen(0);
}

void TableControls::SetBeiShu(int times) { times_->setText(Utility::GetSimpleNum(times)); }

void TableControls::onShowJipaiqi() {
    const bool show = !counter_->isVisible();
    if (show) Statistical::AddUpACountevent("showjipaiqiddzclick");
    ShowJiPaiQi(show);
    // Only the player's tap is remembered. loseCount() hides the counter without changing his
    // choice.
    store().m_bCardCounterShown = show;
}

void TableControls::ResetCards() {
    counter_->ResetCard();
    // This undoes loseCount(). Tournament tables have no such button, hence the test.
    if (counterButton_) counterButton_->setEnabled(true);
}

void TableControls::loseCount() {
    ShowJiPaiQi(false);
    if (counterButton_) counterButton_->setEnabled(false);
}

// The header exists at tournament tables only; elsewhere this and the next two methods do nothing.
void TableControls::changeheadcallback(bool shown) {
    if (header_) header_->showStatus(shown);
}

void TableControls::ShowRank(int place, int players) {
    if (header_) header_->showRank(place, players);
}

void TableControls::ShowRoom(std::string_view text) {
    if (header_) header_->showRoom(text);
}

// ---- Leaving ---------------------------------------------------------------

void TableControls::onBack() {
    auto* box = CDoraMsgBox::create(MSGBOX_QUIT, localized("Info"), localized("Exit, Are you sure?"));
    box->setOKCallBack([this](auto*) { leave(); });
    question_.show(box, parent(), heights::leaveQuestion);
}

void TableControls::leave() {
    if (!table_) return;
    // Online the way out leads to the hall. Offline it leads back to the login or to the main
    // menu, depending on where the game was begun.
    if (!store().m_bOfflineMode) {
        table_->onGotoHall();
    } else if (store().m_bOfflineFromLogin) {
        table_->onGotoLogin();
    } else {
        table_->onGotoMainMenu();
    }
}
