/*
 * Shows a map on which a touch sets the place of the current post and moves on to the following
 * one. A touch changes the record in memory and the mark on the map together; the file changes
 * only on saving, which also happens by itself after a touch for the last post. Entering reads the
 * first map's record anew and builds the marks from it. isSaved_ tells whether touches still wait
 * to be saved, and closing depends on it.
 */
#include "ToolSignInGuidepost.h"

#include <functional>
#include <utility>

#include "CLanguageManager.h"
#include "Layout.h"
#include "Palette.h"
#include "TipLayer.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr std::size_t lastPost = SignInGuidepostRecord::pointCount() - 1;
constexpr std::size_t resType = SignInGuidepostRecord::resType;
constexpr int aboveMarks = 1;

// The controls stand in this space, stretched over the window; their pictures keep their size.
constexpr Size space{568, 320};
constexpr VornButton saveButton{"bn_Confirmation_OK_s01.png", "", "", {44, 298}, 0.8f};
constexpr VornButton hideButton{"bn_Confirmation_OK_s01.png", "", "", {43, 225}, 0.8f};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {494, 298}};
constexpr VornButton backwardButton{"bn_TakeChance_Reduce_s01.png", "", "", {120, 299}};
constexpr VornButton forwardButton{"bn_TakeChance_Add_s01.png", "", "", {155, 299}};
constexpr VornText captions[] = {
    {"Save", palette::ink, "Arial", 22, {}, {44, 299}},
    {"Hide Menu", palette::ink, "Arial", 22, {}, {43, 226}},
};
constexpr VornText tips{"", white, "Arial", 28, {}, {300, 299}};

// This place is counted from the mark that carries the number, so it isn't stretched over the
// window like the others.
constexpr VornText postNumber{"", white, "Arial Bold", 20, {}, {24, 58}};  // over its mark

template <class Widget>
Widget* stretchedOver(Size window, Widget* widget) {
    const Point at = widget->position();
    // In a window of 1136 by 640 the save button goes from (44, 298) to (88, 596). A second call
    // on the same widget would stretch it again.
    widget->setPosition({at.x * window.width / space.width, at.y * window.height / space.height});
    return widget;
}

}  // namespace

// ---- What it is made of ----------------------------------------------------

ToolSignInGuidepost* ToolSignInGuidepost::create(std::string_view mapPicture) {
    return make<ToolSignInGuidepost>(mapPicture);
}

bool ToolSignInGuidepost::init(std::string_view mapPicture) {
    if (!ModalLayer::init()) return false;
    addChild(makeImage({mapPicture, {contentSize().width / 2, contentSize().height / 2}}));
    addMenu();
    tips_ = stretchedOver(contentSize(), makeText(tips));
    addChild(tips_, aboveMarks);
    return true;
}

void ToolSignInGuidepost::addMenu() {
    menu_ = Menu::create();
    addChild(menu_, aboveMarks);
    const auto add = [this](const VornButton& button, std::function<void()> action) {
        auto* item = stretchedOver(contentSize(), makeButton(button, [action](auto*) { action(); }));
        menu_->add(item);
        return item;
    };
    add(saveButton, [this] { saveGuidepostData(); });
    add(closeButton, [this] { onClose(); });
    // The index is unsigned, so stepping back from 0 without the check would wrap round to a huge
    // number.
    add(backwardButton, [this] { ActivateCurrentIndex(current_ > 0 ? current_ - 1 : 0); })->takeQuickTaps();
    add(forwardButton, [this] {
        ActivateCurrentIndex(current_ < lastPost ? current_ + 1 : lastPost);
    })->takeQuickTaps();
    // The next touch on the map brings the menu back, and places a post as well. The tips stay,
    // being a child of the layer and not of the menu.
    add(hideButton, [this] { menu_->setVisible(false); });
    for (const VornText& caption : captions) menu_->addChild(stretchedOver(contentSize(), makeText(caption)));
}

void ToolSignInGuidepost::onEnter() {
    ModalLayer::onEnter();
    // Reading anew replaces what is in memory, unsaved places included.
    record_.reloadByMapType(ESignInMapType::first);
    createMarkAfterLoad();
    ActivateCurrentIndex(0);
}

// ---- The marks -------------------------------------------------------------

void ToolSignInGuidepost::createMarkAfterLoad() {
    cleanAllMark();
    for (std::size_t post = 0; post <= lastPost; ++post) {
        const Point at = record_.getPoint(post, resType);
        // A post never placed is (0, 0) in the record and gets no mark; its entry in marks_ stays
        // null.
        if (at.x >= 1 && at.y >= 1) addMark(post, at);
    }
}

void ToolSignInGuidepost::cleanAllMark() {
    // With the entry emptied, addMark() creates a new sprite instead of moving a removed one.
    for (auto& mark : marks_) removeChild(std::exchange(mark, nullptr));
}

void ToolSignInGuidepost::addMark(std::size_t post, Point at) {
    auto& mark = marks_.at(post);
    if (!mark) {
        mark = Sprite::create("img_SignIn_Mark.png");
        Label* number = makeText(postNumber);
        number->setText(std::to_string(post));
        mark->addChild(number);
        addChild(mark);
    }
    mark->setPosition(at);
}

void ToolSignInGuidepost::ActivateCurrentIndex(std::size_t post) {
    current_ = post;
    tips_->setText(localized("Modify %d position", post));
    // With no mark here yet, the one that blinked before goes on.
    if (!marks_.at(post)) return;
    stopBlinking();
    blinking_ = marks_.at(post);
    blinking_->runAction(pulse(0.1f));
}

void ToolSignInGuidepost::stopBlinking() {
    if (!blinking_) return;
    blinking_->stopAllActions();
    // The pulse may have been stopped while the mark was faint.
    blinking_->setOpacity(255);
}

bool ToolSignInGuidepost::ccTouchBegan(const Touch& touch) {
    const Point at = toNode(touch.location);
    isSaved_ = false;
    record_.modifyPoint(at, current_, resType);
    addMark(current_, at);
    if (current_ < lastPost) {
        ActivateCurrentIndex(current_ + 1);
    } else {
        stopBlinking();
        // No post follows 99, so current_ stays there, and a further touch moves this post and
        // saves again.
        saveGuidepostData();
    }
    menu_->setVisible(true);
    return true;
}

// ---- Saving and closing ----------------------------------------------------

bool ToolSignInGuidepost::saveGuidepostData() {
    const bool isWritten = record_.saveConfigurationToFile();
    // A failed write changes nothing here: a record without new touches still counts as saved, and
    // one with them as unsaved.
    isSaved_ = isSaved_ || isWritten;
    TipLayer::showNotice(isWritten ? localized("Saved !") : localized("Could not save"), 3);
    return isWritten;
}

void ToolSignInGuidepost::saveGuidepostDataWithError() {
    // After a failed write the tool stays open, with its places still in memory.
    if (!saveGuidepostData()) return;
    showBox(MSGBOX_OK, localized("Error"), localized("Application encounters some errors, Auto saved !"))
        ->setOKCallBack([this](auto*) { closelayer(); });
}

void ToolSignInGuidepost::onClose() {
    // Without a touch since the last successful save there is nothing to lose, so no question is
    // asked.
    if (isSaved_) return closelayer();
    auto* box =
        showBox(MSGBOX_OK_CANCEL, localized("Warning"), localized("Are you sure to close without save ?"));
    box->setOKCallBack([this](auto*) {
        if (saveGuidepostData()) closelayer();
    });
    box->setCancelCallBack([this](auto*) { closelayer(); });
}

CDoraMsgBox* ToolSignInGuidepost::showBox(EDoraMsgBoxType kind, const std::string& title,
                                          const std::string& message) {
    auto* box = CDoraMsgBox::create(kind, title, message);
    addChild(box);
    return box;
}

void ToolSignInGuidepost::closelayer() {
    // The delegate is handed the tool while it still exists; close() may destroy it.
    if (delegate_) delegate_->onToolSignInGuidepostClosed(this);
    close();
}
