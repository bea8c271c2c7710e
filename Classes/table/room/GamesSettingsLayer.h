#pragma once

#include <string_view>

#include "ModalLayer.h"

// Two sliders over the table for the volume of music and sounds. They work at
// once and are kept.
class GamesSettingsLayer : public ModalLayer {
public:
    static GamesSettingsLayer* create();
    bool init() override;
    void removed() override;

private:
    void addSlider(std::string_view caption, float height, std::string_view setting);
};
