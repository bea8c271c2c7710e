#include "GamePlayLayerZavaRuDouDiZhu.h"

#include "CCardOtherUserLayerHLDDZ.h"
#include "CCardSelectLayerHLDDZ.h"
#include "CDataManager.h"
#include "GamePlayUIComponLayerHLDDZ.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "RobbingEvents.h"
#include "ServerAnswers.h"

namespace {

struct ZavaRuGame {
    using Prepare = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPrepare;
    using SendCard = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerSendCard;
    using SetVisibleCard = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerSetVisibleCard;
    using SendVisibleCard = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerSendVisibleCard;
    using LandScore = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerLandScore;
    using QiangDiZhu = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerQiangDiZhu;
    using Double = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerDouble;
    using TimesChanged = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerTimesChanged;
    using SendDiZhuCards = ZavaRuDouDiZhu::ZavaRuDouDiZhuSendDiZhuCards;
    using GameStart = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStart;
    using PlayCard = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPlayCard;
    using PassCard = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerPassCard;
    using Trusteeship = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerTrusteeship;
    using GameStop = ZavaRuDouDiZhu::ZavaRuDouDiZhuServerGameStop;
    using Scene = ZavaRuDouDiZhu::ZavaRuDouDiZhuOffline2OnlineGameScene;

    static constexpr auto prepare = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PREPARE;
    static constexpr auto sendCard = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDCARD;
    static constexpr auto setVisibleCard = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SETVISIBLECARD;
    static constexpr auto sendVisibleCard = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDVISIBLECARD;
    static constexpr auto landScore = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_LANDSCORE;
    static constexpr auto qiangDiZhu = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_QIANGDIZHU;
    static constexpr auto doubling = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_DOUBLE;
    static constexpr auto timesChanged = NOTIFICATION_GAMESERVER_ZAVARU_GAMETIMES_CHANGE;
    static constexpr auto sendDiZhuCards = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDDIZHUCARD;
    static constexpr auto gameStart = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTART;
    static constexpr auto playCard = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PLAYCARD;
    static constexpr auto passCard = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PASSCARD;
    static constexpr auto trusteeship = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_TRUSTEESHIP;
    static constexpr auto gameStop = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTOP;
    static constexpr auto scene = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_OFF2ONLINE_GAMESCENE;
    static constexpr auto task = NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GETATASKNOTIFY;
};

}  // namespace

GamePlayLayerZavaRuDouDiZhu* GamePlayLayerZavaRuDouDiZhu::create() {
    return engine::make<GamePlayLayerZavaRuDouDiZhu>();
}

bool GamePlayLayerZavaRuDouDiZhu::init() {
    const Terms terms =
        termsOf(store().answers->m_ZavaRuDouDiZhuTableInfo, store().m_mapZavaRuVisibleCardTimes);
    if (!RobbingFlow::init(CCardOtherUserLayerHLDDZ::create(), CCardSelectLayerHLDDZ::create(),
                           GamePlayUIComponLayerHLDDZ::create(), terms)) {
        return false;
    }
    observeRobbingHand<ZavaRuGame>(this);
    return true;
}

void GamePlayLayerZavaRuDouDiZhu::takeEvent() {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().HandleHLDDZGameMsg();
}

void GamePlayLayerZavaRuDouDiZhu::dropEvents() {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().ClearHLDDZMsgPool();
}
