/*
 * Chooses the landlord's cards, with one list of tries for opening a trick and another for
 * following. Each try defined here looks at the hand, and often at what the peasants hold, and
 * returns either a play or noAnswer. The candidates come from lists that run from high to low, and
 * several tries compare them by how many single cards would be left over.
 */
#include "BankerOutCard.h"

namespace rules {

// playLowGroup stands at the end because it finds a card for any hand that is not empty.
Cards BankerOutCard::lead() {
    return decide<BankerOutCard>({
        &BankerOutCard::playOutHand,
        &BankerOutCard::playUnderLastCard,
        &BankerOutCard::playLineButOneCard,
        &BankerOutCard::playRocketThenRest,
        &BankerOutCard::playWholeHand,
        &BankerOutCard::playAllButOneCard,
        &BankerOutCard::playGoodGroup,
        &BankerOutCard::playSafeSingle,
        &BankerOutCard::playLowGroup,
    });
}

Cards BankerOutCard::follow() {
    return decide<BankerOutCard>({
        &BankerOutCard::playLastBomb,
        &BankerOutCard::playRocketThenRest,
        &BankerOutCard::playBombThenRest,
        &BankerOutCard::playOutHand,
        &BankerOutCard::playBombOrPass,
        &BankerOutCard::playBestAnswer,
        &BankerOutCard::playHighSingle,
        &BankerOutCard::playFewestSingles,
    });
}

Answer BankerOutCard::playUnderLastCard() {
    for (int peasant : opponents_) {
        const bool rocketAndTwo = hand_.size() == 4 && startsWithRocket(hand_);
        if (rocketAndTwo && hasOneCard(peasant) && value(hand_[2]) < topOf(peasant)) return hand_.part(2, 1);
        if (const Answer four = AnalyseFourCardType(peasant)) return four;
    }
    return noAnswer;
}

Answer BankerOutCard::playAllButOneCard() {
    if (hand_.size() < 2) return noAnswer;
    const Cards withoutTop = hand_.from(1), withoutLowest = hand_.first(hand_.size() - 1);
    // Hands with bombs, or whose upper cards form a play with wings, are left to playAllButBombs.
    if (hasWings(playOf(withoutLowest).type) || !allBombs(hand_).empty()) return playAllButBombs();

    const auto canBeBombed = [&](const Cards& play) {
        return anyPeasant([&](int seat) { return canBomb(seat, play); });
    };
    // A play nobody can answer or bomb keeps the lead, and the one card left then goes out next.
    for (const Cards& play : {withoutTop, withoutLowest}) {
        const bool canBeBeaten = anyPeasant([&](int seat) { return canAnswerInKind(seat, play); });
        if (isPlainPlay(play) && !canBeBeaten && !canBeBombed(play)) return play;
    }
    if (!isPlainPlay(withoutTop) || canBeBombed(withoutTop)) return noAnswer;
    // Here the rest can be beaten. With K 7 7, K goes first if no peasant holds anything higher;
    // otherwise 7 7 is led and K kept.
    const bool isHighest = !anyPeasant([&](int seat) { return topOf(seat) > topValue(hand_); });
    return isHighest ? hand_.first(1) : withoutTop;
}

Answer BankerOutCard::playGoodGroup() {
    const Groups groups(hand_);
    // In such a hand a pair could only come from breaking a triple, so pairs are skipped below.
    const bool triplesAndSingles = groups.exactly(3) && !groups.exactly(2) && !groups.exactly(4);
    // Singles run from high to low, so this looks at the second lowest. While two low ones wait,
    // pairs above 10 are held back.
    const bool lowSinglesWait = singles_.size() >= 2 && value(singles_[singles_.size() - 2]) <= 9;

    Shortlist list;
    for (int type : {enumCardTypePair, enumCardTypeStraight, enumCardTypePairStraight,
                     enumCardTypeTripleStraight, enumCardTypeTripleWithSingle, enumCardTypeTripleWithPair}) {
        if (type == enumCardTypePair && triplesAndSingles) continue;
        Cards highest;  // of this length: what can answer it counts for all
        for (const Cards& play : plays_[type]) {
            if (play.size() != highest.size()) highest = play;
            if (isTooHigh(type, play)) continue;
            if (type == enumCardTypePair && topValue(play) > 10 && lowSinglesWait) continue;
            // A peasant counts if his answer would leave him at most one card; against a pair that
            // means three cards or fewer.
            const bool letsPeasantOut = anyPeasant(
                [&](int seat) { return countOf(seat) <= play.size() + 1 && canAnswerInKind(seat, highest); });
            if (letsPeasantOut) continue;

            const bool line = type == enumCardTypeStraight || type == enumCardTypePairStraight;
            // Cards above the ace are saved, and so are groups topped by aces, while a line may
            // end in an ace. The limit falls away when the play empties the hand.
            const bool tooGood =
                std::any_of(play.begin(), play.end(), [](Card card) { return value(card) > ace; }) ||
                (!line && topValue(play) == ace);
            if (tooGood && play.size() < hand_.size()) continue;
            list.enter(singlesAfter(play), type, play);
        }
    }
    // Holds back when even the best play adds three or more singles and no peasant is nearly out.
    // With one single now, a play that leaves four is refused and one that leaves three is made.
    const bool canWait = singles_.size() + 2 < list.fewestSingles() &&
                         !anyPeasant([&](int seat) { return countOf(seat) <= 3; });
    return list.empty() || canWait ? noAnswer : Answer(list.lowest());
}

Answer BankerOutCard::playSafeSingle() {
    Answer lowestSafe;
    if (singles_.empty()) return noAnswer;
    // Walks down from the highest card and keeps the last one that passes. With K 9 5 against a
    // last card of 8, K and 9 pass and 5 stops the loop, so 9 is led. If no peasant is down to one
    // card, the first card stops it and the answer stays empty.
    for (Card card : hand_) {
        if (!anyPeasant([&](int seat) { return hasOneCard(seat) && value(card) >= topOf(seat); })) break;
        lowestSafe = Cards{card};
    }
    return lowestSafe;
}

Answer BankerOutCard::playLowGroup() {
    const PlayLists leads = lowLeads();
    Shortlist list;
    for (int type = enumCardTypeSingle; type <= enumCardTypeTripleWithPair; ++type) {
        if (type == enumCardTypeTriple) continue;
        for (const Cards& play : leads[type]) {
            const bool letsPeasantOut =
                anyPeasant([&](int seat) { return beats(playOf(handOf(seat)), playOf(play)); });
            if (!letsPeasantOut && !isTooHigh(type, play)) list.enter(singlesAfter(play), type, play);
        }
    }
    if (!list.empty()) return list.lowest();
    // From here on something must be led, even if it breaks up a group.
    if (singles_.empty()) return Cards{hand_.back()};
    const bool lowestIsSafe = singles_.size() == 1 || !anyPeasant([&](int seat) { return hasOneCard(seat); });
    // With singles 10 7 4 and a peasant on his last card, 7 is led, as the 4 is the easiest to
    // beat.
    return singles_.part(singles_.size() - (lowestIsSafe ? 1 : 2), 1);
}

Answer BankerOutCard::playBombOrPass() {
    // The seats 0, 1 and 2 add up to 3, so taking off two of them leaves the third.
    const int otherPeasant = 3 - seat_ - turn_.seat;
    return shortlist().empty() ? playLowestBomb(otherPeasant) : noAnswer;
}

Answer BankerOutCard::playBestAnswer() { return playBestAgainst(turn_.seat, 2); }

Answer BankerOutCard::playHighSingle() { return playHighSingleAgainst(turn_.seat); }

}  // namespace rules
