/*
 * Answers the game's string-keyed requests: some from a fixed table or the secret folder, two by
 * turning the window, others with an empty string. Requests it doesn't carry out go through
 * note(), which counts them by key for actions(). Usage events are counted apart, by their first
 * argument, for events().
 */
#include "DesktopHost.h"

#include <cmath>

#include "CLanguageManager.h"
#include "TipLayer.h"
#include "engine/Director.h"
#include "engine/Services.h"

namespace fs = std::filesystem;

namespace {

// What a phone tells about itself. Keys that aren't here have no answer.
const std::map<std::string, std::string> facts = {
    {"osversion", "Linux"},
    {"deviceversion", "PC"},
    {"districhannelid", "1"},
    {"districhannelidnew", "1"},
    {"macAddress", "02:00:00:00:00:00"},
    {"IMEI", "000000000000000"},
    {"MallVersion", "102"},
};

// The frame is measured after the turn, so the answer has the new shape: 1280 by 720 gives
// "1280|720".
std::string turnWindow(engine::Director::Orientation orientation) {
    auto& director = engine::Director::shared();
    director.setOrientation(orientation);
    const auto size = director.frameSize();
    return std::to_string(std::lround(size.width)) + '|' + std::to_string(std::lround(size.height));
}

}  // namespace

// secrets_ is built from folder_, so folder_ has to stay declared before it. The absolute path
// survives a change of working directory.
DesktopHost::DesktopHost(fs::path folder)
    : folder_(fs::absolute(std::move(folder))), secrets_(folder_ / "secrets") {
    std::error_code error;
    fs::create_directories(folder_ / "avatars", error);
    if (error) engine::log("The host can't keep its files in " + folder_.string() + ": " + error.message());
}

std::string DesktopHost::getStringByKey(const std::string& key) {
    // The device's identity is the guest's account, so it is drawn once and kept.
    if (key == "PNP" || key == "UniId") return "pc" + secret("identity");
    // The empty last part makes the path end in a slash, so a file name can follow directly.
    if (key == "AvatarPath") return (folder_ / "avatars" / "").string();
    const auto fact = facts.find(key);
    return fact == facts.end() ? "" : fact->second;
}

std::string DesktopHost::getStringByKey2(const std::string& key, const std::string&) {
    // The game leaves it to the browser to answer the player's tap.
    if (key.starts_with("openurlbybrowserview")) TipLayer::showNotice(localized("No browser"));
    return note(key);
}

std::string DesktopHost::getStringByKey3(const std::string& key, const std::string& a, const std::string&) {
    if (key == "LANDSCAPE_to_PORTRAIT") return turnWindow(engine::Director::Orientation::Portrait);
    if (key == "PORTRAIT_to_LANDSCAPE") return turnWindow(engine::Director::Orientation::Landscape);
    if (key == "getnetworkstate") return "1";
    if (key == "statistical") {
        ++events_[a];
        return {};
    }
    return note(key);
}

bool DesktopHost::myFindAvatarFileAtDisk(const std::string& path) {
    // With an error code a missing or unreadable path gives false instead of throwing.
    std::error_code error;
    return fs::is_regular_file(path, error);
}

bool DesktopHost::myExtraAction(int a, int b) {
    // 3 and 7 are counted under "action 3 7".
    note("action " + std::to_string(a) + ' ' + std::to_string(b));
    return false;
}

std::string DesktopHost::note(const std::string& action) {
    ++actions_[action];
    return {};
}
