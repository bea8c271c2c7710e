// Answers that are small to send, and would freeze the game for seconds and
// take gigabytes if it believed them.

#include <zlib.h>

#include <ctime>

#include "CHttpAvatar.h"
#include "Game.h"
#include "Json.h"
#include "LaiZiDouDiZhuGameLogic.h"
#include "engine/Texture.h"

namespace {

constexpr double mostSeconds = 1;  // of the processor, with sanitizers

// Four bytes, the highest first, as PNG wants its numbers: 16,000 is 0x3E80 and gives 00 00 3E 80.
std::string number(uLong value) {
    std::string bytes;
    for (int shift = 24; shift >= 0; shift -= 8) bytes += static_cast<char>(value >> shift);
    return bytes;
}

// Zeros shrink to almost nothing, which makes the answers small to send. `compressBound` gives
// room for the worst case, and `compress` puts the true length in its place.
std::string packed(std::size_t size) {
    const std::vector<Bytef> plain(size);
    uLongf length = compressBound(size);
    std::string bytes(length, '\0');
    compress(reinterpret_cast<Bytef*>(bytes.data()), &length, plain.data(), size);
    return bytes.substr(0, length);
}

// A PNG chunk: the length leaves out the four letters of the type, while the checksum covers them.
// The argument must therefore begin with those four letters.
std::string part(const std::string& typeAndContent) {
    const auto* bytes = reinterpret_cast<const Bytef*>(typeAndContent.data());
    const auto size = static_cast<uInt>(typeAndContent.size());
    return number(size - 4) + typeAndContent + number(crc32(0, bytes, size));
}

// Black, with a bit for each pixel.
std::string png(unsigned side, const std::string& before = "", const std::string& after = "") {
    // The length 5 is given because the text would otherwise end at its first zero: one bit per
    // pixel, grey, and three zeros.
    const std::string size = number(side) + number(side), blackAndWhite("\1\0\0\0\0", 5);
    // Each row is a filter byte and side / 8 bytes of pixels, so the side must divide by 8: 64
    // gives 9 bytes a row, 576 in all. `before` lands ahead of the header chunk, `after` between
    // it and the pixels.
    return "\x89PNG\r\n\x1a\n" + before + part("IHDR" + size + blackAndWhite) + after +
           part("IDAT" + packed(std::size_t{side} * (side / 8 + 1))) + part("IEND");
}

std::string repeated(const std::string& text, int times) {
    std::string all;
    for (int i = 0; i < times; ++i) all += text;
    return all;
}

class CostlyAnswers : public GameTest {
protected:
    CostlyAnswers() {
        useServer();
        start();
    }

    // Whether a picture from the net is kept and shown.
    bool shows(const std::string& picture) {
        server.web.on("/picture.png", picture);
        std::string file;
        // The file is asked for twice with a wait after each: the first call may only start the
        // download, and the second then finds its result.
        for (int i = 0; i < 2; ++i) {
            file = CHttpAvatar::ShareHttpAvatar().GetAvatarByUrl(server.web.url("/picture.png"),
                                                                 PictureAddress::Whole);
            until([] { return !engine::httpIsBusy(); });
        }
        if (file.empty()) return false;
        engine::Texture::of(file)->prepare();
        // Removed so that the next picture, which has the same address, is fetched anew.
        return std::filesystem::remove(file);
    }

    // Takes the cards by value because the rules want a pointer they may write through. The wild
    // card must be set before the type is asked for.
    static bool isPlay(std::vector<signed char> cards, signed char wild) {
        GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic rules;
        rules.m_cbLaiZiCard = wild;
        return rules.GetCardType(cards.data(), static_cast<signed char>(cards.size())) != 0;
    }
};

TEST_F(CostlyAnswers, CostNothing) {
    const std::string small = number(64) + number(64);
    // The second picture carries 64 by 64 in a chunk ahead of the header, where a reader that
    // trusts a fixed place would look, and 16,000 by 16,000 in the header.
    const std::string honest = png(64), twoFaced = png(16'000, part("liAr" + small)), large = png(6'000),
                      heavy = png(64, "", part("IDAT" + std::string(3'000'000, 'a'))),
                      wordy =
                          png(64, "", repeated(part("zTXtk" + std::string(2, '\0') + packed(7'900'000)), 60));
    const std::string list = "[" + repeated("{},", 300'000) + "{}]",
                      text = '"' + std::string(2'000'000, 'a') + '"';
    // Twenty cards: one 5 and nineteen 7s, with 7 as the wild card.
    std::vector<signed char> wildCards(20, 7);
    wildCards[0] = 5;

    const struct {
        const char* name;
        std::function<bool()> isTaken;
        bool mayBeTaken = false;
    } answers[] = {
        {"a picture", [&] { return shows(honest); }, true},
        {"one with more texts than pixels", [&] { return shows(wordy); }, true},
        {"one that tells a smaller size first", [&] { return shows(twoFaced); }},
        {"one that is far too large", [&] { return shows(large); }},
        {"one of more bytes than its pixels need", [&] { return shows(heavy); }},
        {"a list of nothing", [&] { return json::parse(list).has_value(); }},
        {"a text without end", [&] { return json::parse(text).has_value(); }},
        {"a play of 19 wild cards", [&] { return isPlay(wildCards, 7); }},
    };
    for (const auto& [name, isTaken, mayBeTaken] : answers) {
        // Processor time, so the wait for the download hardly counts while unpacking and parsing
        // do.
        const std::clock_t before = std::clock();
        EXPECT_EQ(isTaken(), mayBeTaken) << name;
        EXPECT_LT(static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC, mostSeconds) << name;
    }
}

}  // namespace
