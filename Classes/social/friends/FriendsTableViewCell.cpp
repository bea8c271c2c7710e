/*
 * Draws one row of the friends list. init() builds the pictures and labels once, and update()
 * fills them from the record that setFriend() has stored, so setFriend() comes first and changes
 * nothing on the screen by itself.
 */
#include "FriendsTableViewCell.h"

#include "Palette.h"
#include "PlayerFacts.h"
#include "addFitted.h"

using namespace engine;

namespace {

// 148 is half the cell's width of 296.
constexpr VornImage ground{"img_Friends_ListItemBackground.png", {148, 53}};
constexpr VornImage highlight{"img_ListItem_Selected.png", {148, 53}};
constexpr Point portraitAt{44, 53};
constexpr VornText name{"", white, "Arial Bold", 23, {196, 36}, {188, 70}};
constexpr VornText chips{"", palette::yellow, "Arial Bold", 20, {196, 30}, {188, 37}};

}  // namespace

FriendsTableViewCell* FriendsTableViewCell::create() { return make<FriendsTableViewCell>(); }

bool FriendsTableViewCell::init() {
    addChild(makeImage(ground));
    highlight_ = makeImage(highlight);
    addChild(highlight_);
    portrait_ = PlayerPortrait::create("img_Friends_ListItemAvatarBackground.png",
                                       "img_Friends_ListItemAvatar.png", portraitAt);
    addChild(portrait_);
    name_ = addFitted(*this, name, Align::Left);
    chips_ = addFitted(*this, chips, Align::Left);
    return true;
}

void FriendsTableViewCell::update(bool selected) {
    // Set both ways, since a reused cell may still carry the highlight of its former row.
    highlight_->setVisible(selected);
    portrait_->show(user_);
    name_->setText(nameOrId(user_.usernick(), user_.userid()));
    chips_->setText(chipsText(user_.userscore()));
}
