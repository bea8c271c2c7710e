#pragma once

#include <string_view>

#include "StagedPopup.h"

// A small dark panel with a title, Cancel and OK. An heir puts its fields between
// them, around the panel's middle line.
class OkCancelForm : public StagedPopup {
public:
    static constexpr VornControl panel{{526, 426}, {532, 340}};

    // The title is a text key; it may be empty.
    bool init(std::string_view title, int touchPriority = usualPriority);

    void closeLayer() { close(); }

protected:
    virtual void onOK() = 0;
    virtual void onCancel() = 0;
};
