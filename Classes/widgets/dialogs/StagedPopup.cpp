/*
 * Builds a modal pop-up out of layout records that are given in the coordinates of a whole screen.
 * init() nests a frame, fitted to the window, in the layer and a stage in the frame; the add
 * functions and closeOutsideOf() hang their parts on that stage or its menu, so init() must have
 * succeeded before them.
 */
#include "StagedPopup.h"

#include "addFitted.h"
#include "engine/EditBox.h"
#include "onWindowTurn.h"

using namespace engine;

bool StagedPopup::init(Rect room, float dim, int touchPriority) {
    if (!ModalLayer::init(touchPriority, dim)) return false;
    auto* frame = Node::create();
    addChild(frame);
    // Runs once now and again after each turn, long after init() has returned, so it holds copies
    // and no references to locals.
    const auto fit = [this, frame, room](Size window) {
        setContentSize(window);
        fitIntoWindow(frame, room.size);
    };
    fit(contentSize());
    onWindowTurn(*this, fit);
    stage_ = Node::create();
    // Brings the lower left corner of the room to the frame's origin: for a room at (100, 50) the
    // stage stands at (-100, -50), and a part laid out at (120, 80) lands at (20, 30) of the
    // frame.
    stage_->setPosition(room.origin * -1);
    frame->addChild(stage_);
    menu_ = Menu::create();
    stage_->addChild(menu_, 1);
    return true;
}

void StagedPopup::closeOutsideOf(const VornControl& panel) {
    Node* area = makeArea(panel);
    stage_->addChild(area);
    setPanel(area);
    setClosesOutside(true);
}

Sprite* StagedPopup::addImage(const VornImage& record) {
    auto* image = makeImage(record);
    stage_->addChild(image);
    return image;
}

NineSlice* StagedPopup::addGround(std::string_view picture, const VornControl& record) {
    auto* ground = makeGround(picture, record);
    stage_->addChild(ground);
    return ground;
}

FittedLabel* StagedPopup::addText(const VornText& record, Align align) {
    return addFitted(*stage_, record, align);
}

EditBox* StagedPopup::addEdit(const VornEdit& record, int mostCharacters) {
    auto* box = makeEdit(record);
    box->setMaxLength(mostCharacters);
    stage_->addChild(box);
    return box;
}

PictureItem* StagedPopup::addButton(const VornButton& record, std::function<void()> pressed) {
    auto* button = makeButton(record, [pressed = std::move(pressed)](auto*) { pressed(); });
    menu_->add(button);
    return button;
}
