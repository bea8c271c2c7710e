/*
 * Runs DesktopHost and FolderLock on real temporary folders and checks what outlasts the objects.
 * A second DesktopHost on the same folder plays the next start of the program, and its answers are
 * compared with those of the first. The FolderLock tests look at who may use a folder while a lock
 * object lives, and at the permissions that it leaves.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "DesktopHost.h"
#include "FolderLock.h"
#include "TempFolder.h"
#include "engine/Director.h"
#include "engine/Services.h"

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::Pair;

TEST(DesktopHost, KnowsThePlayerAgainAtTheNextStart) {
    const TempFolder folder, other;
    // This host is gone at the end of the statement, so the next one can know the identity only
    // through the folder. Keeping the object alive would prove less.
    const auto identity = DesktopHost(folder.path()).getStringByKey("PNP");
    EXPECT_GE(identity.size(), 32U) << "it is all that a guest needs to log in";
    EXPECT_EQ(DesktopHost(folder.path()).getStringByKey("PNP"), identity);
    EXPECT_NE(DesktopHost(other.path()).getStringByKey("PNP"), identity);

    DesktopHost host(folder.path());
    // Two names give two secrets within one folder, while the same name gives the same secret to a
    // later host.
    EXPECT_NE(host.secret("passwords"), host.secret("identity"));
    EXPECT_EQ(host.secret("passwords"), DesktopHost(folder.path()).secret("passwords"));
    // The comparison is exact: a single bit for the group or for others makes it fail.
    EXPECT_EQ(fs::status(folder / "secrets").permissions(), fs::perms::owner_all);
}

TEST(DesktopHost, HasAnIdentityEvenWhereNothingCanBeWritten) {
    // Nobody can create a folder under /proc, so the second answer can't come from the disk and
    // has to equal the first from memory.
    DesktopHost host("/proc/none");
    const auto identity = host.getStringByKey("PNP");
    EXPECT_GE(identity.size(), 32U);
    EXPECT_EQ(host.getStringByKey("PNP"), identity);
}

TEST(DesktopHost, KeepsItsSecretsAsSoonAsItCan) {
    const TempFolder folder;
    // A plain file stands where the host needs a folder. Once it is removed, the next question
    // must repeat the identity from memory and also write it down, or the new host at the end
    // would make up another.
    std::ofstream(folder / "secrets") << "in the way";
    DesktopHost host(folder.path());
    const auto identity = host.getStringByKey("PNP");
    fs::remove(folder / "secrets");
    EXPECT_EQ(host.getStringByKey("PNP"), identity);
    EXPECT_EQ(DesktopHost(folder.path()).getStringByKey("PNP"), identity);
}

TEST(DesktopHost, AnswersForAPhone) {
    const TempFolder folder;
    DesktopHost host(folder.path());
    EXPECT_EQ(host.getStringByKey("MallVersion"), "102");
    EXPECT_EQ(host.getStringByKey("no such key"), "");
    EXPECT_NE(host.getStringByKey3("getnetworkstate", "", ""), "0");
    EXPECT_EQ(host.getStringByKey3("PORTRAIT_to_LANDSCAPE", "", ""), "1136|640");
    // The request to turn does more than answer: it also sets the window size that the Director
    // reports.
    EXPECT_EQ(engine::Director::shared().windowSize(), (engine::Size{1136, 640}));
    EXPECT_EQ(host.getStringByKey3("LANDSCAPE_to_PORTRAIT", "", ""), "640|1136");

    const auto avatar = host.getStringByKey("AvatarPath") + "a.png";
    EXPECT_FALSE(host.myFindAvatarFileAtDisk(avatar));
    EXPECT_TRUE(engine::files::write(avatar, "picture"));
    EXPECT_TRUE(host.myFindAvatarFileAtDisk(avatar));
}

TEST(DesktopHost, OnlyNotesWhatThePhoneWouldDo) {
    const TempFolder folder;
    DesktopHost host(folder.path());
    host.getStringByKey3("statistical", "shop", "1");
    host.getStringByKey3("statistical", "shop", "1");
    EXPECT_EQ(host.getStringByKey2("alixpay", "order 7"), "");
    EXPECT_EQ(host.getStringByKey3("shenzhoufu", "card@1234", "key"), "");
    EXPECT_FALSE(host.myExtraAction(1, 0));
    // Both calls share one entry with the count 2. The value "1" that came with them isn't part of
    // the key, as the order and the card number aren't below.
    EXPECT_THAT(host.events(), ElementsAre(Pair("shop", 2)));
    EXPECT_THAT(host.actions(),
                ElementsAre(Pair("action 1 0", 1), Pair("alixpay", 1), Pair("shenzhoufu", 1)));
}

TEST(FolderLock, LetsOneProgramAtATimeUseAFolder) {
    const TempFolder folder;
    {
        const FolderLock first(folder / "data");
        EXPECT_FALSE(first.isTakenByAnother());
        // A second lock counts as another even within the same process. The lock lasts as long as
        // its object, so the folder is free again after this block.
        EXPECT_TRUE(FolderLock(folder / "data").isTakenByAnother());
        EXPECT_FALSE(FolderLock(folder / "other").isTakenByAnother());
    }
    EXPECT_FALSE(FolderLock(folder / "data").isTakenByAnother());
}

TEST(FolderLock, ShutsOthersOutOfAFolderThatWasOpen) {
    constexpr auto open = fs::perms(0755), forEverybody = fs::perms(01777);
    const TempFolder folder;
    // 0755 is narrowed to 0700, but 01777, the mode of a shared folder such as /tmp, has to stay
    // as it is.
    for (const auto& [before, after] :
         {std::pair(open, fs::perms::owner_all), std::pair(forEverybody, forEverybody)}) {
        fs::permissions(folder.path(), before);
        const FolderLock lock(folder.path());
        EXPECT_EQ(fs::status(folder.path()).permissions(), after);
    }
}
