/*
 * Keeps the store in step with what the server says about players: their details, their chips and
 * their bonuses. Most handlers update the store and then post the message itself, so listeners can
 * read both. Changes to the player's own chips go through spend and earn.
 */
#include "Answers.h"
#include "ServerAnswers.h"

using namespace answers;
using namespace GameServer;

namespace {

void takeUser(const GameServerQueryUserInfoResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    store().UpdateMyTableUserInfo(answer);
    // The same answer serves the player and others at the table; the user id decides which
    // listeners hear of it.
    post(isMe(answer.basicuserinfo().userid()) ? NOTIFICATION_UPDATE_MYINFO
                                               : NOTIFICATION_QUERYUSERINFO_RESPONSE,
         NetworkMsgData(answer));
}

void takeEdits(const GameServerModifyUserInfoResponse& answer) {
    // The result is not tested here; it travels on with the posted answer.
    store().ModifyMyUserInfo(answer);
    post(NOTIFICATION_MODIFYUSERINFO_RESPONSE, NetworkMsgData(answer));
}

void takeGivenChips(const GameServerPresentScoreResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    // Sent and received amounts are separate fields: if 1000 were sent and 950 arrived, the giver
    // spends 1000 and the receiver earns 950.
    if (isMe(answer.useridfrom())) {
        spend(answer.scorefrom());
        post(NOTIFICATION_SEND_CHIPS_SUCCESS);
    } else if (isMe(answer.useridto())) {
        earn(answer.scoreto());
    }
    store().ModifyUserTotalScore(answer);
    post(NOTIFICATION_PRESENT_SCORE, NetworkMsgData(answer));
}

// Won or lost at a table that the player has left since.
void takeOldScore(const GamerServerChangeScoreWithOldConnection& message) {
    if (isMe(message.userid())) earn(message.totalscorechanged());
}

void takeBonus(const ChipsBonusInfo& bonus) {
    store().UpdateMyTableUserInfo(bonus);
    post(NOTIFICATION_BONUSCHIPS, NetworkMsgData(bonus));
}

}  // namespace

void addPlayerAnswers(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<GameServerQueryUserInfoResponse>(answerTo(QUERY_USER), takeUser);
    receiver.handle<GameServerModifyUserInfoResponse>(answerTo(MODIFY_USER), takeEdits);
    receiver.handle<GameServerPresentScoreResponse>(answerTo(PRESENT_SCORE), takeGivenChips);
    receiver.handle<ChipsBonusInfo>(CHIPS_BONUS, takeBonus);
    receiver.handle<GamerServerTotalScoreChanged>(
        TOTAL_SCORE_CHANGED, [](const auto& message) { store().ModifyMyUserInfo(message); });
    receiver.handle<GamerServerChangeScoreWithOldConnection>(SCORE_OF_OLD_CONNECTION, takeOldScore);
}
