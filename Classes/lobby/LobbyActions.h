#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "CDataManager.h"
#include "PopupSlot.h"
#include "SettingsLayer.h"

// What the entries of the lobby do. Most need the game server: without it they
// connect, and the player gets what he wanted after the login.
class LobbyActions {
public:
    explicit LobbyActions(engine::Layer& lobby) : lobby_(lobby) {}

    void onShowMall();
    void showCoinGiftLayer(std::int64_t loginReward,
                           std::int64_t vipReward);  // the login award has replaced it
    void onCoinGiftResponse(const GameServer::ChipsBonusInfo& bonus);
    void onShowBackpack();
    void onShowBestList();
    void onShowMyProfile();
    void onShowHelp();
    void onShowSysNotice();
    void onShowActivity();
    void onClickQuickStart();

    void onShowFristPay();
    void onShowSigin();
    void onshowLuckyRotor();
    void onshowExpiry();
    std::function<void()> exchangeFound;  // the player has opened the voucher shop

    // No button of this lobby leads to these.
    void onShowSettings();
    engine::Weak<SettingsLayerDelegate> settingsDelegate;
    void onShowUserProfile(std::uint64_t user);

    // A wish that was remembered until the login.
    void run(EGTEnterGameType wish);

    // Opens a pop-up over the lobby, in place of an older one of its kind.
    ModalLayer* open(const std::string& popup, std::int64_t argument = 0);

private:
    engine::Layer& lobby_;
    PopupSlot<ModalLayer> signIn_, wheel_;
    PopupSlot<ModalLayer> mall_, giftBag_, coinGift_;
    PopupSlot<ModalLayer> personalCentre_, settings_, userProfile_;
    PopupSlot<ModalLayer> activities_;
    std::map<std::string, PopupSlot<ModalLayer>> popups_;
};
