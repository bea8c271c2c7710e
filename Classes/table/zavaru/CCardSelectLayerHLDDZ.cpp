#include "CCardSelectLayerHLDDZ.h"

#include "ClassicRules.h"

namespace {
constexpr float widestStep = 68;
}

CCardSelectLayerHLDDZ* CCardSelectLayerHLDDZ::create() { return engine::make<CCardSelectLayerHLDDZ>(); }

bool CCardSelectLayerHLDDZ::init() { return OwnHand::init(std::make_shared<ClassicRules>(), widestStep); }
