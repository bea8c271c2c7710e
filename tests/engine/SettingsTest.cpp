/*
 * Tests that settings survive a flush and a reload, are written only when needed, and are rescued
 * from damaged files. All tests work on the one shared settings object, so each starts by loading
 * a file in its own temporary folder and ends by waiting for the flush, before that folder goes
 * away.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "TempFolder.h"
#include "engine/Services.h"

using namespace std::string_literals;

class Settings : public testing::Test {
protected:
    void SetUp() override { settings.load(file); }
    void TearDown() override { settings.flush().wait(); }
    void put(std::string_view content) { std::ofstream(file, std::ios::binary) << content; }

    TempFolder folder;
    std::filesystem::path file = folder / "settings";
    engine::Settings& settings = engine::Settings::shared();
};

TEST_F(Settings, ComeBackAsTheyWere) {
    settings.setBool("sound", false);
    settings.setInt("level", -7);
    settings.setFloat("volume", 0.1f);
    settings.setDouble("chips", 1e300);
    // A tab parts key from value and a newline ends an entry, so these characters must be escaped
    // in the file, in keys as well as in values.
    settings.setString("name\t\n", "斗地主\\n\t\n");
    settings.setString("empty", "");
    settings.setInt("gone", 1);
    settings.remove("gone");
    ASSERT_TRUE(settings.flush().get());

    settings.load(file);
    EXPECT_FALSE(settings.getBool("sound", true));
    EXPECT_EQ(settings.getInt("level"), -7);
    EXPECT_EQ(settings.getFloat("volume"), 0.1f);
    EXPECT_EQ(settings.getDouble("chips"), 1e300);
    EXPECT_EQ(settings.getString("name\t\n"), "斗地主\\n\t\n");
    EXPECT_EQ(settings.getString("empty", "other"), "");
    EXPECT_FALSE(settings.has("gone"));
    EXPECT_EQ(settings.getInt("gone", 5), 5);
    EXPECT_EQ(settings.getInt("name\t\n", 5), 5) << "no number";
}

TEST_F(Settings, AreWrittenOnlyWhenSomethingChanged) {
    settings.setInt("a", 1);
    settings.flush().wait();
    // With the file deleted, any needless write would show by bringing it back.
    std::filesystem::remove(file);
    settings.setInt("a", 1);
    settings.remove("b");
    EXPECT_TRUE(settings.flush().get());
    EXPECT_FALSE(std::filesystem::exists(file));
    settings.setInt("a", 2);
    EXPECT_TRUE(settings.flush().get());
    EXPECT_TRUE(std::filesystem::exists(file));
}

TEST_F(Settings, KeepWhatCanBeReadOfADamagedFile) {
    // The s suffix keeps the text from ending at the \0. The last line lacks its newline, so it
    // may have been cut off: 12 could be the start of a longer number.
    const auto damaged = "name\tAnna\nno value\nbad\t\\x\nzero\t1\0\nsound\t1\nchips\t12"s;
    put(damaged);
    settings.load(file);
    EXPECT_EQ(settings.getString("name"), "Anna");
    EXPECT_TRUE(settings.getBool("sound"));
    for (const char* lost : {"no value", "bad", "zero", "chips"}) EXPECT_FALSE(settings.has(lost)) << lost;

    EXPECT_EQ(engine::files::read(file.string() + ".damaged"), damaged);
    settings.load(file);
    EXPECT_EQ(settings.getString("name"), "Anna") << "the new file is whole";
}

TEST_F(Settings, LeaveADamagedFileWhereNoNewOneCanBeWritten) {
    put("name\tAnna\nchips\t12");
    // A folder that isn't empty takes the place of the new file, so nothing can be written there.
    std::filesystem::create_directories(file.string() + ".new/in the way");
    for (int start = 0; start < 2; ++start) {
        settings.load(file);
        EXPECT_EQ(settings.getString("name"), "Anna");
    }
    EXPECT_FALSE(settings.flush().get());
    std::filesystem::remove_all(file.string() + ".new");
    EXPECT_TRUE(settings.flush().get()) << "it is written as soon as it can be";
}
