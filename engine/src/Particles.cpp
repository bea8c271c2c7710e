#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/Controls.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {

Particles* Particles::create(Kind kind) { return make<Particles>(std::move(kind)); }

bool Particles::init(Kind kind) {
    kind_ = std::move(kind);
    sprite_ = Sprite::create(kind_.picture);
    sprite_->setColor(kind_.color);
    sparks_.reserve(static_cast<std::size_t>(std::max(kind_.count, 0)));
    schedule("move", 0, [this](float seconds) { move(seconds); });
    return true;
}

void Particles::move(float seconds) {
    time_ += seconds;
    for (auto& spark : sparks_) {
        spark.age += seconds;
        spark.speed.y += kind_.gravity * seconds;
        spark.place = spark.place + spark.speed * seconds;
    }
    std::erase_if(sparks_, [this](const Spark& spark) { return spark.age >= kind_.seconds; });

    // For ever: as many as live at a time start within one life.
    const bool endless = kind_.duration < 0;
    const float over = endless ? kind_.seconds : kind_.duration;
    const float share = over > 0 ? time_ / over : 1;
    const int due =
        static_cast<int>(static_cast<float>(kind_.count) * (endless ? share : std::min(share, 1.0f)));
    for (; started_ < due; ++started_) {
        std::uniform_real_distribution<float> around(-0.5f, 0.5f);
        const float angle =
            (kind_.direction + kind_.spread * around(chance::generator())) * std::numbers::pi_v<float> / 180;
        const float speed = kind_.speed * (1 + 0.5f * around(chance::generator()));
        sparks_.push_back({{}, Point{std::cos(angle), std::sin(angle)} * speed, 0});
    }
    if (!endless && share >= 1 && sparks_.empty()) removeFromParent();
}

void Particles::draw(Canvas& canvas) {
    for (const auto& spark : sparks_) {
        const float age = spark.age / kind_.seconds;
        sprite_->setPosition(spark.place);
        sprite_->setScale(kind_.from + (kind_.to - kind_.from) * age);
        sprite_->setOpacity(opacity() * (1 - age));
        sprite_->visit(canvas);
    }
}

}  // namespace engine
