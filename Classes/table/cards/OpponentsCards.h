#pragma once

#include <array>
#include <vector>

#include "CImgNum.h"
#include "CMyCard.h"
#include "CardFace.h"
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
    int GetRestCardNo(int seat) const;
    virtual void ClearBkCard();  // before a new deal
    // Who shows his hand needs no count.
    virtual bool GetHadMingPai(int /*seat*/) const { return false; }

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
        float lineHeight = 46;
        bool mirrored = false;  // a play begins at his side also when the row runs to the left
    };
    struct LandlordCards {
        std::array<engine::Point, 3> places;
        float scale = 0.54f;
        bool small = false;  // once they are turned up, in the form of the head line
    };
    bool init(const Places& right, const Places& left, const LandlordCards& landlordCards);

    void SetCardNo(int seat, int cards, bool warn);
    virtual void ReMoveCard(int /*seat*/) {}  // an opponent's hand has changed
    virtual void takeFromHand(int seat, const Cards& cards);

    struct Laying {
        bool landlord = false;
        bool fromHand = false;  // the cards fly in from there
        bool mirrored = false;
    };
    void layRow(int seat, const Faces& faces, Laying how);
    static Faces plain(const Cards& cards);
    // Each card lies over the one at its left.
    static int depthInRow(int stepsToTheRight) { return rules::Cards::capacity + stepsToTheRight; }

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

    Opponent right_, left_;
    LandlordCards landlordLook_;
    std::vector<engine::Ref<CMyCard>> landlordCards_;
};
