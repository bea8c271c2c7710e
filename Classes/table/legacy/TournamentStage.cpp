/*
 * Follows the tournament through notifications, with the store as the source of what is shown. A
 * change of placing writes the stage text, another notification opens the waiting page and a third
 * closes it, while a successful exit is turned into a request to go to the hall. The text is built
 * only when there is a current room, so before that the node is empty.
 */
#include "TournamentStage.h"

#include <algorithm>

#include "CDataManager.h"
#include "Format.h"
#include "GameType.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "TableHeights.h"
#include "engine/Action.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornText description{"", palette::pale, "Arial", 21, {}, {568, 480}};  // by its upper edge
constexpr VornImage line{"competition/img_cpt_duv_desc_info_line.png", {568, 490}};
constexpr int stages = 2;

constexpr VornImage pageGround{"jinjiyemian/bigBg.jpg", {568, 320}};
constexpr VornImage runner{"jinjiyemian/personRun01.png", {568, 320}};
constexpr VornText pleaseWait{"duvCPTGameWaiting", palette::cream, "Arial Bold", 33, {}, {568, 170}};
constexpr int strides = 8;
constexpr float strideSeconds = 0.1f;

void OnNotificationExitTournament(const Payload& payload) {
    const auto* answer = payload.as<Tournament::ApplyTournamentResponse>();
    // Result 0 is success; on any other answer, or a payload of another type, the player stays
    // where he is.
    if (answer && answer->result == 0) post(NOTIFICATION_GOTO_HALL);
}

}  // namespace

TournamentStage* TournamentStage::create() { return make<TournamentStage>(); }

bool TournamentStage::init() {
    observe(this, NOTIFICATION_TOURNAMENT_PLACINGCHANGED,
            [this](const Payload&) { OnNotificationChangePlacing(); });
    observe(this, NOTIFICATION_TOURNAMENT_SHOWTROTLAYER, [this](const Payload&) { ShowTrotLayer(); });
    observe(this, NOTIFICATION_TOURNAMENT_CLOSEENDSUMMAYRLAYER,
            [this](const Payload&) { waitingPage_.close(); });
    observe(this, NOTIFICATION_TOURNAMENT_EXITTOURNAMENT, OnNotificationExitTournament);
    // Draws what is known already, as the next change of placing may be long in coming.
    if (store().m_nGameType == GAME_TOURNAMENT_DOUDIZHU) OnNotificationChangePlacing();
    return true;
}

void TournamentStage::OnNotificationChangePlacing() {
    const auto* room = store().GetTournamentCurrentRoomInfo();
    if (!room) return;
    const TournamentSingleGameInfo& game = store().m_CurrentTournament.value();
    const auto own = std::ranges::find(game.m_vecRanking, myId());
    // Places count from 1: index 2 in the ranking is place 3. A player who is not in it gets 0.
    const auto place = own == game.m_vecRanking.end() ? 0 : own - game.m_vecRanking.begin() + 1;
    // Text and line are made once, at the first data; later calls change only the words.
    if (!description_) {
        addChild(description_ = makeText(description));
        description_->setAnchor({0.5f, 1});
        addChild(makeImage(line));
    }
    const auto text = [](std::string_view key) { return store().GetTournamentGameTextConfig(key); };
    description_->setText(format(text("duvCPTGamePlayPK"), room->m_nTitleArgs[0], room->m_nTitleArgs[1]) +
                          '\n' + format(text("duvCPTGamePlayDesc"), game.m_nStage, stages, place));
}

void TournamentStage::ShowTrotLayer() {
    auto* page = make<ModalLayer>();
    page->addChild(makeImage(pageGround));
    page->addChild(makeText(pleaseWait));

    std::vector<std::string> pictures;
    for (int i = 1; i <= strides; ++i) pictures.push_back(format("jinjiyemian/personRun%02d.png", i));
    auto* figure = makeImage(runner);
    // Eight pictures of 0.1 seconds make a stride cycle of 0.8 seconds, repeated as long as the
    // page lives.
    figure->runAction(repeatForever(frames(strideSeconds, pictures)));
    page->addChild(figure);
    // The page hangs on the parent, not on this node, so its height counts among the table's own
    // children. This node must therefore be on the table by now.
    waitingPage_.show(page, parent(), heights::waitingPage);
}
