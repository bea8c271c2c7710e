// Products, orders and payments. No money moves here: an order counts as paid two
// seconds after it was granted, one by phone card when the card has come.

#include "Shop.h"

#include <algorithm>

#include "Format.h"
#include "GamePeer.h"
#include "PaySettings.h"
#include "Subjects.h"
#include "Web.h"

using namespace GameServer;
using namespace command;

namespace {

// Plays the shop and the payment gateways for the client. The lists offer products from the
// catalogue; an order or a gateway request is checked by its signature or its price, finds buyer
// and product, and is handed to paySoon, which delivers after a delay and tells the player his new
// counts. The Orders book of the buyer ties these steps together: its isPaid flag keeps an order
// that comes in twice from being delivered twice. Trading chips for tools skips all this and is
// settled at once in exchangeTool.
const std::string orderKey = "keyofthetestservers", cardKey = "card-merchant", smsKey = "0123456789abcdef";
constexpr double secondsToPay = 2;

// What a purchase adds to an account. Some tables fill it by position, so {28'888, 1, 3} means
// chips, signCards and counterDays, and the order of the fields must stay.
struct Goods {
    std::int64_t chips = 0;
    int signCards = 0, counterDays = 0, speakers = 0;
};

// Type and id together make the key: the id 0001 stands for three products here, of types 0210,
// 0212 and 0202.
const struct Product {
    std::string type, id, name;
    int yuan;
    Goods goods;
    std::string picture;
} catalogue[] = {
    {"0201", "0030", "20万金豆", 30, {200'000}, "img_Payment_ProductItemChips3.png"},
    {"0201", "0005", "2.5万金豆", 5, {25'000}, "img_Payment_ProductItemChips1.png"},
    {"0201", "0010", "5.5万金豆", 10, {55'000}, "img_Payment_ProductItemChips2.png"},
    {"0201", "0050", "35万金豆", 50, {350'000}, "img_Payment_ProductItemChips4.png"},
    {"0201", "0100", "75万金豆", 100, {750'000}, "img_Payment_ProductItemChips4.png"},
    {"0201", "0200", "160万金豆", 200, {1'600'000}, "img_Payment_ProductItemChips4.png"},
    {"0210", "0001", "补签卡5张", 5, {.signCards = 5}, "img_Payment_ProductItemSignCard.png"},
    {"0212", "0001", "记牌器1天", 1, {.counterDays = 1}, ""},
    {"0202", "0001", "小喇叭10个", 2, {.speakers = 10}, "img_Payment_ProductItemXiaolaba.png"},
};
// Found by id alone, which works because 0010 occurs once in the catalogue. The result is used
// unchecked, so that entry has to stay, and this line has to come after the table.
const Product& soldAtTheTable = *std::ranges::find(catalogue, "0010", &Product::id);

// In the order of the bits of firstBuyStatus.
constexpr struct {
    int yuan;
    Goods bag;
} firstPayments[] = {
    {5, {28'888, 1, 3}}, {10, {38'888, 3, 7}}, {30, {88'888, 6, 15}}, {50, {188'888, 10, 30}}};

const struct Exchange {
    std::string type, id, name;
    int chips;
    Goods goods;
} exchanges[] = {
    {"1", "1", "鲜花", 2'000, {}},
    {"2", "15", "小喇叭", 10'000, {.speakers = 1}},
    {"4", "1", "VIP 一个月", 300'000, {}},
};

// ---- Lists -----------------------------------------------------------------

Json::Value rowOf(const Product& product) {
    Json::Value row;
    row["producttype"] = product.type;
    row["productid"] = product.id;
    row["productname"] = product.name;
    row["intro"] = "超值" + product.name;
    row["price"] = row["productprice"] = std::to_string(product.yuan);
    row["v"] = std::to_string(product.goods.chips);
    // Ends in type and id, such as G02010030, a form in which productOf can find the product
    // again.
    row["goodid"] = "G" + product.type + product.id;
    row["imgurl"] = product.picture.empty() ? "" : "/art/" + product.picture;
    row["paytype"] = row["showtype"] = "0001";
    for (const char* code : {"0001", "0004", "0045", "0049"}) row["extra"].append(code);
    return row;
}

Json::Value rowsOf(const std::string& type) {
    Json::Value rows(Json::arrayValue);
    for (const Product& product : catalogue) {
        if (product.type == type) rows.append(rowOf(product));
    }
    return rows;
}

WebAnswer listOf(const Json::Value& rows) {
    return R"({"result":1,"msg":"ok","data":)" + rows.toStyledString() + "}";
}

Json::Value only(const Json::Value& row) {
    Json::Value rows;
    rows.append(row);
    return rows;
}

void serveLists(GamePeer& server) {
    WebSide& web = server.web;
    web.on("/product/get_productlist_normaly",
           [](const WebRequest& request) { return listOf(rowsOf(request["producttype"])); });
    web.on("/product/get_productlist_directx", [&server](const WebRequest&) {
        Json::Value row = rowOf(soldAtTheTable);
        // The pay type is read at each request, so that a change in the book shows in the next
        // answer.
        row["paytype"] = server.book<SaleAtTheTable>().payCode;
        return listOf(only(row));
    });
    web.on("/product/get_productlist_firstx", listOf(Json::arrayValue));
    web.on("/pay/get_pay_type_v2",
           WebAnswer(R"({"result":1,"data":[{"paytypeid":"0001","paytypename":"支付宝"},
        {"paytypeid":"0010","paytypename":"移动MM"},{"paytypeid":"0014","paytypename":"短信支付"}]})"));
    web.on("/pay/get_pay_list", [](const WebRequest& request) {
        Json::Value group;
        group["paytypeid"] = request["paytypeid"];
        group["productlist"] = rowsOf("0201");
        return listOf(only(group));
    });
    web.on("/pay/get_exchange_list", [](const WebRequest&) {
        Json::Value rows;
        for (const Exchange& entry : exchanges) {
            Json::Value& row = rows.append(Json::Value());
            row["producttype"] = entry.type;
            row["productid"] = entry.id;
            row["productname"] = entry.name;
            row["v"] = entry.chips;
        }
        return listOf(rows);
    });
}

// ---- Delivering ------------------------------------------------------------

void give(Account& buyer, const Goods& goods) {
    buyer.chips += goods.chips;
    buyer.signCards += goods.signCards;
    buyer.counterDays += goods.counterDays;
    buyer.speakers += goods.speakers;
}

// With all counts: the client takes one that is missing for 0.
PaySuccessNotify belongingsOf(const Account& buyer) {
    // Taken from the account as it stands, so goods have to be given before this is called. The
    // type of change isn't set here; deliver adds it.
    PaySuccessNotify message;
    message.set_userid(buyer.id);
    message.set_newscore(buyer.chips);
    message.set_newspeakercount(buyer.speakers);
    message.set_newviplevel(buyer.vipLevel);
    message.set_totalbuy(buyer.yuanPaid);
    message.set_newcouponnum(buyer.coupons);
    message.set_newsigncardcount(buyer.signCards);
    message.set_newfirstbuystatus(buyer.firstBuyStatus);
    message.set_newnotecarddevicelefteffectivedays(buyer.counterDays);
    *message.mutable_funccards() = buyer.basicInfo().funccards();
    return message;
}

// Gives the goods and, the first time one of the listed prices is paid for chips, an extra bag. A
// first 10 yuan bring 55'000 + 38'888 = 93'888 chips and set the status bit of value 2; the next
// 10 bring 55'000.
void deliver(GamePeer& server, Account& buyer, const Product& product) {
    give(buyer, product.goods);
    buyer.yuanPaid += product.yuan;
    for (int bit = 1; const auto& [yuan, bag] : firstPayments) {
        // The chips test keeps other goods out: the product of type 0210 costs 5 yuan too and
        // would take the bag meant for the 5 yuan chips.
        if (product.goods.chips > 0 && yuan == product.yuan && !(buyer.firstBuyStatus & bit)) {
            give(buyer, bag);
            buyer.firstBuyStatus |= bit;
        }
        bit <<= 1;
    }
    PaySuccessNotify message = belongingsOf(buyer);
    message.set_type(enumPropertyChangeTypePurchase);
    if (&buyer == &server.player()) server.tell(PAYMENT, message);
}

// An order is paid once. What is sold at the table comes without one.
void paySoon(GamePeer& server, Account& buyer, const Product& product, const std::string& orderId) {
    // The order id is copied, because the caller's string may be gone by then; buyer and product
    // are held by reference and must still exist when the time comes.
    server.later(secondsToPay, [&server, &buyer, &product, orderId] {
        auto& orders = buyer.book<Orders>().all;
        // Looked up when the time comes instead of kept as a pointer, since later orders may move
        // the vector's storage.
        const auto order = std::ranges::find(orders, orderId, &Orders::Order::id);
        // The exchange gives the old flag and sets it in one step. If grantOrder and signForAlipay
        // both started a wait for one order, just the first to end delivers.
        if (order == orders.end() || !std::exchange(order->isPaid, true)) deliver(server, buyer, product);
    });
}

// ---- Orders and gateways ---------------------------------------------------

// By its key, which ends in type and id.
const Product* productOf(const std::string& key) {
    // A suffix is enough, so both 02010030 and G02010030 find the 30 yuan chips; an unknown key
    // gives null.
    const auto found = std::ranges::find_if(
        catalogue, [&](const Product& product) { return key.ends_with(product.type + product.id); });
    return found == std::end(catalogue) ? nullptr : found;
}

Account* buyerOf(GamePeer& server, const std::string& id) {
    // Reads digits up to the first other character, so 1234;1 means user 1234, which cashCard
    // relies on. Text without digits gives 0.
    return server.account(std::strtoull(id.c_str(), nullptr, 10));
}

// The request's values of these fields, in a row.
std::string valuesOf(const WebRequest& request, std::initializer_list<const char*> fields) {
    std::string values;
    for (const char* field : fields) values += request[field];
    return values;
}

WebAnswer grantOrder(GamePeer& server, const WebRequest& request) {
    // The signature covers the values joined in just this order, so the list has to match the
    // client's.
    const std::string values =
        valuesOf(request, {"deviceid", "userid", "gamecode", "gameid", "paytype", "producttype", "productid",
                           "channel", "carrier", "mobile", "money"});
    Account* buyer = buyerOf(server, request["userid"]);
    const Product* product = productOf(request["producttype"] + request["productid"]);
    if (request["sign"] != web::md5(values + orderKey) || !buyer || !product ||
        request["money"] != std::to_string(product->yuan)) {
        return R"({"status":2})";
    }
    auto& orders = buyer->book<Orders>().all;
    // The order isn't in the book yet, hence the + 1: the first order of user 1234 is D12340001.
    const std::string id = format("D%llu%04d", buyer->id, orders.size() + 1);
    orders.push_back({id, request["paytype"], product->name, product->yuan});
    // Pay type 0004 waits for cashCard, which calls paySoon instead.
    if (request["paytype"] != "0004") paySoon(server, *buyer, *product, id);
    return format(R"({"status":1,"message":"%s"})", id);
}

WebAnswer signForAlipay(GamePeer& server, const WebRequest& request) {
    Account* buyer = buyerOf(server, request["a"]);
    const Product* product = productOf(request["body"]);
    if (!buyer || !product || request["total_fee"] != std::to_string(product->yuan)) return "refused";
    paySoon(server, *buyer, *product, request["out_trade_no"]);
    return format(R"(out_trade_no="%s"&subject="%s"&total_fee="%d"&sign="%s")", request["out_trade_no"],
                  request["subject"], product->yuan, web::md5(request.body));
}

WebAnswer cashCard(GamePeer& server, const WebRequest& request) {
    const std::string values = valuesOf(request, {"version", "merId", "payMoney", "orderId", "returnUrl",
                                                  "cardInfo", "privateField", "verifyType"});
    const std::string whose = request["privateField"];  // "product key;user;ios"
    // With no semicolon the key is the whole text, and keyEnd + 1 wraps round to 0, so the user is
    // read from the whole text too.
    const std::size_t keyEnd = whose.find(';');
    const Product* product = productOf(whose.substr(0, keyEnd));
    Account* buyer = buyerOf(server, whose.substr(keyEnd + 1));
    if (request["md5String"] != web::md5(values + cardKey) || !buyer || !product) return "refused";
    paySoon(server, *buyer, *product, request["orderId"]);
    return "200";
}

// Sends the order id back if the signature fits, and 555 if not. Nothing is delivered from here;
// the wait was started when grantOrder granted the order.
WebAnswer nameShortMessage(const WebRequest& request) {
    const std::string values = valuesOf(request, {"OrderId", "MchId", "Fee", "MobileType", "UserId"});
    return request["Sign"] == web::md5(values + smsKey) ? "000~1~10660000~" + request["OrderId"] : "555";
}

void exchangeTool(GamePeer& server, const ExchangeToolRequest& request) {
    Account& player = server.player();
    const auto entry =
        std::ranges::find(exchanges, request.productid(), [](const Exchange& e) { return e.type + e.id; });
    // The entry is tested first, as the last term reads its price. Exactly enough chips will do
    // and leave 0.
    const bool isDone =
        entry != std::end(exchanges) && request.userid() == player.id && player.chips >= entry->chips;
    if (isDone) {
        player.chips -= entry->chips;
        give(player, entry->goods);
        server.tell(PAYMENT, belongingsOf(player));
    }
    ExchangeToolResponse answer;
    answer.set_result(isDone ? enumResultSuccess : enumResultFailure);
    server.tell(answerTo(EXCHANGE_TOOL), answer);
}

}  // namespace

// Gives out the same keys that the checks above use, so that signatures made with them fit, and
// points both gateways at the given web address.
std::map<std::string_view, std::string> paySettings(const std::string& webAddress) {
    return {
        {ORDER_KEY, orderKey},        {DEFAULT_TRADE_NUMBER, "1000000"}, {SERVICE_CARD_GATEWAY, webAddress},
        {CARD_MERCHANT_KEY, cardKey}, {SERVICE_SMS_GATEWAY, webAddress}, {SMS_GATEWAY_KEY, smsKey}};
}

void serveShop(GamePeer& server) {
    server.web.on("/api/check1", "1");  // the lobby may show the first payment and the wheel
    serveLists(server);
    server.web.on("/getorderid",
                  [&server](const WebRequest& request) { return grantOrder(server, request); });
    server.web.on("/payment/yinlianservice/purchase",
                  [](const WebRequest& request) { return format(R"({"tn":"TN%s"})", request["orderid"]); });
    server.web.on("/alisecurity2/zjhtradex3",
                  [&server](const WebRequest& request) { return signForAlipay(server, request); });
    server.web.on("/interface/version3/serverconnszx/entry-noxml.aspx",
                  [&server](const WebRequest& request) { return cashCard(server, request); });
    server.web.on("/GetChannel/ReturnChannel.aspx", nameShortMessage);
    server.on(EXCHANGE_TOOL, exchangeTool);
}
