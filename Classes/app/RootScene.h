#pragma once

#include "CKickTips.h"
#include "LoginAwardLayerJV.h"
#include "MallLayerJV.h"
#include "MissionNews.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "RegistrationForm.h"
#include "Screens.h"
#include "engine/Notifications.h"

struct CompetitionOpening;
namespace GameServer {
class ChipsBonusInfo;
class ClientGameServerOffline2OnlineResponse;
}  // namespace GameServer

// The one scene, for the whole life of the program. It shows one screen at a
// time and changes it when somebody posts the screen's notification
// (Screens.cpp lists them); it passes on what the servers say; and it holds the
// pop-ups that outlive a change of screen.
class RootScene : public engine::Node, public LoginAwardLayerJVDelegate, public RegisterLayerDelegate {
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

    // Changes the screen; one with nothing to show leaves the player where he is.
    void show(const ScreenEntry& screen);
    // The hall of the tournaments, on one of its pages.
    void OnShowCompetition(const CompetitionOpening& opening);
    // The shop over the present screen, upright whichever way that one lies.
    void showMallLayerJV(ProductTabJV tab);

    // Back from the background: the sound follows after 2 s, and the connection
    // is renewed after half a second unless it held.
    void resumeVoice();
    void StopResumeVoiceSchedule();
    void ConnectServer();

    // Asks the web service for the newest version of the venues.
    void onRequestGameVenueVersion();

    MissionNews& missions() const { return *missions_; }

private:
    void onRegisterLayerDidClose(bool) override;
    void observeAll();
    void OnNotificationTournamentStart(const engine::Payload& payload);
    void OnNotificationTournamentEnd();
    void observePayments();
    void turnWindow();
    bool isPage() const;
    void onServerConnectedStateChange();
    void renewConnection();
    void onGameServerLoginResponse();
    void dealGameServerOff2OnlineResponse(const GameServer::ClientGameServerOffline2OnlineResponse& answer);
    void showLoginAwardLayer(const GameServer::ChipsBonusInfo& bonus);
    void onGetReward(std::int64_t amount) override;
    void destroyLoginAwardLayer() { loginAward_.close(); }
    void showKickTips(const engine::Payload& payload);
    void onQueryOrderInfo();

    engine::Weak<engine::Node> current_;
    engine::Director::Orientation orientation_{};  // of the present screen
    PopupSlot<LoginAwardLayerJV> loginAward_;
    PopupSlot<MallLayerJV> mall_;
    engine::Weak<CKickTips> kickTips_;
    engine::Ref<MissionNews> missions_;
    bool isElsewhere_ = false;  // the player, since his account was taken over by another phone
};
