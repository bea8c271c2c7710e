#pragma once

#include <array>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "SiginRewardAcquisitionLayer.h"
#include "SignInMonth.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

class SignatureLayerDelegate {
public:
    virtual void onSignatureLayerDidClose() {}
};

// The sign-in calendar: this month with a tick on every signed day and a box on
// each day that completes a run. The player signs in for today, makes up missed
// days with cards, and opens the boxes he has reached.
class SignatureLayer : public ModalLayer {
public:
    // A second later it shows what this box holds.
    static SignatureLayer* create(TabProductdays firstTab);
    bool init(TabProductdays firstTab);

    engine::Weak<SignatureLayerDelegate> delegate;
    void closeLayer() { close(); }
    void close() override;

private:
    void addButtons();
    void addTabs();
    void addProgress();

    void listenToServer();

    void refreshSiginInfo();
    void showCalendar(const SignInMonth& month);
    void showInfo(const SignInMonth& month);
    void runasimgCirl();

    void clickSiginbutton();
    void showVipZhiFuInterface();
    void makeUpDay();
    void requestBox(TabProductdays box);
    void setCurrentTab(TabProductdays tab);

    TabProductdays tab_{};  // the open one, or the one that is about to open
    PopupSlot<SiginRewardAcquisitionLayer> reward_;
    PopupSlot<ModalLayer> purchase_;

    engine::Ref<engine::Node> page_;  // all but the pop-up that sells cards
    engine::Ref<engine::Node> days_, ring_;
    engine::Ref<engine::Menu> menu_;
    engine::Ref<engine::MenuItem> signIn_, makeUp_;
    std::array<engine::Ref<engine::ToggleItem>, signInBoxes> tabs_;
    engine::Ref<FittedLabel> info_;
    engine::Ref<engine::Label> run_;
    engine::Ref<engine::ProgressBar> progress_;
};
