/*
 * Shows a history that reaches the client in several messages as a table with titled columns. The
 * columns array drives both the titles and the cells, so a change there moves the two together.
 * Entering the screen empties the list, then sends the request; the answering pages go through
 * records_, from which the table's callbacks read directly. Rows therefore appear only when the
 * closing page is in. Leaving goes by onOtherTab or close, which tell the delegate different
 * things.
 */
#include "DidodaTransactionLayer.h"

#include <vector>

#include "CDataManager.h"
#include "Layout.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "addFitted.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr Color paleBlue{138, 210, 255};
constexpr VornImage titleStrip{"img_DidodaTransaction_Columns.png", {566, 508}};
constexpr Rect historyList{{98, 20}, {936, 456}};
constexpr Size rowSize{936, 48};
constexpr VornImage rowGround{"img_DidodaTransaction_StuffItemBackground.png", {468, 24}};

// Goes out with the request and is what records_ compares with the number in an arriving page, so
// expect() and the request must be given the same value.
constexpr std::uint32_t session = 0;

struct Column {
    const char* title;
    float x, width;  // in a row
    Color color;
    std::string (*text)(const CouponChangeHis&);
};

// The x counts from the left edge of the list: a cell uses it as it is, while a title adds
// historyList.left(), so "UID" stands at 98 + 76 = 174. The lambdas capture nothing, which lets
// them become plain function pointers in a constexpr array.
constexpr Column columns[] = {
    {"UID", 76, 130, paleBlue, [](const CouponChangeHis& row) { return std::to_string(row.userid()); }},
    {"Date", 262, 220, paleBlue, [](const CouponChangeHis& row) { return row.datetime(); }},
    {"Description", 500, 240, paleBlue, [](const CouponChangeHis& row) { return row.reason(); }},
    {"Consume", 676, 96, white, [](const CouponChangeHis& row) { return std::to_string(row.changenum()); }},
    {"Balance", 778, 96, white, [](const CouponChangeHis& row) { return std::to_string(row.margin()); }},
    {"Detail", 878, 80, white, [](const CouponChangeHis&) { return std::string(); }},  // comes at a tap
};

class DidodaTransactionTableViewCell : public TableCell {
public:
    bool init() override {
        addChild(makeImage(rowGround));
        for (const Column& column : columns) {
            // The labels are made empty and in the order of columns, because setInfo pairs the two
            // by index.
            values_.emplace_back(addFitted(
                *this,
                {"", column.color, "Arial", 20, {column.width, 32}, {column.x, rowGround.position.y}}));
        }
        return true;
    }

    void setInfo(const CouponChangeHis& record) {
        for (std::size_t i = 0; i < values_.size(); ++i) values_[i]->setText(columns[i].text(record));
    }

private:
    std::vector<Ref<FittedLabel>> values_;
};

void showRechargeableCardDetail(const CouponChangeHis& record) {
    // Rows of other product types have no code to show, so a tap on them does nothing.
    if (record.producttype() == enumExchangeProductTypeCard) TipLayer::showNotice(record.productcode());
}

}  // namespace

DidodaTransactionLayer* DidodaTransactionLayer::create() { return make<DidodaTransactionLayer>(); }

bool DidodaTransactionLayer::init() {
    if (!DidodaPage::init(Tab::history)) return false;
    addColumnTitles();
    list_ = CellList::create(historyList.size, rowSize);
    list_->setPosition(historyList.origin);
    // The callbacks look into records_ when they are called and keep no copy, so the table has to
    // be told to reload whenever the items change.
    list_->count = [this] { return std::ssize(records_.items()); };
    list_->fillWith<DidodaTransactionTableViewCell>(
        [this](auto& row, int index) { row.setInfo(records_.items().at(index)); });
    list_->touched = [this](int index) { showRechargeableCardDetail(records_.items().at(index)); };
    space().addChild(list_);
    return true;
}

void DidodaTransactionLayer::addColumnTitles() {
    space().addChild(makeImage(titleStrip));
    for (const Column& column : columns) {
        const Point place{historyList.left() + column.x, titleStrip.position.y};
        space().addChild(makeText({column.title, paleBlue, "Arial Bold", 26, {}, place}));
    }
}

void DidodaTransactionLayer::onEnter() {
    DidodaPage::onEnter();
    // The listener stands before the request goes out, so that no page can arrive unheard.
    listen<QueryCouponChangeHisRsp>(this, NOTIFICATION_DIDODA_TRANSACTION_UPDATED,
                                    [this](const auto& page) { onDidodaTransactionUpdated(page); });
    requestDidodaTransaction();
}

void DidodaTransactionLayer::requestDidodaTransaction() {
    // This comes first for two reasons: it empties the items, so that the reload below clears the
    // table, and it makes records_ wait, without which take() would drop the answer.
    records_.expect(session);
    list_->reloadData();
    sender().RequestDidodaHistory(myId(), session);
}

void DidodaTransactionLayer::onDidodaTransactionUpdated(const QueryCouponChangeHisRsp& page) {
    // For an answer of three pages take() gives false, false, true, so the table is redrawn once,
    // with the whole list.
    if (records_.take(page, page.changehis())) list_->showFromStart();
}

void DidodaTransactionLayer::onOtherTab() {
    removeFromParent();
    if (delegate) delegate->onDidodaTransactionLayerDidOk();
}

void DidodaTransactionLayer::close() {
    if (delegate) delegate->onDidodaTransactionLayerDidClose();
    DidodaPage::close();
}
