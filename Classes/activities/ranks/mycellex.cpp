/*
 * Draws one board's name on a ground picture with a reward badge. init builds the parts and sets
 * the badge once; after that the owner calls setCurrent and updateBadge whenever the chosen board
 * or the waiting rewards change.
 */
#include "mycellex.h"

#include "Boards.h"
#include "CLanguageManager.h"
#include "Layout.h"

using namespace engine;

namespace {

constexpr VornImage badge{"img_MainMenu_ActivityNew.png", {146, 61}};
constexpr Point titlePlace{0, 3};
constexpr Color otherTitle{109, 182, 224};
constexpr float otherScale = 0.9f;

}  // namespace

mycellex* mycellex::create(int id) { return make<mycellex>(id); }

bool mycellex::init(int id) {
    id_ = id;
    ground_ = Sprite::create("quendal/BestListEx.png");
    addChild(ground_);
    badge_ = makeImage(badge);
    // The badge hangs on the ground, so its place counts from there, not from the cell's centre.
    ground_->addChild(badge_);
    title_ = Label::create(localized(format("bestlist%d", id)), boards::font, 31);
    title_->setPosition(titlePlace);
    addChild(title_);
    updateBadge();
    return true;
}

void mycellex::setCurrent(bool isCurrent) {
    ground_->setPicture(isCurrent ? "quendal/BestListEx.png" : "quendal/BestListEx1.png");
    title_->setColor(isCurrent ? white : otherTitle);
    // Scales the whole cell, so title and badge shrink along with the ground.
    setScale(isCurrent ? 1 : otherScale);
}

// The id may lie outside 1 to 6, so boardOf turns it into a board before the reward is looked up.
void mycellex::updateBadge() { badge_->setVisible(boards::isRewardWaiting(boards::boardOf(id_))); }
