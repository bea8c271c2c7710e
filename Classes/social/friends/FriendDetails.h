#pragma once

#include "FittedLabel.h"
#include "PlayerPortrait.h"

struct SuserFullInfo;

// The chosen player of the friends screen: his face and name in one block, his
// figures in another. The screen says where the two stand.
class FriendDetails : public engine::Node {
public:
    static FriendDetails* create(engine::Point face, engine::Point figures);
    bool init(engine::Point face, engine::Point figures);

    // What a list knows of him. Win rate and level stay empty until showFacts().
    void show(const GameServer::BasicUserInfo& user);
    void showFacts(const SuserFullInfo& user);
    void showNobody();

private:
    void addFace(engine::Point place);
    void addFigures(engine::Point place);

    engine::Ref<PlayerPortrait> portrait_;
    engine::Ref<engine::Node> male_, female_;
    engine::Ref<FittedLabel> name_, id_, chips_, winRate_, level_;
    engine::Ref<engine::ProgressBar> experience_;
};
