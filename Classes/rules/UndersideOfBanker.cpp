/*
 * Plays for the peasant whose partner moves before the landlord does. Leading and following are
 * two ordered lists of rules, and the first rule with an answer ends the search, so the order of a
 * list is its policy. Rules of its own look into the partner's hand, to feed him a low card, bomb
 * for him or stay out of his way; the remaining ones are inherited.
 */
#include "UndersideOfBanker.h"

namespace rules {

Cards UndersideOfBanker::lead() {
    // The class is named because inherited rules are pointers to members of a base class and must
    // be converted to this one.
    return decide<UndersideOfBanker>({
        &UndersideOfBanker::playWholeHand,
        &UndersideOfBanker::playPairOfThree,
        &UndersideOfBanker::playRocketThenRest,
        &UndersideOfBanker::playLowCardOfLastFour,
        &UndersideOfBanker::playAllButBombs,
        &UndersideOfBanker::playFourAgainstLandlord,
        &UndersideOfBanker::feedPartner,
        &UndersideOfBanker::playLineButOneCard,
        &UndersideOfBanker::playAllButOneCard,
        &UndersideOfBanker::playOutHand,
        &UndersideOfBanker::playPairForPartner,
        &UndersideOfBanker::playGoodGroup,
        &UndersideOfBanker::playLowGroup,
    });
}

Cards UndersideOfBanker::follow() {
    return decide<UndersideOfBanker>({
        &UndersideOfBanker::playLastBomb,
        &UndersideOfBanker::playRocketThenRest,
        &UndersideOfBanker::playBombThenRest,
        &UndersideOfBanker::playBombForPartner,
        &UndersideOfBanker::playWholeHand,
        &UndersideOfBanker::playPairAgainstLastCard,
        &UndersideOfBanker::passForPartner,
        &UndersideOfBanker::playOutHand,
        &UndersideOfBanker::playOverPartnersCheaply,
        &UndersideOfBanker::playBestAnswer,
        &UndersideOfBanker::playHighSingle,
        &UndersideOfBanker::playForHelplessPartner,
        &UndersideOfBanker::playBombOrPass,
    });
}

Answer UndersideOfBanker::feedPartner() {
    const Play partnersLast = playOf(handOf(partner_));
    const Cards pairs = allPairs(hand_);
    // The partner's whole hand is one card. If he holds a 9, a lowest card of 5 is led, while a
    // lowest card of 9 would not let him out.
    if (partnersLast.type == enumCardTypeSingle && value(hand_.back()) < partnersLast.value)
        return Cards{hand_.back()};
    const bool lowPair = !pairs.empty() && value(pairs.back()) < partnersLast.value;
    return partnersLast.type == enumCardTypePair && lowPair ? Answer(pairs.from(pairs.size() - 2)) : noAnswer;
}

Answer UndersideOfBanker::playAllButOneCard() {
    // The first test leaves out the highest card, the second the lowest, as the hand runs from
    // high to low.
    return playAllButOne(!canAnswerInKind(landlord_, hand_.from(1)),
                         isPlainPlay(hand_.first(hand_.size() - 1)));
}

Answer UndersideOfBanker::playLowGroup() {
    return playLowGroupFrom(0, Cards{singles_.empty() ? hand_.back() : singles_.back()});
}

Answer UndersideOfBanker::playBombForPartner() {
    const Play partnersLast = playOf(handOf(partner_));
    const Cards pairs = allPairs(hand_);
    const bool canFeed =
        partnersLast.type == enumCardTypeSingle ||
        (partnersLast.type == enumCardTypePair && !pairs.empty() && value(pairs.back()) < 11);
    return canFeed && !plays_.bombs().empty() ? Answer(plays_.bombs().back()) : noAnswer;
}

Answer UndersideOfBanker::passForPartner() {
    // A pass here is an answer and stops the list, whereas noAnswer lets the next rule try.
    return partnerCanFinish() || beats(playOf(handOf(partner_)), turnPlay_) ? Answer(pass) : noAnswer;
}

Answer UndersideOfBanker::playOverPartnersCheaply() {
    return playOverPartner([](const Shortlist::Entry&) { return false; });
}

Answer UndersideOfBanker::playForHelplessPartner() {
    return countOf(landlord_) < 5 && !canAnswerInKind(partner_, turn_.cards) ? playFewestSingles() : noAnswer;
}

}  // namespace rules
