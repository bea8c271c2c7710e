/*
 * Lays out a full-window page with a title bar and two toggles, one of them lit. A tap first
 * restores the lighting from lit_ and then calls onTab(), where the derived class decides whether
 * to move it with lightTab(). init() lights the first tab without a call to onTab().
 */
#include "TabbedPage.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "PageFrame.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

// From the upper edge of the window.
constexpr float tabsDepth = 134, roomDepth = 179;
constexpr float tabsX[] = {164, 476}, margin = 18;

}  // namespace

bool TabbedPage::init(std::string_view title, std::string_view backButton,
                      std::array<std::string_view, 2> tabs) {
    if (!ModalLayer::init()) return false;
    setClosesOnBackKey();
    addWindowFrame(*this, Sprite::create(title), backButton, [this] { close(); });

    auto* menu = Menu::create();
    addChild(menu);
    for (std::size_t index = 0; index < tabs.size(); ++index) {
        tabs_[index] = makeTab(localized(tabs[index]), [this, index](auto*) {
            lightTab(lit_);  // a toggle has stepped on by itself
            onTab(index);
        });
        tabs_[index]->setPosition({tabsX[index], contentSize().height - tabsDepth});
        menu->add(tabs_[index]);
    }
    lightTab(0);
    return true;
}

void TabbedPage::lightTab(std::size_t index) {
    lit_ = index;
    // Selected index 0 is the lit look and 1 the other; at() throws for an index above 1.
    for (const auto& each : tabs_) each->setSelectedIndex(each == tabs_.at(index) ? 0 : 1);
}

Rect TabbedPage::room() const {
    // A window of 640 by 960 leaves 604 by 763, which ends at a height of 781, 179 below the upper
    // edge.
    return {{margin, margin}, {contentSize().width - 2 * margin, contentSize().height - roomDepth - margin}};
}
