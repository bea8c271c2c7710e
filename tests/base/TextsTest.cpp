/*
 * Pins down how texts are made and read: filling placeholders, looking up words and phone numbers
 * in files, splitting strings and shortening numbers. The Texts fixture writes files into the
 * device's folder, from which the code under test then loads them. The tests of shortened numbers
 * share one language manager, whose language decides the units.
 */
#include "CLanguageManager.h"
#include "GCFileTools.h"
#include "GameText.h"
#include "OnADevice.h"
#include "SettingsKeys.h"
#include "StrUtils.h"
#include "Utility.h"
#include "uiutil.h"

using testing::ElementsAre;

TEST(Format, FillsPlaceholders) {
    EXPECT_EQ(format("%s: %d of %lld, %llu", "Ann", -3, 9'000'000'000, UINT64_MAX),
              "Ann: -3 of 9000000000, 18446744073709551615");
    EXPECT_EQ(format("%02d:%02d|%5d|%-5d|%05d|%x", 7, 123, 42, 42, -42, 0x4F), "07:123|   42|42   |-0042|4f");
    // The double nearest to 1.005 lies just below it, so two places give 1.00.
    EXPECT_EQ(format("%.2f %f %.0f", 1.005, 2.5, 1e15), "1.00 2.500000 1000000000000000");
    EXPECT_EQ(uiutil::getdotstr("1234567") + " " + uiutil::getdotstr("123456"), "1,234,567 123,456");
    EXPECT_EQ(format("%c%s", 'V', "1.0.1"), "V1.0.1");
    EXPECT_EQ(format("%s", std::string(1000, 'x')).size(), 1000U);
}

TEST(Format, SurvivesAnyText) {
    // Each text gets the same two values, 地主 and 5, which are used in order, whatever kind the
    // placeholder asks for. 地主 has six bytes: a limit of four leaves only the first character of
    // three, and the 94 spaces before it show that the width stops at 100 bytes.
    const struct {
        std::string text, shown;
    } cases[] = {
        {"%d|%s", "地主|5"},      // the wrong kind of placeholder
        {"%s", "地主"},           // a value too many
        {"%s%s%s%d|", "地主5|"},  // and too few
        {"100%", "100%"},
        {"50%% %s", "50% 地主"},
        {"50%，%y%s", "50%，%y地主"},
        {"%.4s", "地"},                                              // never half a character
        {"%999999999999999999999d", std::string(94, ' ') + "地主"},  // no screen is that wide
    };
    for (const auto& [text, shown] : cases) EXPECT_EQ(format(text, "地主", 5), shown) << text;
}

class Texts : public OnADevice {
protected:
    void write(const std::string& file, const std::string& content) {
        engine::files::write(folder / file, content);
    }

    CLanguageManager language;
};

TEST_F(Texts, ComeFromTheOneLanguageByTheirKeys) {
    engine::onMissing = nullptr;
    EXPECT_EQ(language.getCurrentLanguage(), "auto");
    EXPECT_EQ(language.getLocalizedString("doudizhu"), "doudizhu");

    write("language_zhcn.json",
          "{ /* the game */ \"doudizhu\": \"斗地主\", \"empty\": \"\", \"number\": 5 }");
    language.loadLanguageResource("english");
    EXPECT_EQ(language.getCurrentLanguage(), "zhcn");
    EXPECT_EQ(engine::Settings::shared().getString(UD_KEY_STR_DEFAULTLANGUAGE), "zhcn");
    EXPECT_EQ(language.getLocalizedString("doudizhu"), "斗地主");
    // An empty text, a number and a missing key all show the key itself.
    for (const std::string key : {"empty", "number", "missing", ""}) {
        EXPECT_EQ(language.getLocalizedString(key), key);
    }

    // Each load replaces all texts, so a damaged file also takes away the 斗地主 of the load before.
    for (const std::string damaged : {"", "{ \"doudizhu\": \"斗", "[1]", "\"doudizhu\""}) {
        write("language_zhcn.json", damaged);
        language.loadLanguageResource("");
        EXPECT_EQ(language.getLocalizedString("doudizhu"), "doudizhu") << damaged;
    }
}

TEST_F(Texts, PhoneNumbersAreKnownByTheirFirstDigits) {
    // The mark at the start, spaces around key and value, and lines beginning with # are skipped;
    // a second = ends the value, so a=b gives a.
    write("phone_text.conf",
          "\xEF\xBB\xBF# numbers\r\n\r\n 1390000 = 北京 "
          "\n1390001=a=b\n#1390002=no\n1390003\n=1390004\n139=short");
    EXPECT_EQ(GameText::PhoneText("13900001234"), "北京");
    EXPECT_EQ(GameText::PhoneText("13900011234"), "a");
    EXPECT_EQ(GameText::PhoneText("139"), "short");
    // 1390002 finds nothing though 139 has a text, so no shorter key is tried.
    for (const std::string number : {"1390002", "1390003", "1390004", ""}) {
        EXPECT_EQ(GameText::PhoneText(number), "");
    }
}

TEST_F(Texts, FilesAreReadLineByLine) {
    write("lines", "\xEF\xBB\xBFkey=1\r\n\r\nx");
    EXPECT_THAT(GCFileTools::lines("lines"), ElementsAre("key=1", "x"));
    EXPECT_THAT(GCFileTools::lines("missing"), ElementsAre());
}

TEST(StrUtils, SplitsAndTrims) {
    EXPECT_THAT(StrUtils::SplitStringA("|720||1280|", "|"), ElementsAre("720", "1280"));
    EXPECT_THAT(StrUtils::SplitStringA("aaa", "aa"), ElementsAre("a"));
    EXPECT_THAT(StrUtils::SplitStringA("abc", "|"), ElementsAre("abc"));
    EXPECT_THAT(StrUtils::SplitStringA("", "|"), ElementsAre());
    // Spaces go at both ends only, and a tab stops the trimming.
    EXPECT_EQ(StrUtils::DeleteStringWhiteSpace("  a b\t "), "a b\t");
    EXPECT_EQ(StrUtils::DeleteStringWhiteSpace("   "), "");
}

TEST(StrUtils, CountsCharactersNotBytes) {
    const std::string text = "aé中😀";
    EXPECT_EQ(StrUtils::UTF8toUnicode(text), U"aé中😀");
    EXPECT_EQ(StrUtils::UnicodetoUTF8(U"aé中😀"), text);
    // This is the largest value that the old six-byte form of UTF-8 can hold, far beyond Unicode's
    // own end at 0x10FFFF.
    const std::u32string last(1, 0x7FFFFFFF);
    EXPECT_EQ(StrUtils::UTF8toUnicode(StrUtils::UnicodetoUTF8(last)), last);
    EXPECT_EQ(StrUtils::UTF8toUnicode("a\xE4\xB8"), U"a");  // broken off

    EXPECT_EQ(Utility::shortCutString("关羽张飞刘备", 0, 4), "关羽张飞");
    EXPECT_EQ(Utility::shortCutString("关羽张飞刘备", 4, 9), "刘备");
    EXPECT_EQ(Utility::shortCutString("关羽", 2, 1), "");
}

// The units show their keys here, since no texts are loaded.
TEST(Numbers, AreCutDownToTheirUnits) {
    // The shared manager may still hold the language of another test, which would change the
    // units.
    CLanguageManager::sharedCLanguageManager() = {};
    EXPECT_EQ(Utility::GetSimpleNum(-5, true), "0");
    EXPECT_EQ(Utility::GetSimpleNum(5'000'000), "5000000");
    // Digits are cut, not rounded: 1,299 gives 1.2K, and 1,050 loses its zero tenth as well.
    EXPECT_EQ(Utility::GetSimpleNum(1'299, true), "1.2K");
    EXPECT_EQ(Utility::GetSimpleNum(1'050, true), "1K");
    EXPECT_EQ(Utility::GetSimpleNum(123'456'789, true), "123.4M");
    EXPECT_EQ(Utility::GetSimpleNumWithNegative(-1'500, true), "-1.5K");
    // The lowest value has no positive counterpart in 64 signed bits, so it cannot simply be
    // negated.
    EXPECT_EQ(Utility::GetSimpleNumWithNegative(INT64_MIN, true), "-9223372036854.7M");

    // The unit's key follows the number directly: 99910K is 999 times 10K, and 2100M is 2 times
    // 100M.
    const std::pair<std::int64_t, std::string> whole[] = {
        {-1'500, "-1500"},     {999, "999"},         {9'999, "9K"},
        {9'999'999, "99910K"}, {10'000'000, "110M"}, {250'000'000, "2100M"},
    };
    for (const auto& [value, text] : whole) EXPECT_EQ(Utility::GetSimlpStrOfWholeNum(value), text);
}

TEST_F(Texts, NumbersInChineseCountByTenThousands) {
    // Loading sets the shared manager to zhcn, and the units become 10K and 100M: 1,055,000 is
    // 105.5 times 10K. The case of 999,999 stays whole.
    CLanguageManager::sharedCLanguageManager().loadLanguageResource("");
    const std::pair<std::int64_t, std::string> cases[] = {
        {999'999, "999999"},       {1'000'000, "10010K"},  {1'055'000, "105.510K"},
        {99'999'999, "9999.910K"}, {100'000'000, "1100M"}, {123'456'789'000, "1234.5100M"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(Utility::GetSimpleNum(value, true), text);
}

TEST(Numbers, HavePicturesAndGamesHaveNames) {
    // The number in the picture's name is the character's ASCII code, 53 for the digit 5.
    EXPECT_EQ(Utility::getNumImg('5', ENumImgCorlor::Gold), "img_Gold_AsciiNum53.png");
    EXPECT_EQ(Utility::getNumImg('-', ENumImgCorlor(11)), "img_White_AsciiNum45.png");
    EXPECT_EQ(Utility::getNumImg('5', ENumImgCorlor(12)), "");
    EXPECT_EQ(Utility::getGameName(SUPPORT_GAME_TYPE(10)), "niuniu");
    for (const int unknown : {-1, 12, 14}) EXPECT_EQ(Utility::getGameName(SUPPORT_GAME_TYPE(unknown)), "");
}
