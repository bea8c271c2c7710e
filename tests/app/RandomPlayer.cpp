/*
 * Plays the program by throwing dice: each step looks at the screen, picks one deed from a table
 * of habits, does it and lets a little time pass. Looking renews the sight from which the deeds
 * take their targets, so the nodes in it are good only until something is touched. Some deeds
 * handle the screen, others make the servers late, absent or unwilling, and such troubles last
 * until endTroubles lifts them. The way home begins with that, waits for quiet and has the judge
 * compare the books before it looks for the lobby.
 */
#include "RandomPlayer.h"

#include <cstdlib>
#include <iostream>
#include <numeric>
#include <optional>
#include <stdexcept>
#include <variant>

#include "Format.h"
#include "GamePlayLayer.h"
#include "Leaderboards.h"
#include "Rewards.h"
#include "RootScene.h"
#include "Shop.h"
#include "ShopScreen.h"
#include "Tables.h"
#include "Tour.h"
#include "changeAccount.h"
#include "engine/EditBox.h"

using namespace engine;

namespace {

// Input that a field or a request may stumble over: a negative number, one beyond 64 bits, format
// marks, path and markup characters, a tab and a line break, 600 letters. With han_mei and
// secret99, which the constructor registers, a login can also succeed by chance.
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

constexpr const char* friends[] = {"han_mei", "li_lei"};

constexpr Director::Key keys[] = {Director::Key::Return, Director::Key::Backspace, Director::Key::Delete,
                                  Director::Key::Left,   Director::Key::Home,      Director::Key::End};

// The client asks the web one thing after the other, so these hold up all the rest.
constexpr const char* webPaths[] = {"/api/check1", "/product/get_productlist_normaly", "/getorderid",
                                    "/alisecurity2/zjhtradex3", "/registernew/check_emailuser"};

// Ways from the lobby to what costs something.
constexpr Point firstRoom{330, 465}, secondRoom{820, 465}, dearPack{545, 265}, cheapPack{545, 700};
using Stop = std::variant<std::string_view, Point>;
// Each errand is walked from the bare lobby. A string is a caption that must be on the screen, or
// the errand ends there; a point is tapped without looking what is there.
const std::vector<Stop> errands[] = {
    {"K 2 A 斗地主", "经典场", firstRoom},
    {"K 2 A 斗地主", "经典场", secondRoom, firstRoom},
    {"K 2 A 斗地主", "抢地主场", secondRoom},
    {"K 2 A 斗地主", "癞子场", firstRoom},
    {"签到", "今日签到", "补签"},
    {"签到", "补签"},
    {"转盘", "开始"},
    {"排行榜", "上届", "奖励", "领奖"},
    {"商城", dearPack, "银联"},
    {"商城", dearPack, "支付宝"},
    {"商城", cheapPack, "骏卡", "骏卡支付"},
    {"首充", "领取礼包", "银联"},
    {"背包", "兑换券", "兑换金豆"},
    {"背包", "保险箱", "取出"},
};

bool isAtTable() { return RootScene::sharedRootScene().currentAs<GamePlayLayer>() != nullptr; }
// A square counts as upright.
bool liesAcross(Size size) { return size.width > size.height; }

}  // namespace

RandomPlayer::RandomPlayer(Game& game, unsigned seed) : game_(game), dice_(seed) {
    chance::seed(seed);
    game.host().answers["PNP"] = "pc0123456789abcdef";  // a guest's name, else drawn anew in every run
    for (const char* name : friends) game.server.addAccount(name, "secret99");
    // The seed's remainders choose the manners, so neighbouring seeds meet different tables. Seed
    // 7 gives seat 1, not sparing (7 % 2 is 1) but hasty (7 % 4 is 3), and, being odd, the pay
    // code below.
    game.server.book<Tables>().manners = {
        .playerSeat = static_cast<int>(seed % 3), .isSparing = seed % 2 == 0, .isHasty = seed % 4 > 1};
    if (seed % 2) game.server.book<SaleAtTheTable>().payCode = "0004";  // by phone card
    // Without a peer there is nothing to wrap, and the judge then watches only when look() calls
    // him.
    if (!game.peer) return;
    // The judge sees the state after every step of the server, not just once a deed. The hook
    // holds this, so the peer mustn't run once the player is gone.
    game.peer = [this] {
        game_.server.step();
        if (!isAway_) judge_.watch();
    };
}

void RandomPlayer::step() {
    // How often in a thousand steps.
    static constexpr struct {
        // The second column adds up to 1000, the first to 960: away from the table 40 throws in a
        // thousand reach no habit, and he only looks and rests. Whoever changes a number shifts
        // what every seed does.
        int often, atTable;
        void (RandomPlayer::*act)();
    } habits[] = {
        {170, 120, &RandomPlayer::tapAControl}, {90, 80, &RandomPlayer::tapAPicture},
        {40, 40, &RandomPlayer::tapAnywhere},   {50, 30, &RandomPlayer::tapTwice},
        {50, 60, &RandomPlayer::drag},          {50, 10, &RandomPlayer::type},
        {60, 15, &RandomPlayer::pressBack},     {10, 10, &RandomPlayer::leaveForAWhile},
        {10, 20, &RandomPlayer::wait},          {0, 2, &RandomPlayer::getKicked},
        {0, 481, &RandomPlayer::playOn},        {0, 54, &RandomPlayer::playToTheEnd},
        {6, 4, &RandomPlayer::loseConnection},  {60, 30, &RandomPlayer::slowDown},
        {40, 25, &RandomPlayer::refuse},        {25, 7, &RandomPlayer::changeFortune},
        {1, 1, &RandomPlayer::logInElsewhere},  {4, 0, &RandomPlayer::changeAccount},
        {15, 10, &RandomPlayer::rest},          {275, 0, &RandomPlayer::runAnErrand},
        {4, 1, &RandomPlayer::getNews},
    };
    look();
    // With a pop-up above the table the first column counts, for then there is something to tap
    // before the play goes on.
    const bool isPlaying = isAtTable() && sight_.layers.size() == 1;
    // The habit that brings the throw below zero is chosen. With 205 in the lobby, 205 - 170
    // leaves 35 and 35 - 90 is negative, so he taps a picture; at the table 205 - 120 - 80 leaves
    // 5, and the next 40 make it a tap anywhere.
    int left = below(1000);
    for (const auto& habit : habits) {
        left -= isPlaying ? habit.atTable : habit.often;
        if (left >= 0) continue;
        (this->*habit.act)();
        break;
    }
    constexpr float rests[] = {0.05f, 0.05f, 0.05f, 0.1f, 0.25f, 0.25f, 0.5f};
    game_.pass(oneOf(rests));
    canvas_.changes(RootScene::sharedRootScene(), Director::shared().windowSize(), 1,
                    1);  // all that drawing does, but for the pixels
}

// ---- His hands -------------------------------------------------------------

void RandomPlayer::tapAControl() {
    // Controls give way to pictures and those to any place, so there is a deed even on an empty
    // screen, and the choosing functions never get an empty list.
    if (sight_.controls.empty()) return tapAPicture();
    const Node& control = seldomTried(sight_.controls);
    // Asked before the touch, which may remove the control and leave the reference dangling.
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
    // From 0 to 9 sixtieths of a second. The place isn't looked up again, so the second tap hits
    // whatever the first has brought there.
    game_.pass(static_cast<float>(below(10)) / 60);
    touch(place, "again");
}

// Now and then the screen changes under the finger.
void RandomPlayer::drag() {
    const auto& things = below(2) ? sight_.controls : sight_.pictures;
    const Point from = things.empty() ? anyPlace() : placeOn(*oneOf(things)), to = anyPlace();
    tell(format("drags from %.0f,%.0f to %.0f,%.0f", from.x, from.y, to.x, to.y));
    // Four drags in five are plain ones. The fifth is taken apart, so that the back key or a whole
    // second comes between touching and moving.
    if (below(5) > 0) return game_.drag(from, to, 0.1f);
    Director::shared().touchBegan(from);
    below(2) ? pressBack() : game_.pass(1);
    // Half of these end where they began, so the finger lifts from the old place on a screen that
    // may be new.
    const Point end = below(2) ? from : to;
    Director::shared().touchMoved(end);
    Director::shared().touchEnded(end);
}

void RandomPlayer::type() {
    const std::string& text = oneOf(texts);
    tell("types " + text.substr(0, 24));
    // Half the time he empties the box first, from its end since Backspace deletes to the left.
    // Otherwise, or when more than 30 characters were in it, the text joins what is there.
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
    // Time passes and the peer goes on stepping, but its hook leaves the judge out while this is
    // set. The judge is told of the gap before the program comes to the foreground again.
    isAway_ = true;
    game_.pass(seconds);
    isAway_ = false;
    judge_.lookAway();
    Director::shared().enterForeground();
}

void RandomPlayer::wait() {
    const int seconds = below(8) == 0 ? 20 : 2;
    tell(format("waits %d s", seconds));
    game_.pass(static_cast<float>(seconds));
}

// By chance alone he would seldom get to these. Whatever he has asked for before may
// still be on its way.
void RandomPlayer::runAnErrand() {
    // Up to three times back, with time for the screen to follow. If that doesn't uncover the
    // lobby, the step is spent on a control instead.
    for (int i = 0; i < 3 && !sight_.isBareLobby(); ++i) {
        pressBack();
        game_.pass(0.3f);
        look();
    }
    if (!sight_.isBareLobby()) return tapAControl();
    for (const Stop& stop : oneOf(errands)) {
        const auto* caption = std::get_if<std::string_view>(&stop);
        const Node* button = caption ? game_.find(*caption) : nullptr;
        // Not a failure: the button may be gone because an earlier errand has used it up, or a
        // slow answer hasn't brought it yet.
        if (caption && !button) return;
        // Worked out before the clicks, as the first may delete the button. One time in four a
        // second click follows at the same place.
        const Point place = button ? button->worldBox().center() : std::get<Point>(stop);
        for (int clicks = below(4) == 0 ? 2 : 1; clicks > 0; --clicks) {
            touch(place, caption ? std::string(*caption) : "a place");
            game_.pass(0.1f);
        }
        game_.pass(0.6f);
        look();
    }
}

void RandomPlayer::changeAccount() {
    if (store().m_bOfflineMode) return;
    tell("changes the account");
    ::changeAccount();
    game_.pass(1);
    const auto boxes = allShown<EditBox>();
    // A slow or refused change may not have brought the login form within the second, and then he
    // goes on with whatever is there.
    if (boxes.size() < 2 || !game_.shows("账号登录")) return;
    // The form's name and password are the last two boxes shown: of three, numbers 1 and 2 are
    // filled. The name may be that of the account he has just left.
    boxes[boxes.size() - 2]->setText(oneOf(friends));
    boxes.back()->setText("secret99");
    game_.tap("登录");
}

// As a sensible player would, so that hands come to their end.
void RandomPlayer::playOn() {
    CardPlayer& player = game_.player;
    tell("plays on");
    // Read once, so that all the questions below are answered from the same moment. The first that
    // fits wins, and a bid is anything from 0 to 3.
    const auto shown = game_.captions();
    const auto shows = [&](const char* caption) { return std::ranges::count(shown, caption) > 0; };
    if (shows("开始")) return game_.tap("开始");
    if (shows("提示")) return player.play();
    if (shows("3分")) return player.bid(below(4));
    if (shows("不叫") || shows("不抢") || shows("不加倍")) player.answer(below(2));
    // Also reached when nobody asks him anything: the time is for the others to play, and it keeps
    // the clock in playToTheEnd running.
    game_.pass(0.7f);
}

// Whatever went before, with good servers a hand comes to its result.
void RandomPlayer::playToTheEnd() {
    constexpr double longestHand = 900;
    // A line delayed for ever, or a server that takes no connections, could keep the hand from
    // ending and make the limit below a false alarm.
    endTroubles();
    // A copy, because look() overwrites top_. The loop ends as soon as something else is topmost,
    // be it the result or a pop-up.
    const std::string table = top_;
    for (const double start = clock::now(); top_ == table; look()) {
        if (clock::now() > start + longestHand) throw std::runtime_error("The hand doesn't end");
        playOn();
    }
    // Counted only if the hand really is over, not if he was merely led away. The key stands among
    // the class names, so seen() reports a finished hand like one more screen.
    if (game_.player.isOver()) ++seen_["result/" + table];
}

// ---- The servers' day ------------------------------------------------------

void RandomPlayer::loseConnection() {
    // Two times in three he can connect again at once; else the server stays away until a later
    // throw or endTroubles. The line is cut last, so that the next attempt already meets the new
    // state.
    game_.server.takesConnections = below(3) > 0;
    if (below(6) == 0) game_.host().answers["getnetworkstate"] = "0";
    tell(game_.server.takesConnections ? "loses the connection" : "loses the server");
    game_.server.hangUp();
}

void RandomPlayer::slowDown() {
    // 0 to 24 are half seconds, so 7 means 3.5 and the longest wait is 12; 25 means that no answer
    // comes at all.
    const int halves = below(26);
    const double seconds = halves == 25 ? GamePeer::never : halves * 0.5;
    tell(format("gets all answers %.1f s late", seconds));
    delayAll(seconds);
}

void RandomPlayer::refuse() {
    tell("is often refused, and finds rooms closed");
    // Each command but QUERY_USER is refused one time in three. The same dice choose his deeds, so
    // one command more or less changes everything he does afterwards.
    game_.server.refuses = [this](int command) { return command != command::QUERY_USER && below(3) == 0; };
    for (Room& room : game_.server.book<Tables>().rooms) room.isOpen = below(2);
}

// He hears of it when he is back.
void RandomPlayer::changeFortune() {
    // 50'000 stands twice and so comes twice as often as the others; the last number doesn't fit
    // into 32 bits.
    constexpr std::int64_t fortunes[] = {0, 150, 1100, 50'000, 50'000, 3'000'000, 9'000'000'000};
    Account& player = game_.server.player();
    player.chips = oneOf(fortunes);
    player.coupons = player.vouchers = below(2) * 500;
    player.signCards = below(3);
    // Emptied books let him sign in and collect rewards anew, however often he did so before.
    player.book<SignInBook>() = {};
    player.book<RankRewards>() = {};
    tell(format("comes back with %lld chips", player.chips));
    game_.server.hangUp();
}

void RandomPlayer::logInElsewhere() {
    tell("logs in on another phone");
    // Lifts a delay left by slowDown, or the message might still be waiting when the line is cut.
    // The web paths keep theirs.
    game_.server.lineDelay = 0;
    game_.server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));  // the body says nothing
    game_.server.hangUp();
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

// What has been silent for longer than anybody waits is hung up.
void RandomPlayer::delayAll(double seconds) {
    // Must look at the old delay before the next line replaces it.
    if (game_.server.lineDelay == GamePeer::never) game_.server.hangUp();
    game_.server.lineDelay = seconds;
    for (const char* path : webPaths) game_.server.web.delay(path, seconds);
}

// Undoes what loseConnection, slowDown and refuse have set, and has to grow with them. Chips and
// rewards stay as they are, being no trouble.
void RandomPlayer::endTroubles() {
    tell("has good servers");
    delayAll(0);
    game_.server.takesConnections = true;
    game_.server.refuses = [](int) { return false; };
    for (Room& room : game_.server.book<Tables>().rooms) room.isOpen = true;
    game_.host().answers.erase("getnetworkstate");
}

void RandomPlayer::rest() {
    endTroubles();
    const auto isQuiet = [this] { return game_.server.isQuiet() && !httpIsBusy(); };
    // An empty optional differs from every size, so there is at least one round. If 12 replies
    // become 14 during it, a second round starts from 14, and the loop ends when a round brings
    // none.
    for (std::optional<std::size_t> heard; heard != game_.server.replies().size();) {
        heard = game_.server.replies().size();
        game_.until(isQuiet);
        game_.pass(0.4f);
    }
    // Only now, with no answer under way, can the client's books be expected to agree with the
    // server's.
    judge_.compareBooks();
}

// ---- The way home ----------------------------------------------------------

// A hand that goes on may call him back to its table, so he tries more than once.
void RandomPlayer::goHome() {
    rest();
    for (int attempt = 0; attempt < 5; ++attempt) {
        if (!findLobby()) throw std::runtime_error("No way leads from " + top_ + " to the lobby");
        // Being in the lobby isn't enough: the notice must open on a tap, which shows that nothing
        // unseen swallows his touches. If it doesn't, ten seconds pass and he looks for the lobby
        // again.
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
    // Remembers the layer on which back was pressed last. If it is still topmost, he tries a tap,
    // and forgets it so that back gets another turn afterwards. Being weak, it can't mistake a new
    // layer at an old address for the one that is gone.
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
    judge_.watch();
    sight_ = Sight::now();
    if (sight_.layers.empty()) throw std::runtime_error("There is no screen");
    // Counts arrivals, not glances: as long as the same class stays topmost the number doesn't
    // grow.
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
        // A pop-up narrower on the screen than its own content has been scaled down, so its shape
        // needn't match the window. The screen itself gets no such pardon.
        const bool isShrunkToFit = layer != screen && size.width < layer->contentSize().width;
        if (liesAcross(size) == liesAcross(window) || isShrunkToFit) continue;
        throw std::runtime_error("The window lies the wrong way for " + classOf(*layer));
    }
}

// The list mustn't be empty, since oneOf divides by its size.
Node& RandomPlayer::seldomTried(const std::vector<Node*>& controls) {
    const auto triesOf = [&](const Node* control) -> int& {
        const Point place = control->worldBox().center();
        // Nodes come and go, so tries are kept by screen and by squares of 40 units. A centre at
        // 330,465 lies in column 8 and row 11 and adds 811 to the screen's name; neighbours in one
        // square share their count.
        return tries_[top_ +
                      std::to_string(static_cast<int>(place.x / 40) * 100 + static_cast<int>(place.y / 40))];
    };
    Node *one = oneOf(controls), *other = oneOf(controls);
    // Of two drawn at random the less tried one wins, and both may be the same. The first
    // reference survives the second lookup, because a std::map doesn't move its entries when it
    // grows.
    Node* chosen = triesOf(one) <= triesOf(other) ? one : other;
    ++triesOf(chosen);
    return *chosen;
}

Point RandomPlayer::anyPlace() {
    const auto [width, height] = Director::shared().windowSize();
    // Braces evaluate from left to right, so width and height always take their throws in the same
    // order, whatever the compiler.
    return {static_cast<float>(below(static_cast<std::size_t>(width))),
            static_cast<float>(below(static_cast<std::size_t>(height)))};
}

// No finger reaches beyond the window.
Point RandomPlayer::placeOn(const Node& node) {
    const Rect box = node.worldBox();
    // From 0.10 to 0.90 of the box, thrown separately for each direction, so the outermost edge is
    // left out.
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
    // Read once, at the first deed in the process.
    static const bool isAloud = std::getenv("RANDOM_PLAYER_ALOUD") != nullptr;
    story_.push_back(format("%8.2f  %s: %s\n", clock::now(), top_, deed));
    if (isAloud) std::cerr << story_.back();
    // A long run keeps only its last 40 deeds, those that led to the failure.
    if (story_.size() > 40) story_.pop_front();
}

std::string RandomPlayer::story() const {
    return std::accumulate(story_.begin(), story_.end(), std::string());
}
