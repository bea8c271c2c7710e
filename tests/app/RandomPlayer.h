#pragma once

#include <SDL.h>

#include <deque>
#include <map>
#include <random>
#include <string>

#include "Game.h"
#include "Judge.h"
#include "Sight.h"
#include "engine/Canvas.h"

// Somebody who does anything at all with the program, on a day when its servers
// do too: they answer late, refuse, and hang up. He clicks twice and changes his mind
// meanwhile, and a judge watches what comes of it.
//
// He likes what he has seldom tried, so he gets everywhere in time. The
// same seed does the same things, mostly for thousands of steps: the web has a
// thread of its own, so a long run may need a few tries to come out alike.
class RandomPlayer {
public:
    RandomPlayer(Game& game, unsigned seed);

    // One thing, then a glance or a rest. Throws when the window lies the wrong way.
    void step();
    // The servers behave again, and he makes for the lobby with the back key and the
    // shown buttons alone. Throws when he is stuck, or the lobby is deaf.
    void goHome();

    // How often he has come to each screen and pop-up, by its class.
    const std::map<std::string, int>& seen() const { return seen_; }
    // The last things that he did.
    std::string story() const;

private:
    void tapAControl();
    void tapAPicture();
    void tapAnywhere();
    void tapTwice();
    void drag();
    void type();
    void pressBack();
    void leaveForAWhile();
    void wait();
    void runAnErrand();
    void changeAccount();
    void playOn();
    void playToTheEnd();

    void loseConnection();
    void slowDown();
    void refuse();
    void changeFortune();
    void logInElsewhere();
    void getNews();
    void getKicked();
    void delayAll(double seconds);
    void endTroubles();
    // With good servers, until nothing is under way.
    void rest();

    bool findLobby();
    void look();
    void checkWindow() const;
    void tell(const std::string& deed);
    void touch(engine::Point place, const std::string& what);
    engine::Point anyPlace();
    engine::Point placeOn(const engine::Node& node);
    engine::Node& seldomTried(const std::vector<engine::Node*>& controls);

    int below(std::size_t count) { return static_cast<int>(dice_() % count); }
    template <class List>
    const auto& oneOf(const List& list) {
        return list[dice_() % std::size(list)];
    }

    Game& game_;
    Judge judge_{game_};
    bool isAway_ = false;
    std::mt19937 dice_;
    Sight sight_;  // good until he acts
    std::string top_;
    std::map<std::string, int> tries_, seen_;
    std::deque<std::string> story_;

    engine::Surface pixel_{SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888)};
    engine::Canvas canvas_{{SDL_CreateSoftwareRenderer(pixel_.get()), SDL_DestroyRenderer}};
};
