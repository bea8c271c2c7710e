/*
 * Checks the voice and the effect chosen for a play. The cards go through classicKinds() first,
 * and its result is handed to voiceOfPlay() and actionOfPlay() together with the cards or their
 * number.
 */
#include <gmock/gmock.h>

#include "TableSounds.h"

using testing::AnyOf;

TEST(Sounds, NameEachKindOfPlay) {
    const auto answer =
        AnyOf("doudizhuvoice/guanshang.mp3", "doudizhuvoice/woguan.mp3", "doudizhuvoice/dashang.mp3");
    // Single jokers, the rocket and the bomb keep their own voice even as an answer, which
    // alwaysNamed records. The other plays are named just when the last argument of voiceOfPlay()
    // is true.
    const struct {
        std::vector<int> cards;
        std::string_view voice;
        bool alwaysNamed;
        PlayAction action;
    } plays[] = {
        {{0x4E}, "doudizhuvoice/xiaowang.mp3", true, PlayAction::None},
        {{0x4F}, "doudizhuvoice/dawang.mp3", true, PlayAction::None},
        {{0x4E, 0x4F}, "doudizhuvoice/huojian.mp3", true, PlayAction::Rocket},
        {{0x07, 0x17, 0x27, 0x37}, "doudizhuvoice/zhadan.mp3", true, PlayAction::Bomb},
        {{0x07, 0x17}, "doudizhuvoice/duizi.mp3", false, PlayAction::None},
        {{0x07, 0x17, 0x27, 0x03}, "doudizhuvoice/sandaiyi.mp3", false, PlayAction::None},
        {{0x07, 0x17, 0x27, 0x03, 0x13}, "doudizhuvoice/sandaier.mp3", false, PlayAction::None},
        {{0x07, 0x17, 0x27, 0x08, 0x18, 0x28, 0x03, 0x04},
         "doudizhuvoice/feiji.mp3",
         false,
         PlayAction::Airplane},
        {{0x07, 0x17, 0x27, 0x08, 0x18, 0x28, 0x03, 0x13, 0x04, 0x14},
         "doudizhuvoice/feiji.mp3",
         false,
         PlayAction::Airplane},
        {{0x07, 0x17, 0x27, 0x37, 0x03, 0x04}, "doudizhuvoice/sidaier.mp3", false, PlayAction::None},
    };
    for (const auto& play : plays) {
        const int kinds = classicKinds(play.cards);
        EXPECT_EQ(voiceOfPlay(kinds, play.cards, true), play.voice);
        // For plays not always named, any of the three general answers will do, so the test does
        // not depend on which one is picked.
        const auto answering = voiceOfPlay(kinds, play.cards, false);
        if (play.alwaysNamed) {
            EXPECT_EQ(answering, play.voice);
        } else {
            EXPECT_THAT(answering, answer);
        }
        EXPECT_EQ(actionOfPlay(kinds, play.cards.size()), play.action) << play.voice;
    }
    // An empty play has no voice.
    EXPECT_EQ(voiceOfPlay(classicKinds({}), {}, true), "");
}
