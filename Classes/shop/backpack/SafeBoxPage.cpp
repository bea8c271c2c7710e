/*
 * Lays out a screen of the safe on a grid of rows, so that its forms name row numbers instead of
 * heights. Captions and fields hand back the point at which the row's value belongs, and the
 * caller puts a label or an edit box there. The divider hands back its height in the same way, for
 * whatever is placed below it.
 */
#include "SafeBoxPage.h"

#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage ornaments[] = {{"quendal/safebox_heading.png", {320, 964}},
                                   {"quendal/safebox_foot.png", {320, 140}}};
constexpr float panelWidth = 560, panelTop = 900;
constexpr float firstRow = 826, rowHeight = 88;
constexpr float captionX = 126, valueX = 320;
constexpr Size amountBox{216, 48};
constexpr float hintX = 72, hintHeight = 44;
constexpr Color hintColor{150, 208, 230};

// Higher rows stand lower on the screen: row 0 at 826, row 2 at 826 - 176 = 650.
float heightOf(int row) { return firstRow - rowHeight * static_cast<float>(row); }

}  // namespace

bool SafeBoxPage::init(std::string_view stepBack, float panelHeight) {
    if (!BackpackPage::init("quendal/safebox_title.png", stepBack)) return false;
    for (const VornImage& picture : ornaments) addChild(makeImage(picture));
    // The upper edge stays at 900 and the panel grows downwards: a height of 590 puts the centre
    // at 605, one of 546 at 627.
    addChild(makeGround("quendal/safebox_commonmsg.png",
                        {{panelWidth, panelHeight}, {winSize.width / 2, panelTop - panelHeight / 2}}));
    return true;
}

Point SafeBoxPage::addCaption(int row, std::string_view picture) {
    addChild(makeImage({picture, {captionX, heightOf(row)}}));
    return {valueX, heightOf(row)};
}

Point SafeBoxPage::addField(int row, std::string_view captionPicture) {
    const Point place = addCaption(row, captionPicture);
    addChild(makeImage({"quendal/safe_input.png", place}));
    return place;
}

FittedLabel* SafeBoxPage::addAmount(Point place, Color color) {
    return addFitted(*this, {"", color, "Arial Bold", 30, amountBox, place}, Align::Left);
}

float SafeBoxPage::addDivider(int rows) {
    // Lies 24 above the middle of the first free row: for three rows 826 - 264 + 24 = 586.
    const float height = heightOf(rows) + 24;
    addChild(makeImage({"quendal/safebox_split.png", {winSize.width / 2, height}}));
    return height;
}

void SafeBoxPage::addHints(const std::vector<std::string>& lines, float top) {
    for (const std::string& line : lines) {
        auto* hint = Label::create(line, "黑体", 25);
        hint->setColor(hintColor);
        hint->setAnchor({0, 0.5f});
        // Lowered before it is used, so the first hint stands a full step below top: from 494 they
        // go to 450, 406 and on.
        hint->setPosition({hintX, top -= hintHeight});
        addChild(hint);
    }
}
