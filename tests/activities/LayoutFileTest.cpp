/*
 * Reads records of the form key(value,value) from a text and turns them into points, rectangles,
 * labels, buttons, lists and rows of digits. The tests fix how lenient the reader is with spaces,
 * comments and missing or odd values, and then what the factory functions place on a node.
 */
#include "LayoutFile.h"

#include "ActivitiesTest.h"
#include "CellList.h"

using namespace engine;

// A key counts when it stands right before the bracket, so hat( serves for at, while atom( and a
// key followed by a space do not. Comments run from # to the end of the line. A missing or
// unreadable number becomes 0, and text after a number is dropped.
TEST(LayoutFile, FindsTheFirstRecordThatEndsWithTheKey) {
    const struct {
        const char* text;
        std::optional<Point> found;
    } cases[] = {
        {"a(1,2) # at(9,9)\nat( 3 ,\t-4)", Point{3, -4}},
        {"at(1,# in between\n2)", Point{1, 2}},
        {"at(1,2)at(3,4)", Point{1, 2}},
        {"hat(5,6) at(1,2)", Point{5, 6}},
        {"atom(5,6) at(1,2)", Point{1, 2}},
        {"at(1.9x,2,3)", Point{1, 2}},
        {"at(one,99999999999999999999)", Point{0, 0}},
        {"at(7", Point{7, 0}},
        {"at(", Point{0, 0}},
        {"# at(1,2) to the very end", {}},
        {"at (1,2)", {}},
        {"", {}},
    };
    for (const auto& [text, found] : cases) {
        // A point that no record has, to show that a failed search leaves the caller's value
        // alone.
        const Point before{-1, -1};
        Point point = before;
        EXPECT_EQ(LayoutFile(text).GetOnePoint("at", point), found.has_value()) << text;
        EXPECT_EQ(point, found.value_or(before)) << text;
    }
}

TEST(LayoutFile, ReadsEachKindOfRecord) {
    // Spaces vanish even inside the title. The colour values keep their lowest byte: 256 becomes
    // 0, 257 becomes 1 and -1 becomes 255.
    const LayoutFile file(R"(title(two words,Arial,20.5,100,30,right,middle,10,20,256,257,-1)
                             ok(a.png,,c.png,1,2) list(50.5,60,7,8,topbottom) areas(1,2,3,4) area(5,6,7,8))");
    TextLabelInfo label;
    ASSERT_TRUE(file.GetTextLabelInfo("title", label));
    EXPECT_EQ(label.text, "twowords");
    EXPECT_EQ(label.fontSize, 20.5f);
    EXPECT_EQ(label.align, Align::Right);
    EXPECT_EQ(label.valign, VAlign::Center);
    EXPECT_EQ(label.color, (Color{0, 1, 255}));

    GCButtonInfo button;
    ASSERT_TRUE(file.GetGCButtonInfo("ok", button));
    // An empty field keeps its place, so the picture after it is still the disabled one.
    EXPECT_EQ(button.selected, "");
    EXPECT_EQ(button.disabled, "c.png");

    TableViewInfo list;
    ASSERT_TRUE(file.GetTableViewInfo("list", list));
    EXPECT_EQ(list.size, (Size{50.5f, 60}));
    EXPECT_EQ(list.direction, ScrollView::Direction::Vertical);

    Rect area;
    ASSERT_TRUE(file.GetOneRect("area", area));
    // The rectangle of areas comes first in the text and is taken for area, unlike in the search
    // for a point.
    EXPECT_EQ(area, (Rect{{1, 2}, {3, 4}})) << "a rectangle's key may be the beginning of a name";
}

TEST(LayoutFile, CentresTheDigitsOfANumber) {
    const Screen screen;
    const auto placesOf = [](std::int64_t value, const NumberStyle& style) {
        auto* row = Node::create();
        LayoutFile::createNum({"wheel/sortnum.png", {100, 0}}, value, *row, style);
        std::vector<float> places;
        for (const auto& digit : row->children()) places.push_back(digit->position().x);
        return places;
    };
    // Four digits stand 20 apart and their middle is 100: 70 and 130 lie equally far from it.
    EXPECT_THAT(placesOf(1234, {}), testing::ElementsAre(70, 90, 110, 130));
    EXPECT_THAT(placesOf(-12, {.gap = 3, .isSigned = true}), testing::ElementsAre(73, 100, 119));
}

TEST(LayoutFile, MakesAListThatRunsTheWayOfItsRecord) {
    const Screen screen;
    const Ref<CellList> source = CellList::create({}, {40, 60});
    source->count = [] { return 10; };
    const TableViewInfo record{{100, 60}, {7, 8}, ScrollView::Direction::Horizontal};
    // With null for both of the last two arguments no list is made.
    EXPECT_FALSE(LayoutFile::createTableView(record, source.get(), nullptr, nullptr));

    TableView* list = LayoutFile::createTableView(record, source.get(), source.get(), Node::create());
    list->reloadData();
    EXPECT_EQ(list->position(), record.position);
    // Ten cells of 40 are 400 wide in a view of 100, so the list can be pushed 300 to the left.
    EXPECT_EQ(list->minOffset().x, 100 - 10 * 40);
}
