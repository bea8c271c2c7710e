/*
 * Puts three picture buttons and a count on the table. One button calls the table, one opens a
 * pop-up in its slot, and one only posts a notification, so it needs nothing from the table. The
 * count is read from the store while building and again at each XIAOLABANO notification, whose
 * payload is ignored: the store must hold the new number before that is posted.
 */
#include "SideButtons.h"

#include <string>

#include "CDataManager.h"
#include "CountBadge.h"
#include "GamePlayLayer.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "Statistical.h"
#include "XiaolabaLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornButton chat{"bn_GamePlay_SideChat.png", "", "", {34, 612}};
constexpr VornButton loudspeaker{"bn_GamePlay_SideXiaolaba.png", "", "", {94, 612}};
constexpr VornButton shop{"bn_GamePlay_SideMall.png", "", "", {1102, 612}};
constexpr VornText count{"", palette::gold, "Arial Bold", 20, {36, 26}, {140, 604}};

}  // namespace

SideButtons* SideButtons::create(GamePlayLayer* table) { return make<SideButtons>(table); }

bool SideButtons::init(GamePlayLayer* table) {
    table_ = table;
    addChild(Menu::create({makeButton(chat, [this](auto*) { table_->onShowChat(); }),
                           makeButton(loudspeaker, [this](auto*) { onShowXiaolaba(); }),
                           makeButton(shop, [](auto*) { post(NOTIFICATION_OPEN_MALL); })}));
    addChild(count_ = makeText(count, Align::Left));
    SetXiaolabaNo();
    // The handler is tied to this node and reads the store afresh, so several notifications in a
    // row do no harm.
    observe(this, NOTIFICATION_XIAOLABANO_UPDATED, [this](const Payload&) { SetXiaolabaNo(); });
    return true;
}

void SideButtons::onShowXiaolaba() {
    Statistical::AddUpACountevent("showxiaolabaclick");
    loudspeaker_.show(XiaolabaLayer::create(), table_, heights::topmost);
}

void SideButtons::SetXiaolabaNo() { count_->setText(shortCount(store().m_MyUserInfo.m_nSpeakerCount)); }
