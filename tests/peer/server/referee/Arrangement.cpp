/*
 * Deals from a shuffled deck while putting chosen cards where the caller wants them. dealOf()
 * first takes the named cards of all seats and of the bottom, and only then fills up with the
 * rest, so a random card never uses up one that was asked for elsewhere. A wish that can't be met
 * throws std::invalid_argument.
 */
#include "Arrangement.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "DouDiZhuGameLogic.h"
#include "engine/Services.h"

using namespace rules;

namespace {

// Three hands of 17 and a bottom of 3 make 54, so a deal uses up the deck exactly.
constexpr int deckSize = 54, handSize = 17, bottomSize = 3;

Cards takeFrom(std::vector<Card>& pile, std::string_view faces) {
    Cards taken;
    std::istringstream words{std::string(faces)};
    for (std::string word; words >> word;) {
        const auto found = std::ranges::find(pile, face(cardNamed(word)), face);
        if (found == pile.end())
            throw std::invalid_argument("no " + word + " left for " + std::string(faces));
        // Added before the erase, which makes the iterator invalid.
        taken.add(*found);
        pile.erase(found);
    }
    return taken;
}

void fillUp(Cards& cards, int size, std::vector<Card>& pile) {
    if (cards.size() > size) throw std::invalid_argument("more than " + std::to_string(size) + " cards");
    while (cards.size() < size) {
        // The pile is shuffled already, so its front is as random as any other place.
        cards.add(pile.at(0));
        pile.erase(pile.begin());
    }
}

}  // namespace

Card cardNamed(std::string_view face) {
    constexpr std::array<std::string_view, 13> faces{"A", "2", "3",  "4", "5", "6", "7",
                                                     "8", "9", "10", "J", "Q", "K"};
    if (face == "w") return smallJoker;
    if (face == "W") return bigJoker;
    const auto* found = std::ranges::find(faces, face);
    if (found == faces.end()) throw std::invalid_argument("no card is called " + std::string(face));
    // The position plus one: A gives 1, 10 gives 10 and K gives 13.
    return static_cast<Card>(found - faces.begin() + 1);
}

Cards pick(std::string_view faces, const Cards& from) {
    // Works on a copy, so the given cards stay whole, yet a face named twice needs two such cards.
    std::vector<Card> pile(from.begin(), from.end());
    return takeFrom(pile, faces);
}

Deal dealOf(const Arrangement& arrangement) {
    std::vector<Card> deck(deckSize);
    GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::RandCardList(deck.data(), deckSize,
                                                          engine::chance::number(0, 0x7FFFFFFF));
    Deal deal;
    for (int seat = 0; seat < 3; ++seat) deal.hands[seat] = takeFrom(deck, arrangement.seats[seat].cards);
    deal.bottom = takeFrom(deck, arrangement.bottom);
    for (Cards& hand : deal.hands) {
        fillUp(hand, handSize, deck);
        hand = hand.sorted();
    }
    fillUp(deal.bottom, bottomSize, deck);
    return deal;
}
