#pragma once

#include <string>

#include "CMainMenuJV.h"
#include "CMsgManager.h"
#include "Friends.h"
#include "FriendsManager.h"
#include "Game.h"
#include "RootScene.h"
#include "TipLayer.h"

// The program with some other players on its server.
class SocialTest : public GameTest {
protected:
    static LobbySocial& lobby() { return RootScene::sharedRootScene().currentAs<CMainMenuJV>()->social(); }
    Circle& circle() { return server.player().book<Circle>(); }

    Account& stranger(const std::string& name) {
        Account& account = server.addAccount(name, "secret");
        account.face = static_cast<int>(account.id % 6);
        return account;
    }
    Account& aFriend(const std::string& name) {
        Account& account = stranger(name);
        makeFriends(server.player(), account);
        return account;
    }

    void openFriends() {
        lobby().onShowFriends();
        settle();
    }
    // Long enough for a request, its answer and one more of each.
    void settle() { pass(0.6f); }
    // Into the empty box that shows this hint.
    void typeInto(std::string_view hint, std::string_view text) {
        tap(hint);
        type(text);
    }
};
