/*
 * Builds the window of the shop and switches between two pages in it, the product list and the
 * exchange. init() lays the grounds, the title and the back button, and a scheduled call to
 * onStartup() then opens the first tab. Each page is made when it is first needed and kept from
 * then on, so a change of tab only shows one and hides the other. Chips and special tools share
 * the product list and differ in the product type it is given.
 */
#include "MallLayer.h"

using namespace engine;

namespace {

// Pictures of an upright page, stretched to their frames on the wide one.
constexpr struct {
    std::string_view picture;
    VornControl frame;
    Color tint = white;
} grounds[] = {
    {"common/img_mainmenu_erji_bg.png", {{1136, 2016}, {568, 320}}},
    {"common/img_mainmenu_er_title_bg.png", {{1136, 94}, {568, 593}}},
    // A panel for two figures of the player, which nothing writes.
    {"newlayer/img_BestList_MyInfor_Bg.png", {{400, 58}, {916, 596}}, {132, 28, 24}},
    {"newlayer/img_BestList_MyInfor_Bg_line.png", {{400, 2}, {916, 562}}},
    {"img_mall_info_num_bg.png", {{180, 40}, {820, 596}}},
    {"img_mall_info_num_bg.png", {{180, 40}, {1012, 596}}},
};
constexpr VornImage title{"quendal/img_mall_title_words.png", {568, 596}};
constexpr VornButton back{"img_mainmenu_erji_dating.png", "", "", {69, 597}};

}  // namespace

MallLayer* MallLayer::create(ProductTab tab) { return make<MallLayer>(tab); }

bool MallLayer::init(ProductTab tab) {
    if (!ShopScreen::init(Director::Orientation::Landscape)) return false;
    for (const auto& [picture, frame, tint] : grounds) {
        auto* ground = makeImage({picture, frame.position});
        const Size size = ground->contentSize();
        // Each axis has its own scale, the frame's size over the picture's: a picture 568 wide
        // gets 1136 / 568 = 2 across, whatever its height needs.
        ground->setScale(frame.size.width / size.width, frame.size.height / size.height);
        ground->setColor(tint);
        addChild(ground);
    }
    addChild(makeImage(title));
    addChild(Menu::create({makeButton(back, [this](auto*) { closeLayer(); })}));
    scheduleOnce("onStartup", 0, [this, tab] { onStartup(tab); });
    return true;
}

// Tools opens no page and leaves current_ at None. Chips, None and values without a case of their
// own end up at the chips.
void MallLayer::onStartup(ProductTab tab) {
    if (tab == ProductTab::Exchange) return onShowExchange();
    if (tab == ProductTab::SpecialTools) return onShowSpeTool();
    if (tab != ProductTab::Tools) onShowChip();
}

void MallLayer::showProducts(ProductTab tab, ProductType type) {
    // A tab that is already current is left alone, so its product type isn't set a second time.
    if (current_ == tab) return;
    if (!products_) {
        products_ = PaymentLayer::create();
        addChild(products_);
    }
    products_->setProductType(type);
    setCurrentTab(tab);
}

void MallLayer::onShowExchange() {
    if (!exchanges_) {
        exchanges_ = CExchangeLayer::create();
        addChild(exchanges_);
    }
    setCurrentTab(ProductTab::Exchange);
}

void MallLayer::setCurrentTab(ProductTab tab) {
    current_ = tab;
    const bool exchanging = tab == ProductTab::Exchange;
    // Either page may not have been made yet, as a player who only sees one tab never needs the
    // other.
    if (products_) products_->setVisible(!exchanging);
    if (exchanges_) exchanges_->setVisible(exchanging);
}

void MallLayer::tellClosed() {
    if (delegate) delegate->onMallLayerDidClose();
}
