#pragma once

#include <any>
#include <cstdint>
#include <map>
#include <string>
#include <typeindex>

#include "ClientGameServer/clientgameserver.pb.h"

// Keeps one value of any type, made when it is first asked for. So a subject
// has its own books without anybody else knowing their shape.
class Books {
public:
    template <class Book>
    Book& book() {
        std::any& kept = books_[typeid(Book)];
        if (!kept.has_value()) kept.emplace<Book>();
        return std::any_cast<Book&>(kept);
    }

private:
    std::map<std::type_index, std::any> books_;
};

// What all subjects know of a player, with what a newcomer gets. What only one
// of them knows stands in its `book<T>()`.
struct Account : Books {
    std::uint64_t id = 0;
    std::string name, password;  // to log in with; a computer player has none
    bool isComputer = false;
    int logins = 0;

    std::string nickname;
    GameServer::EnumGender gender = GameServer::enumGenderMale;
    int face = 2;          // one of the game's own; the lobby shows this one for a man
    std::string portrait;  // where the portrait service has a picture of his own
    std::string phoneNumber;

    std::int64_t chips = 50'000;
    std::int64_t safeChips = 3000;
    int coupons = 12;
    int vouchers = 30;  // for phone credit
    int tickets = 0;    // for tournaments
    int speakers = 3;
    int signCards = 2;  // make up for a missed day
    int kickCards = 0;
    int counterDays = 0;  // of the card counter

    std::uint64_t experience = 300;
    int vipLevel = 0;
    int wins = 7, losses = 5;
    int yuanPaid = 0;
    int firstBuyStatus = 0;

    // Adds a reward, an EnumItemType, and tells how many he has now.
    std::int64_t give(int itemType, std::int64_t count);

    // The record as the messages carry it.
    GameServer::BasicUserInfo basicInfo() const;
    GameServer::DetailUserInfo detailInfo() const;
    GameServer::BaggageInfo baggageInfo() const;
};
