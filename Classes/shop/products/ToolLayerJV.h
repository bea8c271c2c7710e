#pragma once

#include "ProductList.h"

// The shop's tools, each with a line on what it is good for.
class ToolLayerJV : public ProductList {
public:
    static ToolLayerJV* create();
    bool init() override;

private:
    Lists listsOf(ProductType type) const override;
    ProductRow* makeRow() const override;
};
