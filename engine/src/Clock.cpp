/*
 * Keeps the engine's own time, which moves only through advance(), a wall time and one shared
 * random generator.
 */
#include <algorithm>

#include "engine/Services.h"

namespace engine {
namespace clock {
namespace {

double time = 0;

// The wall time that somebody has set, and when.
struct Setting {
    std::int64_t seconds;
    double at;
};
std::optional<Setting> setting;

}  // namespace

double now() { return time; }
void advance(double seconds) { time += seconds; }

std::int64_t wallTime() {
    // A wall time once set runs on with the engine's time: set to 100 at 5.0, it is 102 at 7.9.
    if (setting) return setting->seconds + static_cast<std::int64_t>(time - setting->at);
    using namespace std::chrono;
    return duration_cast<seconds>(system_clock::now().time_since_epoch()).count();
}

void setWallTime(std::int64_t seconds) { setting = {seconds, time}; }

}  // namespace clock

namespace chance {

std::mt19937_64& generator() {
    static std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

void seed(std::uint64_t seed) { generator().seed(seed); }

int number(int from, int to) {
    // Both ends can come up. The distribution needs them in order.
    return std::uniform_int_distribution(std::min(from, to), std::max(from, to))(generator());
}

}  // namespace chance
}  // namespace engine
