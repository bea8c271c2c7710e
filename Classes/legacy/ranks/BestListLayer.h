#pragma once

#include <vector>

#include "Layout.h"
#include "ModalLayer.h"
#include "RankRow.h"
#include "Ranks.h"

namespace engine {
struct HttpResponse;
}

class BestListLayerDelegate {
public:
    virtual void onBestListLayerDidClose() {}
};

// The older lobby's list of the richest players, with the player's own place above
// it and a way into the shop. The list comes from the web service and is kept for
// half an hour.
class BestListLayer : public ModalLayer {
public:
    static BestListLayer* create();
    bool init() override;

    engine::Weak<BestListLayerDelegate> delegate;
    void closeLayer() { close(); }
    void close() override;

protected:
    // Where the parts stand, in a space of their own that is fitted to the window.
    struct Look {
        engine::Size space;
        engine::Point title, closeButton;
        float ownLineY;
        float ownCaptionX, ownIconX, mallX;
        engine::Color ownCaptionColor;
        engine::Rect list;
        RankRow::Look row;
    };
    bool init(const Look& look);

private:
    void addFrame();
    void addOwnLine();
    void addList();
    void addTab();

    void onShowBestListByChip();
    void requestBestList();
    void onBestListResponse(const engine::HttpResponse& answer);
    void takeRows(std::vector<BestListItem> rows);
    void onBestListUpdated();
    void onGoToMall();

    Look look_{};
    std::vector<BestListItem> rows_;  // without the player's own
    engine::Ref<engine::Node> page_;
    engine::Ref<engine::Menu> menu_;
    engine::Ref<CellList> list_;
};
