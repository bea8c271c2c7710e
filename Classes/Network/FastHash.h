#pragma once

#include <cstdint>
#include <string_view>

// The published fasthash64 digest. The servers check loudspeaker lines and
// logins by it, and a guest's password is made with it.
std::uint64_t fasthash64(std::string_view text, std::uint64_t seed);
