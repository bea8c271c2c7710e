/*
 * Answers the offline table's questions about the player from two places: the nickname comes from
 * the data in memory, or from the settings if that is empty, while the chips are read from and
 * written to the settings alone.
 */
#include "CLocalDataManagerImp.h"

#include <algorithm>
#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

std::vector<SAvatarNickPair> CLocalDataManagerImp::GetAvailableAvatarNick() const {
    return {{"singlegameavatar/guanyu.png", localized("guanyu")},
            {"singlegameavatar/zhangfei.png", localized("zhangfei")}};
}

std::uint64_t CLocalDataManagerImp::GetMyUserID() const { return OFFLINE_USER_ID; }

std::string CLocalDataManagerImp::GetMyNickname() const {
    const std::string& name = CDataManager::sharedDataManager().m_MyUserInfo.m_strNickName;
    if (!name.empty()) return name;
    return engine::Settings::shared().getString(UD_KEY_STR_USERNICKNAME, localized("default nickname"));
}

std::string CLocalDataManagerImp::GetMyAvatar() const { return "singlegameavatar/1.png"; }

std::int64_t CLocalDataManagerImp::GetMyScore() const {
    return engine::Settings::shared().getInt(UD_KEY_INT_USERSCORE);
}

// A fortune never turns into a debt: the stored number ends at its limits.
void CLocalDataManagerImp::AddMyScore(std::int64_t delta) {
    using Stored = std::numeric_limits<int>;
    // Added in 64 bits and clamped before the cast, since the settings take an int: 2147483000
    // chips and a win of 1000 make 2147484000, which is stored as 2147483647.
    const std::int64_t sum = std::clamp<std::int64_t>(GetMyScore() + delta, Stored::min(), Stored::max());
    auto& settings = engine::Settings::shared();
    settings.setInt(UD_KEY_INT_USERSCORE, static_cast<int>(sum));
    settings.flush();
}
