/*
 * Turns chat messages from the server into bubbles, voices and a pause of the chat button. A
 * message passes through onChatMsg, which sorts it by kind; the text shown comes from the last
 * line of the history in the store, not from the message itself. The history must therefore have
 * its new line before the notification is handled.
 */
#include "TableChat.h"

#include "CDataManager.h"
#include "GamePlayLayer.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "Statistical.h"
#include "TableControls.h"
#include "TableSounds.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

constexpr float restAfterOwnWord = 10;

// The older kind has numbers without a text among its phrases.
bool isPhrase(int kind, int phrase) {
    if (kind == GameServer::enumChatTypePhrase)
        return phrase == 0 || phrase == 4 || phrase == 7 || phrase == 8;
    // The signed size lets the number be compared without conversion. A message without a leading
    // number gives -1, which both kinds refuse.
    const auto count = std::ssize(store().m_vecQuickChatVoice);
    return kind == GameServer::enumChatTypeLatePhrase && phrase >= 0 && phrase < count;
}

}  // namespace

TableChat* TableChat::create(GamePlayLayer* table) { return make<TableChat>(table); }

bool TableChat::init(GamePlayLayer* table) {
    table_ = table;
    listen<GameServer::GameServerTableChat>(this, NOTIFICATION_TEXT_CHAT_UPDATED,
                                            [this](const auto& said) { onChatMsg(said); });
    return true;
}

void TableChat::showPhrases() {
    Statistical::AddUpACountevent("showchatclick");
    phrases_.show(CQuickChatLayer::create(), table_, heights::phrases);
}

void TableChat::onChatMsg(const GameServer::GameServerTableChat& said) {
    const int phrase = leadingNumber(said.msg(), -1);
    if (said.chattype() == GameServer::enumChatTypeText) {
        onShowChatTextMsg(said);
    } else if (isPhrase(said.chattype(), phrase)) {
        onShowChatTextMsg(said);
        playQuickChatVoice(phrase);
    }
    // Words of the others leave the button alone. An own message shuts it for 10 seconds, even
    // when it was of a kind that showed nothing.
    if (said.senderuserid() != myId()) return;
    table_->controls().SetChatBtnEnable(false);
    scheduleOnce("Time2EnableChatBtn", restAfterOwnWord,
                 [this] { table_->controls().SetChatBtnEnable(true); });
}

void TableChat::onShowChatTextMsg(const GameServer::GameServerTableChat& said) {
    const auto& lines = store().m_vecChatMsg;
    if (said.msg().empty() || lines.empty()) return;  // it added no line to the history
    const bool fromTable = said.senderseatid() == -1;
    // The table's own words, from seat -1, take slot 3, one past the screen seats 0 to 2; another
    // seat that has no place on the screen is dropped below.
    const int seat = fromTable ? TableSeats::count : table_->GetUISeatFromLogic(said.senderseatid());
    if (seat < 0) return;

    // One bubble for each slot: the old one has to go before its entry is overwritten, or it would
    // stay on the table with nothing left to remove it.
    removeChatText(seat);
    const SChatMsg& line = lines.back();
    auto* bubble = CBubbleChatControl::Create(TableSeats::count, seat);
    bubble->delegate = this;
    bubble->ShowChatMsg(fromTable ? line.m_strName + ":" + line.m_strText : line.m_strText);
    table_->addChild(bubble, heights::bubbles);
    bubbles_[seat] = bubble;
}

void TableChat::removeChatText(int seat) {
    if (bubbles_[seat]) bubbles_[seat]->removeFromParent();
    bubbles_[seat] = nullptr;
}
