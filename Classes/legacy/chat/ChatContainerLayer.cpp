/*
 * Builds the panel around three tabs and holds the content of one tab at a time. A tap on a tab
 * goes through show(), which removes the old content, makes the new one and then lights the tab.
 * The phrases and the faces get a callback that ends in closeLayer(); the loudspeaker gets none
 * and so leaves the panel open. The content is also dropped when the panel leaves the scene.
 */
#include "ChatContainerLayer.h"

#include <utility>

#include "CEmotionPicker.h"
#include "CQuickChatLayer.h"
#include "Layout.h"
#include "SmallXiaolabaLayer.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr Rect panel{{240, 186}, {656, 385}};
constexpr Rect inside{{276, 222}, {584, 318}};
// Reaches from y 540 to 630 and so overlaps the panel, whose top is at 186 + 385 = 571; the panel
// is added later and covers the shared strip.
constexpr Rect behindTabs{{266, 540}, {604, 90}};  // the table would show through them
constexpr struct {
    ChatTab tab;
    std::string_view caption;
    Point place;
} tabs[] = {
    {CHAT_TAB_TEXT, "Chat/img_Chat_Label_Liaotian.png", {372, 590}},
    {CHAT_TAB_XIAOLABA, "Chat/img_Chat_Label_Xiaolaba.png", {568, 590}},
    {CHAT_TAB_EMOTION, "Chat/img_Chat_Label_Emotion.png", {764, 590}},
};
constexpr std::string_view unlitTab = "Chat/img_chat_tab_nomarl.png", litTab = "Chat/img_chat_tab_select.png";
// The list of phrases takes every touch that reaches it.
constexpr int beforeContent = ModalLayer::beforePopups;
constexpr float markerSeconds = 0.2f;

}  // namespace

ChatContainerLayer* ChatContainerLayer::create(ChatTab tab) { return make<ChatContainerLayer>(tab); }

bool ChatContainerLayer::init(ChatTab tab) {
    if (!ModalLayer::init()) return false;
    addGround(*this, "Chat/img_Chat_Board.png", behindTabs);
    panel_ = addGround(*this, "Chat/img_Chat_QuickChat_BG.png", panel);
    setPanel(panel_);
    setClosesOutside(true);
    // Must come before show(), which needs the marker and looks the toggle up in tabs_.
    addTabs();
    if (tab == CHAT_TAB_TEXT || tab == CHAT_TAB_EMOTION) show(tab);
    return true;
}

void ChatContainerLayer::addTabs() {
    auto* marker = makeImage({"img_PopupWindows1_Titlebar3TitleSelected.png", tabs[0].place});
    marker->fitInto(pictureSize(litTab));
    marker_ = marker;
    addChild(marker);

    auto* menu = Menu::create();
    menu->setTouchPriority(beforeContent);
    addChild(menu);
    for (const auto& [tab, caption, place] : tabs) {
        auto* toggle = ToggleItem::create(
            {PictureItem::create(unlitTab, "", "", nullptr), PictureItem::create(litTab, "", "", nullptr)},
            [this, tapped = tab](auto*) { show(tapped); });
        toggle->setPosition(place);
        menu->add(toggle);
        tabs_[tab] = toggle;
        addChild(makeImage({caption, place + Point{0, 3}}));
    }
}

void ChatContainerLayer::show(ChatTab tab) {
    if (tab != current_) {
        dropContent();
        content_ = makeContent(tab);
        addChild(content_);
    }
    // Runs for the tab already open too, so that its toggle shows lit again whatever the tap did
    // to it.
    setCurrentTab(tab);
}

Node* ChatContainerLayer::makeContent(ChatTab tab) {
    if (tab == CHAT_TAB_XIAOLABA) return SmallXiaolabaLayer::create(inside);
    if (tab == CHAT_TAB_EMOTION) return CEmotionPicker::create(inside, [this] { closeLayer(); });
    auto* phrases = CQuickChatLayer::create();
    phrases->standOn(panel_);
    phrases->gone = [this] { closeLayer(); };
    return phrases;
}

void ChatContainerLayer::setCurrentTab(ChatTab tab) {
    current_ = tab;
    for (const auto& [each, toggle] : tabs_) toggle->setSelectedIndex(each == tab ? 1 : 0);
    // A move still under way from an earlier tap would pull against the new one.
    marker_->stopAllActions();
    marker_->runAction(moveTo(markerSeconds, tabs_.at(tab)->position()));
}

// The phrases close the panel only when they leave of their own accord.
void ChatContainerLayer::dropContent() {
    // content_ is null before the removal starts, so a nested call finds nothing to drop, and the
    // local reference keeps the node alive until the end.
    const Ref<Node> content = std::exchange(content_, nullptr);
    if (auto* phrases = dynamic_cast<CQuickChatLayer*>(content.get())) phrases->gone = nullptr;
    if (content) content->removeFromParent();
}

void ChatContainerLayer::closeLayer() {
    // Told first, since the removal may destroy the panel.
    if (delegate) delegate->onChatContainerLayerDidClose();
    removeFromParent();
}

void ChatContainerLayer::onExit() {
    ModalLayer::onExit();
    dropContent();
}
