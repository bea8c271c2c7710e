// Killed at any moment, after a power cut, or with no room or no right to write, the
// program starts again with what it had. Every run of it is a process of its own.

#include <fcntl.h>
#include <linux/capability.h>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "Game.h"
#include "Login.h"
#include "SettingsKeys.h"
#include "Sight.h"

namespace fs = std::filesystem;

namespace {

using Folder = std::shared_ptr<TempFolder>;
using Files = std::map<fs::path, std::string>;

Files filesIn(const Folder& folder) {
    Files files;
    for (const auto& file : fs::recursive_directory_iterator(folder->path())) {
        if (!file.is_regular_file()) continue;
        files[file.path().lexically_relative(folder->path())] =
            engine::files::read(file.path().string()).value();
    }
    return files;
}

Folder folderWith(const Files& files) {
    auto folder = std::make_shared<TempFolder>();
    for (const auto& [name, content] : files) {
        fs::create_directories((*folder / name).parent_path());
        std::ofstream(*folder / name, std::ios::binary) << content;
    }
    return folder;
}

// `whileStopped` looks at a process that has stopped itself, which then goes on.
void inAProcess(const std::function<void()>& run, const std::function<void()>& whileStopped = {}) {
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        EXPECT_NO_THROW(run());
        std::fflush(nullptr);
        std::_Exit(testing::Test::HasFailure());
    }
    int status = -1;
    while (waitpid(child, &status, whileStopped ? WUNTRACED : 0) == child && WIFSTOPPED(status)) {
        whileStopped();
        kill(child, SIGCONT);
    }
    EXPECT_EQ(status, 0);
}

// The ports of one evening may be another test's by the next.
void forgetServers(const Game& game) {
    for (const auto& [key, value] : game.server.settings()) engine::Settings::shared().remove(key);
}

// Writes all kinds of file: settings, accounts, results, venues, products and pictures.
void spendAnEvening(const Folder& folder, const std::string& account) {
    Game game(folder);
    for (const char* name : {"ann", "bob"}) game.server.addAccount(name, std::string(name) + "-secret");
    game.server.web.on(
        "/downconfigxguandan",
        R"({"result": 1, "data": [{"name": "danji", "type": 3, "data": [{"gametype": 102}]}]})");
    game.useServer();
    game.start();
    game.useServer();  // in memory, where the settings couldn't be written
    game.tap("商城");
    EXPECT_TRUE(game.until([] { return Sight::now().top() == "MallLayerJV"; }));
    login::withAccount(account, account + "-secret");
    EXPECT_TRUE(game.until([&] { return store().m_MyUserInfo.m_strNickName == account; }));
    game.pass(1);
    store().getLocalDataInfoxml();
    store().setLocalDataInfoxml(100, 1, 0);
    forgetServers(game);
}

// What the program knows after a start.
struct Memory {
    std::string identity, accounts;
    int wins = 0;
};

void expectAtNextStart(const Folder& folder, const std::function<void(const Memory&)>& check) {
    inAProcess([&] {
        Game game(folder);
        forgetServers(game);
        game.start(0);
        store().getLocalDataInfoxml();
        Memory memory{store().m_strPhoneNoAndProvider, "", store().m_OfflineResults.wins};
        for (const auto& [name, password] : store().m_Accounts.list)
            memory.accounts += name == memory.identity ? "guest " : name + ":" + password + " ";
        EXPECT_TRUE(engine::Settings::shared().getBool(UD_KEY_BOOL_BACTIVE)) << "the settings are gone";
        EXPECT_TRUE(store().getGameVenueInfo());
        check(memory);
    });
}

// ---- Mishaps, each for the process that calls it

void stopAtEveryChange(const Folder& folder) {
    for (const char* place : {"", "avatars", "secrets"}) {
        const int watched = open((*folder / place).c_str(), O_RDONLY);
        ASSERT_EQ(fcntl(watched, F_SETSIG, SIGSTOP), 0);
        ASSERT_EQ(fcntl(watched, F_NOTIFY, DN_CREATE | DN_MODIFY | DN_RENAME | DN_DELETE | DN_MULTISHOT), 0);
    }
}

// Every file is cut off after a few bytes.
void fillTheDisk(const Folder&) {
    std::signal(SIGXFSZ, SIG_IGN);
    const rlimit room{8, 8};
    ASSERT_EQ(setrlimit(RLIMIT_FSIZE, &room), 0);
}

void allowWriting(const Folder& folder, fs::perm_options how) {
    for (const char* place : {"", "avatars", "secrets"})
        fs::permissions(*folder / place, fs::perms::owner_write, how);
}

// Root would write all the same, so he gives up all his powers but that to read.
void forbidWriting(const Folder& folder) {
    allowWriting(folder, fs::perm_options::remove);
    __user_cap_header_struct header{_LINUX_CAPABILITY_VERSION_3, 0};
    __user_cap_data_struct powers[_LINUX_CAPABILITY_U32S_3]{};
    ASSERT_EQ(syscall(SYS_capget, &header, powers), 0);
    powers[0].effective &= CAP_TO_MASK(CAP_DAC_READ_SEARCH);
    ASSERT_EQ(syscall(SYS_capset, &header, powers), 0);
}

class DataFolder : public testing::Test {
protected:
    DataFolder() {
        inAProcess([&] { spendAnEvening(folder, "ann"); });
        before = filesIn(folder);
        identity = "pc" + before["secrets/identity"];
    }

    void expectAnEveningChangesNothing(void (*mishap)(const Folder&)) {
        inAProcess([&] {
            mishap(folder);
            spendAnEvening(folder, "bob");
        });
        allowWriting(folder, fs::perm_options::add);
        Files after = filesIn(folder);
        for (Files* files : {&before, &after}) files->erase(journal);
        EXPECT_TRUE(after == before);
        expectAtNextStart(folder, [&](const Memory& memory) {
            EXPECT_EQ(memory.identity, identity);
            EXPECT_EQ(memory.accounts, "ann:ann-secret guest ");
            EXPECT_EQ(memory.wins, 1);
        });
    }

    static constexpr const char* journal = "avatars/Downloadingfile.zorvanite";
    Folder folder = std::make_shared<TempFolder>();
    Files before;
    std::string identity;
};

// A disk that has only what it was told to flush.
struct Disk {
    Folder folder, image;
    std::map<fs::path, std::string> flushed;  // by the name that each file gets afterwards
};
std::optional<Disk> disk;

void flushToDisk(const fs::path& path) {
    const auto content = [](const fs::path& file) { return engine::files::read(file.string()); };
    if (!fs::is_directory(path)) {
        disk->flushed[fs::path(path).replace_extension()] = content(path).value();
        return;
    }
    for (const auto& [file, text] : disk->flushed) {
        if (file.parent_path() != path || content(file) != text) continue;
        engine::files::write(*disk->image / file.lexically_relative(disk->folder->path()), text);
    }
}

}  // namespace

// In place of the system's.
extern "C" int fsync(int file) {
    if (!disk) return static_cast<int>(syscall(SYS_fsync, file));
    flushToDisk(fs::read_symlink("/proc/self/fd/" + std::to_string(file)));
    return 0;
}

TEST(PowerCut, LeavesTheGuestTheSettingsAndTheAccounts) {
    const auto folder = std::make_shared<TempFolder>(), image = std::make_shared<TempFolder>();
    inAProcess([&] {
        disk = {folder, image, {}};
        spendAnEvening(folder, "ann");
    });
    expectAtNextStart(image, [&](const Memory& memory) {
        EXPECT_EQ(memory.identity, "pc" + filesIn(folder)["secrets/identity"]);
        EXPECT_EQ(memory.accounts, "ann:ann-secret guest ");
    });
}

// What lies in the folder while the program stands still is what killing it would leave.
TEST_F(DataFolder, IsWholeAtEveryMoment) {
    std::vector<Files> moments;
    inAProcess(
        [&] {
            stopAtEveryChange(folder);
            spendAnEvening(folder, "bob");
        },
        [&] { moments.push_back(filesIn(folder)); });
    Files after = filesIn(folder);
    ASSERT_GT(moments.size(), 20U);

    // Downloads are told by their bytes, all else by a start.
    std::map<Files, Files> starts;
    for (const Files& moment : moments) {
        for (const auto& [name, content] : before)
            EXPECT_TRUE(name == journal || moment.contains(name)) << name;
        Files own;
        for (const auto& [name, content] : moment) {
            if (name == journal || name.extension() == ".new") continue;
            if (name == "settings" || name.extension() == ".zorvanite") own[name] = content;
            const bool isAsBefore = before.contains(name) && before[name] == content;
            EXPECT_TRUE(name == "settings" || isAsBefore || after[name] == content) << name;
        }
        starts[own] = moment;
    }
    for (const auto& [own, moment] : starts) {
        expectAtNextStart(folderWith(moment), [&](const Memory& memory) {
            EXPECT_EQ(memory.identity, identity);
            EXPECT_THAT(memory.accounts,
                        testing::AnyOf("ann:ann-secret guest ", "bob:bob-secret ann:ann-secret guest "));
            EXPECT_THAT(memory.wins, testing::AnyOf(1, 2));
        });
    }
}

TEST_F(DataFolder, MayBeFull) { expectAnEveningChangesNothing(fillTheDisk); }
TEST_F(DataFolder, MayBeReadOnly) { expectAnEveningChangesNothing(forbidWriting); }
