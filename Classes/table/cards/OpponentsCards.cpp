/*
 * Shows what is seen of the two opponents, their number of cards and their last play, and the
 * landlord's cards. Every change of a number goes through SetCardNo(), which also decides on plate
 * and warning; a play taken from the hand lowers the number first and is then laid out by
 * layRow(). The landlord's cards are created face down, turned up by ShowDiPai() and, in a
 * tournament, moved to the head line by a timer. Calls for a seat that is no opponent's do
 * nothing.
 */
#include "OpponentsCards.h"

#include <algorithm>

#include "CDataManager.h"
#include "GameType.h"
#include "TableSeats.h"
#include "engine/Action.h"

using engine::Point;
using engine::Sprite;

namespace {

constexpr int fewCards = 2;
constexpr int lineLength = 10, landlordsShare = 3;
constexpr int depthOfALine = 2 * rules::Cards::capacity;  // over the line before, and over a shown hand
constexpr float playedScale = 0.5f, playTime = 0.15f;
constexpr float aboveShownHand = 26;  // a play of two lines makes room for it

constexpr std::array<Point, 3> tournamentPlaces{{{480, 450}, {564, 450}, {648, 450}}};
constexpr std::array<Point, 3> headLine{{{319, 605}, {361, 605}, {403, 605}}};
constexpr float headLineScale = 0.27f;
// When each card begins to turn over, how long half a turn takes, and when all
// of them go to the head line.
constexpr std::array<float, 3> turnsAt{0, 0.3f, 0.45f};
constexpr float halfTurn = 0.15f, headLineAt = 0.95f;

bool inTournament() { return isTournament(store().m_nGameType); }

void ShowCardWaring(Sprite& sprite, bool on) {
    // An unchanged state returns early, so that a running pulse doesn't start over with every card
    // played.
    if (on == sprite.isVisible()) return;
    sprite.setVisible(on);
    // The pulse may have been stopped halfway, so each change starts from full opacity.
    sprite.setOpacity(255);
    sprite.stopAllActions();
    if (on) sprite.runAction(engine::pulse(0.5f));
}

}  // namespace

bool OpponentsCards::init(const Places& right, const Places& left, const LandlordCards& landlordCards) {
    if (!Layer::init()) return false;
    // A tournament ignores the places of the game's own table and lays the cards out at once, face
    // down; elsewhere they first appear when they are created or shown.
    landlordLook_ = inTournament() ? LandlordCards{tournamentPlaces} : landlordCards;
    seat(right_, right);
    seat(left_, left);
    if (inTournament()) CreateBkDiPai();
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
    if (seat == TableSeats::right) return &right_;
    return seat == TableSeats::left ? &left_ : nullptr;
}

// ---- How many they hold ----------------------------------------------------

int OpponentsCards::GetRestCardNo(int seat) const {
    if (seat == TableSeats::right) return right_.held;
    return seat == TableSeats::left ? left_.held : 0;
}

void OpponentsCards::SetCardNo(int seat, int cards, bool warn) {
    auto* opponent = at(seat);
    if (!opponent) return;
    // A number out of range is cut off: 5 cards played from 3 held give -2, which becomes 0 and
    // hides plate, count and warning.
    opponent->held = std::clamp(cards, 0, int{rules::Cards::capacity});
    // Beside a shown hand the plate is hidden, but the number is still kept for GetRestCardNo().
    const bool counted = opponent->held > 0 && !GetHadMingPai(seat);
    opponent->plate->setVisible(counted);
    opponent->count->setVisible(counted);
    opponent->count->SetNum(opponent->held, ENumImgCorlor::DeepBlue, "", NumToTheRight);
    ShowCardWaring(*opponent->warning, warn && counted && opponent->held <= fewCards);
    ReMoveCard(seat);
}

// No warning here, since a deal passes through 1 and 2 cards on its way up.
void OpponentsCards::PushABkCard(int seat) { SetCardNo(seat, GetRestCardNo(seat) + 1, false); }

void OpponentsCards::OtherUserGetDiPai(int seat) {
    SetCardNo(seat, GetRestCardNo(seat) + landlordsShare, false);
}

void OpponentsCards::takeFromHand(int seat, const Cards& cards) {
    SetCardNo(seat, GetRestCardNo(seat) - static_cast<int>(cards.size()), true);
}

void OpponentsCards::ClearBkCard() {
    for (const int seat : TableSeats::opponents) SetCardNo(seat, 0, false);
}

// ---- What they played ------------------------------------------------------

Faces OpponentsCards::plain(const Cards& cards) {
    Faces faces;
    for (const int card : cards) faces.push_back({card});
    return faces;
}

void OpponentsCards::UserPlayCard(int seat, const Cards& cards, bool landlord, bool pop) {
    const auto* opponent = at(seat);
    if (!opponent) return;
    // Without pop the number stays as it is, and the cards appear in their places instead of
    // flying there from the plate.
    if (pop) takeFromHand(seat, cards);
    layRow(seat, plain(cards),
           {.landlord = landlord, .fromHand = pop, .mirrored = opponent->places.mirrored});
}

void OpponentsCards::layRow(int seat, const Faces& faces, Laying how) {
    auto* opponent = at(seat);
    if (!opponent) return;
    // The new row replaces the old one, so an empty play just clears the seat.
    ClearOutCard(seat);

    const Places& places = opponent->places;
    const int count = static_cast<int>(faces.size());
    const int direction = places.step < 0 ? -1 : 1;
    const float lift = count > lineLength && GetHadMingPai(seat) ? aboveShownHand : 0;
    for (int i = 0; i < count; ++i) {
        // Unless mirrored, each line is read from left to right, also where the row grows to the left.
        const int line = i / lineLength, column = i % lineLength;
        const int last = std::min(count - line * lineLength, lineLength) - 1;
        // With a step of -22 and 12 cards, the first line has last = 9: card 0 goes 9 steps to the
        // left, at -198, and card 9 to 0. In the second line last = 1, so card 10 lies at -22 and
        // card 11 at 0. Both lines end at the same right edge. Mirrored, card 0 lies at 0 and card
        // 1 at -22.
        const int steps = direction < 0 && !how.mirrored ? last - column : column;
        const Point place = places.played + Point{places.step * static_cast<float>(steps),
                                                  lift - places.lineHeight * static_cast<float>(line)};
        auto* card = CMyCard::create(faces[i].card);
        // Comes after the face is set, because setting another face removes the signs.
        if (faces[i].wild) card->SetBeLaiZiCard(CMyCard::signsInPlay);
        card->SetBeDiZhuCard(how.landlord);
        card->setScale(playedScale);
        card->setPosition(how.fromHand ? places.plate : place);
        if (how.fromHand) card->runAction(engine::easeOut(engine::moveTo(playTime, place)));
        // The signed steps grow from left to right whichever way the row grows, so the depth
        // follows what is seen and not the order in the list.
        addChild(card, depthInRow(direction * steps) + (line + 1) * depthOfALine);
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
    for (const int seat : TableSeats::opponents) ClearOutCard(seat);
}

// ---- The landlord's cards --------------------------------------------------

void OpponentsCards::CreateBkDiPai() {
    // Creating them again starts afresh, without doubled cards and without a move to the head line
    // still pending.
    DeleteDiPai();
    for (const Point place : landlordLook_.places) {
        auto* card = CMyCard::create();
        card->setPosition(place);
        card->setScale(landlordLook_.scale);
        addChild(card);
        landlordCards_.push_back(card);
    }
}

void OpponentsCards::ShowDiPai(const Cards& cards) {
    if (landlordCards_.empty()) CreateBkDiPai();
    ShowAllDipai(true);
    // Surplus cards are dropped, and with too few the rest stay as they are. This also keeps the
    // index within the three entries of turnsAt.
    const std::size_t count = std::min(cards.size(), landlordCards_.size());
    if (!inTournament()) {
        for (std::size_t i = 0; i < count; ++i) {
            landlordCards_[i]->SetICard(cards[i]);
            // The small form rearranges the parts of a face, so the face has to be there first. It
            // also sets its own scale in place of the one from landlordLook_.
            if (landlordLook_.small) landlordCards_[i]->ChangeToSmallShowedCard(false);
        }
        return;
    }
    for (std::size_t i = 0; i < count; ++i) {
        CMyCard* card = landlordCards_[i];
        // The face changes between the two half turns. The last card starts at 0.45 and is done at
        // 0.75, before all move at 0.95. Each action holds a copy of its card byte, as the list
        // may be gone by then.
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
    // Otherwise a timer still running would move the next set of cards to the head line, perhaps
    // while they are face down.
    unschedule("head line");
    for (const auto& card : landlordCards_) card->removeFromParent();
    landlordCards_.clear();
}
