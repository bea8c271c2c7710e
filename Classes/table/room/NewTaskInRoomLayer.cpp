/*
 * Makes three kinds of layer for tasks: a small sign with a task and its reward, a sign for
 * offline play, and a full-screen show of a voucher just won. Each create function hands init a
 * different build method, which fills the layer. The voucher's show locks the game's messages,
 * runs on timers and removes itself; removed then lifts the lock, so it has to run however the
 * layer goes away.
 */
#include "NewTaskInRoomLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CLevel.h"
#include "FittedLabel.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// The sign: a gift at the left, two lines beside it.
constexpr Size sign{176, 66};
// Both lines start at the same left edge, clear of the gift; the heights count from the bottom of
// the sign.
constexpr float textLeft = 56, firstLine = 45, secondLine = 20;
constexpr Size lineSize{112, 26};

// The voucher flies in, then light and words come up behind it.
constexpr Point voucherAt{568, 350};
constexpr float wordsAt = 170, hintAt = 110;
constexpr float wordsAfter = 1.1f, voucherSeconds = 4.1f;
constexpr int voucherHints = 3;  // so many times a word of encouragement

const char* iconOf(int voucherKind) {
    return voucherKind == 2 ? "img_MyPersonal_ticket.png" : "img_DidodaPurchase_DidodaIcon.png";
}

}  // namespace

NewTaskInRoomLayer* NewTaskInRoomLayer::createTask(const Task& task) {
    return make<NewTaskInRoomLayer>(&NewTaskInRoomLayer::buildSign, task, 0.0f);
}
NewTaskInRoomLayer* NewTaskInRoomLayer::createOffline() {
    return make<NewTaskInRoomLayer>(&NewTaskInRoomLayer::buildOffline, Task(), 0.0f);
}
NewTaskInRoomLayer* NewTaskInRoomLayer::createVoucher(int count) {
    // Half dark behind the voucher, while the two signs pass 0 and leave the table clear.
    return make<NewTaskInRoomLayer>(&NewTaskInRoomLayer::buildVoucher, Task{.vouchers = count}, 128.0f);
}

bool NewTaskInRoomLayer::init(Build build, const Task& task, float dim) {
    if (!ColorLayer::init(black, dim)) return false;
    // Set before the build method runs, so that the signs can shrink the layer to their own size;
    // the voucher keeps the whole screen.
    setContentSize(wideSize);
    (this->*build)(task);
    return true;
}

// ---- The sign ---------------------------------------------------------------

void NewTaskInRoomLayer::addLine(const std::string& text, float height, float fontSize, const char* font,
                                 Color color) {
    auto* line = FittedLabel::create(text, fontSize, lineSize, Align::Left, font);
    // Anchored at its left edge, so texts of different length still begin at textLeft.
    line->setAnchor({0, 0.5f});
    line->setPosition({textLeft, height});
    line->setColor(color);
    addChild(line);
}

void NewTaskInRoomLayer::buildOffline(const Task&) {
    setContentSize(sign);
    addChild(makeImage({"img_NTIRL_ShowType_bg.png", {sign.width / 2, sign.height / 2}}));
    addLine(localized("free prize"), firstLine, 19, "Arial Bold", palette::gold);
    addLine(localized("only online"), secondLine, 15, "Arial", palette::pale);
}

void NewTaskInRoomLayer::buildSign(const Task& task) {
    setContentSize(sign);
    addChild(makeImage({"img_NTIRL_ShowType_bg.png", {sign.width / 2, sign.height / 2}}));
    addLine(task.name, firstLine, 18, "Arial Bold", palette::gold);
    // A task without a text for its award shows a count of vouchers with an icon instead.
    if (task.award.empty()) {
        constexpr float firstDigit = textLeft + 53;
        addChild(makeImage({"img_NTIRL_ShowType_jiangli.png", {textLeft + 21, secondLine}}));
        auto* count = CImgNum::create(task.vouchers, ENumImgCorlor::DeepRed, NumToTheRight);
        count->setPosition({firstDigit, secondLine});
        addChild(count);
        // The icon follows the width of the number: the digits start at 56 + 53 = 109, so a number
        // 20 wide puts the icon's middle at 109 + 20 + 26 = 155.
        const float icon = firstDigit + count->GetAllImgWidth() + 26;
        addChild(makeImage({iconOf(task.voucherKind), {icon, secondLine}, 0.8f}));
    } else {
        addLine(task.award, secondLine, 17, "Arial", palette::pale);
    }
    remindBeginner();
}

void NewTaskInRoomLayer::remindBeginner() {
    // From level 3 on the player gets no bubble.
    if (CLevel::GetLevel(store().m_MyUserInfo.m_nExperience).level >= 3) return;
    auto* bubble = makeImage({"img_task_xinrenwu.png", {8, sign.height + 28}});
    // The bubble takes itself away after its jumps, while the sign stays.
    bubble->runAction(sequence({jumpBy(6, {5, 0}, 10, 3), removeSelf()}));
    addChild(bubble);
}

// ---- The voucher ------------------------------------------------------------

void NewTaskInRoomLayer::buildVoucher(const Task& task) {
    // Remembers that this layer owes an unlock, which removed pays back.
    locks_ = true;
    post(NOTIFICATION_GAMEMESSAGE_LOCK);

    auto* rays = makeImage({"img_NTIRL_ShowJuanAction_light.png", voucherAt});
    auto* halo = makeImage({"img_NTIRL_ShowJuanAction_halo.png", voucherAt});
    // Starts 120 above its place and at 1.5 times its size, then drops and shrinks to 0.9 within
    // 0.3 seconds.
    auto* voucher = makeImage({"img_NTIRL_ShowJuanAction_juan.png", voucherAt + Point{0, 120}, 1.5f});
    rays->setVisible(false);
    halo->setOpacity(0);
    for (Node* picture : {rays, halo, voucher}) addChild(picture);
    halo->runAction(fadeIn(0.5f));
    voucher->runAction(together({scaleTo(0.3f, 0.9f), moveTo(0.3f, voucherAt)}));
    // Hidden until the words come at 1.1 seconds, then turning for the remaining 4.1 - 1.1 = 3
    // seconds, until the layer goes.
    rays->runAction(sequence({delay(wordsAfter), show(), rotateBy(voucherSeconds - wordsAfter, 90)}));

    auto& settings = Settings::shared();
    // The count is kept in the settings, so the hint comes with the first three vouchers, at
    // counts 0, 1 and 2, and no more after that.
    if (const int shown = settings.getInt(VOUCHER_HINTS_SHOWN); shown < voucherHints) {
        settings.setInt(VOUCHER_HINTS_SHOWN, shown + 1);
        addChild(makeText({"qdjiabajin", palette::cream, "Arial Bold", 24, {}, {voucherAt.x, hintAt}}));
    }
    scheduleOnce("words", wordsAfter, [this, count = task.vouchers] {
        auto* number = CImgNum::create(count, ENumImgCorlor::BigGold, NumToTheRight);
        // Moves label and number left by half the number's width, so that the pair stays centred
        // however many digits there are. A number 60 wide gives 568 - 30 = 538, with the label at
        // 508 and the digits from 684.
        const float middle = voucherAt.x - number->GetAllImgWidth() / 2;
        number->setPosition({middle + 146, wordsAt});
        addChild(makeImage({"img_NTIRL_ShowJuanAction_des_bg.png", {voucherAt.x, wordsAt}}));
        addChild(makeImage({"img_NTIRL_ShowJuanAction_des_label.png", {middle - 30, wordsAt}}));
        addChild(number);
    });
    // Leads to removed, which unlocks the messages.
    scheduleOnce("end", voucherSeconds, [this] { removeFromParent(); });
}

void NewTaskInRoomLayer::removed() {
    ColorLayer::removed();
    // The exchange clears the flag as it reads it, so the unlock is posted once for a lock, and
    // not at all for the signs, which take none.
    if (std::exchange(locks_, false)) post(NOTIFICATION_GAMEMESSAGE_UNLOCK);
}
