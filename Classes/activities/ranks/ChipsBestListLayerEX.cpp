#include "ChipsBestListLayerEX.h"

#include <cstdint>
#include <string>
#include <utility>

#include "BestListAward.h"
#include "CDataManager.h"
#include "CImgNum.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "Palette.h"
#include "RankRow.h"
#include "RewardStrip.h"
#include "Statistical.h"
#include "addFitted.h"
#include "engine/Action.h"
#include "engine/Notifications.h"

using namespace engine;
using boards::Period;

namespace {

constexpr int awardZ = 99999;

constexpr Point groundPlace{320, 483};
constexpr Rect listBelowSwitch{{10, 16}, {613, 740}}, wholeList{{10, 16}, {613, 830}};
constexpr RankRow::Look rowLook{{613, 106}, 66, 140, 420, "newlayer/img_BestList_MyInfor_Bg_line.png"};

// The switch, and what stands on it
constexpr Point switchPlace{320, 908}, lastCaptionPlace{138, 35}, currentCaptionPlace{422, 35};
constexpr VornImage badge{"img_MainMenu_ActivityNew.png", {262, 58}};
constexpr Color chosenPeriod = palette::cream, otherPeriod{109, 182, 224};

// The own line
constexpr Color nameColor{125, 201, 239}, valueColor{138, 210, 255}, vipColor{255, 0, 0};
constexpr Color adviceColor{57, 169, 239}, distanceColor{0, 213, 5};
constexpr Point placeAtLeft{80, 812}, advicePlace{150, 792}, rewardPlace{546, 812};
constexpr float captionX = 200, iconX = 290, valueRight = 490;
constexpr float upperLineY = 832, plainLineY = 896;
constexpr int wan = 10'000;

// The panel that drops from the reward button
constexpr int tipsTag = 1;
constexpr Point tipsRightEdge{596, 681};
constexpr float tipsMargin = 25, tipsHeight = 144;

Label* makeLabel(const std::string& text, float size, Color color, Point at) {
    auto* label = Label::create(text, boards::font, size);
    label->setColor(color);
    label->setPosition(at);
    return label;
}

std::string datesOf(const RankListInfo& period) {
    return format("(%d.%d--%d.%d)", period.beginMonth, period.beginDay, period.endMonth, period.endDay);
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

ChipsBestListLayerEX* ChipsBestListLayerEX::create(int board) { return make<ChipsBestListLayerEX>(board); }

bool ChipsBestListLayerEX::init(int board) {
    if (!Layer::init()) return false;
    Statistical::AddUpACountevent(format("ChipsBestListLayerEX%d", board));
    board_ = board;
    const bool hasPeriods = boards::hasPeriods(board);
    addChild(makeImage(
        {hasPeriods ? "quendal/BestList_desksub.png" : "quendal/BestList_desksub1.png", groundPlace}));
    addList();
    if (hasPeriods) addSwitch();
    ownLine_ = Node::create();
    addChild(ownLine_);
    showOwnLine();

    observe(this, NOTIFICATION_RANK_AWARD_SUCCESS, [this](const Payload&) {
        showSwitch();
        showOwnLine();
    });
    return true;
}

void ChipsBestListLayerEX::addList() {
    const Rect area = boards::hasPeriods(board_) ? listBelowSwitch : wholeList;
    list_ = RankRow::makeList(area, rowLook, [this](int index) -> RankRow::Entry {
        const RankListItemInfo& item = shown().items.at(static_cast<std::size_t>(index));
        return {index + 1, item.nick, nameColor, boards::unitIcon(board_), std::to_string(item.value)};
    });
    list_->count = [this] { return std::ssize(shown().items); };
    list_->touched = [this](int) { ownLine_->removeChildByTag(tipsTag); };
    addChild(list_);
    nobody_ = makeEmptyNote("bestlist empty", listBelowSwitch.center());
    addChild(nobody_);
    showList();
}

void ChipsBestListLayerEX::showList() {
    list_->showFromStart();
    nobody_->setVisible(shown().items.empty());
}

void ChipsBestListLayerEX::addSwitch() {
    switch_ =
        makeButton({"quendal/BestList_thum.png", "", "", switchPlace}, [this](auto*) { onChangeType(); });
    addChild(Menu::create({switch_}));
    lastCaption_ = makeLabel(localized("shangjie") + datesOf(boards::record(board_, Period::last)), 22, white,
                             lastCaptionPlace);
    currentCaption_ = makeLabel(localized("benjie") + datesOf(boards::record(board_, Period::current)), 22,
                                white, currentCaptionPlace);
    badge_ = makeImage(badge);
    for (Node* part : std::initializer_list<Node*>{lastCaption_, currentCaption_, badge_}) {
        switch_->addChild(part, 1);
    }
    showSwitch();
}

void ChipsBestListLayerEX::showSwitch() {
    if (!switch_) return;
    const bool isCurrent = period_ == Period::current;
    switch_->normalPicture()->setFlipped(isCurrent, false);
    currentCaption_->setColor(isCurrent ? chosenPeriod : otherPeriod);
    lastCaption_->setColor(isCurrent ? otherPeriod : chosenPeriod);
    badge_->setVisible(boards::isRewardWaiting(board_));
}

// ---- The own line ----------------------------------------------------------

void ChipsBestListLayerEX::showOwnLine() {
    ownLine_->removeAllChildren();
    if (!switch_) return createPlainSelf();
    period_ == Period::current ? create_self0() : create_self1();
}

void ChipsBestListLayerEX::create_self0() {
    addOwnPlace(placeAtLeft);
    addOwnValue(upperLineY);

    Point next = advicePlace;
    const auto advise = [&](const std::string& text, Color color) {
        Label* label = makeLabel(text, 24, color, next);
        label->setAnchor({0, 0.5f});
        ownLine_->addChild(label);
        next.x += label->contentSize().width;
    };
    if (const auto distance = std::int64_t{shown().selfRanking} - shown().rankLimit; distance > 0) {
        advise(localized("rubang1"), adviceColor);
        advise(std::to_string(distance), distanceColor);
        advise(localized("rubang2"), adviceColor);
    } else {
        advise(localized("rubang"), adviceColor);
    }
    addRewardButton([this](auto*) { onAward_benjie(); });
}

void ChipsBestListLayerEX::create_self1() {
    addOwnPlace(placeAtLeft);
    addOwnValue(placeAtLeft.y);
    switch (shown().rewardStatus) {
        case boards::noReward:
            return ownLine_->addChild(makeImage({"quendal/BestList_noward.png", rewardPlace}));
        case boards::rewardClaimed:
            return ownLine_->addChild(makeImage({"quendal/BestList_haveaward.png", rewardPlace}));
        case boards::rewardWaits: {
            Sprite* glow = makeImage({"quendal/BestList_awarddesk.png", rewardPlace});
            glow->runAction(pulse(1.5f));
            ownLine_->addChild(glow);
            return addRewardButton([this](auto*) { onAward_shangjie(); });
        }
    }
}

void ChipsBestListLayerEX::createPlainSelf() {
    addOwnPlace({placeAtLeft.x, plainLineY});
    ownLine_->addChild(makeLabel(localized(format("wode%d", board_)), 25, white, {captionX, plainLineY}));
    const Color color = store().m_MyUserInfo.m_nVipLevel != 0 ? vipColor : valueColor;
    addFitted(*ownLine_, {"", color, "Arial", 28, {199, 42}, {510, plainLineY}},
              std::to_string(shown().selfValue));
}

void ChipsBestListLayerEX::addOwnPlace(Point at) {
    const int place = shown().selfRanking;
    auto* number = CImgNum::create();
    number->SetNum(place < wan ? place : place / wan, ENumImgCorlor::BestList, place < wan ? "" : "wang");
    number->setPosition(at);
    ownLine_->addChild(number);
}

void ChipsBestListLayerEX::addOwnValue(float y) {
    ownLine_->addChild(makeLabel(localized(format("wode%d", board_)), 25, nameColor, {captionX, y}));
    Sprite* icon = makeImage({boards::unitIcon(board_), {iconX, y}});
    ownLine_->addChild(icon);
    const float left = icon->box().right() + 5;
    addFitted(*ownLine_, {"", valueColor, "Arial", 28, {valueRight - left, 42}, {(left + valueRight) / 2, y}},
              std::to_string(shown().selfValue), Align::Left);
}

void ChipsBestListLayerEX::addRewardButton(MenuItem::Callback callback) {
    auto* button = makeButton({"quendal/BestList_benzhou.png", "", "", rewardPlace}, std::move(callback));
    ownLine_->addChild(Menu::create({button}));
}

// ---- What the player does --------------------------------------------------

void ChipsBestListLayerEX::onChangeType() {
    period_ = period_ == Period::current ? Period::last : Period::current;
    showSwitch();
    showOwnLine();
    showList();
}

void ChipsBestListLayerEX::onAward_benjie() {
    Statistical::AddUpACountevent("ChipsBestListLayerEXbenjie");
    ShowTips();
}

void ChipsBestListLayerEX::onAward_shangjie() {
    Statistical::AddUpACountevent("ChipsBestListLayerEXshangjie");
    auto* award = BestListAward::create(board_);
    award->claim = claim;
    addChild(award, awardZ);
}

// Opens the panel of what the present place would win, or closes it.
void ChipsBestListLayerEX::ShowTips() {
    if (ownLine_->getChildByTag(tipsTag)) return ownLine_->removeChildByTag(tipsTag);
    Node* strip = makeRewardStrip(shown());
    if (strip->children().empty()) strip = makeLabel(localized("bestlist no reward"), 22, nameColor, {});

    const Size size{strip->contentSize().width + 2 * tipsMargin, tipsHeight};
    auto* panel = NineSlice::create("quendal/BestListAward_deskx.png", size);
    panel->setAnchor({1, 0.5f});
    panel->setPosition(tipsRightEdge);
    strip->setPosition({size.width / 2, size.height / 2});
    panel->addChild(strip);
    const Point belowButton{size.width - (tipsRightEdge.x - rewardPlace.x), size.height + 6};
    panel->addChild(makeImage({"quendal/BestListAward_deskx1.png", belowButton}));
    ownLine_->addChild(panel, 0, tipsTag);
}
