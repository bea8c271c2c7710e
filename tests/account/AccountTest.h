/*
 * Adds to the game under test a player who types into boxes, opens the account dialog and waits
 * for a login. Boxes are counted among those now shown, so an index can mean another box once a
 * form opens or closes.
 */
#pragma once

#include <string>
#include <vector>

#include "CMainMenuJV.h"
#include "Commands.h"
#include "Game.h"
#include "RootScene.h"
#include "ServerAnswers.h"
#include "engine/EditBox.h"

// A player who fills in forms.
class Typist : public Game {
public:
    using Game::Game;

    static engine::EditBox& box(std::size_t index) { return *allShown<engine::EditBox>().at(index); }

    // Replaces the text of a box, and leaves it.
    void fill(std::size_t index, std::string_view text) {
        using Key = engine::Director::Key;
        auto& director = engine::Director::shared();
        tap(box(index));
        director.typeKey(Key::End);
        // size() counts bytes, so the two characters of 李雷 get six backspaces: more than needed,
        // but never too few.
        for (std::size_t left = box(index).text().size(); left > 0; --left) director.typeKey(Key::Backspace);
        type(text);
        director.typeKey(Key::Return);
    }
    void fill(const std::vector<std::string>& texts) {
        for (std::size_t index = 0; index < texts.size(); ++index) fill(index, texts[index]);
        pass(0.2f);
    }

    bool isLoggedInAs(std::string_view account) {
        // The name is compared too, because a guest may be logged in already.
        return until([&] { return store().m_bLoggedIn && store().m_strLoginAccount == account; });
    }

    // Only for use while the lobby is the current scene.
    static CMainMenuJV& lobby() { return *RootScene::sharedRootScene().currentAs<CMainMenuJV>(); }
    // Over the lobby, for the pop-ups that no button leads to.
    template <class Popup>
    Popup* open(Popup* popup) {
        lobby().addChild(popup, 1000);
        return popup;
    }
    void openAccountDialog() {
        pressBack();
        tap("切换账号");
        ASSERT_TRUE(sees("账号登录"));
    }
};

class AccountTest : public testing::Test, public Typist {};
