/*
 * Extends the table's controls with the four bidding buttons and with signs for what a seat has
 * just done. A sign is either a picture, of which there is one at a time, or words, kept for each
 * seat in words_; a seat's new sign first removes its old one. What the player chooses goes out
 * through sender() together with his seat.
 */
#include "GamePlayUIComponLayerDUV.h"

#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

namespace {

constexpr VornText words{"", {167, 100, 12}, "Arial", 28};
constexpr engine::Point wordsAt[] = {{945, 525}, {210, 325}, {210, 525}};  // by seat

}  // namespace

GamePlayUIComponLayerDUV* GamePlayUIComponLayerDUV::create() {
    return engine::make<GamePlayUIComponLayerDUV>();
}

bool GamePlayUIComponLayerDUV::init() {
    if (!TableControls::init()) return false;
    // The seat is asked for when the button is pressed, not when it is made, as it may differ by
    // then.
    const auto bid = [](int points) { return [points] { sender().LandScore_DouDiZhu(ownSeat(), points); }; };
    addButtons(bids_, {{NoBid, ButtonRow::Blue, "doudizhu/bn_GamePlay_BuYao_", 303, bid(0)},
                       {OnePoint, ButtonRow::Blue, "doudizhu/bn_GamePlay_One_", 480, bid(1)},
                       {TwoPoints, ButtonRow::Blue, "doudizhu/bn_GamePlay_Two_", 658, bid(2)},
                       {ThreePoints, ButtonRow::Gold, "doudizhu/bn_GamePlay_Three_", 837, bid(3)}});
    bids_.setHarmless(NoBid);
    return true;
}

void GamePlayUIComponLayerDUV::ShowHogLandtimes(int seat, int kind) {
    constexpr struct {
        int kind;
        std::string_view picture;
    } pictures[] = {{0, "doudizhu/bn_GamePlay_BuYao_Action.png"},
                    {1, "doudizhu/bn_GamePlay_One_Action.png"},
                    {2, "doudizhu/bn_GamePlay_Two_zhcn_Action.png"},
                    {3, "doudizhu/bn_GamePlay_Three_Action.png"},
                    {passed, "doudizhu/bn_GamePlay_Pass_Action.png"}};
    // The old sign goes first, so a kind without a picture leaves the seat empty.
    HideActionTip(seat);
    for (const auto& row : pictures) {
        if (row.kind == kind) showAction(seat, row.picture);
    }
}

void GamePlayUIComponLayerDUV::ShowActionTip(int seat, std::string_view text) {
    if (!TableSeats::isSeat(seat)) return;
    // A picture at another seat stays; one at this seat would get in the way of the words.
    if (seat == actionSeat()) removeAction();
    removeWords(seat);
    auto* label = makeText(words);
    label->setText(text);
    label->setPosition(wordsAt[seat]);
    addChild(label);
    words_[seat] = label;
}

void GamePlayUIComponLayerDUV::HideActionTip(int seat) {
    // The picture goes whichever seat it stands at, the words only at this one.
    removeAction();
    removeWords(seat);
}

void GamePlayUIComponLayerDUV::HideAllActionTips() {
    for (int seat = 0; seat < TableSeats::count; ++seat) HideActionTip(seat);
}

void GamePlayUIComponLayerDUV::removeWords(int seat) {
    // The seat is checked before it serves as an index, because HideActionTip passes it on
    // untested.
    if (TableSeats::isSeat(seat) && words_[seat]) words_[seat]->removeFromParent();
}

void GamePlayUIComponLayerDUV::sendReady(int seat) { sender().Prepare(seat); }
void GamePlayUIComponLayerDUV::sendPass(int seat) { sender().PassCard_DouDiZhu(seat); }

void GamePlayUIComponLayerDUV::sendPlay(int seat, const std::vector<int>& cards) {
    sender().PlayCard_DouDiZhu(seat, cards);
}

std::int64_t GamePlayUIComponLayerDUV::baseScore() const {
    const auto& table = store().answers->m_DouDiZhuTableInfo;
    return static_cast<std::int64_t>(table.basescore());
}
