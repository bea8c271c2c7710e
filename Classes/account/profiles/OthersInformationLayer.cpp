/*
 * Shows a few facts about a player, written once from the record that the caller hands over. init
 * prepares the panel, and setInitUserInfo adds a caption and a value for each line. A touch
 * outside the panel closes it, and the delegate hears of that before the layer closes.
 */
#include "OthersInformationLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "FriendsManager.h"
#include "GameType.h"
#include "Layout.h"
#include "PlayerFacts.h"
#include "TipLayer.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_OthersInformation_Background.png", {0, 0}};

// The first line; the others follow below it.
constexpr VornText captions{"", {94, 211, 255}, "Arial", 22, {96, 34}, {-100, 65}};
// Captions end at -52 and values begin at -48, so the two columns meet with a gap of 4.
constexpr VornText values{"", {209, 247, 255}, "Arial", 22, {186, 34}, {45, 65}};
constexpr float lineHeight = 31;

}  // namespace

OthersInformationLayer* OthersInformationLayer::create() { return make<OthersInformationLayer>(); }

bool OthersInformationLayer::init() {
    if (!ModalLayer::init(beforePopups)) return false;
    auto* ground = makeImage(panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    return true;
}

void OthersInformationLayer::setInitUserInfo(const SuserFullInfo& user) {
    user_ = user.m_uUserID;
    const PlayerFacts facts(user);
    addLine(0, "ID: ", std::to_string(user_));
    addLine(1, "Nickname: ", user.m_strNickName);
    // The wild-card tournament is played for chips.
    addLine(2, goesOnByItself(store().m_nGameType) ? "duvCPTGameScore" : "Chip: ",
            std::to_string(user.m_llScore));
    addLine(3, "Level: ", facts.level);
    addLine(4, "WinRate: ", facts.winRate + "  " + facts.results);
}

void OthersInformationLayer::addLine(int line, const char* caption, const std::string& value) {
    const Point down{0, -lineHeight * static_cast<float>(line)};
    addFitted(*this, shifted(captions, down), localized(caption), Align::Right);
    addFitted(*this, shifted(values, down), value, Align::Left);
}

void OthersInformationLayer::close() {
    if (delegate) delegate->onOthersInformationLayerDidClose();
    ModalLayer::close();
}

void OthersInformationLayer::AddFrends() {
    // Needs setInitUserInfo first, as user_ is 0 until then.
    friends().add_user_as_friend(user_);
    TipLayer::showNotice(localized("Friendship invitation sent"));
}
