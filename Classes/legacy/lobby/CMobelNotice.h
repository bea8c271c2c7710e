#pragma once

#include "StagedPopup.h"

class CMobelNoticeDelegate {
public:
    virtual void onMobelNoticeClosed() {}
};

// One notice of the system in a window of its own.
class CMobelNotice : public StagedPopup {
public:
    static CMobelNotice* create() { return createWithString(""); }
    static CMobelNotice* createWithString(std::string_view text);
    bool init(std::string_view text);
    engine::Weak<CMobelNoticeDelegate> delegate;

    void setMsg(std::string_view text);
    void close() override;

private:
    engine::Ref<FittedLabel> message_;
};
