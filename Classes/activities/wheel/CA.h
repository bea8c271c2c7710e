#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "LayoutFile.h"
#include "WheelLayout.h"

class NetworkMsgReceiver;
struct Question;
namespace GameServer {
class RouletteConfig;
class StartRouletteResponse;
}  // namespace GameServer

// What one sector of the lucky wheel is worth.
struct WheelReward {
    // The settings hold these numbers. A prize of another kind has no icon and is never won.
    enum class Kind { chips = 0, vouchers = 1, other = 2 };

    std::int32_t amount = 0;
    Kind kind = Kind::chips;

    friend bool operator==(const WheelReward&, const WheelReward&) = default;
};

struct WheelWin {
    std::int64_t chips = 0;
    std::int32_t vouchers = 0;
};

// All that the client knows of the lucky wheel: where its parts stand, its prizes
// and its price, and what the last spin has won.
class CA : public LayoutFile {
public:
    // Makes the one instance, in place of an earlier one. The file is one of the
    // resources, unless `isExternal`; one that can't be read counts as empty.
    static CA* createCA(std::string_view path, bool isExternal);
    static CA* shareCA();  // null before createCA()
    using LayoutFile::LayoutFile;

    void GetAllPosition() { layout_.read(*this); }
    const WheelLayout& layout() const { return layout_; }

    // ---- Prizes and price --------------------------------------------------

    // Takes the server's wheel, ten sectors at most, and keeps it for the next start.
    void GetWheel(const GameServer::RouletteConfig& wheel);
    // Takes the wheel that was kept, else the built-in one.
    void GetLocalWheel();

    bool isWheel() const { return !sectors_.empty(); }
    const std::vector<WheelReward>& sectors() const { return sectors_; }
    std::int64_t OneWheelCost() const { return cost_; }

    // ---- A spin ------------------------------------------------------------

    void requestSpin();
    // Books price and win, also when the player has closed the wheel meanwhile, and
    // posts NOTIFICATION_ROULETTE_START_WHEEL_RESPONSE. An answer too many is dropped.
    void takeSpin(const GameServer::StartRouletteResponse& answer, const Question* question);

    bool isSpinPending() const { return isSpinPending_; }  // asked for, and not refused
    const WheelWin& lastWin() const { return win_; }

private:
    WheelLayout layout_;
    std::vector<WheelReward> sectors_;
    std::int64_t cost_ = 0;
    WheelWin win_;
    bool isSpinPending_ = false;
};

// The wheel's rows of the receiver's table; they need the instance.
void addWheelAnswers(NetworkMsgReceiver& receiver);
