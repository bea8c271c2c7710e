/*
 * Tries the older widgets one by one on a bare stage: tables and scroll views, the combo box, the
 * slider, digits, page dots and effects. A test adds a widget at a known place, acts on it by
 * finger or by code, lets time pass, and compares positions, captions or values with figures
 * worked out from the sizes. The tables get their cells from small sources defined here, which
 * write the index on each cell, so that a caption tells which cell lies where. Animations advance
 * with pass(), so a result that needs time must be read after it.
 */
#include "CControlGamutSlider.h"
#include "CNavigateTips.h"
#include "ComboBox.h"
#include "GCLabelAtlas.h"
#include "OldStage.h"
#include "ParticleExplosionEx.h"
#include "ParticleSunEx.h"
#include "TableViewEx.h"
#include "TimingCountdownLayer.h"
#include "engine/Action.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Adds nothing to the stage; it gives these tests a suite name of their own.
class OldWidgets : public OldStage {};

// Nine cells of 100 x 100, each with its index written on it.
struct Cells : Object, TableViewExDataSource, TableViewExDelegate {
    // Tests change this to make the source shrink or grow; the table learns of it when it is told
    // to remove or insert a cell.
    int count = 9;
    std::vector<std::int64_t> centred;

    Size cellSizeForTable(TableViewEx*) override { return {100, 100}; }
    int numberOfCellsInTableView(TableViewEx*) override { return count; }
    // Makes a fresh cell on each call, with its caption in the middle of the 100 x 100 square, so
    // the caption's centre is also the cell's.
    TableCell* tableCellAtIndex(TableViewEx*, int index) override {
        auto* cell = TableCell::create();
        cell->addChild(Label::create("格" + std::to_string(index), "Arial", 30));
        cell->children().front()->setPosition({50, 50});
        return cell;
    }
    // Keeps the order in which cells came to the middle, so a test can also see that none was told
    // too often.
    void tableCellAtCenter(TableViewEx*, TableCell* cell) override { centred.push_back(cell->number()); }
};

TEST_F(OldWidgets, ARowComesToRestWithARealCellInItsMiddle) {
    const Ref<Cells> cells = new Cells;
    auto* row = TableViewEx::create(cells, {300, 100}, ScrollView::Direction::Horizontal);
    // With two empty places, one at each end, the nine cells leave 1 to 7 that can rest in the
    // middle.
    row->setNullChild(2);
    row->setTableDelegate(cells);
    add(row, {400, 300});
    // Drags sideways by the given way and also 80 up, waits until the row rests, and returns the x
    // of the cell told last. The at() throws if no cell has been told yet, where back() on an
    // empty list would be undefined.
    const auto swipe = [&](float way) {
        drag({550, 310}, {550 + way, 390}, 0.3f);
        pass(3);
        return find("格" + std::to_string(cells->centred.at(cells->centred.size() - 1)))
            ->worldBox()
            .center()
            .x;
    };
    tap({550, 350});
    pass(1);
    EXPECT_THAT(cells->centred, testing::IsEmpty()) << "a tap snaps nothing";
    // The row begins at 400 and is 300 wide, so its middle is 550.
    EXPECT_NEAR(swipe(140), 550, 0.01);
    EXPECT_NEAR(swipe(-90), 550, 0.01);
    EXPECT_NEAR(swipe(-540), 550, 0.01);
    // One entry for each swipe: those that pass by on the way aren't told. Swiping right at the
    // start leads back to 1, and the long swipe left ends at 7.
    EXPECT_THAT(cells->centred, ElementsAre(1, testing::AllOf(testing::Gt(1), testing::Lt(7)), 7));

    // At -200 the middle of the row, 150, lies over 350 of the content, which is the centre of
    // cell 3 (300 to 400).
    row->setContentOffsetInDuration({-200, 0}, 0.5f);
    pass(0.6f);
    EXPECT_EQ(cells->centred.back(), 3) << "a move from code is told too";
}

TEST_F(OldWidgets, AListKeepsItsPlaceWhenItsSourceChanges) {
    const Ref<Cells> cells = new Cells;
    auto* row = TableViewEx::create(cells, {500, 100}, ScrollView::Direction::Horizontal);
    row->setNullChild(2);
    auto* column = TableViewEx::create(cells, {100, 400});
    for (auto* list : {add(row, {300, 100}), add(column, {900, 100})}) {
        const Point middle = list->worldBox().center();
        // Far more than either list can scroll, so both ends are tried. The way is diagonal so
        // that the same drag serves the row and the column.
        for (const float way : {-900.0f, 900.0f}) {
            drag(middle, middle + Point{way, way}, 0.3f);
            pass(3);
            const Point place = list->contentOffset();
            // The refresh happens at rest at an end, where a list that reckoned its limits without
            // the empty places would jump.
            list->updateCellAtIndex(4);
            EXPECT_EQ(list->contentOffset(), place);
        }
    }
    // The last drag went right. At an offset of 100, cell 1 spans 200 to 300, with its centre at
    // 250, half of the row's 500.
    EXPECT_EQ(row->contentOffset().x, 100) << "with the first real cell in the middle";
}

TEST_F(OldWidgets, AListBeginsAnewWhenItHasTurnedAndOnlyThen) {
    const Ref<Cells> cells = new Cells;
    // The Ref is needed because the list leaves its parent and is added again; without it the list
    // could be destroyed in between.
    const Ref<TableViewEx> list = TableViewEx::create(cells, {300, 300}, ScrollView::Direction::Horizontal);
    add(list.get(), {400, 100})->setContentOffset({-200, 0});
    list->removeFromParent();
    add(list.get(), {400, 100});
    EXPECT_EQ(list->contentOffset().x, -200);

    list->setDirection(ScrollView::Direction::Vertical);
    list->reloadData();
    // Nine cells are 900 high in a view of 300, so the top is in sight at 300 - 900 = -600.
    EXPECT_EQ(list->contentOffset(), (Point{0, -600})) << "its top is in sight";
}

TEST_F(OldWidgets, AnUprightListIsFilledFromTheBottomAndFollowsItsSource) {
    const Ref<Cells> cells = new Cells;
    auto* list = add(TableViewEx::create(cells, {100, 300}), {400, 100});
    // Index 0 lies at the bottom and the list opens at its top, so the last three are in sight and
    // the other six have no caption on the screen.
    EXPECT_THAT(captions(), ElementsAre("格8", "格7", "格6"));
    list->setVerticalFillOrder(TableViewEx::FillOrder::TopDown);
    EXPECT_EQ(list->cellAtIndex(0), find("格0")->parent());

    // The source changes first, then the list is told. An index that the list doesn't have is
    // ignored: cell 2 stays although the source now counts two.
    cells->count = 2;
    list->removeCellAtIndex(20);
    EXPECT_TRUE(shows("格2"));
    list->removeCellAtIndex(2);
    EXPECT_FALSE(shows("格2"));
    cells->count = 3;
    list->insertCellAtIndex(2);
    EXPECT_TRUE(shows("格2"));
}

TEST_F(OldWidgets, ContentWithoutCellsOnlyComesBackAndCanBePaused) {
    auto* view = add(ScrollViewEx::create(), {100, 100});
    view->setDirection(ScrollView::Direction::Vertical);
    view->setScrollSize({200, 600});
    auto* mark = Label::create("记", "Arial", 30);
    view->addContent(mark);
    // The content already lies at its lower end with offset 0, so pulling it 160 up goes past the
    // edge and it must come back.
    drag({200, 120}, {200, 280});
    pass(2);
    EXPECT_EQ(view->contentOffset(), Point{});
    EXPECT_TRUE(view->isNodeVisible(mark));

    mark->runAction(moveTo(1, {0, 500}));
    view->pause();
    // Twice as long as the move needs, so only the pause can have kept the mark in sight.
    pass(2);
    EXPECT_TRUE(view->isNodeVisible(mark));
    view->resume();
    pass(2);
    EXPECT_FALSE(view->isNodeVisible(mark));
}

TEST_F(OldWidgets, ZoomingKeepsTheMiddleAndStaysWithinItsLimits) {
    struct Watcher : Object, ScrollViewExDelegate {
        int zooms = 0;
        void scrollViewDidZoom(ScrollView*) override { ++zooms; }
    };
    const Ref<Watcher> watcher = new Watcher;
    auto* view = add(ScrollViewEx::create(), {100, 100});
    view->setDelegate(watcher);
    view->setScrollSize({600, 600});
    view->setContentOffset({-50, -100});
    auto* edge = Label::create("边", "Arial", 30);
    edge->setPosition({55, 200});
    view->addContent(edge);

    // Without limits the scale stays at 1, but the delegate is told all the same.
    view->setZoomScale(2);
    EXPECT_EQ(view->getZoomScale(), 1);
    EXPECT_EQ(watcher->zooms, 1);
    EXPECT_TRUE(view->isNodeVisible(edge));

    view->setZoomLimits(0.5f, 2);
    view->setZoomScaleInDuration(3, 1);
    pass(0.25f);
    // The zoom heads for 3 and is stopped at 2: after a quarter of the second it is at 1 + 2 *
    // 0.25 = 1.5. Heading for 2 it would be at 1.25.
    EXPECT_NEAR(view->getZoomScale(), 1.5, 0.05);
    pass(1);
    EXPECT_EQ(view->getZoomScale(), 2);
    // The view's middle is {100, 100} and showed the content's {150, 200}. At scale 2 that point
    // lies at {300, 400}, so the offset must be {-200, -300} to keep it there. The edge label, at
    // 55 * 2 - 200 = -90, falls outside.
    EXPECT_NEAR(view->contentOffset().x, -200, 0.01);
    EXPECT_NEAR(view->contentOffset().y, -300, 0.01);
    EXPECT_FALSE(view->isNodeVisible(edge));
}

TEST_F(OldWidgets, TwoFingersZoomAboutThePlaceBetweenThem) {
    const Ref<Cells> cells = new Cells;
    auto* view = add(ScrollViewEx::create({300, 300}), {100, 100});
    view->setScrollSize({600, 600});
    auto* list = add(TableViewEx::create(cells, {100, 300}), {500, 100});
    auto& director = Director::shared();
    // Takes either kind of view. The first finger keeps moving between the pinches; these moves
    // must not scroll the content, or the fixed point would drift away from the middle.
    const auto zoom = [&](auto* zoomed) {
        zoomed->setZoomLimits(0.25f, 2);
        const Point finger = zoomed->worldBox().center(), middle = finger + Point{20, 70};
        const Point fixed = zoomed->container()->toNode(middle);
        director.touchBegan(finger);
        director.pinched(middle, 1);
        for (int i = 0; i < 3; ++i) {
            director.touchMoved(finger - Point{20, 20} * static_cast<float>(i));
            director.pinched(middle, 1.2f);
        }
        // Three pinches of 1.2 multiply: 1.2 * 1.2 * 1.2 = 1.728.
        EXPECT_FLOAT_EQ(zoomed->getZoomScale(), 1.728f);
        EXPECT_NEAR(zoomed->container()->toNode(middle).x, fixed.x, 0.01);
        EXPECT_NEAR(zoomed->container()->toNode(middle).y, fixed.y, 0.01);

        // This would give 0.1728, so the lower limit of 0.25 takes hold.
        director.pinched(middle, 0.1f);
        director.touchEnded(finger);
        pass(1);
        EXPECT_EQ(zoomed->getZoomScale(), 0.25);
        EXPECT_EQ(zoomed->container()->worldBox().left(), zoomed->worldBox().left())
            << "small content comes back";
        // A cell is 25 high at this scale. The table may move by up to half of that to centre one,
        // so its top needn't meet the view's exactly.
        const float halfACell = 12.5f;  // one of them rests in the middle
        EXPECT_NEAR(zoomed->container()->worldBox().top(), zoomed->worldBox().top(), halfACell);
    };
    zoom(view);
    zoom(list);
    // Nine cells of 25 take 225 of the 300, so the first and the last are in sight together.
    EXPECT_TRUE(shows("格0") && shows("格8"));
    show("legacy-zoomed");
}

TEST_F(OldWidgets, APlainListIgnoresAFingerThatGoesStraightUp) {
    struct Rows : Object, TableViewSource {
        int numberOfCellsInTableView(TableView*) override { return 20; }
        Size cellSizeForTable(TableView*) override { return {200, 50}; }
        TableCell* tableCellAtIndex(TableView*, int) override { return CustomTableViewCell::create(); }
    };
    const Ref<Rows> rows = new Rows;
    const auto* list = add(MyTableView::create(rows, {200, 200}));
    // The x doesn't change here, and cell 0 stays. The next drag rises as far but also goes 40
    // sideways, and the list scrolls until cell 0 is out of sight and can't be got any more.
    drag({50, 20}, {50, 180});
    EXPECT_TRUE(list->cellAtIndex(0));
    drag({50, 20}, {90, 180});
    EXPECT_FALSE(list->cellAtIndex(0));
}

TEST_F(OldWidgets, AComboBoxDropsItsListAndTakesItAlong) {
    std::vector<std::string> chosen;
    const ComboBox::Look look{"img_RoundCornerBackground.png",
                              "bn_SitdownCfg_Add_s01.png",
                              "bn_SitdownCfg_Add_s02.png",
                              "img_RoundCornerBackground.png",
                              40,
                              16,
                              "Arial"};
    auto* box =
        add(ComboBox::create("请选择", look, [&](ComboBox* from) { chosen.push_back(from->getLabel()); }),
            {568, 500});
    const Point button{box->worldBox().right() - 20, 500};
    // A step of 0 or one that leads away from the end would never arrive, so neither call adds an
    // entry.
    box->setComboBoxDataFromContinuousInt(1, 5, 0);
    box->setComboBoxDataFromContinuousFloat(1, 5, -1);
    tap(button);  // nothing to choose, so nothing takes the next tap

    // Steps of 2 from 1 give 1, 3 and 5; the fractions are added behind them, written with six
    // places.
    box->setComboBoxDataFromContinuousInt(1, 5, 2);
    box->setComboBoxDataFromContinuousFloat(0.5f, 1, 0.5f);
    tap(button);
    // A tap elsewhere leaves the list open, as the captions after it show.
    tap({50, 50});
    EXPECT_THAT(captions(), ElementsAre("请选择", "1", "3", "5", "0.500000", "1.000000"));
    show("legacy-combo-box");
    tap("3");
    EXPECT_THAT(captions(), ElementsAre("3"));
    EXPECT_THAT(chosen, ElementsAre("3"));

    tap(button);
    // New entries take the place of the old ones even while the list is open; the chosen 3 stays
    // on the box.
    box->setComboBoxDataList({"甲", "乙"});
    EXPECT_THAT(captions(), ElementsAre("3", "甲", "乙"));
    box->removeFromParent();
    EXPECT_THAT(captions(), testing::IsEmpty());
}

TEST_F(OldWidgets, AFingerStaysWithinTheAllowedPartOfASlider) {
    auto* slider =
        add(CControlGamutSlider::create("img_SitdownCfg_SliderTrack.png", "img_SitdownCfg_SliderProgress.png",
                                        "img_SitdownCfg_SliderThumb.png"),
            {568, 320});
    slider->setMinimumValue(10);
    // A minimum above the old maximum pushes the maximum to one more than itself, 10 + 1.
    EXPECT_EQ(slider->getMaximumValue(), 11);
    slider->setMaximumValue(110);
    slider->setMaximumAllowedValue(80);
    drag({568, 320}, {900, 320});
    // The finger goes beyond the right end, yet stops at the allowed 80, not at the maximum of
    // 110.
    EXPECT_EQ(slider->value(), 80);
    // A value set by code heeds the maximum and not the allowed part, so 500 becomes 110. The
    // slider is then switched off, and a tap on its middle changes nothing.
    slider->setValue(500);
    slider->setEnabled(false);
    tap({568, 320});
    EXPECT_EQ(slider->value(), 110);
}

TEST_F(OldWidgets, DigitsAndDotsStandWhereTheyAreTold) {
    const auto digits = [&](GCLabelAtlasAlignment alignment, float y) {
        auto* label =
            GCLabelAtlas::CreateLabelAtlasWithFile("img_MatchList_fenzhuoNum.png", {24, 34}, '0', alignment);
        add(label, {200, y})->SetLabelNum(305, true);
        return label->box().left();
    };
    // 305 has three digits of 24, 72 in all. Centred, half of it lies left of 200, and aligned
    // right the whole of it; aligned left, the box still begins one digit before 200.
    EXPECT_FLOAT_EQ(digits(GCAtlasLeft, 500), 200 - 24);
    EXPECT_FLOAT_EQ(digits(GCAtlasCenter, 450), 200 - 36);
    EXPECT_FLOAT_EQ(digits(GCAtlasRight, 400), 200 - 72);

    constexpr auto dot = "ddtb/img_MatchList_TableView_BackGround_pageN.png";
    constexpr auto marker = "ddtb/img_MatchList_TableView_BackGround_page_H.png";
    EXPECT_FALSE(CNavigateTips::create(dot, marker, 0, 30));
    auto* dots = add(CNavigateTips::create(dot, marker, 4, 30), {200, 300});
    // Pages count from 1, so 0 and 5 are outside the four and leave the marker alone. Four dots 30
    // apart around 0 stand at -45, -15, 15 and 45, and 15 is the third.
    for (const int page : {3, 0, 5}) dots->SetCurrent(page);
    EXPECT_EQ(dots->children().back()->position().x, 15);
    show("legacy-digits-and-dots");
}

TEST_F(OldWidgets, TheRingReddensAndTheFireworkBurnsOut) {
    auto* countdown = add(TimingCountdownLayer::CreateTiming(0));
    const Node& ring = *countdown->children().front();
    // Weak, so that the test doesn't keep the effects alive and can see whether they have removed
    // themselves.
    const Weak<Node> sun = add(ParticleSunEx::create(), {900, 320});
    const Weak<Node> firework = add(ParticleExplosionEx::create(), {568, 320});
    countdown->ShowTiming({200, 320}, 10);
    EXPECT_EQ(ring.color(), (Color{0, 255, 0}));
    pass(2);
    show("legacy-effects");
    pass(6);
    // Eight of the ten seconds are over: the ring is red but still there. It goes once the ten
    // have passed.
    EXPECT_EQ(ring.color(), (Color{255, 0, 0}));
    EXPECT_TRUE(ring.isVisible());
    pass(2.1f);
    EXPECT_FALSE(ring.isVisible());
    EXPECT_FALSE(firework);
    EXPECT_TRUE(sun);
}

}  // namespace
