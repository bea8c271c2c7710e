#pragma once

#include <string_view>

// Plays all music and effects. Whether the player wants to hear them is asked
// by the caller (UD_KEY_BOOL_MUSIC, UD_KEY_BOOL_SOUND).
class AudioManager {
public:
    static AudioManager& sharedAudioManager();

    // One music at a time, over and over.
    void playBackgroundMusic(std::string_view name);
    void stopBackgroundMusic();

    // `complete` tells that the name stands as it is, not below "doudizhuJV/".
    void playEffect(std::string_view name, bool loop = false, bool complete = false);
    void stopAllEffects();

    // Off while the player is elsewhere and for a moment after he came back: no
    // voice speaks at the table then.
    bool m_bVoiceResumed = true;

    // From 0 to 1.
    void setBackgroundMusicVolume(float volume);
    void setEffectsVolume(float volume);
    float getBackgroundMusicVolume() const;
    float getEffectsVolume() const;

    // Sets both volumes to what the player has chosen, as they are from the start
    // on. The settings keep the places of two sliders, whose thumbs stay a little
    // away from the ends of their tracks.
    void takeChosenVolumes();
    static constexpr float sliderMargin = 0.08f;

private:
    AudioManager() { takeChosenVolumes(); }
};
