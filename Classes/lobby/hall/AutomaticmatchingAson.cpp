/*
 * Offers the player another room in a popup with two lines of text, an OK and a close button.
 * init() takes the list of rooms once, and isOk() later starts in the first of them. The close
 * button ends the offer without a start.
 */
#include "AutomaticmatchingAson.h"

#include "Layout.h"
#include "Palette.h"
#include "addRibbon.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_PopupWindows3_Background.png", {568, 340}};
constexpr VornControl keepsOpen{{811, 559}, {532, 340}};  // a touch beyond it closes

// Within the panel.
constexpr Point upperEdge{270, 322};
constexpr VornText hint{"AutomaticMatching Hint", palette::cream, "Arial Bold", 27, {}, {270, 220}};
constexpr VornText secondHint{"AutomaticMatching Hint1", palette::pale, "Arial", 21, {}, {270, 154}};
constexpr VornButton closeButton{"common/img_automatch_close.png", "", "", {514, 312}};
constexpr VornButton okButton{"bn_ConfirmationAuto_OK.png", "", "", {270, 80}, 0.8f};

}  // namespace

AutomaticmatchingAson* AutomaticmatchingAson::create() { return make<AutomaticmatchingAson>(); }

bool AutomaticmatchingAson::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    setContentSize(wideSize);
    // Kept as it is now. The order of this list decides which room is offered, since isOk() takes
    // the front.
    SortEnterGameRetResponseCell();

    auto* ground = makeImage(panel);
    addRibbon(*ground, "AutomaticMatching Title", upperEdge);
    ground->addChild(makeText(hint));
    ground->addChild(makeText(secondHint));
    ground->addChild(Menu::create({makeButton(closeButton, [this](auto*) { close(); }),
                                   makeButton(okButton, [this](auto*) { isOk(); })}));
    addChild(ground);

    // A separate area, not the picture, tells which touches count as outside.
    Node* inside = makeArea(keepsOpen);
    addChild(inside);
    setPanel(inside);
    setClosesOutside(true);
    return true;
}

// Without a connection the offer stays, and the player presses again.
void AutomaticmatchingAson::isOk() {
    if (!isLoggedInOnServer()) return connectForRoom();
    // With no rooms, OK only closes the popup; front() of an empty vector would be undefined.
    if (!rooms_.empty()) startIn(rooms_.front());
    close();
}
