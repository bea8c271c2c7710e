/*
 * Shows the lucky wheel and plays its spins. The start button sends a request through CA, which
 * books the answer before this layer hears of it; the layer then turns the disc to a sector that
 * matches the win, shows the win and returns to rest. While spin_ is set, no other spin can start:
 * onSpinResponse() sets it, turn() advances it and endSpin() clears it. In automatic mode
 * endSpin() starts the next round. A refusal or a silent server skips the turning and frees the
 * button.
 */
#include "CWheelGameLayer.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <string>

#include "Amount.h"
#include "AudioManager.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Commands.h"
#include "NotificationNames.h"
#include "Questions.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "needServer.h"
#include "uiutil.h"

using namespace engine;
using Kind = WheelReward::Kind;

namespace {

constexpr float dim = 120, winDim = 150;
constexpr int winZ = 20;
constexpr float winSeconds = 2;
// A full round of the lamps takes 360 / 18 = 20 steps, or 8 seconds.
constexpr float lightSeconds = 0.4f, lightStep = 18;  // one lamp further
constexpr Point tickShift{-2, -4};

// The wheel aims this far into a sector, and may stop up to six degrees early.
constexpr float sectorDegrees = 360.0f / wheelSectors, nearestAim = 5, farthestAim = 31;

constexpr std::int64_t wan = 10'000;

std::string moneyText(std::int64_t amount) {
    // The division drops the rest: 9,999 is written out, while 25,000 becomes 2 and the word for
    // ten thousand.
    return amount < wan ? std::to_string(amount) : std::to_string(amount / wan) + localized("wheel wan");
}

float randomBetween(float least, float most) {
    return std::uniform_real_distribution(least, most)(chance::generator());
}

std::int32_t largest(const std::vector<WheelReward>& sectors, Kind kind) {
    // Stays 0 when no sector has this kind.
    std::int32_t amount = 0;
    for (const WheelReward& sector : sectors) {
        if (sector.kind == kind) amount = std::max(amount, sector.amount);
    }
    return amount;
}

// Somewhere in the first sector that carries the win; 0 when none does.
float aimAt(const std::vector<WheelReward>& sectors, const WheelWin& win) {
    const auto found = std::ranges::find_if(sectors, [&](const WheelReward& sector) {
        // Sectors of amount 0 must be left out: a win of chips alone has 0 vouchers, which would
        // match an empty voucher sector.
        return sector.amount != 0 && ((sector.kind == Kind::chips && sector.amount == win.chips) ||
                                      (sector.kind == Kind::vouchers && sector.amount == win.vouchers));
    });
    if (found == sectors.end()) return 0;
    // On the built-in wheel a win of 20,000 chips is found at index 5, so the aim lies between 5 *
    // 36 + 5 = 185 and 180 + 31 = 211 degrees.
    return sectorDegrees * static_cast<float>(found - sectors.begin()) +
           randomBetween(nearestAim, farthestAim);
}

// The amount over its icon, around the node's origin.
Node* makePrize(const WheelReward& sector, const WheelLayout& layout) {
    auto* prize = Node::create();
    const std::string& digits = layout.g_Sprite_Wheel_Num.image;
    // The two halves of this point are used apart: x as the width of one digit, y as the height of
    // the word and of short amounts.
    const auto [digitWidth, y] = layout.g_ptHasWanWord;
    if (sector.amount < wan) {
        CA::createNum({digits, {0, y}}, sector.amount, *prize);
    } else {
        CA::createNum({digits, layout.g_ptHasWan}, sector.amount / wan, *prize);
        const auto count = static_cast<float>(std::to_string(sector.amount / wan).size());
        // The word follows the digits: 1,000,000 is drawn as 100, and its three digits put the
        // word 3 / 2 + 1 = 2.5 digit widths to the right of the number's position.
        const float x = layout.g_ptHasWan.x + (count / 2 + 1) * digitWidth;
        CA::createSprite({layout.g_Sprite_Wheel_Wan.image, {x, y}}, prize);
    }
    if (sector.kind == Kind::chips) CA::createSprite(layout.g_Sprite_Wheel_Chip, prize);
    if (sector.kind == Kind::vouchers) CA::createSprite(layout.g_Sprite_Wheel_Exchange, prize);
    return prize;
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

CWheelGameLayer* CWheelGameLayer::create() { return make<CWheelGameLayer>(); }

bool CWheelGameLayer::init() {
    CA* wheel = CA::shareCA();
    // The layer can't be built without an instance whose layout is whole, since the parts below
    // take their places from it.
    if (!wheel || !wheel->layout().isWhole || !ModalLayer::init(usualPriority, dim)) return false;
    setClosesOnBackKey();
    if (!wheel->isWheel()) wheel->GetLocalWheel();
    // A copy, so that a new wheel from the server can't change the prizes under an open disc.
    // aimAt() searches the same copy, which keeps the aim in line with what is drawn.
    sectors_ = wheel->sectors();

    // The order counts: addPrizes() hangs its nodes on the disc from addWheel(), and showChips()
    // writes to the label from addDescription().
    addWheel(wheel->layout());
    addPrizes(wheel->layout());
    addDescription(wheel->layout());
    addWinPanel(wheel->layout());
    showChips();

    observe(this, NOTIFICATION_ROULETTE_START_WHEEL_RESPONSE, [this](const Payload&) { onSpinResponse(); });
    observe(this, NOTIFICATION_NOT_ANSWERED, [this](const Payload& answer) {
        // This notification serves other commands as well, so the number is checked.
        if (answer.number() == command::answerTo(command::START_WHEEL)) onNoResponse();
    });
    for (const auto name : {NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_PAYSUCCEEDED}) {
        observe(this, name, [this](const Payload&) { showChips(); });
    }
    return true;
}

void CWheelGameLayer::addWheel(const WheelLayout& layout) {
    CA::createSprite(layout.g_Sprite_Wheel_Bg, this);
    Node* bigLight = CA::createSprite(layout.g_Sprite_Wheel_BigLight, this);
    CA::createSprite(layout.g_Sprite_Wheel_Bg2, this);
    disc_ = CA::createSprite(layout.g_Sprite_Wheel_Circle, this);
    pointerTip_ = CA::createSprite(layout.g_Sprite_Wheel_Point2, this);
    pointerTip_->setAnchor({0.5f, 1.2f});  // it hangs from a pivot above itself
    CA::createSprite(layout.g_Sprite_Wheel_Point, this);
    CA::createSprite(layout.g_Sprite_Wheel_BtnBg, this);
    Node* smallLight = CA::createSprite(layout.g_Sprite_Wheel_SmallLight, this);
    schedule("lights", lightSeconds, [bigLight, smallLight](float) {
        // Both rings take the angle of the big one and so stay in step. The remainder keeps it
        // below 360: after 342 comes 0.
        const float angle = std::fmod(bigLight->rotation() + lightStep, 360.0f);
        for (Node* ring : {bigLight, smallLight}) ring->setRotation(angle);
    });

    start_ = CA::createGCButton(layout.g_GCButton_Wheel_Start, [this](auto*) { onBtnStart(); }, this, false);
    start_->SetButtonTitleWithFile(layout.g_Sprite_BtnStartWord.image);
    CA::createGCButton(layout.g_GCButton_Wheel_Close, [this](auto*) { close(); }, this, true);
}

void CWheelGameLayer::addPrizes(const WheelLayout& layout) {
    for (std::size_t i = 0; i < sectors_.size(); ++i) {
        Node* prize = makePrize(sectors_[i], layout);
        // The layout needs a place and an angle for each sector, as at() throws when one is
        // missing. The angle is the x of its point.
        prize->setPosition(layout.g_ptWheel_WordPos.at(i));
        prize->setRotation(layout.g_ptWheel_WordAngel.at(i).x);
        // As children of the disc the prizes turn with it.
        disc_->addChild(prize);
    }
}

void CWheelGameLayer::addDescription(const WheelLayout& layout) {
    CA::createSprite(layout.g_Sprite_Wheel_Describe, this);
    CA::createTextLabel(layout.g_Label_Wheel_MyGold, this, localized("wheel my gold"));
    chips_ = CA::createTextLabel(layout.g_Label_Wheel_MyGoldCount, this);

    // The second line names the largest voucher prize first, then the largest chip prize.
    const std::string lines[] = {
        localized("wheel my describe1", moneyText(CA::shareCA()->OneWheelCost())),
        localized("wheel my describe2", moneyText(largest(sectors_, Kind::vouchers)),
                  moneyText(largest(sectors_, Kind::chips))),
        localized("wheel my describe3"),
    };
    for (std::size_t i = 0; i < std::size(lines); ++i) {
        CA::createTextLabel(layout.g_Label_Wheel_MyDescribe, this, lines[i])
            ->setPosition(layout.g_ptLabelTTF_Wheel_Pos.at(i));
    }

    auto* pay = CA::createGCButton(layout.g_GCButton_Wheel_Pay, [this](auto*) { onBtnPay(); }, this, true);
    pay->SetButtonTitleWithFile(layout.g_Sprite_BtnPayWord.image);
    auto_ = CA::createGCButton(layout.g_GCButton_Wheel_Auto, [this](auto*) { onAuto(); }, this, true);
    CA::createTextLabel(layout.g_Label_Wheel_Auto, this, localized("wheel_auto"));
}

void CWheelGameLayer::addWinPanel(const WheelLayout& layout) {
    // The panel is built once and then shown or hidden. Its labels are its children, so they scale
    // and vanish with it.
    backdrop_ = ColorLayer::create(black, winDim);
    addChild(backdrop_, winZ);
    winPanel_ = CA::createSprite(layout.g_Sprite_Wheel_WinLayer, this, winZ);
    CA::createTextLabel(layout.g_Label_WheelWin0, winPanel_.get(), localized("wheel congra"));
    winAmount_ = CA::createTextLabel(layout.g_Label_WheelWin1, winPanel_.get());
    winKind_ = CA::createTextLabel(layout.g_Label_WheelWin2, winPanel_.get());
    hideWin();
}

// ---- What the player does --------------------------------------------------

void CWheelGameLayer::onBtnStart() {
    if (!store().IsNetWorkStatusOk()) return;
    needServer(EGTEnterGameType::luckyWheel, "", [this] {
        // Checked inside the callback, when the request is about to go out. It stops a second spin
        // while one turns or its win is shown, and a second request while an answer is awaited.
        if (spin_ || questions().isAwaited(command::answerTo(command::START_WHEEL))) return;
        // Chips equal to the price are enough; with fewer, the player is offered a purchase.
        if (store().m_MyUserInfo.m_llScore < CA::shareCA()->OneWheelCost()) return onBtnPay();
        start_->SetButtonEnabled(false);
        // A pending "end" from an earlier round would otherwise call endSpin() in the middle of
        // this one.
        unschedule("end");
        CA::shareCA()->requestSpin();
    });
}

void CWheelGameLayer::onBtnPay() {
    if (venue_.onShowFristPay) venue_.onShowFristPay();
}

void CWheelGameLayer::onAuto() {
    isAuto_ = !isAuto_;
    const SpriteInfo& tick = CA::shareCA()->layout().g_Sprite_Wheel_YesAuto;
    auto_->SetTab_NewShow(isAuto_, tick.image, tick.position + tickShift);
    // Switching on starts a round at once; switching off lets a running one finish.
    if (isAuto_) onBtnStart();
}

bool CWheelGameLayer::ccTouchBegan(const Touch&) {
    // A tap cuts the display of the win short. The backdrop is visible only after the disc has
    // stopped, so this can't clear spin_ while turn() still needs it.
    if (backdrop_->isVisible()) endSpin();
    return true;
}

void CWheelGameLayer::close() {
    if (venue_.onCloseWheel) venue_.onCloseWheel();
    ModalLayer::close();
}

// ---- A spin ----------------------------------------------------------------

void CWheelGameLayer::onSpinResponse() {
    // A late answer to an earlier request is booked without a spin of its own.
    if (spin_) return;
    // After a refusal nothing turns. The button is freed, and automatic mode tries again in two
    // seconds by way of endSpin().
    if (!CA::shareCA()->isSpinPending()) {
        start_->SetButtonEnabled(true);
        if (isAuto_) scheduleOnce("end", winSeconds, [this] { endSpin(); });
        return;
    }
    // The answer may belong to a request made before this layer was opened, in which case its
    // button is still enabled.
    start_->SetButtonEnabled(false);
    // A timer left from a refusal would clear spin_ while turn() is using it.
    unschedule("end");
    win_ = CA::shareCA()->lastWin();
    spin_.emplace(disc_->rotation(), aimAt(sectors_, win_), randomBetween(1, 2));
    // Takes the price off the label at once. win_ and spin_ must be set before, because
    // showChips() uses them to hold the win back.
    showChips();
    schedule("turn", 0, [this](float seconds) { turn(seconds); });
}

// The silent server may have taken the price all the same, so nothing goes on by itself.
void CWheelGameLayer::onNoResponse() {
    // With automatic mode on, onAuto() switches it off and removes the tick without starting a
    // spin.
    if (isAuto_) onAuto();
    start_->SetButtonEnabled(true);
}

void CWheelGameLayer::turn(float seconds) {
    spin_->advance(seconds);
    disc_->setRotation(spin_->angle());
    pointerTip_->setRotation(spin_->swing());
    if (!spin_->hasStopped()) return;
    unschedule("turn");
    // The spin has stopped, so the label now includes the win.
    showChips();
    showWin();
    // spin_ stays set for these two seconds and keeps a new spin from starting.
    scheduleOnce("end", winSeconds, [this] { endSpin(); });
}

void CWheelGameLayer::showWin() {
    // Vouchers go first: a win that has both names the vouchers alone.
    const bool isVouchers = win_.vouchers > 0;
    // Without a win the panel stays hidden, and the timer set by turn() still ends the spin.
    if (!isVouchers && win_.chips == 0) return TipLayer::showNotice(localized("wheel nothing"));
    if (Settings::shared().getBool(UD_KEY_BOOL_SOUND, true)) {
        AudioManager::sharedAudioManager().playEffect("doudizhuvoice/laohuji_win.mp3");
    }
    winAmount_->setText(moneyText(isVouchers ? win_.vouchers : win_.chips));
    winKind_->setText(isVouchers ? localized("wheelexchange") : localized("wheelchip"));
    backdrop_->setVisible(true);
    winPanel_->setVisible(true);
    // The panel grows from 0.6 to full size in a quarter of a second, going slightly beyond it on
    // the way.
    winPanel_->setScale(0.6f);
    winPanel_->runAction(easeBackOut(scaleTo(0.25f, 1)));
}

void CWheelGameLayer::hideWin() {
    backdrop_->setVisible(false);
    winPanel_->setVisible(false);
}

void CWheelGameLayer::endSpin() {
    // A tap can come before the timer, which would then fire into the next round.
    unschedule("end");
    // Has to precede onBtnStart(), which does nothing while spin_ is set.
    spin_.reset();
    hideWin();
    start_->SetButtonEnabled(true);
    if (isAuto_) onBtnStart();
}

// The win is booked already while the wheel turns; the label doesn't give it away.
void CWheelGameLayer::showChips() {
    std::int64_t chips = store().m_MyUserInfo.m_llScore;
    // Works on the local copy; the stored number stays. If 50,000 chips paid 10,000 and won
    // 20,000, the store holds 60,000, and the label shows 40,000 until the disc stops.
    if (spin_ && !spin_->hasStopped()) decrease(chips, win_.chips);
    // The label is left empty when there are no chips.
    chips_->setText(chips > 0 ? uiutil::getdotstr(std::to_string(chips)) : "");
}
