#pragma once

#include <string_view>

#include "CImgNum.h"
#include "Product.h"
#include "RemotePicture.h"
#include "engine/Menu.h"
#include "engine/TableView.h"

// A row of a product list: the product's picture, and its price on the button
// that buys it. The heirs add the words between. Rows are used again for other
// products, so setInfo() sets all that depends on one.
class ProductRow : public engine::TableCell {
public:
    static constexpr float height = 153;

    virtual void setInfo(const T_ProductInfo& product);

protected:
    // The button posts the notification with the row's index as a text.
    bool init(float width, std::string_view buyNotification);
    engine::Node* addBadge(std::string_view picture);

    // "1 元 = 5000 金豆"; empty for a product without a price.
    static std::string unitPrice(const T_ProductInfo& product);

    engine::Ref<engine::Menu> menu_;

private:
    engine::Ref<RemotePicture> picture_;
    engine::Ref<engine::MenuItem> buy_;
    engine::Ref<CImgNum> price_;
};
