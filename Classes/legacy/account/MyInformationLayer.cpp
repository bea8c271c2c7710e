/*
 * Shows a panel with two tabs and the page that belongs to the chosen one. init() builds ground,
 * highlight and labels, then opens the profile through setCurrentType(), which recolours the
 * labels, slides the highlight and puts a fresh page from makePage() into page_. The profile page
 * reports back as to a delegate: its close closes this layer, and its logout leads to
 * changeAccount().
 */
#include "MyInformationLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "LargePanel.h"
#include "MyToolsLayer.h"
#include "Palette.h"
#include "changeAccount.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr VornImage tabBar{"img_PopupWindows1_Titlebar3.png", {532, 585}};
constexpr Size tabSize{266, 63};
constexpr struct {
    MyInformationType type;
    const char* caption;
    Point place;
} tabs[] = {{MyInformationType::profile, "My profile", {266, 585}},
            {MyInformationType::tools, "Tool", {533, 585}}};
constexpr float secondsToSlide = 0.2f;

// The profile page has a title bar of its own, which the tabs cover.
enum Height { groundHeight = 1, pageHeight, tabsHeight };

}  // namespace

MyInformationLayer* MyInformationLayer::create() { return make<MyInformationLayer>(); }

bool MyInformationLayer::init() {
    if (!StagedPopup::init(largePanel::room)) return false;
    closeOutsideOf(largePanel::touchArea);
    auto* ground = largePanel::addSpace(*this);
    ground->addChild(makeImage(largePanel::ground));
    ground->setZ(groundHeight);
    // Labels and highlight must stay above the page: ground is at 1, a page at 2 and the stage's
    // parent at 3.
    stage().parent()->setZ(tabsHeight);

    addImage(tabBar);
    highlight_ = addImage({"img_PopupWindows1_Titlebar3TitleSelected.png", tabs[0].place});
    addButton(largePanel::closeButton, [this] { closeLayer(); });
    for (const auto& tab : tabs) {
        auto* item = LabelItem::create(FittedLabel::create(localized(tab.caption), 28, tabSize),
                                       [this, &tab](auto*) { setCurrentType(tab.type); });
        item->setPosition(tab.place);
        // The type's number serves as the tag by which setCurrentType() finds the label again.
        menu().add(item, 0, static_cast<int>(tab.type));
    }
    // type_ starts as none, so this call isn't taken for a repeat. It has to come after the loop,
    // since it looks up the labels and moves the highlight.
    onShowMyProfile();
    return true;
}

void MyInformationLayer::onEnter() {
    StagedPopup::onEnter();
    askTabsFirst();
}

void MyInformationLayer::setCurrentType(MyInformationType type) {
    if (type == type_) return;
    type_ = type;
    for (const auto& tab : tabs) {
        menu()
            .getChildByTag(static_cast<int>(tab.type))
            ->setColor(tab.type == type ? palette::yellow : white);
        if (tab.type != type) continue;
        // A slide still under way is stopped, or two moves would pull the highlight to different
        // places.
        highlight_->stopAllActions();
        highlight_->runAction(moveTo(secondsToSlide, tab.place));
    }
    page_.show(makePage(type), this, pageHeight);
    askTabsFirst();
}

Node* MyInformationLayer::makePage(MyInformationType type) {
    if (type == MyInformationType::tools) return MyToolsLayer::create();
    if (type != MyInformationType::profile) return nullptr;
    auto* profile = MyProfileLayer::create();
    profile->setInitUserInfo(store().m_MyUserInfo);
    profile->delegate = this;
    return profile;
}

// The profile page takes every touch that reaches it.
void MyInformationLayer::askTabsFirst() { menu().setTouchPriority(usualPriority); }

void MyInformationLayer::onMyProfileLayerDidLogout() { changeAccount(); }

void MyInformationLayer::closeLayer() {
    if (delegate) delegate->onMyInformationLayerDidClose();
    removeFromParent();
}
