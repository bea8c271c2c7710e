/*
 * Gives the shared own hand the classic rules, a widest step of 68 between cards and the shift for
 * narrow phones.
 */
#include "CCardSelectLayerHLDDZ.h"

#include "ClassicRules.h"
#include "narrowPhoneShift.h"

namespace {
constexpr float widestStep = 68;
}

CCardSelectLayerHLDDZ* CCardSelectLayerHLDDZ::create() { return engine::make<CCardSelectLayerHLDDZ>(); }

bool CCardSelectLayerHLDDZ::init() {
    return OwnHand::init(std::make_shared<ClassicRules>(), widestStep, narrowPhoneShift());
}
