/*
 * Checks file lookup and writing on real files in a temporary folder. One test sets the resource
 * root and reads files back by short, relative and absolute name; the other sets the writable
 * folder and overwrites a file, at last with the way blocked.
 */
#include <gmock/gmock.h>

#include "TempFolder.h"
#include "engine/Services.h"

namespace files = engine::files;
using namespace std::string_literals;
using testing::Optional;

TEST(Files, AreLookedUpFromTheClassFolderUpwards) {
    const TempFolder folder;
    files::setResourceRoot(folder.path(), "game/", "x3");
    for (const char* name : {"game/x3/both.png", "game/both.png", "game/texts.dat", "game/click.mp3"}) {
        // The content is the file's own path, so a read tells which both.png won: the one in the
        // class folder.
        ASSERT_TRUE(files::write(folder / name, name));
    }
    EXPECT_THAT(files::read("both.png"), Optional(std::string("game/x3/both.png")));
    EXPECT_THAT(files::read("texts.dat"), Optional(std::string("game/texts.dat")));
    EXPECT_THAT(files::read("game/click.mp3"), Optional(std::string("game/click.mp3")));
    EXPECT_THAT(files::read((folder / "game/texts.dat").string()), Optional(std::string("game/texts.dat")));

    for (const auto& name :
         {std::string(), std::string("no.png"), std::string("game"), std::string(5000, 'x')}) {
        EXPECT_FALSE(files::exists(name)) << name;
        EXPECT_EQ(files::read(name), std::nullopt) << name;
    }
}

TEST(Files, AreWrittenWholeOrNotAtAll) {
    const TempFolder folder;
    files::setWritableFolder(folder / "new/data");
    EXPECT_EQ(files::writableFolder(), (folder / "new/data/").string());

    const auto file = folder / "new/data/list";
    EXPECT_TRUE(files::write(file, "old"));
    // Four bytes, with a zero among them: the s suffix keeps what follows it.
    EXPECT_TRUE(files::write(file, "a\0b\n"s));
    EXPECT_THAT(files::read(file.string()), Optional("a\0b\n"s));

    std::filesystem::create_directory(file.string() + ".new");  // in the way
    EXPECT_FALSE(files::write(file, "lost"));
    EXPECT_THAT(files::read(file.string()), Optional("a\0b\n"s));
}
