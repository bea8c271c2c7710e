#pragma once

#include "CSafeBoxMessageBox.h"
#include "PopupSlot.h"
#include "SafeBoxPage.h"
#include "engine/EditBox.h"

// Moves chips between the hand and the safe: takes an amount and the password,
// and tells what the server says. Whether the amount is one is for the server too.
class SafeBoxForm : public SafeBoxPage {
public:
    // All that putting in and taking out differ in.
    struct Direction;

    bool init(const Direction& direction);
    void onEnter() override;

private:
    engine::EditBox* addEditBox(int row, std::string_view captionPicture, int longest);
    void showChips();
    void confirm();

    const Direction* direction_ = nullptr;
    engine::Ref<FittedLabel> chips_;
    engine::Ref<engine::EditBox> amount_, password_;
    PopupSlot<CSafeBoxMessageBox> result_;
};

// Puts chips in.
class CSafeBox1 : public SafeBoxForm {
public:
    static CSafeBox1* create();
};

// Takes chips out.
class CSafeBox2 : public SafeBoxForm {
public:
    static CSafeBox2* create();
};
