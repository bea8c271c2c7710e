#pragma once

#include "ControlBroadcast.h"
#include "CountBadge.h"
#include "GameVenueLayer.h"
#include "MainMenuBase.h"

// The older lobby, for a window that lies across: venues and hot games in the
// middle, and seven buttons. It shows nothing of the player but his unread messages.
class CMainMenu : public MainMenuBase, public ControlBroadcastDelegate {
public:
    bool init() override;

    // A strip with the loudspeaker's newest line; nothing adds it by itself.
    virtual void initXiaolaba();
    void SetExchangeBtnVisible(bool visible) { exchange_->setVisible(visible); }

    void onEnter() override;
    void onEnterTransitionDidFinish() override;

private:
    void addMenu();
    void showFirstExchangeAction();
    void updateUnReadMsgCount();
    void updateVenuesIfOutdated();
    void showVenues() override { venues_->UpdateGameVenueLayer(); }
    void onSomeBtnOpacity(float opacity) override;
    void onControlBroadcastClicked(ControlBroadcast*) override { social().onControlBroadcastClicked(); }

    std::vector<engine::Ref<engine::Node>> fading_;
    engine::Ref<engine::Node> exchange_;
    engine::Ref<CountBadge> unread_;
    engine::Ref<GameVenueLayer> venues_;
};
