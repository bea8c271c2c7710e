/*
 * Builds a page from the engine's widgets, with pictures that it generates itself, lets it run for
 * a while, taps it and saves it to a file. How the widgets look is left to the eye: the checks
 * cover only that saving works, that the picture has the size of the window and that an impossible
 * path is reported. The resource root has to point to the temporary folder before widgets look up
 * their pictures by name.
 */
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Picture.h"
#include "Stage.h"
#include "TempFolder.h"
#include "engine/Action.h"
#include "engine/Controls.h"
#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Services.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"

namespace {

using namespace engine;

// Being a node too, it can be added to the scene, which holds it beside the table that asks it for
// cells.
struct Rows : Node, TableViewSource {
    int numberOfCellsInTableView(TableView*) override { return 20; }
    Size cellSizeForTable(TableView*) override { return {260, 40}; }
    TableCell* tableCellAtIndex(TableView*, int index) override {
        auto* cell = TableCell::create();
        // Rows are counted from 0 but shown from 1, so the last of the 20 reads 20.
        auto* label = Label::create("第 " + std::to_string(index + 1) + " 行", "Arial", 20);
        label->setPosition({130, 20});
        cell->addChild(label);
        return cell;
    }
};

// One page with everything that screens are built from, to look at:
// ./check --pictures writes it as "engine widgets.png".
struct WidgetPage : Stage {
    TempFolder folder;

    WidgetPage() {
        files::setResourceRoot(folder.path(), "", "");
        plate("red", 80, 44, 0xC84632, 10);
        plate("green", 80, 44, 0x3C9650, 10);
        plate("grey", 80, 44, 0x788090, 10);
        plate("panel", 60, 60, 0x1F3A4D, 14);
        plate("field", 40, 36, 0xF0EBDC, 8);
        plate("track", 200, 12, 0x50606E, 6);
        plate("fill", 200, 12, 0xF0B432, 6);
        plate("knob", 30, 30, 0xFAFAFA, 15);
        plate("card", 70, 96, 0xFFFDF5, 8);
        plate("spark", 10, 10, 0xFFDC50, 5);
        scene->addChild(ColorLayer::create({22, 84, 70}, 255));
    }

    // A rounded plate, lighter at its top, with a soft edge.
    void plate(const std::string& name, int width, int height, Uint32 color, float radius) const {
        // Drawn at twice the given measures: the red plate of 80 x 44 becomes 160 x 88 pixels, its
        // corners of 10 become 20.
        const int wide = width * 2, high = height * 2;
        Picture(wide, high, [=](int x, int y) {
            const float r = radius * 2;
            // How far the middle of the pixel lies inside the left or right corner zone, 0 between
            // them. With r = 20 and 160 pixels across, x = 0 and x = 159 both give 19.5, so the
            // sides are alike.
            const float dx = std::max({r - static_cast<float>(x) - 0.5f,
                                       static_cast<float>(x) + 0.5f - static_cast<float>(wide) + r, 0.0f});
            const float dy = std::max({r - static_cast<float>(y) - 0.5f,
                                       static_cast<float>(y) + 0.5f - static_cast<float>(high) + r, 0.0f});
            // Fades over about one pixel along the rounding. Halfway down the left edge 20 - 19.5
            // + 0.5 gives 1, full cover; at the very corner the distance is about 27.6, which is
            // clamped to 0.
            const float cover = std::clamp(r - std::hypot(dx, dy) + 0.5f, 0.0f, 1.0f);
            const float light = 1.12f - 0.24f * static_cast<float>(y) / static_cast<float>(high);
            // Brightens one channel and puts it back in its place. The cap is needed: 0xFA * 1.12
            // is 280, which would spill into the channel above.
            const auto part = [&](int shift) {
                return static_cast<Uint32>(std::min(static_cast<float>(color >> shift & 255) * light, 255.0f))
                       << shift;
            };
            return static_cast<Uint32>(cover * 255) << 24 | part(16) | part(8) | part(0);
        }).save(folder / name);
    }

    // Returns the node in its own type, so that calls of its class can follow in the same
    // expression.
    template <class T>
    T* add(T* node, float x, float y) {
        node->setPosition({x, y});
        scene->addChild(node);
        return node;
    }
    Label* text(const std::string& words, float x, float y, float size = 18, Color color = white) {
        auto* label = add(Label::create(words, "Arial", size), x, y);
        label->setColor(color);
        return label;
    }
};

TEST_F(WidgetPage, ShowsEverything) {
    text("斗地主 ♠♥♣♦ ★", 568, 600, 36, {255, 220, 120});

    auto* off = PictureItem::create("green", "red", "", nullptr);
    off->setEnabled(false);
    auto* held = PictureItem::create("green", "", "", nullptr);
    // Shows the pressed look without a touch.
    held->selected();
    auto* menu = Menu::create({PictureItem::create("green", "red", "", note("button")), held, off,
                               LabelItem::create(Label::create("文字按钮", "Arial", 22), nullptr)});
    menu->alignInRow(20);
    add(menu, 230, 530);

    add(NineSlice::create("panel", {300, 150}), 180, 400);
    auto* words = Label::create("自动换行的文字：春眠不觉晓，处处闻啼鸟。 Latin words stay whole.", "黑体",
                                18, {270, 130}, Align::Left, VAlign::Center);
    add(words, 180, 400);

    for (int i = 0; i < 5; ++i) {
        auto* card = add(Sprite::create("card"), 400 + static_cast<float>(i) * 34, 400);
        // Fans the five cards out from -16 to 16 degrees, the middle one upright.
        card->setRotation(static_cast<float>(i - 2) * 8);
        auto* rank = Label::create(std::string(1, "34567"[i]), "Arial", 26);
        rank->setPosition({14, 78});
        rank->setColor({200, 40, 40});
        card->addChild(rank);
    }
    add(Sprite::create("card"), 640, 400)->setRotation(90);
    // No plate has this name, so the page also shows how a missing picture is drawn.
    add(Sprite::create("not drawn yet"), 740, 400);

    add(ProgressBar::create("fill"), 140, 280)->setPercentage(60);
    add(ProgressBar::create("card", ProgressBar::Kind::Radial), 300, 270)->setPercentage(70);
    add(Slider::create("track", "fill", "knob"), 140, 230)->setValue(0.4f);
    add(Switch::create("green", "grey", "knob"), 60, 170)->setOn(true);
    add(Switch::create("green", "grey", "knob"), 160, 170);

    auto* box = add(EditBox::create({260, 40}, "field"), 500, 270);
    box->setFontColor({40, 40, 40});
    box->setText("输入的文字");
    auto* empty = add(EditBox::create({260, 40}, "field"), 500, 215);
    empty->setPlaceholder("请输入昵称");

    add(NineSlice::create("panel", {280, 220}), 970, 330);
    auto* rows = add(new Rows, 0, 0);
    auto* table = TableView::create(rows, {260, 200});
    add(table, 840, 230);
    // The view is 200 high and a row 40, so about five of the 20 rows fit at once.
    table->reloadData();

    auto* clip = ClipNode::create({120, 50});
    auto* cut = Sprite::create("panel");
    // Enlarged to reach beyond the clip of 120 x 50, so that there is something to cut off.
    cut->setScale(3);
    clip->addChild(cut);
    add(clip, 380, 110);
    text("剪裁", 440, 90, 14);

    Particles::Kind sparks{.picture = "spark", .gravity = -100};
    sparks.duration = -1;
    add(Particles::create(sparks), 700, 120);

    auto* runner = add(Sprite::create("card"), 880, 100);
    runner->runAction(together({moveTo(2, {1060, 100}), turnAround(2, 0, 120), fadeTo(2, 120)}));

    // One second here and the half second in tap() leave the runner's actions of two seconds
    // unfinished, so the picture catches them midway.
    frames(60);
    tap({46, 530});
    const char* pictures = std::getenv("PICTURES");
    // Without PICTURES the file goes into a folder that doesn't exist yet, so saving has to create
    // it.
    const std::filesystem::path file =
        pictures ? std::filesystem::path(pictures) / "engine widgets.png" : folder / "new folder/page.png";
    ASSERT_TRUE(director.savePicture(file));
    const Picture page(file);
    EXPECT_EQ(page.width(), 1136);
    EXPECT_EQ(page.height(), 640);
    // /dev/null is no folder, so nothing can be created beneath it and the failure must be
    // returned.
    EXPECT_FALSE(director.savePicture("/dev/null/nowhere.png"));
}

}  // namespace
