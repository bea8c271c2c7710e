#pragma once

#include <string>
#include <vector>

#include "TileStrip.h"
#include "engine/Layer.h"

enum class ToolType { loudspeaker = 1, kickCard = 2 };

// One kind of tool that the player owns.
struct SToolUIItemInfo {
    std::string name;
    int count = 0;
    std::string icon;
};

// The page of the player's own tools, with their counts. It is as large as the
// window and shows them where the panel of its pop-up is (LargePanel.h).
class MyToolsLayer : public engine::Layer {
public:
    static MyToolsLayer* create();
    bool init() override;
    void onEnter() override;

    bool isToolEmpty() const { return tools_.empty(); }
    static std::string getToolItemImage(ToolType type);  // empty for all but the loudspeaker

private:
    void addXiaoLabaItemInfo();
    void addKickCardsItemInfo();

    std::vector<SToolUIItemInfo> tools_;
    engine::Ref<TileStrip> strip_;
};
