/*
 * Plays music and effects with an output that can't be opened, and checks that the bookkeeping of
 * what plays, the volumes and the history work all the same. The sounds are written into a
 * temporary folder first.
 */
#include <gmock/gmock.h>

#include "TempFolder.h"
#include "engine/Services.h"

namespace audio = engine::audio;

namespace {

// A second of silence as WAV.
std::string silence() {
    // Puts the lowest byte first, as WAV wants it.
    const auto number = [](std::uint32_t value, int bytes) {
        std::string out;
        for (int i = 0; i < bytes; ++i) out += static_cast<char>(value >> (8 * i) & 255);
        return out;
    };
    constexpr std::uint32_t rate = 8000;
    // The first size counts all that follows it: 36 bytes of header and one byte for each of the
    // 8000 samples. Samples of 8 bits are unsigned, so silence is 0x80 and not 0.
    return "RIFF" + number(36 + rate, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(rate, 4) + number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(rate, 4) +
           std::string(rate, '\x80');
}

}  // namespace

TEST(Audio, PlaysWithoutASoundDevice) {
    const TempFolder folder;
    // A driver that is there, with a device that can't be opened.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    // The folder "none" doesn't exist, so opening the file fails.
    setenv("SDL_DISKAUDIOFILE", (folder / "none/device").c_str(), 1);
    engine::files::setResourceRoot(folder.path(), "game/", "x3");
    engine::files::write(folder / "game/music.wav", silence());
    engine::files::write(folder / "game/broken.mp3", "no music");

    audio::playMusic("game/music.wav");
    EXPECT_TRUE(audio::isMusicPlaying());
    audio::pauseMusic();
    EXPECT_FALSE(audio::isMusicPlaying());
    audio::resumeMusic();
    EXPECT_TRUE(audio::isMusicPlaying());
    audio::playMusic("game/none.mp3");
    EXPECT_FALSE(audio::isMusicPlaying()) << "a missing file is silence";
    audio::playMusic("game/broken.mp3");
    EXPECT_FALSE(audio::isMusicPlaying());

    const int first = audio::playEffect("game/music.wav", true), second = audio::playEffect("game/music.wav");
    EXPECT_NE(first, second);
    EXPECT_EQ(audio::playEffect("game/none.mp3"), 0);
    audio::stopEffect(first);
    // An effect that has already stopped may be stopped again.
    audio::stopEffect(first);
    audio::stopAllEffects();
    // The history keeps what was asked for, also files that are missing or broken.
    EXPECT_THAT(audio::history(), testing::ElementsAre("game/music.wav", "game/none.mp3", "game/broken.mp3",
                                                       "game/music.wav", "game/music.wav", "game/none.mp3"));

    audio::setMusicVolume(2);
    audio::setEffectsVolume(0.3f);
    EXPECT_EQ(audio::musicVolume(), 1);
    EXPECT_EQ(audio::effectsVolume(), 0.3f);
}
