#pragma once

#include <string_view>

#include "ModalLayer.h"

class CardTypeTipLayerDelegate {
public:
    virtual void onCardTypeTipLayerDidClose() {}
};

// The hands of a card game, from the highest down, at the left of a dimmed
// table. A touch beside the panel closes it.
class CCardTypeTipLayer : public ModalLayer {
public:
    engine::Weak<CardTypeTipLayerDelegate> delegate;
    void close() override;

protected:
    bool init(std::string_view picture);
};

class CCardTypeTipLayerTexas : public CCardTypeTipLayer {
public:
    static CCardTypeTipLayerTexas* create();
    bool init() override;
};

// For the game of three cards; its words are on its picture.
class CCardTypeTipLayerZUD : public CCardTypeTipLayer {
public:
    static CCardTypeTipLayerZUD* create();
    bool init() override;
};
