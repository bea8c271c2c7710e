#pragma once

#include <vector>

#include "engine/Sprite.h"

// A dot for each page, centred on its place, and a marker in place of the present one.
class CNavigateTips : public engine::Node {
public:
    // Null without a page or without its pictures.
    static CNavigateTips* create(std::string_view dotImage, std::string_view markerImage, int pageCount,
                                 float spacing);
    bool init(std::string_view dotImage, std::string_view markerImage, int pageCount, float spacing);

    // Pages count from 1; one that isn't there changes nothing.
    void SetCurrent(int page);

    void onEnter() override;

private:
    std::vector<engine::Ref<engine::Sprite>> dots_;
    engine::Ref<engine::Sprite> marker_;
};
