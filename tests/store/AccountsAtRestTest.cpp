/*
 * Checks what the device keeps between two runs: the accounts with their passwords, the offline
 * results and the locking of texts. A test writes through one object and reads through a fresh
 * one, so that memory can't stand in for the disk. AccountsAtRest runs each of its cases twice,
 * with the account names in a file and in the settings; the passwords are locked in the settings
 * either way. AccountFile covers what can go wrong between these two places, and SecretTexts the
 * lock itself.
 */
#include "OfflineResults.h"
#include "OnADevice.h"
#include "SavedAccounts.h"
#include "Secrets.h"
#include "SettingsKeys.h"

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

// "ann:1 bob:2": all accounts with their passwords.
std::string text(const SavedAccounts& accounts) {
    std::string all;
    for (const auto& [name, password] : accounts.list)
        all += (all.empty() ? "" : " ") + name + ":" + password;
    return all;
}

// Loads into a new object, so changes that were not saved don't show. The shared Settings stay in
// memory, though; a test about the disk has to load them again first.
std::string nextRun() {
    SavedAccounts accounts;
    accounts.load();
    return text(accounts);
}

// An account in the old file format: two fields of 60 bytes filled up with zeros, 120 bytes in
// all.
std::string record(std::string name, std::string password) {
    name.resize(60);
    password.resize(60);
    return name + password;
}

}  // namespace

// In a file and, when the host names no folder for it, in the settings.
class AccountsAtRest : public OnADevice, public testing::WithParamInterface<bool> {
protected:
    AccountsAtRest() {
        // The member accounts is constructed before this body runs, so the folder may not be asked
        // for in its constructor. Dividing by "" leaves a separator at the end of the path.
        if (GetParam()) host.answers["AvatarPath"] = folder / "";
    }

    bool inFile() const { return GetParam(); }
    std::string file() const {
        // A missing file reads as empty text, which lets a test join settings() and file()
        // wherever the names are.
        return engine::files::read((folder / "SaveAccountInfo.zorvanite").string()).value_or("");
    }
    std::string settings() const { return engine::files::read((folder / "settings").string()).value_or(""); }

    SavedAccounts accounts;
};

INSTANTIATE_TEST_SUITE_P(, AccountsAtRest, testing::Bool(),
                         [](const auto& place) { return place.param ? "InAFile" : "InTheSettings"; });

TEST_P(AccountsAtRest, ComeBackInTheOrderOfTheirUse) {
    // Far longer than the 60 bytes of an old field, to show that passwords aren't cut.
    const std::string longPassword(300, 'x');
    // Each use puts an account in front. Five are kept, so f, the oldest, drops out; using c again
    // moves it ahead and replaces its password: c a b d e.
    for (const char* name : {"f", "e", "d", "c", "b", "a"}) accounts.use(name, name + longPassword);
    accounts.use("c", "new");
    accounts.save();
    EXPECT_EQ(text(accounts).substr(0, 8), "c:new a:");
    EXPECT_EQ(accounts.list.size(), 5u);

    SavedAccounts later;
    later.load();
    ASSERT_EQ(later.list.size(), 5u);
    EXPECT_EQ(later.list[0].m_strPassword, "new");
    EXPECT_EQ(later.list[4].m_strAccount, "e");
    EXPECT_EQ(later.list[4].m_strPassword, "e" + longPassword);
}

TEST_P(AccountsAtRest, CanBeForgotten) {
    accounts.use("c", "3");
    accounts.use("b", "2");
    accounts.use("a", "1");
    accounts.save();
    // The name and the index must agree: b is at 1, while 0 is a and 7 is past the end. A removal
    // that succeeds is written at once, without save().
    accounts.remove("b", 0);
    accounts.remove("b", 7);
    EXPECT_EQ(nextRun(), "a:1 b:2 c:3");
    accounts.remove("b", 1);
    EXPECT_EQ(nextRun(), "a:1 c:3");
}

TEST_P(AccountsAtRest, HoldNoReadablePassword) {
    accounts.use("ann", "open sesame");
    accounts.save();
    EXPECT_THAT(settings() + file(), Not(HasSubstr("sesame")));
    // The name is found, so the password's absence above isn't owed to an empty file.
    EXPECT_THAT(settings() + file(), HasSubstr("ann"));

    // With another key the account itself stays and its password comes back empty.
    host.key = "the key of another device";
    EXPECT_EQ(nextRun(), "ann:");
}

// The player waits for the disk at each login otherwise.
TEST_P(AccountsAtRest, AreWrittenOnlyWhenSomethingChanged) {
    accounts.use("ann", "1");
    accounts.save();
    // Locking the same password twice gives different texts, so equal settings prove that nothing
    // was written again.
    const std::string before = settings();
    accounts.use("ann", "1");
    accounts.save();
    EXPECT_EQ(settings(), before);
}

TEST_P(AccountsAtRest, TakeOverOldPlainPasswords) {
    if (inFile()) {
        // The three bytes at the end are the start of a record that was cut off; it must not
        // become an account.
        engine::files::write(folder / "SaveAccountInfo.zorvanite",
                             record("ann", "1") + record("bob", "2") + "cut");
    } else {
        engine::Settings::shared().setString("UD_KEY_STR_ACCOUNT1", "ann");
        engine::Settings::shared().setString("UD_KEY_STR_PASSWORD1", "1");
        // Slot 2 is left empty on purpose: a gap must neither end the list nor show up in it.
        engine::Settings::shared().setString("UD_KEY_STR_ACCOUNT3", "bob");
        engine::Settings::shared().setString("UD_KEY_STR_PASSWORD3", "2");
    }
    accounts.load();
    EXPECT_EQ(text(accounts), "ann:1 bob:2");
    accounts.save();
    EXPECT_EQ(nextRun(), "ann:1 bob:2");
    // Saving moves the passwords out of the file and locks them in the settings.
    EXPECT_THAT(file(), Not(HasSubstr("1")));
    EXPECT_THAT(engine::Settings::shared().getString("UD_KEY_STR_PASSWORD1"), HasSubstr("locked"));
}

TEST_P(AccountsAtRest, KeepOfflineResults) {
    OfflineResults results;
    results.load();
    results.add(500, 4, 2);
    results.add(-300, 0, 1);
    engine::Settings::shared().load(folder / "settings");  // the next run
    OfflineResults later;
    later.load();
    EXPECT_EQ(later.score, 200);
    EXPECT_EQ(later.wins, 4);
    EXPECT_EQ(later.losses, 3);

    // 200 and 2'147'483'000 still fit into 32 bits, the second sum doesn't: the score stops at the
    // largest value instead of turning negative.
    later.add(2'147'483'000, 0, 0);
    later.add(2'147'483'000, 0, 0);
    EXPECT_EQ(later.score, 2'147'483'647);
}

class AccountFile : public OnADevice {
protected:
    AccountFile() { host.answers["AvatarPath"] = folder / ""; }

    const std::filesystem::path file = folder / "SaveAccountInfo.zorvanite";
    SavedAccounts accounts;
};

TEST_F(AccountFile, MayBeOlderThanThePasswords) {
    accounts.use("bob", "2");
    accounts.use("ann", "1");
    accounts.save();
    const std::string before = engine::files::read(file.string()).value();
    accounts.use("cid", "3");
    accounts.save();
    // The file names ann and bob, while the settings hold passwords for cid, ann and bob. Taken by
    // position ann would get cid's, so they have to be matched by name.
    engine::files::write(file, before);  // a crash between the two writes
    EXPECT_EQ(nextRun(), "ann:1 bob:2");
}

TEST_F(AccountFile, KeepsOldPasswordsUntilTheSettingsHaveThem) {
    engine::files::write(file, record("ann", "1"));
    // A folder that isn't empty stands where the new settings are written, so saving them fails.
    std::filesystem::create_directories(folder / "settings.new/in the way");
    accounts.load();
    accounts.save();
    // Forgets the settings in memory. The password never reached the disk there, so the file must
    // still have it.
    engine::Settings::shared().load(folder / "settings");
    EXPECT_EQ(nextRun(), "ann:1");
}

TEST_F(AccountFile, LeavesOutNamesThatDontFit) {
    for (const auto* name : {"d", "c", "b", "a"}) accounts.use(name, "1");
    // 60 bytes fill the whole field and leave no room for a zero behind the name. The other
    // accounts are kept.
    accounts.use(std::string(60, 'n'), "2");
    accounts.save();
    EXPECT_EQ(nextRun(), "a:1 b:1 c:1 d:1");
}

TEST_F(AccountFile, StandsBesideTheOfflineResultsWhichMayBeCut) {
    // The length is given because the text contains zeros. Four bytes make the score of 5, lowest
    // byte first; the single byte after them is no complete number and is ignored.
    engine::files::write(folder / "SaveLocalData.zorvanite", std::string("\x05\0\0\0\x07", 5));
    OfflineResults results;
    results.load();
    EXPECT_EQ(results.score, 5);
    EXPECT_EQ(results.losses, 0);
}

class SecretTexts : public OnADevice {};

TEST_F(SecretTexts, OpenForTheirOwnerOnlyAndOnlyUnharmed) {
    const std::string locked = secrets::lock("密码", "ann");
    // Equal texts must not be recognizable by equal locked forms.
    EXPECT_NE(locked, secrets::lock("密码", "ann"));
    EXPECT_EQ(secrets::unlock(locked, "ann"), "密码");
    // The name is part of the lock, so a password moved to another account doesn't open.
    EXPECT_EQ(secrets::unlock(locked, "bob"), "");
    std::string changed = locked;
    changed.back() = changed.back() == '0' ? '1' : '0';
    // One digit changed, two added, one missing, and hardly more than the beginning left.
    for (const auto& harmed :
         {changed, locked + "00", locked.substr(0, locked.size() - 1), locked.substr(0, 9)}) {
        EXPECT_EQ(secrets::unlock(harmed, "ann"), "") << harmed;
    }
    // A text that was never locked passes through unchanged; old plain passwords in the settings
    // are taken over this way.
    EXPECT_EQ(secrets::unlock("plain", "ann"), "plain");
    host.key = "";
    EXPECT_EQ(secrets::lock("密码", "ann"), "");
}
