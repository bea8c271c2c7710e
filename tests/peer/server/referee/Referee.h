#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "Arrangement.h"
#include "GamePeer.h"
#include "OpenTable.h"
#include "PlayRules.h"

// The same in all three games.
struct Room {
    std::int64_t baseScore, leastChips, mostChips;
    std::int64_t cap;  // the most that a farmer wins or loses in a hand
    std::uint32_t players;
    bool isOpen = true, isForTest = false;
};

// In what a server may differ and still keep to the protocol.
struct Manners {
    static constexpr int usualSeat = 2;

    int playerSeat = usualSeat;
    bool isSparing = false;  // leaves out what an event needn't say
    bool isHasty = false;    // deals and lets its computer players answer at once, whatever the client shows
};

// Runs the hands of one table, for the player and two computer players: deals,
// checks every play, plays for who asks for it or doesn't answer, and settles the
// accounts. How the landlord is found is left to its heirs.
//
// What all games have in common is told in the messages of the wild-card game:
// the others have the same numbers, and skip the fields that they lack.
class Referee {
public:
    static constexpr int nobody = -1;

    struct Seating {
        GamePeer& server;
        int game;
        Room room;
        std::array<Account*, 3> accounts;
        const Arrangement& arrangement;  // is read at every deal
        Manners manners;
    };

    virtual ~Referee() = default;

    void dealIn(double seconds);
    // What the player does. Out of turn or against the rules, nothing happens.
    void hear(const GameServer::GameServerLogicData& action);

    virtual std::string tableRules() const = 0;
    // How the hand stands, for a player who comes back.
    virtual std::string scene() const = 0;
    bool isPlayerAway = false;  // he hears nothing until he has asked for that

    // ---- What a test may look at -------------------------------------------

    enum class Phase { Waiting, Calling, Robbing, Doubling, Playing };  // classic bids are calls
    Phase phase() const { return phase_; }
    bool isRunning() const { return phase_ != Phase::Waiting; }
    bool isOver() const { return !isRunning() && landlord_ != nobody; }
    int current() const { return current_; }
    int turnNumber() const { return turnNumber_; }  // another one whenever somebody is asked
    int landlord() const { return landlord_; }
    int times() const { return times_; }
    const rules::Cards& hand(int seat) const { return open_.hands.at(static_cast<std::size_t>(seat)); }
    const rules::Cards& bottom() const { return bottom_; }
    rules::Card wildCard() const { return wildCard_; }  // -1 for none
    rules::Cards playToBeat() const { return lastSeat_ == current_ ? rules::Cards{} : lastPlay_.cards; }
    // Actions of the player that came to nothing; a sound client causes none.
    int refusals() const { return refusals_; }
    const Seating& seating() const { return seating_; }

protected:
    static constexpr int playSeconds = 20, decisionSeconds = 12, readySeconds = 10;
    static constexpr int next(int seat) { return (seat + 2) % 3; }
    int playerSeat() const { return seating_.manners.playerSeat; }
    std::array<int, 2> computerSeats() const { return {next(playerSeat()), next(next(playerSeat()))}; }

    struct Codes {
        int askForAutoPlay, autoPlayChanged;
    };
    Referee(Seating seating, Codes codes) : seating_(seating), codes_(codes) {}

    // ---- What differs ------------------------------------------------------

    // The cards are dealt; tells so, and asks the first seat.
    virtual void begin(int firstSeat) = 0;
    virtual void tellReady() = 0;
    // An action other than plays, passes and auto-play; false when it is refused.
    virtual bool take(const GameServer::GameServerLogicData& action) = 0;
    // The seat in turn answers as a computer player, or says no.
    virtual void decide(bool isComputer) = 0;

    // ---- What they are given -----------------------------------------------

    void deal();
    void ask(Phase phase, int seat);
    // Nobody is hurried, and no computer player answers, while the client shows something.
    void keepQuiet(double seconds);
    // What is left of such a time when the server is hasty.
    double patience(double seconds) const { return seating_.manners.isHasty ? 0 : seconds; }
    void giveBottomTo(int landlord);
    void startPlaying(const rules::Cards& bottom = {});  // which the players see only now
    void multiply(int factor);
    int bidOfComputer(int seat, int highestBid) const;

    void tell(int code, const google::protobuf::MessageLite& event);
    // Unless the table is closed, or has dealt again by then.
    void later(double seconds, std::function<void()> work);

    // The fields that the scenes of all games have under the same names.
    template <class Scene>
    void describe(Scene& scene) const;

    Arrangement plan_;
    PlayRules rules_;
    rules::Card wildCard_ = -1;
    int points_ = 1;  // of the highest bid
    struct {
        int bombs, rockets, shown, robs, doubles;
    } counts_{};

private:
    bool takeAny(const GameServer::GameServerLogicData& action);
    void awaitAnswer();
    void answerFor(int seat);
    Laid choosePlay(int seat);
    bool lay(const Laid& play);
    bool pass();
    void setAutoPlay(bool isOn);
    std::array<std::int64_t, 3> payments(bool landlordWon) const;
    void tellChange(std::int64_t chips);
    void settle(int winner);
    int secondsLeft() const;

    Seating seating_;
    Codes codes_;
    std::shared_ptr<int> handToken_ = std::make_shared<int>();
    int turnNumber_ = 0;
    double quietUntil_ = 0, turnEndsAt_ = 0;
    int refusals_ = 0;

    Phase phase_ = Phase::Waiting;
    int current_ = nobody, landlord_ = nobody, lastSeat_ = nobody;
    int times_ = 1;
    bool isAutoPlaying_ = false;
    rules::OpenTable open_;
    rules::Cards bottom_;
    Laid lastPlay_;
    std::array<std::optional<Laid>, 3> onTable_;  // what each seat did last in this round
    std::array<int, 3> plays_{};
};

template <class Scene>
void Referee::describe(Scene& scene) const {
    const auto put = [](const rules::Cards& cards, auto* numbers) {
        numbers->Add(cards.begin(), cards.end());
    };
    scene.set_currenttimes(times_);
    scene.set_currentuser(current_);
    scene.set_lefttime(secondsLeft());
    if (isAutoPlaying_) scene.add_trusteeshipseat(playerSeat());
    put(hand(playerSeat()), scene.mutable_mycards());
    for (const rules::Cards& cards : open_.hands) scene.add_othercardscount(cards.size());
    if (landlord_ == nobody) return;

    scene.set_dizhuseat(landlord_);
    if constexpr (requires { scene.mutable_dizhucard(); }) {
        put(bottom_, scene.mutable_dizhucard());
    } else {
        put(bottom_, scene.mutable_dizhucards());
    }
    const bool isNewTurn = playToBeat().empty();
    if (isNewTurn || !seating_.manners.isSparing) scene.set_newturn(isNewTurn);
    for (int seat = 0; seat < 3; ++seat) {
        if (!onTable_[seat]) continue;
        auto& play = *scene.add_playedcards();
        play.set_seatid(seat);
        put(onTable_[seat]->cards, play.mutable_privatecard());
        if (onTable_[seat]->cards.empty()) play.add_privatecard(0);
        if constexpr (requires { play.privatechangedcard(); }) {
            if (seat == lastSeat_ || !seating_.manners.isSparing)
                put(onTable_[seat]->counted, play.mutable_privatechangedcard());
        }
    }
}
