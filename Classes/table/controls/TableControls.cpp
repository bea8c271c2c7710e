#include "TableControls.h"

#include <limits>

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "GameType.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "OwnHand.h"
#include "QuickToBuyLayer.h"
#include "Statistical.h"
#include "Utility.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// Places by seat: right, own, left.
using Places = std::array<Point, TableSeats::count>;
constexpr Places portraits{{{1046, 479}, {88, 267}, {88, 479}}};
constexpr Places clockPlaces{{{928, 460}, {568, 335}, {211, 460}}};
constexpr Places bubblePlaces{{{924, 486}, {210, 270}, {210, 486}}};
constexpr Places actionPlaces{{{921, 494}, {211, 276}, {211, 494}}};
constexpr Places readyPlaces{{{911, 441}, {222, 211}, {222, 441}}};
constexpr Places rolePlaces{{{1096, 487}, {37, 278}, {37, 487}}};
constexpr Places robotPlaces{{{1046, 480}, {}, {88, 480}}};
constexpr Places offlinePlaces{{{1047, 438}, {85, 199}, {85, 438}}};
// The clock steps aside for what an opponent has just said.
constexpr Places clockSteps{{{-110, 20}, {}, {110, 20}}};

constexpr Point rechargeAt{1050, 322};  // below a shown hand

constexpr Color scoreColor{166, 237, 255}, tournamentColor{98, 207, 254};
constexpr Size scoreBox{65, 26};
struct ScoreTexts {
    VornText scoreCaption, score, timesCaption, times;
};
constexpr ScoreTexts scoreTexts{
    {"Difen", scoreColor, "Arial Bold", 19, scoreBox, {543, 587}},
    {"", scoreColor, "Arial Bold", 19, scoreBox, {606, 587}},
    {"Beishu", scoreColor, "Arial Bold", 19, scoreBox, {543, 562}},
    {"", scoreColor, "Arial Bold", 19, scoreBox, {606, 562}},
};
constexpr ScoreTexts tournamentScoreTexts{
    {"Jishu", tournamentColor, "Arial Bold", 19, scoreBox, {543, 562}},
    {"", white, "Arial Bold", 19, scoreBox, {596, 562}},
    {"Beishu", tournamentColor, "Arial Bold", 19, scoreBox, {643, 562}},
    {"", white, "Arial Bold", 19, scoreBox, {696, 562}},
};

constexpr int clockZ = 100, offlineZ = 102, roleZ = 500, offerZ = 9999,
              questionZ = std::numeric_limits<int>::max();

constexpr int waitingDots = 3;

bool isSeat(int seat) { return TableSeats::isSeat(seat); }

}  // namespace

int TableControls::ownSeat() { return store().m_MyUserInfo.m_nSeatID; }

// ---- Building --------------------------------------------------------------

bool TableControls::init() {
    if (!Layer::init()) return false;
    buttons_ = Menu::create();
    if (isTournament(store().m_nGameType)) {
        header_ = TournamentHeader::create([this](bool shown) {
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
    addButtons(
        actions_,
        {{Pass, ButtonRow::Blue, "doudizhu/bn_GamePlay_Pass_", 328, [this] { sendPass(ownSeat()); }},
         {Hint, ButtonRow::Blue, "doudizhu/bn_GamePlay_Prompt_", 568, [this] { onClickPrompt(); }},
         {Play, ButtonRow::Gold, "doudizhu/bn_GamePlay_OutCard_", 809, [this] { onClickPlayCard(); }}});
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
    if (header_) return;

    chat_ = add("bn_GamePlay_ChatTexas", {347, 575}, [this] {
        if (table_) table_->onShowChat();
    });
    chat_->setEnabled(!store().m_bOfflineMode);
    add("doudizhu/bn_GamePlayDUV_JiPaiQi", {435, 575}, [this] { onShowJipaiqi(); });
    add("doudizhu/bn_MainMenu_Settings", {697, 576}, [this] {
        if (table_) table_->onShowSettings();
    });
}

void TableControls::buildScore() {
    const ScoreTexts& texts = header_ ? tournamentScoreTexts : scoreTexts;
    const auto add = [this](const VornText& record) {
        auto* label = makeText(record);
        label->setBox(record.box, Align::Left, VAlign::Center);
        addChild(label);
        return label;
    };
    add(texts.scoreCaption);
    score_ = add(texts.score);
    add(texts.timesCaption);
    times_ = add(texts.times);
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
        if (seat == TableSeats::me) continue;
        ready_[seat] = addHidden("doudizhu/img_GamePlay_PrepareDUV.png", readyPlaces[seat]);
        robots_[seat] = addHidden("img_Trusteeshiping_DUV.png", robotPlaces[seat]);
    }
    turnLight_ = addHidden("doudizhu/img_GamePlay_TurnLight.png", {});
    addChild(clock_ = TurnClock::create(), clockZ);

    counter_ = RestCardView::create();
    counter_->setPosition({568, 45});
    counter_->setVisible(false);
    addChild(counter_);
}

void TableControls::buildAutoPlay() {
    autoPlayVeil_ = addHidden("img_Trusteeshipbeijin_DUV.png", {568, 99});
    autoPlayVeil_->setOpacity(120);
    auto* end = makeButton({"bn_Trusteeshipbtn_DUV_s01.png", "", "", {568, 97}}, [this](auto*) {
        if (table_) table_->MyEndTrusteeship();
    });
    addChild(autoPlayEnd_ = Menu::create({end}), clockZ);
    showAutoPlay(false);
}

void TableControls::buildStart() {
    startButton_ = ButtonRow::make(ButtonRow::Gold, "doudizhu/bn_GamePlay_Start_", [this] { start(); });
    startButton_->setPosition({568, 146});
    buttons_->add(startButton_);

    auto* ground = makeImage({"img_GamePlay_danjitishi_bg.png", {568, 485}});
    auto* tip = makeText({"", {46, 208, 255}, "Arial", 25});
    tip->setText(localized(format("danjitishi_%d", chance::number(1, 3))));
    tip->setPosition({ground->contentSize().width / 2, ground->contentSize().height / 2});
    ground->addChild(tip);
    addChild(startTip_ = ground);
}

void TableControls::buildRecharge() {
    auto* picture = Sprite::create("quendal/chongzhi.png");
    auto* halo = makeImage({"quendal/chongzhicircle.png", {30, 32}});
    halo->runAction(pulse(1));
    picture->addChild(halo, -1);
    auto* button = PictureItem::create(picture, nullptr, nullptr, [this](auto*) {
        Statistical::AddUpACountevent(std::string(rechargeEvent()));
        parent()->addChild(QuickToBuyLayer::createForTopUp(), offerZ);  // over all of the table
    });
    button->setPosition(rechargeAt);
    buttons_->add(button);
}

// ---- The player's turn -----------------------------------------------------

void TableControls::ShowAllActionBtn(bool show) {
    actions_.show(show);
    for (const ActionButton button : {Pass, Hint, Play}) SetActionBtnEnable(button, button != Play);
}

void TableControls::onClickPrompt() {
    if (!table_) return;
    const bool again = std::exchange(m_bPromptPressed, true);
    const bool found = table_->hand().AutoSelectCard(table_->lastPlay(), again);
    SetActionBtnEnable(Play, found);
    if (!found && !again) sendPass(ownSeat());
}

void TableControls::onClickPlayCard() {
    if (table_) sendPlay(ownSeat(), table_->hand().GetSelectedCard());
}

void TableControls::CheckToDecideShowoCardCanOut() {
    if (!table_ || m_bPromptPressed) return;
    if (!table_->hand().CheckHasCardToOut(table_->lastPlay())) ShowNoCardCanOut(true);
}

void TableControls::ShowNoCardCanOut(bool show) {
    if (show == noCard_->isVisible()) return;  // the hand may be blocked for another reason
    noCard_->setVisible(show);
    if (table_) table_->hand().SetCardCanBeSelect(!show);
}

void TableControls::AutoPlayLastOneCard() {
    if (!table_ || table_->hand().GetMyRestCardNo() != 1) return;
    ShowAllActionBtn(false);
    HideTiming();
    scheduleOnce("last card", 0.1f, [this] { Time2PlayLastOneCard(); });
}

void TableControls::Time2PlayLastOneCard() {
    if (!table_ || table_->hand().GetMyRestCardNo() != 1) return;
    if (table_->hand().AutoSelectCard(table_->lastPlay(), false)) {
        onClickPlayCard();
    } else {
        sendPass(ownSeat());
    }
    HideTiming();
}

void TableControls::ShowTiming(int seat, int seconds, bool label) {
    HideTiming();
    if (!isSeat(seat)) return;
    turnLight_->setPosition(portraits[seat]);
    turnLight_->setVisible(true);
    clockSeat_ = seat;
    if (!store().m_bOfflineMode) clock_->start(clockPlace(), seconds, label);
}

Point TableControls::clockPlace() const {
    return clockPlaces[clockSeat_] + (clockSeat_ == actionSeat_ ? clockSteps[clockSeat_] : Point{});
}

void TableControls::HideTiming() {
    turnLight_->setVisible(false);
    clock_->stop();
}

// ---- Signs at the seats ----------------------------------------------------

void TableControls::showAction(int seat, std::string_view picture) {
    removeAction();
    if (!isSeat(seat) || picture.empty()) return;
    bubbles_[seat]->setVisible(true);
    addChild(action_ = makeImage({picture, actionPlaces[seat]}));
    actionSeat_ = seat;
    clock_->setPosition(clockPlace());
}

void TableControls::removeAction() {
    if (!action_) return;
    action_->removeFromParent();
    action_ = nullptr;
    actionSeat_ = -1;
    clock_->setPosition(clockPlace());
    hideBubbles();
}

void TableControls::hideBubbles() {
    for (const auto& bubble : bubbles_) bubble->setVisible(false);
}

void TableControls::ShowPrepareSP(int seat, bool show) {
    if (isSeat(seat) && ready_[seat]) ready_[seat]->setVisible(show);
}

void TableControls::HideAllPrepareSP() {
    for (int seat = 0; seat < TableSeats::count; ++seat) ShowPrepareSP(seat, false);
}

void TableControls::CreateAllRoleImg(int landlordSeat) {
    DeleteAllRoleImg();
    for (int seat = 0; seat < TableSeats::count; ++seat) {
        roles_[seat] = makeImage({seat == landlordSeat ? "doudizhu/img_GamePlay_Role_DiZhu.png"
                                                       : "doudizhu/img_GamePlay_Role_farmer.png",
                                  rolePlaces[seat]});
        addChild(roles_[seat], roleZ, landlordSeat);
    }
}

void TableControls::DeleteAllRoleImg() {
    for (auto& role : roles_) {
        if (role) role->removeFromParent();
        role = nullptr;
    }
}

void TableControls::showAutoPlay(bool on) {
    autoPlayVeil_->setVisible(on);
    autoPlayEnd_->setVisible(on);
}

void TableControls::AddOtherTrusteeshipImg(int seat) {
    if (isSeat(seat) && robots_[seat]) robots_[seat]->setVisible(true);
}

void TableControls::DelOtherTrusteeshipImg(int seat) {
    for (const int opponent : TableSeats::opponents) {
        if (seat == opponent || seat == bothOpponents) robots_[opponent]->setVisible(false);
    }
}

// ---- Around the hand -------------------------------------------------------

void TableControls::ShowStartBtn(bool show) {
    if (startButton_) startButton_->setVisible(show);
}

void TableControls::start() {
    sendReady(ownSeat());
    startTip_->setVisible(false);
    store().getLocalDataInfoxml();
    post(NOTIFICATION_SINGLEGAMES_TRANSMIT_VALUE);
}

void TableControls::ShowWaitOtherUser(bool show) {
    waiting_->setVisible(show);
    unschedule("dots");
    const auto showDots = [this](std::size_t count) {
        const auto& dots = waiting_->children();
        for (std::size_t i = 0; i < dots.size(); ++i) dots[i]->setVisible(i < count);
    };
    showDots(0);
    if (!show) return;
    schedule("dots", 0.3f, [showDots, shown = std::size_t{0}](float) mutable {
        shown = (shown + 1) % (waitingDots + 1);
        showDots(shown);
    });
}

void TableControls::SetChatBtnEnable(bool enabled) {
    if (chat_ && !store().m_bOfflineMode) chat_->setEnabled(enabled);
}

void TableControls::SetDiFen(int points) {
    score_->setText(Utility::GetSimpleNum(product(baseScore(), points == 0 ? 1 : points)));
}

void TableControls::CheckDiFenShow() {
    if (score_->text() == "0") SetDiFen(0);
}

void TableControls::SetBeiShu(int times) { times_->setText(Utility::GetSimpleNum(times)); }

void TableControls::onShowJipaiqi() {
    const bool show = !IsJiPaiQiShown();
    if (show) Statistical::AddUpACountevent("showjipaiqiddzclick");
    ShowJiPaiQi(show);
}

void TableControls::changeheadcallback(bool shown) {
    if (header_) header_->showStatus(shown);
}

void TableControls::ShowRank(int place, int players) {
    if (header_) header_->showRank(place, players);
}

void TableControls::ShowRoom(std::string_view text) {
    if (header_) header_->showRoom(text);
}

// ---- Leaving ---------------------------------------------------------------

void TableControls::onBack() {
    auto* box = CDoraMsgBox::create(MSGBOX_QUIT, localized("Info"), localized("Exit, Are you sure?"));
    box->setOKCallBack([this](auto*) { leave(); });
    question_.show(box, parent(), questionZ);
}

void TableControls::leave() {
    if (!table_) return;
    if (!store().m_bOfflineMode) {
        table_->onGotoHall();
    } else if (store().m_bOfflineFromLogin) {
        table_->onGotoLogin();
    } else {
        table_->onGotoMainMenu();
    }
}

// ---- What no table of this edition asks for --------------------------------

void TableControls::ShowOffLineSp(int seat, bool show) {
    if (isSeat(seat)) offline_[seat]->setVisible(show);
}

void TableControls::HideAllOffLineSp() {
    for (const auto& mark : offline_) mark->setVisible(false);
}

void TableControls::ShowTrusteeshipbeijin(bool show) {
    if (!autoPlayEnd_->isVisible()) autoPlayVeil_->setVisible(show);
}

void TableControls::DeleteARoleImg(int landlordSeat) {
    for (auto& role : roles_) {
        if (role && role->tag() == landlordSeat) return std::exchange(role, nullptr)->removeFromParent();
    }
}

void TableControls::onShowDrivingTrusteeship() {
    if (table_) table_->DrivingTrusteeship();
}

void TableControls::onClickReSelect() {
    if (table_) table_->hand().UnSelectAllCard();
    SetActionBtnEnable(Play, false);
}
