#pragma once

#include <string_view>

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Commands.h"
#include "Hooks.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "Questions.h"

// The rows of the receiver's table, by topic.
void addLoginAnswers(NetworkMsgReceiver& receiver);   // connection and login
void addTableAnswers(NetworkMsgReceiver& receiver);   // rooms, tables and seats
void addPlayerAnswers(NetworkMsgReceiver& receiver);  // records of players and their chips
void addNewsAnswers(NetworkMsgReceiver& receiver);    // notices, activities and the loudspeaker
void addRewardAnswers(NetworkMsgReceiver& receiver);  // tasks, sign-in and leaderboards
void addShopAnswers(NetworkMsgReceiver& receiver);    // props, gifts, vouchers, payments, safe box
void addHostResults(NetworkMsgReceiver& receiver);    // what the phone finishes late

// What they all say.
namespace answers {

using engine::post;

inline bool isMe(std::uint64_t user) { return user == myId(); }

inline void earn(std::int64_t chips) { increase(me().m_llScore, chips); }
inline void spend(std::int64_t chips) { decrease(me().m_llScore, chips); }

// For messages that the screens read themselves.
inline auto announce(std::string_view name) {
    return [name](const auto& message) { post(name, NetworkMsgData(message)); };
}
// The same, unless the server refused.
inline auto announceAccepted(std::string_view name) {
    return [name](const auto& answer) {
        if (answer.returncode() == 0) post(name, NetworkMsgData(answer));
    };
}

// Whether a refusal would read as the answer to what the player has asked for since.
inline bool isOutdated(const Question* question) {
    return question && questions().isAwaited(question->answer);
}

// Tells a player who still waits that the server said no.
inline void refuse(const Question* question) {
    if (!question || !question->isAwaited() || isOutdated(question)) return;
    hooks().showTip(localized("The server refused"));
}

}  // namespace answers
