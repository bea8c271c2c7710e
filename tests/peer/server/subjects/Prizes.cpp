// The prize shop, its history and the lottery.

#include "Prizes.h"

#include <algorithm>

#include "GamePeer.h"
#include "Subjects.h"
#include "engine/Services.h"

using namespace GameServer;
using namespace command;

namespace {

// Runs a shop and a lottery that are paid in coupons. The table here fills the Prizes book of the
// house, and both ways to spend, exchange and turn, check a request against that book and the
// player before anything changes. Both then go through charge, which takes the coupons and adds an
// entry to the player's CouponHistory. The product list and that history are sent in pages, while
// the lottery's list goes out in one message.
constexpr struct {
    int id;
    EnumExchangeProductType type;
    const char* name;
    int price, stock;
    const char* picture;
} range[] = {
    {Prizes::phoneCard, enumExchangeProductTypeCard, "10 元话费卡", 10, 5,
     "/art/img_Payment_ProductItemXiaolaba.png"},
    {Prizes::teaSet, enumExchangeProductTypeGoods, "青花茶具", 300, 2,
     "/art/img_MyProperty_ListItemIcon.png"},
    {Prizes::chips, enumExchangeProductTypeGameItem, "一袋金豆", 5, 999,
     "/art/bn_GamePlay_OnlineRewardTexas_s01.png"},
    {4, enumExchangeProductTypeGoods, "纪念扑克", 50, 0, "/art/img_MyInfo_ToolItem_KickCard.png"},
    {5, enumExchangeProductTypeGoods, "爱心抱枕", 800, 12, "/art/img_MyProperty_FlowerIcon.png"},
    {6, enumExchangeProductTypeGoods, "神秘礼盒", 2000, 1, ""},
};

constexpr std::size_t itemsPerPage = 4;

// Sends the items in as many messages as needed. The page comes by value, so the session id that
// the caller put in stays on every message, and an empty list still gets one empty page that is
// marked as the end.
void tellInPages(GamePeer& server, Number request, auto page, auto itemsOf, const auto& items) {
    std::size_t next = 0;
    do {
        // The same message is used again for the next page; without this the second page would
        // start with the first four items.
        itemsOf(page)->Clear();
        for (const auto end = std::min(items.size(), next + itemsPerPage); next < end; ++next) {
            *itemsOf(page)->Add() = items[next];
        }
        page.set_returncode(0);
        // Six items make pages of four and two; exactly four make one page that is already the
        // end, with no empty one after it.
        page.set_end(next == items.size());
        server.tell(answerTo(request), page);
    } while (!page.end());
}

// Takes the coupons and writes down what for; a card gets its code here.
CouponChangeHis& charge(Account& player, int coupons, const std::string& reason,
                        const ExchangeProduct& prize) {
    // Nothing is checked here: a caller must have made sure that the player has this many coupons.
    player.coupons -= coupons;
    auto& changes = player.book<CouponHistory>().changes;
    CouponChangeHis& change = changes.emplace_back();
    change.set_userid(player.id);
    change.set_datetime("2023-11-15 06:13");
    change.set_reason(reason + prize.productname());
    change.set_changenum(-coupons);
    change.set_margin(player.coupons);
    change.set_producttype(prize.producttype());
    if (prize.producttype() == enumExchangeProductTypeCard) {
        // The new entry is already counted, so a card that is the first entry gets 8800-1001.
        // Entries of other kinds take up numbers too.
        change.set_productcode("8800-" + std::to_string(1000 + changes.size()));
    }
    return change;
}

// Sends the user record as if the client had asked for it. It shows the coupons as they are at
// this moment, so it has to come after charge.
void tellOwnRecord(GamePeer& server) {
    GameServerQueryUserInfoResponse record;
    record.set_result(enumResultSuccess);
    *record.mutable_basicuserinfo() = server.player().basicInfo();
    *record.mutable_detailuserinfo() = server.player().detailInfo();
    server.tell(answerTo(QUERY_USER), record);
}

void exchange(GamePeer& server, const ExchangeProductReq& request) {
    Account& player = server.player();
    ExchangeProduct* prize = server.book<Prizes>().find(request.productid());
    ExchangeProductRsp answer;
    // The terms make 0 for a sale and 1 for a refusal. The null test has to stay first, because
    // the later terms read the prize.
    answer.set_returncode(
        !prize || request.userid() != player.id || prize->productstock() <= 0 ||
        prize->couponnum() > player.coupons ||
        (prize->producttype() == enumExchangeProductTypeGoods && request.useradress().empty()));
    answer.set_productid(request.productid());
    if (answer.returncode() == 0) {
        prize->set_productstock(prize->productstock() - 1);
        CouponChangeHis& change = charge(player, prize->couponnum(), "兑换 ", *prize);
        change.set_useradress(request.useradress());
        if (change.has_productcode()) answer.set_productcode(change.productcode());
        tellOwnRecord(server);  // the answer itself doesn't tell the coupons
    }
    answer.set_newstock(prize ? prize->productstock() : 0);
    server.tell(answerTo(EXCHANGE_PRODUCT), answer);
}

// Ids queued in draws win first, in their order. They must be ids of products in the list, and the
// list must not be empty when chance decides, since the upper bound would be -1.
const ExchangeProduct& draw(Prizes& prizes) {
    if (prizes.draws.empty()) {
        return prizes.products.at(engine::chance::number(0, static_cast<int>(prizes.products.size()) - 1));
    }
    const int id = prizes.draws.front();
    prizes.draws.pop_front();
    return *prizes.find(id);
}

void turn(GamePeer& server, const StartTryLuckReq& request) {
    Account& player = server.player();
    Prizes& prizes = server.book<Prizes>();
    StartTryLuckRsp answer;
    answer.set_returncode(request.userid() != player.id || request.costcouponnum() != prizes.turnCost ||
                          player.coupons < prizes.turnCost || prizes.products.empty());
    if (answer.returncode() == 0) {
        const ExchangeProduct& prize = draw(prizes);
        const CouponChangeHis& change = charge(player, prizes.turnCost, "抽中 ", prize);
        answer.set_resultproductid(prize.productid());
        if (change.has_productcode()) answer.set_productcode(change.productcode());
    }
    server.tell(answerTo(TRY_LUCK), answer);
}

}  // namespace

Prizes::Prizes() {
    for (const auto& each : range) {
        ExchangeProduct& product = products.emplace_back();
        product.set_productid(each.id);
        product.set_producttype(each.type);
        product.set_productname(each.name);
        product.set_couponnum(each.price);
        product.set_productstock(each.stock);
        product.set_productpicurl(each.picture);
    }
}

// Looks through the list from the front. The pointer goes into the vector, so it doesn't outlast a
// change in the number of products.
ExchangeProduct* Prizes::find(int id) {
    const auto found = std::ranges::find(products, id, &ExchangeProduct::productid);
    return found == products.end() ? nullptr : &*found;
}

void servePrizes(GamePeer& server) {
    server.on<QueryExchangeProductListReq>(EXCHANGE_PRODUCTS, [&server](const auto& request) {
        QueryExchangeProductListRsp page;
        page.set_sessionid(request.sessionid());
        // The lambda names the list to fill, since the two paged messages keep their items in
        // differently named fields.
        tellInPages(
            server, EXCHANGE_PRODUCTS, page, [](auto& each) { return each.mutable_products(); },
            server.book<Prizes>().products);
    });
    server.on<QueryCouponChangeHisReq>(COUPON_HISTORY, [&server](const auto& request) {
        QueryCouponChangeHisRsp page;
        page.set_sessionid(request.sessionid());
        tellInPages(
            server, COUPON_HISTORY, page, [](auto& each) { return each.mutable_changehis(); },
            server.player().book<CouponHistory>().changes);
    });
    server.on<QueryTryLuckListReq>(TRY_LUCK_LIST, [&server](const auto& request) {
        const Prizes& prizes = server.book<Prizes>();
        QueryTryLuckListRsp list;
        list.set_returncode(0);
        list.set_sessionid(request.sessionid());
        list.set_costcouponnum(prizes.turnCost);
        list.mutable_products()->Add(prizes.products.begin(), prizes.products.end());
        server.tell(answerTo(TRY_LUCK_LIST), list);
    });
    server.on(EXCHANGE_PRODUCT, exchange);
    server.on(TRY_LUCK, turn);
}
