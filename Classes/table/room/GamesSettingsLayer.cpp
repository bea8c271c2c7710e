/*
 * Shows a panel with two volume sliders, each tied to one key in Settings. Moving a slider stores
 * the value and has AudioManager take it up at once; closing the panel flushes the settings.
 */
#include "GamesSettingsLayer.h"

#include "AudioManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "SettingsKeys.h"
#include "engine/Controls.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr Point panelAt{568, 352};

}  // namespace

GamesSettingsLayer* GamesSettingsLayer::create() { return make<GamesSettingsLayer>(); }

bool GamesSettingsLayer::init() {
    if (!ModalLayer::init()) return false;
    auto* panel = makeImage({"Games_settings_background.png", panelAt});
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);

    addSlider("Music", 38, BACKGROUND_MUSIC_VOLUME);
    addSlider("Sound", -38, EFFECTS_VOLUME);
    return true;
}

// The height counts from the middle of the panel: with panelAt.y at 352, 38 puts the music at 390
// and -38 the sounds at 314.
void GamesSettingsLayer::addSlider(std::string_view caption, float height, std::string_view setting) {
    const Point row = panelAt + Point{0, height};
    addChild(makeText({caption, {128, 210, 235}, "Arial Bold", 25, {}, row + Point{-178, 0}}));
    addChild(makeImage({"Games_settings_voice.png", row + Point{-122, 0}}));

    auto* slider = Slider::create("Games_settings_sliderTrack.png", "Games_settings_sliderProgress.png",
                                  "Games_settings_sliderThumb.png");
    slider->setLimits(AudioManager::sliderMargin, 1 - AudioManager::sliderMargin);
    slider->setPosition(row + Point{60, 0});
    // The value must be stored first, since takeChosenVolumes is given none and has to find it in
    // the settings.
    slider->valueChanged = [setting](float value) {
        Settings::shared().setFloat(setting, value);
        AudioManager::sharedAudioManager().takeChosenVolumes();
    };
    // A volume that was never chosen starts at half.
    slider->setValue(Settings::shared().getFloat(setting, 0.5f));
    addChild(slider);
}

void GamesSettingsLayer::removed() {
    Settings::shared().flush();
    ModalLayer::removed();
}
