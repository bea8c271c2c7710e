/*
 * Entering asks for the products; the answer comes back as a notification, on which the table
 * counts and draws its rows anew from the lists in shown_. A buy button posts its row number,
 * which productAt() turns back into an entry of the joined lists. That entry becomes
 * products().current and goes to the chooser. The card form opens on a later notification whose
 * payload isn't read, so it takes its key from products().current.
 */
#include "ProductList.h"

#include "CPayShenZhouFuLayerJV.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "ChoosePayLayerJV.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "engine/Notifications.h"

using namespace engine;

bool ProductList::init(Rect view, std::string_view buyNotification) {
    if (!Layer::init()) return false;
    table_ = TableView::create(this, view.size);
    table_->setPosition(view.origin);
    addChild(table_);
    none_ = makeEmptyNote("No products yet", view.center());
    addChild(none_);
    observe(this, NOTIFICATION_PRODUCT_RESPONSE, [this](const Payload&) { onProductResponse(); });
    // A first payment that is made promises no gift any more. The news of it may have got lost with the line.
    for (const auto name : {NOTIFICATION_PAYSUCCEEDED, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE})
        observe(this, name, [this](const Payload&) { table_->reloadData(); });
    observe(this, buyNotification,
            [this](const Payload& row) { productTableCellTouched(wholeNumber(row.text())); });
    observe(this, NOTIFICATION_NEWMALLTOBUY_SHENZHOUFU, [this](const Payload&) { onShowShenZhouFuLayer(); });
    return true;
}

void ProductList::onEnter() {
    Layer::onEnter();
    payments().request_iap_products();
}

// ---- Rows ------------------------------------------------------------------

ProductList::Lists ProductList::listsOf(ProductType type) const {
    const bool isShownHere = type == PRODUCT_CHIPS || type == PRODUCT_LOUDSPEAKERS || type == PRODUCT_VIP;
    return isShownHere ? Lists{products().listOf(type)} : shown_;
}

// For a type that listsOf() doesn't know, shown_ is given its own value again, so the rows stay
// and the table just reloads and goes back to the top.
void ProductList::setProductType(ProductType type) {
    shown_ = listsOf(type);
    onProductResponse();
}

void ProductList::onProductResponse() {
    table_->reloadData();
    table_->scrollToTop();
    none_->setVisible(!productAt(0));
}

// Null also for a row that the table still counts: a list may empty without a word.
const ProductInfoNew* ProductList::productAt(std::int64_t index) const {
    for (const Products* list : shown_) {
        // A negative index would pass the next test and read before the start of the list. With
        // lists of 3 and 2 entries, index 4 becomes 1 and finds the second entry of the second
        // list; index 5 runs down to 0 past the last list and ends in null.
        if (index < 0) break;
        if (index < std::ssize(*list)) return &(*list)[static_cast<std::size_t>(index)];
        index -= std::ssize(*list);
    }
    return nullptr;
}

int ProductList::numberOfCellsInTableView(TableView*) {
    std::size_t count = 0;
    for (const Products* list : shown_) count += list->size();
    return static_cast<int>(count);
}

Size ProductList::cellSizeForTable(TableView* table) { return {table->viewSize().width, ProductRow::height}; }

TableCell* ProductList::tableCellAtIndex(TableView* table, int index) {
    const ProductInfoNew* entry = productAt(index);
    if (!entry) return nullptr;
    // When there is no cell to use again, the cast of null is null as well, and a new row is made.
    auto* row = dynamic_cast<ProductRow*>(table->dequeueCell());
    if (!row) row = makeRow();
    row->setInfo(entry->product);
    return row;
}

// ---- Buying ----------------------------------------------------------------
// Only the tab in sight opens a pop-up: a hidden one would take every touch.

PayChooser* ProductList::makeChooser() const { return ChoosePayLayerJV::create(); }
CardForm* ProductList::makeCardForm() const { return CPayShenZhouFuLayerJV::create(); }

void ProductList::productTableCellTouched(std::int64_t index) {
    const ProductInfoNew* entry = productAt(index);
    if (!entry || !isShown()) return;
    // Set before the chooser opens, because the card form that may follow reads the product from
    // here.
    products().current = *entry;
    chooser_.show(makeChooser(), this)->setProduct(*entry);
}

void ProductList::onShowShenZhouFuLayer() {
    if (isShown()) cardForm_.show(makeCardForm(), this)->SetProductID(products().current.product.key);
}
