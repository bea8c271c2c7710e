#include "AudioManager.h"

#include <string>

#include "engine/Services.h"

namespace {
std::string belowRoot(std::string_view name) { return "doudizhuJV/" + std::string(name); }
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
