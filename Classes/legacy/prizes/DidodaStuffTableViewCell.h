#pragma once

#include <functional>

#include "CImgNum.h"
#include "FittedLabel.h"
#include "RemotePicture.h"
#include "engine/TableView.h"

namespace GameServer {
class ExchangeProduct;
}

// A prize of the shop: its picture, name, stock and price, and the button that gets it.
class DidodaStuffTableViewCell : public engine::TableCell {
public:
    static constexpr engine::Size size{912, 112};

    bool init() override;
    void setInfo(const GameServer::ExchangeProduct& product);
    std::function<void()> onExchange;

private:
    engine::Ref<RemotePicture> picture_;
    engine::Ref<FittedLabel> name_, stock_;
    engine::Ref<CImgNum> price_;
};
