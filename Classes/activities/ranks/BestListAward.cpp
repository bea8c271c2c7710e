#include "BestListAward.h"

#include "Boards.h"
#include "Layout.h"
#include "RewardStrip.h"
#include "Statistical.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr float dim = 100;
constexpr VornImage panel{"quendal/BestListAward_desk.png", {320, 540}};
constexpr Point stripPlace{320, 562}, buttonPlace{320, 440};

}  // namespace

BestListAward* BestListAward::create(int board) { return make<BestListAward>(board); }

bool BestListAward::init(int board) {
    if (!ModalLayer::init(usualPriority, dim)) return false;
    Statistical::AddUpACountevent("BestListAwardEnter");
    setClosesOnBackKey();
    addChild(makeImage(panel));

    Node* strip = makeRewardStrip(boards::record(board, boards::Period::last));
    strip->setPosition(stripPlace);
    addChild(strip);

    auto* button = uiutil::create_menuitem("quendal/BestList_linjian.png", [this](auto*) { OnBack(); });
    button->setPosition(buttonPlace);
    addChild(Menu::create({button}));
    return true;
}

void BestListAward::OnBack() {
    Statistical::AddUpACountevent("BestListAwardAward");
    if (claim) claim();
    close();
}

bool BestListAward::ccTouchBegan(const Touch&) {
    if (!isSlowSecondClick()) close();
    return true;
}
