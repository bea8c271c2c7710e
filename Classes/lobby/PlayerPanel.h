#pragma once

#include <functional>

#include "ControlAvatar.h"
#include "FittedLabel.h"
#include "engine/Sprite.h"

// The player himself, at the top of the lobby: portrait, name, level, chips and
// vouchers.
class PlayerPanel : public engine::Node {
public:
    static PlayerPanel* create(std::function<void()> tapped);
    bool init(std::function<void()> tapped);

    // Shows the own record as the data store has it now.
    void updateMyInfoUI();
    // Nobody is logged in any more.
    void ResetPlayerInfo();

    // A bubble at the vouchers, until the player has found out what they are for.
    void showFirstExchange(bool shown) { firstExchange_->setVisible(shown); }

private:
    void addFirstExchange();

    engine::Ref<ControlAvatar> avatar_;
    engine::Ref<FittedLabel> name_, level_, chips_, vouchers_;
    engine::Ref<engine::ProgressBar> experience_;
    engine::Ref<engine::Sprite> firstExchange_;
};
