#include "CCardOtherUserLayerHLDDZ.h"

CCardOtherUserLayerHLDDZ* CCardOtherUserLayerHLDDZ::create() {
    return engine::make<CCardOtherUserLayerHLDDZ>();
}

// The landlord's cards lie above the shown hands and the player's clock.
bool CCardOtherUserLayerHLDDZ::init() {
    return ShowingOpponents::init({{1050, 416}, 0.3863636f}, {{{{488, 505}, {568, 505}, {648, 505}}}});
}
