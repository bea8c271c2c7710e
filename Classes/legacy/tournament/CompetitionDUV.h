#pragma once

#include <optional>

#include "CompetitionList.h"
#include "CompetitionPages.h"
#include "PopupSlot.h"

// The page that the tournament hall opens with.
struct CompetitionOpening {
    enum Mode { List, SignUp, Waiting } mode = List;
    std::optional<tournament::Room> room;
};
// Carries one of these and asks the root scene for the hall.
inline constexpr std::string_view NOTIFICATION_SHOW_COMPETITION = "NOTIFICATION_SHOW_COMPETITION";

// The hall of the tournaments: their rooms, a room's page to sign up, and the
// wait for the other players. No server offers tournaments yet, so it follows
// what it is told and asks for nothing.
class CompetitionDUV : public engine::Layer {
public:
    static CompetitionDUV* create();
    bool init() override;
    void InitCompetitionDUVInfo(const CompetitionOpening& opening);

    void OnShowCompetitionSignUp(const std::optional<tournament::Room>& room);
    void OnShowCompetitionWaitingStart(const std::optional<tournament::Room>& room);
    void OnBackToMainMenu();

    void keyBackClicked() override;

protected:
    // Where the two requests will leave once there are messages for them.
    virtual void OnSendSignUpRequest(const tournament::Room&) {}
    virtual void OnSendExitTournamentRequest() {}

private:
    void observeRooms();
    void observeSignUp();

    engine::Ref<CompetitionList> list_;
    PopupSlot<CompetitionSignUp> signUp_;
    PopupSlot<CompetitionWaitingStart> waiting_;
};
