/*
 * Keeps the lucky wheel's prizes, price and latest spin in one shared instance. The server's wheel
 * replaces the prizes and is saved in the settings; without one, GetLocalWheel() reads the saved
 * wheel or falls back on the built-in one. A spin goes out with requestSpin(), and its answer
 * reaches takeSpin(), which books it and then posts a notification. createCA() has to run before a
 * wheel message arrives, since the handlers use the instance unchecked.
 */
#include "CA.h"

#include <filesystem>
#include <iterator>
#include <memory>
#include <string>

#include "Answers.h"
#include "Format.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"
#include "engine/Services.h"

using namespace engine;
using Kind = WheelReward::Kind;

namespace {

constexpr std::string_view amountKey = "wheel%d", kindKey = "wheeltype%d", costKey = "wheelcost";
constexpr std::string_view oneKindKey = "wheeltype";  // earlier versions kept one kind for all sectors
// Saved kinds are 0 to 2, so -1 can tell that no kind was saved.
constexpr int noKind = -1;

constexpr int builtInCost = 10'000;
constexpr WheelReward builtInWheel[wheelSectors] = {
    {10'000'000, Kind::chips}, {1'000'000, Kind::chips}, {10'000, Kind::vouchers}, {100'000, Kind::chips},
    {50'000, Kind::chips},     {20'000, Kind::chips},    {5'000, Kind::chips},     {20, Kind::vouchers},
    {3, Kind::vouchers},       {1, Kind::vouchers},
};

// Older servers answer a spin under these commands.
constexpr int olderSpinAnswers[] = {20079, 20085};

std::unique_ptr<CA> instance;

Kind kindOfItem(int type) {
    return type == GameServer::enumItemTypeChips    ? Kind::chips
           : type == GameServer::enumItemTypeCoupon ? Kind::vouchers
                                                    : Kind::other;
}

}  // namespace

CA* CA::createCA(std::string_view path, bool isExternal) {
    std::string text;
    if (!path.empty()) {
        text = files::read(isExternal ? std::filesystem::absolute(path).string() : std::string(path))
                   .value_or("");
    }
    // This destroys the earlier instance, and pointers to it become invalid. The new one has no
    // sectors and no price yet, and its layout is read by GetAllPosition().
    instance = std::make_unique<CA>(text);
    return instance.get();
}

CA* CA::shareCA() { return instance.get(); }

void CA::GetWheel(const GameServer::RouletteConfig& wheel) {
    sectors_.clear();
    for (const auto& item : wheel.rewarditems()) {
        if (sectors_.size() == wheelSectors) break;
        sectors_.push_back({static_cast<std::int32_t>(item.itemcount()), kindOfItem(item.itemtype())});
    }
    cost_ = wheel.costchips();

    // A message without sectors leaves those that were kept; they are shown in their place.
    auto& settings = Settings::shared();
    for (std::size_t i = 0; isWheel() && i < wheelSectors; ++i) {
        // A shorter wheel is filled up with amounts of 0. With eight sectors, the keys for 8 and 9
        // are overwritten too, so that prizes of a former wheel don't come back.
        const WheelReward sector = i < sectors_.size() ? sectors_[i] : WheelReward{};
        settings.setInt(format(amountKey, i), sector.amount);
        settings.setInt(format(kindKey, i), static_cast<int>(sector.kind));
    }
    // Saved even when the message had no sectors, because GetLocalWheel() will then read the price
    // back from here.
    settings.setInt(costKey, static_cast<int>(cost_));
    settings.flush();
}

void CA::GetLocalWheel() {
    const auto& settings = Settings::shared();
    // Sectors are appended, so the wheel should be empty before the call; a full one gains
    // nothing.
    for (std::size_t i = 0; i < wheelSectors && sectors_.size() < wheelSectors; ++i) {
        const int amount = settings.getInt(format(amountKey, i));
        // The sector's own kind comes first, then the common one, then noKind.
        const int kind = settings.getInt(format(kindKey, i), settings.getInt(oneKindKey, noKind));
        // An amount of 0 marks a sector that was never saved or was only filled up.
        if (amount == 0 || kind == noKind) continue;
        sectors_.push_back({amount, kind == 0 ? Kind::chips : kind == 1 ? Kind::vouchers : Kind::other});
    }
    if (!isWheel()) sectors_.assign(std::begin(builtInWheel), std::end(builtInWheel));
    cost_ = settings.getInt(costKey, builtInCost);
}

void CA::requestSpin() {
    isSpinPending_ = true;
    sender().StartRouletteWheelNew(myId(), 0);
}

void CA::takeSpin(const GameServer::StartRouletteResponse& answer, const Question* question) {
    // Without a waiting question the answer is surplus, and booking it would charge the player
    // twice.
    if (!question) return;
    isSpinPending_ = answer.returncode() == GameServer::enumResultSuccess;
    if (isSpinPending_) {
        cost_ = answer.costchips();
        win_ = {answer.winchips(), answer.wincoupons()};
        // With 50,000 chips, a price of 10,000 and a win of 20,000, the player ends at 60,000.
        decrease(me().m_llScore, cost_);
        increase(me().m_llScore, win_.chips);
        increase(me().m_nCoupon, win_.vouchers);
    } else {
        answers::refuse(question);
    }
    // Posted after a refusal too, and last, so that observers find isSpinPending() and lastWin()
    // up to date.
    post(NOTIFICATION_ROULETTE_START_WHEEL_RESPONSE);
}

void addWheelAnswers(NetworkMsgReceiver& receiver) {
    using GameServer::StartRouletteResponse;
    // The instance is looked up when a message arrives, so a later createCA() needs no new
    // handlers.
    receiver.handle<GameServer::RouletteConfig>(command::WHEEL,
                                                [](const auto& wheel) { instance->GetWheel(wheel); });
    constexpr int spin = command::answerTo(command::START_WHEEL);
    receiver.handle<StartRouletteResponse>(
        spin, [](const auto& answer, const Question* question) { instance->takeSpin(answer, question); });
    for (const int older : olderSpinAnswers) {
        receiver.handle<StartRouletteResponse>(older, [](const auto& answer) {
            // The question waits under the usual command, so it is taken from there by hand. If
            // none waits, takeSpin() gets null and drops the answer.
            const auto question = questions().take(spin);
            instance->takeSpin(answer, question ? &*question : nullptr);
        });
    }
}
