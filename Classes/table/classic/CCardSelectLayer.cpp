#include "CCardSelectLayer.h"

#include "ClassicRules.h"

CCardSelectLayer* CCardSelectLayer::create() { return engine::make<CCardSelectLayer>(); }

bool CCardSelectLayer::init() { return OwnHand::init(std::make_shared<ClassicRules>()); }
