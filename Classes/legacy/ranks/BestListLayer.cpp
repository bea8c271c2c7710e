/*
 * Builds a ranking page from a Look, so that derived pages can rearrange it, and fills it from the
 * store or the web service. After init a scheduled call decides: a list that is fresh enough is
 * used at once, otherwise a request is sent and its answer is stored with the time. Both ways pass
 * through takeRows, which splits the player's own row from the rest. The table reads rows_ through
 * callbacks and is redrawn by onBestListUpdated, directly for a stored list and by notification
 * for a new one.
 */
#include "BestListLayer.h"

#include <cstdint>
#include <string>
#include <utility>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "WebRanks.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int chipsList = 1;             // as the service numbers its lists
constexpr std::int64_t freshFor = 1800;  // seconds

constexpr std::string_view beans = "img_DidodaPurchase_JindouIcon.png";
constexpr float titleBarHeight = 94, margin = 10;
constexpr Color onCream = black;  // of the own line
constexpr VornText tabCaption{"bestlist4", palette::cream, "Arial Bold", 28, {}, {900, 636}};

Label* makeOwnText(const std::string& text, Color color, Point at, float width, Align align) {
    auto* label = FittedLabel::create(text, 28, {width, 42}, align, "Arial");
    label->setColor(color);
    label->setPosition(at);
    return label;
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

BestListLayer* BestListLayer::create() { return make<BestListLayer>(); }

bool BestListLayer::init() {
    static constexpr Look across{.space = {1064, 687},
                                 .title = {532, 640},
                                 .closeButton = {85, 641},
                                 .ownLineY = 536,
                                 .ownCaptionX = 263,
                                 .ownIconX = 585,
                                 .mallX = 959,
                                 .ownCaptionColor = onCream,
                                 .list = {{0, 0}, {1064, 480}},
                                 .row = {{1064, 120}, 69, 164, 585, "common/img_line.png"}};
    if (!init(across)) return false;
    addTab();
    return true;
}

// The order matters: the add functions read look_ and put their parts into page_ and menu_, and
// the scheduled start needs list_. The tab is left to the init without arguments, so a page that
// passes its own Look has none.
bool BestListLayer::init(const Look& look) {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    setClosesOnBackKey();
    look_ = look;
    page_ = Node::create();
    fitIntoWindow(page_, look.space);
    addChild(page_);
    menu_ = Menu::create();
    page_->addChild(menu_, 1);
    addFrame();
    addOwnLine();
    addList();

    // The record of a listed player tells whether his name is red.
    for (const auto name : {NOTIFICATION_BESTLIST_UPDATED, NOTIFICATION_QUERYUSERINFO_RESPONSE}) {
        // onBestListResponse relies on this observer to redraw the table, as it posts the first of
        // these names and doesn't call onBestListUpdated itself.
        observe(this, name, [this](const Payload&) { onBestListUpdated(); });
    }
    scheduleOnce("startup", 0, [this] { onShowBestListByChip(); });
    return true;
}

// Ground and bar reach the window's edges, also where the page is narrower.
void BestListLayer::addFrame() {
    // Turns the window's width into the page's own units: at a scale of 0.5, a window 640 wide is
    // 1280 units here.
    const float width = contentSize().width / page_->scaleX();
    auto* ground = makeImage({"common/img_mainmenu_erji_bg.png", Rect{{}, look_.space}.center()});
    ground->fitInto({width, look_.space.height});
    page_->addChild(ground);
    // Half the bar's height below the top edge: in a space 687 high, 687 - 47 = 640.
    const Point bar{look_.title.x, look_.space.height - titleBarHeight / 2};
    page_->addChild(makeStretched({"common/img_mainmenu_er_title_bg.png", bar}, width));
    page_->addChild(makeImage({"img_BestList_title_words.png", look_.title}));
    menu_->add(
        makeButton({"img_mainmenu_erji_dating.png", "", "", look_.closeButton}, [this](auto*) { close(); }));
}

void BestListLayer::addOwnLine() {
    const float y = look_.ownLineY, middle = look_.space.width / 2, width = look_.space.width - 2 * margin;
    const std::string_view band = "newlayer/img_BestList_MyInfor_Bg.png";
    auto* ground = NineSlice::create(band, {width, pictureSize(band).height});
    ground->setPosition({middle, y});
    page_->addChild(ground);
    page_->addChild(makeStretched(
        {"newlayer/img_BestList_MyInfor_Bg_line.png", {middle, look_.list.top() + 2}}, look_.space.width));

    auto* mall = makeButton({"newlayer/img_BestList_Mall_Bg.png", "", "", {look_.mallX, y - 2}},
                            [this](auto*) { onGoToMall(); });
    menu_->add(mall);
    // The word lies at 2 because the menu with the button under it lies at 1.
    page_->addChild(makeImage({"newlayer/img_BestList_Mall_Word.png", {look_.mallX, y}}), 2);

    // The caption is centred on ownCaptionX and should begin where the names in the rows do. With
    // 263 and 164 it is 2 * 99 = 198 wide and runs from 164 to 362.
    const float captionWidth = 2 * (look_.ownCaptionX - look_.row.nameLeft);
    page_->addChild(makeOwnText(localized("BestListMyself"), look_.ownCaptionColor, {look_.ownCaptionX, y},
                                captionWidth, Align::Left));
    Sprite* icon = makeImage({beans, {look_.ownIconX, y}});
    page_->addChild(icon);
    // The amount gets what is left between the icon and the shop button, so moving either of them
    // in a Look also changes its width.
    const float left = icon->box().right() + 6, right = mall->box().left();
    page_->addChild(makeOwnText(std::to_string(store().m_MyUserInfo.m_llScore), onCream,
                                {(left + right) / 2, y}, right - left, Align::Left));
}

void BestListLayer::addList() {
    list_ = RankRow::makeList(look_.list, look_.row, [this](int index) -> RankRow::Entry {
        const BestListItem& row = rows_.at(static_cast<std::size_t>(index));
        // The place comes from the row and not from the index, because the list has a gap where
        // the player's own row was taken out.
        return {row.place, row.nickname, webRanks::nameColor(row), beans, row.value};
    });
    list_->count = [this] { return std::ssize(rows_); };
    page_->addChild(list_);
}

// There is one list, so its tab is always the chosen one.
void BestListLayer::addTab() {
    page_->addChild(makeImage({"common/img_mainmenu_erji_select.png", tabCaption.position - Point{0, 3}}));
    page_->addChild(makeText(tabCaption));
}

// ---- The list --------------------------------------------------------------

void BestListLayer::onShowBestListByChip() {
    const std::int64_t age = clock::wallTime() - store().m_llChipsBestListTime;
    // An age below zero means that the clock has been set back since the list was stored, so its
    // freshness can't be judged and it is asked for again. At 1799 seconds the list is still used,
    // at 1800 it is not.
    if (age < 0 || age >= freshFor) return requestBestList();
    takeRows(store().m_vecChipsBestList);
    onBestListUpdated();
}

void BestListLayer::requestBestList() {
    sendHttp(web::plainPost(web::address(SERVICE_WEB, "/api/rank"), format("type=%d", chipsList)), this,
             [this](const HttpResponse& answer) { onBestListResponse(answer); });
}

void BestListLayer::onBestListResponse(const HttpResponse& answer) {
    const auto rows = answer.ok ? webRanks::read(answer.body, {"id", false}) : std::nullopt;
    // A failed or unreadable answer leaves the store and its time untouched, so the next opening
    // of the page tries again.
    if (!rows) return;
    for (const BestListItem& row : *rows) {
        // The answers come back as NOTIFICATION_QUERYUSERINFO_RESPONSE and redraw the table, with
        // the name colours then known.
        if (const auto user = webRanks::userOf(row)) sender().QueryUseInfo(*user);
    }
    // The store keeps the complete list, the player's row included. takeRows removes that row from
    // the page's rows alone, so a later page can find it again in the stored list.
    store().m_vecChipsBestList = *rows;
    store().m_llChipsBestListTime = clock::wallTime();
    takeRows(*rows);
    post(NOTIFICATION_BESTLIST_UPDATED);
}

// The player's own row leaves the list, and its place goes to the own line.
void BestListLayer::takeRows(std::vector<BestListItem> rows) {
    rows_ = std::move(rows);
    const Point at{look_.row.placeX, look_.ownLineY};
    const BestListItem* own = webRanks::findOwn(rows_);
    if (!own)
        return page_->addChild(makeOwnText(localized("bestlistnorank"), onCream, at, 90, Align::Center));

    // The first places have a marker of their own from RankRow; later ones are written as a
    // number.
    Node* marker = own->place <= RankRow::crownedPlaces
                       ? RankRow::makePlace(own->place)
                       : makeOwnText(std::to_string(own->place), onCream, at, 90, Align::Center);
    marker->setPosition(at);
    page_->addChild(marker);
    // The removal comes last, because own points into rows_ and is no longer valid after it. The
    // difference of the pointers is the row's index.
    rows_.erase(rows_.begin() + (own - rows_.data()));
}

void BestListLayer::onBestListUpdated() { list_->showFromStart(); }

// ---- Leaving ---------------------------------------------------------------

void BestListLayer::onGoToMall() {
    // Told apart from a plain close by this notification; the delegate hears of the closing in
    // both cases.
    post(NOTIFICATION_OPEN_MALL);
    close();
}

void BestListLayer::close() {
    if (delegate) delegate->onBestListLayerDidClose();
    ModalLayer::close();
}
