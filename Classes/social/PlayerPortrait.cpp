/*
 * Draws a face under a frame and, for each player shown, sets a local picture before it asks for
 * the player's own.
 */
#include "PlayerPortrait.h"

#include "ClientGameServer/clientgameserver.pb.h"
#include "ControlAvatar.h"

using namespace engine;

PlayerPortrait* PlayerPortrait::create(const std::string& frame, const std::string& standIn, Point place) {
    return make<PlayerPortrait>(frame, standIn, place);
}

bool PlayerPortrait::init(const std::string& frame, const std::string& standIn, Point place) {
    standIn_ = standIn;
    setPosition(place);
    picture_ = RemotePicture::create(standIn);
    addChild(picture_);
    // Added after the picture, so that the frame lies on top of it.
    addChild(Sprite::create(frame));
    return true;
}

void PlayerPortrait::show(const GameServer::BasicUserInfo& user) {
    constexpr int lastBuiltIn = 9;  // any other number would give a face by chance
    const int chosen = user.avatarindex();
    picture_->showFile(chosen >= 0 && chosen <= lastBuiltIn ? portraitName(chosen) : standIn_);
    picture_->load(user.useravatar(), PictureAddress::Portrait);
}
