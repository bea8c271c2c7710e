#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"

// A count where there is room for one digit: "9", then "9+".
std::string shortCount(int count);

// A red dot with the number of things that wait; hidden while there are none.
class CountBadge : public engine::Sprite {
public:
    static CountBadge* create(engine::Point place);
    bool init(engine::Point place);

    void setCount(int count) { show(count, shortCount(count)); }
    void setFullCount(int count) { show(count, std::to_string(count)); }  // every digit
    const std::string& text() const { return number_->text(); }

private:
    void show(int count, const std::string& text);

    engine::Ref<engine::Label> number_;
};
