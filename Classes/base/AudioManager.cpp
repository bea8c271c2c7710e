/*
 * Passes music, effects and volumes on to engine::audio, putting the folder before the names and
 * turning slider places into volumes. The constructor applies the chosen volumes, so the first
 * call of sharedAudioManager() already sets them.
 */
#include "AudioManager.h"

#include <string>

#include "SettingsKeys.h"
#include "engine/Services.h"

namespace {

std::string belowRoot(std::string_view name) { return "doudizhuJV/" + std::string(name); }

// The way of the thumb spans the whole range, with a step around the middle.
float chosenVolume(std::string_view setting) {
    constexpr float middle = 0.5f;
    // Without a stored setting the thumb counts as standing in the middle, which gives 0.5.
    const float thumb = engine::Settings::shared().getFloat(setting, middle);
    if (thumb == middle) return thumb;
    // Makes up for the margin at both ends: 0.08 becomes 0, 0.3 becomes 0.22 and 0.92 becomes 1.
    // The result stays within 0 to 1 only for thumbs from 0.08 to 0.92.
    return thumb < middle ? thumb - AudioManager::sliderMargin : thumb + AudioManager::sliderMargin;
}

}  // namespace

AudioManager& AudioManager::sharedAudioManager() {
    static AudioManager one;
    return one;
}

void AudioManager::playBackgroundMusic(std::string_view name) { engine::audio::playMusic(belowRoot(name)); }
void AudioManager::stopBackgroundMusic() { engine::audio::stopMusic(); }

void AudioManager::playEffect(std::string_view name, bool loop, bool complete) {
    engine::audio::playEffect(complete ? std::string(name) : belowRoot(name), loop);
}

void AudioManager::stopAllEffects() { engine::audio::stopAllEffects(); }

void AudioManager::setBackgroundMusicVolume(float volume) { engine::audio::setMusicVolume(volume); }
void AudioManager::setEffectsVolume(float volume) { engine::audio::setEffectsVolume(volume); }
float AudioManager::getBackgroundMusicVolume() const { return engine::audio::musicVolume(); }
float AudioManager::getEffectsVolume() const { return engine::audio::effectsVolume(); }

void AudioManager::takeChosenVolumes() {
    setBackgroundMusicVolume(chosenVolume(BACKGROUND_MUSIC_VOLUME));
    setEffectsVolume(chosenVolume(EFFECTS_VOLUME));
}
