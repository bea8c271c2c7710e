#include "Tour.h"

#include <stdexcept>

#include "Sight.h"

using engine::Point;

namespace tour {
namespace {

constexpr auto lobby = "CMainMenuDDZJV", places = "ChooseToPlayTheGameLayerJV", hall = "CDDZMatchListLayer",
               classic = "GamePlayLayerDouDiZhu", question = "ConfirmationLayer";
constexpr auto venue = "K 2 A 斗地主";
constexpr Point firstRoom{330, 465}, secondRoom{820, 465};

void back(Game& game) { game.pressBack(); }

template <int chips>
void enterWith(Game& game) {
    game.server.player().chips = chips;
    game.tap(secondRoom);
}

void playAHand(Game& game) {
    game.tap("开始");
    game.player.playHand(0);
}

void getTheLoginAward(Game& game) {
    GameServer::ChipsBonusInfo bonus;
    bonus.set_userid(game.server.player().id);
    bonus.set_isloginbonus(true);
    bonus.set_bonuschips(1000);
    bonus.set_consecutivelogindays(2);
    game.server.tell(command::CHIPS_BONUS, bonus);
}

constexpr Stop all[] = {
    {getTheLoginAward, "LoginAwardLayerJV"},
    {"领取", lobby},
    {"公告", "InformLayerExt"},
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
    {back, "CSafeBox"},
    {"取出", "CSafeBox2"},
    {"大厅", lobby},
    {"排行榜", "BestListEx"},
    {Point{572, 1093}, "BestListHelp"},
    {back, "BestListEx"},
    {back, lobby},
    {"签到", "SignatureLayer"},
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
    {"单机斗地主", classic},
    {Point{697, 604}, "GamesSettingsLayer"},
    {Point{100, 500}, classic},
    {playAHand, "DouDiZhuGameEndSummaryLayer"},
    {back, question},
    {"确定", lobby},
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
    {"购买", "BuyGoodsConfirmationLayer"},
    {"取消", classic},
    {back, question},
    {"确定", lobby},
    {venue, places},
    {"抢地主场", hall},
    {firstRoom, "GamePlayLayerZavaRuDouDiZhu"},
    {back, question},
    {"确定", lobby},
    {venue, places},
    {"癞子场", hall},
    {firstRoom, "GamePlayLayerLaiZiDouDiZhu"},
    {back, question},
    {"确定", lobby},
};

}  // namespace

std::span<const Stop> stops() { return all; }

void goTo(Game& game, const Stop& stop) {
    if (const auto* caption = std::get_if<std::string_view>(&stop.way)) game.tap(*caption);
    if (const auto* place = std::get_if<Point>(&stop.way)) game.tap(*place);
    if (const auto* deed = std::get_if<Deed>(&stop.way)) (*deed)(game);
    game.pass(0.7f);
    const auto isThere = [&] { return Sight::now().top() == stop.screen; };
    if (game.until(isThere, 3)) return;
    throw std::runtime_error("Stop " + std::to_string(&stop - all) + " is " + Sight::now().top() + ", not " +
                             std::string(stop.screen));
}

}  // namespace tour
