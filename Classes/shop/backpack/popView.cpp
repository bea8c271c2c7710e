/*
 * Serves as the veiled base on which the exchanges build their pages, and can also fill itself
 * with the message of a failed exchange. The message is a separate step after create, and it
 * changes the layer's own opacity and position, so it is meant for a popup that carries nothing
 * else.
 */
#include "popView.h"

#include "Layout.h"
#include "addRibbon.h"

using namespace engine;

namespace {

constexpr Color veil{50, 50, 50};
constexpr float veilOpacity = 150;

constexpr VornControl panel{{590, 500}, {320, 562}};
constexpr Point upperEdge{320, 794};
constexpr VornImage line{"backpack_popLineShar.png", {320, 468}, 0.8f};
constexpr VornText explanation{
    "You launched a toll ticket exchange failed. May be due to small areas where recharge is not supported. "
    "Has a one yuan bill convert 100 voucher coupons stored in your backpack",
    {158, 253, 249},
    "Arial",
    25,
    {},
    {320, 656}};
constexpr VornButton checkButton{"backpack_popCheck_s01.png", "", "", {187, 522}};
constexpr VornButton shopButton{"backpack_popGo_s01.png", "", "", {453, 522}};
constexpr VornButton okButton{"backpack_popQueding_s01.png", "", "", {320, 416}, 0.8f};
constexpr Point belowThePlayer{0, -100};

}  // namespace

popView* popView::create() { return make<popView>(); }

bool popView::init() {
    if (!ModalLayer::init(usualPriority, veilOpacity)) return false;
    // Tints the veil, whose opacity was given to the base class just before.
    setColor(veil);
    return true;
}

void popView::popFailedMessage(std::function<void()> toCheck, std::function<void()> toGoDuiHuan) {
    setOpacity(0);
    // Moves the layer with all that is in it, so the panel placed at 562 shows 100 lower, at 462.
    // The positions above are written without this shift.
    setPosition(belowThePlayer);
    addChild(makeGround("img_ConfirmationLayer_Background.png", panel));
    addRibbon(*this, "Exchange Failed", upperEdge);
    addChild(makeText(explanation));
    addChild(makeImage(line));

    // Makes a button that closes the message first and then calls what it was given. An empty
    // function is allowed and makes a button that just closes, as for OK.
    const auto closing = [this](const VornButton& record, std::function<void()> then) {
        return makeButton(record, [this, then = std::move(then)](auto*) {
            close();
            if (then) then();
        });
    };
    addChild(Menu::create({closing(checkButton, std::move(toCheck)),
                           closing(shopButton, std::move(toGoDuiHuan)), closing(okButton, nullptr)}));
}
