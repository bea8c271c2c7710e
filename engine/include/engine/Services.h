#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <future>
#include <memory>
#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Object.h"

// Files, settings, web requests, sound, log, clock and chance.
namespace engine {

// Where things lie. Names are looked up below the class folder, then the
// resource root, then the folder above it; absolute paths stand as they are.
namespace files {
void setResourceRoot(std::filesystem::path base, std::string root, std::string classFolder);
void setWritableFolder(std::filesystem::path folder);
std::string writableFolder();  // ends in "/"

std::optional<std::filesystem::path> find(std::string_view name);
bool exists(std::string_view name);
std::optional<std::string> read(std::string_view name);
// Writes a new file, then renames it over the old one: never half a file.
bool write(const std::filesystem::path& file, std::string_view content);
// The same for what nobody could bring back: the disk has all of it before the old
// file goes. That takes long on a slow disk, so it happens in the background, one
// file after another; who must know how it went waits for the answer.
std::shared_future<bool> keep(std::filesystem::path file, std::string content);
}  // namespace files

// The player's settings: kept in memory, written by flush() when something
// changed. A damaged file keeps what can be read and is kept beside the new one.
// Until load() names a file they live in memory alone.
class Settings {
public:
    static Settings& shared();

    bool getBool(std::string_view key, bool otherwise = false) const;
    int getInt(std::string_view key, int otherwise = 0) const;
    float getFloat(std::string_view key, float otherwise = 0) const;
    double getDouble(std::string_view key, double otherwise = 0) const;
    std::string getString(std::string_view key, std::string_view otherwise = "") const;
    void setBool(std::string_view key, bool value);
    void setInt(std::string_view key, int value);
    void setFloat(std::string_view key, float value);
    void setDouble(std::string_view key, double value);
    void setString(std::string_view key, std::string_view value);
    void remove(std::string_view key);
    bool has(std::string_view key) const;

    std::shared_future<bool> flush();              // see files::keep()
    void load(const std::filesystem::path& file);  // at the start, and in tests

private:
    Settings();
    ~Settings();
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

// Web requests run one after another in the order sent. What nobody is to wait for can
// have a line of its own, where the same holds. Each request answers exactly once, on the
// main thread, also on failure; the target lives until then.
struct HttpRequest {
    std::string url;
    std::string method = "GET";
    std::vector<std::string> headers;  // "Name: value"
    std::string body;
    std::string tag;
    std::string line;  // by any name; empty: the one that all share
};
struct HttpResponse {
    HttpRequest request;
    bool ok = false;  // arrived whole, with status 200
    int status = 0;   // 0: no connection
    std::string body;
    std::string error;
};
void sendHttp(HttpRequest request, Object* target, std::function<void(const HttpResponse&)> done);
std::size_t busyHttpLines();  // those on which something is still to be answered
inline bool httpIsBusy() { return busyHttpLines() > 0; }

struct HttpLimits {
    double connect = 10, transfer = 60;         // seconds
    std::size_t bytes = std::size_t{32} << 20;  // of a body
};
void setHttpLimits(const HttpLimits& limits);  // for what is sent from now on

// One looping music and many effects. Volumes run from 0 to 1. A missing file
// is silence.
namespace audio {
void playMusic(std::string_view name, bool loop = true);
void stopMusic();
void pauseMusic();
void resumeMusic();
bool isMusicPlaying();
void setMusicVolume(float volume);
float musicVolume();

int playEffect(std::string_view name, bool loop = false);
void stopEffect(int effect);
void stopAllEffects();
void setEffectsVolume(float volume);
float effectsVolume();

// What was played so far, for those who can't hear: tests.
const std::vector<std::string>& history();
void clearHistory();
}  // namespace audio

// The one clock and the one source of chance. Both can be set, so that a test
// replays a hand.
namespace chance {
std::mt19937_64& generator();
void seed(std::uint64_t seed);
int number(int from, int to);  // both included
}  // namespace chance
namespace clock {
double now();                            // seconds of the program's own time
void advance(double seconds);            // the frame loop does this at every step
std::int64_t wallTime();                 // seconds since 1970
void setWallTime(std::int64_t seconds);  // for tests; moves on with now()
}  // namespace clock

void log(std::string_view line);
// Says that a picture, sound or text which belongs to the program isn't there: in
// the log, and to whoever wants to know.
void reportMissing(const std::string& what);
inline std::function<void(const std::string& what)> onMissing;

void messageBox(std::string_view title, std::string_view text);

}  // namespace engine
