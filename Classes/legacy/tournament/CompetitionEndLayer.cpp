/*
 * Shows how a finished tournament ended and leads on from there. On entering, the layer reads the
 * ranking of the store's current tournament, an ordered list of user ids, and matches it with the
 * players at the table to fill the three steps. The player's own id brings the two buttons and, on
 * a step, the sentence about the result. A button or the back key clears the current tournament
 * and may ask the root scene for the hall. The answer to a sign-up, which arrives as a
 * notification, opens the hall too, at the waiting page or at the list.
 */
#include "CompetitionEndLayer.h"

#include "CompetitionDUV.h"
#include "FittedLabel.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "RemotePicture.h"
#include "engine/Notifications.h"

using namespace engine;
using tournament::text;

namespace {

constexpr VornImage grounds[] = {
    {"competition/img_cpt_duv_end_bg.png", {568, 320}},
    {"competition/img_cpt_duv_end_reward_bg.png", {568, 372}},
};
// Both buttons stand at the same height, the way back on the left and the way on at the right.
constexpr Point backAt{359, 70}, onwardsAt{776, 70};

// The middle of each placed player's field, and his things from there.
constexpr Point placingsAt[] = {{568, 299}, {312, 272}, {823, 246}};
// Offsets are added to the step's middle: the name plate of the first player lands at (568, 299 +
// 73) = (568, 372), his prize plate at (568, 226).
constexpr Point nameAt{0, 73}, rewardAt{0, -73}, headAt{46, 0}, rankAt{-39, 0};
constexpr Size plateBox{110, 26};

constexpr Point sentenceAt{568, 540};
constexpr Color stressed{255, 214, 90};

// All labels but the last in one line, the last one below.
Node* LinkDescLabel(const std::vector<Label*>& labels) {
    // Walks along the line with a running width. Labels 100, 60 and 140 wide get their middles at
    // 50, 130 and 230, the width ends at 300, and the last label is centred below at x = 150.
    auto* lines = Node::create();
    float width = 0;
    for (Label* label : labels) {
        const Size size = label->contentSize();
        // Told by pointer and not by index, so a label may stand only once in the list.
        const bool isLast = label == labels.back();
        label->setPosition(isLast ? Point{width / 2, -size.height} : Point{width + size.width / 2, 0});
        if (!isLast) width += size.width;
        lines->addChild(label);
    }
    // Only the first line counts for the width, so with the anchor at its half the line is centred
    // on wherever the caller puts the node.
    lines->setContentSize({width, 0});
    lines->setAnchor({0.5f, 0});
    return lines;
}

}  // namespace

CompetitionEndLayer* CompetitionEndLayer::create() { return make<CompetitionEndLayer>(); }

bool CompetitionEndLayer::init() {
    if (!Layer::init()) return false;
    setKeypadEnabled(true);
    for (const VornImage& ground : grounds) addChild(makeImage(ground));
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE, tournament::OnNotificationDisconnect);
    // A payload of another type gives null here and is passed over.
    observe(this, NOTIFICATION_TOURNAMENT_APPLYTOURNAMENT, [this](const Payload& payload) {
        if (const auto* answer = payload.as<tournament::News>()) OnNotificationApplyTournament(*answer);
    });
    return true;
}

// Without a current tournament nothing is built or asked for, and just the grounds from init are
// there.
void CompetitionEndLayer::onEnter() {
    Layer::onEnter();
    if (!store().m_CurrentTournament) return;
    const auto& ranking = store().m_CurrentTournament->m_vecRanking;
    for (std::size_t placing = 0; placing < ranking.size(); ++placing) {
        // Index 0 is the winner, who gets another title on the button that leads on.
        if (ranking[placing] == myId()) addButtons(placing == 0);
        // The map's key is not the user id, so each ranked id is searched for among the values. A
        // ranked player who is no longer in the map leaves his step empty.
        for (const auto& [seat, player] : store().m_mapMyTableUserInfo) {
            if (player.m_uUserID == ranking[placing]) InitPlayerInfo(player, placing);
        }
    }
    sender().QueryUseInfo(myId());
}

void CompetitionEndLayer::addButtons(bool isFirst) {
    addChild(tournament::makeButton("competition/img_cpt_duv_end_btn-0.png",
                                    "competition/img_cpt_duv_end_back_btn_title.png", backAt,
                                    [this] { OnClickCPTEndBtn(true); }));
    addChild(tournament::makeButton("competition/img_cpt_duv_end_btn-1.png",
                                    isFirst ? "competition/img_cpt_duv_end_next_btn_title.png"
                                            : "competition/img_cpt_duv_end_continue_btn_title.png",
                                    onwardsAt, [this] { OnClickCPTEndBtn(false); }));
}

// Fills one step, with placing counted from 0. Steps exist for 0, 1 and 2; a later placing returns
// before anything is added, the player's own sentence included.
void CompetitionEndLayer::InitPlayerInfo(const SuserFullInfo& player, std::size_t placing) {
    const auto* room = store().GetTournamentCurrentRoomInfo();
    if (!room || placing >= std::size(placingsAt)) return;
    // A room may have fewer prizes than steps. With two prizes, placing 2 gets 0 and so the text
    // for no prize.
    const std::int64_t reward = placing < room->m_vecRewards.size() ? room->m_vecRewards[placing] : 0;
    const auto add = [&](Node* part, Point at) {
        part->setPosition(placingsAt[placing] + at);
        addChild(part);
    };
    // The pictures are numbered like the placings: "rank_spr" for the winner becomes
    // competition/img_cpt_duv_rank_spr-0.png.
    const auto picture = [placing](const char* name) {
        return Sprite::create(format("competition/img_cpt_duv_%s-%d.png", name, placing));
    };

    add(picture("end_nickname_bg"), nameAt);
    add(FittedLabel::create(player.m_strNickName, 18, plateBox), nameAt);
    add(picture("end_nickname_bg"), rewardAt);
    if (reward > 0) {
        // Icon and number share the plate: for the winner the icon is at x = 568 - 54 = 514 and
        // the number at 582, both at y = 226.
        add(Sprite::create("img_DidodaPurchase_JindouIcon.png"), rewardAt + Point{-54, 0});
        add(FittedLabel::create(std::to_string(reward), 18, plateBox), rewardAt + Point{14, 0});
    } else {
        add(FittedLabel::create(text("duvCPTRoomListWuJiangli"), 18, plateBox), rewardAt);
    }

    add(picture("end_player_info_bg"), {});
    add(picture("rank_spr"), rankAt);
    auto* frame = Sprite::create("competition/img_cpt_duv_end_head_bg.png");
    // Any gender value but 1 takes the female picture.
    auto* face =
        RemotePicture::create(player.m_nGender == 1 ? "personalcenter/img_MyProfile_MyAvatar_Male.png"
                                                    : "personalcenter/img_MyProfile_MyAvatar_Female.png");
    // Four less than the frame both ways leaves a rim of 2 on each side: a frame of 80 by 80 holds
    // a face of 76 by 76.
    face->fitInto({frame->contentSize().width - 4, frame->contentSize().height - 4});
    face->load(player.m_strAvatar, PictureAddress::Portrait);
    add(face, headAt);
    add(frame, headAt);

    if (player.m_uUserID == myId()) addSentence(placing, reward);
}

// Joins five labels in both cases, so LinkDescLabel puts the closing words on the second line
// whether there is a prize or not. The placing counts from 0 and is said from 1.
void CompetitionEndLayer::addSentence(std::size_t placing, std::int64_t reward) {
    const auto words = [](const std::string& said, bool isStressed = false) {
        auto* label = Label::create(said, isStressed ? "Arial Bold" : "Arial", isStressed ? 31 : 28);
        if (isStressed) label->setColor(stressed);
        return label;
    };
    const bool hasWon = reward > 0;
    Node* sentence = LinkDescLabel({words(text("duvCPTEndResultDesc_0")),
                                    words(text("duvCPTEndResultRank", placing + 1), true),
                                    words(text(hasWon ? "duvCPTEndResultDesc_1" : "duvCPTEndResultDesc_3")),
                                    words(hasWon ? tournament::rewardText(reward) : "", true),
                                    words(text(hasWon ? "duvCPTEndResultDesc_2" : "duvCPTEndResultDesc_4"))});
    sentence->setPosition(sentenceAt);
    addChild(sentence);
}

// Both buttons and the back key come through here and share one guard, so a quick second press of
// either is dropped.
void CompetitionEndLayer::OnClickCPTEndBtn(bool isBack) {
    if (!guard_.accepts()) return;
    // The way on needs a room to go on with; without one it leads to the list, as the way back
    // does. A default opening means the list and no room.
    if (isBack || !store().GetTournamentCurrentRoomInfo())
        post(NOTIFICATION_SHOW_COMPETITION, CompetitionOpening{});
    // Done last, after the room has been looked up. A layer that enters from now on finds no
    // tournament and builds no steps.
    store().m_CurrentTournament.reset();
}

// Result 0 is a sign-up that went through. The answer only names the room, so its full settings
// are looked up; the optional is empty if the present game has no such room.
void CompetitionEndLayer::OnNotificationApplyTournament(const tournament::News& answer) {
    if (answer.result == 0) {
        return post(NOTIFICATION_SHOW_COMPETITION,
                    CompetitionOpening{CompetitionOpening::Waiting, tournament::findRoom(answer.room)});
    }
    // Every other result goes back to the list. The tip appears for the results that showRefusal
    // knows, and the rest change the page without a word.
    post(NOTIFICATION_SHOW_COMPETITION, CompetitionOpening{});
    tournament::showRefusal(answer.result, 2);
}
