/*
 * Builds one of two bars on a shared ground picture, chosen once in init, and keeps the labels
 * whose figures change. The online bar is filled from the stored user at once, while the single
 * one starts with empty figures that wait for set3Value. The labels of the other form stay null,
 * and the setters use this to tell which bar they are on.
 */
#include "InformationBarLayer.h"

#include <algorithm>
#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "Layout.h"
#include "Palette.h"
#include "Utility.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr Color nameColor{79, 188, 233}, valueColor = palette::gold, titleColor = palette::cream;

// A score up to this one earns the title.
constexpr struct {
    // Inclusive, and the rows must rise, because the first row that is not below the score is
    // taken. The last row holds the largest value, so the search always finds one.
    std::int64_t most;
    // A key for localized, not the text to show.
    const char* key;
} titles[] = {
    {25, "rabble"},
    {40, "tongsheng"},
    {80, "xiucai"},
    {140, "juren"},
    {230, "gongshi"},
    {360, "jinshi"},
    {500, "bangyan"},
    {700, "tanhua"},
    {1000, "zhuangyuan"},
    {1500, "xianling"},
    {2200, "zhifu"},
    {3000, "yushi"},
    {4000, "xunfu"},
    {5500, "zongdu"},
    {7700, "shangshu"},
    {10000, "chengxiang"},
    {std::numeric_limits<std::int64_t>::max(), "king"},
};

FittedLabel* addText(Node& ground, const std::string& text, Point place, Size box, Color color) {
    // The first field is the record's text key, left empty because the text is passed on its own.
    return addFitted(ground, {"", color, "Arial Bold", 20, box, place}, text, Align::Left);
}

void addIcon(Node& ground, std::string_view picture, Point place) {
    ground.addChild(makeImage({picture, place}));
}

}  // namespace

InformationBarLayer* InformationBarLayer::create(Form form) { return make<InformationBarLayer>(form); }

bool InformationBarLayer::init(Form form) {
    if (!Layer::init()) return false;
    Sprite* ground = makeImage({"img_GamePlay_infoMationBar.png", {568, 24}});
    addChild(ground);
    form == Form::Online ? addOnline(*ground) : addSingle(*ground);
    return true;
}

void InformationBarLayer::addOnline(Node& ground) {
    const SuserFullInfo& player = store().m_MyUserInfo;
    addIcon(ground, "img_GamePlaybar_Avatar.png", {102, 20});
    addText(ground, player.m_strNickName, {237, 21}, {170, 33}, nameColor);
    addIcon(ground, "img_DidodaPurchase_JindouIcon.png", {408, 21});
    chips_ = addText(ground, std::to_string(player.m_llScore), {539, 21}, {170, 36}, valueColor);
    addIcon(ground, "img_DidodaPurchase_DidodaIcon.png", {704, 21});
    coupons_ = addText(ground, Utility::GetSimpleNum(player.m_nCoupon), {846, 21}, {170, 36}, valueColor);
}

void InformationBarLayer::addSingle(Node& ground) {
    const std::string& name = store().m_MyUserInfo.m_strNickName;
    addIcon(ground, "img_GamePlaybar_Avatar.png", {71, 20});
    // A player without a nickname is shown by the device version instead.
    addText(ground, name.empty() ? DeviceBridge::sharedDevice().myDeviceVersion() : name, {181, 21},
            {127, 33}, nameColor);
    addIcon(ground, "img_SingleInfo_jifen.png", {312, 20});
    score_ = addText(ground, "", {440, 20}, {117, 37}, valueColor);
    addIcon(ground, "img_SingInfo_Winrate.png", {539, 20});
    winRate_ = addText(ground, "", {664, 20}, {117, 37}, valueColor);
    addIcon(ground, "img_SingleInfo_Title.png", {766, 20});
    title_ = addText(ground, "", {887, 20}, {85, 37}, titleColor);
}

void InformationBarLayer::set2Value(std::int64_t chips, std::int64_t coupons) {
    // One test is enough for both labels, as addOnline sets them together.
    if (!chips_) return;
    chips_->setText(std::to_string(chips));
    coupons_->setText(std::to_string(coupons));
}

void InformationBarLayer::set3Value(std::int64_t score, std::int64_t wins, std::int64_t losses) {
    if (!score_) return;
    const std::int64_t hands = wins + losses;
    score_->setText(std::to_string(score));
    // Whole percent, rounded down: 7 wins and 5 losses give 700 / 12 = 58%. Without any hands it
    // is 0%, which also avoids a division by zero.
    winRate_->setText(std::to_string(hands > 0 ? wins * 100 / hands : 0) + "%");
    // A score of 25 is still "rabble" and 26 is "tongsheng"; a negative score also lands in the
    // first row.
    title_->setText(
        localized(std::ranges::find_if(titles, [&](const auto& t) { return score <= t.most; })->key));
}
