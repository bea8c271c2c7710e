/*
 * Builds a form from a table in which each row describes one field of the address. init makes a
 * caption and a box for each row and fills the box from the settings; onOK reads the boxes back,
 * checks them, stores them and hands the address to the delegate. boxes_[i] belongs to entries[i],
 * so both must keep the same order and length. The form ends in one of two ways, and each makes
 * its own call to the delegate.
 */
#include "DidodaMailInfoLayer.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "PrizeSpace.h"
#include "Secrets.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_DidodaMailInfo_Background.png", {568, 320}};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {862, 526}};
constexpr VornImage okButton{"bn_Confirmation_OK_s01.png", {568, 176}};
constexpr float captionsEnd = 440, boxesBegin = 448;

// The member pointer says which string of MailAddress the row fills, so that one loop can serve
// all fields. The field picture also sets the size of the box.
struct Entry {
    std::string MailAddress::* value;
    std::string_view setting, caption, field;
    int longest;
    float y;
};

constexpr std::string_view shortField = "img_Name_Background.png",
                           longField = "img_YourAddress_Background.png";
constexpr Entry entries[] = {
    {&MailAddress::name, UD_KEY_STR_DIDODA_MAILINFO_NAME, "Your Name:", shortField, 10, 466},
    {&MailAddress::idCard, UD_KEY_STR_DIDODA_MAILINFO_ID, "Your ID:", shortField, 18, 402},
    {&MailAddress::contact, UD_KEY_STR_DIDODA_MAILINFO_CONTACT, "Your Contact:", shortField, 11, 338},
    {&MailAddress::address, UD_KEY_STR_DIDODA_MAILINFO_ADDRESS, "Your Address:", longField, 100, 274},
};

// An ID card has a number of 18 digits, or an older one of 15.
bool isValid(const MailAddress& address) {
    // A single empty field is enough to refuse the whole address. An ID of 17 characters fails as
    // well, though the box lets it be typed.
    const auto isEmpty = [&](const Entry& entry) { return (address.*entry.value).empty(); };
    return std::ranges::none_of(entries, isEmpty) &&
           (address.idCard.size() == 18 || address.idCard.size() == 15);
}

}  // namespace

DidodaMailInfoLayer* DidodaMailInfoLayer::create() { return make<DidodaMailInfoLayer>(); }

bool DidodaMailInfoLayer::init() {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    Node* space = addPrizeSpace(*this);
    space->addChild(makeImage(panel));
    for (const Entry& entry : entries) {
        Label* caption = makeText({entry.caption, white, "Arial", 24, {}, {captionsEnd, entry.y}});
        // Anchored at the middle of its right edge, so a caption of any width ends at 440, 8 short
        // of the boxes.
        caption->setAnchor({1, 0.5f});
        space->addChild(caption);

        const Size size = pictureSize(entry.field);
        // The position is the centre of the box, so half its width is added to keep the left edges
        // in line: a picture 300 wide would be centred at 598.
        EditBox* box = makeEdit({black, "", entry.field, size, {boxesBegin + size.width / 2, entry.y}});
        box->setFont("Arial", 22);
        box->setMaxLength(entry.longest);
        // The name of the setting is passed along here and again when saving in onOK; keep the two
        // alike, or stored values can no longer be read.
        box->setText(secrets::unlock(Settings::shared().getString(entry.setting), entry.setting));
        space->addChild(box);
        boxes_.emplace_back(box);
    }
    auto* ok = makeCaptionButton(okButton, "OK", [this](auto*) { onOK(); });
    space->addChild(Menu::create({ok, makeButton(closeButton, [this](auto*) { close(); })}));
    return true;
}

void DidodaMailInfoLayer::onOK() {
    MailAddress address;
    for (std::size_t i = 0; i < boxes_.size(); ++i) address.*entries[i].value = boxes_[i]->text();
    // The form stays open with what was typed, and nothing has been saved yet.
    if (!isValid(address)) return TipLayer::showNotice(localized("information is not valid"));

    for (const Entry& entry : entries) {
        // Reached only with a valid address, so a refused one never replaces the last that was
        // accepted.
        secrets::save(entry.setting, address.*entry.value, entry.setting);
    }
    Settings::shared().flush();
    if (delegate) delegate->onDidodaMailInfoLayerDidCloseWithInfo(address);
    // Not close(), which would also tell the delegate that the form ended without an address.
    removeFromParent();
}

void DidodaMailInfoLayer::close() {
    if (delegate) delegate->onDidodaMailInfoLayerDidClose();
    ModalLayer::close();
}
