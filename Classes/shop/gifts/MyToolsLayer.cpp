/*
 * Shows the loudspeakers and kick cards that the player owns, one tile for each kind. Every entry
 * to the layer fills tools_ anew from the data store, and the strip then reads it through the two
 * callbacks that init has set.
 */
#include "MyToolsLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "StuffPanel.h"
#include "StuffTableViewCell.h"

using namespace engine;

namespace {

constexpr float stripWidth = 355;

}  // namespace

MyToolsLayer* MyToolsLayer::create() { return make<MyToolsLayer>(); }

bool MyToolsLayer::init() {
    if (!Layer::init()) return false;
    strip_ = TileStrip::create(stripWidth, "Own_no_tools");
    // The callbacks read tools_ at the time the list asks, so a change to it has to be followed by
    // showAnswer().
    strip_->tiles().count = [this] { return std::ssize(tools_); };
    strip_->tiles().fillWith<StuffTile>([this](StuffTile& tile, int index) {
        const SToolUIItemInfo& tool = tools_.at(index);
        tile.showOwned(tool.icon, localized("%d count %s", tool.count, tool.name));
    });
    stuffPanel::addShelf(*this)->addChild(strip_);
    return true;
}

void MyToolsLayer::onEnter() {
    Layer::onEnter();
    // Without this a second entry would list the same tools twice.
    tools_.clear();
    addTool(ToolType::loudspeaker, localized("XiaoLaBa"), store().m_MyUserInfo.m_nSpeakerCount);
    addTool(ToolType::kickCard, localized("KickOutCard"), store().getMyKickCardCount());
    strip_->showAnswer();
}

void MyToolsLayer::addTool(ToolType type, const std::string& name, int count) {
    // A tool with a count of zero gets no tile; when both are zero the strip shows its notice
    // instead.
    if (count != 0) tools_.push_back({name, count, getToolItemImage(type)});
}

// Any type other than the loudspeaker gets the kick card's picture, so a further type needs a case
// here.
std::string MyToolsLayer::getToolItemImage(ToolType type) {
    return type == ToolType::loudspeaker ? "img_Payment_ProductItemXiaolaba.png"
                                         : "img_MyInfo_ToolItem_KickCard.png";
}
