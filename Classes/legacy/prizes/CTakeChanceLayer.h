#pragma once

#include <cstdint>
#include <deque>
#include <string>

#include "CTakeChanceAwardLayer.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "FittedLabel.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "PrizeGrid.h"
#include "engine/Menu.h"

class CTakeChanceLayer;

class CTakeChanceDelegate {
public:
    virtual void onTakeChanceLayerClosed(CTakeChanceLayer*) {}
};

// The lottery: the player plans a run of up to ten turns and pays each with
// vouchers. The server draws the prize first; only then do the lights run to it.
// After the last turn the chest opens and shows all that was won.
class CTakeChanceLayer : public ModalLayer, public CTakeChanceAwardLayerDelegate {
public:
    static CTakeChanceLayer* create();
    bool init() override;

    void setConversionRate(float vouchersPerTurn);
    void setPlanTurnTimes(int turns);

    void setDelegate(CTakeChanceDelegate* delegate);  // null keeps the one before
    void close() override;                            // does nothing during a run

    void onEnter() override;
    void removed() override;
    void onTakeChanceAwardLayerClosed(CTakeChanceAwardLayer*) override;

private:
    enum class Phase {
        planning,
        awaitingResult,
        showingResult,
        awaitingList,  // the prizes may change from turn to turn
        showingAwards,
    };

    void addControls(engine::Node& space);
    void setPhase(Phase phase);
    void refresh();

    std::int64_t costOf(int turns) const;
    bool canTurnNextTime() const;
    void onAddTimes();
    void onReduceTimes();
    void onListResponse();

    void onBtnStart();
    void queryTurnOnce();
    void onNoResponse();
    void showNextResult();
    void onRotationalFailed();
    void onStopStatus(int cell, const STakeChanceAward& award, const std::string& cardNumber);
    void goOn();
    void onTime2NextTurn();
    void endRun();

    Phase phase_ = Phase::planning;
    float costPerTurn_ = 0;
    int plannedTurns_ = 0;
    bool isRunOver_ = false;                           // the player has been told that it failed
    std::deque<GameServer::StartTryLuckRsp> results_;  // not shown yet

    engine::Ref<PrizeGrid> grid_;
    engine::Ref<FittedLabel> vouchers_, turns_, cost_;
    engine::Ref<engine::MenuItem> close_, add_, reduce_, start_;
    PopupSlot<CTakeChanceAwardLayer> awards_;
    engine::Weak<CTakeChanceDelegate> delegate_;
};
