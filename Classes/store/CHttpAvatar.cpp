/*
 * Fetches pictures into a local folder, each named by the MD5 of its address, and sends the
 * player's portrait to the server. GetAvatarByUrl() answers from the disk or starts a download,
 * whose success is announced by a notification. Both directions keep a journal on disk: downloads
 * that an earlier run left are deleted, while an unfinished upload is sent again at login.
 * DeleteAllDownLoadingFile() has to run before the first download, which overwrites the journal it
 * reads.
 */
#include "CHttpAvatar.h"

#include <algorithm>
#include <filesystem>

#include "CDataManager.h"
#include "DeviceBridge.h"
#include "Format.h"
#include "Hooks.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "StrUtils.h"
#include "Web.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace {

constexpr std::string_view DOWNLOADS = "Downloadingfile.zorvanite";
constexpr std::string_view UPLOAD = "Uploadingfile.zorvanite";
// Can't occur in the names it parts, which are hexadecimal digits and ".png".
constexpr std::string_view SEPARATOR = "^&$&!";

void remove(const std::string& file) {
    // With an error code the call doesn't throw, so a file that is already gone is no problem.
    std::error_code error;
    std::filesystem::remove(file, error);
}

// Far more than any of these pictures needs. A longer one may unpack to gigabytes, whatever its size.
constexpr std::size_t mostBytes = 2 << 20;

constexpr double failurePause = 300;  // seconds

// A PNG file that can be shown and whose end is there. A few bytes may follow it.
bool IsCompletedImage(const std::string& file) {
    constexpr std::string_view start = "\x89PNG\r\n\x1A\n", end = "D\xAE\x42\x60\x82";
    const std::string content = engine::files::read(file).value_or("");
    // Searches from the back, since the same bytes could also turn up earlier in the data.
    const std::size_t at = content.rfind(end);
    // The end mark must lie in the second half: in a file of 1000 bytes it has to start at 496 or
    // later. An unreadable file counts as empty and fails at the first test.
    return content.starts_with(start) && at != content.npos && at + 4 >= content.size() / 2 &&
           engine::pictureExists(file);
}

// False, and there is no file, for what is no picture.
bool keep(const std::string& file, const std::string& content) {
    // The length is tested before writing, so an oversized answer never reaches the disk. The
    // picture test needs the file, so it comes after.
    if (content.size() > mostBytes || !engine::files::write(file, content)) return false;
    const bool isPicture = IsCompletedImage(file);
    if (!isPicture) remove(file);
    return isPicture;
}

// Other programs can write the journals too: only names that we give ourselves
// are deleted.
bool isOurName(std::string_view name) {
    // 32 hexadecimal digits and ".png" make 36 characters, the form that GetAvatarByUrl() gives.
    // The first other character must be the dot at 32, so a name with a slash in it, which could
    // lead out of the folder, is refused.
    return name.size() == 36 && name.ends_with(".png") &&
           name.find_first_not_of("0123456789abcdef") == name.size() - 4;
}

// The game server looks for a new portrait only when its player asks for that.
bool isLoggedIn(const std::string& user) {
    const auto& store = CDataManager::sharedDataManager();
    return store.m_bLoggedIn && std::to_string(store.m_MyUserInfo.m_uUserID) == user;
}

// A form with one file in it. The boundary can't stand in the picture, since it
// is the picture's own digest.
engine::HttpRequest uploadForm(const std::string& url, const std::string& content) {
    const std::string boundary = web::md5(content);
    return {.url = url,
            .method = "POST",
            .headers = {"Content-Type: multipart/form-data; boundary=" + boundary,
                        "User-Agent: Skarvellon IM Agent v1.x"},
            .body = "--" + boundary +
                    "\r\nContent-Disposition: form-data; name=\"face_file\"; filename=\"face.png\"\r\n"
                    "Content-Type: image/png\r\n\r\n" +
                    content + "\r\n--" + boundary + "--\r\n",
            .line = "portrait"};
}

}  // namespace

CHttpAvatar& CHttpAvatar::ShareHttpAvatar() {
    // The static reference keeps the object alive for the whole run, as requests and observers
    // hold its address.
    static const engine::Ref<CHttpAvatar> one = new CHttpAvatar;
    return *one;
}

std::string CHttpAvatar::GetAvatarSavePath() {
    // An empty answer isn't remembered in effect: the host is asked again next time, until it
    // names a folder.
    if (folder_.empty()) folder_ = DeviceBridge::sharedDevice().myGetAvatarSavePath();
    return folder_;
}

std::string CHttpAvatar::file(const std::string& name) {
    const std::string folder = GetAvatarSavePath();
    return (folder.empty() ? engine::files::writableFolder() : folder) + name;
}

void CHttpAvatar::DeleteAllDownLoadingFile() {
    const std::string journal = file(std::string(DOWNLOADS));
    for (const auto& name : StrUtils::SplitStringA(engine::files::read(journal).value_or(""), SEPARATOR)) {
        // The empty piece that may follow the last separator fails this test too.
        if (isOurName(name)) remove(file(name));
    }
    // The journal goes last, so a clean-up that is interrupted can be done again from the start.
    remove(journal);
}

void CHttpAvatar::ReUploadFile() {
    engine::observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [this](const engine::Payload&) {
        // One upload at a time, and only for the player whose portrait it is: another account on
        // this device must not get it.
        if (isUploading_ || !isLoggedIn(engine::Settings::shared().getString(PORTRAIT_OWNER))) return;
        // The journal holds the picture's path, not the picture.
        const std::string picture = engine::files::read(file(std::string(UPLOAD))).value_or("");
        if (IsCompletedImage(picture)) upload(picture);
    });
}

std::string CHttpAvatar::GetAvatarByUrl(const std::string& url, PictureAddress kind) {
    const auto& store = CDataManager::sharedDataManager();
    const bool isOfAPlayer = kind == PictureAddress::Portrait || kind == PictureAddress::Adornment;
    // His own portrait is fetched even when he has turned portraits off.
    const bool isWanted = !isOfAPlayer || store.m_bDownloadAvatar || url == store.m_MyUserInfo.m_strAvatar;
    if (url.empty() || !isWanted) return {};

    const bool isWhole = kind == PictureAddress::Whole || kind == PictureAddress::Adornment;
    const std::string address = isWhole ? url : web::address(SERVICE_PORTRAITS, "/" + url);
    // The name comes from the full address, so the same path on another server gets a file of its
    // own.
    const std::string name = web::md5(address) + ".png";
    // A caller may ask again and again: while a download is under way or has lately failed, no
    // second one starts.
    if (address.empty() || std::ranges::count(underway_, name) > 0 || hasJustFailed(name)) return {};

    const std::string local = file(name);
    if (DeviceBridge::sharedDevice().myFindFileAtDisk(local)) {
        if (IsCompletedImage(local)) return local;
        // A damaged file is removed and fetched anew; otherwise it would block its picture for
        // good.
        remove(local);
    }
    download({local, url, address, name});
    return {};
}

bool CHttpAvatar::hasJustFailed(const std::string& name) {
    const double now = engine::clock::now();
    // A failure at second 1000 holds up to 1300; after that it is forgotten and the picture may be
    // tried again. Clearing here also keeps the map from growing.
    std::erase_if(failures_, [now](const auto& failure) { return failure.second + failurePause < now; });
    return failures_.contains(name);
}

void CHttpAvatar::download(const DownloadInfo& picture) {
    underway_.push_back(picture.fileName);
    // The name is in the journal before the request starts, so a run that ends midway leaves a
    // trace of it.
    WriteDownLoadingFile();
    engine::sendHttp({.url = picture.requestUrl, .line = "pictures"}, this,
                     [this, picture](const engine::HttpResponse& response) {
                         std::erase(underway_, picture.fileName);
                         WriteDownLoadingFile();
                         if (response.ok && keep(picture.localPath, response.body)) {
                             // Sent only once the file is in place, so a listener can open
                             // localPath at once.
                             engine::post(NOTIFICATION_AVATAR_DOWNLOAD_SUCESS, picture);
                         } else {
                             // Covers a failed request as well as an answer that is no picture.
                             failures_[picture.fileName] = engine::clock::now();
                         }
                     });
}

void CHttpAvatar::WriteDownLoadingFile() {
    std::string names;
    // The whole list is written each time; with nothing under way the journal is empty.
    for (const auto& name : underway_) names.append(name).append(SEPARATOR);
    engine::files::write(file(std::string(DOWNLOADS)), names);
}

void CHttpAvatar::CreateAavatar() { DeviceBridge::sharedDevice().myExtraAction(1, 0); }

void CHttpAvatar::OnCreateAvatarRet(const std::string& picture) {
    // An empty name means that there is no new portrait, so nothing is sent.
    if (!picture.empty()) upload(picture);
}

// The journal names the picture until the server has answered its player, whatever it said.
void CHttpAvatar::upload(const std::string& picture) {
    const auto content = engine::files::read(picture);
    if (!content) return engine::log("No portrait to upload: " + picture);
    const std::string user = std::to_string(CDataManager::sharedDataManager().accountId());
    // If the journal came first and the run ended in between, the new picture would still be
    // listed under the former owner.
    engine::Settings::shared().setString(PORTRAIT_OWNER, user);
    engine::Settings::shared().flush().wait();  // first whose it is, then the journal
    const std::string journal = file(std::string(UPLOAD));
    engine::files::write(journal, picture);

    const auto url =
        web::address(SERVICE_PORTRAIT_UPLOAD, format("/ports/facenew/upload?a=%s&t=111&f=iphone", user));
    // Keeps a login during the transfer from sending the same picture again.
    isUploading_ = true;
    engine::sendHttp(uploadForm(url, *content), this,
                     [this, picture, journal, user](const engine::HttpResponse& response) {
                         isUploading_ = false;
                         // A status such as 404 is an answer too, and sending again wouldn't help.
                         // With status 0, or a 200 that still failed, the journal stays for the
                         // next login.
                         const bool isAnswered =
                             response.ok || (response.status != 0 && response.status != 200);
                         // If another player has logged in meanwhile, the journal may already name
                         // his picture and must not be removed.
                         if (!isAnswered || !isLoggedIn(user)) return;
                         remove(journal);
                         const auto answer = json::parse(response.body).value_or(Json::Value());
                         // Only result 1 is reported to the host. A refusal ends quietly, and the
                         // journal is gone by then.
                         if (json::number(answer, "result") == 1) {
                             hooks().hostResult("uploadavatarret", picture, "");
                         }
                     });
}
