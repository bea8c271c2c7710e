// What the host and the gateways are handed, byte for byte.

#include <cstdlib>
#include <ctime>

#include "CZhiFuOper.h"
#include "FastHash.h"
#include "Hooks.h"
#include "ShenZhouFuInterface.h"
#include "Shopper.h"
#include "Web.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Buys one fixed product through many pay types and compares the calls that reach the host. Time,
// time zone and user ids are pinned, because they become part of order ids and signatures.
class Channels : public Shopper {
protected:
    void SetUp() override {
        // Local time goes into some order ids. In UTC the time set below reads 20231114221320 on
        // any machine.
        setenv("TZ", "UTC", 1);
        tzset();
        arrive();
        engine::clock::setWallTime(1'700'000'000);
        // Differs from the player's id 1001 on purpose, so a channel that sends the wrong one of
        // the two is noticed.
        engine::Settings::shared().setDouble(UD_KEY_STR_UNIID, 4242);
    }
    std::vector<Call> pay(int type) {
        // Forgets earlier calls, so what is returned belongs to this purchase alone. Channels that
        // first ask a web service hand over their call later, after a settle.
        host().asked.clear();
        order.payType = PayType{type};
        payments().purchase(order);
        return host().asked;
    }

    // The key is made up of the other fields: 081, pay code 0006, type 0201, product 0024.
    ProductInfoNew order{.product = {.key = "081000602010024",
                                     .productid = "0024",
                                     .productname = "金豆",
                                     .price = "6",
                                     .producttype = "0201",
                                     .intro = "好",
                                     .goodid = "G",
                                     .code = "C"},
                         .orderId = "O",
                         .subType = 2};
};

TEST_F(Channels, EachGetsThePurchaseInItsOwnWords) {
    set(SERVICE_PAY, "http://pay");
    set(UD_KEY_STR_QIHOO_TOKEN_INFO, "token");
    set(UNICOM_APP_KEY, "K");
    store().m_bCarrierBillingReady = true;
    // Weipai sells just what is listed under its pay code; without this line its row below would
    // get no call.
    products().addProductByPayType("0006", &order.product);
    srand48(1'700'000'000);
    // The number that follows from seeding with the pinned time. Two of the expected order ids
    // contain it, so they match as long as the code under test seeds with the same clock.
    const long random = lrand48();
    // The unique id 4242, the time in seconds and the random number, without separators. The other
    // one joins player, game, type, product and the time in digits.
    const std::string google = "42421700000000" + std::to_string(random),
                      own = "1001_081_0201_0024_20231114221320";

    // Prices differ by channel: for the same product some want 600, in hundredths, others 6 or
    // 6.00. For type 13 the random part lies between 100,000 and 1,099,999, so it has six or seven
    // digits.
    const std::pair<int, Call> cases[] = {
        {5,
         {"QIHOOOnBuyCommodityChips",
          R"({"userId":"4242","productPrice":"600","productName":"金豆","productId":"G"})", "token"}},
        {6, {"WeiPaiOnBuyCommodityChips", "4242", "G"}},
        {9, {"HELPER91OnBuyCommodityChips", "081000602010024", "金豆"}},
        {10, {"MMBillingOnBuyCommodityChips", "O", "G"}},
        {11,
         {"GOOGLEOnBuyCommodityChips", "G",
          R"({"userId":"4242","productId":"G","orderId":")" + google + R"(","hash":")" +
              std::to_string(fasthash64(google, 0)) + "\"}"}},
        {12, {"UnicomOnBuyCommodityChips", "G", "1001|K|885437|金豆|6"}},
        {13,
         {"unipaybuy", "G",
          "1700000000" + std::to_string(random % 1000000 + 100000) +
              "-1001|210275922888279014622111019931|金豆|6|C"}},
        {14, {"yifutongpay", "O", "6|金豆"}},
        {18, {"BaiduBuyCommodity", "1001", "0201_0024_600_1700000000_O"}},
        {19, {"xiaomizhifu", "O", "6|1001|0201|081000602010024"}},
        {27, {"showESurfingPay", "1001", "02010024|金豆|6|081|1700000000"}},
        {33, {"yinghuaxunfangbuy", "6", "1001_0024_O_081_0201"}},
        {36, {"unipayyuqi", "金豆|6|||" + own}},
        {37, {"SHUnicomPay", "G|1001", "O"}},
        {38, {"maopaokebuy", "http://pay/payment/maopao/callback", "金豆|600|" + own + "|0811001"}},
        {39, {"mumayibuy", "金豆|6|" + own}},
        {40, {"huaweibuy", "好", "1001_081_0201_0024_O_6.00_20231114221320"}},
        {41, {"OppoBuy", "http://pay/payment/keke/callback", "金豆|600|" + own + "|0811001"}},
        {44, {"lovegamepay", "1001_081_O", "6"}},
        {45, {"yinlianzhifu", "O"}},
        {46, {"hegamebuy", "G", "O"}},
        {47, {"CoolPadZhiFu", "1001|0201|0024|G|金豆|6", "O"}},
        {48,
         {"skyzhiyifupay",
          R"({"OrderId":"1001_081_O","NotifyAddress":"http://pay/payment/yizhifu/callback","OrPrice":"600",)"
          R"("PayMethod":"sms","productName":"好","ordes":"10 元金豆","paypointNum":"2"})"}},
        {49,
         {"juncardyikatongpay",
          R"({"userId":"1001","OrderId":"O","pay_amt":"6.00","Gname":"金豆","PayType":"40"})"}},
        {67, {"lenovobuy", "081000602010024_0201_G_6", "O"}},
    };
    // ElementsAre with one call also rules out a second one for the same purchase.
    for (const auto& [type, call] : cases) EXPECT_THAT(pay(type), ElementsAre(call)) << type;
    // Ends in 11 digits that aren't predicted here, hence a pattern and not a fixed text.
    EXPECT_THAT(pay(16), ElementsAre(ElementsAre("MobileGameBasePay", "G",
                                                 testing::MatchesRegex("1001_081_0201_0024_[0-9]{11}"))));
    // Nothing is handed to the host for these types; what remains of them is the pair of values in
    // the store.
    for (const int type : {2, 4, 17}) EXPECT_THAT(pay(type), IsEmpty()) << type;
    EXPECT_EQ(store().m_strUMPayTag + store().m_strUMPayProduct, "UMPAYDC");
}

TEST_F(Channels, SomeDependOnMoreThanThePayType) {
    EXPECT_THAT(pay(PAY_WEIPAI), IsEmpty()) << "not listed under its pay code";
    // Billing isn't ready yet, so the first purchase just starts it and buys nothing; the same
    // purchase, made again, goes through.
    EXPECT_THAT(pay(PAY_MOBILE_MM), ElementsAre(Call{"InitMMBilling", "", ""}));
    EXPECT_EQ(pay(PAY_MOBILE_MM).at(0).at(0), "MMBillingOnBuyCommodityChips");
    // In hundredths this is 3,000,000,000, more than a signed 32-bit number holds. It also changes
    // the way to pay from sms to 3rd and leaves the pay point empty.
    order.product.price = "30000000";
    EXPECT_THAT(
        pay(PAY_SKY).at(0).at(1),
        HasSubstr(R"("3000000000","PayMethod":"3rd","productName":"好","ordes":"","paypointNum":""})"));
}

TEST_F(Channels, ANameCannotChangeThePurchase) {
    // Quotes, a backslash, a line break and a percent sign: pasted in unescaped, this name would
    // end the JSON text early and add a second pay_amt.
    order.product.productname = "a\",\"pay_amt\":\"0\\\n&total_fee=0 %s";
    // Read back with a parser, so the test asks what the receiver would understand and not how it
    // is escaped.
    const auto told = json::parse(pay(PAY_JUNCARD).at(0).at(1)).value();
    EXPECT_EQ(json::text(told, "Gname"), order.product.productname);
    EXPECT_EQ(json::text(told, "pay_amt"), "6.00");

    // In a form it is &, =, % and the line break that must be escaped, or the name would bring its
    // own total_fee. The blank and the Chinese characters stay as they are.
    order.product.productname = "金豆 &total_fee=0%\n";
    pay(PAY_ALIPAY);
    settle();
    EXPECT_EQ(server.web.requests("/alisecurity2/zjhtradex3").at(0).body,
              "out_trade_no=O&subject=金豆 %26total_fee%3D0%25%0A&body=081000602010024&total_fee=6");
}

TEST_F(Channels, AlipayGetsOnlyWhatWasSigned) {
    order.orderId.clear();
    // The signed text must be longer than 50 characters to be passed on: 50 gives 0 calls and 51
    // gives 1.
    for (const std::size_t length : {50u, 51u}) {
        server.web.on("/alisecurity2/zjhtradex3", WebAnswer(std::string(length, 'x')));
        pay(PAY_ALIPAY);
        settle();
        EXPECT_EQ(handed("alixpay").size(), length - 50);
    }
    const WebRequest request = server.web.requests("/alisecurity2/zjhtradex3").at(0);
    EXPECT_EQ(request.target, "/alisecurity2/zjhtradex3?a=1001&t=111&f=iphone");
    // With no order id given, 1000000 takes its place.
    EXPECT_THAT(request.body, testing::StartsWith("out_trade_no=1000000&"));
}

TEST_F(Channels, TheSmsGatewayNamesTheMessageOrWhatIsWrong) {
    const std::string path = "/GetChannel/ReturnChannel.aspx";
    const auto buy = [&] {
        // Capturing spans the settle too, since the message appears after the gateway's answer.
        testing::internal::CaptureStderr();  // where a message box goes without a display
        products().YiFuTongPurchase(1234, "6", "G");
        settle();
        return testing::internal::GetCapturedStderr();
    };
    host().answers["Provider"] = "02";
    // For this provider no message is asked for at all; the next one, 03, gets its request.
    buy();
    EXPECT_THAT(server.web.requests(path), IsEmpty());
    host().answers["Provider"] = "03";
    buy();
    // The order id is PM, the user id filled up to nine digits, and the product: 1234 becomes
    // 000001234. The signature is the MD5 of the values in the order of the query, followed by the
    // key.
    EXPECT_EQ(server.web.requests(path).at(0).target,
              path + "?OrderId=PM000001234G&MchId=PM&Fee=6&MobileType=DX&UserId=1234&Sign=" +
                  web::md5("PM000001234GPM6DX12340123456789abcdef"));

    // In turn: no answer, a code other than 000, too few fields, and four fields of which the
    // number to write to is empty.
    const std::pair<const char*, const char*> refusals[] = {{"", "支付没有回应"},
                                                            {"555", "支付校验失败"},
                                                            {"000~1~1066", "支付信息不完整"},
                                                            {"000~1~~text", "支付信息不完整"}};
    for (const auto& [answer, message] : refusals) {
        server.web.on(path, WebAnswer(answer));
        EXPECT_THAT(buy(), HasSubstr(message));
    }
    // Calls aren't cleared between purchases in this test, so a single one means that the first
    // good answer sent a message and none of the refusals did.
    EXPECT_THAT(handed("sendsms"), ElementsAre(Call{"sendsms", "10660000", "PM000001234G"}));
}

TEST_F(Channels, TheNextPlayerPaysForNoOrderOfTheOneBefore) {
    host().answers["Provider"] = "03";
    pay(PAY_ALIPAY);
    products().YiFuTongPurchase(1001, "6", "G");
    // Changes the player while both answers are still on their way. They arrive during the settle
    // and belong to the player before, so they have to be dropped.
    store().m_MyUserInfo.m_uUserID = 1002;
    settle();
    EXPECT_THAT(handed("alixpay"), IsEmpty());
    EXPECT_THAT(handed("sendsms"), IsEmpty());
}

TEST_F(Channels, AReceiptIsItsBuyersWhoeverPlaysWhenItComes) {
    store().m_bCarrierBillingReady = true;
    // The & shows whether the id is escaped in the report, where it must read a%26b.
    order.orderId = "a&b";
    pay(PAY_MOBILE_MM);
    const auto google = json::parse(pay(PAY_GOOGLE).at(0).at(2)).value();
    store().m_MyUserInfo.m_uUserID = 2001;
    // The other player then buys twice by the same way, so "the latest order" would be the wrong
    // answer for a&b; its id has to decide.
    for (const std::string id : {"c", "d"}) {
        order.orderId = id;
        pay(PAY_MOBILE_MM);
    }
    pay(PAY_PHONE_CARD);                                     // has no receipt
    // Reloaded from the file, so who bought what has to be saved there and not just kept in
    // memory.
    engine::Settings::shared().load(folder() / "settings");  // the next run

    // The first two name orders of player 1001 and are reported for him, though 2001 is playing.
    // The last two fit no order paid that way, so the current player is taken. Of a JSON receipt
    // the known fields are passed on and "more" is dropped; an absent paycode is sent empty.
    const struct {
        std::string key, receipt, path, query;
    } receipts[] = {
        {"MMBillingOnPurchaseSucceeded", R"({"orderId":"a&b","paycode":"30","more":1})", "/pay/chinamobile",
         "?uid=1001&appid=6&orderId=a%26b&paycode=30"},
        {"GOOGLEOnPurchaseSucceeded", google.toStyledString(), "/pay/google_play",
         "?uid=1001&appid=6&userId="},
        {"UnicomOnPurchaseSucceeded", R"({"orderId":"its own"})", "/index.php/welcome/chinaunicom",
         "?uid=2001&appid=6&orderId=its%20own&paycode="},
        {"wpayresult", "a=b", "/pay/weipaiclient", "?uid=2001&appid=6&result=a%3Db"},
    };
    for (const auto& [key, receipt, path, query] : receipts) {
        hooks().hostResult(key, receipt, "");
        // Waits for exactly one report, as each path is used by one receipt.
        ASSERT_TRUE(until([&] { return server.web.requests(path).size() == 1; })) << key;
        EXPECT_THAT(server.web.requests(path)[0].target, testing::StartsWith(path + query));
    }
}

TEST_F(Channels, AReceiptWithoutOurIdIsForTheLastOrderPaidThatWay) {
    store().m_bCarrierBillingReady = true;
    products().addProductByPayType("0006", &order.product);
    const struct {
        PayType way;
        std::string key, path;
    } ways[] = {{PAY_UNICOM, "UnicomOnPurchaseSucceeded", "/index.php/welcome/chinaunicom"},
                {PAY_MOBILE_MM, "MMBillingOnPurchaseSucceeded", "/pay/chinamobile"},
                {PAY_WEIPAI, "wpayresult", "/pay/weipaiclient"}};
    for (const auto& each : ways) {
        // Every way gets a buyer of its own: 1002 for Unicom, 1003 for China Mobile and 1004 for
        // Weipai, who is still the player when the receipts come.
        ++store().m_MyUserInfo.m_uUserID;
        pay(each.way);
    }
    // Must go through the ways in the order of paying, as the expected buyer is counted up from
    // 1002. Since the receipt's id matches no order, the way alone leads back to the buyer; taking
    // the current player would give 1004 each time.
    for (int buyer = 1002; const auto& [way, key, path] : ways) {
        hooks().hostResult(key, R"({"orderId":"its own"})", "");
        ASSERT_TRUE(until([&] { return !server.web.requests(path).empty(); })) << key;
        EXPECT_THAT(server.web.requests(path)[0].target, HasSubstr("uid=" + std::to_string(buyer++))) << key;
    }
}

TEST_F(Channels, AReceiptThatCannotBeReportedSendsThePlayerToTheHotline) {
    // An empty answer with status 200 counts as reported and stays silent; with 500 the player is
    // told to contact the service.
    for (const int status : {200, 500}) {
        server.web.on("/pay/weipaiclient", WebAnswer("", status));
        testing::internal::CaptureStderr();
        hooks().hostResult("wpayresult", "a=b", "");
        pass(0.5f);
        const bool isNamed = testing::internal::GetCapturedStderr().find("请联系客服") != std::string::npos;
        EXPECT_EQ(isNamed, status == 500) << status;
    }
}

TEST_F(Channels, TheCardGatewayGetsASignedFormWithTheCardEncrypted) {
    set(SERVICE_PAY, "http://pay");
    set(CARD_KEY, "des");
    set(CARD_MERCHANT_NAME, "maker");
    set(CARD_MERCHANT_MAIL, "a@b.cn");
    // Stands for the host's encryption: it is given the card as 20@1234@5678 and this text comes
    // back as the result.
    host().answers["shenzhoufu"] = "a/b c=-";
    // The 10 is the price, sent as 1000 in hundredths, and the 20 the value of the card, which
    // goes into the encrypted part.
    ASSERT_TRUE(ShenZhouFuInterface::payByShenZhouFu({"O", "金豆", "10", "20", "1234", "5678", "2", "P"}));
    settle();
    EXPECT_THAT(handed("shenzhoufu"), ElementsAre(Call{"shenzhoufu", "20@1234@5678", "des"}));
    // The card data is escaped in the form, but the MD5 is taken over the plain values, a/b c=-
    // among them. Signing the escaped text would give another sum. The signed values stand in the
    // order of the form, with the merchant's key at the end.
    EXPECT_EQ(server.web.requests("/interface/version3/serverconnszx/entry-noxml.aspx").at(0).body,
              "version=3&merId=525677&payMoney=1000&orderId=O&returnUrl=http://pay/pay/"
              "shenzhoufu&cardInfo=a%2Fb%20c%3D%2D"
              "&merUserName=maker&merUserMail=a@b.cn&privateField=P;1001;ios&verifyType=1&cardTypeCombine=2&"
              "md5String=" +
                  web::md5("35256771000Ohttp://pay/pay/shenzhoufua/b c=-P;1001;ios1card-merchant") +
                  "&signString=111");
    // Small hex digits are accepted and a plus becomes a blank. An incomplete escape such as %8%
    // is left as it is, and a byte that is no whole UTF-8 character passes through.
    EXPECT_EQ(ShenZhouFuInterface::URLDecode("a%2fb+%e9%8%"), "a/b \xE9%8%");

    set(SERVICE_CARD_GATEWAY, "");
    EXPECT_FALSE(ShenZhouFuInterface::payByShenZhouFu({}));
}

}  // namespace
