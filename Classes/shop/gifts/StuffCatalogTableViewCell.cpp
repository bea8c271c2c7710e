/*
 * Builds the parts of a category's row once in init and only changes their content in setInfo, so
 * that one cell can serve different categories in turn. The mark is added first and lies beneath
 * the icon and the name.
 */
#include "StuffCatalogTableViewCell.h"

#include "CLanguageManager.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage mark{"img_ListItem_Selected.png", {58.5f, 23}};
constexpr VornImage separator{"img_Payment_PayTypeItemBackground.png", {58.5f, 1}};
constexpr const char* defaultIcon = "img_BuyStuff_StuffCatalogItemIcon.png";
constexpr VornControl icon{{28, 28}, {25, 23}};
constexpr VornText name{"", white, "Arial Bold", 13, {65, 19}, {78, 23}};

}  // namespace

bool StuffCatalogTableViewCell::init() {
    auto* ground = makeImage(mark);
    // The box for the mark is 42 high in a row of 46, which leaves 2 above and 2 below.
    ground->fitInto({size.width, size.height - 4});
    mark_ = ground;
    addChild(mark_);
    auto* line = makeImage(separator);
    line->fitInto({size.width, 1});
    addChild(line);

    icon_ = RemotePicture::create(defaultIcon, icon.size);
    icon_->setPosition(icon.position);
    addChild(icon_);
    name_ = addFitted(*this, name, Align::Left);
    return true;
}

void StuffCatalogTableViewCell::setInfo(const StuffCatalog& category, bool selected) {
    icon_->showServerPicture(category.pic);
    name_->setText(localized(category.type));
    // Set in both cases, since a reused cell may still show the mark from the category before.
    mark_->setVisible(selected);
}
