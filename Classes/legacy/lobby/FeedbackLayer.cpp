/*
 * Takes a contact and a description from the player, checks both, and sends them as one mail with
 * facts about the device. The description box shows just the end of a long text, so the whole
 * lives in description_ and is pieced together again after each edit; sending reads it from there
 * and not from the box. The panel slides up while a keyboard is on the screen.
 */
#include "FeedbackLayer.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "Format.h"
#include "Mail.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "TypedLine.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr Rect room{{-320, -280}, {640, 560}};
constexpr VornControl panel{{526, 426}, {0, 0}};
constexpr VornText captions[] = {
    {"Contact way", palette::gold, "Arial Bold", 23, {420, 32}, {0, 172}},
    {"Describe Bug", palette::gold, "Arial Bold", 23, {420, 32}, {0, 82}},
};
constexpr VornEdit contactBox{
    palette::ink, "Contact way", "img_text_chat_input_background.png", {420, 50}, {0, 130}};
constexpr VornEdit describeBox{
    palette::ink, "Describe Bug", "img_Feedback_Describe_input_background.png", {420, 160}, {0, -16}};
constexpr Point cancelAt{-100, -146}, sendAt{100, -146};
constexpr int anyLength = 0;

// Above a keyboard on the screen.
constexpr float raisedBy = (panel.size.height - describeBox.size.height) / 2 - describeBox.position.y;

// Counted in bytes and not in characters: 60 are 60 Latin letters, but 20 Chinese characters of
// three bytes.
constexpr std::size_t shownBytes = 60;
constexpr std::string_view dots = "...";

// Without these header lines a mail counts as ASCII, and its Chinese arrives garbled.
constexpr std::string_view inUtf8 =
    "MIME-Version: 1.0\n"
    "Content-Type: text/plain; charset=UTF-8\n"
    "Content-Transfer-Encoding: 8bit\n";

// The arguments in sendFeedback() have to follow the order of these placeholders. The support
// address fills both To and From; the player's own contact stands in the body. The empty line
// after the subject ends the headers.
constexpr std::string_view mailForm =
    "To: %s(Game Support)\n"
    "From: %s(Game Client Account)\n"
    "Subject: Game Client Feedback\n"
    "\n"
    "Envionments:\n"
    "\n"
    "\tUser ID: %llu\n"
    "\tContact: %s\n"
    "\tVersion: 1.0.1\n"
    "\tSpecial Version: NULL\n"
    "\tDistribution Channel: %s\n"
    "\tOS: %s\n"
    "\tModel: %s\n"
    "\n\n"
    "Comments:\n"
    "\n"
    "\t%s\n";

// How many bytes at the start of a description are out of sight; whole characters only.
std::size_t hiddenBytes(std::string_view text) {
    // Moves on while the cut would split a character. 33 characters of three bytes and one letter
    // make 100 bytes: 40 lies inside a character, so 42 are hidden and 58 show.
    std::size_t hidden = text.size() - std::min(text.size(), shownBytes);
    while (hidden < text.size() && cutToBytes(text, hidden).size() < hidden) ++hidden;
    return hidden;
}

}  // namespace

FeedbackLayer* FeedbackLayer::create() { return make<FeedbackLayer>(); }

bool FeedbackLayer::init() {
    if (!StagedPopup::init(room)) return false;
    addImage({"img_PopupWindows2_Background.png", panel.position});
    closeOutsideOf(panel);
    for (const VornText& caption : captions) addText(caption, Align::Left);
    contact_ = addEdit(contactBox, anyLength);
    describe_ = addEdit(describeBox, anyLength);
    describe_->setMultiline(true);
    describe_->setDelegate(this);

    auto* cancel =
        makeCaptionButton({"bn_SitdownCfg_Cancel_s01.png", cancelAt}, "Cancel", [this](auto*) { close(); });
    menu().add(cancel);
    auto* send = makeCaptionButton({"bn_SitdownCfg_OK_s01.png", sendAt}, "Send", [this](auto*) { onSend(); });
    menu().add(send);
    return true;
}

void FeedbackLayer::onEnter() {
    StagedPopup::onEnter();
    const std::string account = Settings::shared().getString(UD_KEY_STR_ACCOUNT);
    // Fills in the account when it looks like a mail address: an '@' somewhere, but not at the
    // start. Otherwise the box stays empty.
    if (const auto at = account.find('@'); at != 0 && at != account.npos) contact_->setText(account);
    describe_->beginEditing();
    observe(this, Director::keyboardChanged, [this](const Payload& isShown) {
        // Stops a slide that is still running, so that two don't pull at the stage together.
        stage().stopAllActions();
        // Raised by (426 - 160) / 2 + 16 = 149, the top of the description box moves from 64 to
        // 213, where the top of the panel was. Taking off the room's origin turns this into a
        // stage position: (320, 280) at rest, (320, 429) raised.
        stage().runAction(moveTo(0.5f, Point{0, isShown.number() ? raisedBy : 0} - room.origin));
    });
}

void FeedbackLayer::editBoxTextChanged(EditBox*, const std::string& shown) {
    // Measured on the text before the edit, since that is what the box was showing. With nothing
    // hidden, the box holds the whole text.
    if (const std::size_t hidden = hiddenBytes(description_); hidden == 0) {
        description_ = shown;
    } else if (shown.starts_with(dots)) {  // the dots themselves can't be edited
        // Keeps the hidden start and replaces the rest by what follows the dots. If the dots were
        // damaged, neither branch runs, and the box is set back below.
        description_ = description_.substr(0, hidden) + shown.substr(dots.size());
    }
    // Measured again, as the edit may have changed the length: a 61st letter hides the first one
    // and brings in the dots.
    const std::size_t hidden = hiddenBytes(description_);
    const std::string end = std::string(hidden > 0 ? dots : "") + description_.substr(hidden);
    if (end != shown) describe_->setText(end);  // which moves the caret
}

void FeedbackLayer::onSend() {
    if (description_.empty()) return TipLayer::showNotice(localized("Feedback witchout describe"));
    if (!checkWords(contact_->text()) || !checkWords(description_)) return;
    if (!sendFeedback()) return TipLayer::showNotice(localized("Send mail failed"));
    TipLayer::showNotice(localized("Send mail succeed"), 3);
    close();
}

bool FeedbackLayer::sendFeedback() const {
    const std::string support = Settings::shared().getString(SERVICE_MAIL_ADDRESS);
    const std::string content =
        format(mailForm, support, support, myId(), contact_->text(), store().m_strDistriChannelID,
               store().m_strOSVersion, store().m_strDeviceVersion, description_);
    // The bytes are taken as unsigned; as signed chars, those from 0x80 up would be negative and
    // pass for ASCII.
    const bool isAscii = std::ranges::all_of(content, [](unsigned char byte) { return byte < 0x80; });
    // The extra lines go in front, because headers count only before the first empty line.
    return mail::sendToSupport(isAscii ? content : std::string(inUtf8) + content);
}

void FeedbackLayer::close() {
    // Cancel and a successful sending both come through here, so this call doesn't tell the
    // delegate which it was.
    if (delegate) delegate->onFeedbackClose();
    StagedPopup::close();
}
