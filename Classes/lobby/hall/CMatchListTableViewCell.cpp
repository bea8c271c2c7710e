#include "CMatchListTableViewCell.h"

#include <algorithm>
#include <string>

#include "Format.h"
#include "Layout.h"
#include "Palette.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr Point tilesAt[] = {{234, 80}, {724, 80}};  // their middles
constexpr Size tileSize{466, 118};
constexpr float gapBegins = tileSize.height + 5;

// Within a tile.
constexpr VornImage ground{"doudizhu/img_MatchList_TableView_BackGround.png", {2, -10}};
constexpr VornImage light{"img_matchddz_bg.png", {0, -14}};
constexpr VornImage bar{"img_MatchList_bgbar.png", {238, 51}};
constexpr VornImage scoreCaption{"img_MatchList_fenzhuo.png", {232, 51}};
constexpr VornImage testMark{"img_matchlist_fottest.png", {420, 85}};
constexpr Point digitsEnd{170, 51};
constexpr Size digitSize{24, 34};
constexpr float widestDigits = 80;

// The heap beside the base score grows with it, from each of these on.
constexpr std::int64_t heapsFrom[] = {50, 200, 1000};
constexpr Point heapAt{56, 53};

constexpr Color slate{32, 55, 61};
constexpr VornText leastCaption{"leastscore", palette::ink, "Arial", 21, {}, {268, 66}};
constexpr VornText least{"", palette::ink, "Arial Bold", 23, {140, 28}, {298, 66}};
constexpr VornText capCaption{"fengding", slate, "Arial", 21, {}, {268, 36}};
constexpr VornText cap{"", slate, "Arial Bold", 23, {140, 28}, {298, 36}};

constexpr Point corner{0, 0}, leftMiddle{0, 0.5f}, rightMiddle{1, 0.5f};

Node* add(Node& tile, Node* part, Point anchor) {
    part->setAnchor(anchor);
    tile.addChild(part);
    return part;
}

void addAmount(Node& tile, const VornText& record, std::int64_t amount) {
    auto* label = addFitted(tile, record, Align::Left);
    label->setAnchor(leftMiddle);
    label->setText(std::to_string(amount));
}

Node* makeHeap(std::int64_t baseScore) {
    const auto size = std::ranges::upper_bound(heapsFrom, baseScore) - std::begin(heapsFrom) + 1;
    return makeImage({format("img_MatchList_Stakes%d.png", size), heapAt});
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
    tile->addChild(makeHeap(room.baseScore));
    add(*tile, makeImage(scoreCaption), rightMiddle);
    add(*tile, makeDigits(room.baseScore), rightMiddle);
    tile->addChild(makeText(leastCaption));
    addAmount(*tile, least, room.minScore.value_or(0));
    tile->addChild(makeText(capCaption));
    addAmount(*tile, cap, room.capScore);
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
