#pragma once

#include <string>
#include <vector>

#include "CZhiFuMgr.h"
#include "Game.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PaySettings.h"
#include "Shop.h"

// A player with money to spend, at the test server's shop.
class Shopper : public GameTest {
protected:
    using Call = std::vector<std::string>;  // to the host: a key and its arguments
    static constexpr const char* typedLists = "/product/get_productlist_normaly";

    void arrive() {
        startOnline();
        settle();
    }
    void sitDown() {
        arrive();
        sender().QuickStart(97);
        ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_nSeatID >= 0; }));
        pass(0.5f);
    }
    void openShop() {
        arrive();
        tap("商城");
        settle();
    }
    // The price button of a row, counted from the top of the upright shop.
    void buyRow(int row) {
        tap(engine::Point{545, 877 - 153.0f * static_cast<float>(row)});
        pass(0.3f);
    }

    // Until the web services have answered.
    void settle() {
        ASSERT_TRUE(until([] { return !engine::httpIsBusy(); }));
    }
    void waitForChips(std::int64_t chips) {
        EXPECT_TRUE(until([&] { return store().m_MyUserInfo.m_llScore == chips; }))
            << store().m_MyUserInfo.m_llScore;
        EXPECT_EQ(server.player().chips, chips);
    }

    std::vector<Call> handed(const std::string& key) {
        std::vector<Call> calls = host().asked;
        std::erase_if(calls, [&](const Call& call) { return call.front() != key; });
        return calls;
    }
    std::vector<Orders::Order>& orders() { return server.player().book<Orders>().all; }
    std::size_t orderRequests() const { return server.web.requests("/getorderid").size(); }

    template <class Popup>
    Popup* open(Popup* popup) {
        engine::Director::shared().scene()->addChild(popup);
        pass(0.1f);
        return popup;
    }
    static void set(std::string_view key, std::string_view value) {
        engine::Settings::shared().setString(key, value);
    }
    static bool isUpright() {
        return engine::Director::shared().orientation() == engine::Director::Orientation::Portrait;
    }
};
