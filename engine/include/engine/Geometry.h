#pragma once

#include <cstdint>

// Places, sizes and colours. Units are design units, origin bottom left, y up.
namespace engine {

struct Point {
    float x = 0, y = 0;

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, float factor) { return {a.x * factor, a.y * factor}; }
    friend bool operator==(const Point&, const Point&) = default;
};

struct Size {
    float width = 0, height = 0;

    friend bool operator==(const Size&, const Size&) = default;
};

struct Rect {
    Point origin;
    Size size;

    float left() const { return origin.x; }
    float right() const { return origin.x + size.width; }
    float bottom() const { return origin.y; }
    float top() const { return origin.y + size.height; }
    Point center() const { return {origin.x + size.width / 2, origin.y + size.height / 2}; }
    bool contains(Point p) const {
        return p.x >= left() && p.x <= right() && p.y >= bottom() && p.y <= top();
    }
    bool overlaps(const Rect& other) const {
        return left() < other.right() && other.left() < right() && bottom() < other.top() &&
               other.bottom() < top();
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

// The way from one space into another: points are scaled, turned and moved.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

    Point operator()(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    // The upright rectangle around a rectangle's corners.
    Rect around(const Rect& rect) const;
    // Goes back; a space squeezed flat has no way back and gives zero.
    Transform inverse() const;
    // First the inner one, then the outer.
    friend Transform operator*(const Transform& outer, const Transform& inner);
};

struct Color {
    std::uint8_t r = 255, g = 255, b = 255;

    friend bool operator==(const Color&, const Color&) = default;
};

inline constexpr Color white{255, 255, 255};
inline constexpr Color black{0, 0, 0};

}  // namespace engine
