/*
 * Drives lists, edit boxes, sliders and switches through the director with touches, text and keys,
 * as a player would. The screens here are source and delegate at once: they write each callback
 * into their own events, and the tests compare order and content of that list. Stage has another
 * list, filled by note() and read by seen(), which only the button in a row uses. Positions count
 * from the lower left of the scene, and frames() lets time pass for what glides or swings back.
 */
#include "engine/Controls.h"

#include <gmock/gmock.h>

#include "Stage.h"
#include "TempFolder.h"
#include "engine/EditBox.h"
#include "engine/Menu.h"
#include "engine/Services.h"
#include "engine/TableView.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A list whose rows carry their numbers, in a screen that hears of everything.
struct ListScreen : Layer, TableViewSource, TableViewDelegate, ScrollViewDelegate {
    // The source is asked for this again on reloadData(), so a test changes it first and then
    // reloads.
    int count = 100;
    Size rowSize{200, 50};
    TableView* table = nullptr;
    std::vector<std::string> events;
    // Hooks with which a test acts on the list from inside one of its callbacks.
    std::function<void()> whenTouched, whenScrolled;
    int made = 0;

    static ListScreen* create() { return make<ListScreen>(); }
    bool init() override {
        table = TableView::create(this, {200, 300});
        table->setTableDelegate(this);
        table->setDelegate(this);
        table->setPosition({100, 100});
        addChild(table);
        return Layer::init();
    }
    int numberOfCellsInTableView(TableView*) override { return count; }
    Size cellSizeForTable(TableView*) override { return rowSize; }
    TableCell* tableCellAtIndex(TableView*, int index) override {
        // Row 2 has no cell and stays blank, which is why shown() skips it everywhere.
        if (index == 2) return nullptr;
        if (auto* spare = table->dequeueCell()) return spare;
        // Counts only new cells; a cell taken from the spare ones doesn't raise it.
        ++made;
        return TableCell::create();
    }
    void note(const char* what, const TableCell* cell) {
        events.push_back(what + std::to_string(cell->index()));
    }
    void tableCellHighlight(TableView*, TableCell* cell) override { note("press ", cell); }
    void tableCellUnhighlight(TableView*, TableCell* cell) override { note("leave ", cell); }
    void tableCellTouched(TableView*, TableCell* cell) override {
        note("tap ", cell);
        if (whenTouched) whenTouched();
    }
    void scrollViewDidScroll(ScrollView*) override {
        events.push_back("scroll");
        // The hook is taken out before it is called. It scrolls the list itself, so it would
        // otherwise call itself without end.
        if (whenScrolled) std::exchange(whenScrolled, nullptr)();
    }
    // Asks for every row in turn, so the result is in order and holds just the rows that have a
    // cell now.
    std::vector<int> shown() const {
        std::vector<int> rows;
        for (int i = 0; i < count; ++i) {
            if (table->cellAtIndex(i)) rows.push_back(i);
        }
        return rows;
    }
};

struct Lists : Stage {
    // Must be declared before table, which is read from it; create() has already run init() by
    // then.
    ListScreen* screen = ListScreen::create();
    TableView* table = screen->table;
    void SetUp() override {
        scene->addChild(screen);
        // Building and showing the list may have scrolled it, and the tests want to count from
        // zero.
        screen->events.clear();
    }
    // Row 0 stands at the top of the window.
    Point row(int index) const { return {200, 375.0f - 50 * static_cast<float>(index)}; }
    // Moves once a frame, so the number of steps sets the speed: 150 units in 4 steps are a fling,
    // in 60 steps a slow pull with hardly any swing left at its end.
    void drag(Point from, Point to, int steps = 10) {
        director.touchBegan(from);
        for (int i = 1; i <= steps; ++i) {
            director.touchMoved(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            frames(1);
        }
        director.touchEnded(to);
    }
};

}  // namespace

TEST_F(Lists, BuildOnlyTheRowsInSightFromTheTopDown) {
    // The window of 300 units holds six rows of 50, of which row 2 is blank.
    EXPECT_THAT(screen->shown(), ElementsAre(0, 1, 3, 4, 5));
    EXPECT_EQ(table->cellAtIndex(0)->worldBox(), (Rect{{100, 350}, {200, 50}}));

    // 475 units are nine and a half rows, so the window reaches from the middle of row 9 to the
    // middle of row 15.
    table->setContentOffset(table->minOffset() + Point{0, 475});
    EXPECT_THAT(screen->shown(), ElementsAre(9, 10, 11, 12, 13, 14, 15));
    table->setContentOffset(table->maxOffset());
    EXPECT_THAT(screen->shown(), ElementsAre(94, 95, 96, 97, 98, 99));
    EXPECT_LE(screen->made, 8) << "rows that left are filled again";
    table->scrollToTop();
    EXPECT_THAT(screen->shown(), ElementsAre(0, 1, 3, 4, 5));
}

TEST_F(Lists, CanLieAcross) {
    screen->rowSize = {80, 300};
    table->setDirection(ScrollView::Direction::Horizontal);
    table->reloadData();
    EXPECT_THAT(screen->shown(), ElementsAre(0, 1));
    EXPECT_EQ(table->cellAtIndex(1)->worldBox(), (Rect{{180, 100}, {80, 300}}));
    // Pulls 160 units across and 150 up, but only the way across may count.
    drag({280, 200}, {120, 350}, 60);
    EXPECT_LT(table->contentOffset().x, -100);
    EXPECT_EQ(table->contentOffset().y, 0);
    tap({110, 200});
    EXPECT_GT(screen->shown().back(), 3);
}

TEST_F(Lists, KeepThePlaceWhenRowsChange) {
    // minOffset() is the top of the list, so this puts row 10 uppermost, and it has to stay there
    // when rows are added at the end.
    table->setContentOffset(table->minOffset() + Point{0, 500});
    screen->count = 200;
    table->reloadData();
    EXPECT_EQ(screen->shown().front(), 10);
    // Three rows are 150 units high, less than the window, so the old place no longer exists.
    screen->count = 3;
    table->reloadData();
    EXPECT_THAT(screen->shown(), ElementsAre(0, 1));
    EXPECT_EQ(table->cellAtIndex(0)->worldBox().top(), 400) << "a short list stands at the top";
    screen->count = 0;
    table->reloadData();
    EXPECT_THAT(screen->shown(), ElementsAre());
}

TEST_F(Lists, TellATapFromADrag) {
    tap(row(1));
    // The highlight is taken back before the tap is told.
    EXPECT_THAT(screen->events, ElementsAre("press 1", "leave 1", "tap 1"));
    screen->events.clear();
    // Row 2 has no cell, while rows -1 and 6 would lie at heights 425 and 75, above and below the
    // window from 100 to 400.
    tap(row(2));
    tap(row(-1));
    tap(row(6));
    EXPECT_THAT(screen->events, ElementsAre()) << "a blank row, and places outside the window";

    // The row is pressed first; the pull then has to take the press back without a tap.
    drag(row(3), row(1));
    EXPECT_THAT(screen->events, testing::Not(testing::Contains("tap 3")));
    EXPECT_THAT(screen->events, testing::Contains("leave 3"));
    screen->table->setVisible(false);
    screen->events.clear();
    click(row(1));
    EXPECT_THAT(screen->events, ElementsAre());
}

TEST_F(Lists, MayBeReloadedOrRemovedByTheirOwnRows) {
    screen->whenTouched = [&] {
        screen->count = 1;
        // Throws the rows away while the callback of one of them is still running.
        table->reloadData();
    };
    tap(row(4));
    EXPECT_THAT(screen->shown(), ElementsAre(0));
    screen->whenTouched = [&] {
        screen->removeFromParent();
        // Uses the screen after it has left the scene, so it must live at least until the callback
        // returns.
        screen->events.push_back("still here");
    };
    tap(row(0));
    EXPECT_EQ(screen->events.back(), "still here");
    frames(2);
    // By now the screen may be gone. row() only computes a point, so the touch can be sent without
    // using it.
    tap(row(0));
}

TEST_F(Lists, LeaveATapToTheButtonsInTheirRows) {
    auto* button = MenuItem::create(note("button"));
    button->setContentSize({100, 100});
    table->cellAtIndex(0)->addChild(Menu::create({button}));
    // Keeps the screen alive while it has no parent between the visits.
    const Ref<Node> kept = screen;
    for (int visit = 0; visit < 2; ++visit) {
        // A place inside row 0, whose box starts at 100|350. The button must get the tap on the
        // second visit too.
        tap({110, 360});
        EXPECT_EQ(seen(), Events{"button"});
        screen->removeFromParent();
        scene->addChild(screen);  // with the rows it had
    }
}

TEST_F(Lists, SwingOnAndComeBackFromTheirEnds) {
    const auto top = table->minOffset();
    // About 37 units a frame, fast enough for the list to go on after the finger has left.
    drag(row(4), row(1), 4);
    const float released = table->contentOffset().y;
    EXPECT_TRUE(table->isMoving());
    frames(20);
    EXPECT_GT(table->contentOffset().y, released + 50);
    tap(row(2));
    EXPECT_FALSE(table->isMoving()) << "a finger stops it";
    EXPECT_THAT(screen->events, testing::Not(testing::Contains(testing::StartsWith("tap"))));

    table->scrollToTop();
    // Slowly pulls the list 150 units down past its top, from where it must come back to exactly
    // the old offset.
    drag(row(1), row(4), 60);
    EXPECT_LT(table->contentOffset().y, top.y);
    frames(120);
    EXPECT_EQ(table->contentOffset(), top);
    EXPECT_FALSE(table->isMoving());
}

TEST_F(Lists, GoWhereTheCodeSendsThem) {
    table->setContentOffset({0, 777});
    EXPECT_EQ(table->contentOffset(), (Point{0, 777})) << "not clamped";
    EXPECT_THAT(screen->events, ElementsAre("scroll"));
    // Scrolls again from within the notice of the scroll to 500. The inner call must win, so the
    // outer one may not write its own offset afterwards.
    screen->whenScrolled = [&] { table->setContentOffset({0, 600}); };
    table->setContentOffset({0, 500});
    EXPECT_THAT(screen->events, ElementsAre("scroll", "scroll", "scroll")) << "also from inside itself";
    EXPECT_EQ(table->contentOffset(), (Point{0, 600}));
    table->setContentOffset({0, -100}, 0.5f);
    frames(15);
    EXPECT_LT(table->contentOffset().y, 600);
    EXPECT_GT(table->contentOffset().y, -100);
    // Frame 31, one after the half second is over.
    frames(16);
    EXPECT_EQ(table->contentOffset(), (Point{0, -100}));
    EXPECT_FALSE(table->isMoving());
    // A touch must not pull the list back within its ends when the code has put it outside.
    tap(row(1));
    EXPECT_EQ(table->contentOffset(), (Point{0, -100}));
}

namespace {

struct FormScreen : Layer, EditBoxDelegate {
    std::vector<std::string> events;
    static FormScreen* create() { return make<FormScreen>(); }
    void editBoxEditingDidBegin(EditBox*) override { events.push_back("begin"); }
    void editBoxEditingDidEnd(EditBox*) override { events.push_back("end"); }
    void editBoxTextChanged(EditBox*, const std::string& text) override { events.push_back(text); }
    void editBoxReturn(EditBox*) override { events.push_back("return"); }
};

struct EditBoxes : Stage {
    using Key = Director::Key;
    FormScreen* screen = FormScreen::create();
    // Calls addBox(), which uses screen, so it has to be declared after it.
    EditBox* box = addBox({300, 400});

    EditBox* addBox(Point place) {
        auto* added = EditBox::create({300, 60}, "");
        added->setDelegate(screen);
        added->setPosition(place);
        screen->addChild(added);
        return added;
    }
    void SetUp() override { scene->addChild(screen); }
};

}  // namespace

TEST_F(EditBoxes, TakeWhatIsTypedWhileTheyAreEdited) {
    director.typeText("nobody");
    // Text set by code is not reported: the first text in the events is the typed one.
    box->setText("a");
    tap({300, 400});
    // Arrives as one piece and is told as one change. Left and Backspace then go by whole
    // characters, though each of these takes three bytes: the caret moves before 主 and 地 goes.
    director.typeText("斗地主");
    director.typeKey(Key::Left);
    director.typeKey(Key::Backspace);
    // The line break is dropped and doesn't end the editing.
    director.typeText("牌\n");
    director.typeKey(Key::Home);
    director.typeKey(Key::Delete);
    director.typeKey(Key::Return);
    director.typeText("late");
    EXPECT_THAT(screen->events,
                ElementsAre("begin", "a斗地主", "a斗主", "a斗牌主", "斗牌主", "end", "return"));
    EXPECT_EQ(box->text(), "斗牌主");
}

TEST_F(EditBoxes, KeepToTheirLengthAndMode) {
    box->setMaxLength(3);
    tap({300, 400});
    // The length counts characters, not bytes: one is there, so two of the next three fit.
    director.typeText("一");
    director.typeText("二三四");
    EXPECT_EQ(box->text(), "一二三");
    box->setText("");
    box->setMode(EditBox::Mode::Number);
    // Only the digits get through, and the box is still being edited after setText().
    director.typeText("1a-2");
    EXPECT_EQ(box->text(), "12");
}

TEST_F(EditBoxes, EndWithATouchElsewhereBeforeItIsDelivered) {
    auto* other = addBox({300, 200});
    tap({300, 400});
    // A second touch in the same box goes on with the editing, so there is no second "begin".
    tap({310, 400});
    EXPECT_TRUE(box->isEditing());
    tap({300, 200});
    EXPECT_THAT(screen->events, ElementsAre("begin", "end", "return", "begin"));
    EXPECT_TRUE(other->isEditing());
    // Leaving the scene ends the editing too, with "end" and "return" as the fifth and sixth
    // event.
    screen->removeFromParent();
    EXPECT_FALSE(other->isEditing());
    EXPECT_EQ(screen->events.size(), 6U);
    director.typeText("x");
    frames(60);
}

TEST_F(EditBoxes, PutTheCaretWhereTheFingerIs) {
    box->setText("abcdef");
    // The box is 300 wide around 300, from 150 to 450, so this lies before the first letter and
    // 440 behind the last.
    tap({155, 400});
    director.typeText("1");
    tap({440, 400});
    director.typeText("2");
    EXPECT_EQ(box->text(), "1abcdef2");
}

namespace {

struct Controls : Stage {
    TempFolder folder;
    Controls() {
        files::setResourceRoot(folder.path(), "", "");
        // Gives the sizes of pictures that have no file, so the controls get their measures
        // without any drawing.
        files::write(folder / "pictures.tsv",
                     "track\t200\t10\nbar\t200\t10\nthumb\t40\t40\non\t100\t40\noff\t100\t40\n");
    }
};

}  // namespace

TEST_F(Controls, SliderFollowsTheFingerAndTellsEveryValue) {
    auto* slider = Slider::create("track", "bar", "thumb");
    std::vector<float> values;
    slider->valueChanged = [&](float value) {
        values.push_back(value);
        // Calls back into the slider from its own notice. This ends because rounding a whole
        // number changes nothing, and an unchanged value isn't told.
        slider->setValue(std::round(value));
    };
    slider->setPosition({300, 300});
    scene->addChild(slider);
    slider->setRange(0, 10);
    slider->setValue(0);
    director.touchBegan({300, 310});
    // The track runs from 200 to 400, so 352 is 152 / 200 * 10 = 7.6, which the notice rounds to
    // 8. The height no longer matters once the touch has begun.
    director.touchMoved({352, 500});
    // Lifting the finger far to the right doesn't move the value to 10.
    director.touchEnded({900, 300});
    tap({300, 400});
    EXPECT_THAT(values, ElementsAre(0, 5, 7.6f, 8));
    slider->setLimits(1, 9);
    // The right end would be 10, but the limit holds it at 9.
    tap({400, 300});
    EXPECT_EQ(slider->value(), 9);
}

TEST_F(Controls, SwitchTellsOnlyTheFlipsOfThePlayer) {
    auto* light = Switch::create("on", "off", "thumb");
    std::vector<bool> flips;
    light->flipped = [&](bool on) { flips.push_back(on); };
    light->setPosition({300, 300});
    scene->addChild(light);
    // Not told, since the code did it: the only flip so far is the tap that follows.
    light->setOn(true);
    tap({300, 300});
    EXPECT_THAT(flips, ElementsAre(false));

    director.touchBegan({270, 300});
    director.touchMoved({340, 300});
    director.touchMoved({275, 300});
    director.touchEnded({275, 300});
    EXPECT_EQ(flips.size(), 1U) << "brought back";
    director.touchBegan({270, 300});
    director.touchMoved({340, 300});
    // A cancelled touch leaves the switch as it was, even with the thumb across.
    director.touchCancelled();
    EXPECT_FALSE(light->isOn());
    director.touchBegan({270, 300});
    director.touchMoved({340, 300});
    director.touchEnded({340, 300});
    EXPECT_THAT(flips, ElementsAre(false, true));
}
