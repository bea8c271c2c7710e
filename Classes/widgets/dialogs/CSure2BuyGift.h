#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "ModalLayer.h"
#include "engine/Menu.h"

namespace GameServer {
class GiftInfo;
}

class CSure2BuyGiftDelegated {
public:
    virtual void onSure2BuyGiftClose() {}
};

// Asks whether to buy a gift, for one player or for everybody at the table. It
// stands with its centre at its position.
class CSure2BuyGift : public ModalLayer {
public:
    // Null for a gift with a negative id.
    static CSure2BuyGift* create(const GameServer::GiftInfo& gift);
    bool init(const GameServer::GiftInfo& gift);

    void setUserID(std::uint64_t receiver) { receiver_ = receiver; }

    engine::Weak<CSure2BuyGiftDelegated> delegate;
    void setBuyToUserEnable(bool enabled) { buyToUser_->setEnabled(enabled); }
    void setBuyToAllEnable(bool enabled);
    // Greys what the player can't pay.
    void setBuyEnableByGameType();

    void close() override;

private:
    engine::MenuItem* addBuyButton(const char* picture, const char* caption, std::int64_t price,
                                   engine::Point place, std::function<void()> buy);
    void addButton(engine::MenuItem* button, engine::Point place);
    void BuyGiftToUser(std::uint64_t receiver);

    std::int32_t giftId_ = 0;
    std::int64_t price_ = 0;
    std::uint64_t receiver_ = 0;
    engine::Ref<engine::MenuItem> buyToUser_, buyToAll_;  // the second only at a table
};
