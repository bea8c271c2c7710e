/*
 * Switches between three web lists and shows the chosen one as a ChipsBestListLayer in page_.
 * Choosing a tab first tries the answer kept on the disk, then asks the service in any case; both
 * texts go through onResposedo, which reads them, puts the rows in the store and opens a new page
 * over the store's list. tab_ holds the present choice, and an answer for another tab is stored
 * without being shown.
 */
#include "BestListDDZXLayer.h"

#include <string>
#include <utility>

#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "WebRanks.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr int pageZ = 128;
constexpr std::size_t longestName = 12;     // bytes
constexpr std::size_t shortestCache = 101;  // bytes; less holds no list worth showing

constexpr VornImage panel{"quendal/img_BestListDDZXList_BackGround.png", {320, 586}};
constexpr VornImage title{"quendal/img_BestListDDZX_Title_BG.png", {320, 1089}};
constexpr VornControl closeButton{{}, {69, 1093}, 0.85f};

constexpr Point tabBelowCaption{0, -4};
constexpr struct Tab {
    ProductTabX id;
    std::string_view path;
    webRanks::Shape shape;
    VornText caption;
} tabs[] = {
    {ProductTabX::totalChips,
     "/api/rank",
     {"id", true},
     {"Chips", palette::cream, "Arial", 28, {}, {106, 998}}},
    {ProductTabX::scores,
     "/api/scorerank",
     {"userid", false},
     {"vectorChips Best", palette::cream, "Arial", 28, {}, {320, 998}}},
    {ProductTabX::moneyPaid,
     "/api/payrank",
     {"userid", false},
     {"pay Money Best", palette::cream, "Arial", 28, {}, {534, 998}}},
};

// The index is the id less one, so the array must keep the order of the enum's values; storedList
// counts in the same way. ProductTabX::none has no entry and must not be passed.
const Tab& tabOf(ProductTabX id) { return tabs[static_cast<std::size_t>(id) - 1]; }

}  // namespace

BestListDDZXLayer* BestListDDZXLayer::create(ProductTabX firstTab) {
    return make<BestListDDZXLayer>(firstTab);
}

bool BestListDDZXLayer::init(ProductTabX firstTab) {
    uiutil::set_H();
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    setKeypadEnabled(true);
    Sprite* ground = makeImage(panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    addChild(makeImage(title));

    auto* back = uiutil::create_menuitem("img_mainmenu_erji_dating.png", [this](auto*) { keyBackClicked(); });
    place(back, closeButton);
    addChild(Menu::create({back}));
    addTabs();

    sender().QueryRank(myId());
    for (const Tab& tab : tabs) {
        // A firstTab that is not among the tabs schedules nothing, and the page then has no list
        // until a tab is tapped.
        if (tab.id == firstTab) scheduleOnce("startup", 1, [this, firstTab] { setCurrentTab(firstTab); });
    }
    return true;
}

void BestListDDZXLayer::addTabs() {
    auto* menu = Menu::create();
    addChild(menu);
    for (std::size_t i = 0; i < toggles_.size(); ++i) {
        toggles_[i] = ToggleItem::create({PictureItem::create("quendal/img_BestList_Tabs.png", "", "", {}),
                                          PictureItem::create("quendal/img_BestList_Tabsup.png", "", "", {})},
                                         [this, i](auto*) { setCurrentTab(tabs[i].id); });
        toggles_[i]->setPosition(tabs[i].caption.position + tabBelowCaption);
        menu->add(toggles_[i]);
        addChild(makeText(tabs[i].caption));
    }
}

void BestListDDZXLayer::setCurrentTab(ProductTabX tab) {
    // A tap within the first second wins: without this the delayed choice of the first tab would
    // replace it.
    unschedule("startup");
    page_.close();
    // Must be set before the request, because a kept answer is handled within that call and is
    // shown only if its tab equals tab_.
    tab_ = tab;
    // All toggles are set outright, so just the chosen one is marked, whatever state the tap has
    // left them in.
    for (std::size_t i = 0; i < toggles_.size(); ++i) toggles_[i]->setSelectedIndex(tabs[i].id == tab);
    requestBestList(tab);
}

void BestListDDZXLayer::requestBestList(ProductTabX tab) {
    const std::string url = web::address(SERVICE_RANKS, tabOf(tab).path);
    // The name comes from the address, and the three paths differ, so each tab has a file of its
    // own.
    const std::string cache = files::writableFolder() + web::md5(url);
    if (const auto kept = files::read(cache); kept && kept->size() >= shortestCache) onResposedo(tab, *kept);
    sendHttp({.url = url}, this, [this, tab, cache](const HttpResponse& answer) {
        // Only an answer that could be read as a list is written, so a failed request or an error
        // page leaves the last good file in place. The tab is captured because the player may have
        // chosen another by now.
        if (answer.ok && onResposedo(tab, answer.body)) files::write(cache, answer.body);
    });
}

bool BestListDDZXLayer::onResposedo(ProductTabX tab, std::string_view text) {
    auto rows = webRanks::read(text, tabOf(tab).shape);
    if (!rows) return false;
    for (BestListXinfo& row : *rows) row.nickname = cutToBytes(row.nickname, longestName);
    // The store has to be filled before the page is created, since ChipsBestListLayer takes its
    // rows from there in init.
    storedList(tab) = std::move(*rows);
    if (tab == tab_) page_.show(ChipsBestListLayer::create(tab), this, pageZ);
    return true;
}

void BestListDDZXLayer::keyBackClicked() { post(NOTIFICATION_GOTO_MAINMENU); }

void BestListDDZXLayer::close() {
    if (delegate) delegate->onBestListLayerDidClose();
    ModalLayer::close();
}
