#pragma once

#include "TournamentRooms.h"
#include "engine/Layer.h"

// The end of a tournament: the first three on their steps with their prizes,
// and a sentence on how the player did.
class CompetitionEndLayer : public engine::Layer {
public:
    static CompetitionEndLayer* create();
    bool init() override;

    void onEnter() override;
    void keyBackClicked() override { OnClickCPTEndBtn(true); }

private:
    void addButtons(bool isFirst);
    void InitPlayerInfo(const SuserFullInfo& player, std::size_t placing);
    void addSentence(std::size_t placing, std::int64_t reward);
    void OnClickCPTEndBtn(bool isBack);
    void OnNotificationApplyTournament(const tournament::News& answer);

    tournament::ClickGuard guard_;
};
