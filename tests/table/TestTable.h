/*
 * Builds a classic table from its real layers, with the test standing in for the server. The
 * layers reach the table through CardTable, and their requests end as words in one list instead of
 * being sent. TableTest lays such a table, taps its cards and empties that list at each look. What
 * lies on the table to be beaten is set by the test itself.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "CCardOtherUserLayer.h"
#include "CCardSelectLayer.h"
#include "CDataManager.h"
#include "CGameActionController.h"
#include "CLanguageManager.h"
#include "GamePlayUIComponLayerDUV.h"
#include "Screen.h"
#include "TableHeights.h"
#include "TestHost.h"
#include "engine/Sprite.h"

// A classic table without its server: the layers lie as at a real one, and what
// they ask for is written down.
class TestTable : public engine::Layer, public CardTable {
public:
    std::vector<std::string> asked;
    // Set by the test and returned by lastPlay(); nothing here updates it when cards are played.
    std::vector<int> toBeat;

    engine::Ref<CCardOtherUserLayer> opponents;
    engine::Ref<CCardSelectLayer> cards;
    engine::Ref<GamePlayUIComponLayerDUV> buttons;
    engine::Ref<CGameActionController> effects;

    bool init() override {
        Layer::init();
        // The background and the title bar are added first, so they lie beneath layers of the same
        // height added later.
        for (const auto& [picture, y] : {std::pair{"img_GamePlay_Background.jpg", 320.0f},
                                         std::pair{"doudizhu/img_GameplayDUV_Titlebar.png", 601.0f}}) {
            auto* ground = engine::Sprite::create(picture);
            ground->setPosition({568, y});
            addChild(ground);
        }
        addChild(opponents = CCardOtherUserLayer::create(), heights::opponentsCards);
        addChild(cards = CCardSelectLayer::create());
        addChild(buttons = engine::make<Buttons>(), heights::classicHand.controls);
        addChild(effects = CGameActionController::create(), heights::topmost);
        cards->setPosition({0, 30});
        buttons->setPosition({0, 30});
        // The two layers call back to the table through this pointer, so it is set before any card
        // is dealt or button shown.
        cards->MySetParent(this);
        buttons->MySetParent(this);
        return true;
    }

    void deal(const std::vector<int>& hand) {
        // Cards are pushed one at a time, in the order given.
        for (const int card : hand) cards->PushACard(card);
    }

    const std::vector<int>& lastPlay() const override { return toBeat; }
    OwnHand& hand() override { return *cards; }
    TableControls& controls() override { return *buttons; }
    void onGotoHall() override { asked.push_back("hall"); }
    void onGotoMainMenu() override { asked.push_back("menu"); }
    void onGotoLogin() override { asked.push_back("login"); }
    void onShowChat() override { asked.push_back("chat"); }
    void onShowSettings() override { asked.push_back("settings"); }
    void changeheadcallback(bool shown) override { asked.push_back(shown ? "cards" : "no cards"); }
    void MyEndTrusteeship() override { asked.push_back("play myself"); }
    void DrivingTrusteeship() override { asked.push_back("play for me"); }

private:
    // Writes requests down instead of sending them.
    struct Buttons : GamePlayUIComponLayerDUV {
        // Finds the list through the parent, so these buttons must be a direct child of a
        // TestTable. The cast to a reference throws if they hang anywhere else.
        std::vector<std::string>& asked() { return dynamic_cast<TestTable&>(*parent()).asked; }
        void sendReady(int) override { asked().push_back("ready"); }
        void sendPass(int) override { asked().push_back("pass"); }
        void sendPlay(int, const std::vector<int>& played) override {
            // Cards are written in the form googletest prints a vector: 3 and 4 become "play { 3,
            // 4 }".
            asked().push_back("play " + testing::PrintToString(played));
        }
    };
};

struct TableTest : testing::Test {
    TestHost host;
    Screen screen;
    CDataManager& store = CDataManager::sharedDataManager();
    engine::Ref<TestTable> table;

    // The player's game and mode are read when the table is laid.
    void open(int gameType = 97, bool offline = false) {
        CLanguageManager::sharedCLanguageManager().loadLanguageResource("zhcn");
        engine::Director::shared().setOrientation(engine::Director::Orientation::Landscape);
        store.m_nGameType = gameType;
        store.m_bOfflineMode = offline;
        table = engine::make<TestTable>();
        engine::Director::shared().runScene(table);
        screen.pass(0.1f);
    }
    // A card of the player, by the strip of it that shows in any hand.
    engine::Point placeOf(int card) const {
        for (const auto& child : table->cards->children()) {
            const auto* shown = dynamic_cast<CMyCard*>(child.get());
            // The point lies near the card's left edge, in its own coordinates, and is turned into
            // a place on the screen. The first child with the number wins.
            if (shown && shown->GetICard() == card) return shown->toWorld({25, 60});
        }
        // This marks the test as failed but does not stop it, so a tap on a missing card still
        // goes to the origin.
        ADD_FAILURE() << "no card " << card;
        return {};
    }
    void tapCard(int card) { screen.tap(placeOf(card)); }
    std::vector<int> selected() const { return table->cards->GetSelectedCard(); }

    // What was asked for since the last look.
    std::vector<std::string> asked() { return std::exchange(table->asked, {}); }
};
