#pragma once

// Whether this installation may show the offer wall and the games of other
// venues. The web service decides; once it has said yes, it stays so.
class VersionSwitchManager {
public:
    static VersionSwitchManager& sharedVersionSwitchManager();
    VersionSwitchManager();

    bool isAdWallEnabled() const { return enabled_; }

    // Asks as long as the answer was no, and posts
    // NOTIFICATION_AD_WALL_IS_ENABLED when it turns to yes.
    void loadAdWallEnabled();

private:
    void allow();

    bool enabled_ = false;
};

// Whether this installation shows the offer wall.
inline bool isOfferWallOn() { return VersionSwitchManager::sharedVersionSwitchManager().isAdWallEnabled(); }
