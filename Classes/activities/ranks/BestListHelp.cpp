#include "BestListHelp.h"

#include "Boards.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "PageFrame.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage panel{"quendal/BestListHelp_desk.png", {320, 662}};
constexpr VornImage foot{"quendal/BestListHelp_foot.png", {320, 140}};
constexpr VornText heading{"paihangtxt", {75, 174, 211}, "黑体", 34, {}, {320, 975}};

// The lines "paihangtxt1" and on: points of the rules, and what explains them.
constexpr float point = 43, explanation = 83;
constexpr float indents[] = {point,       explanation, point,       explanation, point,      point,
                             explanation, point,       explanation, point,       explanation};
constexpr float firstLine = 894, lineHeight = 54, rightEdge = 612;
constexpr Color lineColor{183, 232, 255};

}  // namespace

BestListHelp* BestListHelp::create() { return make<BestListHelp>(); }

bool BestListHelp::init() {
    if (!ModalLayer::init()) return false;
    setClosesOnBackKey();
    addPageFrame(*this, Sprite::create("img_BestList_title_words.png"), "img_mainmenu_erji_fanhui.png",
                 [this] { close(); });
    addChild(makeImage(panel));
    addChild(makeImage(foot));
    addChild(makeText(heading));

    int number = 0;
    for (const float indent : indents) {
        const float y = firstLine - lineHeight * static_cast<float>(number);
        const VornText line{
            "", lineColor, boards::font, 28, {rightEdge - indent, lineHeight}, {(indent + rightEdge) / 2, y}};
        addFitted(*this, line, localized(format("paihangtxt%d", ++number)), Align::Left);
    }
    return true;
}
