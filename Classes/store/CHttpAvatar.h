#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/Object.h"

// What NOTIFICATION_AVATAR_DOWNLOAD_SUCESS carries: a picture has arrived.
struct DownloadInfo {
    std::string localPath;
    std::string url;  // as it was asked for
    std::string requestUrl;
    std::string fileName;
};

// What the address of a picture is.
enum class PictureAddress {
    Path,       // on the portrait server
    Whole,      // as it stands, on any server
    Adornment,  // whole too, of a player's badge or gift: it comes only if portraits do
    Portrait,   // a path too, of a player: others' portraits come only if the player wants them
};

// Portraits and other pictures from the net. Each is downloaded once and kept
// in the folder that the host names for them; one that can't be had is left alone
// for some minutes. Nothing else waits for them.
class CHttpAvatar : public engine::Object {
public:
    static CHttpAvatar& ShareHttpAvatar();

    // Once, at the start: clears away the downloads that an interrupted run has left.
    void DeleteAllDownLoadingFile();
    // Once, at the start: from now on an unfinished upload, also of an earlier run, is
    // sent again whenever its player logs in.
    void ReUploadFile();

    // The picture's file when it is here; else empty, and the picture may be on its way.
    std::string GetAvatarByUrl(const std::string& url, PictureAddress kind = PictureAddress::Path);

    // Lets the player make a portrait. The host answers with its file, which
    // then goes to OnCreateAvatarRet() and from there to the server.
    void CreateAavatar();
    void OnCreateAvatarRet(const std::string& picture);

    // The host's folder for portraits and accounts, ending in "/"; empty when it
    // names none.
    std::string GetAvatarSavePath();

private:
    std::string file(const std::string& name);
    void download(const DownloadInfo& picture);
    bool hasJustFailed(const std::string& name);
    void WriteDownLoadingFile();
    void upload(const std::string& picture);

    std::string folder_;
    std::vector<std::string> underway_;       // file names of the pictures being downloaded
    std::map<std::string, double> failures_;  // when, by file name
    bool isUploading_ = false;
};
