/*
 * Fits the common controls to ZavaRu by naming the sender's functions for each decision of the
 * player. Playing cards and the base score come through overrides instead.
 */
#include "GamePlayUIComponLayerHLDDZ.h"

#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

GamePlayUIComponLayerHLDDZ* GamePlayUIComponLayerHLDDZ::create() {
    return engine::make<GamePlayUIComponLayerHLDDZ>();
}

bool GamePlayUIComponLayerHLDDZ::init() {
    // Designated initializers have to keep the order in which the fields are declared.
    return RobbingControls::init({.ready = &NetworkMsgSender::Prepare_ZavaRuDouDiZhu,
                                  .call = &NetworkMsgSender::LandScore_ZavaRuDouDiZhu,
                                  .rob = &NetworkMsgSender::QiangDiZhu_ZavaRuDouDiZhu,
                                  .doubling = &NetworkMsgSender::Double_ZavaRuDouDiZhu,
                                  .showCards = &NetworkMsgSender::SetVisibleCard_ZavaRuDouDiZhu,
                                  .pass = &NetworkMsgSender::PassCard_ZavaRuDouDiZhu});
}

void GamePlayUIComponLayerHLDDZ::sendPlay(int seat, const std::vector<int>& cards) {
    sender().PlayCard_ZavaRuDouDiZhu(seat, cards);
}

// Read from the store at each call, so a change of the table's info is seen without telling the
// controls.
std::int64_t GamePlayUIComponLayerHLDDZ::baseScore() const {
    return static_cast<std::int64_t>(store().answers->m_ZavaRuDouDiZhuTableInfo.basescore());
}
