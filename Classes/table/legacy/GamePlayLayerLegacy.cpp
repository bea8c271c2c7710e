/*
 * Carries the parts of the table layer for seats, changing tables, rewards and the pot. The store
 * keys players by the seat of the game, while avatars and signs go by the place on the screen, so
 * GetUISeatFromLogic() stands between them. Most of the single widgets are held in legacy_ and
 * renewed through replace(), which allows a create method to be called again; popups go through
 * slots that show them topmost.
 */
#include <utility>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CoinGiftLayer.h"
#include "ConfirmationLayer.h"
#include "Format.h"
#include "GamePlayLayer.h"
#include "GameType.h"
#include "Layout.h"
#include "MoneyDragonTaskLayer.h"
#include "NetworkMsgSender.h"
#include "OnlineRewardButton.h"
#include "Palette.h"
#include "ParticleExplosionEx.h"
#include "RewardPoolButton.h"
#include "SendStuffLayer.h"
#include "ServerAnswers.h"
#include "TableControls.h"
#include "TableNews.h"
#include "TasksInRoom.h"
#include "TipLayer.h"
#include "Utility.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornButton changeTable{"bn_GamePlay_ChangeTable_s01.png", "", "", {568, 150}};
constexpr int lookingSeconds = 6;

constexpr VornImage potGround{"img_GamePlay_Pot.png", {568, 420}};
constexpr VornText potAmount{"", palette::gold, "Arial Bold", 23, {110, 30}, {586, 420}};

constexpr int seatInGiftTag = 1000;

// The old node must leave the table before the reference is overwritten, or nothing here could
// reach it again. The reference is weak: the table, as parent, keeps the new node alive.
void replace(Weak<Node>& shown, Node* fresh, Node& table) {
    if (shown) shown->removeFromParent();
    shown = fresh;
    table.addChild(fresh, heights::rewards);
}

}  // namespace

// ---- Seats ------------------------------------------------------------------

void GamePlayLayer::onRise() {
    const SuserFullInfo& me = store().m_MyUserInfo;
    // A negative seat means the player is standing, and then there is nothing to leave.
    if (me.m_nSeatID >= 0) sender().LeaveSeat(me.m_uUserID, me.m_nTableID, me.m_nSeatID);
}

void GamePlayLayer::setUserIsPlaying(int seat, bool playing) {
    auto& users = store().m_mapMyTableUserInfo;
    // Looks the seat up with find(), since operator[] would add a blank user for an empty seat.
    if (const auto user = users.find(seat); user != users.end()) user->second.m_bPlaying = playing;
}

void GamePlayLayer::UpdateAvatarScore(int seat) {
    const SuserFullInfo user = store().GetMyTableUserInfoBySeatID(seat);
    // User id 0 counts as nobody, and no avatar is touched.
    if (user.m_uUserID != 0) ChangeAvatarScore(GetUISeatFromLogic(seat), user.m_llScore);
}

void GamePlayLayer::SetAvatarGray(int screenSeat, bool grey) {
    if (ControlAvatar* one = avatar(screenSeat)) one->setGrey(grey);
}

void GamePlayLayer::ChangeAvatarName(int screenSeat, const std::string& name, Color color) {
    ControlAvatar* one = avatar(screenSeat);
    if (!one) return;
    one->setNickNameColor(color);
    one->setNickName(name);
}

void GamePlayLayer::ResetAllAvatarName() {
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo)
        ChangeAvatarName(GetUISeatFromLogic(seat), user.m_strNickName, white);
}

Point GamePlayLayer::GetAvatarPosition(int screenSeat) const {
    return avatar(screenSeat) ? avatar(screenSeat)->position() : Point{};
}

void GamePlayLayer::AddWinSpAtAvatar(int screenSeat) {
    if (ControlAvatar* one = avatar(screenSeat)) one->AddWinsp(false);
}

void GamePlayLayer::CreateSitdownSp(int screenSeat) {
    if (!avatar(screenSeat)) return;
    // The sign takes the avatar's position at this moment and does not follow it later. It has no
    // handler of its own.
    const VornButton sign{"bn_GamePlay_Sitdown_s01.png", "", "", GetAvatarPosition(screenSeat)};
    replace(legacy_.sitDown[screenSeat], Menu::create({makeButton(sign, nullptr)}), *this);
}

void GamePlayLayer::SetSitDownSpVisble(int screenSeat, bool shown) {
    if (avatar(screenSeat) && legacy_.sitDown[screenSeat]) legacy_.sitDown[screenSeat]->setVisible(shown);
}

void GamePlayLayer::SetAllSitDownSpVisble(bool shown) {
    for (int seat = 0; seat < TableSeats::count; ++seat) SetSitDownSpVisble(seat, shown);
}

void GamePlayLayer::UpdateSitdownSpState() {
    // The order matters: the first call sets all signs by whether the player himself still needs a
    // seat, then the loop hides those at taken seats. If he stands and two seats are taken, signs
    // remain only at the others.
    SetAllSitDownSpVisble(store().m_MyUserInfo.m_nSeatID < 0);
    for (const auto& [seat, user] : store().m_mapMyTableUserInfo)
        SetSitDownSpVisble(GetUISeatFromLogic(seat), false);
}

void GamePlayLayer::onAvatarGiftItemClick(MenuItem* button) {
    if (store().m_MyUserInfo.m_nSeatID < 0) return TipLayer::showNotice(localized("Seat first"));
    auto* chooser = SendStuffLayer::create();
    // The remainder drops the offset in the tag: 1002 % 1000 gives screen seat 2.
    chooser->setStuffTargetAndToUserID(StuffType::gift, getUserIDFromUIpos(button->tag() % seatInGiftTag));
    legacy_.sendStuff.show(chooser, this, heights::topmost);
}

// ---- Another table ----------------------------------------------------------

void GamePlayLayer::CreateChangeTableBtn() {
    auto* button = makeButton(changeTable, [this](auto*) { onClickChangeTable(); });
    replace(legacy_.changeTable, Menu::create({button}), *this);
    // Goes through the setter, because a new button must also obey the rule for offline play and
    // for games that go on by themselves.
    SetChangeTableBtnVisible(true);
}

void GamePlayLayer::SetChangeTableBtnVisible(bool shown) {
    const bool mayChange = !store().m_bOfflineMode && !goesOnByItself(store().m_nGameType);
    if (legacy_.changeTable) legacy_.changeTable->setVisible(shown && mayChange);
}

void GamePlayLayer::onClickChangeTable() {
    sender().ChangeTable();
    // Hidden while the search runs, so that a second tap cannot send another request.
    // onChangeTableFail() brings it back.
    SetChangeTableBtnVisible(false);
    TipLayer::showNotice(localized("Looking for tables..."), lookingSeconds);
}

void GamePlayLayer::onChangeTableFail() {
    // The search notice was given six seconds and would otherwise outlast the failure.
    TipLayer::destoryTip();
    SetChangeTableBtnVisible(true);
}

bool GamePlayLayer::CheckIsNeedChangeTable() {
    const auto& games = store().answers->m_mapDUVEnterGameResponse;
    const auto game = games.find(store().m_nGameType);
    // Without an answer for this game type there are no rooms to compare with, so no change is
    // called for.
    if (game == games.end()) return false;
    const auto& rooms = game->second.supportedbasescores();
    if (rooms.size() < 2) return false;
    // The limit is the second room's base score if there are two rooms, else the third's. With
    // rooms of 100, 500, 1000 and 5000, a table at 1000 says yes and one at 500 no. The comparison
    // goes by value even if one side is unsigned.
    return std::cmp_greater_equal(controls().baseScore(), rooms[rooms.size() == 2 ? 1 : 2].basescore());
}

// ---- Rewards and tasks ------------------------------------------------------

void GamePlayLayer::CreateJiangChi() { replace(legacy_.pool, RewardPoolButton::create(), *this); }

void GamePlayLayer::CreateOnlineRewardBtn() {
    replace(legacy_.onlineReward, OnlineRewardButton::create(), *this);
}

void GamePlayLayer::ShowTaskInRoom() { replace(legacy_.tasks, TasksInRoom::create(), *this); }

void GamePlayLayer::onShowOnlineTask() {
    // Without a connection the tap only starts one; the list is not opened by this call.
    if (!store().m_bServerConneted_v()) return sender().ConnectDispatch();
    legacy_.taskList.show(MoneyDragonTaskLayer::create(DAILY_TASKS), this, heights::topmost);
}

void GamePlayLayer::showCoinGiftLayer(std::int64_t loginReward, std::int64_t vipReward) {
    auto* gift = CoinGiftLayer::create(loginReward, vipReward, [this] { openMall(Chips); });
    legacy_.coinGift.show(gift, this, heights::topmost);
}

void GamePlayLayer::onShowMsg() { news_->InitShowMsg(); }

// ---- The middle of the table ------------------------------------------------

void GamePlayLayer::ShowAllPotCoinNum(std::int64_t chips) {
    // Ground and amount share one node, so that replace() swaps them together and hiding takes one
    // call.
    auto* pot = Node::create();
    pot->addChild(makeImage(potGround));
    addFitted(*pot, potAmount, Utility::GetSimpleNum(chips, true));
    replace(legacy_.pot, pot, *this);
}

void GamePlayLayer::HideAllPotCoinNum() {
    // Only hidden: the next ShowAllPotCoinNum() puts a new, visible pot in its place.
    if (legacy_.pot) legacy_.pot->setVisible(false);
}

std::string GamePlayLayer::getImgByNum(int digit) {
    // The number in the name is the character code of the digit, not the digit: 7 gives '0' + 7 =
    // 55 and img_Gold_AsciiNum55.png. Anything but a single digit gives an empty name.
    return digit >= 0 && digit <= 9 ? format("img_Gold_AsciiNum%d.png", '0' + digit) : "";
}

void GamePlayLayer::ShowExplosionFlower() { addChild(ParticleExplosionEx::create(), heights::firework); }

void GamePlayLayer::SetConfirmLayerWord(const std::string& text) {
    // The slot may be empty or hold another kind of popup; the cast then gives null and the text
    // is dropped.
    if (auto* question = dynamic_cast<ConfirmationLayer*>(question_.get())) question->setTitle(text);
}
