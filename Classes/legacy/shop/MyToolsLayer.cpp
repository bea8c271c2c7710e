/*
 * Shows the player's loudspeakers and kick cards as tiles, with counts taken from the data store
 * and no request sent. The strip has no list of its own: its callbacks read tools_, which
 * onEnter() rebuilds before it calls showAnswer().
 */
#include "MyToolsLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "LargePanel.h"
#include "StuffTableViewCell.h"

using namespace engine;

namespace {

constexpr float stripWidth = 355;

}  // namespace

MyToolsLayer* MyToolsLayer::create() { return make<MyToolsLayer>(); }

bool MyToolsLayer::init() {
    if (!Layer::init()) return false;
    strip_ = TileStrip::create(stripWidth, "Own_no_tools");
    strip_->tiles().count = [this] { return std::ssize(tools_); };
    strip_->tiles().fillWith<StuffTile>([this](StuffTile& tile, int index) {
        const SToolUIItemInfo& tool = tools_.at(index);
        tile.showOwned(tool.icon, localized("%d count %s", tool.count, tool.name));
    });
    largePanel::addShelf(*this)->addChild(strip_);
    return true;
}

void MyToolsLayer::onEnter() {
    Layer::onEnter();
    // The two methods below append, so without this a second visit would list each tool twice.
    tools_.clear();
    addXiaoLabaItemInfo();
    addKickCardsItemInfo();
    // Kinds that the player has none of get no tile: counts of 3 and 0 leave one entry, and two
    // zeros make isToolEmpty() true.
    std::erase_if(tools_, [](const SToolUIItemInfo& tool) { return tool.count == 0; });
    strip_->showAnswer();
}

void MyToolsLayer::addXiaoLabaItemInfo() {
    tools_.push_back({localized("XiaoLaBa"), store().m_MyUserInfo.m_nSpeakerCount,
                      getToolItemImage(ToolType::loudspeaker)});
}

void MyToolsLayer::addKickCardsItemInfo() {
    tools_.push_back(
        {localized("KickOutCard"), store().getMyKickCardCount(), "img_MyInfo_ToolItem_KickCard.png"});
}

std::string MyToolsLayer::getToolItemImage(ToolType type) {
    return type == ToolType::loudspeaker ? "img_Payment_ProductItemXiaolaba.png" : "";
}
