#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "CAvatarGiftLayerDeletaged.h"
#include "CGameActionController.h"
#include "CardTable.h"
#include "ConfirmationLayer.h"
#include "ControlAvatar.h"
#include "InformationBarLayer.h"
#include "KickOuts.h"
#include "MallLayerJV.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "QuickToBuyLayer.h"
#include "SuserFullInfo.h"
#include "TableChat.h"
#include "TableHeights.h"
#include "TableNews.h"
#include "TableSeats.h"
#include "showTable.h"

// A table without its cards: who sits where, who comes and goes, the player's
// own figures, the shop, and every way to leave. Chat, kicks and rewards are
// parts of their own that it carries; HandFlow adds the hand.
class GamePlayLayer : public engine::Layer,
                      public CardTable,
                      public TableScreen,
                      public CAvatarGiftLayerDeletaged,
                      public ConfirmationLayerDelegate,
                      public MallLayerJVDelegate,
                      public QuickToBuyLayerDelegate {
public:
    bool init() override;
    void removed() override;

    // ---- Who sits where; screen seats are those of CardTable.h ---------------

    int GetUISeatFromLogic(int seat) const { return seats_.ConvertSeatIdToGUISeatId(seat); }
    int getUIposFromUserID(std::uint64_t user) override;  // -1 when not seated
    ControlAvatar* avatar(int screenSeat) const;          // null for no seat
    SuserFullInfo userAt(int screenSeat) const;
    CGameActionController& actions() const { return *actions_; }

    // Chips moved: shows what the player with this id has now.
    void UpdateUserScore(std::uint64_t user);

    // A question or a notice, in place of the one that is open.
    void ask(ModalLayer* question) { question_.show(question, this, heights::topmost); }

    // ---- Ways out ------------------------------------------------------------

    void onGotoHall() override;  // once the server lets him go; not from a tournament
    void onGotoMainMenu() override;
    void onGotoLogin() override;
    void keyBackClicked() override;
    void onConfirmationLayerDidOK(void* userData) override;

    // Closing the shop leads to the hall.
    enum MallTab { Tools = 4, Chips = 8 };
    void openMall(MallTab tab);
    void onMallLayerJVDidClose() override;

    // Who is sent away for lack of chips comes to the hall once he has answered the offer.
    void OnQuickToBuyLayerDidClose() override;

    void onShowChat() override;
    void onShowSettings() override;

protected:
    virtual void UserEnterTable(const SuserFullInfo& user);
    virtual void UserExitTable(int seat);
    virtual void ChangeAvatarScore(int screenSeat, std::int64_t chips);
    virtual void dropEvents() = 0;       // those of the hand that still wait
    virtual void onShowQuickBuyLayer();  // for who is sent away for lack of chips

    void updateTableInfo();  // shows all who sit here
    void ShowAvatarScore(bool shown);
    void UpdateAllAvatarScore();
    void setAllUserIsPlaying(bool playing);

    void BackToHall();
    KickOuts& kickOuts() const { return *kickOuts_; }

private:
    void build();
    void observeSeats();
    void observeChips();
    void observeWaysOut();

    void RevoAllUser();  // draws all seats anew
    void onAvatarClick(int screenSeat);
    void updateMyInfo();
    void BackToMainMenu();
    void onServerConnectedStateChange();

    TableSeats seats_;
    std::array<engine::Ref<ControlAvatar>, TableSeats::count> avatars_;
    engine::Ref<InformationBarLayer> bar_;
    engine::Ref<CGameActionController> actions_;
    engine::Ref<KickOuts> kickOuts_;
    engine::Ref<TableChat> chat_;
    PopupSlot<ModalLayer> question_, mall_, profile_, quickBuy_, settings_;
    engine::Ref<TableNews> news_;
    bool isHallWaiting_ = false;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onRise();  // he stays at the table, without a seat
    void setUserIsPlaying(int seat, bool playing);
    void UpdateAvatarScore(int seat);
    void SetAvatarGray(int screenSeat, bool grey);
    void ChangeAvatarName(int screenSeat, const std::string& name, engine::Color color);
    void ResetAllAvatarName();
    engine::Point GetAvatarPosition(int screenSeat) const;
    void AddWinSpAtAvatar(int screenSeat);
    // Signs on the free seats, for a player who has none himself.
    void CreateSitdownSp(int screenSeat);
    void SetSitDownSpVisble(int screenSeat, bool shown);
    void SetAllSitDownSpVisble(bool shown);
    void UpdateSitdownSpState();
    // The last three digits of the button's tag are the screen seat of who gets the gift.
    void onAvatarGiftItemClick(engine::MenuItem* button) override;
    std::uint64_t getUserIDFromUIpos(int screenSeat) override { return userAt(screenSeat).m_uUserID; }

    // Once made, it stands between the hands, where the player may change tables.
    void CreateChangeTableBtn();
    void SetChangeTableBtnVisible(bool shown);
    void onClickChangeTable();
    void onChangeTableFail();
    // Whether the stakes here are those of the third room or higher; with two rooms, of the second.
    bool CheckIsNeedChangeTable();

    void CreateJiangChi();  // the pool of rewards
    void CreateOnlineRewardBtn();
    void ShowTaskInRoom();
    void onShowOnlineTask();
    void showCoinGiftLayer(std::int64_t loginReward, std::int64_t vipReward);
    void onKickTipsGetVip() { openMall(Tools); }
    void onShowMsg();  // of the loudspeaker

    void ShowAllPotCoinNum(std::int64_t chips);
    void HideAllPotCoinNum();
    static std::string getImgByNum(int digit);
    void ShowExplosionFlower();
    void SetConfirmLayerWord(const std::string& text);  // of the open question

private:
    struct {
        engine::Weak<engine::Node> changeTable, pool, onlineReward, tasks, pot;
        std::array<engine::Weak<engine::Node>, TableSeats::count> sitDown;
        PopupSlot<ModalLayer> sendStuff, taskList, coinGift;
    } legacy_;
};
