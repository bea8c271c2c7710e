/*
 * Turns the request away with a waiting tip once the player has 200 friends, and otherwise sends
 * it and confirms with a remark.
 */
#include "askForFriendship.h"

#include "CLanguageManager.h"
#include "FriendsManager.h"
#include "TipLayer.h"

void askForFriendship(std::uint64_t user) {
    constexpr int mostFriends = 200, seconds = 3;
    if (friends().get_my_friends_count() >= mostFriends) {
        return TipLayer::showWait(localized("Friends reach maximun count, please delete first."), seconds);
    }
    friends().add_user_as_friend(user);
    TipLayer::showRemark(localized("Friendship invitation sent"), seconds);
}
