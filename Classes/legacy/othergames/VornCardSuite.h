#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "CMyCard.h"

// A card byte in words: "♠A", "★j" for the small joker; empty for what is no card.
std::string getCardDescription(int card);

// A row of small cards around a point of some layer, each face up or face down.
class VornCardSuite {
public:
    void init(engine::Node* parent, int count, float spacing, std::string name);
    // Adds so many hidden cards to the parent; release() lets go of them.
    void create();
    void release() { cards_.clear(); }

    engine::Point position;
    void newCardValue(int card) { values_.push_back(card); }
    void clearCardsValues() { values_.clear(); }
    // Shows the values, as far as there are cards; bit i turns value i face up.
    void update(std::uint64_t mask);

    void setHighlight(bool on);
    void hide();
    void resetCardsScale();
    const std::string& name() const { return name_; }

private:
    engine::Weak<engine::Node> parent_;
    int count_ = 0;
    float spacing_ = 0;
    std::string name_;
    std::vector<engine::Ref<CMyCard>> cards_;
    std::vector<int> values_;
};
