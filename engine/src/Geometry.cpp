/*
 * Works out what an affine transform does to rectangles, how to undo it and how to chain two of
 * them.
 */
#include "engine/Geometry.h"

#include <algorithm>

namespace engine {

// A turned rectangle is no longer upright, so this gives the smallest upright one that holds all
// four moved corners.
Rect Transform::around(const Rect& rect) const {
    const Transform& to = *this;
    const Point corners[] = {to({rect.left(), rect.bottom()}), to({rect.right(), rect.bottom()}),
                             to({rect.left(), rect.top()}), to({rect.right(), rect.top()})};
    Point low = corners[0], high = corners[0];
    for (const Point corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low, {high.x - low.x, high.y - low.y}};
}

Transform Transform::inverse() const {
    const float area = a * d - b * c;
    // A transform that flattens everything can't be undone; all zeros avoid a division by zero.
    if (area == 0) return {0, 0, 0, 0, 0, 0};
    // Doubling and moving by (10, 4) has area 4 and becomes halving and moving by (-5, -2).
    return {d / area, -b / area, -c / area, a / area, (c * y - d * x) / area, (b * x - a * y) / area};
}

Transform operator*(const Transform& outer, const Transform& inner) {
    const Point place = outer({inner.x, inner.y});
    return {outer.a * inner.a + outer.c * inner.b,
            outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,
            outer.b * inner.c + outer.d * inner.d,
            place.x,
            place.y};
}

}  // namespace engine
