/*
 * Joins the parts of a ZavaRu table and leaves the course of the hand to RobbingFlow. It hands
 * over the opponents' cards, the own hand, the controls, the message queue and the terms, and then
 * connects the server's notifications. What differs from another robbing game is kept here as
 * data: message types, notification names and two functions of the receiver.
 */
#include "GamePlayLayerZavaRuDouDiZhu.h"

#include "CCardOtherUserLayerHLDDZ.h"
#include "CCardSelectLayerHLDDZ.h"
#include "CDataManager.h"
#include "GamePlayUIComponLayerHLDDZ.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "RobbingEvents.h"
#include "ServerAnswers.h"

using namespace ZavaRuDouDiZhu;

namespace {

// Ties each message type to the notification that carries it. A wrong pair would still compile, so
// type and name have to be changed together.
struct ZavaRuGame {
    Event<ZavaRuDouDiZhuServerPrepare> prepare{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PREPARE};
    Event<ZavaRuDouDiZhuServerSendCard> sendCard{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDCARD};
    Event<ZavaRuDouDiZhuServerSetVisibleCard> setVisibleCard{
        NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SETVISIBLECARD};
    Event<ZavaRuDouDiZhuServerSendVisibleCard> sendVisibleCard{
        NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDVISIBLECARD};
    Event<ZavaRuDouDiZhuServerLandScore> landScore{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_LANDSCORE};
    Event<ZavaRuDouDiZhuServerQiangDiZhu> qiangDiZhu{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_QIANGDIZHU};
    Event<ZavaRuDouDiZhuServerDouble> doubling{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_DOUBLE};
    Event<ZavaRuDouDiZhuServerTimesChanged> timesChanged{NOTIFICATION_GAMESERVER_ZAVARU_GAMETIMES_CHANGE};
    Event<ZavaRuDouDiZhuSendDiZhuCards> sendDiZhuCards{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDDIZHUCARD};
    Event<ZavaRuDouDiZhuServerGameStart> gameStart{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTART};
    Event<ZavaRuDouDiZhuServerPlayCard> playCard{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PLAYCARD};
    Event<ZavaRuDouDiZhuServerPassCard> passCard{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PASSCARD};
    Event<ZavaRuDouDiZhuServerTrusteeship> trusteeship{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_TRUSTEESHIP};
    Event<ZavaRuDouDiZhuServerGameStop> gameStop{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTOP};
    Event<ZavaRuDouDiZhuOffline2OnlineGameScene> scene{
        NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_OFF2ONLINE_GAMESCENE};
    // The only message here from the common GameServer types; the others belong to ZavaRu.
    Event<GameServer::UserGetATaskNotify> task{NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GETATASKNOTIFY};
};

// Pointers to the receiver's members, one that handles the waiting messages of this game and one
// that clears them. Both must belong to the same pool.
constexpr HandFlow::Queue queue{&NetworkMsgReceiver::HandleHLDDZGameMsg,
                                &NetworkMsgReceiver::ClearHLDDZMsgPool};

}  // namespace

GamePlayLayerZavaRuDouDiZhu* GamePlayLayerZavaRuDouDiZhu::create() {
    return engine::make<GamePlayLayerZavaRuDouDiZhu>();
}

bool GamePlayLayerZavaRuDouDiZhu::init() {
    // Read once, while the table is built: the table's info and the multipliers for shown cards
    // have to be in the store before create is called.
    const Terms terms =
        termsOf(store().answers->m_ZavaRuDouDiZhuTableInfo, store().m_mapZavaRuVisibleCardTimes);
    // C++ leaves open which of these three is created first, so none of them may rely on another
    // during its own init.
    if (!RobbingFlow::init(CCardOtherUserLayerHLDDZ::create(), CCardSelectLayerHLDDZ::create(),
                           GamePlayUIComponLayerHLDDZ::create(), queue, terms)) {
        return false;
    }
    // Only after the flow is ready, since the handlers work on the parts that it was given above.
    observeRobbingHand(this, ZavaRuGame());
    return true;
}
