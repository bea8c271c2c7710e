/*
 * Lays out a scrolling grid of faces and sends the tapped one to the table as a chat message. The
 * scroll view must exist before the grid is filled, because the faces, their menu and the dividing
 * lines go into its container. A tap passes the checks for a drag and for a seat, then reaches the
 * sender and last the owner's callback.
 */
#include "CEmotionPicker.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "TipLayer.h"

using namespace engine;

namespace {

// 22 faces in rows of 3 give (22 + 2) / 3 = 8 rows, the last of them with one face.
constexpr int faces = 22, columns = 3, rows = (faces + columns - 1) / columns;
constexpr float rowHeight = 92;
constexpr int beforeTheView = Menu::usualPriority - 1;

}  // namespace

CEmotionPicker* CEmotionPicker::create(Rect area, std::function<void()> sent) {
    return make<CEmotionPicker>(area, std::move(sent));
}

bool CEmotionPicker::init(Rect area, std::function<void()> sent) {
    sent_ = std::move(sent);
    view_ = ScrollView::create(area.size);
    view_->setPosition(area.origin);
    view_->setDirection(ScrollView::Direction::Vertical);
    addChild(view_);
    InitEmotions();
    return true;
}

std::string CEmotionPicker::GetEmotionFilenameFromIndex(int index) {
    return index >= 1 && index <= faces ? format("emotion/bn_emotion%d_s01.png", index) : "";
}

void CEmotionPicker::InitEmotions() {
    const Size grid{view_->viewSize().width, rows * rowHeight};
    view_->setScrollSize(grid);
    view_->setContentOffset(view_->minOffset());
    // The view hears of a touch on a face too, which may become a drag.
    auto* menu = Menu::create();
    menu->setTouchPriority(beforeTheView, false);
    view_->container()->addChild(menu);

    for (int index = 1; index <= faces; ++index) {
        const int column = (index - 1) % columns, row = (index - 1) / columns;
        // Rows count from the top while y grows upwards: face 5 has column 1 and row 1, so its top
        // is 736 - 92 = 644 and its centre lies at 598.
        const float top = grid.height - static_cast<float>(row) * rowHeight;
        const Point place{(static_cast<float>(column) + 0.5f) * grid.width / columns, top - rowHeight / 2};
        menu->add(makeButton({GetEmotionFilenameFromIndex(index), "", "", place},
                             [this, index](auto*) { OnEmotionPicked(index); }));
        if (column > 0 || row == 0) continue;
        view_->container()->addChild(makeImage({"Chat/img_Chat_Line.png", {grid.width / 2, top}}));
    }
}

void CEmotionPicker::OnEmotionPicked(int index) {
    if (view_->isDragging()) return;
    if (store().m_MyUserInfo.m_nSeatID < 0) return TipLayer::showNotice(localized("Seat first"));
    onSendEmotion(index);
    // Comes last: the chat panel closes in this call and drops its content, so the picker may be
    // gone when it returns.
    sent_();
}

void CEmotionPicker::onSendEmotion(int index) {
    const SuserFullInfo& me = store().m_MyUserInfo;
    sender().TableChat(me.m_nTableID, me.m_uUserID, me.m_nSeatID, GameServer::enumChatTypeEmotion,
                       std::to_string(index), me.m_strNickName);
}
