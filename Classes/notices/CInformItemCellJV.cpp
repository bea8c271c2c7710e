/*
 * Builds one row of the list, for a notice or for an activity. Each create works out the room that
 * is left for the title, has init build the parts both kinds share, and then adds its own: a date
 * for a notice, a kind icon and perhaps a state mark for an activity.
 */
#include "CInformItemCellJV.h"

#include "Layout.h"
#include "Palette.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr float left = 36, right = 602, titleY = 68;
constexpr VornText summaryLine{"", palette::paleInk,   "Arial",
                               20, {right - left, 28}, {(left + right) / 2, 34}};
constexpr VornControl ground{{611, 85},
                             {CInformItemCellJV::size.width / 2, CInformItemCellJV::size.height / 2}};

}  // namespace

CInformItemCellJV* CInformItemCellJV::create(const SSysNoticeMsg& notice) {
    constexpr Size date{200, 28};
    // The title gets 602 - 36 - 200 - 16 = 350, so it ends at 386, and the date begins 16 further
    // on at 402.
    auto* cell =
        make<CInformItemCellJV>(notice.m_strTitle, notice.m_strSummary, left, right - left - date.width - 16);
    addFitted(*cell, {"", palette::paleInk, "Arial", 19, date, {right - date.width / 2, titleY}},
              notice.m_strTimeAdded, Align::Right);
    return cell;
}

CInformItemCellJV* CInformItemCellJV::create(const SActivityMsg& activity) {
    constexpr float kindWidth = 76, markWidth = 92, gap = 12;
    // The title begins at 36 + 76 + 12 = 124 and is 566 - 76 - 92 - 24 = 374 wide, which ends it
    // at 498, 12 before the mark's room. That room is kept even if the state has no mark.
    auto* cell = make<CInformItemCellJV>(activity.m_strTitle, activity.m_strSummary, left + kindWidth + gap,
                                         right - left - kindWidth - markWidth - 2 * gap);
    cell->addChild(
        makeImage({"img_InformLayer_IntroIconWord_Activity_zhcn.png", {left + kindWidth / 2, titleY}}));
    if (Node* mark = getStatusImg(activity.m_nState)) {
        mark->setPosition({right, titleY});
        cell->addChild(mark);
    }
    return cell;
}

bool CInformItemCellJV::init(const std::string& title, const std::string& summary, float titleLeft,
                             float titleWidth) {
    setContentSize(size);
    addChild(makeGround("img_InformLayer_ItemBackground.png", ground));
    highlight_ = makeGround("img_InformLayer_IntroBackground_HighLight.png", ground);
    highlight_->setVisible(false);
    // Added after the ground and before the texts, so that it covers the one and not the others.
    addChild(highlight_);
    // The box is placed by its middle, hence half the width is added to the left edge.
    addFitted(*this,
              {"", palette::ink, "Arial Bold", 25, {titleWidth, 34}, {titleLeft + titleWidth / 2, titleY}},
              title, Align::Left);
    addFitted(*this, summaryLine, summary, Align::Left);
    return true;
}

Node* getStatusImg(int state) {
    constexpr struct {
        int state;
        const char *mark, *word;
    } marks[] = {
        {2, "img_InformLayer_ItemStatus_New.png", nullptr},
        {3, "img_InformLayer_ItemStatus_Underway.png", "img_InformLayer_ItemStatus_UnderwayWord_zhcn.png"},
        {4, "img_InformLayer_ItemStatus_Overdue.png", "img_InformLayer_ItemStatus_OverdueWord_zhcn.png"},
    };
    for (const auto& [known, mark, word] : marks) {
        if (state != known) continue;
        auto* sprite = Sprite::create(mark);
        sprite->setAnchor({1, 0.5f});
        const Size size = sprite->contentSize();
        // State 2 has no word picture in the table, so its mark stands alone.
        if (word)
            sprite->addChild(makeImage({word, {size.width / 2 - 5, size.height / 2}}));  // beside the notch
        return sprite;
    }
    return nullptr;
}
