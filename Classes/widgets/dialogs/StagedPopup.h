#pragma once

#include <string_view>

#include "FittedLabel.h"
#include "Layout.h"
#include "ModalLayer.h"

// A pop-up that may open over an upright screen as well as over one that lies
// across. Its parts stand on a stage, in the places of the screen they were laid
// out for, and the piece of the stage that they take fills the window, whichever way
// that turns.
class StagedPopup : public ModalLayer {
public:
    bool init(engine::Rect room, float dim = usualDim, int touchPriority = usualPriority);

    engine::Node& stage() const { return *stage_; }

protected:
    // A touch outside of this rectangle of the stage closes the pop-up.
    void closeOutsideOf(const VornControl& panel);

    // These put a widget on the stage. Buttons lie over all the rest.
    engine::Sprite* addImage(const VornImage& record);
    engine::NineSlice* addGround(std::string_view picture, const VornControl& record);
    FittedLabel* addText(const VornText& record, engine::Align align = engine::Align::Center);
    engine::EditBox* addEdit(const VornEdit& record, int mostCharacters);
    engine::PictureItem* addButton(const VornButton& record, std::function<void()> pressed);
    engine::Menu& menu() const { return *menu_; }

private:
    engine::Ref<engine::Node> stage_;
    engine::Ref<engine::Menu> menu_;
};
