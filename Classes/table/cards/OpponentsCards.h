#pragma once

#include <array>
#include <vector>

#include "CImgNum.h"
#include "CMyCard.h"
#include "engine/Layer.h"

// What the player sees of the two opponents' cards: how many each holds, with a
// blinking frame when one or two are left, and what each played last; also the
// landlord's three cards. Seats are those of CardTable.h; the player's own does
// nothing here.
class OpponentsCards : public engine::Layer {
public:
    using Cards = std::vector<int>;

    // Cards come in: one for each step of the deal, three for the landlord.
    void PushABkCard(int seat);
    void OtherUserGetDiPai(int seat);
    int GetRestCardNo(int seat) const { return seat == 0 ? right_.held : seat == 2 ? left_.held : 0; }
    void ClearBkCard();  // before a new deal

    // Lays a play face up before the seat, in place of its last one. `pop` takes
    // as many cards from the hand.
    void UserPlayCard(int seat, const Cards& cards, bool landlord, bool pop);
    void ClearOutCard(int seat);
    void ClearOutCard();

    // The landlord's cards: face down after the deal, face up when the landlord is
    // known. In tournaments they turn one after another and move to the head line.
    void CreateBkDiPai();
    void ShowDiPai(const Cards& cards);
    void ShowAllDipai(bool shown);
    void DeleteDiPai();

protected:
    // Where things lie for an opponent. His row runs from the place nearest to him
    // by the step, ten cards to a line.
    struct Places {
        engine::Point count, plate, played;
        float step = 0;
    };
    using LandlordPlaces = std::array<engine::Point, 3>;
    bool init(const Places& right, const Places& left, const LandlordPlaces& landlordCards);

private:
    struct Opponent {
        Places places;
        int held = 0;
        engine::Ref<CImgNum> count;
        engine::Ref<engine::Sprite> plate, warning;
        std::vector<engine::Ref<CMyCard>> played;
    };
    Opponent* at(int seat);
    void seat(Opponent& opponent, const Places& places);
    void hold(Opponent& opponent, int cards, bool warn);

    Opponent right_, left_;
    LandlordPlaces landlordPlaces_;
    std::vector<engine::Ref<CMyCard>> landlordCards_;
};
