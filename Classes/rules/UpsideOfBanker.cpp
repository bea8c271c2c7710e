/*
 * Plays for the peasant who moves just before the landlord, so a card chosen here is the one the
 * landlord must beat next. The constructor lists the landlord's loose singles once, and several
 * rules use the low ones among them as a floor: playing at or above it keeps him from shedding
 * them cheaply. As in the other seats, lead and follow go through their rules in order and stop at
 * the first answer.
 */
#include "UpsideOfBanker.h"

#include "Looseness.h"

namespace rules {

// The base is built first, so the landlord's seat and hand can be read here.
UpsideOfBanker::UpsideOfBanker(const OpenTable& table, const Turn& turn)
    : Peasant(table, table.beforeLandlord(), turn), landlordsSingles_(looseSingles(handOf(landlord_))) {}

Cards UpsideOfBanker::lead() {
    return decide<UpsideOfBanker>({
        &UpsideOfBanker::playWholeHand,
        &UpsideOfBanker::playTopSingle,
        &UpsideOfBanker::playPairOfThree,
        &UpsideOfBanker::playOutHand,
        &UpsideOfBanker::playRocketThenRest,
        &UpsideOfBanker::playLowCardOfLastFour,
        &UpsideOfBanker::playFourAgainstLandlord,
        &UpsideOfBanker::playLineButOneCard,
        &UpsideOfBanker::playAllButBombs,
        &UpsideOfBanker::playAllButOneCard,
        &UpsideOfBanker::playPairForPartner,
        &UpsideOfBanker::playGoodGroup,
        &UpsideOfBanker::playLowGroup,
    });
}

Cards UpsideOfBanker::follow() {
    // playTopSingle leads the list because a landlord with one card could go out on the next move.
    // The last rule takes whatever the others leave undecided.
    return decide<UpsideOfBanker>({
        &UpsideOfBanker::playTopSingle,
        &UpsideOfBanker::playLastBomb,
        &UpsideOfBanker::playRocketThenRest,
        &UpsideOfBanker::playRestOrBomb,
        &UpsideOfBanker::playWholeHand,
        &UpsideOfBanker::playPairAgainstLastCard,
        &UpsideOfBanker::passForPartner,
        &UpsideOfBanker::playOutHand,
        &UpsideOfBanker::playAgainstFewCards,
        &UpsideOfBanker::playAboveLandlordsSingles,
        &UpsideOfBanker::playOverPartnersSingle,
        &UpsideOfBanker::playBestAnswer,
        &UpsideOfBanker::playHighSingle,
        &UpsideOfBanker::playBombOrPass,
    });
}

Answer UpsideOfBanker::playTopSingle() {
    // With nothing but loose singles in hand, the top card gives the landlord's last card the
    // least chance.
    if (!hasOneCard(landlord_) || singles_.size() != hand_.size()) return noAnswer;
    const bool following = !turn_.cards.empty();
    if (following && (turnPlay_.type != enumCardTypeSingle || topValue(hand_) <= turnPlay_.value))
        return noAnswer;
    return hand_.first(1);
}

Answer UpsideOfBanker::playAllButOneCard() {
    const Cards withoutTop = hand_.from(1);
    if (playOf(withoutTop) && !isPlainPlay(withoutTop)) return noAnswer;
    // The landlord's bombs are what counts here, not his answers in kind. The second test accepts
    // a four with two others as well, since it asks for a play of any kind.
    return playAllButOne(!canBomb(landlord_, withoutTop), bool(playOf(hand_.first(hand_.size() - 1))));
}

Answer UpsideOfBanker::playLowGroup() {
    Cards fallback{hand_.back()};
    // Against a landlord with one card the highest loose single is offered, otherwise the lowest.
    if (!singles_.empty()) fallback = {hasOneCard(landlord_) ? singles_.front() : singles_.back()};
    return playLowGroupFrom(landlordsSingle(9), fallback);
}

Answer UpsideOfBanker::playRestOrBomb() {
    const Cards bombs = allBombs(hand_), rest = hand_.without(bombs);
    if (bombs.empty() || turn_.seat != landlord_ || !playOf(rest)) return noAnswer;

    // The top cards of the rest, as many as the turn has: from a straight of 5 to 10 against five
    // cards, this is 6 to 10.
    const Cards answer = rest.first(turn_.cards.size());
    const bool sameType = playOf(rest).type == turnPlay_.type && beats(playOf(answer), turnPlay_);
    // If the landlord holds exactly as many cards as he just played, he might go out with another
    // such play, so a bomb is used instead.
    if (sameType && countOf(landlord_) != turn_.cards.size()) return answer;
    if (turnPlay_.type >= enumCardTypeBomb && topValue(bombs) <= turnTop()) return noAnswer;
    return bombs.first(startsWithRocket(bombs) ? 2 : 4);
}

Answer UpsideOfBanker::passForPartner() {
    // The landlord moves between this player and the partner. The pass is therefore given only if
    // his whole hand cannot beat the turn first.
    const bool partnerIsOut =
        beats(playOf(handOf(partner_)), turnPlay_) && !beats(playOf(handOf(landlord_)), turnPlay_);
    return partnerCanFinish() || partnerIsOut ? Answer(pass) : noAnswer;
}

Answer UpsideOfBanker::playAgainstFewCards() {
    const int type = turnPlay_.type;
    if (countOf(landlord_) > 5 || type == enumCardTypeBomb || answers().empty()) return noAnswer;
    const PlayLists leads = leadsOf(handOf(landlord_));
    const bool landlordWaits = turnTop() <= 9 && !leads[type].empty();
    // A partner's play is left alone unless it is low, up to 9, and the landlord has something of
    // that type to put on it.
    if (turn_.seat != landlord_ && !landlordWaits) return noAnswer;

    const int landlordsBest = leads[type].empty() ? 0 : topValue(leads[type].front());
    Cards best;
    int fewest = 0;
    for (const Cards& answer : answers()) {
        // The answers run from high to low, so the later ones would be too low as well. With a
        // landlord's best pair of 10 and answers of 13, 11 and 8 that leave 1, 1 and 0 singles,
        // the 11 wins: it ties with the 13 and comes later, and the 8 is not reached.
        if (topValue(answer) < landlordsBest) break;
        const int singles = singlesAfter(answer);
        if (!best.empty() && singles > fewest) continue;
        best = answer;
        fewest = singles;
    }
    if (!best.empty()) return best;
    // No answer reaches the landlord's best. A single then goes as high as it can, while other
    // types give up the lowest.
    return type == enumCardTypeSingle ? answers().front() : answers().back();
}

Answer UpsideOfBanker::playAboveLandlordsSingles() {
    if (turnPlay_.type != enumCardTypeSingle || landlordsSingle(10) == 0) return noAnswer;
    // The higher floor is tried first, then his lowest single. If he has 14, 8 and 5 and the turn
    // is a 4, singles of 12, 9 and 6 give the 9. With just a 7 and a 3, nothing reaches 8, and the
    // second round gives the 7.
    for (int floor : {landlordsSingle(10), value(landlordsSingles_.back())})
        for (int i = singles_.size() - 1; i >= 0; --i) {
            const int single = value(singles_[i]);
            if (single > turnPlay_.value && single >= floor && single <= two) return singles_.part(i, 1);
        }
    return noAnswer;
}

Answer UpsideOfBanker::playOverPartnersSingle() {
    const bool landlordCanAnswer = turnPlay_.type == enumCardTypeSingle && !landlordsSingles_.empty() &&
                                   turnTop() <= king && topOf(landlord_) > turnTop();
    const int floor = landlordsSingle(10);
    return playOverPartner([&](const Shortlist::Entry& answer) {
        // The answer must also leave fewer loose singles than there are now. A floor of 0, when he
        // has no low single, lets any top card through.
        return landlordCanAnswer && topValue(answer.cards) >= floor && answer.singles < singles_.size();
    });
}

int UpsideOfBanker::landlordsSingle(int limit) const {
    // The second lowest is preferred, as it makes the higher floor. From 14, 12 and 6 with a limit
    // of 10, the 12 is too high and the result is 6. A list of one skips the first round, and an
    // empty one gives 0.
    for (int fromLowest : {2, 1}) {
        const int place = landlordsSingles_.size() - fromLowest;
        if (place >= 0 && value(landlordsSingles_[place]) <= limit) return value(landlordsSingles_[place]);
    }
    return 0;
}

}  // namespace rules
