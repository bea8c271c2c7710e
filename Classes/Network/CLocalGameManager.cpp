/*
 * Sets up the offline table and carries messages between it and the client. The table's events are
 * packed into envelopes and given to NetworkMsgReceiver, the same way in for the answer that seats
 * the player; game requests go the other way, through SendPacketToLocalServer. Init has to come
 * before StartGame, which does nothing without a player.
 */
#include "CLocalGameManager.h"

#include "CDataManager.h"
#include "CLocalDouDiZhuLogicServer.h"
#include "Commands.h"
#include "GameType.h"
#include "LogicData.h"
#include "NetworkMsgReceiver.h"
#include "Questions.h"
#include "engine/Director.h"
#include "engine/Services.h"

namespace {

void tellClient(int command, const google::protobuf::MessageLite& body) {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().OnMessage(envelope(command, body));
}

}  // namespace

CLocalGameManager& CLocalGameManager::SharedLocalGameManager() {
    static CLocalGameManager manager;
    return manager;
}

void CLocalGameManager::Init(std::unique_ptr<CLocalDataManager> player) { player_ = std::move(player); }

void CLocalGameManager::StartGame(int gameType) {
    if (gameType != GAME_DOUDIZHU || !player_) return;
    // One table at a time: the old one leaves the scene with its timers before a new one is made.
    StopGame();
    questions().giveUpPlaces();

    CLocalDouDiZhuLogicServer::Players players;
    auto robots = player_->GetAvailableAvatarNick();
    std::shuffle(robots.begin(), robots.end(), engine::chance::generator());
    for (std::size_t seat = 0; seat < robots.size() && seat < CLocalDouDiZhuLogicServer::playerSeat; ++seat) {
        // The computer players get the ids 1 and 2 and a random sum of chips for each new table;
        // nothing of theirs is stored.
        players[seat] = {seat + 1, robots[seat].nick, robots[seat].avatar,
                         engine::chance::number(1000, 3000)};
    }
    players[CLocalDouDiZhuLogicServer::playerSeat] = {player_->GetMyUserID(), player_->GetMyNickname(),
                                                      player_->GetMyAvatar(), player_->GetMyScore()};

    table_ = CLocalDouDiZhuLogicServer::create(
        players, [](const auto& event) { tellClient(command::GAME_LOGIC, event); },
        [this](int seat, std::int64_t change) { AddScore(seat, change); });
    // Its timers run with the scene's, whatever screen is shown.
    if (engine::Node* scene = engine::Director::shared().scene()) scene->addChild(table_);

    // Sent only when table_ is set, so that a request made in response finds a table to act on.
    GameServer::GameServerQuickStartResponse answer;
    answer.set_result(GameServer::enumResultSuccess);
    table_->GetTableInfo(*answer.mutable_tableinfo());
    tellClient(command::answerTo(command::QUICK_START), answer);
}

void CLocalGameManager::StopGame() {
    if (table_) table_->removeFromParent();
    table_ = nullptr;
}

void CLocalGameManager::SendPacketToLocalServer(const PB::Packet& request) {
    // Requests other than those of a hand end here without an answer, as do all of them while no
    // table is open.
    if (!table_ || request.command() != command::GAME_LOGIC) return;
    const auto action = readAs<GameServer::GameServerLogicData>(request.serialized());
    if (action) table_->OnUserAction(CLocalDouDiZhuLogicServer::playerSeat, *action);
}

void CLocalGameManager::AddScore(int seat, std::int64_t change) {
    // The table keeps the computer players' chips itself; only the player's change outlives it.
    if (seat != CLocalDouDiZhuLogicServer::playerSeat) return;
    player_->AddMyScore(change);
    if (change != 0) {
        store().setLocalDataInfoxml(static_cast<int>(change), change > 0, change < 0);
    }
}
