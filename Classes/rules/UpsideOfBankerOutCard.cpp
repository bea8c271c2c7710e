/*
 * Chooses the cards for the peasant who sits before the landlord, with the landlord's own hand in
 * view. The lists in lead() and follow() hand the choice down: a method that returns noAnswer
 * leaves it to those after it, so their order is the strategy. The landlord's loose singles,
 * gathered once when the object is made, give the floors that stop him from getting rid of low
 * cards.
 */
#include "UpsideOfBankerOutCard.h"

#include "Looseness.h"

namespace rules {

// The base comes first because landlord_ and the hands belong to it. The singles aren't gathered
// again, so an object fits one state of the table.
UpsideOfBankerOutCard::UpsideOfBankerOutCard(const OpenTable& table, const Turn& turn)
    : Peasant(table, table.beforeLandlord(), turn), landlordsSingles_(looseSingles(handOf(landlord_))) {}

Cards UpsideOfBankerOutCard::lead() {
    return decide<UpsideOfBankerOutCard>({
        &UpsideOfBankerOutCard::playWholeHand,
        &UpsideOfBankerOutCard::playTopSingle,
        &UpsideOfBankerOutCard::playPairOfThree,
        &UpsideOfBankerOutCard::playOutHand,
        &UpsideOfBankerOutCard::playRocketThenRest,
        &UpsideOfBankerOutCard::playLowCardOfLastFour,
        &UpsideOfBankerOutCard::playFourAgainstLandlord,
        &UpsideOfBankerOutCard::playLineButOneCard,
        &UpsideOfBankerOutCard::playAllButBombs,
        &UpsideOfBankerOutCard::playAllButOneCard,
        &UpsideOfBankerOutCard::playPairForPartner,
        &UpsideOfBankerOutCard::playGoodGroup,
        &UpsideOfBankerOutCard::playLowGroup,
    });
}

Cards UpsideOfBankerOutCard::follow() {
    // passForPartner stands below the ways to go out with this hand, but above the ordinary
    // answers, which would take the turn from a partner about to finish.
    return decide<UpsideOfBankerOutCard>({
        &UpsideOfBankerOutCard::playTopSingle,
        &UpsideOfBankerOutCard::playLastBomb,
        &UpsideOfBankerOutCard::playRocketThenRest,
        &UpsideOfBankerOutCard::playRestOrBomb,
        &UpsideOfBankerOutCard::playWholeHand,
        &UpsideOfBankerOutCard::playPairAgainstLastCard,
        &UpsideOfBankerOutCard::passForPartner,
        &UpsideOfBankerOutCard::playOutHand,
        &UpsideOfBankerOutCard::playAgainstFewCards,
        &UpsideOfBankerOutCard::playAboveLandlordsSingles,
        &UpsideOfBankerOutCard::playOverPartnersSingle,
        &UpsideOfBankerOutCard::playBestAnswer,
        &UpsideOfBankerOutCard::playHighSingle,
        &UpsideOfBankerOutCard::playBombOrPass,
    });
}

Answer UpsideOfBankerOutCard::playTopSingle() {
    if (!hasOneCard(landlord_) || singles_.size() != hand_.size()) return noAnswer;
    const bool following = !turn_.cards.empty();
    // Equal value isn't enough to follow: on a king another king gives noAnswer.
    if (following && (turnPlay_.type != enumCardTypeSingle || topValue(hand_) <= turnPlay_.value))
        return noAnswer;
    return hand_.first(1);
}

Answer UpsideOfBankerOutCard::playAllButOneCard() {
    const Cards withoutTop = hand_.from(1);
    // Hands run from high to low, so from(1) drops the highest card and first(size - 1) the
    // lowest. Of K 5 5 5 the first leaves 5 5 5, a play, and the second K 5 5, which is none.
    if (playOf(withoutTop) && !isPlainPlay(withoutTop)) return noAnswer;
    return playAllButOne(!canBomb(landlord_, withoutTop), bool(playOf(hand_.first(hand_.size() - 1))));
}

Answer UpsideOfBankerOutCard::playLowGroup() {
    Cards fallback{hand_.back()};
    // Against a landlord with one card the highest loose single goes out instead of the lowest,
    // since a low one would let him finish.
    if (!singles_.empty()) fallback = {hasOneCard(landlord_) ? singles_.front() : singles_.back()};
    return playLowGroupFrom(landlordsSingle(9), fallback);
}

Answer UpsideOfBankerOutCard::playRestOrBomb() {
    const Cards bombs = allBombs(hand_), rest = hand_.without(bombs);
    if (bombs.empty() || turn_.seat != landlord_ || !playOf(rest)) return noAnswer;

    // The rest may be longer than the turn, so its highest cards are taken: 9 8 7 6 5 4 answers 7
    // 6 5 4 3 with 9 8 7 6 5.
    const Cards answer = rest.first(turn_.cards.size());
    const bool sameType = playOf(rest).type == turnPlay_.type && beats(playOf(answer), turnPlay_);
    // If the landlord holds just as many cards as he played, he could go out with a higher play of
    // that length, so a bomb is used instead.
    if (sameType && countOf(landlord_) != turn_.cards.size()) return answer;
    if (turnPlay_.type >= enumCardTypeBomb && topValue(bombs) <= turnTop()) return noAnswer;
    return bombs.first(startsWithRocket(bombs) ? 2 : 4);
}

Answer UpsideOfBankerOutCard::passForPartner() {
    // The partner's whole hand has to beat the turn while the landlord's whole hand doesn't.
    // Passing is an answer here, unlike noAnswer.
    const bool partnerIsOut =
        beats(playOf(handOf(partner_)), turnPlay_) && !beats(playOf(handOf(landlord_)), turnPlay_);
    return partnerCanFinish() || partnerIsOut ? Answer(pass) : noAnswer;
}

Answer UpsideOfBankerOutCard::playAgainstFewCards() {
    const int type = turnPlay_.type;
    if (countOf(landlord_) > 5 || type == enumCardTypeBomb || answers().empty()) return noAnswer;
    const PlayLists leads = leadsOf(handOf(landlord_));
    // The partner's play is topped just when it is no higher than 9 and the landlord has a play of
    // its type.
    const bool landlordWaits = turnTop() <= 9 && !leads[type].empty();
    if (turn_.seat != landlord_ && !landlordWaits) return noAnswer;

    const int landlordsBest = leads[type].empty() ? 0 : topValue(leads[type].front());
    Cards best;
    int fewest = 0;
    for (const Cards& answer : answers()) {
        // Answers come highest first, so the rest are too low as well. An equal one still counts,
        // as the landlord can't beat it with his best. Say that is a jack and A, K, Q and 10 would
        // leave 3, 2, 2 and 1 singles: K replaces A, Q replaces K on the tie, and 10 ends the
        // search.
        if (topValue(answer) < landlordsBest) break;
        const int singles = singlesAfter(answer);
        if (!best.empty() && singles > fewest) continue;
        best = answer;
        fewest = singles;
    }
    if (!best.empty()) return best;
    // Nothing holds the landlord's best: a single then goes as high as it can, other types give up
    // their lowest.
    return type == enumCardTypeSingle ? answers().front() : answers().back();
}

Answer UpsideOfBankerOutCard::playAboveLandlordsSingles() {
    if (turnPlay_.type != enumCardTypeSingle || landlordsSingle(10) == 0) return noAnswer;
    // The lower floor is tried after the higher one fails. With landlord's singles K 8 5 and a 6
    // to beat, Q 9 4 gives 9 at floor 8, while 7 4 gives 7 at floor 5. Jokers are above two and
    // stay in hand.
    for (int floor : {landlordsSingle(10), value(landlordsSingles_.back())})
        for (int i = singles_.size() - 1; i >= 0; --i) {
            const int single = value(singles_[i]);
            if (single > turnPlay_.value && single >= floor && single <= two) return singles_.part(i, 1);
        }
    return noAnswer;
}

Answer UpsideOfBankerOutCard::playOverPartnersSingle() {
    const bool landlordCanAnswer = turnPlay_.type == enumCardTypeSingle && !landlordsSingles_.empty() &&
                                   turnTop() <= king && topOf(landlord_) > turnTop();
    const int floor = landlordsSingle(10);
    return playOverPartner([&](const Shortlist::Entry& answer) {
        // Going over the partner must also leave fewer loose singles than there are now. A floor
        // of 0 rules out no card.
        return landlordCanAnswer && topValue(answer.cards) >= floor && answer.singles < singles_.size();
    });
}

int UpsideOfBankerOutCard::landlordsSingle(int limit) const {
    // With K 8 5 and a limit of 9 this gives 8; with K Q 5 the queen is too high and 5 is taken. A
    // lone single makes the first place -1, which is skipped.
    for (int fromLowest : {2, 1}) {
        const int place = landlordsSingles_.size() - fromLowest;
        if (place >= 0 && value(landlordsSingles_[place]) <= limit) return value(landlordsSingles_[place]);
    }
    return 0;
}

}  // namespace rules
