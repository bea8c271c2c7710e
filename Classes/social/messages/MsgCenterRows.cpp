/*
 * Builds the rows of the message centre's three lists: one for each conversation or the system
 * messages, one for each line, one for each request. A row is filled once, when it is created,
 * from the inbox, the friends list and the message passed in; nothing here updates it later, so a
 * change shows only after its table is reloaded. Buttons don't act on the store but call the
 * functions they were given.
 */
#include "MsgCenterRows.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CMsgManager.h"
#include "CaptionButton.h"
#include "CountBadge.h"
#include "FriendsManager.h"
#include "Layout.h"
#include "Palette.h"
#include "PlayerFacts.h"
#include "PlayerPortrait.h"
#include "TypedLine.h"
#include "Utility.h"
#include "addFitted.h"
#include "makeGoldButton.h"

using namespace engine;

namespace {

constexpr float gap = 8;  // below each row

namespace conversation {
constexpr Point faceAt{42, 48}, badgeAt{68, 71};
constexpr VornImage logo{"img_Xiaolaba_HistoryItemLogoNormal.png", faceAt, 1.6f};
constexpr VornText name{"", white, "Arial Bold", 22, {118, 60}, {143, 48}};
constexpr VornButton remove{"bn_del_userlist_item_s01.png", "", "", {224, 47}};
}  // namespace conversation

namespace request {
constexpr Point faceAt{50, 144};
constexpr VornText name{"", white, "Arial Bold", 23, {214, 34}, {205, 170}};
constexpr VornText chips{"", palette::yellow, "Arial", 19, {214, 28}, {205, 141}};
constexpr VornText title{"add friend request", palette::pale, "Arial", 20, {214, 30}, {205, 112}};
constexpr Point denyAt{-212, 50}, acceptAt{-78, 50};  // from the right edge
}  // namespace request

PlayerPortrait* addFace(Node& row, const GameServer::BasicUserInfo& user, Point place) {
    auto* face = PlayerPortrait::create("img_Friends_ListItemAvatarBackground.png",
                                        "img_Friends_ListItemAvatar.png", place);
    face->show(user);
    row.addChild(face);
    return face;
}

void addRowGround(Node& row, Size size, bool lit) {
    // Row heights include the gap: in a row 100 high the picture covers 8 to 100 and the strip
    // below stays bare.
    addGround(row, lit ? "img_ListItem_Selected.png" : "img_Friends_ListItemBackground.png",
              {{0, gap}, {size.width, size.height - gap}});
}

}  // namespace

UserListTableViewCell* UserListTableViewCell::create(std::uint64_t user, std::function<void()> remove) {
    return make<UserListTableViewCell>(user, std::move(remove));
}

bool UserListTableViewCell::init(std::uint64_t user, std::function<void()> remove) {
    user_ = user;
    addRowGround(*this, size, user == inbox().getCurrentConversationUid());
    auto* badge = CountBadge::create(conversation::badgeAt);
    // Goes in before the logo or the face; the higher order 1 keeps it on top of them.
    addChild(badge, 1);
    if (user == SYSTEM_USER_ID) {
        addChild(makeImage(conversation::logo));
        badge->setFullCount(inbox().GetUnReadSystemMessageCount());
    } else {
        addPlayer(std::move(remove));
        badge->setFullCount(inbox().GetOneFriendMessageUnreadCount(user));
    }
    return true;
}

void UserListTableViewCell::addPlayer(std::function<void()> remove) {
    GameServer::BasicUserInfo known;  // stays empty for a stranger
    friends().get_my_friend_by_uid(known, user_);
    addFace(*this, known, conversation::faceAt);
    addFitted(*this, conversation::name, nameOrId(known.usernick(), user_), Align::Left);
    addChild(
        Menu::create({makeButton(conversation::remove, [remove = std::move(remove)](auto*) { remove(); })}));
}

MsgListTableViewCell* MsgListTableViewCell::create(const GameServer::SingleChatMsg& line, float width) {
    return make<MsgListTableViewCell>(line, width);
}

bool MsgListTableViewCell::init(const GameServer::SingleChatMsg& line, float width) {
    constexpr float margin = 12;
    // Own lines carry the player's own id as sender, since sendMessage writes it; that gives them
    // the lit ground and gold letters.
    const bool isOwn = line.useridfrom() == myId();
    // Player 42 saying "hi" gives "42: hi". tableCellTouched shows this text in a notice, so it is
    // kept beside the label.
    text_ = format("%llu: %s", line.useridfrom(), oneLine(line.msg()));
    addRowGround(*this, {width, height}, isOwn);
    // Centres the text on the picture, not on the row: with a height of 60 and the gap of 8 the
    // middle is 34, halfway between 8 and 60.
    addFitted(*this,
              {"",
               isOwn ? palette::gold : white,
               "Arial",
               21,
               {width - 2 * margin, height - gap},
               {width / 2, (height + gap) / 2}},
              text_, Align::Left);
    return true;
}

SysMsgListTableViewCell* SysMsgListTableViewCell::create(const SSystemMessage& message, float width,
                                                         Answer answer) {
    return make<SysMsgListTableViewCell>(message, width, std::move(answer));
}

bool SysMsgListTableViewCell::init(const SSystemMessage& message, float width, Answer answer) {
    const GameServer::BasicUserInfo& asking = message.request.userinfoadd();
    addRowGround(*this, {width, height}, false);
    auto* face = addFace(*this, asking, request::faceAt);
    if (message.kind == SSystemMessage::friendRequest) {
        addFitted(*this, request::title, Align::Left);
        addFitted(*this, request::name, nameOrId(asking.usernick(), message.request.useridadd()),
                  Align::Left);
        addFitted(*this, request::chips, localized("Chips") + ":" + Utility::GetSimpleNum(asking.userscore()),
                  Align::Left);
    } else {
        // Other kinds show no name, title or chips, just a grey face; either answer then only
        // removes the message.
        face->setColor({150, 150, 150});
    }

    // Both buttons take a copy of answer, for each outlives this call and keeps its own.
    auto* deny = makeCaptionButton("bn_GamePlay_OperationTexas_s01.png", localized("deny"),
                                   [answer](auto*) { answer(false); });
    auto* accept = makeGoldButton("accept", [answer](auto*) { answer(true); });
    deny->setPosition(request::denyAt);
    accept->setPosition(request::acceptAt);
    auto* menu = Menu::create({deny, accept});
    // Puts the menu's origin at the row's right edge, so the places count back from there: in a
    // row 600 wide, deny stands at 388 and accept at 522.
    menu->setPosition({width, 0});
    addChild(menu);
    return true;
}
