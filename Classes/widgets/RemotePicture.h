#pragma once

#include <functional>
#include <string>

#include "CHttpAvatar.h"
#include "engine/Sprite.h"

// A picture from the net: shows a packed file or what is cached already, else
// a default until the download arrives. Whatever it shows fills the same frame.
class RemotePicture : public engine::Sprite {
public:
    // Without a frame the default picture's size is the frame.
    static RemotePicture* create(const std::string& standIn, engine::Size frame = {});
    bool init(const std::string& standIn, engine::Size frame);

    void load(const std::string& url, PictureAddress kind = PictureAddress::Path);
    // A path on the picture server; an empty one brings the default back. Until a
    // download has come, what was shown stays.
    void showServerPicture(const std::string& path, PictureAddress kind = PictureAddress::Whole);
    // A picture file of the program or of this machine.
    void showFile(const std::string& picture);
    bool isLoaded() const { return loaded_; }
    // For those who want another size than the frame's.
    std::function<void()> arrived;

private:
    std::string standIn_, url_;
    engine::Size frame_;
    bool loaded_ = false;
};
