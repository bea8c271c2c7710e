/*
 * Adds to the common controls the choices of calling, robbing and doubling, the offer to show
 * one's cards, and the marks for what the seats did. Which message a choice sends is not fixed
 * here: init() receives a set of pointers to sender methods, and the buttons, the pass and the
 * showing of cards call through them. A game with other messages can thus use the same buttons.
 * The rows are built once and only shown, rested or hidden afterwards.
 */
#include "RobbingControls.h"

#include <iterator>

#include "Format.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "OwnHand.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr float noAt = 443, yesAt = 693;
constexpr Point showCardsAt{823, 252};
constexpr VornImage barGround{"doudizhu/img_pro_sendcard_bg.png", {461, 252}};
constexpr VornImage barMarks[] = {{"doudizhu/img_times_5.png", {262, 288}},
                                  {"doudizhu/img_times_4.png", {350, 288}},
                                  {"doudizhu/img_times_3.png", {516, 288}}};
constexpr Point showingPlaces[] = {{1050, 442}, {92, 230}, {92, 442}};  // by seat, on the portraits

// The factor grows clear of the clock, and keeps its gold until it has been read.
constexpr Point factorAt{568, 472};
// Bounds of the factors that get a picture, both included.
constexpr int leastFactor = 2, mostFactor = 5;
constexpr float factorStays = 0.7f, factorFades = 0.3f, factorGrows = 1.2f;

// In the order of EAction.
constexpr std::string_view words[] = {
    "doudizhu/bn_GamePlay_BuYao_Action.png",    "doudizhu/bn_GamePlay_JiaoDiZhu_Action.png",
    "doudizhu/bn_GamePlay_BuQiang_Action.png",  "doudizhu/bn_GamePlay_QiangDiZhu_Action.png",
    "doudizhu/bn_GamePlay_JiaBei_Action.png",   "doudizhu/bn_GamePlay_BuJiaBei_Action.png",
    "doudizhu/bn_GamePlay_Pass_Action.png",     "doudizhu/bn_GameEnd_MingPai_W_Action.png",
    "doudizhu/bn_GameEnd_MingPai_W_Action.png",
};

}  // namespace

bool RobbingControls::init(const Requests& requests) {
    // Kept first, because buildDecisions() copies the requests into the button handlers; set
    // later, they would not reach the buttons.
    requests_ = requests;
    if (!TableControls::init()) return false;
    buildDecisions();
    buildOffer();
    for (int seat = 0; seat < TableSeats::count; ++seat) {
        showing_[seat] = addHidden("doudizhu/img_GamePlay_MingPaiHLDDZ.png", showingPlaces[seat]);
    }
    return true;
}

void RobbingControls::buildDecisions() {
    // Both buttons of a row send the same request and differ only in the flag. The handlers copy
    // the request, as they outlive this call.
    const auto add = [this](ButtonRow& row, Decision request, std::string_view no, std::string_view yes) {
        addButtons(row, {{No, ButtonRow::Blue, no, noAt, [=] { send(request, false); }},
                         {Yes, ButtonRow::Gold, yes, yesAt, [=] { send(request, true); }}});
        row.setHarmless(No);
    };
    add(calling_, requests_.call, "doudizhu/bn_GamePlay_BuYao_", "doudizhu/bn_GamePlay_JiaoDiZhu_");
    add(robbing_, requests_.rob, "doudizhu/bn_GamePlay_BuQiang_", "doudizhu/bn_GamePlay_QiangDiZhu_");
    add(doubling_, requests_.doubling, "doudizhu/bn_GamePlay_BuJiaBei_", "doudizhu/bn_GamePlay_JiaBei_");
}

void RobbingControls::buildOffer() {
    showCards_ = ButtonRow::make(
        ButtonRow::Gold, "doudizhu/bn_GamePlay_MingPai_", [this] { onClickMingPai(); },
        ButtonRow::OwnPressedCaption);
    showCards_->setPosition(showCardsAt);
    showCards_->setVisible(false);
    addButton(showCards_);

    // Marks, ground and bar hang on one node, so that the whole offer appears and goes with a
    // single switch.
    addChild(offer_ = Node::create());
    for (const VornImage& mark : barMarks) offer_->addChild(makeImage(mark));
    offer_->addChild(makeImage(barGround));
    // Turned round, so that its end passes the marks as the offer falls: five times, four, three.
    bar_ = ProgressBar::create("doudizhu/img_pro_sendcard.png");
    bar_->setRotation(180);
    bar_->setPosition(barGround.position);
    offer_->addChild(bar_);
    HideProSendCard();
}

// ---- The player's decisions ------------------------------------------------

void RobbingControls::send(Decision request, bool yes) { (sender().*request)(ownSeat(), yes); }
void RobbingControls::sendPass(int seat) { (sender().*requests_.pass)(seat); }

void RobbingControls::onClickMingPai() {
    // The number of cards left in the hand goes along with the request, so without a table nothing
    // can be sent.
    if (table()) (sender().*requests_.showCards)(ownSeat(), table()->hand().GetMyRestCardNo());
}

void RobbingControls::restYes() {
    // Goes through all three rows, so the caller need not know which decision is open.
    for (ButtonRow* row : {&calling_, &robbing_, &doubling_}) row->rest(Yes);
}

void RobbingControls::SetProPercentage(float elapsedPercent) {
    offer_->setVisible(true);
    // Takes the time gone and shows the time left: 40 gives 60.001. The small surplus keeps the
    // bar just above zero even at 100.
    bar_->setPercentage(100.001f - elapsedPercent);
}

// The turn is decided: no hint passes a second time.
void RobbingControls::Time2PlayLastOneCard() {
    TableControls::Time2PlayLastOneCard();
    m_bPromptPressed = true;
}

// ---- What the seats did ----------------------------------------------------

void RobbingControls::ShowActionTip(int seat, EAction action) {
    // The action serves as index, so the list of words must keep the order of EAction. A value
    // past its end, or a negative one, which turns into a huge index, gives an empty name.
    const auto row = static_cast<std::size_t>(action);
    showAction(seat, row < std::size(words) ? words[row] : "");
}

void RobbingControls::HideActionTip(int seat) {
    // The tip is shared by the seats: a late call for one seat must not remove what another has
    // just said.
    if (seat == actionSeat()) removeAction();
}

void RobbingControls::ShowMingpaiSp(int seat, bool show) {
    if (TableSeats::isSeat(seat)) showing_[seat]->setVisible(show);
}

void RobbingControls::HideAllMingpaiSp() {
    for (const auto& mark : showing_) mark->setVisible(false);
}

// A factor of 0 would show a score multiplied by nothing, so it counts as 1.
void RobbingControls::SetBeiShu(int times) { TableControls::SetBeiShu(times == 0 ? 1 : times); }

void RobbingControls::ShowTimesChange(int factor) {
    if (factor < leastFactor || factor > mostFactor) return;
    auto* picture = makeImage({format("doudizhu/img_times_change_%d.png", factor), factorAt});
    // Two actions run side by side. The picture holds for 0.7 seconds and fades for 0.3, so it is
    // gone from sight after 1.0.
    picture->runAction(sequence({delay(factorStays), fadeOut(factorFades)}));
    // Growth to double size takes 1.2 seconds, longer than the fade, so the removal stands at its
    // end; after the shorter action it would cut the growth off.
    picture->runAction(sequence({scaleTo(factorGrows, 2), removeSelf()}));
    addChild(picture);
}
