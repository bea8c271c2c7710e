/*
 * Builds the two pages that a room can show, one to sign up and one to wait, on a common base with
 * prizes, rules and a button. The base's init does the shared part, and the waiting page adds its
 * count after it. Every press goes through press(), where the guard decides whether the callback
 * given at creation runs.
 */
#include "CompetitionPages.h"

#include "addFitted.h"

using namespace engine;
using tournament::Room;
using tournament::text;

namespace {

constexpr float titleBarBottom = 566;
constexpr VornImage ground{"competition/img_cpt_duv_bg.png", {568, 320}};
constexpr VornImage panel{"competition/img_cpt_duv_signup_bg.png", {568, 290}};
constexpr Point buttonAt{830, 102};

constexpr Color yellow{255, 255, 0};
// The left end of each prize line and its colour, from the first place down.
constexpr struct {
    Point left;
    Color color;
} rewardLines[] = {{{420, 443}, yellow}, {{420, 400}, yellow}, {{420, 356}, {114, 205, 240}}};
constexpr Size rewardBox{200, 32};

constexpr VornText rules{"", {114, 205, 240}, "Arial", 24, {360, 250}, {840, 392}};

constexpr VornText whenFull{"duvCPTRoomListRenmaikaisai", white, "Arial", 28, {}, {830, 174}};
constexpr VornText count{"", yellow, "Arial Bold", 42, {200, 56}, {830, 222}};

}  // namespace

bool CompetitionPage::init(const Room& room, const std::string& buttonTitle, std::function<void()> pressed) {
    if (!ModalLayer::init()) return false;
    pressed_ = std::move(pressed);
    addChild(makeImage(ground));
    auto* sheet = makeImage(panel);
    addChild(sheet);
    // The sheet becomes the area that SignUpForTouch tests a point against.
    setPanel(sheet);
    addChild(tournament::makeButton("competition/btn_CPT_DUV_SignUp.png", buttonTitle, buttonAt,
                                    [this] { press(); }));
    // A closed room still has a complete page with its button, just without prizes and rules, so
    // this counts as success.
    if (room.m_nClosed) return true;
    addRewards(room);
    addRules(room);
    return true;
}

void CompetitionPage::addRewards(const Room& room) {
    // Stops at the shorter of the two: 2 prizes fill 2 lines, and of 5 prizes the first 3 are
    // shown.
    for (std::size_t place = 0; place < std::size(rewardLines) && place < room.m_vecRewards.size(); ++place) {
        auto* line =
            FittedLabel::create(tournament::rewardText(room.m_vecRewards[place]), 25, rewardBox, Align::Left);
        line->setColor(rewardLines[place].color);
        // Anchored at the left middle, so the lines all begin at x = 420 whatever their length.
        line->setAnchor({0, 0.5f});
        line->setPosition(rewardLines[place].left);
        addChild(line);
    }
}

void CompetitionPage::addRules(const Room& room) {
    // The third rule reads two values. Resizing a copy makes sure that both exist, with default
    // ones for those that the room lacks, and leaves the room as it is.
    auto third = room.m_vecRuleThreeArgs;
    third.resize(2);
    const std::string lines = text("duvCPTRoomListKaisaiShijian") + text("duvCPTRoomListJishi") + '\n' +
                              text("duvCPTRoomListBaomingTiaojian") + std::to_string(room.m_llSignUpFee) +
                              text("duvCPTRoomListJindou") + '\n' + text("duvCPTRoomListBisaiGuize") + '\n' +
                              text("duvCPTRoomListGuizeOne", room.m_nPlayersToStart) + '\n' +
                              text("duvCPTRoomListGuizeTwo", room.m_nRuleTwoArg) + '\n' +
                              text("duvCPTRoomListGuizeThree", third[0], third[1]);
    addFitted(*this, rules, lines, Align::Left);
}

// Claims touches below the title bar and lets go of those on it: y = 300 is taken, y = 570 is left
// to the hall.
bool CompetitionPage::ccTouchBegan(const Touch& touch) { return touch.location.y < titleBarBottom; }

void CompetitionPage::press() {
    // The button and OnExitTournament share this guard, so together they cannot leave twice within
    // a second.
    if (guard_.accepts()) pressed_();
}

CompetitionSignUp* CompetitionSignUp::create(const Room& room, std::function<void()> signUp) {
    return make<CompetitionSignUp>(room, "competition/img_cpt_duv_signup_btn_title.png", std::move(signUp));
}

CompetitionWaitingStart* CompetitionWaitingStart::create(const Room& room, std::function<void()> leave) {
    return make<CompetitionWaitingStart>(room, std::move(leave));
}

bool CompetitionWaitingStart::init(const Room& room, std::function<void()> leave) {
    if (!CompetitionPage::init(room, "competition/img_cpt_duv_tuisai_btn_title.png", std::move(leave)))
        return false;
    // count_ stays null from here on, which UpdateWaitingPersonNum allows for.
    if (room.m_nClosed) return true;
    // Has to be set before the first update, which prints it.
    needed_ = room.m_nPlayersToStart;
    addChild(makeText(whenFull));
    count_ = addFitted(*this, count);
    UpdateWaitingPersonNum();
    return true;
}

// Reads the count afresh from the store, so it can be called after any change there. With 3 needed
// it shows "2/3" for two players and "0/3" while there is no current tournament.
void CompetitionWaitingStart::UpdateWaitingPersonNum() {
    const auto& game = store().m_CurrentTournament;
    if (count_) count_->setText(format("%d/%d", game ? game->m_nPlayerCount : 0, needed_));
}
