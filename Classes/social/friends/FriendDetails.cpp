/*
 * Builds the two blocks for one player once and afterwards only changes what they show. The data
 * comes in two steps: show() clears everything and fills in what a list record holds, then
 * showFacts() adds win rate, level and experience when the full record is known. So showFacts()
 * has to come after show(), which would wipe its figures.
 */
#include "FriendDetails.h"

#include "ClientGameServer/clientgameserver.pb.h"
#include "Palette.h"
#include "PlayerFacts.h"
#include "addFitted.h"

using namespace engine;

namespace {

// From the centre of the portrait.
constexpr VornText name{"", white, "Arial Bold", 28, {250, 42}, {0, -116}};
constexpr VornImage nameLine{"img_Friends_DetailLine.png", {0, -146}};

// From the centre of the first row of figures.
constexpr float rowStep = 46, captionX = -88, valueX = 40;
constexpr Size captionBox{76, 0}, valueBox{180, 36};
constexpr float genderX = -36, barX = 60;

}  // namespace

FriendDetails* FriendDetails::create(Point face, Point figures) { return make<FriendDetails>(face, figures); }

bool FriendDetails::init(Point face, Point figures) {
    addFace(face);
    addFigures(figures);
    // Comes after both blocks are built, since it writes to labels and pictures that they create.
    showNobody();
    return true;
}

void FriendDetails::addFace(Point place) {
    portrait_ = PlayerPortrait::create("personalcenter/img_MyProfile_AvatarBackground.png",
                                       "personalcenter/img_MyProfile_MyAvatar.png", place);
    addChild(portrait_);
    name_ = addFitted(*portrait_, name);
    portrait_->addChild(makeImage(nameLine));
}

void FriendDetails::addFigures(Point place) {
    auto* figures = Node::create();
    figures->setPosition(place);
    addChild(figures);
    // Starts one step above the first row, because addCaption() moves down before it places
    // anything. The rows then lie at 0, -46, -92, -138 and -184.
    float y = rowStep;
    const auto addCaption = [&](std::string_view text) {
        y -= rowStep;
        figures->addChild(
            makeText({text, palette::pale, "Arial", 21, captionBox, {captionX, y}}, Align::Left));
    };
    const auto addRow = [&](std::string_view caption) {
        addCaption(caption);
        // addCaption() has just moved y, so the value stands at the height of its caption.
        return addFitted(*figures, {"", white, "Arial Bold", 23, valueBox, {valueX, y}}, Align::Left);
    };
    const auto addPicture = [&](std::string_view picture, float x) {
        auto* sprite = makeImage({picture, {x, y}});
        figures->addChild(sprite);
        return sprite;
    };
    id_ = addRow("ID: ");
    addCaption("FriendGender");
    male_ = addPicture("newlayer/img_friends_male.png", genderX);
    female_ = addPicture("newlayer/img_friends_female.png", genderX);
    chips_ = addRow("Chip: ");
    winRate_ = addRow("WinRate: ");
    level_ = addRow("Level: ");
    // No caption is added for the bar, so y is still that of the level and the bar shares its row.
    experience_ = addExperienceBar(*figures, {barX, y});
}

void FriendDetails::show(const GameServer::BasicUserInfo& user) {
    // Win rate, level and experience are not set below; without this they would still be those of
    // the player shown before.
    showNobody();
    portrait_->show(user);
    name_->setText(nameOrId(user.usernick(), user.userid()));
    id_->setText(std::to_string(user.userid()));
    chips_->setText(chipsText(user.userscore()));
    male_->setVisible(user.usergender() == GameServer::enumGenderMale);
    // Two separate tests, so a record with neither gender leaves both pictures hidden.
    female_->setVisible(user.usergender() == GameServer::enumGenderFemale);
}

void FriendDetails::showFacts(const SuserFullInfo& user) {
    const PlayerFacts facts(user);
    winRate_->setText(facts.winRate);
    level_->setText(facts.level);
    experience_->setPercentage(facts.levelProgress);
}

void FriendDetails::showNobody() {
    portrait_->show({});
    for (const auto& value : {name_, id_, chips_, winRate_, level_}) value->setText("");
    experience_->setPercentage(0);
    male_->setVisible(false);
    female_->setVisible(false);
}
