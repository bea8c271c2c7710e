#pragma once

#include <cstdint>
#include <functional>

#include "CImgNum.h"
#include "CombinationButton.h"
#include "ModalLayer.h"

// What the older panels at the end of a hand share: rows of digits, buttons
// with a caption on them, and a clock that cancels when it has run out.
class OlderResultPanel : public ModalLayer {
public:
    bool init(const std::string& clockPicture, engine::Point clockAt);

    // Offline nobody waits for the player, and there is no clock.
    void ShowTiming(int seconds);
    virtual void onCancel() = 0;

protected:
    CImgNum* addLine(engine::Point at);
    // The caption is the middle of its pictures' names: "OK" in "bn_GameEnd_OK_W_zhcn_s01.png".
    CombinationButton* addButton(const std::string& picture, const std::string& disabled,
                                 std::string_view caption, engine::Point at, std::function<void()> pressed);

    // Gains are gold, losses green. A count outside 0 to `most` leaves its line empty.
    static void showScore(CImgNum& line, std::int64_t score);
    static void showCount(CImgNum& line, int count, int most = INT32_MAX);

private:
    engine::Ref<engine::Node> clock_;
    engine::Ref<CImgNum> seconds_;
};
