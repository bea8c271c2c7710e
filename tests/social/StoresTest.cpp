// The friend store and the conversations, fed by the server.

#include "Login.h"
#include "NetworkMsgReceiver.h"
#include "SocialTest.h"

using namespace GameServer;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Stores : public SocialTest {
protected:
    static std::vector<std::uint64_t> listed() {
        std::vector<std::uint64_t> ids;
        // The number of ids so far is also the next index; the loop ends at the first index the
        // store refuses.
        for (BasicUserInfo user; friends().get_my_friend(user, static_cast<int>(ids.size()));) {
            ids.push_back(user.userid());
        }
        return ids;
    }

    // One part of a list. The store matches it by session and user id, and isLast closes the list.
    GetFriendListResponse part(std::uint32_t session, std::initializer_list<std::uint64_t> ids, bool isLast) {
        GetFriendListResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(server.player().id);
        answer.set_sessionid(session);
        for (const std::uint64_t id : ids) answer.add_userinfos()->set_userid(id);
        answer.set_end(isLast);
        return answer;
    }
    // Sends the answer under the command number of a real one, so a test decides when it comes and
    // how often.
    void tell(const GetFriendListResponse& answer) {
        server.tell(command::answerTo(command::FRIEND_LIST), answer);
        settle();
    }

    // How many requests the server has had when the list is wanted so much later.
    std::ptrdiff_t askAfter(std::int64_t seconds) {
        // The steps add up: after askAfter(0), askAfter(1800) and askAfter(1) the clock stands at
        // 1801 seconds. The result counts requests since the start, so an unchanged number means
        // that the list at hand was used.
        askedAt_ += seconds;
        engine::clock::setWallTime(askedAt_);
        friends().request_my_friends();
        settle();
        return requests(command::FRIEND_LIST);
    }

private:
    std::int64_t askedAt_ = 1'800'000'000;
};

TEST_F(Stores, TheListIsKeptForHalfAnHourAndALostAnswerCostsNothing) {
    const std::uint64_t old = aFriend("老王").id;
    startOnline();
    EXPECT_EQ(askAfter(0), 1);
    EXPECT_EQ(askAfter(1800), 1);

    // From here on requests stay unanswered, as if the answer were lost.
    server.delay(command::FRIEND_LIST, GamePeer::never);
    EXPECT_EQ(askAfter(1), 2);
    // The old list stays in use while the new one is awaited.
    EXPECT_THAT(listed(), ElementsAre(old));
    // Ten seconds after the unanswered request it still counts as under way; at eleven the store
    // asks again, with the next session number.
    EXPECT_EQ(askAfter(10), 2);
    EXPECT_EQ(askAfter(1), 3);
    EXPECT_EQ(server.last<GetFriendListRequest>(command::FRIEND_LIST).sessionid(), 3u);
    EXPECT_EQ(NetworkMsgReceiver::sharedNetworkMsgReceiver().friendName(old), "老王");
}

TEST_F(Stores, OnlyTheLatestRequestsAnswerCountsAndItsPartsAddUp) {
    // The server's own answers are held back, so the parts written here are the ones the store
    // sees.
    server.delay(command::FRIEND_LIST, GamePeer::never);
    startOnline();
    askAfter(0);
    tell(part(1, {7}, true));
    // The list of session 1 is now too old, and session 2 becomes the one awaited.
    askAfter(1801);

    // Three answers that must change nothing: one of an old session, one refused and one for
    // another user.
    auto refused = part(2, {8}, true), foreign = refused;
    refused.set_result(enumResultFailure);
    foreign.set_userid(4711);
    for (const auto& answer : {part(1, {8}, true), refused, foreign}) tell(answer);
    EXPECT_THAT(listed(), ElementsAre(7));

    // The first part of the awaited session drops the old list, yet nothing is listed until the
    // last part is in.
    tell(part(2, {900, 12}, false));
    EXPECT_THAT(listed(), IsEmpty());
    tell(part(2, {5000, 12}, true));
    // 12 came in both parts and is listed once; the ids come out in ascending order.
    EXPECT_THAT(listed(), ElementsAre(12, 900, 5000));
}

TEST_F(Stores, UnreadCountsFollowLinesAndRequests) {
    Account &wang = aFriend("老王"), &moon = stranger("小月"), &tiger = stranger("东北虎");
    startOnline();
    for (int line = 0; line < 7; ++line) writeLine(server, wang, server.player(), "在吗");
    askAsFriend(server, moon, server.player());
    askAsFriend(server, tiger, server.player());
    // Asking again under a new nickname renews the request that is there: the count stays at 7
    // lines and 2 requests.
    moon.nickname = "小月亮";
    askAsFriend(server, moon, server.player());
    settle();
    EXPECT_EQ(lobby().unreadCount().text(), "9");
    EXPECT_EQ(inbox().GetSystemMessage(1)->request.userinfoadd().usernick(), "小月亮");

    // Nobody could open a conversation with these, or answer a request without a record.
    for (const std::uint64_t id : {std::uint64_t{0}, SYSTEM_USER_ID}) {
        Account nobody;
        nobody.id = id;
        writeLine(server, nobody, server.player(), "?");
    }
    AddFriendRequest bare;
    bare.set_useridadd(77);
    bare.set_useridadded(server.player().id);
    server.tell(command::ADD_FRIEND, bare);
    writeLine(server, moon, server.player(), "你好");
    settle();
    // Of the last four messages just the line of 小月 counts. The lobby writes anything above 9 as
    // "9+".
    EXPECT_EQ(inbox().unreadCount(), 10);
    EXPECT_EQ(lobby().unreadCount().text(), "9+");

    inbox().removeConversationWithFriend(wang.id);
    // The seven lines go with their conversation: 10 - 7 = 3.
    EXPECT_EQ(lobby().unreadCount().text(), "3");
}

TEST_F(Stores, AreKeptOverALostConnectionButNotForAnotherAccount) {
    Account& wang = aFriend("老王");
    writeLine(server, wang, server.player(), "悄悄话");
    askAsFriend(server, stranger("小月"), server.player());
    startOnline();
    // Fills what belongs to an account: the friends, a search result and a half-written line.
    friends().request_my_friends();
    friends().search_user(wang.id);
    store().m_strXiaolabaInput = "还没说完";
    settle();

    login::asGuest();
    settle();
    // Makes sure that a second login took place; without it the checks below would prove nothing.
    ASSERT_EQ(server.player().logins, 2);
    // One line and one request, neither lost nor counted twice by the second login.
    EXPECT_EQ(inbox().unreadCount(), 2);
    EXPECT_THAT(listed(), ElementsAre(wang.id));

    Account& next = stranger("邻居");
    // The next account has a friend of its own, so its list can be told from a leftover.
    makeFriends(next, *server.account(2001));
    login::withAccount("邻居", "secret");
    ASSERT_TRUE(until([&] { return store().m_MyUserInfo.m_uUserID == next.id; }));
    EXPECT_EQ(inbox().unreadCount() + inbox().GetFriendConversationCount(), 0);
    EXPECT_EQ(friends().get_my_friends_count() + friends().get_user_search_result_count(), 0);
    EXPECT_EQ(store().m_strXiaolabaInput, "");
    // Hardly any time has passed since the last list, so its age has to go with it, or no new list
    // would be asked for.
    openFriends();
    EXPECT_THAT(listed(), ElementsAre(2001));
}

}  // namespace
