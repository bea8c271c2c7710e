/*
 * Holds the message classes to the exact bytes of the wire format. The first test is a table in
 * which bytes() fills a fresh message and the result is compared with a literal. The second reads
 * literals with numbers an enumeration doesn't have, and the third writes with the classes of one
 * game variant and reads with those of another. The tests share no state; the literals pass
 * through _bytes, which keeps their zero bytes.
 */
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include <google/protobuf/stubs/logging.h>

#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"

namespace {

// The caller names Message, while Fill is deduced from the lambda that sets the fields.
template <class Message, class Fill>
std::string bytes(Fill fill) {
    Message message;
    fill(message);
    return message.SerializeAsString();
}

// Takes the length from the literal: "\x08\x00" stays two bytes, where a string made from the
// pointer alone would end after the first.
std::string operator""_bytes(const char* text, std::size_t size) { return {text, size}; }

TEST(Encoding, IsTheServers) {
    using namespace GameServer;
    const struct {
        const char* name;
        std::string written, expected;
    } cases[] = {
        {"notices in Chinese", bytes<GetNotificationRequest>([](auto& m) {
             // Zero is written too, as 08 00, because a field that has been set counts as present
             // whatever its value.
             m.set_sessionid(0);
             m.set_notificationlanguagetype(PB::enumLanguageTypeChinese);
         }),
         "\x08\x00\x18\x01"_bytes},
        {"activities in traditional Chinese", bytes<GetActivityRequest>([](auto& m) {
             m.set_sessionid(0);
             m.set_activitylanguagetype(PB::enumLanguageTypeTraditionalChinese);
         }),
         "\x08\x00\x10\x08"_bytes},
        {"missions", bytes<QueryMissionReq>([](auto& m) { m.set_userid(300); }), "\x08\xAC\x02"_bytes},
        {"a finished mission", bytes<QueryMissionRsp>([](auto& m) {
             m.set_returncode(0);
             auto* status = m.add_dailymissions();
             // Set before the nested message but written after it, since fields go out by number:
             // 12 08 opens the element, 0A 04 the mission with its four bytes, and 10 01 is the
             // status. Together that is 2 + 4 + 2 = 8.
             status->set_status(enumMissionStatusFinished);
             status->mutable_dailymission()->set_dailymissionid(7);
             status->mutable_dailymission()->set_missiontype(enumDailyMissionTypeGameTurns);
         }),
         "\x08\x00\x12\x08\x0A\x04\x08\x07\x10\x00\x10\x01"_bytes},
        {"a turn of the wheel", bytes<StartRouletteRequest>([](auto& m) {
             // Seven bits go into a byte, lowest first: 12345 is 96 × 128 + 57, so 57 with the top
             // bit set gives B9, and 96 gives 60.
             m.set_userid(12345);
             m.set_costchips(0);
             m.set_gamecode(0);
         }),
         "\x08\xB9\x60\x10\x00\x18\x00"_bytes},
        {"the boards", bytes<QueryRankInfoRequest>([](auto& m) { m.set_userid(12345); }),
         "\x08\xB9\x60"_bytes},
        {"a board's reward", bytes<GetRankRewardRequest>([](auto& m) {
             m.set_userid(12345);
             m.set_type(1);
         }),
         "\x08\xB9\x60\x10\x01"_bytes},
        // A list stands one tag for each element, never packed.
        {"two cards", bytes<DouDiZhu::DouDiZhuClientPlayCard>([](auto& m) {
             m.set_seatid(2);
             m.add_cards(0x4E);
             m.add_cards(0x4F);
         }),
         "\x08\x02\x10\x4E\x10\x4F"_bytes},
    };
    for (const auto& c : cases) EXPECT_EQ(c.written, c.expected) << c.name;
}

TEST(Encoding, DropsNumbersOutsideAnEnumeration) {
    const google::protobuf::LogSilencer silence;
    using namespace GameServer;
    // An optional field falls back to its default; a required one takes its message along.
    DouDiZhu::DouDiZhuEnterGameResponseCell cell;
    // The tags 08, 10, 18 and 20 are fields 1 to 4, here holding 1, 2, 3 and 7.
    ASSERT_TRUE(cell.ParseFromString("\x08\x01\x10\x02\x18\x03\x20\x07"_bytes));
    EXPECT_FALSE(cell.has_gamelevel());
    EXPECT_TRUE(cell.available());

    DailyMission mission;
    // Tag 58 is field 11 and its 8 is unknown, so the default 1 shows. Below, the 3 in field 2,
    // the required mission type, makes the whole message fail.
    ASSERT_TRUE(mission.ParseFromString("\x08\x07\x10\x00\x58\x08"_bytes));
    EXPECT_EQ(mission.zudcardtype(), 1);
    EXPECT_FALSE(mission.ParseFromString("\x08\x07\x10\x03"_bytes));

    TableInfo table;
    // The limit lies between the two: 0x67, or 103, is a known game type, and 0x68 isn't.
    EXPECT_TRUE(table.ParseFromString("\x08\x67\x10\x00\x18\x03"_bytes));
    EXPECT_FALSE(table.ParseFromString("\x08\x68\x10\x00\x18\x03"_bytes));
}

// The client reads and writes some messages of one variant with the classes of another.
TEST(Encoding, IsSharedByTheVariants) {
    LaiZiDouDiZhu::LaiZiDouDiZhuEnterGameResponse hall;
    auto* room = hall.add_supportedbasescores();
    room->set_basescore(100);
    room->set_minscoreplay(2000);
    room->set_usercount(42);
    room->set_gamelevel(LaiZiDouDiZhu::enumGameLevel3);
    room->set_available(false);
    room->set_scorelimitwinlose(-1);
    room->set_fortest(true);
    DouDiZhu::DouDiZhuEnterGameResponse classic;
    // This works because the wire carries field numbers and values but no type name. A field
    // renumbered in one variant would be lost or misread in the other.
    ASSERT_TRUE(classic.ParseFromString(hall.SerializeAsString()));
    EXPECT_EQ(classic.supportedbasescores(0).minscoreplay(), 2000);
    EXPECT_EQ(classic.supportedbasescores(0).gamelevel(), DouDiZhu::enumGameLevel3);
    EXPECT_TRUE(classic.supportedbasescores(0).fortest());

    ZavaRuDouDiZhu::ZavaRuDouDiZhuClientTrusteeship sent;
    sent.set_seatid(1);
    sent.set_starttrusteeship(true);
    LaiZiDouDiZhu::LaiZiDouDiZhuClientTrusteeship received;
    ASSERT_TRUE(received.ParseFromString(sent.SerializeAsString()));
    EXPECT_TRUE(received.starttrusteeship());
}

}  // namespace
