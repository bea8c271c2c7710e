/*
 * Keeps a yes or no in memory and asks the web service as long as it is no. The constructor reads
 * the stored answer, so a yes from an earlier run needs no request.
 */
#include "VersionSwitchManager.h"

#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

namespace {

constexpr std::string_view QUESTION = "/api/check1?appid=15&v1=2&v2=8001";
constexpr std::string_view YES = "15_0_8001";  // as older versions have stored it

}  // namespace

VersionSwitchManager& VersionSwitchManager::sharedVersionSwitchManager() {
    static VersionSwitchManager one;
    return one;
}

VersionSwitchManager::VersionSwitchManager()
    : enabled_(engine::Settings::shared().getString(UD_KEY_STRING_ADWALL_VERSION_ON) == YES) {}

void VersionSwitchManager::loadAdWallEnabled() {
    if (enabled_) return;
    engine::sendHttp(web::request(web::address(SERVICE_WEB, QUESTION)), nullptr,
                     [this](const engine::HttpResponse& response) {
                         // Two requests may be under way at once; only the first yes is stored and
                         // posted.
                         if (response.ok && response.body == "1" && !enabled_) allow();
                     });
}

void VersionSwitchManager::allow() {
    // Set before the post, so that listeners who ask at once already see it.
    enabled_ = true;
    auto& settings = engine::Settings::shared();
    settings.setString(UD_KEY_STRING_ADWALL_VERSION_ON, YES);
    settings.flush();
    engine::post(NOTIFICATION_AD_WALL_IS_ENABLED);
}
