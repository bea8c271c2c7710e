/*
 * Gives the hand the classic rules and, on the narrow phone, a shift left.
 */
#include "CCardSelectLayer.h"

#include "ClassicRules.h"
#include "narrowPhoneShift.h"

CCardSelectLayer* CCardSelectLayer::create() { return engine::make<CCardSelectLayer>(); }

bool CCardSelectLayer::init() {
    return OwnHand::init(std::make_shared<ClassicRules>(), usualStep, narrowPhoneShift());
}
