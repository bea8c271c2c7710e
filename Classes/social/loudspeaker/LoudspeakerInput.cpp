/*
 * Puts a loudspeaker broadcast behind LineInput's box: a line that isn't empty goes to the server
 * under the player's id and nickname, and then the owner's callback runs. The text is taken from
 * the data store in init and put back there in onExit.
 */
#include "LoudspeakerInput.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "TipLayer.h"

LoudspeakerInput* LoudspeakerInput::create(float width, std::function<void()> sent) {
    return engine::make<LoudspeakerInput>(width, std::move(sent));
}

bool LoudspeakerInput::init(float width, std::function<void()> sent) {
    const auto broadcast = [sent = std::move(sent)](const std::string& line) {
        constexpr std::uint32_t playersLine = 100;
        // An empty line ends here, so the callback doesn't run and a window that closes on it
        // stays open.
        if (line.empty()) return TipLayer::showNotice(localized("Xiaolaba without words"));
        const SuserFullInfo& me = store().m_MyUserInfo;
        sender().SendBroadcast(me.m_uUserID, me.m_strNickName, line, playersLine, 0);
        sent();
    };
    if (!LineInput::init(width, broadcast)) return false;
    field().setText(store().m_strXiaolabaInput);
    onXiaolabaNoUpdated();
    return true;
}

void LoudspeakerInput::onXiaolabaNoUpdated() {
    const bool hasSome = store().m_MyUserInfo.m_nSpeakerCount != 0;
    setEnabled(hasSome);
    field().setPlaceholder(localized(hasSome ? "Click here and input" : "Xiaolaba not enough"));
}

void LoudspeakerInput::onExit() {
    LineInput::onExit();
    store().m_strXiaolabaInput = field().text();
}
