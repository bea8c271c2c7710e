/*
 * Plays one piece of music and up to 32 effects at a time through SDL_mixer, and keeps a list of
 * the names asked for. Calls go through one Mixer, made on first use, which opens the device,
 * looks files up by name and owns what it loads. Music is loaded anew each time it is played,
 * while effects stay loaded until the Mixer goes.
 */
#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "engine/Services.h"

namespace engine::audio {
namespace {

constexpr int channels = 32;
constexpr std::size_t longestHistory = 1000;

using Effect = std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)>;
using Music = std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)>;

// The sound device. Without one SDL's silent driver takes its place, so that
// music and effects still begin and end.
class Mixer {
public:
    static Mixer& shared() {
        static Mixer mixer;
        return mixer;
    }

    std::vector<std::string> history;
    float musicVolume = 1, effectsVolume = 1;

    void playMusic(std::string_view name, bool loop) {
        remember(name);
        // Comes before the lookup, so the old piece falls silent even when the new one is missing.
        music_.reset();
        const auto file = find(name);
        if (!file) return;
        music_.reset(Mix_LoadMUS(file->c_str()));
        if (!music_ || Mix_PlayMusic(music_.get(), loop ? -1 : 1) < 0) complain(name);
    }
    void stopMusic() { music_.reset(); }

    int playEffect(std::string_view name, bool loop) {
        remember(name);
        auto* effect = load(name);
        if (!effect) return 0;
        // 0 here and 1 for music both mean once: effects count the repeats, music the plays.
        const int channel = Mix_PlayChannel(-1, effect, loop ? -1 : 0);
        if (channel < 0) return 0;  // all are busy: nobody misses one more
        // The number is new for each effect, unlike the channel: when effect 1 has ended and
        // effect 2 got its channel, stopEffect(1) finds nothing and leaves 2 alone. 0 stands for
        // nothing played.
        return playing_.at(static_cast<std::size_t>(channel)) = ++last_;
    }
    void stopEffect(int effect) {
        const auto found = std::find(playing_.begin(), playing_.end(), effect);
        // Channels not used so far hold 0, so without the test for it a 0 would be found there.
        if (effect && found != playing_.end()) Mix_HaltChannel(static_cast<int>(found - playing_.begin()));
    }

    Mix_Chunk* load(std::string_view name) {
        if (const auto known = effects_.find(name); known != effects_.end()) return known->second.get();
        const auto file = find(name);
        Effect effect(file ? Mix_LoadWAV(file->c_str()) : nullptr, Mix_FreeChunk);
        if (file && !effect) complain(name);
        return effects_.emplace(name, std::move(effect)).first->second.get();
    }

private:
    Mixer() {
        if (!open()) {
            log("There is no sound device; the game goes on in silence.");
            // Must come before the second open(), where SDL reads it to choose its driver.
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            open();
        }
        Mix_AllocateChannels(channels);
    }
    ~Mixer() {
        // Music and effects are freed while the device is still open; left to the members' own
        // destructors, that would come after Mix_CloseAudio().
        music_.reset();
        Mix_HaltChannel(-1);
        effects_.clear();
        Mix_CloseAudio();
        Mix_Quit();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    // Where no device is listed none is tried: sound libraries complain at length.
    static bool open() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
        // A count of -1 means that SDL can't list the devices, so opening one is still tried.
        if (SDL_GetNumAudioDevices(0) != 0 &&
            Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) == 0)
            return true;
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }

    static std::optional<std::filesystem::path> find(std::string_view name) {
        auto file = files::find(name);
        if (!file) reportMissing("sound " + std::string(name));
        return file;
    }
    static void complain(std::string_view name) {
        log("Can't play " + std::string(name) + ": " + Mix_GetError());
    }
    void remember(std::string_view name) {
        if (history.size() == longestHistory) history.erase(history.begin());
        history.emplace_back(name);
    }

    Music music_{nullptr, Mix_FreeMusic};
    std::map<std::string, Effect, std::less<>> effects_;  // missing ones too: they are looked for once
    std::array<int, channels> playing_{};                 // the number of the effect on each channel
    int last_ = 0;
};

Mixer& mixer() { return Mixer::shared(); }

int toSteps(float volume) {
    // 0.5 becomes 64 of SDL_mixer's 128 steps.
    return static_cast<int>(std::lround(std::clamp(volume, 0.0F, 1.0F) * MIX_MAX_VOLUME));
}

}  // namespace

void playMusic(std::string_view name, bool loop) { mixer().playMusic(name, loop); }
void stopMusic() { mixer().stopMusic(); }
// Calling mixer() first has the device opened even if nothing was played before.
void pauseMusic() {
    mixer();
    Mix_PauseMusic();
}
void resumeMusic() {
    mixer();
    Mix_ResumeMusic();
}
bool isMusicPlaying() {
    mixer();
    return Mix_PlayingMusic() && !Mix_PausedMusic();
}
void setMusicVolume(float volume) {
    mixer().musicVolume = std::clamp(volume, 0.0F, 1.0F);
    Mix_VolumeMusic(toSteps(volume));
}
float musicVolume() { return mixer().musicVolume; }

int playEffect(std::string_view name, bool loop) { return mixer().playEffect(name, loop); }
void stopEffect(int effect) { mixer().stopEffect(effect); }
void stopAllEffects() {
    mixer();
    Mix_HaltChannel(-1);
}
void setEffectsVolume(float volume) {
    mixer().effectsVolume = std::clamp(volume, 0.0F, 1.0F);
    Mix_Volume(-1, toSteps(volume));
}
float effectsVolume() { return mixer().effectsVolume; }

// The live list, not a copy: the next play adds to it and may drop the oldest name.
const std::vector<std::string>& history() { return mixer().history; }
void clearHistory() { mixer().history.clear(); }

}  // namespace engine::audio
