/*
 * Shows the rooms of the current game and takes the player into the one he touches. The rooms are
 * read once in init() and serve the table's rows from then on. A touch either starts in the room
 * at once or, without a login, remembers it and connects; the connection leads to a login, and its
 * answer starts the room. Refusals for too few or too many chips come as notifications and open an
 * offer over the hall.
 */
#include "CDDZMatchListLayer.h"

#include "AutomaticmatchingAson.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CMatchListTableViewCell.h"
#include "GameType.h"
#include "Layout.h"
#include "Login.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "Questions.h"
#include "QuickToBuyLayer.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "addHallTitleBar.h"
#include "engine/Notifications.h"
#include "needServer.h"

using namespace engine;
using Row = CMatchListTableViewCell;

namespace {

constexpr VornImage ground{"img_GamePlay_Background.jpg", {568, 320}};
constexpr Point barAt{0, -3};
constexpr int chipOfferZ = 11, roomOfferZ = 999;

constexpr Point headingAt{568, 546};
constexpr VornImage greeter{"Pelmar/img_MainMenu_Reception.png", {960, 160}, 0.6f};
constexpr Point greetingAt{690, 170};
constexpr std::size_t roomsAboveGreeter = 4;

constexpr int blockedSeconds = 3, networkErrorSeconds = 8;

void askToLogInAgain() { TipLayer::showNotice(localized("Please Login Again")); }

}  // namespace

// ---- Building -------------------------------------------------------------

CDDZMatchListLayer* CDDZMatchListLayer::create() { return make<CDDZMatchListLayer>(); }

bool CDDZMatchListLayer::init() {
    // Before the base class's init(), which builds the table with this object as its delegate: the
    // rows are counted from rooms_.
    rooms_ = SortEnterGameResponseCell();
    if (!CMatchListLayer::init()) return false;
    ignoreFirstTouches();
    setKeypadEnabled(true);
    addChild(makeImage(ground));
    addHallTitleBar(this, [this] { keyBackClicked(); });
    decorate();
    showInfomationbarLayer();
    observeAnswers();
    return true;
}

// Tells the player where he is, and what to do there.
void CDDZMatchListLayer::decorate() {
    const int game = store().m_nGameType;
    // Any game but the three named here gets the tournament heading.
    const char* heading = game == GAME_DOUDIZHU ? "img_MatchList_Heading_classic.png"
                          : game == GAME_ZAVARU ? "img_MatchList_Heading_zavaru.png"
                          : game == GAME_LAIZI  ? "img_MatchList_Heading_laizi.png"
                                                : "img_MatchList_Heading_tournament.png";
    addChild(makeImage({heading, headingAt}));
    // Up to four rooms fill two rows and leave space for the greeter; from the fifth on she is
    // left out.
    if (rooms_.size() > roomsAboveGreeter) return;
    addChild(makeImage(greeter));
    addChild(
        makeImage({rooms_.empty() ? "img_MatchList_NoRooms.png" : "img_MatchList_Welcome.png", greetingAt}));
}

void CDDZMatchListLayer::showInfomationbarLayer() {
    // The bar is built anew for each change of chips or vouchers, so the old one must leave the
    // screen first.
    if (bar_) bar_->removeFromParent();
    bar_ = InformationBarLayer::create(InformationBarLayer::Form::Online);
    bar_->set2Value(store().m_MyUserInfo.m_llScore, store().m_MyUserInfo.m_nCoupon);
    bar_->setPosition(barAt);
    addChild(bar_);
}

void CDDZMatchListLayer::observeAnswers() {
    const auto on = [this](std::string_view name, auto handler) {
        observe(this, name, [handler](const Payload&) { handler(); });
    };
    on(NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, [this] { onServerConnectedStateChange(); });
    listen<GameServer::LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
                                      [this](const auto& answer) { onGameServerLoginResponse(answer); });
    on(NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW, [this] { onQuickStartFailScoreTooLow(); });
    on(NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOHIGH, [this] {
        roomOffer_.show(AutomaticmatchingAson::create(), this, roomOfferZ)->gone = takeNoSlowSecondClick;
    });
    on(NOTIFICATION_GAMESERVER_ACTIONBLOCKED_ISGAMING,
       [] { TipLayer::showNotice(localized("actionblockedisGaming"), blockedSeconds); });
    // Who has bought chips here must see them arrive.
    on(NOTIFICATION_UPDATE_MYINFO, [this] { showInfomationbarLayer(); });
}

void CDDZMatchListLayer::keyBackClicked() {
    questions().giveUpPlaces();  // he doesn't want the seat any more that may still come
    post(NOTIFICATION_GOTO_MAINMENU);
}

// ---- The rows -------------------------------------------------------------

int CDDZMatchListLayer::numberOfCellsInTableView(TableView*) {
    // Rounds up, so an odd room gets a row of its own: 5 rooms give (5 + 1) / 2 = 3 rows, 4 give
    // 2, and none gives 0.
    return static_cast<int>(rooms_.size() + Row::roomsInRow - 1) / Row::roomsInRow;
}

Size CDDZMatchListLayer::cellSizeForTable(TableView*) { return Row::rowSize; }

const SMatchListItemInfo* CDDZMatchListLayer::roomAt(int row, int side) const {
    const auto index = static_cast<std::size_t>(row * Row::roomsInRow + side);
    // Null for a place without a room: with 5 rooms, row 2 and side 1 give index 5, which is past
    // the end. The test of side is needed too, since row 1 with side -1 would give index 1, a room
    // of the row above.
    return side >= 0 && index < rooms_.size() ? &rooms_[index] : nullptr;
}

TableCell* CDDZMatchListLayer::tableCellAtIndex(TableView* list, int row) {
    auto* cell = dynamic_cast<Row*>(list->dequeueCell());
    if (!cell) cell = Row::create();
    // Both sides are set each time, even to null, because a reused cell may still show the rooms
    // of another row.
    for (int side = 0; side < Row::roomsInRow; ++side) cell->showRoom(side, roomAt(row, side));
    return cell;
}

void CDDZMatchListLayer::light(TableCell& cell, bool isLit) {
    auto& row = dynamic_cast<Row&>(cell);
    // -1 equals no side, so both go dark when the touch ends.
    const int touched = isLit ? row.sideAt(touchedAt()) : -1;
    for (int side = 0; side < Row::roomsInRow; ++side) row.setLit(side, side == touched);
}

// ---- Entering a room ------------------------------------------------------

void CDDZMatchListLayer::tableCellTouched(TableView*, TableCell* cell) {
    store().setCtType(CTConnectType::button);
    if (!store().IsNetWorkStatusOk())
        return TipLayer::showNotice(localized("Network error!"), networkErrorSeconds);
    // The side comes from where the finger came down, which the list stored in ccTouchBegan().
    const auto* room = roomAt(cell->index(), dynamic_cast<Row&>(*cell).sideAt(touchedAt()));
    if (!room) return;
    // A copy for the answers that come later: the login starts in this room, and an offer of chips
    // needs its minimum.
    chosen_ = *room;
    store().m_llBaseScore = room->baseScore;
    store().m_llMinScorePlay = room->minScore.value_or(0);
    // Set before connectForRoom(), so that the answer to the login finds it.
    startsAfterLogin_ = !isLoggedInOnServer();
    startsAfterLogin_ ? connectForRoom() : startIn(*room);
}

void CDDZMatchListLayer::onServerConnectedStateChange() {
    if (!store().m_bServerConneted_v()) {
        // A lost connection matters only while a button waits for it; otherwise it passes in
        // silence.
        if (!store().m_bButtonWaits) return;
        startsAfterLogin_ = false;  // he has given up by the time that one comes
        return showNoConnection();
    }
    TipLayer::destoryTip();
    // The answer goes to onGameServerLoginResponse(), which goes on to the chosen room if one is
    // waiting.
    login::again();
}

void CDDZMatchListLayer::onGameServerLoginResponse(const GameServer::LoginResponse& answer) {
    TipLayer::destoryTip();
    // Cleared whatever the answer is, so a failed login can't make a later one start the room
    // unasked.
    const bool starts = std::exchange(startsAfterLogin_, false);
    if (answer.result() != 0) return askToLogInAgain();
    showInfomationbarLayer();
    // An unfinished hand comes before a new one.
    if (starts && !answer.offline2online()) startIn(chosen_.value());
}

void CDDZMatchListLayer::onQuickStartFailScoreTooLow() {
    // Without a chosen room, or without a minimum for it, there is no amount to offer.
    if (!chosen_ || !chosen_->minScore) return;
    TipLayer::destoryTip();  // the offer says it
    auto* offer = QuickToBuyLayer::create(*chosen_->minScore, QTBL_CHOOSE_ROOM);
    chipOffer_.show(offer, this, chipOfferZ)->gone = takeNoSlowSecondClick;
}
