#pragma once

#include "CLocalDataManager.h"

// Keeps the offline chips in the settings, so that they survive a restart.
class CLocalDataManagerImp : public CLocalDataManager {
public:
    std::vector<SAvatarNickPair> GetAvailableAvatarNick() const override;
    std::uint64_t GetMyUserID() const override;
    std::string GetMyNickname() const override;
    std::string GetMyAvatar() const override;
    std::int64_t GetMyScore() const override;
    void AddMyScore(std::int64_t delta) override;
};
