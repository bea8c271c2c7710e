#pragma once

#include <functional>
#include <string>

#include "engine/ScrollView.h"

// A scrolling grid of faces, a tab of the chat panel. A tap on one sends it to
// everybody at the table.
class CEmotionPicker : public engine::Node {
public:
    static CEmotionPicker* create(engine::Rect area, std::function<void()> sent);
    bool init(engine::Rect area, std::function<void()> sent);

    // The faces count from 1; there is no picture for any other number.
    static std::string GetEmotionFilenameFromIndex(int index);

private:
    void InitEmotions();
    void OnEmotionPicked(int index);
    void onSendEmotion(int index);

    engine::Ref<engine::ScrollView> view_;
    std::function<void()> sent_;
};
