#pragma once

#include <cstdint>
#include <functional>
#include <limits>

#include "CImgNum.h"
#include "CombinationButton.h"
#include "ModalLayer.h"

// What the older panels at the end of a hand share: rows of digits, buttons
// with a caption on them, and a clock that cancels when it has run out.
class OlderResultPanel : public ModalLayer {
public:
    // The middle of each row of digits.
    struct Places {
        engine::Point myScore, seat0Score, seat2Score, rocket, bombs, spring, clock;
    };
    bool init(const std::string& clockPicture, const Places& places);

    // Gains are gold, losses green.
    void showMyScore(std::int64_t score) { showScore(*myScore_, score); }
    void show0SeatScore(std::int64_t score) { showScore(*seat0Score_, score); }
    void show2SeatScore(std::int64_t score) { showScore(*seat2Score_, score); }
    // Rocket, bombs and spring. A count that no hand can have leaves its row empty.
    void showHuoJian(int count) { showCount(*rocket_, count, 1); }
    void showZhaDan(int count) { showCount(*bombs_, count); }
    void showChunTian(int count) { showCount(*spring_, count, 1); }
    // These six at once.
    void SetLBValue(std::int64_t myScore, std::int64_t seat0Score, std::int64_t seat2Score, int huoJian,
                    int zhaDan, int chunTian);

    // Each empties its row; reset() empties them all.
    void cleanMyScore() { myScore_->cleanNumImg(); }
    void clean0SeatScore() { seat0Score_->cleanNumImg(); }
    void clean2SeatScore() { seat2Score_->cleanNumImg(); }
    void cleanHuoJian() { rocket_->cleanNumImg(); }
    void cleanZhaDan() { bombs_->cleanNumImg(); }
    void cleanChunTian() { spring_->cleanNumImg(); }
    void cleanTimingNum() { seconds_->cleanNumImg(); }
    void reset();

    // Offline nobody waits for the player, and there is no clock.
    void ShowTiming(int seconds);
    void showTimingNum(int seconds) { showCount(*seconds_, seconds); }  // only the digits
    virtual void onCancel() = 0;

protected:
    CImgNum* addLine(engine::Point at);
    // The caption is the middle of its pictures' names: "OK" in "bn_GameEnd_OK_W_zhcn_s01.png".
    CombinationButton* addButton(const std::string& picture, const std::string& disabled,
                                 std::string_view caption, engine::Point at, std::function<void()> pressed);
    static void showCount(CImgNum& line, int count, int most = std::numeric_limits<int>::max());

private:
    static void showScore(CImgNum& line, std::int64_t score);

    engine::Ref<engine::Node> clock_;
    engine::Ref<CImgNum> seconds_, myScore_, seat0Score_, seat2Score_, rocket_, bombs_, spring_;
};
