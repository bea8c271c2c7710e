#include "RandomPlayer.h"

#include <cstdlib>
#include <iostream>
#include <numeric>
#include <stdexcept>

#include "Format.h"
#include "GamePlayLayer.h"
#include "NetworkMsgSender.h"
#include "RootScene.h"
#include "Shop.h"
#include "ShopScreen.h"
#include "Tables.h"
#include "Tour.h"
#include "engine/EditBox.h"

using namespace engine;

namespace {

const std::string texts[] = {"1",
                             "1000",
                             "-5",
                             "99999999999999999999",
                             "13800138000",
                             "secret99",
                             "han_mei",
                             "mei@example.com",
                             "12345678901234567",
                             "韩梅梅",
                             "🃏 ♠",
                             " ",
                             "%s%n%d",
                             "../\"'&=<\\",
                             "a\tb\nc",
                             std::string(600, 'W')};

constexpr Director::Key keys[] = {Director::Key::Return, Director::Key::Backspace, Director::Key::Delete,
                                  Director::Key::Left,   Director::Key::Home,      Director::Key::End};

// The client asks the web one thing after the other, so these hold up all the rest.
constexpr const char* webPaths[] = {"/api/check1", "/product/get_productlist_normaly", "/getorderid",
                                    "/alisecurity2/zjhtradex3", "/registernew/check_emailuser"};

bool isAtTable() { return RootScene::sharedRootScene().currentAs<GamePlayLayer>() != nullptr; }
bool liesAcross(Size size) { return size.width > size.height; }

}  // namespace

RandomPlayer::RandomPlayer(Game& game, unsigned seed) : game_(game), dice_(seed) {
    chance::seed(seed);
    game.host().answers["PNP"] = "pc0123456789abcdef";  // a guest's name, else drawn anew in every run
    game.server.addAccount("han_mei", "secret99");
    game.server.book<Tables>().manners = {
        .playerSeat = static_cast<int>(seed % 3), .isSparing = seed % 2 == 0, .isHasty = seed % 4 > 1};
    if (seed % 2) game.server.book<SaleAtTheTable>().payCode = "0004";  // by phone card
}

void RandomPlayer::step() {
    // How often in a thousand steps.
    static constexpr struct {
        int often, atTable;
        void (RandomPlayer::*act)();
    } habits[] = {
        {576, 229, &RandomPlayer::tapAControl}, {90, 80, &RandomPlayer::tapAPicture},
        {40, 40, &RandomPlayer::tapAnywhere},   {40, 20, &RandomPlayer::tapTwice},
        {50, 60, &RandomPlayer::drag},          {60, 10, &RandomPlayer::type},
        {60, 15, &RandomPlayer::pressBack},     {10, 10, &RandomPlayer::leaveForAWhile},
        {10, 20, &RandomPlayer::wait},          {0, 2, &RandomPlayer::getKicked},
        {0, 488, &RandomPlayer::playOn},        {0, 4, &RandomPlayer::playToTheEnd},
        {6, 4, &RandomPlayer::loseConnection},  {5, 3, &RandomPlayer::slowDown},
        {3, 3, &RandomPlayer::changeFortune},   {1, 1, &RandomPlayer::logInElsewhere},
        {15, 10, &RandomPlayer::endTroubles},   {30, 0, &RandomPlayer::makeForATable},
        {4, 1, &RandomPlayer::getNews},
    };
    look();
    const bool isPlaying = isAtTable() && sight_.layers.size() == 1;
    int left = below(1000);
    for (const auto& habit : habits) {
        left -= isPlaying ? habit.atTable : habit.often;
        if (left >= 0) continue;
        (this->*habit.act)();
        break;
    }
    constexpr float rests[] = {0, 0, 0.05f, 0.1f, 0.25f, 0.25f, 0.5f};
    game_.pass(oneOf(rests));
    canvas_.changes(RootScene::sharedRootScene(), Director::shared().windowSize(), 1,
                    1);  // all that drawing does, but for the pixels
    game_.host().asked.clear();
}

// ---- His hands -------------------------------------------------------------

void RandomPlayer::tapAControl() {
    if (sight_.controls.empty()) return tapAPicture();
    const Node& control = seldomTried(sight_.controls);
    const bool isBox = dynamic_cast<const EditBox*>(&control);
    touch(placeOn(control), classOf(control));
    if (isBox) type();
}

void RandomPlayer::tapAPicture() {
    if (sight_.pictures.empty()) return tapAnywhere();
    touch(placeOn(*oneOf(sight_.pictures)), "a picture");
}

void RandomPlayer::tapAnywhere() { touch(anyPlace(), "whatever is"); }

void RandomPlayer::tapTwice() {
    const Point place = sight_.controls.empty() ? anyPlace() : placeOn(*oneOf(sight_.controls));
    touch(place, "once");
    touch(place, "again");
}

// Now and then the screen changes under the finger.
void RandomPlayer::drag() {
    const auto& things = below(2) ? sight_.controls : sight_.pictures;
    const Point from = things.empty() ? anyPlace() : placeOn(*oneOf(things)), to = anyPlace();
    tell(format("drags from %.0f,%.0f to %.0f,%.0f", from.x, from.y, to.x, to.y));
    if (below(5) > 0) return game_.drag(from, to, 0.1f);
    Director::shared().touchBegan(from);
    below(2) ? pressBack() : game_.pass(1);
    const Point end = below(2) ? from : to;
    Director::shared().touchMoved(end);
    Director::shared().touchEnded(end);
}

void RandomPlayer::type() {
    const std::string& text = oneOf(texts);
    tell("types " + text.substr(0, 24));
    if (below(2)) {
        Director::shared().typeKey(Director::Key::End);
        for (int i = 0; i < 30; ++i) Director::shared().typeKey(Director::Key::Backspace);
    }
    game_.type(text);
    if (below(3) == 0) Director::shared().typeKey(oneOf(keys));
}

void RandomPlayer::pressBack() {
    tell("presses back");
    game_.pressBack();
}

void RandomPlayer::leaveForAWhile() {
    constexpr float absences[] = {0, 1, 5, 40};
    const float seconds = oneOf(absences);
    tell(format("is away for %.0f s", seconds));
    Director::shared().enterBackground();
    game_.pass(seconds);
    Director::shared().enterForeground();
}

void RandomPlayer::wait() {
    const int seconds = below(8) == 0 ? 20 : 2;
    tell(format("waits %d s", seconds));
    game_.pass(static_cast<float>(seconds));
}

// By chance alone he would seldom get to the games that lie three taps deep.
void RandomPlayer::makeForATable() {
    constexpr const char* games[] = {"经典场", "抢地主场", "癞子场"};
    constexpr Point firstRoom{330, 465};
    if (!sight_.isBareLobby()) return tapAControl();
    for (const char* caption : {"K 2 A 斗地主", oneOf(games)}) {
        const Node* button = game_.find(caption);
        if (!button) return;
        touch(placeOn(*button), caption);
        game_.pass(1);
    }
    touch(firstRoom, "the first room");
}

// As a sensible player would, so that hands come to their end.
void RandomPlayer::playOn() {
    CardPlayer& player = game_.player;
    tell("plays on");
    const auto shown = game_.captions();
    const auto shows = [&](const char* caption) { return std::ranges::count(shown, caption) > 0; };
    if (shows("开始")) return game_.tap("开始");
    if (shows("提示")) return player.play();
    if (shows("3分")) return player.bid(below(4));
    if (shows("不叫") || shows("不抢") || shows("不加倍")) player.answer(below(2));
    game_.pass(0.7f);
}

// Whatever went before, with good servers a hand comes to its result.
void RandomPlayer::playToTheEnd() {
    constexpr double longestHand = 900;
    endTroubles();
    const std::string table = top_;
    for (const double start = clock::now(); top_ == table; look()) {
        if (clock::now() > start + longestHand) throw std::runtime_error("The hand doesn't end");
        playOn();
    }
    if (game_.player.isOver()) ++seen_["result/" + table];
}

// ---- The servers' day ------------------------------------------------------

void RandomPlayer::loseConnection() {
    game_.server.takesConnections = below(3) > 0;
    if (below(6) == 0) game_.host().answers["getnetworkstate"] = "0";
    tell(game_.server.takesConnections ? "loses the connection" : "loses the server");
    game_.server.hangUp();
}

void RandomPlayer::slowDown() {
    constexpr double delays[] = {0.5, 2, 12, GamePeer::never};
    const double seconds = oneOf(delays);
    if (below(2) || game_.server.requests().empty()) {
        tell(format("gets all answers %.1f s late", seconds));
        return delayAll(seconds);
    }
    const int command = oneOf(game_.server.requests());
    tell(format("gets the answers to %d %.1f s late", command, seconds));
    game_.server.delay(command, seconds);
}

// The client may not hear of it: it meets refusals and offers.
void RandomPlayer::changeFortune() {
    constexpr std::int64_t fortunes[] = {0, 150, 1100, 50'000, 50'000, 3'000'000, 9'000'000'000};
    Account& player = game_.server.player();
    player.chips = oneOf(fortunes);
    player.coupons = player.vouchers = below(2) * 500;
    player.signCards = below(2);
    tell(format("has %lld chips", player.chips));
    if (below(2) && store().m_bLoggedIn) sender().QueryUseInfo(player.id);
}

void RandomPlayer::logInElsewhere() {
    tell("logs in on another phone");
    game_.server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));  // the body says nothing
}

void RandomPlayer::getNews() {
    const bool isNotice = below(2);
    tell(isNotice ? "gets a notice" : "gets phone credit back");
    isNotice ? tour::getANotice(game_) : tour::getPhoneCreditBack(game_);
}

void RandomPlayer::getKicked() {
    if (!game_.server.book<Tables>().referee) return;
    tell("is kicked from his table");
    tour::getKicked(game_);
}

void RandomPlayer::delayAll(double seconds) {
    for (int number = command::LOGIN; number < command::LOGIN + 300; ++number)
        game_.server.delay(number, seconds);
    for (const char* path : webPaths) game_.server.web.delay(path, seconds);
}

void RandomPlayer::endTroubles() {
    tell("has good servers");
    delayAll(0);
    game_.server.takesConnections = true;
    game_.host().answers.erase("getnetworkstate");
}

// ---- The way home ----------------------------------------------------------

// A hand that goes on may call him back to its table, so he tries more than once.
void RandomPlayer::goHome() {
    endTroubles();
    for (int attempt = 0; attempt < 5; ++attempt) {
        if (!findLobby()) throw std::runtime_error("No way leads from " + top_ + " to the lobby");
        game_.tap("公告");
        look();
        if (top_ == "InformLayerExt") return;
        game_.pass(10);
    }
    throw std::runtime_error("The lobby takes no taps");
}

// The back key wherever the topmost layer has it; else, and where it does nothing,
// one of its buttons or a place beside it.
bool RandomPlayer::findLobby() {
    Weak<Node> unmoved;
    for (int attempt = 0; attempt < 200; ++attempt) {
        look();
        if (sight_.isBareLobby()) return true;
        const auto* top = dynamic_cast<const Layer*>(sight_.layers.back());
        if (top && top->isKeypadEnabled() && unmoved.get() != top) {
            unmoved = sight_.layers.back();
            pressBack();
        } else {
            unmoved = nullptr;
            below(4) > 0 ? tapAControl() : tapAnywhere();
        }
        game_.pass(0.5f);
    }
    return false;
}

// ---- His eyes --------------------------------------------------------------

// He lets the web's answers arrive first, or the speed of the machine would decide what he sees.
void RandomPlayer::look() {
    game_.until([] { return false; }, -1);
    sight_ = Sight::now();
    if (sight_.layers.empty()) throw std::runtime_error("There is no screen");
    if (const std::string top = sight_.top(); top != top_) ++seen_[top_ = top];
    checkWindow();
}

// A shop covers what lies below it, and turns the window its own way.
void RandomPlayer::checkWindow() const {
    const Node* screen = sight_.layers.front();
    for (const Node* layer : sight_.layers) {
        if (dynamic_cast<const ShopScreen*>(layer)) screen = layer;
    }
    for (const Node* layer : {screen, static_cast<const Node*>(sight_.layers.back())}) {
        const Size size = layer->worldBox().size, window = Director::shared().windowSize();
        const bool isShrunkToFit = layer != screen && size.width < layer->contentSize().width;
        if (liesAcross(size) == liesAcross(window) || isShrunkToFit) continue;
        throw std::runtime_error("The window lies the wrong way for " + classOf(*layer));
    }
}

Node& RandomPlayer::seldomTried(const std::vector<Node*>& controls) {
    const auto triesOf = [&](const Node* control) -> int& {
        const Point place = control->worldBox().center();
        return tries_[top_ +
                      std::to_string(static_cast<int>(place.x / 40) * 100 + static_cast<int>(place.y / 40))];
    };
    Node *one = oneOf(controls), *other = oneOf(controls);
    Node* chosen = triesOf(one) <= triesOf(other) ? one : other;
    ++triesOf(chosen);
    return *chosen;
}

Point RandomPlayer::anyPlace() {
    const auto [width, height] = Director::shared().windowSize();
    return {static_cast<float>(below(static_cast<std::size_t>(width))),
            static_cast<float>(below(static_cast<std::size_t>(height)))};
}

// No finger reaches beyond the window.
Point RandomPlayer::placeOn(const Node& node) {
    const Rect box = node.worldBox();
    const auto share = [this] { return static_cast<float>(10 + below(81)) / 100; };
    const Point place = box.origin + Point{box.size.width * share(), box.size.height * share()};
    return Rect{{}, Director::shared().windowSize()}.contains(place) ? place : anyPlace();
}

void RandomPlayer::touch(Point place, const std::string& what) {
    tell(format("taps %s at %.0f,%.0f", what, place.x, place.y));
    game_.tap(place);
}

// A sanitizer ends the program without his story, so he can tell it as he goes.
void RandomPlayer::tell(const std::string& deed) {
    static const bool isAloud = std::getenv("RANDOM_PLAYER_ALOUD") != nullptr;
    story_.push_back(format("%8.2f  %s: %s\n", clock::now(), top_, deed));
    if (isAloud) std::cerr << story_.back();
    if (story_.size() > 40) story_.pop_front();
}

std::string RandomPlayer::story() const {
    return std::accumulate(story_.begin(), story_.end(), std::string());
}
