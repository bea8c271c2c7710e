#pragma once

#include "ButtonRow.h"
#include "TableControls.h"
#include "TableSounds.h"
#include "engine/Sprite.h"

class NetworkMsgSender;

// The controls of the games in which players call, rob and double, each with a
// yes or a no, and may show their cards while these are dealt.
class RobbingControls : public TableControls {
public:
    // ---- The player's decisions ------------------------------------------------

    void ShowAllLandScoreBtn(bool show) { calling_.show(show); }
    void ShowAllQiangDiZhuBtn(bool show) { robbing_.show(show); }
    void ShowAllJaBeiBtn(bool show) { doubling_.show(show); }
    void ShowMingPaiBtn(bool show) { showCards_->setVisible(show); }
    void restYes();

    // The bar that tells what showing is still worth; it empties as the time passes.
    void SetProPercentage(float elapsedPercent);
    void HideProSendCard() { offer_->setVisible(false); }

    // ---- What the seats did ----------------------------------------------------

    // One seat's word at a time; each takes the place of the last.
    void ShowActionTip(int seat, EAction action);
    void HideActionTip(int seat) override;  // only when it is this seat's

    void ShowMingpaiSp(int seat, bool show);  // "shows his cards"
    void HideAllMingpaiSp();

    void SetBeiShu(int times) override;  // 0 counts as 1
    void ShowTimesChange(int factor);    // large over the table; 2 to 5 only

protected:
    // Each game sends messages of its own.
    using Decision = void (NetworkMsgSender::*)(int seat, bool yes);
    struct Requests {
        Decision ready, call, rob, doubling;
        void (NetworkMsgSender::*showCards)(int seat, int cardsDealt);
        void (NetworkMsgSender::*pass)(int seat);
    };
    bool init(const Requests& requests);

    void sendReady(int) override { onClickBtnStart(); }
    void sendPass(int seat) override;
    void Time2PlayLastOneCard() override;

private:
    void buildDecisions();
    void buildOffer();
    void onClickMingPai();
    static void send(Decision request, bool yes);

    Requests requests_{};
    ButtonRow calling_, robbing_, doubling_;
    engine::Ref<engine::MenuItem> showCards_;
    engine::Ref<engine::Node> offer_;
    engine::Ref<engine::ProgressBar> bar_;
    Marks showing_;

public:
    // ---- Legacy ---------------------------------------------------------------

    enum Answer { No = 1, Yes };
    void SetLandScoreBtnEnable(Answer button, bool enabled) { calling_.setEnabled(button, enabled); }
    void SetQiangDiZhuBtnEnable(bool enabled) { robbing_.setEnabled(Yes, enabled); }
    void SetJaBeiBtnEnable(bool enabled) { doubling_.setEnabled(Yes, enabled); }
    void HideAllActionTip() override { hideBubbles(); }  // the word stays
    void onClickBtnStart() { send(requests_.ready, false); }
    void onClickBtnMingPaiStart() { send(requests_.ready, true); }
};
