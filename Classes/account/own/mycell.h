#pragma once

#include <string>

#include "engine/Sprite.h"

// A portrait of the personal centre's strip in its frame, centred on its place.
class mycell : public engine::Node {
public:
    static mycell* create();
    bool init() override;

    void setMycellAvatar(const std::string& picture);
    void SetMycellDark(engine::Color tint);

private:
    engine::Ref<engine::Sprite> portrait_;
};
