/*
 * Builds a card that hangs below its own position, with x = 0 at the panel's middle and y = 0 at
 * its upper edge, so the contents have negative y. init reads the stored update data once and
 * makes either a single line or a headline with version details, an opener and a hidden text. A
 * touch on the opener then switches between the two heights.
 */
#include "InformDownloadJV.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DownLoadMessage.h"
#include "Layout.h"
#include "Palette.h"
#include "Statistical.h"

using namespace engine;

namespace {

// Text starts 36 inside the panel's left edge, and since x = 0 is the middle, that is 36 - 313 =
// -277.
constexpr float width = 626, foldedHeight = 184, left = 36 - width / 2;

void addText(Node& parent, const std::string& text, const char* font, float size, Color color, float y) {
    auto* label = Label::create(text, font, size);
    label->setAnchor({0, 0.5f});
    label->setColor(color);
    label->setPosition({left, y});
    parent.addChild(label);
}

}  // namespace

InformDownloadJV* InformDownloadJV::create() { return make<InformDownloadJV>(); }

bool InformDownloadJV::init() {
    const SuserFullInfo& me = store().m_MyUserInfo;
    panel_ = NineSlice::create("img_InformLayer_ItemBackground.png", {width, foldedHeight});
    panel_->setAnchor({0.5f, 1});
    addChild(panel_);
    // In this form extra_ and arrow_ stay null, which holds because no opener is made whose touch
    // could reach onOpenExtra.
    if (me.m_strUpdateExtra[0].empty()) {
        addText(*this, localized("This is the latest version"), "Arial Bold", 28, palette::ink,
                -foldedHeight / 2);
        return true;
    }
    addText(*this, localized("zhuixinbanben"), "Arial Bold", 28, palette::ink, -42);
    addText(*this, localized("banbenhao", me.m_strUpdateExtra[0], me.m_strUpdateExtra[2]), "Arial", 20,
            palette::paleInk, -92);
    addOpener();
    addExtra(me.m_strUpdateText);
    return true;
}

void InformDownloadJV::addOpener() {
    constexpr Size fold{240, 48};
    auto* opener = MenuItem::create([this](auto*) { onOpenExtra(); });
    opener->setContentSize(fold);
    opener->setPosition({left + fold.width / 2, -142});
    auto* words = Label::create(localized("qinkanxianxileirong"), "Arial", 20);
    words->setColor(palette::paleInk);
    words->setPosition({words->contentSize().width / 2, fold.height / 2});
    opener->addChild(words);
    arrow_ = makeImage({"quendal/download_bt1.png", {words->contentSize().width + 30, fold.height / 2}});
    opener->addChild(arrow_);
    addChild(Menu::create({opener}));
}

void InformDownloadJV::addExtra(const std::string& news) {
    extra_ = Node::create();
    extra_->setVisible(false);
    addChild(extra_);
    extra_->addChild(makeImage({"quendal/download_splitline.png", {0, -foldedHeight}}));
    auto* text = Label::create(news, "Arial", 20, {532, 0}, Align::Left);
    text->setColor(palette::ink);
    text->setAnchor({0, 1});
    text->setPosition({left, -foldedHeight - 20});
    extra_->addChild(text);
    // The text begins 20 below the folded part, so 51 of the 71 remain as a margin under it. A
    // text 100 high gives 184 + 100 + 71 = 355.
    expandedHeight_ = foldedHeight + text->contentSize().height + 71;
}

void InformDownloadJV::onOpenExtra() {
    // The visibility of extra_ is the only record of the state, so text, arrow and panel height
    // must change together here.
    const bool opens = !extra_->isVisible();
    extra_->setVisible(opens);
    arrow_->setPicture(opens ? "quendal/download_bt2.png" : "quendal/download_bt1.png");
    // The panel is anchored at its upper edge, so it grows downwards and the headline keeps its
    // place.
    panel_->setContentSize({width, opens ? expandedHeight_ : foldedHeight});
}

void InformDownloadJV::onGenXin() {
    constexpr int aboveThePage = 99999;
    Statistical::AddUpACountevent("InformDownloadJVonGenXin");
    auto* dialog = DownLoadMessage::create();
    // This node does not stand in the corner of the screen, so the dialog's place is converted
    // into the node's own coordinates.
    dialog->setPosition(toNode({0, 0}));
    addChild(dialog, aboveThePage);
}
