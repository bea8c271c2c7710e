/*
 * Chooses the cards of the peasant who sits after the landlord and before the partner. Robot calls
 * lead for an opened trick and follow for a reply, and both walk through a fixed list of rules
 * until one answers. The rules here test whether the partner's whole remaining hand is one play,
 * so that he can be let out, and otherwise weigh what the landlord can answer.
 */
#include "UndersideOfBankerOutCard.h"

namespace rules {

Cards UndersideOfBankerOutCard::lead() {
    return decide<UndersideOfBankerOutCard>({
        &UndersideOfBankerOutCard::playWholeHand,
        &UndersideOfBankerOutCard::playPairOfThree,
        &UndersideOfBankerOutCard::playRocketThenRest,
        &UndersideOfBankerOutCard::playLowCardOfLastFour,
        &UndersideOfBankerOutCard::playAllButBombs,
        &UndersideOfBankerOutCard::playFourAgainstLandlord,
        &UndersideOfBankerOutCard::feedPartner,
        &UndersideOfBankerOutCard::playLineButOneCard,
        &UndersideOfBankerOutCard::playAllButOneCard,
        &UndersideOfBankerOutCard::playOutHand,
        &UndersideOfBankerOutCard::playPairForPartner,
        &UndersideOfBankerOutCard::playGoodGroup,
        &UndersideOfBankerOutCard::playLowGroup,
    });
}

Cards UndersideOfBankerOutCard::follow() {
    // Ways to finish this hand come first, then help for the partner, and the costly or doubtful
    // plays last. passForPartner has to stand before playOutHand and the ordinary answers, or they
    // would play over a partner about to go out.
    return decide<UndersideOfBankerOutCard>({
        &UndersideOfBankerOutCard::playLastBomb,
        &UndersideOfBankerOutCard::playRocketThenRest,
        &UndersideOfBankerOutCard::playBombThenRest,
        &UndersideOfBankerOutCard::playBombForPartner,
        &UndersideOfBankerOutCard::playWholeHand,
        &UndersideOfBankerOutCard::playPairAgainstLastCard,
        &UndersideOfBankerOutCard::passForPartner,
        &UndersideOfBankerOutCard::playOutHand,
        &UndersideOfBankerOutCard::playOverPartnersCheaply,
        &UndersideOfBankerOutCard::playBestAnswer,
        &UndersideOfBankerOutCard::playHighSingle,
        &UndersideOfBankerOutCard::playForHelplessPartner,
        &UndersideOfBankerOutCard::playBombOrPass,
    });
}

Answer UndersideOfBankerOutCard::feedPartner() {
    const Play partnersLast = playOf(handOf(partner_));
    const Cards pairs = allPairs(hand_);
    if (partnersLast.type == enumCardTypeSingle && value(hand_.back()) < partnersLast.value)
        return Cards{hand_.back()};
    const bool lowPair = !pairs.empty() && value(pairs.back()) < partnersLast.value;
    // The lowest pair is the last two cards of the list. Against a partner's pair of 10s, a pair
    // of 6s is led and a pair of queens is not.
    return partnersLast.type == enumCardTypePair && lowPair ? Answer(pairs.from(pairs.size() - 2)) : noAnswer;
}

Answer UndersideOfBankerOutCard::playAllButOneCard() {
    return playAllButOne(!canAnswerInKind(landlord_, hand_.from(1)),
                         isPlainPlay(hand_.first(hand_.size() - 1)));
}

Answer UndersideOfBankerOutCard::playLowGroup() {
    // A loose single is preferred to the lowest card, which may belong to a pair or a longer
    // group.
    return playLowGroupFrom(0, Cards{singles_.empty() ? hand_.back() : singles_.back()});
}

Answer UndersideOfBankerOutCard::playBombForPartner() {
    const Play partnersLast = playOf(handOf(partner_));
    const Cards pairs = allPairs(hand_);
    const bool canFeed =
        partnersLast.type == enumCardTypeSingle ||
        (partnersLast.type == enumCardTypePair && !pairs.empty() && value(pairs.back()) < 11);
    // The last bomb in the list is the lowest, so the higher ones are kept.
    return canFeed && !plays_.bombs().empty() ? Answer(plays_.bombs().back()) : noAnswer;
}

Answer UndersideOfBankerOutCard::passForPartner() {
    return partnerCanFinish() || beats(playOf(handOf(partner_)), turnPlay_) ? Answer(pass) : noAnswer;
}

Answer UndersideOfBankerOutCard::playOverPartnersCheaply() {
    // The test says no to each entry, so the decision rests on the conditions of playOverPartner
    // itself.
    return playOverPartner([](const Shortlist::Entry&) { return false; });
}

Answer UndersideOfBankerOutCard::playForHelplessPartner() {
    // This looks at the turn's type alone, so a bomb in the partner's hand does not make him count
    // as able to answer. It applies up to four landlord cards; with five the rule declines.
    return countOf(landlord_) < 5 && !canAnswerInKind(partner_, turn_.cards) ? playFewestSingles() : noAnswer;
}

}  // namespace rules
