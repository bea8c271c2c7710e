#pragma once

#include "StagedPopup.h"

class XiaoMiHintInfomationDelegate {
public:
    virtual void OnXiaoMiHintInfomationDidClose() {}
};

// Tells that a payment through an app store failed, and how to reach the customer service.
class XiaoMiHintInfomation : public StagedPopup {
public:
    static XiaoMiHintInfomation* create();
    bool init() override;
    engine::Weak<XiaoMiHintInfomationDelegate> delegate;

    void close() override;
};
