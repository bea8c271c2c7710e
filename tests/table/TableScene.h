#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLocalDataManagerImp.h"
#include "CLocalGameManager.h"
#include "GamePlayLayerDouDiZhu.h"
#include "NotificationNames.h"
#include "Screen.h"
#include "TestHost.h"
#include "engine/Services.h"

// The classic table as the program opens it, and a player who knows his way
// around it. In place of other screens one reads where the player went.
struct TableSceneTest : testing::Test {
    TestHost host;
    Screen screen;
    CDataManager& store = CDataManager::sharedDataManager();
    engine::Ref<engine::Node> root = engine::Node::create();
    engine::Weak<GamePlayLayerDouDiZhu> table;
    std::string went;

    TableSceneTest() {
        CLanguageManager::sharedCLanguageManager().loadLanguageResource("zhcn");
        engine::Director::shared().setOrientation(engine::Director::Orientation::Landscape);
        engine::Director::shared().runScene(root);
        for (const auto name :
             {NOTIFICATION_GOTO_HALL, NOTIFICATION_GOTO_MAINMENU, NOTIFICATION_GOTO_LOGIN}) {
            engine::observe(root, name, [this, name](const auto&) {
                went = name;
                table->removeFromParent();
            });
        }
        engine::observe(root, NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU, [this](const auto&) { open(); });
    }

    void open() {
        if (table) table->removeFromParent();
        table = GamePlayLayerDouDiZhu::create();
        root->addChild(table);
    }

    void openOffline(std::uint64_t chance, bool fromLogin = false) {
        engine::chance::seed(chance);
        CLocalGameManager::SharedLocalGameManager().Init(std::make_unique<CLocalDataManagerImp>());
        store.beginOfflinePlay(fromLogin);
        CLocalGameManager::SharedLocalGameManager().StartGame(97);
        if (!table) open();
        screen.pass(0.1f);
    }

    // ---- What a player sees and does -------------------------------------------

    bool isAskedForBid() const { return screen.shows("1分") && screen.shows("3分"); }
    bool isAskedToPlay() const { return screen.shows("提示"); }
    bool isOver() const { return screen.shows("继续"); }

    void bid(int points) { screen.tap(engine::Point{303 + 178.0f * static_cast<float>(points), 277}); }

    // Follows the hints, which also pass where nothing beats the last play. The
    // first play of all has none: his lowest card.
    void play() {
        screen.tap("提示");
        if (isAskedToPlay()) screen.tap("出牌");
        if (isAskedToPlay() && table->lastPlay().empty()) screen.tap(engine::Point{1100, 120});
        if (isAskedToPlay()) screen.tap("出牌");
    }

    // Goes on until the result, or until something else has happened.
    void playHand(
        int points, const std::function<bool()>& otherwise = [] { return false; }) {
        const bool ended = screen.until(
            [&] {
                if (isOver() || otherwise()) return true;
                if (isAskedForBid()) bid(points);
                if (isAskedToPlay()) play();
                return false;
            },
            400);
        ASSERT_TRUE(ended) << testing::PrintToString(screen.captions());
    }
};
