// The buttons, scores and signs that a table opens with.

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GameType.h"
#include "Layout.h"
#include "QuickToBuyLayer.h"
#include "Statistical.h"
#include "TableControls.h"
#include "TableHeights.h"
#include "Utility.h"
#include "engine/Action.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// Places by seat: right, own, left.
using Places = std::array<Point, TableSeats::count>;
constexpr Places bubblePlaces{{{924, 486}, {210, 270}, {210, 486}}};
constexpr Places readyPlaces{{{911, 441}, {222, 211}, {222, 441}}};
// The player's own entry is empty because buildSigns() makes no robot for him.
constexpr Places robotPlaces{{{1046, 480}, {}, {88, 480}}};
constexpr Places offlinePlaces{{{1047, 438}, {85, 199}, {85, 438}}};

constexpr Point rechargeAt{1050, 322};  // below a shown hand

constexpr Color scoreColor{166, 237, 255}, tournamentColor{98, 207, 254};
constexpr Size scoreBox{65, 26};
struct ScoreTexts {
    VornText scoreCaption, score, timesCaption, times;
};
// Two lines, 25 apart, with each value 63 to the right of its caption.
constexpr ScoreTexts scoreTexts{
    {"Difen", scoreColor, "Arial Bold", 19, scoreBox, {543, 587}},
    {"", scoreColor, "Arial Bold", 19, scoreBox, {606, 587}},
    {"Beishu", scoreColor, "Arial Bold", 19, scoreBox, {543, 562}},
    {"", scoreColor, "Arial Bold", 19, scoreBox, {606, 562}},
};
// Everything stands on one line here, with each value 53 to the right of its caption: 543 and 596,
// then 643 and 696.
constexpr ScoreTexts tournamentScoreTexts{
    {"Jishu", tournamentColor, "Arial Bold", 19, scoreBox, {543, 562}},
    {"", white, "Arial Bold", 19, scoreBox, {596, 562}},
    {"Beishu", tournamentColor, "Arial Bold", 19, scoreBox, {643, 562}},
    {"", white, "Arial Bold", 19, scoreBox, {696, 562}},
};

// The offline signs lie over the clock. clockZ also serves the button that ends auto-play, to lift
// it over the veil.
constexpr int clockZ = 100, offlineZ = 102;

constexpr int waitingDots = 3;

}  // namespace

bool TableControls::init() {
    if (!Layer::init()) return false;
    // The menu has to exist before the build methods below and before an heir adds buttons of its
    // own.
    buttons_ = Menu::create();
    // The header comes before the top buttons and the score, since both choose their layout by
    // whether header_ is set.
    if (isTournament(store().m_nGameType)) {
        header_ = TournamentHeader::create([this](bool shown) {
            // The table is looked up when the header reports, not when the callback is made, so
            // MySetParent() may be called after init().
            if (table_) table_->changeheadcallback(shown);
        });
        addChild(header_);
    }
    buildTopButtons();
    buildScore();
    buildSigns();
    buildAutoPlay();
    if (store().m_bOfflineMode) {
        buildStart();
    } else {
        buildRecharge();
    }
    // ReSelect is not built, so enabling it has no effect. The seat is read at the time of the
    // tap, because the server may number the player differently by then.
    addButtons(
        actions_,
        {{Pass, ButtonRow::Blue, "doudizhu/bn_GamePlay_Pass_", 328, [this] { sendPass(ownSeat()); }},
         {Hint, ButtonRow::Blue, "doudizhu/bn_GamePlay_Prompt_", 568, [this] { onClickPrompt(); }},
         {Play, ButtonRow::Gold, "doudizhu/bn_GamePlay_OutCard_", 809, [this] { onClickPlayCard(); }}});
    // These look the buttons up by name and throw for a missing one, so they have to follow
    // addButtons().
    actions_.takeQuickTaps(Hint);
    actions_.setHarmless(Pass);
    addChild(buttons_);
    return true;
}

void TableControls::buildTopButtons() {
    const auto add = [this](const std::string& picture, Point place, auto tapped) {
        auto* button = CMenuItemCombineButton::create(picture + "_s01.png", picture + "_s01.png",
                                                      picture + "_s03.png", [tapped](auto*) { tapped(); });
        button->setPosition(place);
        buttons_->add(button);
        return button;
    };
    add("bn_Hall_Back", {788, 577}, [this] { onBack(); });
    // A tournament table keeps just the back button. chat_ and counterButton_ stay null there,
    // which is why the methods that use them test them first.
    if (header_) return;

    chat_ = add("bn_GamePlay_ChatTexas", {347, 575}, [this] {
        if (table_) table_->onShowChat();
    });
    // Offline the chat stays disabled for good, as SetChatBtnEnable() ignores calls in that mode.
    chat_->setEnabled(!store().m_bOfflineMode);
    counterButton_ = add("doudizhu/bn_GamePlayDUV_JiPaiQi", {435, 575}, [this] { onShowJipaiqi(); });
    add("doudizhu/bn_MainMenu_Settings", {697, 576}, [this] {
        if (table_) table_->onShowSettings();
    });
}

void TableControls::buildScore() {
    const ScoreTexts& texts = header_ ? tournamentScoreTexts : scoreTexts;
    const auto add = [this](const VornText& record) {
        auto* label = makeText(record);
        // The fixed box with left alignment keeps the start of a number in place as it grows
        // longer.
        label->setBox(record.box, Align::Left, VAlign::Center);
        addChild(label);
        return label;
    };
    add(texts.scoreCaption);
    score_ = add(texts.score);
    add(texts.timesCaption);
    times_ = add(texts.times);
    // Both calls write to the labels made above. They also reach the heir's baseScore() and
    // SetBeiShu(), which therefore have to work while init() is still running.
    SetDiFen(0);
    SetBeiShu(1);
}

Sprite* TableControls::addHidden(std::string_view picture, Point place) {
    auto* sprite = Sprite::create(picture);
    sprite->setPosition(place);
    sprite->setVisible(false);
    addChild(sprite);
    return sprite;
}

void TableControls::buildSigns() {
    waiting_ = addHidden("doudizhu/img_GamePlay_WaitOtherUser_DUV.png", {568, 202});
    // The dots stand 10, 20 and 30 to the right of the picture's edge. ShowWaitOtherUser() takes
    // every child of waiting_ for a dot, so nothing else may be added to it.
    for (int i = 1; i <= waitingDots; ++i) {
        auto* dot = Sprite::create("doudizhu/img_GamePlay_WaitOtherUser_Dot_DUV.png");
        dot->setPosition({waiting_->contentSize().width + 10.0f * static_cast<float>(i),
                          dot->contentSize().height / 2 + 2});
        waiting_->addChild(dot);
    }
    noCard_ = addHidden("doudizhu/img_GamePlay_NoCardCanOut_DUV.png", {568, 101});
    for (int seat = 0; seat < TableSeats::count; ++seat) {
        bubbles_[seat] = addHidden(seat == TableSeats::right ? "doudizhu/img_GamePlay_tip0_bg.png"
                                                             : "doudizhu/img_GamePlay_tip1_bg.png",
                                   bubblePlaces[seat]);
        offline_[seat] = addHidden("img_GamePlay_OffLine_DUV.png", offlinePlaces[seat]);
        offline_[seat]->setZ(offlineZ);
        // The player's own entries in ready_ and robots_ stay null from here on, so code that goes
        // through all seats has to test them.
        if (seat == TableSeats::me) continue;
        ready_[seat] = addHidden("doudizhu/img_GamePlay_PrepareDUV.png", readyPlaces[seat]);
        robots_[seat] = addHidden("img_Trusteeshiping_DUV.png", robotPlaces[seat]);
    }
    // It needs no place yet: ShowTiming() moves it to a portrait before showing it.
    turnLight_ = addHidden("doudizhu/img_GamePlay_TurnLight.png", {});
    addChild(clock_ = TurnClock::create(), clockZ);

    counter_ = RestCardView::create();
    counter_->setPosition({568, 45});
    counter_->setVisible(false);
    addChild(counter_);
}

void TableControls::buildAutoPlay() {
    autoPlayVeil_ = addHidden("img_Trusteeshipbeijin_DUV.png", {568, 99});
    // 120 of 255 is a little under half, so the hand can still be seen through the veil.
    autoPlayVeil_->setOpacity(120);
    // The tap just asks the table to end auto-play. Veil and button stay until
    // TrusteeshipTurnoff() is called.
    auto* end = makeButton({"bn_Trusteeshipbtn_DUV_s01.png", "", "", {568, 97}}, [this](auto*) {
        if (table_) table_->MyEndTrusteeship();
    });
    // The button has a menu of its own, so it can be shown and hidden apart from the other buttons
    // and lie above the veil.
    addChild(autoPlayEnd_ = Menu::create({end}), clockZ);
    showAutoPlay(false);
}

void TableControls::buildStart() {
    startButton_ = ButtonRow::make(ButtonRow::Gold, "doudizhu/bn_GamePlay_Start_", [this] { start(); });
    startButton_->setPosition({568, 146});
    buttons_->add(startButton_);

    auto* ground = makeImage({"img_GamePlay_danjitishi_bg.png", {568, 485}});
    auto* tip = makeText({"", {46, 208, 255}, "Arial", 25});
    // The random number completes the key of the text: 2 gives "danjitishi_2". Every number that
    // can be drawn needs a text in each language.
    tip->setText(localized(format("danjitishi_%d", chance::number(1, 3))));
    // The place is relative to the ground picture, whose child the tip becomes, so half its size
    // is its centre.
    tip->setPosition({ground->contentSize().width / 2, ground->contentSize().height / 2});
    ground->addChild(tip);
    // start() hides the ground, and the tip goes with it.
    addChild(startTip_ = ground);
}

void TableControls::buildRecharge() {
    auto* picture = Sprite::create("quendal/chongzhi.png");
    auto* halo = makeImage({"quendal/chongzhicircle.png", {30, 32}});
    halo->runAction(pulse(1));
    // The negative order puts the halo behind the picture.
    picture->addChild(halo, -1);
    auto* button = PictureItem::create(picture, nullptr, nullptr, [this](auto*) {
        Statistical::AddUpACountevent(std::string(rechargeEvent()));
        // The offer goes to the parent, so that its height counts among the table's own layers and
        // not within the controls. The layer has to have a parent by the time of a tap.
        parent()->addChild(QuickToBuyLayer::createForTopUp(), heights::offer);
    });
    button->setPosition(rechargeAt);
    buttons_->add(button);
}
