#include "BestListAward.h"

#include "Boards.h"
#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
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
    board_ = board;
    addChild(makeImage(panel));

    Node* strip = makeRewardStrip(boards::record(board, boards::Period::last));
    strip->setPosition(stripPlace);
    addChild(strip);

    auto* claim = uiutil::create_menuitem("quendal/BestList_linjian.png", [this](auto*) { OnBack(); });
    claim->setPosition(buttonPlace);
    addChild(Menu::create({claim}));
    return true;
}

void BestListAward::OnBack() {
    Statistical::AddUpACountevent("BestListAwardAward");
    sender().GetRankReward(store().m_MyUserInfo.m_uUserID, board_);
    if (claimed) claimed();
    close();
}

bool BestListAward::ccTouchBegan(const Touch&) {
    close();
    return true;
}
