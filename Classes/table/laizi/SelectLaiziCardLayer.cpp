/*
 * Shows one card above the table, either flickering to its result or at rest at once. The
 * flickering way runs on timers: random faces follow one another until the steps run out, then the
 * wild card appears, rests, and moves to the corner that belongs to the game type. The other way
 * jumps straight to that corner. Both pass through showWildCard() and MoveEnd().
 */
#include "SelectLaiziCardLayer.h"

#include "CDataManager.h"
#include "Cards.h"
#include "GameType.h"
#include "engine/Action.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr Point start{568, 498}, roomCorner{160, 614}, tournamentCorner{460, 605};
constexpr float flickerScale = 0.6f;
constexpr float stepTime = 0.1f, restTime = 0.3f, moveTime = 0.2f;

Point corner() { return isTournament(store().m_nGameType) ? tournamentCorner : roomCorner; }

// No joker, and not the last card of the deck, the king of spades.
int randomFace() {
    // With 13 ranks to a suit, a draw of 14 gives 14 / 13 * 16 + 14 % 13 + 1 = 18: second suit,
    // rank two.
    constexpr int faces = 4 * rules::king - 1;
    const int drawn = chance::number(0, faces - 1);
    return drawn / rules::king * 16 + drawn % rules::king + 1;
}

}  // namespace

SelectLaiziCardLayer* SelectLaiziCardLayer::create(int wildCard) {
    return make<SelectLaiziCardLayer>(wildCard);
}

bool SelectLaiziCardLayer::init(int wildCard) {
    if (!Layer::init()) return false;
    wildCard_ = wildCard;
    card_ = CMyCard::create();
    card_->setPosition(start);
    card_->setVisible(false);
    addChild(card_);
    return true;
}

void SelectLaiziCardLayer::LaiZiCardDynamic() {
    ChangeSize(flickerScale);
    mystartschedule();
}

void SelectLaiziCardLayer::mystartschedule() {
    card_->setVisible(true);
    schedule("ChangeCardUpdate", stepTime, [this](float) { ChangeCardUpdate(); });
}

void SelectLaiziCardLayer::ChangeCardUpdate() {
    // Counts down before the test, so 15 steps show 14 random faces and the last step the wild
    // card.
    if (--stepsLeft_ > 0) return card_->SetICard(randomFace());
    unschedule("ChangeCardUpdate");
    showWildCard();
    scheduleOnce("DelayClose", restTime, [this] { LaiZiMove(); });
}

void SelectLaiziCardLayer::LaiZiMove() {
    card_->runAction(sequence({moveTo(moveTime, corner()), call([this] { MoveEnd(); })}));
}

void SelectLaiziCardLayer::LaiZiCardStatic() {
    card_->setVisible(true);
    card_->setPosition(corner());
    showWildCard();
    MoveEnd();
}

void SelectLaiziCardLayer::showWildCard() {
    card_->SetICard(wildCard_);
    card_->SetBeLaiZiCard(CMyCard::signsInHand);
}
