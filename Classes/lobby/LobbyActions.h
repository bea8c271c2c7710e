#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "CDataManager.h"
#include "PopupSlot.h"
#include "SettingsLayer.h"

class AccountForm;
class RegistrationForm;

// What the entries of the lobby do. Most need the game server: without it they
// connect, and the player gets what he wanted after the login. The older lobby
// has other screens behind the virtual ones.
class LobbyActions {
public:
    explicit LobbyActions(engine::Layer& lobby) : lobby_(lobby) {}
    virtual ~LobbyActions() = default;

    void onShowMall();
    void onShowBackpack();
    void onShowBestList();
    void onShowMyProfile();
    virtual void onShowHelp();
    void onShowSysNotice();
    void onShowActivity();
    void onClickQuickStart();

    void onShowFristPay();
    void onShowSigin();
    void onshowLuckyRotor();
    virtual void onshowExpiry();
    std::function<void()> exchangeFound;  // the player has opened the voucher shop

    // A wish that was remembered until the login.
    void run(EGTEnterGameType wish);

    virtual AccountForm* makeAccountForm() const;
    virtual RegistrationForm* makeRegistration() const;

protected:
    virtual void openMall();
    virtual void openBestList();
    virtual ModalLayer* makePersonalCentre() const;
    virtual ModalLayer* makeActivities() const;
    // The voucher shop is a page in the phone's browser; the last two are added to its address.
    void openVoucherPage(const char* hostAction, const std::string& channel, const std::string& ending);
    static void openPage(const char* hostAction, const std::string& url);

    engine::Layer& lobby_;
    PopupSlot<ModalLayer> mall_;

private:
    PopupSlot<ModalLayer> signIn_, wheel_, giftBag_, coinGift_, moreGames_;
    PopupSlot<ModalLayer> personalCentre_, activities_, settings_, userProfile_;

public:
    // ---- Legacy ---------------------------------------------------------------

    virtual void onShowSettings();
    engine::Weak<SettingsLayerDelegate> settingsDelegate;
    void onShowUserProfile(std::uint64_t user);
    void showCoinGiftLayer(std::int64_t loginReward, std::int64_t vipReward);
    void onCoinGiftResponse(const GameServer::ChipsBonusInfo& bonus);
    void onShowMoreGame();
};
