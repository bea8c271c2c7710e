/*
 * Lays out title, text and an optional status mark on one background and makes that the content of
 * a vertical scroll view. Both create methods lead to the same init; only activities bring a mark.
 */
#include "MessagePage.h"

#include <algorithm>

#include "CInformItemCellJV.h"
#include "Palette.h"
#include "addFitted.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {
constexpr float margin = 32, titleRoom = 76;
}  // namespace

MessagePage* MessagePage::create(const SSysNoticeMsg& notice, Size size) {
    return make<MessagePage>(notice.m_strTitle, notice.m_strContent, nullptr, size);
}

MessagePage* MessagePage::create(const SActivityMsg& activity, Size size) {
    return make<MessagePage>(activity.m_strTitle, activity.m_strContent, getStatusImg(activity.m_nState),
                             size);
}

bool MessagePage::init(const std::string& title, const std::string& content, Node* mark, Size size) {
    constexpr float markWidth = 92;
    const float textWidth = size.width - 2 * margin;
    auto* text = Label::create(content, "Arial", 24, {textWidth, 0}, Align::Left);
    // At least as high as the view, so a short text still fills it. In a view 990 high, a text of
    // 1200 gives 1200 + 76 + 32 = 1308.
    const float height = std::max(size.height, text->contentSize().height + titleRoom + margin);
    const float titleY = height - titleRoom / 2;

    auto* page = NineSlice::create("img_InformLayer_ItemBackground.png", {size.width, height});
    page->setAnchor({0, 0});
    // The title is centred, so the mark's room is taken off on both sides: 552 - 184 = 368 at the
    // usual width.
    const float titleWidth = textWidth - (mark ? 2 * markWidth : 0);
    addFitted(*page, {"", palette::ink, "Arial Bold", 28, {titleWidth, 40}, {size.width / 2, titleY}}, title);
    text->setColor(palette::ink);
    text->setAnchor({0, 1});
    text->setPosition({margin, height - titleRoom});
    page->addChild(text);
    if (mark) {
        mark->setPosition({size.width - margin, titleY});
        page->addChild(mark);
    }

    if (!ScrollView::init(size, page)) return false;
    setDirection(Direction::Vertical);
    // Content is placed from its lower edge, so a negative offset brings the top into view: 990 -
    // 1308 = -318.
    setContentOffset({0, size.height - height});
    return true;
}
