/*
 * Draws one table of a list with an avatar at each taken seat, and moves and scales it as the list
 * scrolls. init picks the seat coordinates by the number of seats, and every later seat check goes
 * by that choice. Players come in through the OnUserJoinTable overloads, which end in the one that
 * builds the avatar and records it by seat in avatars_. That map and the child nodes must stay in
 * step, so leaving, replacing and clearing all pass through OnUserExitTable.
 */
#include "ControlTable.h"

#include "CDataManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "engine/Action.h"
#include "engine/Director.h"

using namespace engine;

namespace {

// Seats, in half units from the lower left corner of the picture.
constexpr Point fiveSeats[] = {{210, 140}, {271, 34}, {143, 6}, {14, 34}, {75, 140}};
constexpr Point sixSeats[] = {{230, 145}, {270, 75}, {199, 14}, {92, 14}, {14, 75}, {57, 145}};
constexpr Point nineSeats[] = {{210, 140}, {271, 99}, {271, 34}, {222, 6}, {143, 6},
                               {68, 6},    {14, 34},  {14, 98},  {75, 140}};
constexpr Point seventeenSeats[] = {{195, 176}, {239, 176}, {281, 161}, {290, 118}, {290, 76}, {264, 37},
                                    {217, 33},  {169, 33},  {122, 33},  {75, 33},   {27, 37},  {-4, 76},
                                    {-4, 118},  {14, 160},  {55, 175},  {98, 175},  {147, 177}};
constexpr std::span<const Point> seatTables[] = {fiveSeats, sixSeats, nineSeats, seventeenSeats};

constexpr VornText hint{"Double click to join table", white, "Arial", 24, {}, {284, 150}};
constexpr VornText baccaratHint{"Double click to join table", white, "Arial", 28, {}, {294, 220}};

constexpr int baccarat = 33;  // its seats are too close for names
constexpr float small = 0.75f, seconds = 0.5f;
constexpr int scaling = 100;

}  // namespace

ControlTable* ControlTable::create(int seatCount) {
    return make<ControlTable>(seatCount, "img_Table_Table.png", hint);
}

ControlTableBaccarat* ControlTableBaccarat::create(int seatCount) {
    // The base class would accept 5, 6 and 9 as well, but this picture goes with the 17 places
    // alone.
    if (seatCount != std::ssize(seventeenSeats)) return nullptr;
    return make<ControlTableBaccarat>(seatCount, "Baccarat/img_Table_BaccaratTable.png", baccaratHint);
}

bool ControlTable::init(int seatCount, std::string_view picture, const VornText& text) {
    // The lengths 5, 6, 9 and 17 all differ, so at most one list matches. With any other count
    // seats_ stays empty and init fails before a child is added.
    for (const auto seats : seatTables) {
        if (std::ssize(seats) == seatCount) seats_ = seats;
    }
    if (seats_.empty()) return false;
    // The size has to be set before the picture is added, since its place is the centre of that
    // size.
    setContentSize(pictureSize(picture));
    setAnchor({0.5f, 0.5f});
    addChild(makeImage({picture, Rect{{}, contentSize()}.center()}));
    addChild(makeText(text));
    scaleDown(false);
    return true;
}

// ---- Players ---------------------------------------------------------------

void ControlTable::setPlayerInfo(const GameServer::TableInfo& table) {
    for (const auto& user : table.tableuserinfo()) OnUserJoinTable(user);
}

void ControlTable::OnUserJoinTable(const GameServer::TableUserInfo& user) {
    OnUserJoinTable(user.seatid(), user.basicinfo(), user.takeinscore());
}

void ControlTable::OnUserJoinTable(int seat, const GameServer::BasicUserInfo& user,
                                   std::int64_t takeInScore) {
    if (seat < 0 || seat >= std::ssize(seats_)) return;
    const bool isNamed = store().m_nGameType != baccarat;
    auto* avatar =
        ControlAvatar::create("img_Player_MyAvatar.png", "img_Player_MyAvatarBackground.png", nullptr);
    // The places are in half units: seat 0 of five, {210, 140}, comes to {420, 280}.
    avatar->setPosition(seats_[static_cast<std::size_t>(seat)] * 2);
    avatar->setScale(small);
    avatar->SetUIPos(seat);
    avatar->setAvatarWithUrl(user.useravatar(), user.usergender(), -1);
    if (isNamed) {
        avatar->setNickName(user.usernick());
        avatar->setScoreStr("$" + std::to_string(takeInScore));
    }
    // Whoever sat here before goes first. Assigning over the map entry alone would drop that
    // reference but leave the old avatar on the table as a child.
    OnUserExitTable(seat);
    addChild(avatars_[seat] = avatar);
}

void ControlTable::OnUserExitTable(int seat) {
    // extract gives an empty handle for a free seat, so leaving twice does no harm. The handle
    // keeps the avatar alive until it is off the table.
    if (const auto left = avatars_.extract(seat)) left.mapped()->removeFromParent();
}

void ControlTable::clearTable() {
    while (!avatars_.empty()) OnUserExitTable(avatars_.begin()->first);
}

// ---- In the list -----------------------------------------------------------

void ControlTable::scaleDown(bool animated) { scaleTo(small, animated); }

void ControlTable::scaleUp() { scaleTo(1, true); }

void ControlTable::scaleTo(float scale, bool animated) {
    // A scaling that still runs would go on changing the size against the new one, so it is
    // stopped first, even when the new size is set at once.
    stopActionByTag(scaling);
    if (!animated) return setScale(scale);
    runAction(engine::scaleTo(seconds, scale))->setTag(scaling);
}

void ControlTable::setPos(float x, bool animated) {
    const Point target{x, Director::shared().windowSize().height * 0.53f};
    if (!animated) return setPosition(target);
    // onMoveEnd is called only after an animated move. The callback is looked up when the move
    // ends, so it may be set or changed on the way.
    runAction(sequence({moveTo(seconds, target), call([this] {
                            if (onMoveEnd) onMoveEnd(tableId_);
                        })}));
}
