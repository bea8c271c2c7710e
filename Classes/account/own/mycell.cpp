/*
 * Stacks background, portrait and frame, in this order, so that the frame covers the portrait's
 * edge. A cell starts with a default picture, which its owner replaces.
 */
#include "mycell.h"

using namespace engine;

namespace {

constexpr Size portraitSize{140, 140};

}  // namespace

mycell* mycell::create() { return make<mycell>(); }

bool mycell::init() {
    portrait_ = Sprite::create("img_Personal_portrait_1.png");
    portrait_->fitInto(portraitSize);
    portrait_->setPosition({0, 2});  // the frame's shadow belongs to its picture
    auto* frame = Sprite::create("img_mycell_kuang.png");
    addChild(Sprite::create("img_mycell_bg.png"));
    addChild(portrait_);
    addChild(frame);
    setContentSize(frame->contentSize());
    setAnchor({0, 0});
    return true;
}

void mycell::setMycellAvatar(const std::string& picture) {
    portrait_->setPicture(picture);
    // Fitted again, since the new picture may have another size.
    portrait_->fitInto(portraitSize);
}

void mycell::SetMycellDark(Color tint) {
    // Tints background and frame along with the portrait.
    for (const auto& part : children()) part->setColor(tint);
}
