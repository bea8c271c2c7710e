/*
 * Shows one of two task lists as a table page, together with the player's chips and vouchers.
 * Choosing a tab copies that list from the data store into tasks_, and the table builds its rows
 * from this copy. The button in a row claims the award through claimAward(); the server's answer
 * comes back as a notification, on which the list is copied anew. The purse is refreshed by a
 * separate notification about the player's data.
 */
#include "MoneyDragonTaskLayer.h"

#include "CDataManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "Utility.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// These numbers must match the order of the two titles that init() passes to TabbedPage::init().
constexpr std::size_t dailyTab = 0, systemTab = 1;

// Chips and vouchers stand below the tabs, or beside them in a window that lies across.
constexpr float purseHeight = 52, purseStep = 220;
constexpr Point purseUpright{44, 934}, purseAcross{700, 508};

// A row.
constexpr float rowHeight = 148, gap = 8;
constexpr Color blue{0, 77, 113}, orange{211, 69, 7};
constexpr Point iconAt{54, 78};
constexpr float textLeft = 102, textRight = 156;
constexpr struct {
    std::string Task::* text;
    Color color;
    std::string_view font;
    float fontSize, y;
} texts[] = {
    {&Task::name, blue, "Arial Bold", 26, 118},
    {&Task::award, orange, "Arial", 20, 78},
    {&Task::description, blue, "Arial", 20, 40},
};
constexpr float textHeight = 40;
constexpr Point stateAt{-80, 116}, buttonAt{-80, 54};  // from the right edge
constexpr float buttonScale = 0.62f;

void addTexts(Node& row, const Task& task, float width) {
    // In a row 640 wide the box is 640 - 102 - 156 = 382 wide and its centre lies at 102 + 191 =
    // 293. It thus spans 102 to 484 and leaves the right end to the state and the button.
    const Size box{width - textLeft - textRight, textHeight};
    for (const auto& line : texts) {
        addFitted(row, {"", line.color, line.font, line.fontSize, box, {textLeft + box.width / 2, line.y}},
                  task.*line.text, Align::Left);
    }
}

void addState(Node& row, const Task& task, Point place) {
    // "Finish" stands for a collected award. The other two states share the "Underway" pictures; a
    // finished task differs by its button.
    const std::string state = task.state == Task::State::Collected ? "Finish" : "Underway";
    row.addChild(makeImage({"img_InformLayer_ItemStatus_" + state + ".png", place}));
    row.addChild(makeImage({"img_InformLayer_ItemStatus_" + state + "Word_zhcn.png", place}));
}

}  // namespace

MoneyDragonTaskLayer* MoneyDragonTaskLayer::create(TaskName tab) { return make<MoneyDragonTaskLayer>(tab); }

bool MoneyDragonTaskLayer::init(TaskName tab) {
    if (!TabbedPage::init("img_Task_Title.png", "img_mainmenu_erji_fanhui.png", {"daytask", "systemtask"})) {
        return false;
    }
    const Point purse = isAcross() ? purseAcross : purseUpright;
    chips_ = addCount("img_DidodaPurchase_JindouIcon.png", purse);
    vouchers_ = addCount("img_DidodaPurchase_DidodaIcon.png", purse + Point{purseStep, 0});
    showPurse();

    const auto [corner, size] = room();
    // The list must exist before setCurrentTab(), which reloads and scrolls it.
    list_ = TableView::create(this, {size.width, size.height - (isAcross() ? 0 : purseHeight)});
    list_->setPosition(corner);
    addChild(list_);
    // Called directly, because onTab() does nothing for the tab that is already in tab_, and tab_
    // starts as SYSTEM_TASKS.
    setCurrentTab(tab);

    observe(this, NOTIFICATION_UPDATE_MYINFO, [this](const Payload&) { showPurse(); });
    observe(this, NOTIFICATION_MISSIONREWARDRESPONSE, [this](const Payload&) { reload(); });
    return true;
}

FittedLabel* MoneyDragonTaskLayer::addCount(std::string_view icon, Point place) {
    addChild(makeImage({icon, place}));
    return addFitted(*this, {"", palette::gold, "Arial Bold", 24, {160, 36}, place + Point{106, 0}},
                     Align::Left);
}

void MoneyDragonTaskLayer::showPurse() {
    chips_->setText(Utility::GetSimpleNum(store().m_MyUserInfo.m_llScore, true));
    vouchers_->setText(std::to_string(store().m_MyUserInfo.m_nCoupon));
}

void MoneyDragonTaskLayer::closeLayer() {
    // The delegate is told first, while the layer is still in its parent; no member is touched
    // after the removal.
    if (delegate) delegate->onMoneyDragonTaskLayerDidClose();
    removeFromParent();
}

// ---- The list --------------------------------------------------------------

void MoneyDragonTaskLayer::onTab(std::size_t index) {
    const TaskName tapped = index == dailyTab ? DAILY_TASKS : SYSTEM_TASKS;
    if (tapped != tab_) setCurrentTab(tapped);
}

void MoneyDragonTaskLayer::setCurrentTab(TaskName tab) {
    tab_ = tab;
    lightTab(tab == DAILY_TASKS ? dailyTab : systemTab);
    reload();
    // A newly chosen list starts at its top. The reload after an award's answer comes without this
    // call.
    list_->scrollToTop();
}

void MoneyDragonTaskLayer::reload() {
    tasks_ = tasksOf(tab_);
    list_->reloadData();
}

int MoneyDragonTaskLayer::numberOfCellsInTableView(TableView*) { return static_cast<int>(tasks_.size()); }

Size MoneyDragonTaskLayer::cellSizeForTable(TableView* table) { return {table->viewSize().width, rowHeight}; }

TableCell* MoneyDragonTaskLayer::tableCellAtIndex(TableView* table, int index) {
    const Task& task = tasks_.at(static_cast<std::size_t>(index));
    const float width = table->viewSize().width;
    auto* row = TableCell::create();
    // The background starts at 8 and is 140 high, so 8 of the 148 stay bare between two rows.
    addGround(*row, "img_InformLayer_ItemBackground.png", {{0, gap}, {width, rowHeight - gap}});
    if (!task.icon.empty()) row->addChild(makeImage({task.icon, iconAt}));
    addTexts(*row, task, width);
    addState(*row, task, Point{width, 0} + stateAt);
    if (task.state != Task::State::Finished) return row;

    const Point place = Point{width, 0} + buttonAt;
    // The button keeps its own copy of the task, since reload() replaces tasks_ and would leave a
    // reference dangling.
    row->addChild(Menu::create({makeButton({"bn_mall_buy_ok.png", "", "", place, buttonScale},
                                           [this, task](auto*) { onGetDayAward(task); })}));
    row->addChild(makeImage({"bn_mall_ok_word.png", place + Point{0, 1}, 0.75f}));
    return row;
}

// The rows keep their places until the answer, so that a second tap meets the same task.
void MoneyDragonTaskLayer::onGetDayAward(const Task& task) { claimAward(task.list, task.id); }
