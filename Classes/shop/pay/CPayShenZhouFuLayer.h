#pragma once

#include "CardForm.h"

class CPayShenZhouFuLayerDelegate {
public:
    virtual void OnPayShenZhouFuLayerDidClose() {}
};

// The form for a prepaid phone card, as a panel in a window that lies across.
class CPayShenZhouFuLayer : public CardForm {
public:
    static CPayShenZhouFuLayer* create();
    bool init() override;

    engine::Weak<CPayShenZhouFuLayerDelegate> delegate;

private:
    std::string valueCaption(int yuan) const override { return std::to_string(yuan); }
    void tellClosed() override;
};
