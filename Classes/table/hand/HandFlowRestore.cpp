// The table as a player finds it who comes back to a running hand.

#include <algorithm>

#include "CDataManager.h"
#include "GameType.h"
#include "HandFlow.h"

namespace {

// That of the seat before the one in turn, or of the one before that when it passed.
HandFlow::Cards playToBeat(const HandFlow::Restored& scene) {
    for (const int turnsAgo : {1, 2}) {
        for (const auto& [seat, cards, counted] : scene.plays) {
            const int inTurn = (seat + TableSeats::count - turnsAgo) % TableSeats::count;
            if (inTurn == scene.current && !cards.empty()) return cards;
        }
    }
    return {};
}

}  // namespace

void HandFlow::restore(const Restored& scene) {
    hand_->ClearAllCard();
    opponents_->ClearOutCard();
    opponents_->ClearBkCard();
    controls_->ShowStartBtn(false);
    controls_->HideAllPrepareSP();
    controls_->ShowWaitOtherUser(false);
    ShowAvatarScore(false);

    landlord_ = scene.landlord.value_or(-1);
    for (const int seat : scene.offline) {
        if (ControlAvatar* one = avatar(GetUISeatFromLogic(seat))) one->ShowOffLinesp(true);
    }
    for (const int card : scene.cards) hand_->PushACard(card);
    // His own last play is laid from his hand, but the server may not count it there any more.
    for (const auto& [seat, cards, counted] : scene.plays) {
        for (const int card : cards) {
            if (isMe(seat) && std::ranges::count(scene.cards, card) == 0) hand_->PushACard(card);
        }
    }
    for (const int seat : scene.autoPlayed) OnTrusteeship(seat, true);
    for (int seat = 0; seat < std::ssize(scene.cardCounts); ++seat) {
        if (isMe(seat)) continue;
        for (int card = 0; card < scene.cardCounts[seat]; ++card)
            opponents_->PushABkCard(GetUISeatFromLogic(seat));
    }
    if (scene.times > 0) controls_->SetBeiShu(scene.times);

    lastPlay_ = scene.newTurn ? Cards() : playToBeat(scene);
    newTurn_ = lastPlay_.empty();
    for (const SeatCards& play : scene.plays)
        play.cards.empty() ? markPass(GetUISeatFromLogic(play.seat)) : layCards(play, false);
    if (scene.landlord) controls_->loseCount();
    opponents_->CreateBkDiPai();
    opponents_->ShowDiPai(scene.landlordCards);
    if (isTournament(store().m_nGameType)) controls_->changeheadcallback(false);
    if (scene.landlord) controls_->CreateAllRoleImg(GetUISeatFromLogic(landlord_));
    setAllUserIsPlaying(true);
    gameStarted_ = true;
}

void HandFlow::resumePlay(const Restored& scene, Turn turn, std::optional<int> autoPlayAfter) {
    turnTo(turn, autoPlayAfter);
    for (const SeatCards& play : scene.plays) {
        if (play.cards.empty() && play.seat == TableSeats::before(turn.seat))
            markPass(GetUISeatFromLogic(play.seat));
    }
}
