#pragma once

#include <optional>

#include "Candidates.h"
#include "OpenTable.h"

namespace rules {

// The last play of the trick; no cards when the robot opens one.
struct Turn {
    Cards cards;
    int seat = 0;
};

// What a rule decides. Nothing: the next rule is asked. No cards: pass.
using Answer = std::optional<Cards>;

inline constexpr std::nullopt_t noAnswer = std::nullopt;
inline const Cards pass;

// Remembers four good candidates and the best of them. A good one leaves few loose singles behind.
class Shortlist {
public:
    static constexpr int unlisted = 20;

    struct Entry {
        int singles = unlisted;
        int type = 0;
        Cards cards;
    };

    // A candidate takes the place of the first entry that is no better.
    void enter(int singles, int type, const Cards& cards);

    bool empty() const { return best_.singles == unlisted; }
    int fewestSingles() const { return best_.singles; }
    const std::array<Entry, 4>& entries() const { return entries_; }

    // Among the entries as good as the best and of its type, the one that begins lowest.
    Cards lowest() const;

private:
    std::array<Entry, 4> entries_;
    Entry best_;
};

// What the three strategies share. Each is a list of rules; the first that has an
// answer decides.
class Strategy {
protected:
    Strategy(const OpenTable& table, int seat, const Turn& turn);

    template <typename Self>
    using Rule = Answer (Self::*)();

    template <typename Self, std::size_t count>
    Cards decide(const Rule<Self> (&rules)[count]) {
        for (const Rule<Self> rule : rules)
            if (const Answer answer = (static_cast<Self*>(this)->*rule)()) return *answer;
        return pass;
    }

    // Rules for opening a trick.
    Answer playWholeHand();
    Answer playLineButOneCard();  // a straight of singles, triples or pairs that leaves one card
    Answer playAllButBombs();     // when that is one play
    // A four with the two lowest singles, against a player whose last card is higher than those.
    Answer AnalyseFourCardType(int opponent) const;

    // Rules for both.
    Answer playOutHand();         // begin a row of plays that nobody can stop
    Answer playRocketThenRest();  // when the rest is one play

    // Rules for following.
    Answer playLastBomb();      // the bomb that is the whole hand
    Answer playBombThenRest();  // when the rest is one play, or a high pair of cards
    Answer playBestAgainst(int player, int margin);
    Answer playHighSingleAgainst(int player);
    Answer playLowestBomb(int other);
    Answer playFewestSingles();

    // Whether both jokers go together where one would do.
    bool playsWholeRocket(const Shortlist::Entry& joker) const;

    // A long play of high cards is held back while lower cards would stay behind.
    bool isTooHigh(int type, const Cards& play) const;

    // How each player stands.
    const Cards& handOf(int seat) const { return table_.hands[seat]; }
    int countOf(int seat) const { return handOf(seat).size(); }
    int topOf(int seat) const { return topValue(handOf(seat)); }
    bool hasOneCard(int seat) const { return countOf(seat) == 1; }
    bool canAnswerInKind(int seat, const Cards& play) const;
    bool canBomb(int seat, const Cards& play) const;

    int singlesAfter(const Cards& play) const;
    PlayLists lowLeads() const;  // without twos and jokers, unless little else is left

    // Answers of the turn's own type, and the best of them.
    const std::vector<Cards>& answers() const { return plays_[turnPlay_.type]; }
    Shortlist shortlist() const;

    int turnTop() const { return topValue(turn_.cards); }

    static int topValue(const Cards& cards) { return cards.empty() ? 0 : value(cards.front()); }
    static bool atMostOneSingle(const Cards& cards) { return sizeOf(Groups(cards).exactly(1)) <= 1; }
    static bool hasWings(int type) {
        return type == enumCardTypeTripleWithSingle || type == enumCardTypeTripleWithPair;
    }
    // A two or a joker among the cards that only go along with a triple or a four.
    static bool hasHighWings(const Cards& play);
    // One play, but no four with two others.
    static bool isPlainPlay(const Cards& cards);

    OpenTable table_;
    int seat_;
    std::vector<int> opponents_;
    Cards hand_;
    Cards singles_;  // those that stay loose
    Turn turn_;
    Play turnPlay_;
    PlayLists plays_;  // leads, or answers to the turn
};

}  // namespace rules
