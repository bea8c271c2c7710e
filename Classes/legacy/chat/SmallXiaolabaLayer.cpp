/*
 * Puts a loudspeaker input along the bottom of the given area and fills the rest with a board that
 * holds the history. Sending notes the time in the store, and a notification tells the input when
 * the number of loudspeakers changes. Touches inside the area that its controls leave alone end
 * here, unless that is switched off.
 */
#include "SmallXiaolabaLayer.h"

#include "CDataManager.h"
#include "Layout.h"
#include "LoudspeakerHistory.h"
#include "LoudspeakerInput.h"
#include "NotificationNames.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

SmallXiaolabaLayer* SmallXiaolabaLayer::create(Rect area) { return make<SmallXiaolabaLayer>(area); }

bool SmallXiaolabaLayer::init(Rect area) {
    constexpr float padding = 10;
    constexpr float everyFrame = 0;
    setPosition(area.origin);
    setContentSize(area.size);
    const auto [width, height] = area.size;

    auto* input = LoudspeakerInput::create(width, [] { store().m_llXiaolabaSentTime = clock::wallTime(); });
    addChild(input);
    // It stays open, so the last loudspeaker may go while the player looks at it.
    observe(this, NOTIFICATION_XIAOLABANO_UPDATED, [input](const Payload&) { input->onXiaolabaNoUpdated(); });

    const Rect board{{0, LineInput::height + padding}, {width, height - LineInput::height - padding}};
    addGround(*this, "Chat/img_Chat_Board.png", board);
    // The padding counts on both sides: an area 584 wide leaves the history 584 - 20 = 564.
    auto* history = LoudspeakerHistory::create({width - 2 * padding, board.size.height - 2 * padding},
                                               LoudspeakerHistory::LongLines::Wrapped, everyFrame);
    history->setPosition(board.origin + Point{padding, padding});
    addChild(history);
    return true;
}

void SmallXiaolabaLayer::onEnter() {
    registerTouch(this, Menu::usualPriority, true);  // before its controls, which are thus asked first
    Layer::onEnter();
}

bool SmallXiaolabaLayer::ccTouchBegan(const Touch& touch) {
    // False lets the touch go on to what lies below.
    return coversTouches_ && worldBox().contains(touch.location);
}
