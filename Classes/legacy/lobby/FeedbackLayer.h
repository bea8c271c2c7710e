#pragma once

#include <string>

#include "StagedPopup.h"
#include "engine/EditBox.h"

class FeedbackLayerDelegated {
public:
    virtual void onFeedbackClose() {}
};

// A form in which the player describes a problem. It goes out as a mail, with
// the facts of his device; when that fails, the form stays with all he wrote.
class FeedbackLayer : public StagedPopup, public engine::EditBoxDelegate {
public:
    static FeedbackLayer* create();
    bool init() override;
    engine::Weak<FeedbackLayerDelegated> delegate;

    void onEnter() override;
    void close() override;

private:
    void editBoxTextChanged(engine::EditBox*, const std::string& shown) override;
    void onSend();
    bool sendFeedback() const;

    engine::Ref<engine::EditBox> contact_, describe_;
    std::string description_;  // its box shows only the end of a long one
};
