#pragma once

#include <vector>

class OwnHand;
class TableControls;

// What the layers over a table ask of the scene they belong to. All three games
// have the same; the scene of each is one.
//
// Screen seats: 0 is the opponent on the right, 1 the player himself, 2 the
// opponent on the left.
class CardTable {
public:
    virtual ~CardTable() = default;

    // The cards to beat, in the order in which they were laid; none when the
    // next player leads.
    virtual const std::vector<int>& lastPlay() const = 0;
    virtual OwnHand& hand() = 0;
    virtual TableControls& controls() = 0;

    virtual void onGotoHall() = 0;
    virtual void onGotoMainMenu() = 0;
    virtual void onGotoLogin() = 0;  // ends an offline game that was started there
    virtual void onShowChat() = 0;
    virtual void onShowSettings() = 0;
    virtual void changeheadcallback(bool shown) = 0;  // the landlord's cards
    virtual void MyEndTrusteeship() = 0;
    virtual void DrivingTrusteeship() = 0;  // asks for auto-play, unless it is on
};
