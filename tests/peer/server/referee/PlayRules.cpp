/*
 * Judges plays and repairs those of computer players, by the classic rules when no wild face is
 * set and by those with wild cards otherwise. mend() measures a choice with allow(), keeps it if
 * it passes and falls back on another play or a pass if not. read() finds what given cards count
 * as when nobody has said so.
 */
#include "PlayRules.h"

#include "Hint.h"
#include "WildHint.h"

using namespace rules;
namespace wild = GAME_LOGIC_LAIZIDOUDIZHU;

namespace {

// The natural cards stay as they are, no wild card becomes a joker, and the whole is a play.
bool isReading(const Laid& play, wild::WildFace face) {
    // What is left once the natural cards are taken out is what the wild ones stand for: if 5 is
    // wild, 3 3 5 counted as 3 3 3 leaves one 3.
    Cards standIns = play.counted;
    if (standIns.size() != play.cards.size()) return false;
    if (!standIns.remove(play.cards.without(face.wildAmong(play.cards)))) return false;
    return standIns.ofEach(above(two), 4).empty() && playOf(play.counted.sorted());
}

}  // namespace

bool PlayRules::allow(const Laid& play, const Cards& toBeat) const {
    const Cards cards = play.cards.sorted();
    if (!wildFace_) return playOf(cards) && (toBeat.empty() || beats(playOf(cards), playOf(toBeat.sorted())));
    const wild::WildFace face(*wildFace_);
    const wild::WildPlay next = wildPlayOf(cards, face);
    if (next.types == 0 || !isReading(play, face)) return false;
    return toBeat.empty() || beats(next, wildPlayOf(toBeat.sorted(), face));
}

int PlayRules::factorOf(const Cards& cards) const {
    if (!wildFace_) return playOf(cards.sorted()).type >= enumCardTypeBomb ? 2 : 1;
    const wild::WildPlay play = wildPlayOf(cards.sorted(), wild::WildFace(*wildFace_));
    // Looked at before the soft bomb, so cards that can be read both ways count 4.
    for (const int type :
         {wild::enumCardTypeHardBomb, wild::enumCardTypeWildBomb, wild::enumCardTypeRocket}) {
        if (play.is(type)) return 4;
    }
    return play.is(wild::enumCardTypeSoftBomb) ? 2 : 1;
}

Laid PlayRules::read(const Cards& cards) const {
    const wild::WildFace face(wildFace_.value_or(0));
    const int wildCards = face.wildAmong(cards).size();
    if (wildCards == 0 || wildCards == cards.size()) return {cards, cards};
    const int types = wildPlayOf(cards.sorted(), face).types;
    // The cards may have several readings, a bit for each. A soft bomb goes first, otherwise the
    // lowest type: bits 0110 give type 1.
    const int type = (types >> wild::enumCardTypeSoftBomb & 1)
                         ? int{wild::enumCardTypeSoftBomb}
                         : std::countr_zero(static_cast<unsigned>(types));
    return {cards, readAs(type, cards, face)};
}

Laid PlayRules::mend(const Cards& choice, const Cards& hand, const Cards& toBeat, bool wantsToBeat) const {
    if (allow({choice, choice}, toBeat)) return {choice, choice};
    // A lead can't be passed, so a refused one falls back on the last card of the hand, which
    // mustn't be empty.
    if (!wildFace_) return toBeat.empty() ? Laid{{hand.back()}, {hand.back()}} : Laid{};
    if (!toBeat.empty() && !wantsToBeat) return {};
    const auto [cards, counted] = wildHint(hand, toBeat.sorted(), wild::WildFace(*wildFace_));
    return {cards, counted};
}
