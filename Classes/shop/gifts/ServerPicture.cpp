/*
 * Turns a picture path into a full address for a RemotePicture, or puts a local file in its place.
 */
#include "ServerPicture.h"

#include "SettingsKeys.h"
#include "Web.h"

void showServerPicture(RemotePicture& picture, const std::string& path, const std::string& standIn) {
    picture.load(path.empty() ? "" : web::address(SERVICE_PICTURES, path), PictureAddress::Whole);
    if (path.empty()) picture.showFile(standIn);
}
