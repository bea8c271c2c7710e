/*
 * Hashes text in words of eight bytes, mixing each into the running hash and scrambling the result
 * once more.
 */
#include "FastHash.h"

namespace {

constexpr std::uint64_t mixed(std::uint64_t word) {
    word ^= word >> 23;
    word *= 0x2127599bf4325c37;
    return word ^ (word >> 47);
}

}  // namespace

std::uint64_t fasthash64(std::string_view text, std::uint64_t seed) {
    constexpr std::uint64_t factor = 0x880355f21e6d1965;
    std::uint64_t hash = seed ^ (text.size() * factor);
    for (; !text.empty(); text.remove_prefix(text.size() < 8 ? text.size() : 8)) {
        std::uint64_t word = 0;  // little-endian; the last one may be short
        for (std::size_t i = 0; i < 8 && i < text.size(); ++i) {
            // Without the unsigned cast, a byte above 127 would be sign-extended over the higher
            // bytes. The text "ab" gives 0x6261.
            word |= std::uint64_t{static_cast<unsigned char>(text[i])} << (8 * i);
        }
        hash = (hash ^ mixed(word)) * factor;
    }
    return mixed(hash);
}
