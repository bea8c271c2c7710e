#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/Sprite.h"

struct SuserFullInfo;

// What the friends screen and the profile pages tell about a player.
struct PlayerFacts {
    explicit PlayerFacts(const SuserFullInfo& player);

    std::string winRate;  // of all hands, draws too, without the fraction: "66%"
    std::string results;  // wins and losses: "7胜 5负"
    std::string level;
    float levelProgress = 0;  // towards the next one, 0 to 100; full at the last level
};

// Adds an empty bar for the progress towards the next level.
engine::ProgressBar* addExperienceBar(engine::Node& parent, engine::Point place);

// Chips as those screens write them: "$128600". A debt counts as 0.
std::string chipsText(std::int64_t chips);

// A nickname fit to be shown, or the id of a player who has none.
std::string nameOrId(std::string_view nickname, std::uint64_t user);
