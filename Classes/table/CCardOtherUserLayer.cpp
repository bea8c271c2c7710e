/*
 * Gives the shared layer of opponents' cards this table's places, with the two rows of played
 * cards growing towards each other.
 */
#include "CCardOtherUserLayer.h"

CCardOtherUserLayer* CCardOtherUserLayer::create() { return engine::make<CCardOtherUserLayer>(); }

bool CCardOtherUserLayer::init() {
    return OpponentsCards::init({{958, 440}, {949, 440}, {878, 495}, -22},
                                {{191, 440}, {182, 440}, {258, 495}, 22},
                                {{{488, 505}, {568, 505}, {648, 505}}});
}
