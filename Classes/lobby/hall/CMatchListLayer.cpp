/*
 * Holds the table of rooms that the halls share, and turns the pages of a tournament. Tournaments
 * scroll sideways in pages with markers below; other games scroll up and down. The inner List
 * stores where a touch began, so that the hall can tell which room of a row is meant, and after a
 * sideways drag has adjustScrollView() settle on a page. The derived class supplies the rows as
 * the table's delegate.
 */
#include "CMatchListLayer.h"

#include <cstdlib>
#include <limits>

#include "CDataManager.h"
#include "GameType.h"
#include "Layout.h"
#include "Loudspeaker.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "RoomTables.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornControl list{{961, 478}, {92, 46}};
// The markers use listZ and listZ + 1, so the loudspeaker's popup lies above them and the rooms.
constexpr int listZ = 10, loudspeakerZ = std::numeric_limits<int>::max() - 10;

constexpr int roomsOnPage = 6, pageWidth = 951;
constexpr int turnsPage = 425;     // when it was dragged further than this
constexpr float snapSpeed = 1100;  // units a second
constexpr Point markersAt{568, 100};
constexpr float markerDistance = 30;

}  // namespace

// A row holds two rooms, so the screen has to know where in it the finger is.
class CMatchListLayer::List : public TableView {
public:
    bool init(CMatchListLayer* screen) {
        screen_ = screen;
        return TableView::init(screen, list.size);
    }

    bool ccTouchBegan(const Touch& touch) override {
        // Stored before the base class handles the touch, because the hall reads it when a row is
        // lit.
        screen_->touchedAt_ = touch.location;
        return TableView::ccTouchBegan(touch);
    }
    void ccTouchEnded(const Touch& touch) override {
        // The base class goes first, so the snap has the last word on where the list comes to
        // rest.
        TableView::ccTouchEnded(touch);
        snap();
    }
    void ccTouchCancelled(const Touch& touch) override {
        TableView::ccTouchCancelled(touch);
        snap();
    }

private:
    void snap() {
        // screen_ is weak and is tested, as the list may get a touch when its screen is gone.
        if (screen_ && direction() == Direction::Horizontal) screen_->adjustScrollView();
    }
    Weak<CMatchListLayer> screen_;
};

bool CMatchListLayer::init() {
    if (!Layer::init()) return false;
    const bool isPaged = isTournament(store().m_nGameType);
    list_ = make<List>(this);
    list_->setDirection(isPaged ? ScrollView::Direction::Horizontal : ScrollView::Direction::Vertical);
    list_->setTableDelegate(this);
    list_->setPosition(list.position);
    addChild(list_, listZ);
    if (isPaged) setPage();
    return true;
}

// ---- The pages of a tournament --------------------------------------------

int CMatchListLayer::getInfoSize() const {
    const int game = store().m_nGameType;
    // A game with a table of its own is counted from there; otherwise only tournaments have rooms
    // to count, from the store.
    if (const auto* rooms = RoomTables::shared().of(game)) return static_cast<int>(rooms->size());
    return isTournament(game) ? static_cast<int>(store().GetSupportTournamentGameRoomList(game).size()) : 0;
}

// Never less than 1, even without rooms; 13 rooms give 13 / 6 + 1 = 3 pages.
int CMatchListLayer::pageCount() const { return getInfoSize() / roomsOnPage + 1; }

Point CMatchListLayer::markerAt(int page) const {
    // Spreads the markers evenly around x 568: three pages give 538, 568 and 598, two give 553 and
    // 583.
    return markersAt +
           Point{markerDistance * (static_cast<float>(page) - static_cast<float>(pageCount() - 1) / 2), 0};
}

void CMatchListLayer::setPage() {
    const int pages = pageCount();
    // A single page needs no markers. pageMarker_ then stays null, which changePage() allows for.
    if (pages == 1) return;
    for (int page = 0; page < pages; ++page) {
        addChild(makeImage({"ddtb/img_MatchList_TableView_BackGround_pageN.png", markerAt(page)}), listZ);
    }
    pageMarker_ = makeImage({"ddtb/img_MatchList_TableView_BackGround_page_H.png", markerAt(0)});
    addChild(pageMarker_, listZ + 1);
}

void CMatchListLayer::changePage(int page) {
    if (pageMarker_) pageMarker_->setPosition(markerAt(page));
}

void CMatchListLayer::adjustScrollView() {
    const Point offset = list_->contentOffset();
    // The offset is 0 at the first page and falls by 951 with each further one. At -1400 the rest
    // is -449, beyond -425, so the list moves on by -502 to -1902, which is page 2. At -1300 the
    // rest is -349, and it goes back to -951. The last page never turns further.
    const int x = static_cast<int>(offset.x), beyondEdge = x % pageWidth;
    // The rest counts from the left page in both directions, so going back from page 1 to page 0
    // takes a drag of at least 951 - 425 = 526.
    const bool turns = std::abs(x) / pageWidth < pageCount() - 1 && beyondEdge < -turnsPage;
    const int way = turns ? -(beyondEdge + pageWidth) : -beyondEdge;
    // The time grows with the distance, which keeps the speed the same: 502 units take about 0.46
    // seconds.
    list_->setContentOffset(Point{static_cast<float>(x + way), offset.y},
                            static_cast<float>(std::abs(way)) / snapSpeed);
    changePage(std::abs((x + way) / pageWidth));
}

// ---- Legacy ---------------------------------------------------------------

void CMatchListLayer::onBack2MainMenu() {
    sender().LeaveGame(store().m_nGameType);
    post(NOTIFICATION_GOTO_MAINMENU);
}

void CMatchListLayer::onQuickStart() { sender().QuickStart(store().m_nGameType); }

void CMatchListLayer::onShowMsg() { showLoudspeakerMessages(*this); }

void CMatchListLayer::onControlBroadcastClicked(ControlBroadcast*) {
    loudspeaker_.show(XiaolabaLayer::create(), this, loudspeakerZ);
}
