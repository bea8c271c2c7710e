#pragma once

#include <array>
#include <string_view>

#include "ModalLayer.h"
#include "engine/Menu.h"

// A pop-up that covers the whole window, upright or across: a bar with its title
// and the way back, and two tabs. The back key closes it too.
class TabbedPage : public ModalLayer {
public:
    // Two pictures, and the text keys of the tabs from the left.
    bool init(std::string_view title, std::string_view backButton, std::array<std::string_view, 2> tabs);

protected:
    // The player has tapped a tab. The lit one changes only by lightTab().
    virtual void onTab(std::size_t index) = 0;
    void lightTab(std::size_t index);
    engine::Node& tab(std::size_t index) const { return *tabs_.at(index); }

    engine::Rect room() const;  // below the tabs, for the page itself
    bool isAcross() const { return contentSize().width > contentSize().height; }

private:
    std::array<engine::Ref<engine::ToggleItem>, 2> tabs_;
    std::size_t lit_ = 0;
};
