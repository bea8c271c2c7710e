#pragma once

#include <optional>
#include <string>

#include "CDataManager.h"
#include "Format.h"
#include "GCButton.h"
#include "engine/Notifications.h"

// What the tournament screens share.
namespace tournament {

using Room = DUVTournamentGameRoomInfo;

// What the notifications about a room carry: its settings, a sign-up, its end, the start.
using News = Tournament::ApplyTournamentResponse;

// Whether a record of a room, or of the player's tournament, is the one that a message names.
bool isAbout(const auto& record, const Tournament::Room& named) {
    return Tournament::Room{record.m_nGameType, record.m_nTournamentGameType, record.m_nRoomID} == named;
}
// That one among the rooms of the present game.
std::optional<Room> findRoom(const Tournament::Room& named);

template <class... Values>
std::string text(std::string_view key, const Values&... values) {
    return format(store().GetTournamentGameTextConfig(key), values...);
}

// An amount of chips, or that there is no prize.
std::string rewardText(std::int64_t amount);

void showTip(std::string_view key, int seconds);
// Says why a sign-up was refused, where the result tells.
void showRefusal(int result, int seconds);
// For every change of the connection: leads to the lobby when the server is gone.
void OnNotificationDisconnect(const engine::Payload&);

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
