#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string_view>

#include "CMenuItemCombineButton.h"

// Buttons that come and go together, such as the four bids. Each has a name,
// a value of its owner's enum, by which the table enables it.
class ButtonRow {
public:
    enum Look { Blue, Gold };
    struct Button {
        int name;
        Look look;
        std::string_view caption;  // what the names of its caption pictures begin with
        float x;
        std::function<void()> tapped;
    };

    // One button with a caption, for those that stand alone.
    enum Pressed { SameCaption, OwnPressedCaption };
    static CMenuItemCombineButton* make(Look look, std::string_view caption, std::function<void()> tapped,
                                        Pressed pressed = SameCaption);

    // Builds them, hidden, into a menu.
    void build(engine::Menu& menu, std::initializer_list<Button> buttons);

    void show(bool shown);
    void setEnabled(int name, bool enabled);  // unknown names do nothing
    void takeQuickTaps(int name) { buttons_.at(name)->takeQuickTaps(); }
    void setHarmless(int name) { buttons_.at(name)->setHarmless(); }
    void rest(int name) { buttons_.at(name)->rest(); }

private:
    std::map<int, engine::Ref<CMenuItemCombineButton>> buttons_;
};
