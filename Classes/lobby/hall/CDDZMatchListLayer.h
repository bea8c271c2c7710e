#pragma once

#include <optional>
#include <vector>

#include "CMatchListLayer.h"
#include "HallRooms.h"
#include "InformationBarLayer.h"

namespace GameServer {
class LoginResponse;
}

// The hall: the rooms of the current game, two to a row, as they were when it
// opened. A touch asks the server for a seat there. Who has too few chips is
// offered more, and who has too many, a room that fits.
class CDDZMatchListLayer : public CMatchListLayer {
public:
    static CDDZMatchListLayer* create();
    bool init() override;

    void keyBackClicked() override;

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* list, int row) override;
    void tableCellHighlight(engine::TableView*, engine::TableCell* cell) override { light(*cell, true); }
    void tableCellUnhighlight(engine::TableView*, engine::TableCell* cell) override { light(*cell, false); }
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

private:
    void decorate();
    void showInfomationbarLayer();
    void observeAnswers();

    const SMatchListItemInfo* roomAt(int row, int side) const;
    void light(engine::TableCell& cell, bool isLit);

    void onServerConnectedStateChange();
    void onGameServerLoginResponse(const GameServer::LoginResponse& answer);
    void onQuickStartFailScoreTooLow();

    std::vector<SMatchListItemInfo> rooms_;
    std::optional<SMatchListItemInfo> chosen_;
    bool startsAfterLogin_ = false;

    engine::Ref<InformationBarLayer> bar_;
    PopupSlot<ModalLayer> chipOffer_, roomOffer_;
};
