/*
 * Draws a shower of sparks with one sprite, which is placed, scaled and tinted anew for each of
 * them. A timer ages and moves the sparks, drops those past their life and starts as many as are
 * due by then. With a set duration the node removes itself once the last spark is gone.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/Canvas.h"
#include "engine/Controls.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {

Particles* Particles::create(Kind kind) { return make<Particles>(std::move(kind)); }

bool Particles::init(Kind kind) {
    kind_ = std::move(kind);
    sprite_ = Sprite::create(kind_.picture);
    sparks_.reserve(static_cast<std::size_t>(std::max(kind_.count, 0)));
    schedule("move", 0, [this](float seconds) { move(seconds); });
    return true;
}

Particles::Spark Particles::newSpark() const {
    const auto upOrDown = [] { return std::uniform_real_distribution<float>(-1, 1)(chance::generator()); };
    const auto varied = [&](float value, float share) { return value * (1 + share * upOrDown()); };
    const auto tinted = [&](std::uint8_t part) {
        return static_cast<std::uint8_t>(std::clamp(varied(part, kind_.varies.color), 0.0f, 255.0f));
    };
    // The spread is the whole width of the fan: a direction of 90 with a spread of 20 gives 80 to
    // 100 degrees.
    const float angle = (kind_.direction + kind_.spread / 2 * upOrDown()) * std::numbers::pi_v<float> / 180;
    return {.speed = Point{std::cos(angle), std::sin(angle)} * varied(kind_.speed, kind_.varies.speed),
            .life = varied(kind_.seconds, kind_.varies.seconds),
            .size = varied(1, kind_.varies.size),
            .color = {tinted(kind_.color.r), tinted(kind_.color.g), tinted(kind_.color.b)}};
}

void Particles::move(float seconds) {
    time_ += seconds;
    for (auto& spark : sparks_) {
        spark.age += seconds;
        spark.speed.y += kind_.gravity * seconds;
        spark.place = spark.place + spark.speed * seconds;
    }
    std::erase_if(sparks_, [](const Spark& spark) { return spark.age >= spark.life; });

    // For ever: as many as live at a time start within one life.
    const bool endless = kind_.duration < 0;
    const float over = endless ? kind_.seconds : kind_.duration;
    const float share = over > 0 ? time_ / over : 1;
    // Counts all ever started, not those alive: 100 over 2 seconds make 25 after 0.5. Endless ones
    // go past the count, to 250 after 5 seconds.
    const int due =
        static_cast<int>(static_cast<float>(kind_.count) * (endless ? share : std::min(share, 1.0f)));
    for (; started_ < due; ++started_) sparks_.push_back(newSpark());
    // An empty list alone doesn't mean the end, as the first spark may not be due yet.
    if (!endless && share >= 1 && sparks_.empty()) removeFromParent();
}

void Particles::draw(Canvas& canvas) {
    canvas.setGlowing(kind_.glows);
    for (const auto& spark : sparks_) {
        const float age = spark.age / spark.life;
        sprite_->setPosition(spark.place);
        sprite_->setScale(spark.size * (kind_.from + (kind_.to - kind_.from) * age));
        sprite_->setColor(spark.color);
        sprite_->setOpacity(opacity() * (1 - age));
        sprite_->visit(canvas);
    }
    canvas.setGlowing(false);
}

}  // namespace engine
