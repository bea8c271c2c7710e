/*
 * Exercises the services of CDataManager that need no table: the network check, the loudspeaker,
 * forbidden words, props and the list of venues. Effects that leave the store are caught on their
 * way out, tips by a hook and notifications by a Counter. What is kept on disk is tested with a
 * second CDataManager, which finds the files of the first in the same folder and so plays the next
 * run.
 */
#include "CDataManager.h"
#include "Hooks.h"
#include "NotificationNames.h"
#include "OnADevice.h"
#include "ServerAnswers.h"
#include "engine/Notifications.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// Above 4'294'967'295, so an id squeezed into 32 bits would no longer match.
constexpr std::uint64_t ME = 7'000'000'001;

// Counts how often a notification was posted.
struct Counter : engine::Object {
    explicit Counter(std::string_view name) {
        engine::observe(this, name, [this](const engine::Payload&) { ++posts; });
    }
    // The observer's lambda holds this; a post after the Counter's end would reach a dead object.
    ~Counter() override { engine::NotificationCenter::shared().removeObserver(this); }
    int posts = 0;
};

}  // namespace

class DataStoreServices : public OnADevice {
protected:
    DataStoreServices() {
        store.m_MyUserInfo.m_uUserID = ME;
        // The hooks outlive the fixture while this lambda points into it, so the destructor has to
        // empty them.
        hooks().showTip = [this](const Tip& tip) { tips.push_back(tip.text); };
    }
    ~DataStoreServices() override { hooks() = {}; }

    CDataManager store;
    std::vector<std::string> tips;
};

TEST_F(DataStoreServices, TellsTheWaitingPlayerThatThereIsNoNetwork) {
    host.answers["getnetworkstate"] = "1";
    store.setCtType(CTConnectType::button);
    EXPECT_TRUE(store.IsNetWorkStatusOk());
    EXPECT_THAT(tips, IsEmpty());

    host.answers["getnetworkstate"] = "0";
    EXPECT_FALSE(store.IsNetWorkStatusOk());  // nobody waits: the old tip goes
    // A button waits for the network this time: the player gets the text and the type falls back
    // to none, so he is told once for each wait.
    store.setCtType(CTConnectType::button);
    EXPECT_FALSE(store.IsNetWorkStatusOk());
    EXPECT_EQ(store.getCtType(), CTConnectType::none);
    store.setCtType(CTConnectType::button);
    // Offline mode gives the same answer without a tip, though a button waits; the list below has
    // no third entry.
    store.m_bOfflineMode = true;
    EXPECT_FALSE(store.IsNetWorkStatusOk());
    EXPECT_THAT(tips, ElementsAre("", "In the case of network available to click"));
}

TEST_F(DataStoreServices, KeepsTheLastLinesOfTheLoudspeaker) {
    const auto filled = engine::Ref(new Counter(NOTIFICATION_BROADCAST_FILLED));
    for (int i = 0; i < 32; ++i) store.appendNewRecievedXiaolaba({1, std::to_string(i)});
    EXPECT_THAT(store.m_vecXiaolabaHistory, SizeIs(17));
    EXPECT_EQ(store.m_vecXiaolabaHistory.front().m_strText, "15");
    EXPECT_EQ(filled->posts, 1);
}

TEST_F(DataStoreServices, CountsOwnLoudspeakerMessagesOff) {
    const auto updated = engine::Ref(new Counter(NOTIFICATION_XIAOLABANO_UPDATED));
    store.m_MyUserInfo.m_nSpeakerCount = 1;
    GameServer::GameServerSetBroadcast message;
    // A message of somebody else costs the player nothing.
    message.set_userid(ME + 1);
    store.DeleteMyspeakerCount(message);
    EXPECT_EQ(store.m_MyUserInfo.m_nSpeakerCount, 1);
    message.set_userid(ME);
    store.DeleteMyspeakerCount(message);
    // The count is at 0 by now: it must not go below, and with nothing changed there is no second
    // notification.
    store.DeleteMyspeakerCount(message);
    EXPECT_EQ(store.m_MyUserInfo.m_nSpeakerCount, 0);
    EXPECT_EQ(updated->posts, 1);
}

TEST_F(DataStoreServices, FindsForbiddenWordsAnywhere) {
    EXPECT_TRUE(store.isValidWords("anything goes without a list"));
    // A byte order mark, both kinds of line ends and an empty line. If the mark or a carriage
    // return stayed with its word, that word would never match; an empty word would match any
    // text.
    engine::files::write(folder / "filter_word.txt", "\xEF\xBB\xBF坏话\r\n\r\nfoul\n");
    // A store made after the file was written, since the fixture's own one began without a list.
    const CDataManager strict;
    EXPECT_FALSE(strict.isValidWords("说坏话了"));
    EXPECT_FALSE(strict.isValidWords("foulness"));
    // Upper and lower case are told apart.
    EXPECT_TRUE(strict.isValidWords("Foul"));
    EXPECT_TRUE(strict.isValidWords(""));
}

TEST_F(DataStoreServices, HandsOutPropsByUserAndPlace) {
    GameServer::PropertyInfo prop;
    prop.set_id(5);
    store.add_property_for_uid(ME, prop);
    prop.set_id(6);
    store.add_property_for_uid(ME, prop);
    EXPECT_EQ(store.get_property_count_for_uid(ME), 2);
    EXPECT_TRUE(store.get_property_by_index_for_uid(ME, 0, prop));
    EXPECT_EQ(prop.id(), 5);
    // 2 is one past the end. A refused index gives false and leaves prop as it was, which the last
    // check relies on.
    EXPECT_FALSE(store.get_property_by_index_for_uid(ME, 2, prop));
    EXPECT_FALSE(store.get_property_by_index_for_uid(ME, -1, prop));
    store.remove_properties_for_uid(ME);
    EXPECT_FALSE(store.get_property_by_index_for_uid(ME, 0, prop));
    EXPECT_EQ(prop.id(), 5);
}

class VenueList : public OnADevice {
protected:
    // Two venues: one of other apps, one of ours with a foreign place in it.
    const std::string answer = R"({"result": 1, "data": [
        {"name": "others", "type": 3, "data": [{"gameID": 5, "eGameStatus": 2, "strname": "chess"}]},
        {"name": "ours", "type": 6, "iconUrl": 7, "data": [
            {"gameID": 8, "gametype": 97, "eGameStatus": 1, "strname": "classic"},
            {"gameID": 5, "gametype": "ninety", "strname": ["no text"]}]},
        "no venue"]})";

    // Writes each venue as its name and its places in brackets, then the hot games with a star, so
    // a whole list compares as one line.
    static std::string text(const Venues& venues) {
        std::string all;
        for (const auto& venue : venues.all) {
            all += venue.m_strName + "(";
            for (const auto& place : venue.m_vecPlaces) all += " " + place.m_strName;
            all += " ) ";
        }
        for (const auto& place : venues.hot) all += "*" + place.m_strName;
        return all;
    }

    CDataManager store;
};

TEST_F(VenueList, ShowsOnlyOurPlacesWithoutTheOfferWall) {
    Venues venues;
    // Everything is taken here. The name that is no text becomes empty, hence the two blanks after
    // classic, and the bare string becomes a venue without name or places, "( )". The place
    // without eGameStatus is not among the hot games.
    EXPECT_TRUE(venues.read(answer, true));
    EXPECT_EQ(text(venues), "others( chess ) ours( classic  ) ( ) *chess*classic");
    // Read into the same object again: the new list replaces the old. What stays is the venue of
    // type 6 with its place of gameID 8, and the hot games are thinned out likewise.
    EXPECT_TRUE(venues.read(answer, false));
    EXPECT_EQ(text(venues), "ours( classic ) *classic");
}

TEST_F(VenueList, OutlivesBadAnswersAndDamagedFiles) {
    EXPECT_FALSE(store.getGameVenueInfo());
    EXPECT_TRUE(store.setGameVenueInfo(answer));
    for (const char* bad : {"", "no json", "[1]", "{\"result\": 0, \"data\": []}", "{\"result\": \"1\"}"}) {
        EXPECT_FALSE(store.setGameVenueInfo(bad)) << bad;
    }
    // The refused answers must not have touched the file of the good one.
    CDataManager nextRun;
    EXPECT_TRUE(nextRun.getGameVenueInfo());
    EXPECT_EQ(text(nextRun.m_Venues), "ours( classic ) *classic");

    // Cut in the middle, the file is no JSON any more. A store that has a list keeps it and says
    // true, a new one has nothing to show.
    engine::files::write(folder / "GameVenueInfo.json", answer.substr(0, 99));
    EXPECT_TRUE(nextRun.getGameVenueInfo());  // what was there stays
    EXPECT_FALSE(CDataManager().getGameVenueInfo());
}

TEST_F(VenueList, HasAnEnd) {
    // At most 90 venues and 4 hot games are held; further ones are dropped without an error.
    for (int i = 0; i < 100; ++i) store.AddGameVenueInfo({});
    for (int i = 0; i < 10; ++i) store.AddHotGameInfo({});
    EXPECT_THAT(store.m_Venues.all, SizeIs(90));
    EXPECT_THAT(store.m_Venues.hot, SizeIs(4));
}

TEST_F(VenueList, IsOutdatedOnceForEachVersion) {
    // Asking has an effect: the version counts as seen afterwards, so the same question gets false
    // the next time.
    EXPECT_TRUE(store.bNeedUpdateGameVenue());
    EXPECT_FALSE(store.bNeedUpdateGameVenue());
    // As text "999" would sort behind "1000001"; the two answers fit an order by number.
    store.m_strGameVenueVersion = "999";
    EXPECT_FALSE(store.bNeedUpdateGameVenue());
    store.m_strGameVenueVersion = "1000001";
    EXPECT_TRUE(store.bNeedUpdateGameVenue());
}
