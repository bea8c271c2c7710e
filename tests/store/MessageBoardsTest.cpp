/*
 * Exercises MessageBoard, which keeps a normal and an important list in order of date and
 * remembers read ids as text in the settings. Messages are added in mixed order and the lists
 * compared by id. Read marks are then carried to a second board through the same settings key.
 */
#include "MessageBoard.h"
#include "OnADevice.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

SSysNoticeMsg notice(std::uint64_t id, const std::string& added, int type = 0) {
    SSysNoticeMsg message;
    message.m_ullNoticeID = id;
    message.m_strTimeAdded = added;
    message.m_nType = type;
    return message;
}

template <class Message>
std::vector<std::uint64_t> ids(const std::vector<Message>& list) {
    std::vector<std::uint64_t> result;
    for (const auto& message : list) result.push_back(message.id());
    return result;
}

}  // namespace

class MessageBoards : public OnADevice {
protected:
    std::string marks() const { return engine::Settings::shared().getString("marks"); }

    MessageBoard<SSysNoticeMsg> notices{"marks"};
};

TEST_F(MessageBoards, SortMessagesByDateAndImportance) {
    notices.add(notice(3, "2014-03"));
    notices.add(notice(1, "2014-01"));
    notices.add(notice(9, "2014-02", IMPORTANT_MESSAGE));
    notices.add(notice(2, "2014-02", 1));
    // The dates are compared as text, so messages that arrived as 3, 1, 2 stand as 1, 2, 3.
    EXPECT_THAT(ids(notices.normal), ElementsAre(1, 2, 3));
    EXPECT_THAT(ids(notices.important), ElementsAre(9));

    // A known id replaces its earlier message even across the two lists, and its later date puts
    // it behind 9.
    notices.add(notice(2, "2014-09", IMPORTANT_MESSAGE));  // the server changed its mind
    EXPECT_THAT(ids(notices.normal), ElementsAre(1, 3));
    EXPECT_THAT(ids(notices.important), ElementsAre(9, 2));
    notices.remove(9);
    EXPECT_THAT(ids(notices.important), ElementsAre(2));
    EXPECT_FALSE(notices.has(7));
}

TEST_F(MessageBoards, LetTheOldestGoWhenFull) {
    for (int i = 0; i < 31; ++i) notices.add(notice(100 + i, std::to_string(100 + i)));
    notices.add(notice(1, "0"));
    // Of the ids 100 to 130 the 15 oldest are gone, which leaves 16 plus the new one. That one has
    // the smallest date and still survives, so it can't be counted among those to drop.
    EXPECT_EQ(notices.normal.size(), 17u);
    EXPECT_EQ(notices.normal.front().id(), 1u);
    EXPECT_EQ(notices.normal[1].id(), 115u);
}

TEST_F(MessageBoards, RememberWhatWasRead) {
    EXPECT_TRUE(notices.isAllRead());
    notices.add(notice(1001, "a"));
    // Too large for a signed 64-bit number; the marks have to be written and parsed as unsigned.
    notices.add(notice(18'000'000'000'000'000'000u, "b", IMPORTANT_MESSAGE));
    notices.markRead(1001);
    notices.markRead(1001);
    EXPECT_FALSE(notices.isAllRead());
    notices.markRead(18'000'000'000'000'000'000u);
    EXPECT_TRUE(notices.isAllRead());
    EXPECT_EQ(marks(), "1001_18000000000000000000");

    MessageBoard<SSysNoticeMsg> nextRun("marks");
    nextRun.loadMarks();
    EXPECT_TRUE(nextRun.isRead(18'000'000'000'000'000'000u));
    nextRun.add(notice(1001, "a"));
    // Forgets marks whose message isn't on the board, so it belongs after the messages have been
    // added.
    nextRun.tidyMarks();
    EXPECT_EQ(marks(), "1001");
}

TEST_F(MessageBoards, ReadMarksOfAnyLengthAndShape) {
    std::string many;
    // The doubled separators yield empty pieces and the tail a piece that is no number; neither
    // may stop the ids around them from being read.
    for (int i = 0; i < 500; ++i) many += "__" + std::to_string(1'000'000'000 + i);
    engine::Settings::shared().setString("marks", many + "_x_");
    notices.loadMarks();
    EXPECT_TRUE(notices.isRead(1'000'000'000));
    EXPECT_TRUE(notices.isRead(1'000'000'499));
    EXPECT_FALSE(notices.isRead(1'000'000'500));
}

TEST_F(MessageBoards, MarkActivitiesByTheirSignedId) {
    MessageBoard<SActivityMsg> activities("marks");
    SActivityMsg activity;
    activity.m_nActivityID = -2;
    activities.add(activity);
    // -2 is widened with its sign to 64 bits. Widening it as an unsigned 32-bit value would give
    // the second id.
    EXPECT_TRUE(activities.has(0xFFFF'FFFF'FFFF'FFFE));
    EXPECT_FALSE(activities.has(0xFFFF'FFFE));
}
