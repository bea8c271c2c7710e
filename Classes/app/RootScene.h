#pragma once

#include <cstdint>

#include "ModalLayer.h"
#include "PopupSlot.h"
#include "Screens.h"
#include "engine/Notifications.h"

// The one scene, for the whole life of the program. It shows one screen at a
// time and changes it when somebody posts the screen's notification
// (Screens.cpp lists them); it passes on what the servers say; and it holds the
// pop-ups that outlive a change of screen.
class RootScene : public engine::Node {
public:
    static RootScene& sharedRootScene();
    bool init() override;
    void onEnter() override;

    // The present screen, or null. Asked for as a class it is null for others.
    engine::Node* currentLayer() const { return current_; }
    template <class T>
    T* currentAs() const {
        return dynamic_cast<T*>(current_.get());
    }

    // Changes the screen; one that is still to come leaves the player where he is.
    void show(const ScreenEntry& screen);
    void showMallLayerJV(int tab);

    // Back from the background: the sound follows after 2 s, and the connection
    // is renewed after half a second unless it held.
    void resumeVoice();
    void StopResumeVoiceSchedule();
    void ConnectServer();
    bool isVoiceResumed() const { return voiceResumed_; }

    // Asks the web service for the newest version of the venues.
    void onRequestGameVenueVersion();

private:
    void observeAll();
    void dealGameServerOff2OnlineResponse(const engine::Payload& payload);
    void showLoginAwardLayer(const engine::Payload& payload);
    void showKickTips(const engine::Payload& payload);
    void onQueryOrderInfo();

    engine::Weak<engine::Node> current_;
    PopupSlot<ModalLayer> mall_, loginAward_;
    bool voiceResumed_ = true;
};
