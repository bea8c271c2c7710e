#pragma once

#include <compare>
#include <cstdint>
#include <map>
#include <span>
#include <string>

#include "CAvatarGiftLayerDeletaged.h"
#include "engine/Menu.h"

namespace GameServer {
class GiftInfo;
class GameServerQueryUserInfoResponse;
}  // namespace GameServer

// Gifts at a table of five, six or nine seats: beside each player the gift that he
// holds, or a button to buy him one. A bought gift flies from giver to receiver.
// The table says who sits where, and hears of taps. At any other kind of table it
// shows nothing.
class CAvatarGiftLayer : public engine::Layer {
public:
    // The tag of a seat's button is this and its position on the screen.
    static constexpr int firstButtonTag = 1000;

    static CAvatarGiftLayer* create(CAvatarGiftLayerDeletaged* table, int gameType, int seatCount);
    bool init(CAvatarGiftLayerDeletaged* table, int gameType, int seatCount);

    // Gives a player his button; the server is asked for a gift that isn't known.
    void CreateAvatarGift(std::uint64_t user);
    void CreateAvatarGift(std::uint64_t user, int gift);
    void RemoveAvatarGift(std::uint64_t user);
    void RemoveAll();
    // All buttons anew, after the seats have turned.
    void ConvertUIpos();
    // The player's own button has a place of its own.
    void ChangeMyAvatarGiftPos(bool own, int position);

    // The flight begins when the gift's picture is here.
    void PresentToUser(std::uint64_t from, std::uint64_t to, const GameServer::GiftInfo& gift);

    // Shows a gift at all who hold it, or asks the server for what is missing.
    void QuerGiftByID(int gift);
    void QuerGiftByUser(std::uint64_t user);

private:
    struct Flight {
        int from = 0, to = 0;  // positions on the screen
        int tag() const { return 2000 + 100 * from + to; }
        friend auto operator<=>(const Flight&, const Flight&) = default;
    };

    void observeGifts();
    void observeSeats();
    bool isLawful(int position) const { return position >= 0 && position < std::ssize(places_); }
    engine::Point placeOf(int position) const { return places_[static_cast<std::size_t>(position)]; }
    bool seat(std::uint64_t user);
    engine::PictureItem* buttonAt(int position) const;

    void learnGift(const GameServer::GameServerQueryUserInfoResponse& answer);
    void refreshPicture(const std::string& url);
    void refresh(int gift);
    std::string fileOf(int gift) const;
    void SetGiftImg(int position, int gift);
    void MoveGift(Flight flight, int gift);
    void land(Flight flight);
    void callOff(Flight flight);

    engine::Weak<CAvatarGiftLayerDeletaged> table_;
    std::span<const engine::Point> places_;
    engine::Ref<engine::Node> stage_;
    engine::Ref<engine::Menu> menu_;

    std::map<std::uint64_t, int> seated_;  // positions, by user
    std::map<std::uint64_t, int> gifts_;   // by user
    std::map<int, std::string> pictures_;  // their addresses, by gift
    std::map<Flight, int> presents_;       // gifts in the air, or waiting for their picture
};
