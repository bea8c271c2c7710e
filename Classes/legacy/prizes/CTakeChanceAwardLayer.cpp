/*
 * Builds a panel with a picture and a count for each prize in the given data. placeOf spreads them
 * over one or two centred rows around middle, and addAward puts picture and count there. The OK
 * button ends in close(), which tells the delegate before the layer itself closes.
 */
#include "CTakeChanceAwardLayer.h"

#include "CaptionButton.h"
#include "Format.h"
#include "Palette.h"
#include "PrizeGrid.h"
#include "PrizeSpace.h"
#include "RemotePicture.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_TakeChanceAward_Background.png", {568, 320}};
constexpr VornText title{
    "Congratulations for the following items", palette::gold, "Arial Bold", 32, {}, {568, 456}};
constexpr VornImage line{"img_Payment_PayTypeItemBackground.png", {568, 422}};
constexpr VornImage okButton{"bn_Confirmation_OK_s01.png", {568, 196}};

constexpr Point middle{568, 328};
constexpr Size icon{64, 64}, step{84, 74};
constexpr VornText countText{"", white, "Arial Bold", 20, {}, {26, -24}};  // from its icon
constexpr int longestSingleRow = 4;

// Of two rows the lower one is the longer.
Point placeOf(int index, int count) {
    const auto inRow = [](int column, int columns, float y) {
        // Columns lie evenly to both sides of the middle: with three the offsets are -84, 0 and
        // 84, with four -126, -42, 42 and 126.
        return middle + Point{static_cast<float>(2 * column - (columns - 1)) * step.width / 2, y};
    };
    if (count <= longestSingleRow) return inRow(index, count, 0);
    // Seven prizes give 3 above and 4 below: indexes 0 to 2 go 37 up, and 3 to 6 start again at
    // column 0, 37 down.
    const int above = count / 2;
    return index < above ? inRow(index, above, step.height / 2)
                         : inRow(index - above, count - above, -step.height / 2);
}

void addAward(Node& space, const STakeChanceAward& award, Point place) {
    auto* picture = RemotePicture::create(PrizeGrid::unknownPrize, icon);
    picture->showServerPicture(award.picture);
    picture->setPosition(place);
    space.addChild(picture);
    Label* count = makeText(countText);
    count->setText(format("x%d", award.count));
    // The position in countText is only an offset, so it is replaced by the real place, near the
    // lower right corner of the icon.
    count->setPosition(place + countText.position);
    // The higher z keeps the count in front of the pictures.
    space.addChild(count, 1);
}

}  // namespace

CTakeChanceAwardLayer* CTakeChanceAwardLayer::create(const CTakeChanceTreasureChestsData& won) {
    return make<CTakeChanceAwardLayer>(won);
}

bool CTakeChanceAwardLayer::init(const CTakeChanceTreasureChestsData& won) {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    Node* space = addPrizeSpace(*this);
    Sprite* ground = makeImage(panel);
    space->addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    setClosesOnBackKey();
    space->addChild(makeText(title));
    space->addChild(makeImage(line));
    for (int index = 0; index < won.getAwardsCount(); ++index) {
        addAward(*space, *won.getAward(index), placeOf(index, won.getAwardsCount()));
    }
    auto* ok = makeCaptionButton(okButton, "OK", [this](auto*) { close(); });
    space->addChild(Menu::create({ok}));
    return true;
}

void CTakeChanceAwardLayer::close() {
    // The delegate hears of it while the layer is still open, and gets the layer itself as
    // argument.
    if (delegate_) delegate_->onTakeChanceAwardLayerClosed(this);
    ModalLayer::close();
}
