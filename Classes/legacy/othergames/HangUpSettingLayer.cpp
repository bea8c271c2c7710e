/*
 * Shows a panel with two groups of options, the bet and the number of rounds, and reports the
 * chosen pair to the delegate. init copies the starting choices into addType_ and roundType_, and
 * addChoice binds each group to one of these by reference, so a tap changes the member directly.
 * OK hands both over as they then stand. Both buttons go through close(), which tells the delegate
 * of the closing before the particular outcome follows.
 */
#include "HangUpSettingLayer.h"

#include "CaptionButton.h"
#include "Layout.h"
#include "Palette.h"
#include "addRibbon.h"

using namespace engine;

struct HangUpSettingLayer::Option {
    std::string_view text;
    Point at;  // of its mark
};

namespace {

// Places on the panel.
constexpr Point upperEdge{263, 418};
constexpr VornText captions[] = {
    {"xia_zhu", palette::gold, "Arial Bold", 24, {110, 0}, {96, 300}},
    {"guaji_round", palette::gold, "Arial Bold", 24, {110, 0}, {96, 222}},
};
constexpr Point cancelAt{155, 72}, okAt{371, 72};
constexpr Size optionSize{156, 52};

constexpr std::string_view unmarked = "niuniu_qiangzhuang/img_shenzhoufu_pay_valuechoice_button_normal.png";
constexpr std::string_view marked = "niuniu_qiangzhuang/img_shenzhoufu_pay_valuechoice_button_selected.png";

}  // namespace

HangUpSettingLayer* HangUpSettingLayer::create(int addType, int roundType) {
    return make<HangUpSettingLayer>(addType, roundType);
}

bool HangUpSettingLayer::init(int addType, int roundType) {
    if (!ModalLayer::init(beforePopups, usualDim)) return false;
    // These come before the groups are built, because addChoice draws its first marks from the
    // members.
    if (addType != 0) addType_ = addType;
    if (roundType != 0) roundType_ = roundType;
    auto* panel = makeImage({"img_PopupWindows2_Background.png", box().center()});
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    title_ = addRibbon(*panel, "", upperEdge);
    for (const VornText& caption : captions) panel->addChild(makeText(caption, Align::Left));
    // The order matters: the place in the list, counted from 1, becomes the choice. So "max_add"
    // gives 2, which is CheckAddMax, and "yizhi_round" gives 4, CheckRoundEndless.
    static constexpr Option bets[] = {{"min_add", {190, 300}}, {"max_add", {350, 300}}};
    static constexpr Option rounds[] = {{"10_round", {190, 222}},
                                        {"30_round", {350, 222}},
                                        {"100_round", {190, 164}},
                                        {"yizhi_round", {350, 164}}};
    addChoice(*panel, bets, addType_);
    addChoice(*panel, rounds, roundType_);

    auto* cancel = makeCaptionButton({"bn_Confirmation_Cancel_s01.png", cancelAt}, "Cancel",
                                     [this](auto*) { onCancel(); });
    auto* ok = makeCaptionButton({"bn_Confirmation_OK_s01.png", okAt}, "OK", [this](auto*) { onOK(); });
    panel->addChild(Menu::create({cancel, ok}));
    return true;
}

// The item's tag is its number, and choice holds the tag of the marked one. The callbacks keep the
// reference to choice, so it must live as long as the menu does; here it is a member of the layer.
void HangUpSettingLayer::addChoice(Node& panel, std::span<const Option> options, int& choice) {
    constexpr int markTag = 1;
    auto* menu = Menu::create();
    // Each item gets its own copy of this function. It goes over the whole group, so that marking
    // one item also unmarks the former one.
    const auto showMarks = [menu, &choice] {
        for (const auto& item : menu->children()) {
            item->childAs<Sprite>(markTag)->setPicture(item->tag() == choice ? marked : unmarked);
        }
    };
    const Point markAt{optionSize.height / 2, optionSize.height / 2};
    for (int number = 1; const Option& option : options) {
        auto* item = MenuItem::create([&choice, showMarks](MenuItem* chosen) {
            choice = chosen->tag();
            showMarks();
        });
        item->setContentSize(optionSize);
        item->setAnchor({});
        // The item is placed by its lower left corner, and the mark sits {26, 26} inside it. For
        // {190, 300} the corner goes to {164, 274}, which brings the middle of the mark back to
        // {190, 300}.
        item->setPosition(option.at - markAt);
        item->addChild(makeImage({unmarked, markAt}), 0, markTag);
        item->addChild(makeText({option.text, white, "Arial", 24, {104, 0}, {104, markAt.y}}, Align::Left));
        menu->add(item, 0, number++);
    }
    // The marks can be set only now that every item is in the menu; until here all were made
    // unmarked.
    showMarks();
    panel.addChild(menu);
}

void HangUpSettingLayer::close() {
    if (delegate) delegate->onHangUpSettingLayerDidClose();
    ModalLayer::close();
}

void HangUpSettingLayer::onOK() {
    close();
    if (delegate) delegate->onHangUpSettingLayerDidOK(addType_, roundType_);
}

void HangUpSettingLayer::onCancel() {
    close();
    if (delegate) delegate->onHangUpSettingLayerDidCancel();
}
