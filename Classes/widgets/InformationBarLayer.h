#pragma once

#include <cstdint>

#include "FittedLabel.h"
#include "engine/Layer.h"

// The strip along the foot of the hall and the tables with the player's own
// figures. Online it tells his chips and coupons; against the computer his
// score, how often he wins and the title that his score earns.
class InformationBarLayer : public engine::Layer {
public:
    enum class Form { Online, Single };

    static InformationBarLayer* create(Form form);
    bool init(Form form);

    // Each does nothing on a bar of the other form.
    void set2Value(std::int64_t chips, std::int64_t coupons);
    void set3Value(std::int64_t score, std::int64_t wins, std::int64_t losses);

private:
    void addOnline(engine::Node& ground);
    void addSingle(engine::Node& ground);

    engine::Ref<FittedLabel> chips_, coupons_;
    engine::Ref<FittedLabel> score_, winRate_, title_;
};
