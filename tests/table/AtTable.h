#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "Game.h"
#include "HandFlow.h"
#include "LogicData.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "Tables.h"

// A player at an online table of the real program, in any game. The server seats
// him at 2; seat 1 plays after him, at the right, and seat 0 at the left.
struct AtTable : GameTest {
    static constexpr int me = Manners::usualSeat, right = 1, left = 0;

    // Where cards lie on the screen.
    static constexpr engine::Rect ownHand{{0, 0}, {1136, 200}}, ownPlay{{0, 280}, {1136, 50}};
    static constexpr engine::Rect leftHand{{0, 400}, {568, 30}}, rightHand{{568, 400}, {568, 30}};
    static constexpr engine::Rect leftPlay{{0, 450}, {450, 100}}, rightPlay{{690, 450}, {446, 100}};
    static constexpr engine::Rect headLine{{0, 590}, {568, 50}};

    Arrangement& next = server.book<Tables>().next;
    Referee& referee() { return *server.book<Tables>().referee; }

    static HandFlow* table() {
        const auto tables = allOf<HandFlow>(*engine::Director::shared().scene());
        return tables.empty() ? nullptr : tables.front();
    }
    static int held() { return table()->hand().GetMyRestCardNo(); }

    void sitDown(int game) {
        if (!store().m_bLoggedIn) startOnline();
        sender().QuickStart(game, 50);
        ASSERT_TRUE(until([] { return table() != nullptr; }));
    }

    // From now on the test tells what happens.
    void dismissReferee() { server.book<Tables>().referee = nullptr; }
    void tell(int code, const google::protobuf::MessageLite& event, float seconds = 0.3f) {
        server.tellEvent(logicData(code, event));
        pass(seconds);
    }
    template <class Action>
    Action lastAction() const {
        return fromLogicData<Action>(server.last<GameServer::GameServerLogicData>(command::GAME_LOGIC))
            .value();
    }

    void await(std::string_view caption) {
        ASSERT_TRUE(sees(caption, 60)) << caption << testing::PrintToString(captions());
    }
    bool showsExactly(const std::string& caption) const {
        return std::ranges::count(captions(), caption) > 0;
    }
    // Answers all questions alike until it is his turn to play.
    void comeToTurn(bool yes) {
        player.playHand(yes, [&] { return player.isAskedToPlay(); });
    }

    static std::vector<CMyCard*> spritesIn(engine::Rect area) {
        auto cards = allOf<CMyCard>(*table());
        std::erase_if(
            cards, [&](auto* card) { return !card->isShown() || !area.contains(card->worldBox().center()); });
        std::ranges::stable_sort(cards, {}, [](auto* card) { return card->worldBox().center().x; });
        return cards;
    }
    // From left to right, as "7* 7 K w": a star marks a wild card.
    static std::string cardsIn(engine::Rect area) {
        constexpr const char* faces[] = {"?", "A", "2",  "3", "4", "5", "6", "7",
                                         "8", "9", "10", "J", "Q", "K", "w", "W"};
        std::string text;
        for (const CMyCard* card : spritesIn(area)) {
            text += text.empty() ? "" : " ";
            text += card->GetICard() < 0 ? "-" : faces[card->GetICard() % 16];
            text += card->getChildByTag(CMyCard::wildSign) ? "*" : "";
        }
        return text;
    }
    // The picture of what a seat has just said, and where it stands.
    static std::string lastWord() {
        for (const auto* sprite : allShown<engine::Sprite>(*table())) {
            const std::string picture(sprite->picture());
            if (picture.ends_with("_Action.png"))
                return picture + testing::PrintToString(sprite->position().x);
        }
        return "";
    }
    void select(std::string_view faces) {
        pass(0.3f);  // until the hand lies still
        for (const rules::Card wanted : pick(faces, referee().hand(me))) {
            for (const CMyCard* card : spritesIn(ownHand)) {
                if (card->GetICard() == wanted) tap(card->toWorld({25, 60}));
            }
        }
    }
};
