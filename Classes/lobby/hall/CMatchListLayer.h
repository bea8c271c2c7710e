#pragma once

#include "ControlBroadcast.h"
#include "PopupSlot.h"
#include "XiaolabaLayer.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"

// A screen that lies across and lists the rooms of the current game; its heir
// fills the rows. Those of a tournament stand on pages side by side.
class CMatchListLayer : public engine::Layer,
                        public engine::TableViewSource,
                        public engine::TableViewDelegate,
                        public ControlBroadcastDelegate {
public:
    bool init() override;

    // How many rooms the login, or the tournaments, have named for the current game.
    int getInfoSize() const;

protected:
    // Where the finger went down, on the screen.
    engine::Point touchedAt() const { return touchedAt_; }

private:
    class List;

    int pageCount() const;
    engine::Point markerAt(int page) const;
    void setPage();
    void changePage(int page);
    void adjustScrollView();

    engine::Weak<engine::TableView> list_;
    engine::Point touchedAt_;
    engine::Ref<engine::Sprite> pageMarker_;
    PopupSlot<XiaolabaLayer> loudspeaker_;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onBack2MainMenu();
    void onQuickStart();
    void onShowMsg();  // lets the loudspeaker's messages drop down, one after the other
    void onControlBroadcastClicked(ControlBroadcast*) override;
};
