#pragma once

#include "PopupSlot.h"
#include "engine/Label.h"
#include "engine/Node.h"

class GamePlayLayer;

// The table of the wild-card tournament has three small buttons in its upper
// corners: chat, the loudspeaker with the number of messages left, and the shop.
class SideButtons : public engine::Node {
public:
    static SideButtons* create(GamePlayLayer* table);
    bool init(GamePlayLayer* table);

private:
    void onShowXiaolaba();
    void SetXiaolabaNo();

    engine::Weak<GamePlayLayer> table_;
    engine::Ref<engine::Label> count_;
    PopupSlot<ModalLayer> loudspeaker_;
};
