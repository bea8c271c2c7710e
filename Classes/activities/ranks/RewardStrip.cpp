/*
 * Lays out the rewards of one leaderboard period as a row of columns, in the order of the table
 * below rather than of the item numbers. An amount below 1 or above a thing's limit takes no
 * column, so the others close up, and a period without rewards gives an empty strip of zero width.
 */
#include "RewardStrip.h"

#include <cstddef>
#include <cstdint>
#include <limits>
#include <string>

#include "Boards.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr std::int64_t any = std::numeric_limits<std::int64_t>::max();
constexpr std::int64_t grades = 3;  // of badges and frames, whose amount picks the picture

constexpr struct {
    std::size_t itemType;
    std::string_view name, icon;
    // The highest amount that still gets a column. For the last two things it also keeps the
    // number in the picture's name within 1 to 3.
    std::int64_t most;
} things[] = {
    {7, "canshaijuan", "quendal/BestList_tt4.png", any},
    {2, "duihuanjuan", "quendal/BestList_tt1.png", any},
    {0, "jindou", "quendal/BestList_tt2.png", any},
    {3, "Retroactive card", "quendal/Best_list_xiao.png", any},
    {5, "xiankuanhjiaobiao", "quendal/Best_listKing%lld.png", grades},
    {6, "tuxiankuang", "quendal/Best_listkk%lld.png", grades},
};

constexpr Size column{80, 120}, textBox{78, 32};
constexpr float nameY = 104, iconY = 60, amountY = 15;
constexpr Color nameColor{183, 232, 255}, amountColor{255, 218, 12};

}  // namespace

Node* makeRewardStrip(const RankListInfo& period) {
    auto* strip = Node::create();
    // The left edge of the next column. The lambda below holds it by reference and so moves along:
    // the second column starts at 80 and is centred at 120.
    float width = 0;
    const auto addText = [&](const std::string& text, float size, Color color, float y) {
        addFitted(*strip, {"", color, boards::font, size, textBox, {width + column.width / 2, y}}, text);
    };
    for (const auto& thing : things) {
        const std::int64_t amount = period.rewardAmount.at(thing.itemType);
        if (amount < 1 || amount > thing.most) continue;
        addText(localized(thing.name), 18, nameColor, nameY);
        strip->addChild(makeImage({format(thing.icon, amount), {width + column.width / 2, iconY}}));
        addText(std::to_string(amount), 22, amountColor, amountY);
        width += column.width;
    }
    strip->setContentSize({width, column.height});
    strip->setAnchor({0.5f, 0.5f});
    return strip;
}
