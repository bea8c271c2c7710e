#pragma once

#include "LobbyActions.h"
#include "engine/Sprite.h"
#include "popView.h"

// News that come to the player by themselves: important notices and activities
// that pop up, the loudspeaker, and a red dot where something is new.
class LobbyNews : public engine::Node {
public:
    // The older lobby knows nothing of updates, tasks, vouchers and the offer wall.
    enum class Edition { Present, Older };

    static LobbyNews* create(engine::Layer& lobby, LobbyActions& actions, Edition edition);
    bool init(engine::Layer& lobby, LobbyActions& actions, Edition edition);

    void onEnter() override;

private:
    void popUpNext();
    void updateNoticeNewStatusImage();
    void showExangeHuaFeiQuanNoti();

    engine::Layer* lobby_ = nullptr;
    LobbyActions* actions_ = nullptr;
    bool isOlder_ = false;
    engine::Ref<engine::Sprite> newNotice_, newTask_;
    PopupSlot<ModalLayer> news_;
    PopupSlot<popView> voucherNotice_;
};
