#include "CCardSelectLayer.h"

#include <algorithm>
#include <array>
#include <limits>

#include "Cards.h"
#include "DouDiZhuGameLogic.h"

namespace {

using Logic = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;

// A list of cards as the rules take it. They refuse one that is too long.
struct Bytes {
    explicit Bytes(const std::vector<int>& cards) : all(cards.begin(), cards.end()) {}
    const signed char* data() const { return all.data(); }
    signed char count() const {
        return static_cast<signed char>(
            std::min<std::size_t>(all.size(), std::numeric_limits<signed char>::max()));
    }
    std::vector<signed char> all;
};

class ClassicRules : public HandRules {
public:
    int valueOf(int card) const override { return Logic::GetCardLogicValue(static_cast<signed char>(card)); }

    bool isPlay(const Cards& cards) const override {
        const Bytes play(cards);
        return Logic::GetCardType(play.data(), play.count()) != rules::enumCardTypeInvalid;
    }

    bool beats(const Cards& cards, const Cards& toBeat) const override {
        const Bytes play(cards), last(toBeat);
        return Logic::CompareCard(last.data(), play.data(), last.count(), play.count());
    }

    Cards search(const Cards& hand, const Cards& toBeat) const override {
        const Bytes held(hand), last(toBeat);
        GAME_LOGIC_DOUDIZHU::tagOutCardResult found;
        if (!Logic::SearchOutCard(held.data(), held.count(), last.data(), last.count(), found)) return {};
        return {found.cbResultCard.begin(), found.cbResultCard.begin() + found.cbCardCount};
    }

    Cards straights(const Cards& cards) const override {
        const Bytes marked(cards);
        std::array<signed char, rules::Cards::capacity> lines{};
        signed char count = 0;
        Logic::GetAllLineCard(marked.data(), marked.count(), lines.data(), count);
        return {lines.begin(), lines.begin() + count};
    }
};

}  // namespace

CCardSelectLayer* CCardSelectLayer::create() { return engine::make<CCardSelectLayer>(); }

bool CCardSelectLayer::init() { return OwnHand::init(std::make_unique<ClassicRules>()); }
