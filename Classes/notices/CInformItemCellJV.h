#pragma once

#include "MessageBoard.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"

// A notice or an activity as a row of the list.
class CInformItemCellJV : public engine::TableCell {
public:
    static constexpr engine::Size size{638, 99};

    static CInformItemCellJV* create(const SSysNoticeMsg& notice);
    static CInformItemCellJV* create(const SActivityMsg& activity);
    bool init(const std::string& title, const std::string& summary, float titleLeft, float titleWidth);

    void setIntroHighlight(bool on) { highlight_->setVisible(on); }

private:
    engine::Ref<engine::Sprite> highlight_;
};

// Tells whether an activity is new, under way or over; null for other states. It
// stands with the middle of its right edge at its position.
engine::Node* getStatusImg(int state);
