/*
 * Lays out a modal page with a title bar, a back button and two tabs, with other pictures when the
 * page lies across. Heights are counted down from the upper edge, so one set of depths serves both
 * shapes. A tap on a tab first restores the light as it was and then goes to onTab with the tab's
 * index.
 */
#include "TabbedPage.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "Layout.h"

using namespace engine;

namespace {

// From the upper edge of the window.
constexpr float barDepth = 47, titleDepth = 44, tabsDepth = 134, roomDepth = 179;
constexpr float backX = 69, tabsX[] = {164, 476}, margin = 18;

}  // namespace

bool TabbedPage::init(std::string_view title, std::string_view backButton,
                      std::array<std::string_view, 2> tabs) {
    if (!ModalLayer::init()) return false;
    setClosesOnBackKey();
    const auto [width, height] = contentSize();
    addChild(
        makeImage({isAcross() ? "common/img_mainmenu_er_title_bg.jpg" : "common/img_mainmenu_erji_bg.png",
                   {width / 2, height / 2}}));
    addChild(
        makeImage({isAcross() ? "common/img_title_bar_across.png" : "common/img_mainmenu_er_title_bg.png",
                   {width / 2, height - barDepth}}));
    addChild(makeImage({title, {width / 2, height - titleDepth}}));

    auto* menu = Menu::create(
        {makeButton({backButton, "", "", {backX, height - titleDepth}}, [this](auto*) { close(); })});
    addChild(menu);
    for (std::size_t index = 0; index < tabs.size(); ++index) {
        tabs_[index] = makeTab(localized(tabs[index]), [this, index](auto*) {
            // Nothing in this handler lights the tapped tab; that takes a call of lightTab with
            // its index.
            lightTab(lit_);  // a toggle has stepped on by itself
            onTab(index);
        });
        tabs_[index]->setPosition({tabsX[index], height - tabsDepth});
        menu->add(tabs_[index]);
    }
    // Sets the looks without calling onTab, so the first tab's content isn't asked for here.
    lightTab(0);
    return true;
}

void TabbedPage::lightTab(std::size_t index) {
    lit_ = index;
    // Sets both toggles, not just the new one, so that one is open at a time. An index outside
    // tabs_ makes at() throw.
    for (const auto& each : tabs_) each->setSelectedIndex(each == tabs_.at(index) ? 0 : 1);
}

Rect TabbedPage::room() const {
    // A page of 640 by 960 leaves 604 by 763 from (18, 18), so the upper edge is at 781, which is
    // 179 below the top.
    return {{margin, margin}, {contentSize().width - 2 * margin, contentSize().height - roomDepth - margin}};
}
