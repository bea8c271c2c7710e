// Where the products come from, and how one is picked.

#include "AlixpayInterface.h"
#include "CZhiFuOper.h"
#include "Hooks.h"
#include "Shopper.h"

using testing::ElementsAre;

namespace {

// Compares the client's product lists with the rows that the test's web service returns. Lists
// arrive on their own, so tests change the service, trigger a query and let it settle before
// looking.
class Catalogue : public Shopper {
protected:
    // Keeps the order of the list, and gives an empty text for a product whose price could not be
    // read.
    static std::vector<std::string> prices(const Products& list) {
        std::vector<std::string> all;
        for (const auto& entry : list) all.push_back(entry.product.price);
        return all;
    }
    static std::string listOf(const std::string& rows) { return R"({"result":1,"data":[)" + rows + "]}"; }
    // The notification alone starts no query while the lists are filled. Emptying one makes it
    // count as missing.
    void askAnew() {
        products().chips.clear();
        engine::post(NOTIFICATION_PRODUCT_PURCHASEINFOCHANGE);
    }
};

TEST_F(Catalogue, IsLoadedOnceAfterTheLogin) {
    host().answers = {{"districhannelidnew", "77"}, {"Provider", ""}};
    arrive();
    std::vector<std::string> types;
    // One request per type is expected, in just this order.
    for (const auto& request : server.web.requests(typedLists)) types.push_back(request["producttype"]);
    ASSERT_THAT(types, ElementsAre("0208", "0201", "0210", "0212", "0202"));
    EXPECT_EQ(
        server.web.requests("/product/get_productlist_directx").at(0).target,
        "/product/"
        "get_productlist_directx?userid=1001&platform=andr&carrier=02&channel=77&gameid=081&version=102");
    EXPECT_THAT(prices(products().chips), ElementsAre("30", "5", "10", "50", "100", "200"));
    // Keys are put together from game 081, pay code 0001, product type 0201 and product 0010.
    EXPECT_EQ(products().direct.at(0).product.key, "081000102010010");
    EXPECT_EQ(products().direct.at(0).product.displayPrice, "￥10.00");

    // Everything has arrived by now, so this must not add to the five requests.
    engine::post(NOTIFICATION_PRODUCT_PURCHASEINFOCHANGE);
    settle();
    EXPECT_EQ(server.web.requests(typedLists).size(), 5);
}

TEST_F(Catalogue, OutlastsAWebServiceThatFails) {
    arrive();
    // Three ways to fail: no JSON at all, JSON that isn't an object, and an error status.
    for (const WebAnswer& failure :
         {WebAnswer("<html>Bad gateway</html>"), WebAnswer("[1]"), WebAnswer("", 500)}) {
        server.web.on(typedLists, failure);
        askAnew();
        // Looked at twice: right after asking, when the cache must have refilled the emptied list,
        // and again when the failed answer is in, which must not take the products away.
        EXPECT_EQ(products().chips.size(), 6) << "from the cache, before " << failure.body;
        settle();
        EXPECT_EQ(products().chips.size(), 6) << failure.body;
    }
    // The chips' own query fails while the others succeed without rows, so a success elsewhere
    // must not be mistaken for an empty chips list.
    server.web.on(typedLists, [](const WebRequest& request) {
        return request["producttype"] == "0201" ? WebAnswer("", 500) : WebAnswer(listOf(""));
    });
    askAnew();
    settle();
    EXPECT_EQ(products().chips.size(), 6) << "when only their own query fails";

    // Well-formed JSON with result 0 is an answer, not a failure, and so replaces the cached
    // products.
    server.web.on(typedLists, WebAnswer(R"({"result":0})"));
    askAnew();
    settle();
    EXPECT_TRUE(products().chips.empty()) << "a proper refusal empties the list";
}

TEST_F(Catalogue, AsksAgainOnlyForTheListsThatDidNotCome) {
    const std::string direct = "/product/get_productlist_directx", first = "/product/get_productlist_firstx";
    bool isDown = true;
    server.web.on(typedLists, [&](const WebRequest& request) {
        // Texts are compared character by character, so 0201, 0202 and 0208 are below "0210".
        // These three are answered even while the service is down, 0202 with no rows; 0210 and
        // 0212 fail.
        const bool isEmpty = request["producttype"] == "0202", isChips = request["producttype"] < "0210";
        if (isDown && !isChips) return WebAnswer("", 500);
        return WebAnswer(listOf(isEmpty ? "" : R"({"price":"6","producttype":"0210","productid":"0001"})"));
    });
    server.web.on(direct, WebAnswer("", 500));
    server.web.on(first, WebAnswer(listOf(R"({"price":"1"})")));
    // Keeps the list of first purchases out for 8 seconds, so at first the chips show just the 6
    // of their own list.
    server.web.delay(first, 8);
    startOnline();
    pass(1);
    ASSERT_THAT(prices(products().chips), ElementsAre("6"));

    // Opening the shop asks for the missing lists, but the service is still down.
    tap("商城");
    pass(1);
    EXPECT_TRUE(products().signCards.empty()) << "it fails once more";
    isDown = false;
    server.web.on(direct, WebAnswer(listOf(R"({"price":"2"})")));
    // Changing to this tab asks once more, and now the lists that failed arrive.
    tap("道具");
    settle();
    EXPECT_THAT(prices(products().signCards), ElementsAre("6"));
    EXPECT_THAT(prices(products().cardCounters), ElementsAre("6"));
    EXPECT_THAT(prices(products().direct), ElementsAre("2"));
    // The late list is appended to the chips, and its 1 stands there exactly once.
    EXPECT_THAT(prices(products().chips), ElementsAre("6", "1")) << "though all late answers came";

    const auto asked = server.web.requests(typedLists).size();
    // 0202 came without rows. An empty list counts as received; if emptiness meant missing, it
    // would be asked for over and over.
    engine::post(NOTIFICATION_PRODUCT_PURCHASEINFOCHANGE);
    settle();
    EXPECT_EQ(server.web.requests(typedLists).size(), asked) << "one list has no product";
}

TEST_F(Catalogue, IsNotAskedForAgainWhileABatchIsUnderWay) {
    server.web.on(typedLists, WebAnswer("", 500));
    arrive();
    // From here on no typed list is answered, so a batch can end by its time limit alone.
    server.web.delay(typedLists, GamePeer::never);
    int batches = 0;
    // Counts the batches: the first request brings one notification, the one after 9 seconds none,
    // and the one after 10.5 seconds a second. The time limit of a batch therefore lies between
    // these two.
    engine::observe(engine::Director::shared().scene()->children().front(),
                    NOTIFICATION_PRODUCT_RESPONSE_TIMEOUT, [&](const auto&) { ++batches; });
    payments().request_iap_products();
    pass(9);
    payments().request_iap_products();
    EXPECT_EQ(batches, 1);
    pass(1.5f);
    payments().request_iap_products();
    EXPECT_EQ(batches, 2);
    // Lets answers through again before the test ends.
    server.web.delay(typedLists, 0);
    settle();
}

TEST_F(Catalogue, LeavesOutWhatIsNotForSaleAndBearsOddRows) {
    // Five rows: a plain one, one whose showtype keeps it off the shelf, a number instead of an
    // object, one with fields of the wrong types, and one whose extra is an object. The second and
    // third are left out. The fourth stays, but its price is a number and reads as empty.
    const WebAnswer rows = listOf(R"({"price":"15"}, {"price":"6","showtype":"0003"}, 7,
                                     {"price":8,"v":[],"extra":[1,"0001"],"bundled":"x"}, {"price":"9","extra":{}})");
    for (const char* list : {"normaly", "directx", "firstx"})
        server.web.on(std::string("/product/get_productlist_") + list, rows);
    arrive();
    // The row for 15 is missing from the typed lists, here and in the chips, though the direct
    // list and that of the first purchase show it.
    EXPECT_THAT(prices(products().signCards), ElementsAre("", "9"));
    EXPECT_THAT(prices(products().direct), ElementsAre("15", "", "9"));
    EXPECT_THAT(prices(products().chips), ElementsAre("", "9", "15", "", "9"))
        << "with those of the first purchase";
}

TEST_F(Catalogue, PutsTheFavouriteWaysToPayFirst) {
    server.web.on(typedLists, WebAnswer(listOf(R"({"extra":["0045","0010","0001"]}, {"extra":["0045","0001"]},
        {"extra":["0045","0003","0010"]}, {"extra":["0001","0010","0006","0045"]})")));
    arrive();
    const auto codes = [](std::size_t row) { return products().chips.at(row).product.extra; };
    // 0001 comes first and 0045 right behind it; without 0001, as in the third row, 0045 leads.
    // The rest need not keep their order: there 0003 and 0010 have changed places.
    EXPECT_THAT(codes(0), ElementsAre("0001", "0045", "0010"));
    EXPECT_THAT(codes(1), ElementsAre("0001", "0045"));
    EXPECT_THAT(codes(2), ElementsAre("0045", "0010", "0003"));
    EXPECT_THAT(codes(3), ElementsAre("0001", "0045", "0006", "0010"));
}

TEST_F(Catalogue, PicksTheSmallestPackThatIsEnough) {
    for (const char* chips : {"10000", "5000", "5000", "many", "9007199254740993"}) {
        // The id is the size of the list before the push, so it equals the row and tells the two
        // packs of 5000 apart.
        products().chips.push_back(
            {.product = {.productid = std::to_string(products().chips.size()), .v = chips}});
    }
    // For 5 the smallest pack does, and of two equal ones the first. 6000 needs the 10000 in row
    // 0. 9007199254740993 is 2^53 + 1, which a double can't hold, so amounts must be compared as
    // whole numbers. One more than that is beyond all packs and yields the biggest. "many" is no
    // number and is never picked.
    const std::pair<std::int64_t, std::string> cases[] = {
        {5, "1"}, {5000, "1"}, {6000, "0"}, {9007199254740993, "4"}, {9007199254740994, "4"}};
    for (const auto& [least, row] : cases) {
        ProductInfoNew found;
        EXPECT_EQ(payments().getMoneyByLimit(least, found), !row.empty());
        EXPECT_EQ(found.product.productid, row) << least;
    }
}

TEST_F(Catalogue, KnowsProductsByPayCodeAndKeepsABookOfOrders) {
    host().answers["Provider"] = "02";
    arrive();
    // Plays the host handing over a product of its own, which must end up under pay code 0009.
    hooks().hostResult("HELPER91GETCOMMODITYCHIPSLISTITEM", R"({"productid":"08100090201001","price":"6"})",
                       "金豆");
    payments().queryPayTypeList();
    payments().queryProductListByPaytype("0006");
    settle();
    pass(0.3f);
    EXPECT_EQ(products().getPayTypeList().size(), 2) << "China Mobile has no SMS channel";
    ASSERT_TRUE(products().isProductlistContain("0009"));
    EXPECT_EQ(products().getProductListByPaytype("0009")->at(0).displayPrice, "6个91豆");
    T_ProductInfo product;
    // A key has 3 + 4 + 4 + 4 = 15 digits and this one has 14, so it must not be found.
    EXPECT_FALSE(products().getProductInfoByProductID("08100090201001", product)) << "no whole key";

    // Asked for a second time on purpose: the list fetched above has to be used again.
    payments().queryProductListByPaytype("0006");
    settle();
    EXPECT_EQ(server.web.requests("/pay/get_pay_list").size(), 1) << "that list is known";
    // Given a key and an order, it has to look up the price of 5 by itself.
    AlixpayInterface::payByAlixpay("081000602010005", "T");
    settle();
    EXPECT_THAT(handed("alixpay").at(0).at(1), testing::HasSubstr(R"(total_fee="5")"));
    // Each call hands out a new number, so reading the id twice moves the counter from 0000 to
    // 0001.
    EXPECT_THAT(payments().getOrderID(), testing::MatchesRegex("[0-9]+-[0-9]+-0000"));
    EXPECT_THAT(payments().getOrderID(), testing::EndsWith("-0001"));

    for (const char* id : {"a", "b"})
        products().addRunningOrderByOrderID(id, {.productKey = "081000602010005"});
    ASSERT_TRUE(products().getProductInfoByOrderID("a", product));
    EXPECT_EQ(product.price, "5");
    // Marking an order that was never added must not invent a success.
    for (const char* id : {"a", "unknown"}) products().MarkSuccessOrderByOrderID(id);
    // Clearing settles what is still open: a was marked and stays a success, while b was not and
    // becomes a failure.
    products().cearRuningOrderlist();
    EXPECT_THAT(products().succeededOrders(), ElementsAre(testing::Key("a")));
    EXPECT_THAT(products().failedOrders(), ElementsAre(testing::Key("b")));
    EXPECT_FALSE(products().isOrderContainInRunningList("b"));
}

}  // namespace
