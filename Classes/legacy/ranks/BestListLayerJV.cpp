/*
 * Supplies BestListLayer with positions for an upright page and leaves loading, rows and closing
 * to it. It calls the init that takes a Look, so the tab caption is not added. The VIP level is
 * read once here, and a later change doesn't recolour the caption.
 */
#include "BestListLayerJV.h"

#include "CDataManager.h"
#include "WebRanks.h"

BestListLayerJV* BestListLayerJV::create() { return engine::make<BestListLayerJV>(); }

bool BestListLayerJV::init() {
    const bool isVip = store().m_MyUserInfo.m_nVipLevel != 0;
    return BestListLayer::init({.space = winSize,
                                .title = {320, 1092},
                                .closeButton = {69, 1093},
                                .ownLineY = 982,
                                .ownCaptionX = 184,
                                .ownIconX = 274,
                                .mallX = 548,
                                .ownCaptionColor = isVip ? webRanks::vipName : engine::black,
                                .list = {{0, 0}, {640, 924}},
                                .row = {{640, 106}, 66, 122, 420, "common/img_line.png"}});
}
