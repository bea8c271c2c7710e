#pragma once

#include <cstdint>
#include <string>

#include "ModalLayer.h"
#include "engine/Menu.h"

namespace GameServer {
class GiftInfo;
}

class CSure2BuyGiftDelegated {
public:
    virtual ~CSure2BuyGiftDelegated() = default;
    virtual void onSure2BuyGiftClose() {}
};

// Asks whether to buy a gift, for one player or for everybody at the table.
class CSure2BuyGift : public ModalLayer {
public:
    // Null for a gift with a negative id.
    static CSure2BuyGift* create(const GameServer::GiftInfo& gift);
    bool init(const GameServer::GiftInfo& gift);

    void setUserID(std::uint64_t receiver) { receiver_ = receiver; }
    void setBuyToUserEnable(bool enabled) { forUser_->setEnabled(enabled); }
    void setBuyToAllEnable(bool enabled);

    engine::Weak<CSure2BuyGiftDelegated> delegate;
    void close() override;

private:
    engine::MenuItem* addButton(const std::string& picture, const std::string& caption,
                                const std::string& price, engine::Point place, std::function<void()> action);
    void setBuyEnableByGameType();
    void BuyGiftToUser(std::uint64_t receiver);

    engine::Ref<engine::MenuItem> forUser_, forAll_;
    std::int32_t giftId_ = 0;
    std::int64_t price_ = 0;
    std::uint64_t receiver_ = 0;
};
