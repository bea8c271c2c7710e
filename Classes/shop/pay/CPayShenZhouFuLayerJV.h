#pragma once

#include "CardForm.h"

class CPayShenZhouFuLayerJVDelegate {
public:
    virtual void OnPayShenZhouFuLayerJVDidClose() {}
};

// The form for a prepaid phone card, as a page of the shop.
class CPayShenZhouFuLayerJV : public CardForm {
public:
    static CPayShenZhouFuLayerJV* create();
    bool init() override;

    engine::Weak<CPayShenZhouFuLayerJVDelegate> delegate;

private:
    std::string valueCaption(int yuan) const override { return localized("qdchongzhiyuan", yuan); }
    void tellClosed() override;
};
