/*
 * Holds the rules from which the seats build their strategies. The constructor works out the hand,
 * its loose singles and the possible plays once, and the rules read these without changing them.
 * Each rule returns cards, a pass, or noAnswer to hand the decision on, so a rule may rely on the
 * earlier ones of a list having declined. Most choices weigh how many loose singles a play leaves
 * against the high cards it spends.
 */
#include "Strategy.h"

#include "Looseness.h"
#include "PlayOut.h"

namespace rules {

namespace {

// What it costs to open with a play that would win a trick later.
int priceOfLeading(const Cards& play) {
    const int top = value(play.front());
    return top < two ? 0 : top == two ? 2 : 3;
}

}  // namespace

// The entry found is overwritten, not moved down, so the counts stay in rising order and a tie
// goes to the later candidate. Entering plays that leave 3, 1 and 2 singles ends with 1 and 2: the
// 1 took the place of the 3.
void Shortlist::enter(int singles, int type, const Cards& cards) {
    const Entry entry{singles, type, cards};
    const auto place =
        std::find_if(entries_.begin(), entries_.end(), [&](const Entry& e) { return e.singles >= singles; });
    if (place != entries_.end()) *place = entry;
    if (singles <= best_.singles) best_ = entry;
}

// Needs a list with at least one candidate, since the first card of the best one is read.
Cards Shortlist::lowest() const {
    Cards lowest = best_.cards;
    for (const Entry& entry : entries_)
        if (entry.type == best_.type && entry.singles <= best_.singles &&
            value(entry.cards.front()) < value(lowest.front()))
            lowest = entry.cards;
    return lowest;
}

// The members are set in the order of their declaration, and plays_ comes last because it needs
// hand_ and turnPlay_. The table is copied, so later changes to the caller's table do not reach
// this object. The rules count on a hand sorted from high to low: front is the top card, back the
// lowest.
Strategy::Strategy(const OpenTable& table, int seat, const Turn& turn)
    : table_(table),
      seat_(seat),
      opponents_(table.opponentsOf(seat)),
      hand_(table.hands[seat]),
      singles_(looseSingles(hand_)),
      turn_(turn),
      turnPlay_(playOf(turn.cards)),
      plays_(turn.cards.empty() ? leadsOf(hand_) : answersOf(hand_, turnPlay_)) {}

Answer Strategy::playWholeHand() {
    if (!isPlainPlay(hand_)) return noAnswer;
    if (!turn_.cards.empty() && !beats(playOf(hand_), turnPlay_)) return noAnswer;
    return hand_;
}

// The line must be all cards but one and also form one play of its type: 3 4 5 6 7 with a king
// qualifies, as five of six cards.
Answer Strategy::playLineButOneCard() {
    const std::pair<Cards, EnumDouDiZhuCardType> lines[] = {{allLines(hand_), enumCardTypeStraight},
                                                            {allTriples(hand_), enumCardTypeTripleStraight},
                                                            {allPairs(hand_), enumCardTypePairStraight}};
    for (const auto& [line, type] : lines)
        if (line.size() == hand_.size() - 1 && playOf(line).type == type) return line;
    return noAnswer;
}

// The bombs stay in hand for the next turns. A hand without bombs is left to the other rules.
Answer Strategy::playAllButBombs() {
    const Cards bombs = allBombs(hand_), rest = hand_.without(bombs);
    return !bombs.empty() && playOf(rest) ? Answer(rest) : noAnswer;
}

Answer Strategy::AnalyseFourCardType(int opponent) const {
    const Groups groups(hand_);
    const Cards jokers = startsWithRocket(hand_) ? hand_.first(2) : Cards{};
    const Cards singles = hand_.ofEach(groups.exactly(1), 1).without(jokers);
    const ValueSet fours = groups.exactly(4);
    if (!hasOneCard(opponent) || fours == 0 || groups.exactly(3) != 0) return noAnswer;
    // Jokers are not among these singles. With 9, 7 and 4 against a last card of 11, the 7 and 4
    // go along and the 9 stays; a 12 in place of the 9 would stop the rule, for it is not below
    // the 11.
    if (singles.size() < 2 || singles.size() > 3 || topValue(singles) >= topOf(opponent)) return noAnswer;
    Cards play = hand_.ofEach(fours, 4);
    play = play.from(play.size() - 4);
    play.add(singles.from(singles.size() - 2));
    return play;
}

// Prices each possible play, then tries them from the cheapest until PlayOut reports success. The
// candidates point into plays_, which must not change while they are in use.
Answer Strategy::playOutHand() {
    struct Candidate {
        int price;
        const Cards* cards;
    };
    const bool leading = turn_.cards.empty();
    std::vector<Candidate> candidates;
    for (int type = enumCardTypeSingle; type <= PlayLists::types; ++type)
        for (const Cards& play : plays_[type]) {
            // The price is the number of loose singles left, plus a charge for strength spent. A
            // four that leaves one single costs 1 + 4 = 5; leading a two that leaves one costs 1 +
            // 2 = 3, so the two is tried first.
            int price = singlesAfter(play);
            if (price >= Shortlist::unlisted) continue;
            if (type == enumCardTypeBomb)
                price += play.size() == 4 ? 4 : 5;
            else if (leading)
                price += priceOfLeading(play);
            candidates.push_back({price, &play});
        }
    // The cheapest that works; of equal ones the last.
    std::reverse(candidates.begin(), candidates.end());
    // The stable sort keeps the reversed order among equal prices. Prices 2, 1, 2 for A, B, C are
    // thus tried as B, C, A.
    std::stable_sort(candidates.begin(), candidates.end(),
                     [](const Candidate& a, const Candidate& b) { return a.price < b.price; });
    PlayOut playOut(table_, seat_, leading ? PlayOut::cautious : PlayOut::daring);
    for (const Candidate& candidate : candidates)
        if (playOut.TestOutAllCard(*candidate.cards)) return *candidate.cards;
    return noAnswer;
}

Answer Strategy::playRocketThenRest() {
    if (startsWithRocket(hand_) && isPlainPlay(hand_.from(2))) return hand_.first(2);
    return noAnswer;
}

Answer Strategy::playLastBomb() {
    // The listed bombs already beat the turn, so comparing sizes is enough.
    const bool isBomb = !plays_.bombs().empty() && plays_.bombs().front().size() == hand_.size();
    return isBomb ? Answer(hand_) : noAnswer;
}

Answer Strategy::playBombThenRest() {
    const Cards bombs = allBombs(hand_), rest = hand_.without(bombs);
    const bool againstOpponent = std::count(opponents_.begin(), opponents_.end(), turn_.seat) > 0;
    if (bombs.empty() || !againstOpponent) return noAnswer;

    const bool restIsPlay{playOf(rest)};
    const bool restIsHigh =
        rest.size() == 2 && std::all_of(opponents_.begin(), opponents_.end(),
                                        [&](int seat) { return topValue(rest) > topOf(seat); });
    // Two high cards that are no play count only when nothing of the turn's type can answer it.
    if (!restIsPlay && !(restIsHigh && answers().empty())) return noAnswer;
    if (turnPlay_.type >= enumCardTypeBomb && topValue(bombs) <= turnTop()) return noAnswer;

    if (startsWithRocket(bombs)) return bombs.first(2);
    const bool highestBomb = std::all_of(opponents_.begin(), opponents_.end(), [&](int seat) {
        return topValue(allBombs(handOf(seat))) < topValue(bombs);
    });
    // The four goes out if no opponent holds an equal or higher bomb; one without bombs counts as
    // 0. Otherwise it goes only if the rest cannot beat the turn, as a rest that can may be played
    // by a later rule.
    return highestBomb || !beats(playOf(rest), turnPlay_) ? Answer(bombs.first(4)) : noAnswer;
}

// Picks the answer with the lowest top card among those that leave few enough loose singles. Then
// it checks whether a joker is worth spending on it.
Answer Strategy::playBestAgainst(int player, int margin) {
    const Shortlist list = shortlist();
    // Two limits at once: margin more singles than now, and the best count on the list, with one
    // extra for types with wings. With 3 singles now, margin 1, a best of 2 and wings, the limit
    // is min(4, 3) = 3.
    const int most =
        std::min(singles_.size() + margin, list.fewestSingles() + (hasWings(turnPlay_.type) ? 1 : 0));
    const bool canBeBeaten = turnTop() < topOf(player);
    const bool sparesHighCards = canBeBeaten && turnTop() < king && countOf(player) > 3 && hand_.size() > 4;

    Shortlist::Entry best;
    for (const Shortlist::Entry& entry : list.entries()) {
        const Cards& answer = entry.cards;
        if (answer.empty() || entry.singles > most) continue;
        if (!best.cards.empty() && topValue(answer) >= topValue(best.cards)) continue;
        const bool wasteful =
            hasHighWings(answer) || (sparesHighCards && answer.size() >= 2 && topValue(answer) > ace);
        // High cards are no waste when the answer empties the hand.
        if (!wasteful || answer.size() == hand_.size()) best = entry;
    }
    if (best.cards.empty()) return noAnswer;

    const bool joker = topValue(best.cards) > two;
    if (joker && startsWithRocket(hand_) && playsWholeRocket(best)) return plays_.bombs().back();
    // A lone joker is held back while the hand is still long, the turn is below a two and the
    // player could still beat it.
    if (joker && canBeBeaten && turnTop() < two && hand_.size() > 5) return noAnswer;
    return best.cards;
}

// Takes the first two cards for the jokers, so the caller checks startsWithRocket first.
bool Strategy::playsWholeRocket(const Shortlist::Entry& joker) const {
    const Cards rest = hand_.from(2);
    const bool nearTheEnd = !rest.empty() && rest.size() <= 4 && topValue(rest) > king;
    return playOf(rest) || nearTheEnd || (joker.singles < 2 && topValue(rest) > 10);
}

Answer Strategy::playHighSingleAgainst(int player) {
    if (turnPlay_.type != enumCardTypeSingle) return noAnswer;
    const int played = turnTop(), top = topOf(player);
    // This fails only when the card played is exactly one below the player's top, is no ace, and
    // he has more than five cards: a 12 against a top of 13, for instance.
    const bool worthIt = played == ace || played >= top || played < top - 1 || countOf(player) <= 5;
    const Cards higher = hand_.ofEach(above(std::max(played, ace)), 4);
    return worthIt && !higher.empty() ? Answer(higher.from(higher.size() - 1)) : noAnswer;
}

// Ends the decision either way: without a bomb, or without a good reason to use it, the result is
// a pass and not noAnswer.
Answer Strategy::playLowestBomb(int other) {
    if (plays_.bombs().empty()) return pass;
    const Cards& bomb = plays_.bombs().back();
    const Cards rest = hand_.without(bomb);
    const int top = topValue(rest), singles = singlesAfter(bomb), turnSeatTop = topOf(turn_.seat);
    const Play last = playOf(handOf(turn_.seat));
    // The landlord looks at whether the hand of the turn's seat is one last play after his own
    // first; a peasant asks the table about the landlord instead.
    const bool firstRound =
        seat_ == table_.landlord ? last && table_.landlordPlays == 1 : table_.landlordLeadsToWin();
    const bool aboveAll =
        std::all_of(opponents_.begin(), opponents_.end(), [&](int seat) { return top >= topOf(seat); });

    const bool restIsPlay{playOf(rest)};
    const bool restIsHigh = singles == 0 && top > topOf(other);
    // The turn's seat could go out with its next play, while its top card is below a two and the
    // rest here has a card at least as high as any opponent's.
    const bool stopsLastPlay =
        last && last.type <= enumCardTypeTripleWithPair && turnSeatTop < two && singles < 2 && aboveAll;
    const bool fewHighCards =
        !rest.empty() && rest.size() <= 4 && top != topValue(bomb) && top > turnSeatTop && top > ace;
    const bool stopsLastCard = hasOneCard(turn_.seat) && atMostOneSingle(rest);
    const bool worthIt =
        restIsPlay || firstRound || restIsHigh || stopsLastPlay || fewHighCards || stopsLastCard;
    return worthIt ? bomb : pass;
}

Answer Strategy::playFewestSingles() {
    if (answers().empty()) return noAnswer;
    Cards best = answers().front();
    int fewest = Shortlist::unlisted;
    for (const Cards& answer : answers()) {
        const int singles = singlesAfter(answer);
        // Equal counts pass this test, so the last of the equal answers wins.
        if (singles > fewest) continue;
        fewest = singles;
        best = answer;
    }
    return best;
}

bool Strategy::isTooHigh(int type, const Cards& play) const {
    if (type < enumCardTypeStraight || type > enumCardTypeTripleWithPair || play.size() == hand_.size())
        return false;
    const int top = topValue(play), low = value(play.back()), size = play.size();
    // Comparing with the lowest cards of the hand shows whether the play would leave low ones
    // behind. In a hand of 8 to 12 with 3, 4 and 5, the straight starts at 8, above the third
    // lowest card, 5, and ends at 12, so it is too high to lead.
    const int secondLowest = value(hand_[hand_.size() - 2]), thirdLowest = value(hand_[hand_.size() - 3]);
    if ((low <= secondLowest && top <= 10) || playOf(hand_.without(play))) return false;

    if (hasWings(type)) return top > 10 && size <= 5 && top > thirdLowest;
    return top > 11 && size <= (type == enumCardTypeStraight ? 6 : 8) && low > thirdLowest;
}

bool Strategy::canAnswerInKind(int seat, const Cards& play) const {
    return hasSameType(Groups(handOf(seat)), playOf(play));
}

bool Strategy::canBomb(int seat, const Cards& play) const {
    return hasBomb(Groups(handOf(seat)), playOf(play));
}

int Strategy::singlesAfter(const Cards& play) const { return AnalyseSinleCardCount(hand_, play); }

PlayLists Strategy::lowLeads() const {
    // A single low card, or none, is too little to choose from, so then the whole hand is used.
    const Cards low = hand_.ofEach(~above(ace), 4);
    return leadsOf(low.size() > 1 ? low : hand_);
}

Shortlist Strategy::shortlist() const {
    Shortlist list;
    // The order matters: where two answers leave equally many singles, the later one replaces the
    // earlier.
    for (const Cards& answer : answers()) list.enter(singlesAfter(answer), turnPlay_.type, answer);
    return list;
}

bool Strategy::hasHighWings(const Cards& play) {
    // The first three cards are the triple, so a triple of twos does not count as wings.
    return play.size() > 3 &&
           std::any_of(play.begin() + 3, play.end(), [](Card card) { return value(card) > ace; });
}

bool Strategy::isPlainPlay(const Cards& cards) {
    const Play play = playOf(cards);
    return play && play.type != enumCardTypeFourWithTwoSingles && play.type != enumCardTypeFourWithTwoPairs;
}

}  // namespace rules
