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

    bool comes(const std::string& caption, float seconds = 30) {
        return until([&] { return shows(caption); }, seconds);
    }

    // From the lobby, once all that follows the login has arrived.
    void open(const std::string& entry) {
        if (!store().m_bLoggedIn) startOnline();
        ASSERT_TRUE(comes(entry));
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

// The first node of a class in the running scene, or null.
template <class T>
T* findNode(engine::Node* node = engine::Director::shared().scene()) {
    if (auto* found = dynamic_cast<T*>(node)) return found;
    for (const auto& child : node->children()) {
        if (auto* found = findNode<T>(child)) return found;
    }
    return nullptr;
}

// All that show a picture, below a node.
inline std::vector<engine::Sprite*> spritesOf(std::string_view picture,
                                              engine::Node* node = engine::Director::shared().scene()) {
    std::vector<engine::Sprite*> all;
    if (!node->isVisible()) return all;
    auto* sprite = dynamic_cast<engine::Sprite*>(node);
    if (sprite && sprite->picture() == picture) all.push_back(sprite);
    for (const auto& child : node->children()) {
        for (engine::Sprite* below : spritesOf(picture, child)) all.push_back(below);
    }
    return all;
}
