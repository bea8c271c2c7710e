/*
 * Leads the game along a fixed table of stops, each made of a way to go and the class expected on
 * top afterwards. goTo taps a caption or a place or calls a deed, then lets time pass and compares
 * the top layer with that class. Some deeds set up what a tap alone would not bring: they change
 * the server's accounts or the client's store, or send messages as the server. The stops build on
 * one another, so they must be taken in the table's order.
 */
#include "Tour.h"

#include <stdexcept>
#include <utility>

#include "CZhiFuMgr.h"
#include "NotificationNames.h"
#include "Sight.h"
#include "Tables.h"

using engine::Point;

namespace tour {
namespace {

constexpr auto lobby = "CMainMenuDDZJV", places = "ChooseToPlayTheGameLayerJV", hall = "CDDZMatchListLayer",
               classic = "GamePlayLayerDouDiZhu", result = "DouDiZhuGameEndSummaryLayer",
               question = "ConfirmationLayer";
constexpr auto venue = "K 2 A 斗地主";
constexpr Point secondRoom{820, 465};

void back(Game& game) { game.pressBack(); }

// A deed is a plain function pointer and cannot carry an amount, so the chips are a template
// argument. They decide where the same tap leads: after 经典场, 900,000 end at AutomaticmatchingAson
// and 50,000 at the classic table.
template <int chips>
void enterWith(Game& game) {
    game.server.player().chips = chips;
    game.tap(secondRoom);
}

void playAHand(Game& game) {
    if (game.shows("开始")) game.tap("开始");
    // The number of clicks is put back afterwards, so that later taps of the walk are multiplied
    // again.
    const int clicks = std::exchange(game.clicks, 1);  // a second click is another hint
    game.player.playHand(0);
    game.clicks = clicks;
}

void getTheLoginAward(Game& game) {
    GameServer::ChipsBonusInfo bonus;
    bonus.set_userid(game.server.player().id);
    bonus.set_isloginbonus(true);
    bonus.set_bonuschips(1000);
    bonus.set_consecutivelogindays(2);
    game.server.tell(command::CHIPS_BONUS, bonus);
}

void saveChips(Game& game) {
    game.server.player().chips = 150'000;  // the form suggests 100,000
    game.tap("存入");
}

void makeUpADayWithoutACard(Game& game) {
    if (game.shows("今日签到")) game.tap("今日签到");
    game.pass(5);
    store().m_MyUserInfo.m_nSignCardCount = 0;
    game.tap("补签");
}

void payByPhoneCard(Game& game) {
    products().direct.at(0).payType = PAY_PHONE_CARD;
    game.tap("购买");
}

void playAHandTooPoor(Game& game) {
    // The player sat down with 50,000 chips, far below this minimum, so going on after the hand
    // leads to PoChanToBuyLayer.
    store().m_llMinScorePlay = 100'000'000;
    playAHand(game);
}

// Each stop starts on the screen where the one before it ended, and the last ends in the lobby, so
// the table can be walked again from its top. Where a stop names the screen it started on, as 道具
// in MallLayerJV does, the check shows only that no other layer came on top.
constexpr Stop all[] = {
    {getTheLoginAward, "LoginAwardLayerJV"},
    {"领取", lobby},
    {getPhoneCreditBack, "popView"},
    {"确定", lobby},
    {"公告", "InformLayerExt"},
    {getANotice, "InformLayerExt"},
    {"停机维护", "InformLayerJVDetailPOP"},
    {"返回", "InformLayerExt"},
    {back, lobby},
    {"我的", "MyPersonalCenterLayerJV"},
    {back, lobby},
    {back, question},
    {"切换账号", "loginlistlayerJV"},
    {"注册账号", "RegisterLayerJV"},
    {Point{588, 850}, lobby},
    {"背包", "CBackpack"},
    {"兑换券", "CouponExchange"},
    {back, lobby},
    {"背包", "CBackpack"},
    {"话费券", "PhoneCreditExchange"},
    {back, lobby},
    {"背包", "CBackpack"},
    {"保险箱", "CSafeBox"},
    {"存入", "CSafeBox1"},
    {saveChips, "CSafeBoxMessageBox"},
    {back, "CSafeBox"},
    {"取出", "CSafeBox2"},
    {"大厅", lobby},
    {"排行榜", "BestListEx"},
    {Point{572, 1093}, "BestListHelp"},
    {back, "BestListEx"},
    {"上届", "BestListEx"},
    {"奖励", "BestListAward"},
    {back, "BestListEx"},
    {back, lobby},
    {"签到", "SignatureLayer"},
    {makeUpADayWithoutACard, "SpeedinessBuyLayer"},
    {Point{574, 762}, "SignatureLayer"},
    {back, lobby},
    {"转盘", "CWheelGameLayer"},
    {back, lobby},
    {"首充", "FristPayrewardLayer"},
    {back, lobby},
    {"商城", "MallLayerJV"},
    {Point{545, 265}, "ChoosePayLayerJV"},
    {"骏卡", "ChooseJuncardPaytypeLayer"},
    {back, lobby},
    {"商城", "MallLayerJV"},
    {Point{545, 265}, "ChoosePayLayerJV"},
    {"充值卡", "CPayShenZhouFuLayerJV"},
    {back, lobby},
    {"商城", "MallLayerJV"},
    {"道具", "MallLayerJV"},
    {back, lobby},
    {"单机斗地主", classic},
    {Point{697, 604}, "GamesSettingsLayer"},
    {Point{100, 500}, classic},
    {playAHand, result},
    {back, question},
    {"确定", lobby},
    {"单机斗地主", classic},
    {Point{788, 604}, "CDoraMsgBox"},
    {"退出", lobby},
    {venue, places},
    {"经典场", hall},
    {enterWith<900'000>, "AutomaticmatchingAson"},
    {Point{1000, 465}, hall},
    {enterWith<50'000>, classic},
    {Point{1046, 509}, "OthersInformationLayer"},
    {Point{568, 100}, classic},
    {Point{1050, 344}, "QuickToBuyLayer"},
    {Point{568, 191}, "ChoosePayLayer"},
    {Point{20, 20}, classic},
    {payByPhoneCard, "BuyGoodsConfirmationLayer"},
    {"确定", "CPayShenZhouFuLayer"},
    {back, classic},
    {Point{347, 605}, "CQuickChatLayer"},
    {Point{900, 400}, classic},
    {getKicked, "CKickTips"},
    {"确定", classic},
    {back, question},
    {"确定", lobby},
    {venue, places},
    {"抢地主场", hall},
    {enterWith<50'000>, "GamePlayLayerZavaRuDouDiZhu"},
    {playAHand, result},
    {back, question},
    {"确定", lobby},
    {venue, places},
    {"癞子场", hall},
    {enterWith<50'000>, "GamePlayLayerLaiZiDouDiZhu"},
    {playAHandTooPoor, result},
    {"继续", "PoChanToBuyLayer"},
    {back, result},
    {back, question},
    {"确定", lobby},
};

}  // namespace

void getANotice(Game&) {
    SSysNoticeMsg notice;
    notice.m_ullNoticeID = 1;
    // The tour taps this title as a caption later on.
    notice.m_strTitle = "停机维护";
    notice.m_strContent = "服务器将于今晚十二点停机维护，预计两小时。";
    store().addSystemNoticeMsg(notice);
    engine::post(NOTIFICATION_NOTICE_UPDATE);
}

void getPhoneCreditBack(Game& game) {
    GameServer::ExchangeHuaFeiQuan2CouponNotify news;
    news.set_userid(game.server.player().id);
    news.set_subhuafeiquan(1);
    news.set_addcoupon(100);
    // The server's account grows by the same 100 that the message names, so both sides agree.
    game.server.player().coupons += news.addcoupon();
    game.server.tell(command::PHONE_CREDIT_FAILED, news);
}

void getKicked(Game& game) {
    GameServer::KickUserFromTableResponse kick;
    kick.set_result(GameServer::enumResultSuccess);
    kick.set_gametype(static_cast<GameServer::EnumGameType>(store().m_nGameType));
    kick.set_tableid(game.server.book<Tables>().number);
    kick.set_useridkick(2002);
    kick.set_useridkicked(game.server.player().id);
    game.server.tell(command::answerTo(command::KICK_USER), kick);
}

std::span<const Stop> stops() { return all; }

void goTo(Game& game, const Stop& stop) {
    if (const auto* caption = std::get_if<std::string_view>(&stop.way)) game.tap(*caption);
    if (const auto* place = std::get_if<Point>(&stop.way)) game.tap(*place);
    if (const auto* deed = std::get_if<Deed>(&stop.way)) (*deed)(game);
    // Some stops expect the screen they start on, so time must pass before the check, or it would
    // be met at once.
    game.pass(0.7f);
    const auto isThere = [&] { return Sight::now().top() == stop.screen; };
    if (game.until(isThere, 3)) return;
    // The difference is the stop's index counted from 0, so the first 领取 is Stop 1. It holds only
    // for a reference into the table, not for a copy.
    throw std::runtime_error("Stop " + std::to_string(&stop - all) + " is " + Sight::now().top() + ", not " +
                             std::string(stop.screen));
}

}  // namespace tour
