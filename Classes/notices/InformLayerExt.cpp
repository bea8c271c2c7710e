/*
 * Shows one page at a time below two tabs and starts with the news. Both tab callbacks build a
 * fresh page and pass it to showPage, which swaps it for the old one and sets the tabs to match. A
 * notice picked from the news list opens in a popup above the board. Leaving goes through
 * closeLayer for the title button and the back key alike, which only posts a notification.
 */
#include "InformLayerExt.h"

#include "CDataManager.h"
#include "CInformLayerJV.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "InformDownloadJV.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "Statistical.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float tabsY = 1002, tabsBottom = 962;

// Goes through both lists of the board, because a notice may stand among the normal or the
// important ones.
void markAllRead(MessageBoard<SSysNoticeMsg>& board) {
    if (board.isAllRead()) return;
    for (const auto* list : {&board.normal, &board.important}) {
        for (const auto& notice : *list) board.markRead(notice.id());
    }
}

}  // namespace

InformLayerExt* InformLayerExt::create() { return make<InformLayerExt>(); }

bool InformLayerExt::init() {
    if (!Layer::init()) return false;
    Statistical::AddUpACountevent("InformLayerExt");
    setKeypadEnabled(true);
    addPageFrame(*this, Sprite::create("img_gonggao_title_words.png"), "img_mainmenu_erji_dating.png",
                 [this] { closeLayer(); });

    tabs_ = Menu::create();
    addChild(tabs_);
    updateTab_ = create_radiobox("banbengenxin", 164, &InformLayerExt::ondownloadlayer);
    newsTab_ = create_radiobox("xinwengonggao", 476, &InformLayerExt::oninfolayer);
    if (store().m_MyUserInfo.hasNewVersion()) {
        updateTab_->addChild(makeImage({"img_MainMenu_ActivityNew.png", {279, 56}}), 1);
    }
    // Must come last: showPage sets both tabs, so both have to exist by now, just as tabs_ had to
    // exist before create_radiobox added to it.
    oninfolayer();
    return true;
}

ToggleItem* InformLayerExt::create_radiobox(const char* text, float x, void (InformLayerExt::*open)()) {
    auto* tab = makeTab(localized(text), [this, open](auto*) { (this->*open)(); });
    tab->setPosition({x, tabsY});
    tabs_->add(tab);
    return tab;
}

void InformLayerExt::oninfolayer() {
    Statistical::AddUpACountevent("InformLayerExtoninfolayer");
    // Opening the tab is enough to count every notice as read, whether or not its text is opened.
    markAllRead(store().m_Notices);
    auto* list =
        CInformLayerJV::create(INFORM_NOTICES, {winSize.width, tabsBottom}, [this](MessagePage* page) {
            Statistical::AddUpACountevent("InformLayerJVDetailPOP");
            auto* details = InformLayerJVDetailPOP::create(Sprite::create("img_gonggao_title_words.png"));
            details->showContent(page);
            details_.show(details, this);
        });
    showPage(list, newsTab_);
}

void InformLayerExt::ondownloadlayer() {
    Statistical::AddUpACountevent("InformLayerExtondownloadlayer");
    auto* page = InformDownloadJV::create();
    // The page's position is the middle of its upper edge, so it hangs from y = 954 and unfolds
    // downwards.
    page->setPosition({winSize.width / 2, tabsBottom - 8});
    showPage(page, updateTab_);
}

void InformLayerExt::showPage(Node* page, ToggleItem* tab) {
    if (page_) page_->removeFromParent();
    page_ = page;
    addChild(page);
    // Index 0 is the look of the open tab and 1 that of the other. Both are set each time, so the
    // tabs agree with the page whatever a touch did to them.
    for (ToggleItem* each : {updateTab_.get(), newsTab_.get()}) each->setSelectedIndex(each == tab ? 0 : 1);
}

void InformLayerExt::closeLayer() { post(NOTIFICATION_GOTO_MAINMENU); }
