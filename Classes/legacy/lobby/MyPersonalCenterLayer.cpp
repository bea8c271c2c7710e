/*
 * Builds the player's page on a stage of 800 by 480 from the tables below and keeps its values in
 * step with the store. init makes the ground, the avatar, the nickname box and the portrait strip;
 * setInitUserInfo has to follow it, because it writes to the avatar and the nickname made there.
 * After that the value texts refresh themselves on NOTIFICATION_UPDATE_MYINFO. Changes of gender
 * or picture go through the base class and also update the avatar here.
 */
#include "MyPersonalCenterLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "OwnProfile.h"
#include "PlayerFacts.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr Size space{800, 480};
constexpr Color pale{209, 247, 255}, golden{255, 236, 159};

constexpr VornControl titleBar{{1000, 64}, {400, 448}}, stripGround{{530, 130}, {405, 340}};
constexpr VornImage pictures[] = {
    {"img_Personal_title_words.png", {400, 451}, 0.75f},
    {"img_Personal_info_bg_older.png", {400, 138}},
};
constexpr VornButton backButton{"img_mainmenu_erji_dating.png", "", "", {60, 451}, 0.8f};

constexpr Point avatarAt{80, 352};
constexpr VornButton changeAvatarButton{
    "personalcenter/bn_Profile_changeAvatar_s01.png", "", "", {80, 282}, 0.7f};

constexpr VornEdit nicknameBox{pale, "Nickname", "personalcenter/img_Empty10X10.png", {230, 40}, {615, 219}};
constexpr Point maleAt{150, 165}, femaleAt{250, 165};

using User = SuserFullInfo;
// Each row joins a place and a colour with the function that writes its text, so the first filling
// and later updates share one rule. The lambdas capture nothing, which lets them turn into plain
// function pointers in a constexpr table.
constexpr struct {
    Point left;  // the middle of that edge
    Color color;
    std::string (*text)(const User&);
} values[] = {
    {{135, 219}, pale, [](const User& user) { return std::to_string(user.m_uUserID); }},
    {{510, 165}, pale, [](const User& user) { return PlayerFacts(user).level + localized("level"); }},
    {{135, 111}, golden, [](const User& user) { return std::to_string(user.m_llScore); }},
    {{510, 111}, golden, [](const User& user) { return std::to_string(user.m_nCoupon); }},
    {{135, 57}, pale, [](const User& user) { return PlayerFacts(user).winRate; }},
    {{510, 57}, pale, [](const User& user) { return PlayerFacts(user).results; }},
};
constexpr Size valueBox{230, 38};

constexpr PortraitStrip::Look stripLook{
    .view = {405, 100},
    .step = 150,
    .makeCell = [](const std::string& picture) -> Node* { return Sprite::create(picture); },
    .mark = [](Node& cell, bool chosen) { cell.setOpacity(chosen ? 255 : 90); }};

// Any gender other than 1 gets the female picture.
const char* faceOf(const SuserFullInfo& user) {
    return user.m_nGender == 1 ? "personalcenter/img_MyProfile_MyAvatar_Male.png"
                               : "personalcenter/img_MyProfile_MyAvatar_Female.png";
}

}  // namespace

MyPersonalCenterLayer* MyPersonalCenterLayer::create() { return make<MyPersonalCenterLayer>(); }

bool MyPersonalCenterLayer::init() {
    if (!PersonalCentre::init({{}, space})) return false;
    // Beneath the stage, so that it fills the window whatever its shape.
    auto* ground = Sprite::create("common/img_mainmenu_er_title_bg.jpg");
    ground->fitInto(contentSize());
    ground->setAnchor({0, 0});
    addChild(ground, -1);
    addGround("common/img_mainmenu_er_title_bg.png", titleBar);
    addGround("img_Personal_scrollview_bg.png", stripGround);
    for (const VornImage& picture : pictures) addImage(picture);
    addButton(backButton, [this] { closeLayer(); });

    const SuserFullInfo& me = store().m_MyUserInfo;
    avatar_ = ControlAvatar::create(faceOf(me), "common/img_mainmenu_erji_normal.png",
                                    [this](auto*) { onChangeMyAvatar(); });
    avatar_->loadPortrait(me.m_strAvatar);
    avatar_->setPosition(avatarAt);
    stage().addChild(avatar_);
    addButton(changeAvatarButton, [] {});

    addNickname(nicknameBox);
    addGender(maleAt, femaleAt);
    addStrip(
        stripLook,
        {.strip = {202, 290}, .left = {175, 340}, .right = {635, 340}, .save = {740, 340}, .scale = 0.62f});
    return true;
}

// A second call would lay another set of texts, with observers of their own, over the first.
void MyPersonalCenterLayer::setInitUserInfo(const SuserFullInfo& user) {
    avatar_->AddVipsp(user.m_nVipLevel);
    nickname_->setText(user.m_strNickName);
    for (const auto& [left, color, text] : values) {
        // The table gives the middle of the left edge, but a text is placed by its centre, so half
        // the box is added: 135 + 230 / 2 = 250 for the first row.
        auto* value =
            addText({"", color, "Arial", 24, valueBox, left + Point{valueBox.width / 2, 0}}, Align::Left);
        value->setText(text(user));
        // The observer reads the store instead of the user passed in, since that reference may be
        // gone by the time a notification comes. The text and its function are captured by value
        // for the same reason: the loop's variables end with each round.
        observe(value, NOTIFICATION_UPDATE_MYINFO,
                [value, text](const Payload&) { value->setText(text(store().m_MyUserInfo)); });
    }
}

void MyPersonalCenterLayer::upUserInfoGender() {
    PersonalCentre::upUserInfoGender();
    const SuserFullInfo& me = store().m_MyUserInfo;
    // A picture of the player's own stays whatever the gender; the default face is swapped when
    // there is none.
    if (me.m_strAvatar.empty()) avatar_->setAvatarWithFullPath(faceOf(me));
}

void MyPersonalCenterLayer::onChangeMyAvatar() {
    // The wait is set up before the base class acts, so that a picked file finds its listener.
    ownProfile::awaitPickedPortrait(
        this, [this](const std::string& file) { avatar_->setAvatarWithFullPath(file); });
    PersonalCentre::onChangeMyAvatar();
}

void MyPersonalCenterLayer::tellClosed() {
    // The delegate is held weakly and may be unset or gone, hence the check.
    if (delegate) delegate->onMyPersonalCenterLayerDidClose();
}
