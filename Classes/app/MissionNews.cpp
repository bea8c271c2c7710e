/*
 * Shows news of missions as text over the screen. A finished mission becomes a notice, queued
 * texts appear one after another, and progress gets a banner after a short wait. For the banner,
 * the award functions look the mission up by its id in the answers that the store holds.
 */
#include "MissionNews.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Format.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "ServerAnswers.h"
#include "Task.h"
#include "TipLayer.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Notifications.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

constexpr float bannerWait = 5, fading = 5;  // seconds
constexpr float bannerMargin = 50;
constexpr std::size_t longestBanner = 255;  // bytes

void addFading(Node& parent, Node* node) {
    const Size window = Director::shared().windowSize();
    node->setPosition({window.width / 2, window.height / 2});
    // The node removes itself when the fade ends, so callers must not hold on to it.
    node->runAction(sequence({fadeOut(fading), removeSelf()}));
    parent.addChild(node);
}

Label* goldText(const std::string& text, std::string_view font, float size) {
    auto* label = Label::create(text, font, size);
    label->setColor(palette::yellow);
    return label;
}

// Serves both kinds of mission, which share these getters. The award is returned, the rest goes
// into the two references.
std::string describe(const auto& mission, std::string& name, std::string& description) {
    name = mission.missionname();
    description = mission.missiondescription();
    return awardText(mission.chipnum(), mission.couponnum());
}

}  // namespace

std::string MyGetDayAward(int id, std::string& name, std::string& description) {
    for (const auto& status : store().answers->m_vecDailyMissionStatus) {
        if (status.dailymission().dailymissionid() == id)
            return describe(status.dailymission(), name, description);
    }
    // For an unknown id the name and description stay as the caller had them.
    return {};
}

std::string MyGetSystemAward(int id, std::string& name, std::string& description) {
    for (const auto& status : store().answers->m_vecSystemMissionStatus) {
        if (status.systemmission().systemmissionid() == id)
            return describe(status.systemmission(), name, description);
    }
    return {};
}

bool MissionNews::init() {
    observe(this, NOTIFICATION_SHOWMISSIONCOMPLETELAYER, [](const Payload& payload) {
        // A payload that holds no string is ignored.
        if (const auto* name = payload.as<std::string>())
            TipLayer::showNotice('"' + *name + '"' + localized("finished"));
    });
    observe(this, NOTIFICATION_SHOWSTRMISSION, [this](const Payload&) { showStrMission(); });
    return true;
}

void MissionNews::showStrMission() {
    if (texts.empty()) return;
    addFading(*this, goldText(texts.front(), "黑体", 20));
    texts.pop_front();
    // The wait equals the fade, so a text appears when the one before is gone. The chain ends at
    // an empty queue.
    runAction(sequence({delay(fading), call([this] { showStrMission(); })}));
}

void MissionNews::showMissionIng(const GameServer::ClientGameServerMissionIng& news) {
    // The two kinds lie in separate lists, so the type has to pick the list before the id can be
    // looked up.
    const auto lookUp =
        news.missiontype() == GameServer::enumMissionTypeDaily ? MyGetDayAward : MyGetSystemAward;
    std::string name, description;
    // Needed even when the award isn't shown, because it also fills in the name.
    const std::string award = lookUp(news.missionid(), name, description);
    const std::string rest =
        news.has_leftcount()
            ? name + localized("myless") + std::to_string(news.leftcount()) + localized("willfinish")
            : description + "," + award;
    // The text is built now and captured by value, since news is a reference that may be gone when
    // the wait ends.
    scheduleOnce("banner", bannerWait,
                 [this, text = cutToBytes(localized("qin") + rest, longestBanner)] { showBanner(text); });
}

void MissionNews::showBanner(const std::string& text) {
    auto* label = goldText(text, "Arial", 15);
    auto* banner = Sprite::create("img_mission_show.png");
    // A text 200 wide gets a picture 250 wide; the height stays the picture's own.
    banner->fitInto({label->contentSize().width + bannerMargin, banner->contentSize().height});
    addFading(*this, banner);
    addFading(*this, label);
}
