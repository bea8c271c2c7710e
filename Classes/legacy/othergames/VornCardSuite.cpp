/*
 * Keeps a row of card sprites and the values they are to show, and turns single card bytes into
 * text. init stores the settings, create makes the sprites once, and update lays out the current
 * values around position, so values and position must be set before it.
 */
#include "VornCardSuite.h"

using namespace engine;

namespace {
constexpr int firstZ = 100;
constexpr float cardScale = 0.38f;
}  // namespace

std::string getCardDescription(int card) {
    static const std::string suits[] = {"♦", "♣", "♥", "♠"};
    static const char* const faces[] = {"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    // The jokers come first because their upper half, 4, is no suit in the table below.
    if (card == 0x4E) return "★j";
    if (card == 0x4F) return "★J";
    // The upper half is the suit and the lower half the face from 1: 0x31 gives suit 3 and face 0,
    // "♠A". 0x30 gives face -1 and so an empty text.
    const int suit = card >> 4, face = (card & 0x0F) - 1;
    if (suit < 0 || suit >= std::ssize(suits) || face < 0 || face >= std::ssize(faces)) return "";
    return suits[suit] + faces[face];
}

void VornCardSuite::init(Node* parent, int count, float spacing, std::string name) {
    parent_ = parent;
    count_ = count;
    spacing_ = spacing;
    name_ = std::move(name);
}

void VornCardSuite::create() {
    for (int i = 0; parent_ && i < count_; ++i)
        parent_->addChild(cards_.emplace_back(CMyCard::create()), firstZ + i);
    hide();
    resetCardsScale();
}

void VornCardSuite::update(std::uint64_t mask) {
    hide();
    // The row is centred: three values 20 apart start 20 left of the middle. The count becomes a
    // float before 1 is taken off, so that no values don't wrap round to a huge number.
    float x = position.x - spacing_ * (static_cast<float>(values_.size()) - 1) / 2;
    for (std::size_t i = 0; i < cards_.size() && i < values_.size(); ++i, mask >>= 1, x += spacing_) {
        mask & 1 ? cards_[i]->SetICard(values_[i]) : cards_[i]->ResetBKCard();
        cards_[i]->setPosition({x, position.y});
        cards_[i]->setVisible(true);
    }
}

void VornCardSuite::setHighlight(bool on) {
    for (const auto& card : cards_) on ? card->SetSpark() : card->ResetNormal();
}

void VornCardSuite::hide() {
    for (const auto& card : cards_) card->setVisible(false);
}

void VornCardSuite::resetCardsScale() {
    for (const auto& card : cards_) card->setScale(cardScale);
}
