#pragma once

#include "PaymentLayerJV.h"
#include "ShopScreen.h"
#include "ToolLayerJV.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"

enum ProductTabJV : int { MALL_TAB_TOOLS = 4, MALL_TAB_CHIPS = 8 };

class MallLayerJVDelegate {
public:
    virtual void onMallLayerJVDidClose() {}
};

// The shop: a tab of chips and a tab of tools. It stands upright over any
// screen, and turns the window back when it leaves.
class MallLayerJV : public ShopScreen, public PaymentLayerJVDelegate {
public:
    // Whichever tab the opener would like, the player sees the chips first.
    static MallLayerJV* create(ProductTabJV tab);
    bool init(ProductTabJV tab);
    void onEnter() override;

    void onShowChip();
    void onShowTool();
    void closeTipInPaymentLayer() override;

    engine::Weak<MallLayerJVDelegate> delegate;

private:
    void showTab(ProductTabJV tab);
    void ifnotZhifubaoGoTo(const engine::Payload& stage);
    void tellClosed() override;

    engine::Ref<PaymentLayerJV> chips_;
    engine::Ref<ToolLayerJV> tools_;
    engine::Ref<engine::ToggleItem> chipsTab_, toolsTab_;
};

// Why an offer sends the player to the shop, which then opens the ways to pay
// for that product. CDataManager::m_nPayType holds it.
enum MallEntry : int { MALL_FOR_FIRST_PAYMENT = 1, MALL_FOR_SIGN_CARDS = 2 };
