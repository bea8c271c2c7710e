#pragma once

#include <string_view>

#include "engine/Layer.h"
#include "engine/Menu.h"

// What the backpack and the screens of the safe have in common: the hall as their
// ground, a title bar with the way to the lobby, and a back key that leads one
// step back.
class BackpackPage : public engine::Layer {
public:
    // `stepBack` is the notification that the back key posts.
    bool init(std::string_view titlePicture, std::string_view stepBack);
    void keyBackClicked() override;

    // A small tab with two states; the second is the open one.
    static engine::ToggleItem* create_radiobox(std::string_view captionKey,
                                               engine::MenuItem::Callback callback);

protected:
    engine::MenuItem* addButton(std::string_view picture, engine::Point place, std::function<void()> action);
    void addRefreshButton();
    // Asks the server what the player owns; NOTIFICATION_INFO_BAGGAGE follows.
    static void OnReFresh();

private:
    std::string_view stepBack_;
    engine::Ref<engine::Menu> menu_;
};
