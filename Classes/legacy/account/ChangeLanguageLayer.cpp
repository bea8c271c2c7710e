/*
 * Shows the languages in a list and saves the marked one on OK. The mark lives in one member: it
 * begins with the current language, follows the touches, and the rows are drawn from it. Touches
 * don't reach the settings, so Cancel has nothing to undo.
 */
#include "ChangeLanguageLayer.h"

#include <algorithm>
#include <array>

#include "CLanguageManager.h"
#include "CellList.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// Each name is also the key of its text.
constexpr std::array<std::string_view, 3> languages{"auto", "english", "zhcn"};

constexpr VornImage listGround{"img_ChangeLanguage_ListBackground.png", {532, 356}};
constexpr VornControl list{{388, 216}, {338, 248}};

constexpr Size rowSize{386, 72};
constexpr VornText rowName{"", white, "Arial", 24, {260, 0}, {160, 38}};
constexpr VornImage rowLine{"img_ChangeLanguage_ListItemBackground.png", {194, 2}};
constexpr Point markAt{338, 38};

const char* getItemSelectionImage(bool selected) {
    return selected ? "personalcenter/gender_select.png" : "personalcenter/gender_normal.png";
}

}  // namespace

bool LanguageTableViewCell::init() {
    name_ = makeText(rowName, Align::Left);
    mark_ = makeImage({getItemSelectionImage(false), markAt});
    addChild(name_);
    addChild(mark_);
    addChild(makeImage(rowLine));
    return true;
}

void LanguageTableViewCell::setLanguage(const std::string& language) {
    // Keeps the key besides the shown text, so that the row can be compared with the mark.
    language_ = language;
    name_->setText(localized(language));
}

void LanguageTableViewCell::setMarked(bool marked) { mark_->setPicture(getItemSelectionImage(marked)); }

ChangeLanguageLayer* ChangeLanguageLayer::create() { return make<ChangeLanguageLayer>(); }

bool ChangeLanguageLayer::init() {
    if (!OkCancelForm::init("Change language")) return false;
    closeOutsideOf(panel);
    marked_ = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    // A current language outside the list is treated as "auto", so one row is marked from the
    // start.
    if (std::ranges::count(languages, marked_) == 0) marked_ = languages.front();

    addImage(listGround);
    auto* rows = CellList::create(list.size, rowSize);
    rows->setPosition(list.position);
    rows->count = [] { return std::ssize(languages); };
    rows->fillWith<LanguageTableViewCell>([this](LanguageTableViewCell& row, int index) {
        row.setLanguage(std::string(languages.at(index)));
        // Needs the language set just before, as it compares the row's own key.
        row.setMarked(row.getLanguage() == marked_);
    });
    rows->touched = [this, rows](int index) {
        marked_ = languages.at(index);
        // Fills the rows again, which clears the old mark and shows the new one.
        rows->reloadData();
    };
    stage().addChild(rows);
    return true;
}

void ChangeLanguageLayer::close() {
    if (delegate) delegate->onChangeLanguageLayerDidClose();
    OkCancelForm::close();
}

void ChangeLanguageLayer::onOK() {
    Settings::shared().setString(UD_KEY_STR_DEFAULTLANGUAGE, marked_);
    // Written out before the delegate hears of the choice, so it is stored whatever the delegate
    // does next.
    Settings::shared().flush();
    closeLayer();
    if (delegate) delegate->onChangeLanguageLayerDidOK(marked_);
}

void ChangeLanguageLayer::onCancel() {
    closeLayer();
    if (delegate) delegate->onChangeLanguageLayerDidCancel();
}
