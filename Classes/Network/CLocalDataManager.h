#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct SAvatarNickPair {
    std::string avatar;  // a picture of the program
    std::string nick;
};

// What the offline table asks about the player and the two computer players.
class CLocalDataManager {
public:
    virtual ~CLocalDataManager() = default;

    virtual std::vector<SAvatarNickPair> GetAvailableAvatarNick() const = 0;  // the computer players
    virtual std::uint64_t GetMyUserID() const = 0;
    virtual std::string GetMyNickname() const = 0;
    virtual std::string GetMyAvatar() const = 0;
    virtual std::int64_t GetMyScore() const = 0;  // chips; may be below 0
    virtual void AddMyScore(std::int64_t delta) = 0;
};
