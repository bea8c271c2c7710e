/*
 * Shows the progress of an update while the device downloads it. Entering the screen starts the
 * downloads; their progress comes back as notifications carrying the percentage as text, which
 * sets the label and the bar. The button and the end of the download both leave through
 * backToTheBoard, which counts the event and asks for the notice layer.
 */
#include "DownLoadMessage.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "CDataManager.h"
#include "DeviceBridge.h"
#include "Format.h"
#include "Layout.h"
#include "Login.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "Utility.h"
#include "engine/Notifications.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr float dim = 80;
constexpr Color ink{58, 218, 232};
constexpr std::string_view plainBar = "quendal/download_process21.png",
                           brightBar = "quendal/download_process22.png";

constexpr VornControl panel{{560, 380}, {320, 620}};
constexpr VornImage frame{"quendal/download_process2.png", {320, 696}};
constexpr VornText title{"genxinzhong", ink, "黑体", 24, {}, {320, 740}};
constexpr VornText percentage{"", ink, "黑体", 20, {}, {320, 650}};
constexpr VornText advice{"xiaotishi", ink, "黑体", 14, {}, {320, 590}};
constexpr VornImage cancel{"quendal/download_quxiaogenxin.png", {320, 495}};

constexpr float least = 8;  // percent: a shorter bar has no shape

void backToTheBoard(const std::string& event) {
    Statistical::AddUpACountevent(event);
    post(NOTIFICATION_SHOW_INFORM_LAYEREX);
}

}  // namespace

DownLoadMessage* DownLoadMessage::create() { return make<DownLoadMessage>(); }

bool DownLoadMessage::init() {
    if (!ColorLayer::init(black, dim)) return false;
    addChild(makeGround("quendal/download_table.png", panel));
    addChild(makeImage(frame));
    bar_ = ProgressBar::create(plainBar);
    bar_->setPosition(frame.position);
    // The bar counts backwards, so this is its state at 8 percent.
    bar_->setPercentage(100 - least);
    addChild(bar_);
    // Swaps the two pictures five times a second, so the bar blinks even while no progress comes
    // in.
    schedule("updateEEX", 0.2f,
             [this](float) { bar_->setPicture(bar_->picture() == plainBar ? brightBar : plainBar); });

    addChild(makeText(title));
    addChild(makeText(advice));
    percent_ = makeText(percentage);
    percent_->setText("00%");
    addChild(percent_);
    auto* button =
        uiutil::create_menuitem(cancel.image, [](auto*) { backToTheBoard("DownLoadMessageOnOK"); });
    place(button, cancel);
    addChild(Menu::create({button}));

    observe(this, NOTIFICATION_DOWNLOADUPDATE, [this](const Payload& payload) {
        // Text that isn't a number becomes 0, which onDownLoadUpdate drops as too small.
        if (const auto* text = payload.as<std::string>())
            onDownLoadUpdate(std::strtof(text->c_str(), nullptr));
    });
    observe(this, NOTIFICATION_DOWNLOADOVER,
            [](const Payload&) { backToTheBoard("DownLoadMessageonDownLoadOver"); });
    return true;
}

void DownLoadMessage::onEnter() {
    Statistical::AddUpACountevent("DownLoadMessageonEnter");
    ColorLayer::onEnter();
    // The observers are in place since init, so early progress isn't missed.
    startDownloads();
}

// The new version logs the player in with what it is handed here.
void DownLoadMessage::startDownloads() {
    const SuserFullInfo& me = store().m_MyUserInfo;
    const auto& device = DeviceBridge::sharedDevice();
    // Entries 1, 3 and 4 of m_strUpdateExtra must be filled before the screen is entered, since
    // the download is built from them.
    const GamePlaceItemInfo update{.m_nGameID = Utility::getGameType(),
                                   .m_strAppUrl = me.m_strUpdateExtra[4],
                                   .m_strPackage = me.m_strUpdateExtra[3],
                                   .m_strVersion = std::to_string(me.m_nUpdateNumber),
                                   .m_strMd5 = me.m_strUpdateExtra[1]};
    device.downloadAPK(update.m_strAppUrl, login::forAnotherApp(update, true));
    const GamePlaceItemInfo& waiting = store().m_PendingLaunch;
    // An app that waits to be launched is fetched as well; an empty address means that there is
    // none.
    if (!waiting.m_strAppUrl.empty()) {
        device.downloadAPK(waiting.m_strAppUrl, login::forAnotherApp(waiting, false));
    }
}

void DownLoadMessage::onDownLoadUpdate(float percent) {
    // Written as a negation so that a NaN, which strtof can yield, is dropped too. Below 8 percent
    // the label stays at its first text.
    if (!(percent >= least)) return;
    percent_->setText(format("%.2f%%", percent));
    // At 42.7 percent the label says 42.70% and the bar gets 57, cut from 57.3. From 92 percent on
    // the bar stays at 8 while the label goes on counting.
    bar_->setPercentage(std::clamp(std::trunc(100 - percent), least, 100.0f));
}
