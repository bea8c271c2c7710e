/*
 * Builds the panel, title and two buttons that small forms share, and leaves what the buttons do
 * to the heir.
 */
#include "OkCancelForm.h"

#include "CaptionButton.h"
#include "addRibbon.h"

using namespace engine;

namespace {

constexpr Rect room{{212, 20}, {640, 640}};
constexpr Point upperEdge{532, 545}, cancelAt{410, 190}, okAt{654, 190};

}  // namespace

bool OkCancelForm::init(std::string_view title, int touchPriority) {
    if (!StagedPopup::init(room, usualDim, touchPriority)) return false;
    addImage({"img_PopupWindows2_Background.png", panel.position});
    addRibbon(stage(), title, upperEdge);

    const auto add = [this](const char* picture, const char* caption, Point place,
                            void (OkCancelForm::*pressed)()) {
        // The call through the member pointer is still virtual, so &OkCancelForm::onOK reaches the
        // heir's onOK(). An heir defines the two methods and needs no buttons of its own for them.
        auto* button =
            makeCaptionButton({picture, place}, caption, [this, pressed](auto*) { (this->*pressed)(); });
        menu().add(button);
    };
    add("bn_Confirmation_Cancel_s01.png", "Cancel", cancelAt, &OkCancelForm::onCancel);
    add("bn_Confirmation_OK_s01.png", "OK", okAt, &OkCancelForm::onOK);
    return true;
}
