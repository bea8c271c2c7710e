#pragma once

#include <span>
#include <vector>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "engine/Menu.h"

// What is bet, and for how long, while the program plays for the player. 0 counts as the first of each.
enum CheckAddType : int { CheckAddMin = 1, CheckAddMax };
enum CheckROUNDType : int { CheckRound10 = 1, CheckRound30, CheckRound100, CheckRoundEndless };

class HangUpSettingLayerDelegate {
public:
    virtual void onHangUpSettingLayerDidClose() {}  // every way of closing, before the two below
    virtual void onHangUpSettingLayerDidOK(int /*addType*/, int /*roundType*/) {}
    virtual void onHangUpSettingLayerDidCancel() {}
};

// Asks for these two choices and tells them; it keeps nothing.
class HangUpSettingLayer : public ModalLayer {
public:
    static HangUpSettingLayer* create(int addType, int roundType);
    bool init(int addType, int roundType);
    engine::Weak<HangUpSettingLayerDelegate> delegate;

    void setTitle(std::string_view text) { title_->setText(text); }
    void close() override;

private:
    struct Option;
    // Options of which one is marked; the choice counts from 1.
    void addChoice(engine::Node& panel, std::span<const Option> options, int& choice);
    void onOK();
    void onCancel();

    int addType_ = CheckAddMin, roundType_ = CheckRound10;
    engine::Ref<FittedLabel> title_;
};
