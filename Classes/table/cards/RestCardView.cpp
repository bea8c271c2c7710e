/*
 * Counts a full deck down as cards are played and shows one number for each rank. The set
 * remaining_ is the only record: ResetCard fills it, PlayInCard takes from it, and refresh works
 * out the number labels from it after each change.
 */
#include "RestCardView.h"

#include "CLanguageManager.h"
#include "Cards.h"
#include "Layout.h"

namespace {

constexpr engine::Color blue{5, 85, 147};
constexpr VornImage ground{"doudizhu/img_Gameplay_RestCardBackground.png"};
constexpr VornText title{"shengyu", blue, "Arial Bold", 22, {}, {-269, 0}};
constexpr VornText firstCount{"", blue, "Arial Bold", 22, {}, {-200, -13}};
constexpr float countStep = 27;
constexpr int suits = 4;

// Threes stand first, the big joker last.
int columnOf(int card) { return rules::value(static_cast<rules::Card>(card)) - 3; }

}  // namespace

RestCardView* RestCardView::create() { return engine::make<RestCardView>(); }

bool RestCardView::init() {
    addChild(makeImage(ground));
    addChild(title_ = makeText(title));
    for (int i = 0; i < ranks; ++i) {
        counts_[i] = makeText(firstCount);
        counts_[i]->setPosition(firstCount.position + engine::Point{countStep * static_cast<float>(i), 0});
        addChild(counts_[i]);
    }
    // The labels must exist by now, because this ends in refresh, which writes to them.
    ResetCard();
    return true;
}

void RestCardView::ResetCard() {
    remaining_ = {rules::smallJoker, rules::bigJoker};
    for (int suit = 0x00; suit <= 0x30; suit += 0x10) {
        for (int rank = 1; rank <= rules::king; ++rank) remaining_.insert(suit + rank);
    }
    refresh();
}

void RestCardView::PlayInCard(const std::vector<int>& cards) {
    // A code that is no longer in the set is passed over, so a card reported twice counts once.
    for (const int card : cards) remaining_.erase(card);
    refresh();
}

void RestCardView::onChangeRestCardButton() {
    showsPlayed_ = !showsPlayed_;
    title_->setText(localized(showsPlayed_ ? "yichu" : "shengyu"));
    refresh();
}

void RestCardView::refresh() {
    std::array<int, ranks> left{};
    for (const int card : remaining_) ++left[columnOf(card)];
    for (int i = 0; i < ranks; ++i) {
        // A rank has four cards, a joker is single. With one three played, its column shows 3, or
        // 4 - 3 = 1 in the other view.
        const int inDeck = i < columnOf(rules::smallJoker) ? suits : 1;
        counts_[i]->setText(std::to_string(showsPlayed_ ? inDeck - left[i] : left[i]));
    }
}
