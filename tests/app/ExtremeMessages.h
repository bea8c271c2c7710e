#pragma once

#include <cstdint>
#include <map>
#include <random>
#include <string>

#include "Schema.pb.h"

namespace google::protobuf::io {
class CodedOutputStream;
}

// Writes well-formed messages of any type. Most of their values are what a good
// server would say to this player, so that they get past the first checks; the
// others are the ends of their range, lists of thousands and texts of 60 kB.
class ExtremeMessages {
public:
    static constexpr std::uint64_t player = 1001;

    // The variant is the game's package, such as "DouDiZhu".
    ExtremeMessages(int gameType, std::string variant, unsigned seed);

    // The type with its package: "GameServer.LoginResponse".
    std::string write(const std::string& type);

private:
    using Stream = google::protobuf::io::CodedOutputStream;

    std::string message(const std::string& type);
    void writeValue(const std::string& type, const Schema::Field& field, Stream& out);
    std::int64_t number(const Schema::Field& field);
    std::int64_t usualNumber(const std::string& name);
    int choice(const Schema::Field& field);
    std::string text(const std::string& type, const Schema::Field& field);
    bool takeTheHugeThing();
    bool oneIn(unsigned times) { return random_() % times == 0; }
    template <class Value>
    Value anyOf(std::initializer_list<Value> values) {
        return values.begin()[random_() % values.size()];
    }

    int gameType_;
    std::string variant_;
    std::mt19937 random_;
    bool mayBeHuge_ = false;  // once in a message, or it would outgrow its frame
    bool isInLongList_ = false;
    std::map<std::string, Schema::Message> messages_;
    std::map<std::string, Schema::Enum> enums_;
};
