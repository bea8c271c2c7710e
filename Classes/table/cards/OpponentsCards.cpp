#include "OpponentsCards.h"

#include <algorithm>

#include "CDataManager.h"
#include "GameType.h"
#include "engine/Action.h"

using engine::Point;
using engine::Sprite;

namespace {

constexpr int fewCards = 2;
constexpr std::size_t lineLength = 10;
constexpr float lineHeight = 46, playedScale = 0.5f, playTime = 0.15f;

constexpr float landlordScale = 0.54f;
constexpr std::array<Point, 3> tournamentPlaces{{{480, 450}, {564, 450}, {648, 450}}};
constexpr std::array<Point, 3> headLine{{{319, 605}, {361, 605}, {403, 605}}};
constexpr float headLineScale = 0.27f;
// When each card begins to turn over, how long half a turn takes, and when all
// of them go to the head line.
constexpr std::array<float, 3> turnsAt{0, 0.3f, 0.45f};
constexpr float halfTurn = 0.15f, headLineAt = 0.95f;

bool inTournament() { return isTournament(store().m_nGameType); }

void blink(Sprite& sprite, bool on) {
    if (on == sprite.isVisible()) return;
    sprite.setVisible(on);
    sprite.setOpacity(255);
    sprite.stopAllActions();
    if (on) sprite.runAction(engine::pulse(0.5f));
}

}  // namespace

bool OpponentsCards::init(const Places& right, const Places& left, const LandlordPlaces& landlordCards) {
    if (!Layer::init()) return false;
    landlordPlaces_ = inTournament() ? tournamentPlaces : landlordCards;
    seat(right_, right);
    seat(left_, left);
    return true;
}

void OpponentsCards::seat(Opponent& opponent, const Places& places) {
    opponent.places = places;
    opponent.plate = Sprite::create("card/img_Card_Back_Small.png");
    opponent.count = CImgNum::create();
    opponent.warning = Sprite::create("card/img_Card_Waring.png");
    opponent.plate->setPosition(places.plate);
    opponent.count->setPosition(places.count);
    opponent.warning->setPosition(places.plate);
    for (engine::Node* part :
         std::initializer_list<engine::Node*>{opponent.plate, opponent.count, opponent.warning}) {
        part->setVisible(false);
        addChild(part);
    }
}

OpponentsCards::Opponent* OpponentsCards::at(int seat) {
    if (seat == 0) return &right_;
    return seat == 2 ? &left_ : nullptr;
}

// ---- How many they hold

void OpponentsCards::hold(Opponent& opponent, int cards, bool warn) {
    opponent.held = std::max(cards, 0);
    opponent.plate->setVisible(opponent.held > 0);
    opponent.count->setVisible(opponent.held > 0);
    opponent.count->SetNum(opponent.held, ENumImgCorlor::DeepBlue, "", NumToTheRight);
    blink(*opponent.warning, warn && opponent.held > 0 && opponent.held <= fewCards);
}

void OpponentsCards::PushABkCard(int seat) {
    if (auto* opponent = at(seat)) hold(*opponent, opponent->held + 1, false);
}

void OpponentsCards::OtherUserGetDiPai(int seat) {
    if (auto* opponent = at(seat)) hold(*opponent, opponent->held + 3, false);
}

void OpponentsCards::ClearBkCard() {
    hold(right_, 0, false);
    hold(left_, 0, false);
}

// ---- What they played

void OpponentsCards::UserPlayCard(int seat, const Cards& cards, bool landlord, bool pop) {
    auto* opponent = at(seat);
    if (!opponent) return;
    ClearOutCard(seat);
    if (pop) hold(*opponent, opponent->held - static_cast<int>(cards.size()), true);

    const auto& [count, plate, played, step] = opponent->places;
    for (std::size_t i = 0; i < cards.size(); ++i) {
        // Each line is read from left to right, also where the row grows to the left.
        const std::size_t line = i / lineLength, column = i % lineLength;
        const std::size_t last = std::min(cards.size() - line * lineLength, lineLength) - 1;
        const Point place = played + Point{step * static_cast<float>(step < 0 ? last - column : column),
                                           -lineHeight * static_cast<float>(line)};
        auto* card = CMyCard::create(cards[i]);
        card->SetBeDiZhuCard(landlord);
        card->setScale(playedScale);
        card->setPosition(pop ? plate : place);
        if (pop) card->runAction(engine::easeOut(engine::moveTo(playTime, place)));
        addChild(card);
        opponent->played.push_back(card);
    }
}

void OpponentsCards::ClearOutCard(int seat) {
    if (auto* opponent = at(seat)) {
        for (const auto& card : opponent->played) card->removeFromParent();
        opponent->played.clear();
    }
}

void OpponentsCards::ClearOutCard() {
    ClearOutCard(0);
    ClearOutCard(2);
}

// ---- The landlord's cards

void OpponentsCards::CreateBkDiPai() {
    DeleteDiPai();
    for (const Point place : landlordPlaces_) {
        auto* card = CMyCard::create();
        card->setPosition(place);
        card->setScale(landlordScale);
        addChild(card);
        landlordCards_.push_back(card);
    }
}

void OpponentsCards::ShowDiPai(const Cards& cards) {
    if (landlordCards_.empty()) CreateBkDiPai();
    const std::size_t count = std::min(cards.size(), landlordCards_.size());
    if (!inTournament()) {
        for (std::size_t i = 0; i < count; ++i) landlordCards_[i]->SetICard(cards[i]);
        return;
    }
    for (std::size_t i = 0; i < count; ++i) {
        CMyCard* card = landlordCards_[i];
        card->runAction(engine::sequence({engine::delay(turnsAt[i]), engine::turnAround(halfTurn, 0, -90),
                                          engine::call([card, face = cards[i]] { card->SetICard(face); }),
                                          engine::turnAround(halfTurn, 90, -90)}));
    }
    scheduleOnce("head line", headLineAt, [this] {
        for (std::size_t i = 0; i < landlordCards_.size(); ++i) {
            landlordCards_[i]->setPosition(headLine[i]);
            landlordCards_[i]->setScale(headLineScale);
        }
    });
}

void OpponentsCards::ShowAllDipai(bool shown) {
    for (const auto& card : landlordCards_) card->setVisible(shown);
}

void OpponentsCards::DeleteDiPai() {
    unschedule("head line");
    for (const auto& card : landlordCards_) card->removeFromParent();
    landlordCards_.clear();
}
