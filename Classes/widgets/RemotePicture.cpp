/*
 * Shows a default picture at once and swaps it when a local file is known, either from the direct
 * answer of CHttpAvatar or from a later download notice. Both ways end in showFile, which fits the
 * picture into the frame fixed by init. What url_ and loaded_ hold decides whether a notice still
 * counts.
 */
#include "RemotePicture.h"

#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Notifications.h"

using namespace engine;

RemotePicture* RemotePicture::create(const std::string& standIn, Size frame) {
    return make<RemotePicture>(standIn, frame);
}

bool RemotePicture::init(const std::string& standIn, Size frame) {
    if (!Sprite::init(standIn)) return false;
    standIn_ = standIn;
    frame_ = frame == Size{} ? contentSize() : frame;
    fitInto(frame_);
    return true;
}

void RemotePicture::load(const std::string& url, PictureAddress kind) {
    url_ = url;
    loaded_ = false;
    if (url.empty()) return;
    // Observed before asking: a picture may arrive while the answer is given.
    observe(this, NOTIFICATION_AVATAR_DOWNLOAD_SUCESS, [this](const Payload& payload) {
        const auto* download = payload.as<DownloadInfo>();
        // A notice for an address asked for earlier fails the comparison with url_, so it can't
        // cover the newer picture.
        if (download && !loaded_ && download->url == url_) showFile(download->localPath);
    });
    showFile(CHttpAvatar::ShareHttpAvatar().GetAvatarByUrl(url, kind));
}

void RemotePicture::showServerPicture(const std::string& path, PictureAddress kind) {
    // Called for an empty path too: that clears url_, so a late download can't replace the default
    // picture.
    load(path.empty() ? "" : web::address(SERVICE_PICTURES, path), kind);
    if (path.empty()) showFile(standIn_);
}

void RemotePicture::showFile(const std::string& picture) {
    // No file yet: the old picture stays and loaded_ remains false, which lets the notice through
    // later.
    if (picture.empty()) return;
    setPicture(picture);
    fitInto(frame_);
    loaded_ = true;
    if (arrived) arrived();
}
