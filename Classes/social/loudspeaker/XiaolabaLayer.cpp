/*
 * Lays out a window with a heading, the history of lines and an input box, and closes it by the
 * button, the back key or a sent line. All places are worked out once, in init, from the window's
 * size, and the list gets the height that the heading and the box leave.
 */
#include "XiaolabaLayer.h"

#include "Layout.h"
#include "LoudspeakerHistory.h"
#include "LoudspeakerInput.h"
#include "Palette.h"

using namespace engine;

namespace {

constexpr float border = 12;  // between the window and the panel
constexpr float margin = 44;  // between the window and what stands on the panel
constexpr float head = 104;   // of the window, above the list
constexpr float titleDepth = 62, gap = 12;
constexpr float reloadPause = 0.5f;

}  // namespace

XiaolabaLayer* XiaolabaLayer::create() { return make<XiaolabaLayer>(); }

bool XiaolabaLayer::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    setClosesOnBackKey();
    const auto [width, height] = contentSize();
    addGround(*this, "img_Xiaolaba_Background.png",
              {{border, border}, {width - 2 * border, height - 2 * border}});
    addChild(makeText({"XiaoLaBa", palette::gold, "Arial Bold", 36, {}, {width / 2, height - titleDepth}}));
    // Half a gap above the list, whose top is at height - head.
    addChild(makeImage({"img_Friends_DetailLine.png", {width / 2, height - head + gap / 2}}));
    addChild(Menu::create(
        {makeButton({"bn_PopupWindows_Close_s01.png", "", "", {width - titleDepth, height - titleDepth}},
                    [this](auto*) { closeLayer(); })}));

    auto* input = LoudspeakerInput::create(width - 2 * margin, [this] { closeLayer(); });
    input->setPosition({margin, margin});
    addChild(input);

    const float bottom = margin + LineInput::height + gap;
    // The list ends below the heading: in a window 700 high, with bottom at 110, it is 486 high
    // and reaches up to 596.
    auto* history = LoudspeakerHistory::create({width - 2 * margin, height - head - bottom},
                                               LoudspeakerHistory::LongLines::Cut, reloadPause);
    history->setPosition({margin, bottom});
    addChild(history);
    return true;
}

void XiaolabaLayer::closeLayer() {
    if (delegate) delegate->onXiaolabaLayerDidClose();
    removeFromParent();
}
