#pragma once

#include "ClientGameServer/clientgameserver.pb.h"
#include "FittedLabel.h"
#include "PlayerPortrait.h"
#include "engine/TableView.h"

// A player in the list of the friends screen: face, name and chips.
class FriendsTableViewCell : public engine::TableCell {
public:
    static constexpr engine::Size size{296, 98};

    static FriendsTableViewCell* create();
    bool init() override;

    void setFriend(const GameServer::BasicUserInfo& user) { user_ = user; }
    const GameServer::BasicUserInfo& getFriend() const { return user_; }
    void update(bool selected);  // shows the record

private:
    GameServer::BasicUserInfo user_;
    engine::Ref<engine::Node> highlight_;
    engine::Ref<PlayerPortrait> portrait_;
    engine::Ref<FittedLabel> name_, chips_;
};
