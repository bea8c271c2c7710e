#pragma once

#include <string>

#include "RemotePicture.h"

namespace GameServer {
class BasicUserInfo;
}

// Another player's face in a frame: his own picture once it has come, until then
// the built-in one that he chose, else the stand-in. Never the face of the one
// who was shown before.
class PlayerPortrait : public engine::Node {
public:
    // It stands with its centre at the place.
    static PlayerPortrait* create(const std::string& frame, const std::string& standIn, engine::Point place);
    bool init(const std::string& frame, const std::string& standIn, engine::Point place);

    void show(const GameServer::BasicUserInfo& user);
    void setColor(engine::Color color) override { picture_->setColor(color); }

private:
    engine::Ref<RemotePicture> picture_;
    std::string standIn_;
};
