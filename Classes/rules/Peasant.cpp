/*
 * Proposes moves for a peasant, one idea to a method, and yields noAnswer where the idea does not
 * fit the situation. Passing is a decision of its own, taken mostly to leave the trick to the
 * partner. Leads and answers are largely weighed by the loose singles they would leave in the
 * hand, with limits on how high a card may be spent. Many of the conditions turn on the landlord's
 * open hand, above all on whether he has one card left.
 */
#include "Peasant.h"

#include "PlayOut.h"

namespace rules {

Answer Peasant::playFourAgainstLandlord() { return AnalyseFourCardType(landlord_); }

Answer Peasant::playLowCardOfLastFour() {
    return hand_.size() == 4 && startsWithRocket(hand_) ? Answer(hand_.part(2, 1)) : noAnswer;
}

Answer Peasant::playPairOfThree() {
    const Cards pair = allPairs(hand_);
    return hasOneCard(landlord_) && hand_.size() == 3 && !pair.empty() ? Answer(pair) : noAnswer;
}

Answer Peasant::playPairForPartner() {
    const Cards pairs = allPairs(hand_), partnersPairs = allPairs(handOf(partner_));
    const bool partnerHasPairs =
        countOf(partner_) > 1 && !partnersPairs.empty() && atMostOneSingle(handOf(partner_));
    if (!hasOneCard(landlord_) || !partnerHasPairs || pairs.empty()) return noAnswer;
    // Cards run from high to low, so the last two are the lowest pair. It must stay below the
    // partner's best pair, or he could not take over.
    const Cards lowest = pairs.from(pairs.size() - 2);
    return topValue(lowest) < topValue(partnersPairs) && topValue(lowest) <= king ? Answer(lowest) : noAnswer;
}

Answer Peasant::playGoodGroup() {
    const Play landlordsLast = playOf(handOf(landlord_));
    Shortlist list;
    for (int type = enumCardTypeStraight; type <= enumCardTypeTripleWithPair; ++type)
        for (const Cards& play : plays_[type]) {
            const bool tooGood =
                std::any_of(play.begin(), play.end(), [](Card card) { return value(card) > king; });
            // When the landlord's whole hand is one play of the same type and length but higher,
            // this lead would let him finish.
            const bool letsLandlordOut = landlordsLast.type == type && landlordsLast.count == play.size() &&
                                         topValue(play) < topOf(landlord_);
            if (isTooHigh(type, play) || letsLandlordOut || (tooGood && play.size() < hand_.size())) continue;
            list.enter(singlesAfter(play), type, play);
        }
    // With 2 loose singles now, a best group that leaves 5 is held back (2 + 2 < 5), but one that
    // leaves 4 is played. Once the landlord is down to four cards there is no waiting.
    const bool canWait = singles_.size() + 2 < list.fewestSingles() && countOf(landlord_) > 4;
    return list.empty() || canWait ? noAnswer : Answer(list.lowest());
}

Answer Peasant::playAllButOne(bool withoutTopIsSafe, bool likesWithoutLowest) {
    const Cards withoutTop = hand_.from(1), withoutLowest = hand_.first(hand_.size() - 1);
    if (hand_.size() < 2 || hasWings(playOf(withoutLowest).type)) return noAnswer;
    // If the top card is the big joker, it is led first: a single can then only be beaten by a
    // bomb, and the rest follows as one play. Otherwise the rest is led and the top card kept.
    if (isPlainPlay(withoutTop) && withoutTopIsSafe)
        return hand_.front() == bigJoker ? hand_.first(1) : withoutTop;
    const bool lowestIsSafe =
        !canAnswerInKind(landlord_, withoutLowest) && !canBomb(landlord_, withoutLowest);
    return likesWithoutLowest && lowestIsSafe ? Answer(withoutLowest) : noAnswer;
}

Answer Peasant::playLowGroupFrom(int lowestSingle, const Cards& fallback) {
    const PlayLists leads = lowLeads();
    Shortlist list;
    for (int type = enumCardTypeSingle; type <= enumCardTypeTripleWithPair; ++type) {
        if (type == enumCardTypeTriple) continue;
        for (const Cards& play : leads[type]) {
            const bool badSingle =
                type == enumCardTypeSingle && (hasOneCard(landlord_) || topValue(play) < lowestSingle);
            if (!badSingle && topValue(play) <= 10) list.enter(singlesAfter(play), type, play);
        }
    }
    if (list.empty()) return fallback;
    if (hasOneCard(landlord_)) {
        // A single equal to the landlord's last card is enough, because beating it takes a
        // strictly higher value. Such a single goes before the low groups, and the last one listed
        // is taken.
        Cards safe;
        for (const Cards& single : leads[enumCardTypeSingle])
            if (topValue(single) >= topOf(landlord_)) safe = single;
        if (!safe.empty()) return safe;
    }
    return list.lowest();
}

Answer Peasant::playPairAgainstLastCard() {
    // With one card left the landlord cannot answer a pair, so keeping to pairs shuts him out.
    if (hand_.size() < 2 || !hasOneCard(landlord_) || turnPlay_.type != enumCardTypePair) return noAnswer;
    if (atMostOneSingle(hand_)) {
        if (!answers().empty()) return answers().back();
        const Cards fours = hand_.ofEach(Groups(hand_).exactly(4), 4);
        if (!fours.empty()) return fours.from(fours.size() - 4);
    }
    if (!isPartnersTurn()) return noAnswer;
    const Cards& partners = handOf(partner_);
    const PlayLists leads = leadsOf(partners);
    const auto leavesPairs = [&](const Cards& line) { return atMostOneSingle(partners.without(line)); };
    // Passing also pays when one straight of the partner's would leave him with at most one
    // single.
    for (int type : {enumCardTypeStraight, enumCardTypePairStraight})
        if (std::any_of(leads[type].begin(), leads[type].end(), leavesPairs)) return pass;
    return atMostOneSingle(partners) ? Answer(pass) : noAnswer;
}

bool Peasant::partnerCanFinish() const {
    if (!isPartnersTurn() || canAnswerInKind(landlord_, turn_.cards) || canBomb(landlord_, turn_.cards))
        return false;
    // One object serves all the leads, so hands found hopeless after one lead are not searched
    // again after the next.
    PlayOut playOut(table_, partner_, PlayOut::cautious);
    const PlayLists leads = leadsOf(handOf(partner_));
    for (int type = enumCardTypeSingle; type <= PlayLists::types; ++type)
        for (const Cards& play : leads[type])
            if (playOut.TestOutAllCard(play)) return true;
    return false;
}

Answer Peasant::playBestAnswer() { return playBestAgainst(landlord_, 3); }

Answer Peasant::playHighSingle() { return playHighSingleAgainst(landlord_); }

Answer Peasant::playBombOrPass() { return playLowestBomb(landlord_); }

Answer Peasant::playOverPartner(const std::function<bool(const Shortlist::Entry&)>& worthIt) {
    if (!isPartnersTurn()) return noAnswer;
    const Shortlist list = shortlist();
    if (playOf(handOf(partner_)) || list.empty() || turnPlay_.type >= enumCardTypeBomb) return pass;

    Cards chosen, lowest;
    for (const Shortlist::Entry& entry : list.entries()) {
        if (entry.cards.empty()) continue;
        const int top = topValue(entry.cards);
        // Kept aside from the real choice: it is the fallback for a hand of five cards or fewer
        // when nothing is chosen below.
        if (entry.singles <= list.fewestSingles() && (lowest.empty() || top < topValue(lowest)))
            lowest = entry.cards;
        if (turnPlay_.type >= enumCardTypeTriple && top > 6 && entry.cards.size() <= 5) continue;
        const bool lower = chosen.empty() || top < topValue(chosen);
        // An entry that is worth it replaces the choice even if it is higher; a merely cheap one
        // must be lower than the choice so far.
        if (worthIt(entry) || (lower && isCheap(entry, list))) chosen = entry.cards;
    }
    if (!chosen.empty() || hand_.size() > 5) return chosen;
    return topValue(lowest) <= ace ? lowest : pass;
}

bool Peasant::isCheap(const Shortlist::Entry& answer, const Shortlist& list) const {
    const int top = topValue(answer.cards), singles = singles_.size();
    if (hand_.size() > 5) {
        const bool low = top < 12 || (answer.singles < singles && top < ace);
        // With 3 loose singles now and 2 as the best result, an answer may leave 2, or 3 when the
        // turn has wings.
        const int most = std::min(singles + 2, list.fewestSingles() + (hasWings(turnPlay_.type) ? 1 : 0));
        return answer.singles <= most && low &&
               (!hasHighWings(answer.cards) || answer.cards.size() == hand_.size());
    }
    const bool jokerOnTwo = top > two && turnTop() > ace;
    // A hand of exactly five cards fails both branches, so there only worthIt can choose an
    // answer.
    return hand_.size() <= 4 && answer.singles <= std::min(singles + 3, list.fewestSingles()) && !jokerOnTwo;
}

}  // namespace rules
