/*
 * Turns the raw numbers and names of a player into texts that can be shown, with a fallback for no
 * hands, no further level, a debt or no nickname.
 */
#include "PlayerFacts.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "CLevel.h"
#include "Format.h"
#include "Layout.h"
#include "SuserFullInfo.h"
#include "TypedLine.h"

PlayerFacts::PlayerFacts(const SuserFullInfo& player) {
    const std::int64_t wins = player.m_nWinCount;
    const std::int64_t hands = wins + player.m_nLostCount + player.m_nDrawCount;
    // Multiplying first saves the fraction: 2 wins in 3 hands give 200 / 3 = 66, whereas 2 / 3
    // would already be 0.
    winRate = format("%d%%", hands > 0 ? wins * 100 / hands : 0);
    results = format("%d%s%d%s", wins, localized("victory"), player.m_nLostCount, localized("Lose"));

    const CLevel::LevelInfo reached = CLevel::GetLevel(player.m_nExperience);
    level = std::to_string(reached.level);
    // Experience 150 of 600 needed gives 25. A need of 0 can't be divided by and counts as full.
    levelProgress = reached.needed > 0
                        ? 100 * static_cast<float>(reached.experience) / static_cast<float>(reached.needed)
                        : 100;
}

engine::ProgressBar* addExperienceBar(engine::Node& parent, engine::Point place) {
    parent.addChild(makeImage({"img_MainMenu_ExperienceBackground.png", place}));
    auto* bar = engine::ProgressBar::create("img_MainMenu_Experience.png");
    bar->setPosition(place);
    parent.addChild(bar);
    return bar;
}

// Raised to 0 first, because %llu would print a negative number as a huge positive one.
std::string chipsText(std::int64_t chips) { return format("$%llu", std::max<std::int64_t>(chips, 0)); }

std::string nameOrId(std::string_view nickname, std::uint64_t user) {
    // Counted in bytes, of which UTF-8 takes three for such a character.
    constexpr std::size_t longestName = 36;  // twelve Chinese characters
    return nickname.empty() ? std::to_string(user) : oneLine(nickname, longestName);
}
