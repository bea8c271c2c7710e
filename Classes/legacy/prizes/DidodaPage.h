#pragma once

#include <string_view>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "engine/Menu.h"

// The frame that the prize shop and the voucher history share, so that they look
// like two tabs of one screen: chips and vouchers, the tabs, and the way back.
class DidodaPage : public ModalLayer {
public:
    enum class Tab { exchange, history };

    bool init(Tab own);
    void onEnter() override;

protected:
    engine::Node& space() const { return *space_; }
    virtual void onOtherTab() = 0;

private:
    FittedLabel* addBalance(std::string_view icon, float x);
    engine::MenuItem* makeTab(std::string_view captionKey, float x, bool isOwn);
    void onMyInfoUpdated();

    engine::Ref<engine::Node> space_;
    engine::Ref<FittedLabel> chips_, vouchers_;
};
