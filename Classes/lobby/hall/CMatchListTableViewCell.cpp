#include "CMatchListTableViewCell.h"

#include <algorithm>
#include <string>

#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "Layout.h"

using namespace engine;

namespace {

constexpr Point tilesAt[] = {{234, 80}, {724, 80}};  // their middles
constexpr Size tileSize{466, 118};
constexpr float gapBegins = tileSize.height + 5;

// Within a tile.
constexpr VornImage ground{"doudizhu/img_MatchList_TableView_BackGround.png", {2, -10}};
constexpr VornImage light{"img_matchddz_bg.png", {0, -14}};
constexpr VornImage bar{"img_MatchList_bgbar.png", {230, 51}};
constexpr VornImage scoreCaption{"img_MatchList_fenzhuo.png", {220, 51}};
constexpr VornImage testMark{"img_matchlist_fottest.png", {420, 85}};
constexpr Point digitsEnd{148, 51};
constexpr Size digitSize{24, 34};
constexpr float widestDigits = 108;

constexpr Color ink{58, 36, 23}, slate{32, 55, 61};
constexpr VornText leastCaption{"leastscore", ink, "Arial", 21, {}, {265, 66}};
constexpr VornText least{"", ink, "Arial Bold", 23, {140, 28}, {298, 66}};
constexpr VornText capCaption{"fengding", slate, "Arial", 21, {}, {265, 36}};
constexpr VornText cap{"", slate, "Arial Bold", 23, {140, 28}, {298, 36}};

constexpr Point corner{0, 0}, leftMiddle{0, 0.5f}, rightMiddle{1, 0.5f};

Node* add(Node& tile, Node* part, Point anchor) {
    part->setAnchor(anchor);
    tile.addChild(part);
    return part;
}

Node* makeAmount(const VornText& record, std::int64_t amount) {
    auto* label =
        FittedLabel::create(std::to_string(amount), record.fontSize, record.box, Align::Left, record.font);
    label->setColor(record.color);
    place(label, record);
    return label;
}

Node* makeDigits(std::int64_t number) {
    auto* digits = AtlasLabel::create(std::to_string(number), "img_MatchList_fenzhuoNum.png", digitSize.width,
                                      digitSize.height, '0');
    digits->setScale(std::min(widestDigits / digits->contentSize().width, 1.0f));
    digits->setPosition(digitsEnd);
    return digits;
}

Node* makeTile(const SMatchListItemInfo& room) {
    auto* tile = Node::create();
    tile->setContentSize(tileSize);
    add(*tile, makeImage(ground), corner);
    add(*tile, makeImage(bar), rightMiddle);
    add(*tile, makeImage(scoreCaption), rightMiddle);
    add(*tile, makeDigits(room.baseScore), rightMiddle);
    tile->addChild(makeText(leastCaption));
    add(*tile, makeAmount(least, room.minScore.value_or(0)), leftMiddle);
    tile->addChild(makeText(capCaption));
    add(*tile, makeAmount(cap, room.capScore), leftMiddle);
    if (room.isTest) tile->addChild(makeImage(testMark));
    return tile;
}

}  // namespace

CMatchListTableViewCell* CMatchListTableViewCell::create() { return make<CMatchListTableViewCell>(); }

void CMatchListTableViewCell::showRoom(int side, const SMatchListItemInfo* room) {
    Side& shown = sides_.at(static_cast<std::size_t>(side));
    if (shown.tile) shown.tile->removeFromParent();
    shown = {};
    if (!room) return;
    shown.tile = makeTile(*room);
    shown.tile->setPosition(tilesAt[side]);
    add(*this, shown.tile, {0.5f, 0.5f});
    shown.light = add(*shown.tile, makeImage(light), corner);
    shown.light->setVisible(false);
}

void CMatchListTableViewCell::setLit(int side, bool isLit) {
    if (const auto& glow = sides_.at(static_cast<std::size_t>(side)).light) glow->setVisible(isLit);
}

int CMatchListTableViewCell::sideAt(Point world) const {
    const Point place = toNode(world);
    if (place.y > gapBegins) return -1;
    return place.x > rowSize.width / 2 ? 1 : 0;
}

void CMatchListTableViewCell::addNumImg(Node* picture) {
    if (!picture) return;
    addChild(picture);
    numbers_.emplace_back(picture);
}

void CMatchListTableViewCell::cleanNumImg() {
    for (const auto& picture : numbers_) picture->removeFromParent();
    numbers_.clear();
}
