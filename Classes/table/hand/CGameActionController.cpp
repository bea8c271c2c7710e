/*
 * Plays short picture effects over the table. begin() makes a node that removes itself after a set
 * time, and add() hangs pictures in it that wait, act and leave on their own. The node takes its
 * pictures with it, so its time has to cover the longest of them. The bomb and the flights post a
 * lock when they begin and have to post the unlock later, or whoever obeys the lock would stay
 * locked.
 */
#include "CGameActionController.h"

#include <utility>

#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "engine/Sprite.h"
#include "narrowPhoneShift.h"

using namespace engine;

namespace {

constexpr Point middle{wideSize.width / 2, wideSize.height / 2};

// An effect is a node that holds its pictures and leaves when its time is over.
Node* begin(Node& layer, float seconds, std::function<void()> ended = {}) {
    auto* effect = Node::create();
    layer.addChild(effect);
    // The callback runs while the node is still in the layer, just before it is removed.
    effect->runAction(sequence({delay(seconds), call([ended = std::move(ended)] {
                                    if (ended) ended();
                                }),
                                removeSelf()}));
    return effect;
}

// One of its pictures: appears after a while, does something and goes.
Sprite* add(Node& effect, std::string_view picture, Point place, float after, Action* action) {
    auto* sprite = Sprite::create(picture);
    sprite->setPosition(place);
    // A picture without a wait is visible from the start. The others stay hidden until their wait
    // is over.
    sprite->setVisible(after == 0);
    sprite->runAction(sequence({delay(after), show(), action, removeSelf()}));
    effect.addChild(sprite);
    return sprite;
}

void unlock() { post(NOTIFICATION_GAMEMESSAGE_UNLOCK); }

}  // namespace

CGameActionController* CGameActionController::create() { return make<CGameActionController>(); }

void CGameActionController::playDUVSendCard() {
    constexpr std::string_view back = "card/img_Card_Back.png";
    constexpr Point deck{568, 502};
    constexpr float scale = 13 / 22.0f;
    constexpr int rowCards = 71, waves = 17;
    constexpr float rowStep = 11, rowTime = 0.6f, waveTime = 0.05f, flight = 0.3f;
    // Before the shift for narrow phones, the side seats lie at x 222 and 914, which is 346 to
    // either side of the deck.
    const Point aside{346 - narrowPhoneShift(), 0};
    const Point seats[] = {deck - aside, deck + aside, {568, 157}};

    // The last wave leaves at 0.6 + 17 * 0.05 = 1.45 seconds and flies for 0.3, so the node has to
    // live 1.75 seconds.
    Node& deal = *begin(*this, rowTime + waves * waveTime + flight);
    for (int i = 0; i < rowCards; ++i) {
        const float after = rowTime * static_cast<float>(i) / rowCards;
        // The middle card, number 35, lies on the deck's place. The row reaches 35 * 11 = 385 to
        // each side, from x 183 to 953.
        const Point place = deck + Point{rowStep * static_cast<float>(i - rowCards / 2), 0};
        // Each card waits for what is left of the row's time, so they appear one by one but vanish
        // together at 0.6 seconds.
        add(deal, back, place, after, delay(rowTime - after))->setScale(scale);
    }
    // Each wave sends one card to each of the three seats, 17 cards a seat in all.
    for (int wave = 1; wave <= waves; ++wave) {
        const float after = rowTime + waveTime * static_cast<float>(wave);
        for (const Point seat : seats) add(deal, back, deck, after, moveTo(flight, seat))->setScale(scale);
    }
    // One card stands for the deck from the end of the row until the last wave leaves, at 1.45
    // seconds.
    add(deal, back, deck, rowTime, delay(waves * waveTime))->setScale(scale);
}

void CGameActionController::playDUVBomb() {
    constexpr std::string_view missile = "doudizhu/img_GameAction_DouDiZu_BombMissile.png";
    // Half the picture's height above the top edge, so the missile starts just out of sight.
    const Point above{middle.x, wideSize.height + pictureSize(missile).height / 2};

    post(NOTIFICATION_GAMEMESSAGE_LOCK);
    // The cloud ends last, at 0.3 + 0.3 = 0.6 seconds.
    Node& bomb = *begin(*this, 0.6f);
    add(bomb, "doudizhu/img_GameAction_DouDiZu_BombPit.png", middle, 0.2f, delay(0.3f));
    // The unlock comes when the missile lands, at 0.3 seconds, and does not wait for the cloud.
    add(bomb, missile, above, 0, sequence({moveTo(0.3f, middle), call(unlock)}));
    add(bomb, "doudizhu/img_GameAction_DouDiZu_BombCloud.png", middle, 0.3f,
        together({fadeOut(0.3f), moveTo(0.3f, {568, 452})}));
}

// From just outside one edge of the table to just outside the other.
Sprite* CGameActionController::fly(std::string_view picture, Point direction, Point over) {
    constexpr float time = 1.5f;
    const Size size = pictureSize(picture);
    // A picture 200 wide that flies right through the middle starts with its centre at x -100, so
    // its right edge just touches the table's left edge. This holds only if `over` is in the
    // middle along the direction of flight.
    const Point reach{direction.x * (wideSize.width + size.width) / 2,
                      direction.y * (wideSize.height + size.height) / 2};
    post(NOTIFICATION_GAMEMESSAGE_LOCK);
    // The node lives as long as the flight, and its end posts the unlock.
    return add(*begin(*this, time, unlock), picture, over - reach, 0, moveTo(time, over + reach));
}

void CGameActionController::playDUVRocket() {
    fly("doudizhu/img_GameAction_DouDiZu_RocketGuided.png", {0, 1}, middle);
}

void CGameActionController::playDUVAirplane(bool toTheLeft) {
    // The picture is mirrored for a flight to the right, so it has to be drawn pointing left.
    fly("doudizhu/img_GameAction_DouDiZu_Airplane.png", {toTheLeft ? -1.0f : 1.0f, 0}, middle + Point{0, 60})
        ->setFlipped(!toTheLeft, false);
}

void CGameActionController::playDUVSprite(bool reverse) {
    // 900 degrees are two and a half turns. The word starts at -900 and the turn brings it to 0.
    constexpr float spin = 900;  // begun upside down, it ends upright
    // All three pictures end at 1 second: 0.5 + 0.5, then 0.3 + 0.5 + 0.2, then 0.5 + 0.4 + 0.1.
    Node& spring = *begin(*this, 1);
    add(spring, "doudizhu/img_GameAction_DouDiZu_SpringFlower1.png", middle, 0,
        sequence({scaleBy(0.5f, 2), delay(0.5f)}));
    Action* entrance = reverse ? together({scaleBy(0.5f, 1.5f), rotateBy(0.3f, spin)}) : scaleBy(0.5f, 2);
    add(spring, "doudizhu/img_GameAction_DouDiZu_SpringWord.png", middle, 0.3f,
        sequence({entrance, delay(0.2f)}))
        ->setRotation(reverse ? -spin : 0);
    // It starts at half size, so doubling brings it to its full size.
    add(spring, "doudizhu/img_GameAction_DouDiZu_SpringFlower2.png", {568, 292}, 0.5f,
        sequence({scaleBy(0.4f, 2), delay(0.1f)}))
        ->setScale(0.5f);
}

void CGameActionController::playKickOut(Point kicker, Point kicked, Point centre,
                                        std::function<void()> ended) {
    // The feet take the longest: 0.5 to the centre, 0.5 at rest and 0.5 to the kicked player.
    // `ended` is called after these 1.5 seconds.
    Node& kick = *begin(*this, 1.5f, std::move(ended));
    add(kick, "img_GameAction_KickBg.png", kicker, 0, sequence({moveTo(0.5f, centre), delay(1)}));
    // The light begins when ground and feet reach the centre, and is gone at 1 second, when the
    // feet move on.
    add(kick, "img_GameAction_KickLight.png", centre, 0.5f,
        together({rotateBy(0.5f, 30), fadeTo(0.5f, 255 * 0.75f)}));
    add(kick, "img_GameAction_KickFeet.png", kicker, 0,
        sequence({moveTo(0.5f, centre), delay(0.5f), together({moveTo(0.5f, kicked), scaleTo(0.5f, 2)})}));
}
