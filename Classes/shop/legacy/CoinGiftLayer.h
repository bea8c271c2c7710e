#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "ShopPopup.h"
#include "engine/Menu.h"

class CoinGiftLayerDelegate {
public:
    virtual void onCoinGiftLayerDidClose() {}
};

// Tells how many chips the login and the VIP bonus have brought, with a button
// for more. It fits a window of either shape. This edition has another pop-up
// for the login award.
class CoinGiftLayer : public ShopPopup {
public:
    using Callback = std::function<void(CoinGiftLayer* sender)>;

    static CoinGiftLayer* create();
    // The usual way: both amounts, and what opens the shop.
    static CoinGiftLayer* create(std::int64_t loginReward, std::int64_t vipReward,
                                 std::function<void()> openShop);
    bool init() override;
    void onEnter() override;

    void setLoginReward(std::int64_t chips) { showAmount(*loginReward_, chips); }
    void setVipReward(std::int64_t chips) { showAmount(*vipReward_, chips); }
    // Called before it closes.
    void setOKCallback(Callback callback) { ok_ = std::move(callback); }
    void setMoreCallback(Callback callback) { more_ = std::move(callback); }

    // Buys the first product that is sold directly; it has no button.
    static void onPurchaseFirst();

    engine::Weak<CoinGiftLayerDelegate> delegate;

private:
    engine::MenuItem* makeAnswer(const std::string& pill, const std::string& caption, engine::Point place,
                                 const Callback& callback);
    static void showAmount(engine::Node& row, std::int64_t chips);
    void tellClosed() override;

    engine::Ref<engine::Node> loginReward_, vipReward_;
    Callback ok_, more_;
};
