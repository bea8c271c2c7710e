/*
 * Sets where the opponents' cards lie at the classic table; the right row runs leftwards, the left
 * one rightwards.
 */
#include "CCardOtherUserLayer.h"

CCardOtherUserLayer* CCardOtherUserLayer::create() { return engine::make<CCardOtherUserLayer>(); }

bool CCardOtherUserLayer::init() {
    return OpponentsCards::init({{958, 427}, {949, 427}, {878, 495}, -22},
                                {{191, 427}, {182, 427}, {258, 495}, 22},
                                {{{{488, 505}, {568, 505}, {648, 505}}}});
}
