#include "SettingsLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "changeAccount.h"
#include "engine/Controls.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr Rect room{{168, 0}, {800, 640}};
constexpr VornControl panel{{756, 432}, {568, 320}}, touchArea{{811, 559}, {532, 340}};
constexpr VornImage title{"common/img_system_settingsLabel.png", {568, 522}};
constexpr VornButton closeButton{"common/img_mainmenu_erji_close.png", "", "", {916, 518}};

// The first row, which is the account's; the others follow below it.
constexpr int rows = 4;
constexpr float rowHeight = 82;
constexpr Color ink{118, 231, 255};
constexpr VornControl lineAbove{{700, 3}, {568, 456}};
constexpr VornText caption{"", ink, "Arial", 25, {130, 38}, {305, 415}};
constexpr VornText accountName{"", ink, "Arial", 25, {340, 38}, {545, 415}};
constexpr Point control{817, 415};
constexpr Point wordBesideThumb{22, 0};

Point inRow(Point first, int row) { return first - Point{0, rowHeight * static_cast<float>(row)}; }

}  // namespace

SettingsLayer* SettingsLayer::create() { return make<SettingsLayer>(); }

bool SettingsLayer::init() {
    if (!StagedPopup::init(room)) return false;
    setBlocksBackKey();
    closeOutsideOf(touchArea);
    addGround("common/img_mainmenu_erji_pop_bg.png", panel);
    addImage(title);
    addButton(closeButton, [this] { closeLayer(); });
    for (int row = 0; row < rows; ++row) {
        addGround("common/img_line.png", {lineAbove.size, inRow(lineAbove.position, row)});
    }

    const Settings& settings = Settings::shared();
    addAccountRow();
    addSwitch(1, "Music", UD_KEY_BOOL_MUSIC, settings.getBool(UD_KEY_BOOL_MUSIC, true),
              [](bool) { post(NOTIFICATION_SWITCHUPDATE_BACKMUSIC); });
    addSwitch(2, "Sound", UD_KEY_BOOL_SOUND, settings.getBool(UD_KEY_BOOL_SOUND, true));
    addSwitch(3, "Download Avatar", UD_KEY_DOWNLOAD_AVATAR, store().m_bDownloadAvatar,
              [](bool on) { store().m_bDownloadAvatar = on; });
    return true;
}

void SettingsLayer::addAccountRow() {
    const bool isGuest = !store().m_bRegisteredLogin;
    addText(caption, Align::Left)->setText(localized(isGuest ? "tourist Account" : "NewAccount"));
    addText(accountName, Align::Left)->setText(Settings::shared().getString(UD_KEY_STR_ACCOUNT));
    addButton({"common/img_systemset_bn.png", "", "", control}, [this] {
        closeLayer();
        changeAccount();
    });
    const char* words = isGuest ? "common/img_systemSet_register.png" : "common/img_system_changeAccount.png";
    menu().addChild(makeImage({words, control + Point{0, 2}}));
}

void SettingsLayer::addSwitch(int row, std::string_view name, std::string_view setting, bool isOn,
                              std::function<void(bool on)> flipped) {
    auto* label = addText(caption, Align::Left);
    label->setText(localized(name));
    label->setPosition(inRow(caption.position, row));

    auto* lever = Switch::create("img_Settings_SwitchOn.png", "img_Settings_SwitchOff.png",
                                 "img_Settings_SwitchThumb.png");
    lever->setPosition(inRow(control, row));
    lever->setOn(isOn);
    stage().addChild(lever);

    auto* word = addText({"", white, "Arial", 26, {60, 40}, {}});
    const auto showWord = [word, middle = lever->position()](bool on) {
        word->setText(localized(on ? "ON" : "OFF"));
        word->setPosition(on ? middle - wordBesideThumb : middle + wordBesideThumb);
    };
    showWord(isOn);
    lever->flipped = [showWord, setting, flipped = std::move(flipped)](bool on) {
        showWord(on);
        Settings::shared().setBool(setting, on);
        Settings::shared().flush();
        if (flipped) flipped(on);
    };
}

void SettingsLayer::closeLayer() {
    if (delegate) delegate->onSettingsLayerDidclose();
    removeFromParent();
}

void SettingsLayer::onConfirmationLayerDidOK(void* userData) {
    if (reinterpret_cast<std::intptr_t>(userData) != logoutQuestion) return;
    closeLayer();
    if (delegate) delegate->onSettingsLayerWillLogout();
}
