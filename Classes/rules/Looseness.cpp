#include "Looseness.h"

#include <utility>

namespace rules {

namespace {

using Extract = void (*)(Groups&);

void takeBombs(Groups& groups) {
    const ValueSet rocket = only(value(smallJoker)) | only(value(bigJoker));
    if ((groups.atLeast(1) & rocket) == rocket) groups.remove(rocket, 1);
    groups.remove(groups.exactly(4), 4);
}

void takeLines(Groups& groups) {
    while (const ValueSet run = highestRun(groups.atLeast(1), 5)) groups.remove(run, 1);
}

void takeTriples(Groups& groups) { groups.remove(groups.atLeast(3), 3); }

void takePairs(Groups& groups) { groups.remove(groups.atLeast(2), 2); }

// Tries every order of the steps from this place on; the first best one stays.
void tryOrders(const Groups& rest, std::array<Extract, 4>& steps, int place, LooseSingles& best) {
    if (place == std::ssize(steps)) {
        const ValueSet singles = rest.exactly(1);
        if (sizeOf(singles) < best.count) best = {sizeOf(singles), singles};
        return;
    }
    for (int next = place; next < std::ssize(steps) && best.count > 0; ++next) {
        std::swap(steps[place], steps[next]);
        Groups groups = rest;
        steps[place](groups);
        tryOrders(groups, steps, place + 1, best);
        std::swap(steps[place], steps[next]);
    }
}

}  // namespace

LooseSingles looseSingles(const Groups& groups) {
    std::array<Extract, 4> steps{takeBombs, takeLines, takeTriples, takePairs};
    LooseSingles best;
    tryOrders(groups, steps, 0, best);
    return best;
}

}  // namespace rules
