/*
 * Connects the buttons of the robbing game to the wild-card messages of the network sender. Most
 * buttons need only the function named in init; a play also has to say what its cards count as, so
 * sendPlay asks the hand for that first.
 */
#include "GamePlayUIComponLayerLZDDZ.h"

#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

GamePlayUIComponLayerLZDDZ* GamePlayUIComponLayerLZDDZ::create(CCardSelectLayerLZDDZ* hand) {
    return engine::make<GamePlayUIComponLayerLZDDZ>(hand);
}

bool GamePlayUIComponLayerLZDDZ::init(CCardSelectLayerLZDDZ* hand) {
    hand_ = hand;
    return RobbingControls::init({.ready = &NetworkMsgSender::Prepare_LaiZiDouDiZhu,
                                  .call = &NetworkMsgSender::LandScore_LaiZiDouDiZhu,
                                  .rob = &NetworkMsgSender::QiangDiZhu_LaiZiDouDiZhu,
                                  .doubling = &NetworkMsgSender::Double_LaiZiDouDiZhu,
                                  .showCards = &NetworkMsgSender::SetVisibleCard_LaiZiDouDiZhu,
                                  .pass = &NetworkMsgSender::PassCard_LaiZiDouDiZhu});
}

void GamePlayUIComponLayerLZDDZ::sendPlay(int seat, const std::vector<int>& cards) {
    const auto counted = hand_->ProduceChangeCards();
    // Nothing is sent when the selection can't be played; the cards are lowered and the player can
    // choose again.
    if (!counted) return hand_->UnSelectAllCard();
    // The server gets both lists: the cards as they are and the cards they stand for.
    sender().PlayCard_LaiZiDouDiZhu(seat, cards, *counted);
}

std::int64_t GamePlayUIComponLayerLZDDZ::baseScore() const {
    return static_cast<std::int64_t>(store().answers->m_LaiZiDouDiZhuTableInfo.basescore());
}
