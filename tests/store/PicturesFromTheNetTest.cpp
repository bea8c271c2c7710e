/*
 * Runs CHttpAvatar against a local HttpServer and follows pictures down to the portrait folder and
 * up to the upload service. A request returns at once, and wait() must turn the director until the
 * transfer is over before its results can be checked. Unfinished work is noted in two small files
 * in that folder, which lets a later run clean up downloads or repeat an upload. The login state
 * lives in the shared CDataManager, and logIn() changes it and then announces it.
 */
#include <chrono>
#include <thread>

#include "CDataManager.h"
#include "CHttpAvatar.h"
#include "Hooks.h"
#include "HttpServer.h"
#include "NotificationNames.h"
#include "OnADevice.h"
#include "Web.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// The explicit length keeps the zero bytes, at which a plain literal would end.
const std::string picture =
    "\x89PNG\r\n\x1A\n 13 IHDR" + std::string("\0\0\0\x40\0\0\0\x40", 8) + " pixels IEND\xAE\x42\x60\x82";

}  // namespace

class PicturesFromTheNet : public OnADevice {
protected:
    // The members are built before this body runs, so service already exists when the folder and
    // the addresses become known.
    PicturesFromTheNet() {
        host.answers["AvatarPath"] = portraits;
        settings.setString(SERVICE_PORTRAITS, server.url(""));
        settings.setString(SERVICE_PORTRAIT_UPLOAD, server.url(""));
        engine::observe(watcher, NOTIFICATION_AVATAR_DOWNLOAD_SUCESS, [this](const engine::Payload& payload) {
            arrived.push_back(payload.as<DownloadInfo>()->url);
        });
        hooks().hostResult = [this](const std::string& key, const std::string& value, const std::string&) {
            results.push_back(key + " " + value);
        };
    }
    // The hooks are global and hostResult captures this fixture, so they must be cleared before it
    // is gone.
    ~PicturesFromTheNet() override { hooks() = {}; }

    // Results are delivered while the director steps, so sleeping alone would not be enough; the
    // zero step leaves game time where it is.
    static void wait() {
        while (engine::httpIsBusy()) {
            engine::Director::shared().step(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // User 0 stands for a refused login. The id is set before the notification because listeners
    // look it up in the store, and the wait covers an upload that the login may set off.
    void logIn(std::uint64_t user) {
        CDataManager::sharedDataManager().m_MyUserInfo.m_uUserID = user;
        CDataManager::sharedDataManager().m_bLoggedIn = user != 0;
        engine::post(NOTIFICATION_GAMESERVER_LOGIN_RESPONSE);
        wait();
    }
    std::string read(const std::string& name) { return engine::files::read(portraits + name).value_or(""); }
    bool exists(const std::string& name) { return engine::files::exists(portraits + name); }

    // Ends in a slash because read() and exists() simply append the file name.
    const std::string portraits = folder / "portraits/";
    engine::Settings& settings = engine::Settings::shared();
    HttpServer server;
    const engine::Ref<CHttpAvatar> service = new CHttpAvatar;
    const engine::Ref<engine::Node> watcher = engine::Node::create();
    std::vector<std::string> arrived, results;
};

TEST_F(PicturesFromTheNet, AreDownloadedOnce) {
    server.on("/face/1.png", {.body = picture});
    EXPECT_EQ(service->GetAvatarByUrl("face/1.png"), "");
    // The short and the whole spelling lead to the same address, so the second call joins the
    // running download. Both return an empty path as nothing is on disk yet.
    EXPECT_EQ(service->GetAvatarByUrl(server.url("/face/1.png"), PictureAddress::Whole), "");
    // Must be read before wait(), since the note of a pending file is removed once the download is
    // complete.
    EXPECT_THAT(read("Downloadingfile.zorvanite"), testing::EndsWith(".png^&$&!"));
    wait();

    EXPECT_THAT(server.requests(), SizeIs(1));
    // Listeners get the address as the first caller wrote it, not the completed one.
    EXPECT_THAT(arrived, ElementsAre("face/1.png"));
    EXPECT_EQ(read("Downloadingfile.zorvanite"), "");
    const std::string file = service->GetAvatarByUrl("face/1.png");
    EXPECT_EQ(engine::files::read(file), picture);

    engine::files::write(file, picture.substr(0, 12));  // a damaged file is fetched again
    EXPECT_EQ(service->GetAvatarByUrl("face/1.png"), "");
    wait();
    EXPECT_EQ(service->GetAvatarByUrl("face/1.png"), file);
}

TEST_F(PicturesFromTheNet, AreLeftAloneForSomeMinutesAfterAFailure) {
    server.on("/text", {.body = "no picture"});
    // Breaks off after 15 bytes, so the beginning looks like a picture but the end is missing.
    server.on("/half", {.body = picture, .breaksAfter = 15});
    const std::vector<std::string> urls = {server.url("/text"), server.url("/half"), server.url("/missing"),
                                           HttpServer::refusingUrl()};
    const auto askForAll = [&] {
        for (const auto& url : urls) EXPECT_EQ(service->GetAvatarByUrl(url, PictureAddress::Whole), "");
        wait();
        return server.requests().size();
    };
    // Four addresses but three requests, because the refusing one never reaches this server.
    // Asking again at once adds none; after the pause the same three are tried anew, which makes
    // 6.
    EXPECT_EQ(askForAll(), 3);
    EXPECT_EQ(askForAll(), 3);
    engine::clock::advance(600);
    EXPECT_EQ(askForAll(), 6);
    EXPECT_THAT(arrived, IsEmpty());

    settings.remove(SERVICE_PORTRAITS);  // nobody has told where they are
    EXPECT_EQ(service->GetAvatarByUrl("face/1.png"), "");
    EXPECT_FALSE(engine::httpIsBusy());
}

TEST_F(PicturesFromTheNet, PortraitsOfOthersOnlyWhenWanted) {
    auto& store = CDataManager::sharedDataManager();
    store.m_bDownloadAvatar = false;
    store.m_MyUserInfo.m_strAvatar = "mine";
    // With downloads switched off the portrait of somebody else is skipped. The own one is still
    // fetched, and so is a picture that isn't asked for as a portrait.
    service->GetAvatarByUrl("other", PictureAddress::Portrait);
    service->GetAvatarByUrl("mine", PictureAddress::Portrait);
    service->GetAvatarByUrl("gift", PictureAddress::Path);
    wait();
    ASSERT_THAT(server.requests(), SizeIs(2));
    EXPECT_EQ(server.requests()[0].target, "/mine");
    EXPECT_EQ(server.requests()[1].target, "/gift");
}

TEST_F(PicturesFromTheNet, LeftoversOfABrokenRunGoAndNothingElse) {
    const std::string half = std::string(32, 'a') + ".png";
    engine::files::write(portraits + half, "half");
    engine::files::write(portraits + "SaveAccountInfo.zorvanite", "accounts");
    engine::files::write(folder / "other.png", "not ours");
    // Lists three names, but just the first has the form of a downloaded picture. The account file
    // and the path out of the folder must survive although they are listed.
    engine::files::write(portraits + "Downloadingfile.zorvanite",
                         half + "^&$&!SaveAccountInfo.zorvanite^&$&!../other.png^&$&!");
    service->DeleteAllDownLoadingFile();
    EXPECT_FALSE(exists(half));
    EXPECT_FALSE(exists("Downloadingfile.zorvanite"));
    EXPECT_TRUE(exists("SaveAccountInfo.zorvanite"));
    EXPECT_TRUE(exists("../other.png"));
}

TEST_F(PicturesFromTheNet, AnOwnPortraitIsUploaded) {
    logIn(7'000'000'001);
    const std::string mine = folder / "mine.png";
    engine::files::write(mine, picture);

    server.on("/ports/facenew/upload", {.body = R"({"result": 1, "msg": "ok"})"});
    service->OnCreateAvatarRet(mine);
    // The path is noted before the transfer ends, so an interrupted run leaves something to
    // repeat.
    EXPECT_EQ(read("Uploadingfile.zorvanite"), mine);
    wait();
    EXPECT_THAT(results, ElementsAre("uploadavatarret " + mine));
    EXPECT_FALSE(exists("Uploadingfile.zorvanite"));
    const auto request = server.requests().at(0);
    EXPECT_EQ(request.target, "/ports/facenew/upload?a=7000000001&t=111&f=iphone");
    EXPECT_THAT(request.body, HasSubstr("name=\"face_file\""));
    EXPECT_THAT(request.body, HasSubstr("\r\n\r\n" + picture + "\r\n--"));

    // Only the number 1 counts as success, not the text "1". After a refusal the note is removed
    // as well, so the upload isn't repeated, and results keeps its single entry from before.
    for (const std::string refusal : {R"({"result": 0})", R"({"result": "1"})", "<html>"}) {
        server.on("/ports/facenew/upload", {.body = refusal});
        service->OnCreateAvatarRet(mine);
        wait();
        EXPECT_THAT(results, SizeIs(1)) << refusal;
        EXPECT_FALSE(exists("Uploadingfile.zorvanite"));
    }
}

TEST_F(PicturesFromTheNet, APortraitThatComesBackDuringOfflinePlayIsStillTheirPlayers) {
    const std::string mine = folder / "mine.png";
    engine::files::write(mine, picture);
    server.on("/ports/facenew/upload", {.body = R"({"result": 1})"});
    logIn(5);
    auto& store = CDataManager::sharedDataManager();
    // Changes the current user id to the offline one, yet the upload has to carry a=5, the player
    // who made the portrait.
    store.beginOfflinePlay(false);
    service->OnCreateAvatarRet(mine);
    wait();
    ASSERT_THAT(server.requests(), SizeIs(1));
    EXPECT_THAT(server.requests()[0].target, HasSubstr("?a=5&"));
    EXPECT_THAT(results, IsEmpty()) << "the game server can't be told yet";
    // The upload itself succeeded; the note stays because the game server still has to hear of it.
    EXPECT_TRUE(exists("Uploadingfile.zorvanite"));
}

TEST_F(PicturesFromTheNet, ABrokenUploadIsRepeatedAfterItsPlayersNextLogin) {
    const std::string mine = folder / "mine.png";
    engine::files::write(mine, picture);
    settings.setString(SERVICE_PORTRAIT_UPLOAD, HttpServer::refusingUrl());
    logIn(5);
    service->OnCreateAvatarRet(mine);
    wait();
    // Unlike a refusal by the service, a failed connection keeps the note.
    EXPECT_EQ(read("Uploadingfile.zorvanite"), mine);

    settings.setString(SERVICE_PORTRAIT_UPLOAD, server.url(""));
    const engine::Ref<CHttpAvatar> nextRun = new CHttpAvatar;
    // Sends nothing yet: the upload waits for player 5, and neither the refused login nor player 6
    // may set it off. The second login of player 5 adds no further request.
    nextRun->ReUploadFile();
    logIn(0);  // refused
    logIn(6);
    EXPECT_THAT(server.requests(), IsEmpty());
    logIn(5);
    logIn(5);
    ASSERT_THAT(server.requests(), SizeIs(1));
    EXPECT_THAT(server.requests()[0].target, HasSubstr("?a=5&"));
}
