/*
 * Builds the modal that reports a finished move of chips: a panel, one sentence in two colours and
 * a single button. The amount is read from m_Coffer in the store while the sentence is being
 * built, so the store has to hold the server's answer before create is called. The button itself
 * does no more than post the way back to the safe.
 */
#include "CSafeBoxMessageBox.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornImage panel{"quendal/safebox_tip.png", {320, 620}};
constexpr VornButton okButton{"quendal/safebox_ok.png", "", "", {320, 546}};
constexpr VornControl sentence{{470, 0}, {320, 660}};
constexpr Color wordColor{150, 208, 230}, amountColor{255, 206, 84};
constexpr float wordGap = 8;

}  // namespace

CSafeBoxMessageBox* CSafeBoxMessageBox::create(SafeBoxOperation operation) {
    return make<CSafeBoxMessageBox>(operation);
}

bool CSafeBoxMessageBox::init(SafeBoxOperation operation) {
    if (!ModalLayer::init(usualPriority, 100)) return false;
    addChild(makeImage(panel));
    addSentence(operation);
    addChild(Menu::create({makeButton(okButton, [](auto*) { post(NOTIFICATION_GOTO_SAFEBOX); })}));
    return true;
}

void CSafeBoxMessageBox::addSentence(SafeBoxOperation operation) {
    const std::pair<std::string, Color> words[] = {
        {operation == SafeBoxOperation::deposit ? localized("wxtstip1") : localized("wxtstip11"), wordColor},
        {std::to_string(store().m_Coffer.score), amountColor},
        {localized("jindu"), wordColor},
    };
    auto* line = Node::create();
    // Starts one gap to the left so that the first word lands at 0, from -8 + 8. If that word is
    // 100 wide, the next begins at 108.
    float width = -wordGap;
    for (const auto& [text, color] : words) {
        auto* word = Label::create(text, "黑体", 32);
        word->setColor(color);
        word->setAnchor({0, 0.5f});
        word->setPosition({width + wordGap, 0});
        line->addChild(word);
        width = word->box().right();
    }
    line->setContentSize({width, 0});
    line->setAnchor({0.5f, 0});
    line->setPosition(sentence.position);
    line->setScale(std::min(1.0f, sentence.size.width / width));
    addChild(line);
}
