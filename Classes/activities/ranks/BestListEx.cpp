#include "BestListEx.h"

#include <string>

#include "BestListHelp.h"
#include "Boards.h"
#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OwnProfile.h"
#include "PageFrame.h"
#include "Statistical.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int helpZ = 99999;
constexpr VornButton helpButton{"quendal/BestList_help.png", "", "", {572, 1093}};
constexpr VornImage spinner{"quendal/BestList_Rotat.png", {320, 568}};

// The outer arrows push the strip their way; the inner ones fetch the board they stand on.
constexpr struct {
    std::string_view picture;
    Point place;
    float rotation;
    void (BestListEx::*move)();
} arrows[] = {
    {"quendal/BestListLEFTRIGHT.png", {37, 1001}, 0, &BestListEx::myScrollViewLeft},
    {"quendal/BestListLEFTRIGHT.png", {609, 1001}, 180, &BestListEx::myScrollViewRight},
    {"quendal/leftright.png", {117, 1001}, 0, &BestListEx::myScrollViewRight},
    {"quendal/leftright.png", {529, 1001}, 180, &BestListEx::myScrollViewLeft},
};

constexpr Rect stripWindow{{73, 962}, {510, 85}};
constexpr Size stripSize{2400, 85};
constexpr int firstCell = -2, lastCell = 7;  // the ends repeat, so that the strip looks like a ring
constexpr Point cellZero{79, 35};
constexpr float scrollStep = 173, scrollSeconds = 0.1f;
constexpr int firstBoard = 2;

// Of the strip, with this board in the middle.
constexpr float offsetOf(int board) { return -scrollStep * static_cast<float>(board - 1); }

}  // namespace

// ---- What it is made of ----------------------------------------------------

BestListEx* BestListEx::create() { return make<BestListEx>(); }

bool BestListEx::init() {
    if (!Layer::init()) return false;
    Statistical::AddUpACountevent("BestListEx");
    setKeypadEnabled(true);
    addHallGround(*this);
    addTitleBar(*this, Sprite::create("img_BestList_title_words.png"), "img_mainmenu_erji_dating.png",
                [this] { closeLayer(); });
    myScrollViewInit();
    addButtons();
    spinner_ = makeImage(spinner);
    spinner_->runAction(repeatForever(rotateBy(0.1f, 20)));
    addChild(spinner_);

    observe(this, NOTIFICATION_RANK_GET_UPDATA, [this](const Payload&) { rank_get_update(); });
    observe(this, NOTIFICATION_RANK_AWARD_SUCCESS, [this](const Payload&) { updateBadges(); });
    observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [this](const Payload&) {
        if (store().m_bLoggedIn && isWaiting()) sender().QueryRank(myId());  // the line went meanwhile
    });
    sender().QueryRank(myId());
    return true;
}

void BestListEx::addButtons() {
    auto* menu = Menu::create({makeButton(helpButton, [this](auto*) { onHelp(); })});
    for (const auto& arrow : arrows) {
        auto* button = makeButton({arrow.picture, "", "", arrow.place},
                                  [this, &arrow](auto*) { (this->*arrow.move)(); });
        button->setRotation(arrow.rotation);
        button->takeQuickTaps();
        menu->add(button);
    }
    addChild(menu);
}

void BestListEx::myScrollViewInit() {
    auto* cells = Node::create();
    cells->setContentSize(stripSize);
    for (int id = firstCell; id <= lastCell; ++id) {
        auto* cell = mycellex::create(id);
        cell->setPosition(cellZero + Point{scrollStep * static_cast<float>(id), 0});
        cells->addChild(cell);
        cells_.emplace_back(cell);
    }
    strip_ = ScrollView::create(stripWindow.size, cells);
    strip_->setPosition(stripWindow.origin);
    strip_->setDirection(ScrollView::Direction::Horizontal);
    strip_->setScrollEnabled(false);
    strip_->setDelegate(this);
    addChild(strip_);
    strip_->setContentOffset({offsetOf(firstBoard), 0});
    onCurrentitem(firstBoard);
}

// ---- The strip -------------------------------------------------------------

void BestListEx::myScrollViewLeft() { moveStrip(-scrollStep); }
void BestListEx::myScrollViewRight() { moveStrip(scrollStep); }

void BestListEx::moveStrip(float way) {
    // A quick second tap ends the first step at once; else the strip would rest between two boards.
    if (strip_->isMoving()) strip_->setContentOffset({stripGoal_, 0});
    stripGoal_ = strip_->contentOffset().x + way;
    strip_->setContentOffset({stripGoal_, 0}, scrollSeconds);
}

void BestListEx::scrollViewDidScroll(ScrollView* strip) {
    const int id = 1 - static_cast<int>(strip->contentOffset().x / scrollStep);
    const int board = boards::boardOf(id);
    if (id != board) return strip->setContentOffset({offsetOf(board), 0});  // past an end: on from the other
    onCurrentitem(board);
}

void BestListEx::onCurrentitem(int board) {
    if (board == board_) return;
    board_ = board;
    for (const auto& cell : cells_) cell->setCurrent(cell->cellId() == board);
    if (page_) onCreateChild();
}

void BestListEx::onCreateChild() {
    if (page_) page_->removeFromParent();
    page_ = ChipsBestListLayerEX::create(board_);
    page_->claim = [board = board_] {
        needServer(EGTEnterGameType::none, "", [board] { sender().GetRankReward(myId(), board); });
    };
    addChild(page_);
}

// ---- What the server says --------------------------------------------------

void BestListEx::rank_get_update() {
    spinner_->removeFromParent();
    updateBadges();
    onCreateChild();
}

void BestListEx::updateBadges() {
    for (const auto& cell : cells_) cell->updateBadge();
}

// ---- The rest --------------------------------------------------------------

void BestListEx::onHelp() {
    Statistical::AddUpACountevent("BestListExonHelp");
    addChild(BestListHelp::create(), helpZ);
}

void BestListEx::closeLayer() { post(NOTIFICATION_GOTO_MAINMENU); }

bool BestListEx::IsContainOk(std::string_view text) { return ownProfile::isWellFormed(text); }
