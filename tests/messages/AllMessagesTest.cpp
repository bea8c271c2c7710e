/*
 * Checks the generated message classes against the schema file: a sample with every field filled
 * must be read and written back byte for byte. Samples loads the schemas into two maps, and of()
 * walks the fields of a type, calling itself for nested messages. It writes through the low-level
 * wire functions and not through the classes, so the two sides are independent. The second test
 * cuts and overwrites the same samples; a class may refuse them, but what it accepts must survive
 * another round.
 */
#include <gtest/gtest.h>
#include <fstream>
#include <iterator>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/stubs/logging.h>
#include <google/protobuf/wire_format_lite.h>

#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "ClientLoginServer/clientloginserver.pb.h"
#include "Schema.pb.h"
#include "packet.pb.h"

namespace {

using google::protobuf::MessageLite;
using google::protobuf::internal::WireFormatLite;

// These serve as prototypes: the tests ask them for their name and for a new, empty message.
const std::vector<const MessageLite*> classes = {
#include "classes.inc"
};

// Writes messages with every field filled, lists with two elements.
class Samples {
public:
    // Keys carry a leading dot, the form in which a field's type_name() is looked up; the tests
    // put it before GetTypeName() themselves. An enumeration is represented by its last value, so
    // it needs at least one.
    Samples() {
        std::ifstream file(SCHEMAS, std::ios::binary);
        Schema::Files files;
        files.ParseFromIstream(&file);
        for (const auto& schema : files.file()) {
            const std::string package = "." + schema.package() + ".";
            for (const auto& message : schema.message()) messages[package + message.name()] = message;
            for (const auto& enumeration : schema.enumeration())
                lastValues[package + enumeration.name()] = enumeration.value().rbegin()->number();
        }
    }

    // The schema has to list fields by ascending number, the order in which the classes write, or
    // the bytes would differ. A message that contained itself would recurse without end.
    std::string of(const std::string& type) const {
        std::string bytes;
        google::protobuf::io::StringOutputStream stream(&bytes);
        google::protobuf::io::CodedOutputStream out(&stream);
        for (const auto& field : messages.at(type).field()) {
            write(field, out);
            if (field.label() == repeated) write(field, out);
        }
        // The coded stream reserves more of the string than it fills; without this the result
        // would end in unused bytes.
        out.Trim();
        return bytes;
    }

private:
    static constexpr int repeated = 3;

    void write(const Schema::Field& field, google::protobuf::io::CodedOutputStream& out) const {
        const int number = field.number();
        switch (field.type()) {
            case WireFormatLite::TYPE_INT32:
                // A negative number takes the longest form, ten bytes: field 3 gets -3, extended
                // to 64 bits.
                return WireFormatLite::WriteInt32(number, -number, &out);
            case WireFormatLite::TYPE_UINT32:
                return WireFormatLite::WriteUInt32(number, 0xffffffff, &out);
            case WireFormatLite::TYPE_INT64:
                return WireFormatLite::WriteInt64(number, INT64_MIN, &out);
            case WireFormatLite::TYPE_UINT64:
                return WireFormatLite::WriteUInt64(number, UINT64_MAX, &out);
            case WireFormatLite::TYPE_BOOL:
                return WireFormatLite::WriteBool(number, true, &out);
            case WireFormatLite::TYPE_ENUM:
                return WireFormatLite::WriteEnum(number, lastValues.at(field.type_name()), &out);
            case WireFormatLite::TYPE_MESSAGE:
                // On the wire a nested message looks like a byte string: tag, length, content.
                return WireFormatLite::WriteBytes(number, of(field.type_name()), &out);
            default:
                // The length is given because the text has a zero byte inside, where the
                // constructor would otherwise stop after one character.
                return WireFormatLite::WriteBytes(number, std::string("\xff\0\x80 bytes", 9), &out);
        }
    }

    std::map<std::string, Schema::Message> messages;
    std::map<std::string, int> lastValues;
};

TEST(AllMessages, KeepEveryField) {
    const Samples samples;
    // Keeps the loop from passing on a list that has come out empty or short.
    ASSERT_GT(classes.size(), 300u);
    for (const MessageLite* type : classes) {
        SCOPED_TRACE(type->GetTypeName());
        const std::string sample = samples.of("." + type->GetTypeName());
        const std::unique_ptr<MessageLite> message(type->New());
        ASSERT_TRUE(message->ParseFromString(sample));
        EXPECT_EQ(message->SerializeAsString(), sample);
    }
}

// Whatever a damaged message does, what was accepted is whole: it can be written and read again.
TEST(AllMessages, SurviveDamage) {
    const google::protobuf::LogSilencer silence;
    const Samples samples;
    // A fixed seed, so a failure comes back on the next run.
    std::mt19937 random(1);
    for (const MessageLite* type : classes) {
        SCOPED_TRACE(type->GetTypeName());
        const std::string sample = samples.of("." + type->GetTypeName());
        const std::unique_ptr<MessageLite> message(type->New()), again(type->New());
        const auto read = [&](const std::string& bytes) {
            if (!message->ParseFromString(bytes)) return;
            const std::string written = message->SerializeAsString();
            ASSERT_TRUE(again->ParseFromString(written));
            EXPECT_EQ(again->SerializeAsString(), written);
        };
        for (int round = 0; round < 40; ++round) {
            // Cuts to any length from nothing to the whole sample, hence the + 1.
            read(sample.substr(0, random() % (sample.size() + 1)));
            std::string damaged = sample;
            // The first hit writes 0xff, whose top bit makes a number or tag run on into the next
            // byte; the other two are random.
            for (int i = 0; i < 3 && !damaged.empty(); ++i)
                damaged[random() % damaged.size()] = static_cast<char>(i == 0 ? 0xff : random());
            read(damaged);
        }
    }
}

}  // namespace
