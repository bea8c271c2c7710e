#pragma once

#include <optional>
#include <string>
#include <tuple>

#include "CDataManager.h"
#include "Format.h"
#include "GCButton.h"

// What a notification about a tournament room carries.
struct TournamentNews {
    int m_nResult = 0;
    int m_nGameType = 0, m_nTournamentGameType = 0, m_nRoomID = 0;
};

// What the tournament screens share.
namespace tournament {

using Room = DUVTournamentGameRoomInfo;

// Whether two records or messages are about the same room.
bool isSameRoom(const auto& one, const auto& other) {
    return std::tie(one.m_nGameType, one.m_nTournamentGameType, one.m_nRoomID) ==
           std::tie(other.m_nGameType, other.m_nTournamentGameType, other.m_nRoomID);
}

// Of the rooms of the present game, the one that a message is about.
std::optional<Room> findRoom(const auto& message) {
    for (const Room& room : store().GetSupportTournamentGameRoomList(store().m_nGameType)) {
        if (isSameRoom(room, message)) return room;
    }
    return {};
}

template <class... Values>
std::string text(std::string_view key, const Values&... values) {
    return format(store().GetTournamentGameTextConfig(key), values...);
}

// An amount of chips, or that there is no prize.
std::string rewardText(std::int64_t amount);

void showTip(std::string_view key, int seconds);
// Says why a sign-up was refused, where the result tells.
void showRefusal(int result, int seconds);
// Leads a screen to the lobby when the server is gone.
void leaveWithTheConnection(engine::Node* screen);

GCButton* makeButton(const std::string& picture, const std::string& title, engine::Point at,
                     std::function<void()> clicked);

// Lets one click a second through.
class ClickGuard {
public:
    bool accepts();

private:
    std::optional<double> last_;
};

}  // namespace tournament
