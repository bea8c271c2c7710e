#pragma once

#include <string>
#include <vector>

#include "Game.h"
#include "Utility.h"
#include "engine/Sprite.h"

// What the tests of the daily screens have in common.
class ActivitiesTest : public GameTest {
protected:
    static constexpr const char* refused = "操作没有成功";
    static constexpr const char* unanswered = "服务器没有回应";

    // From the lobby, once all that follows the login has arrived.
    void open(const std::string& entry) {
        if (!store().m_bLoggedIn) startOnline();
        ASSERT_TRUE(sees(entry));
        pass(0.5f);
        tap(entry);
    }

    void expectLobbyAgreesWithServer() {
        pass(0.5f);
        const Account& books = server.player();
        EXPECT_EQ(store().m_MyUserInfo.m_llScore, books.chips);
        EXPECT_EQ(store().m_MyUserInfo.m_nSignCardCount, books.signCards);
        EXPECT_THAT(captions(), testing::IsSupersetOf({Utility::GetSimpleNum(books.chips, true),
                                                       std::to_string(books.coupons)}));
    }
};

// All that can be seen with this picture, below a node.
inline std::vector<engine::Sprite*> spritesOf(std::string_view picture,
                                              engine::Node* node = engine::Director::shared().scene()) {
    auto all = allShown<engine::Sprite>(*node);
    std::erase_if(all, [&](const auto* sprite) { return sprite->picture() != picture; });
    return all;
}
