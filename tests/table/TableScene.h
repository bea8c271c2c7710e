/*
 * Opens the classic table under a bare root node and drives it through the program's own
 * notifications. A request for the table lays a new one, while a request for the hall, the menu or
 * the login is written down and takes the table away. Offline play is set up in the store and the
 * local game manager before the table is opened.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLocalDataManagerImp.h"
#include "CLocalGameManager.h"
#include "CardPlayer.h"
#include "GamePlayLayerDouDiZhu.h"
#include "NotificationNames.h"
#include "TestHost.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

// The classic table as the program opens it, and a player who knows his way
// around it. In place of other screens one reads where the player went.
struct TableSceneTest : testing::Test, CardPlayer {
    TestHost host;
    Screen screen;
    CDataManager& store = CDataManager::sharedDataManager();
    engine::Ref<engine::Node> root = engine::Node::create();
    // The root owns the table; this handle turns empty once the table is removed and destroyed.
    engine::Weak<GamePlayLayerDouDiZhu> table;
    std::string went;

    // The base is built before the member screen, so its constructor may keep the reference but
    // not use it.
    TableSceneTest() : CardPlayer(screen) {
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
        // Seeded before the game is set up and started, so that the same number leads to the same
        // cards.
        engine::chance::seed(chance);
        CLocalGameManager::SharedLocalGameManager().Init(std::make_unique<CLocalDataManagerImp>());
        store.beginOfflinePlay(fromLogin);
        CLocalGameManager::SharedLocalGameManager().StartGame(97);
        // A table that already stands is kept.
        if (!table) open();
        screen.pass(0.1f);
    }

    // What a panel shows in figures, by something else that stands on it.
    std::vector<std::string> numbersBeside(std::string_view caption) const {
        std::vector<std::string> all;
        const auto* node = screen.find(caption);
        if (!node) return all;
        // Looks at the direct children of the caption's parent and keeps their order. A missing
        // caption gives an empty list, as does a panel without figures.
        for (const auto& child : node->parent()->children()) {
            if (const auto* number = dynamic_cast<const CImgNum*>(child.get())) all.push_back(number->text());
        }
        return all;
    }
};
