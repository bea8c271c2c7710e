/*
 * Draws small scenes into a picture in memory and looks at its pixels, or at the sizes that nodes
 * report. The fixture builds a temporary resource folder, in which the tests paint their own
 * pictures, and a software renderer on the window's surface. Tests of content call drawn(), which
 * paints the whole scene anew. Tests of what has changed call canvas.update() themselves and read
 * the places it returns. Scene heights count from below and pixel rows from above, so a node at
 * height 540 is at row 100.
 */
#include <algorithm>
#include <fstream>

#include "Picture.h"
#include "Stage.h"
#include "TempFolder.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace {

using namespace engine;

// Alpha stands first, then red, green and blue. The empty window is opaque black, so black things
// can't be told from nothing.
constexpr Uint32 red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, yellow = 0xFFFFFF00,
                 nothing = 0xFF000000;

// Draws into a window of 1136 x 640 pixels, one for each design unit.
struct DrawingTest : Stage {
    TempFolder folder;
    // The renderer draws into this surface, so the window has to be declared before it and thereby
    // destroyed after it. The canvas comes last for the same reason.
    Picture window{1136, 640, [](int, int) { return nothing; }};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(window.surface()), SDL_DestroyRenderer};
    Canvas canvas{renderer};

    DrawingTest() {
        files::setResourceRoot(folder.path(), "game", "screens");
        std::filesystem::create_directories(folder.path() / "game/screens");
    }
    std::filesystem::path file(const std::string& name) const {
        return folder.path() / "game/screens" / name;
    }

    // A picture of 20 x 10 units with another colour in each quarter:
    //   red   green
    //   blue  yellow
    void saveQuarters(const std::string& name) const {
        // Files have two pixels for each unit, so 40 x 20 pixels become 20 x 10 units.
        Picture(40, 20, [](int x, int y) {
            return y < 10 ? x < 20 ? red : green : x < 20 ? blue : yellow;
        }).save(file(name));
    }
    // The picture returned is always the same one, so a reference from an earlier call shows the
    // latest drawing.
    const Picture& drawn() {
        // Without this, update() could leave out what it has drawn before.
        canvas.forget();
        canvas.update(*scene, director.windowSize(), window.width(), window.height());
        // SDL collects its drawing commands, so the pixels are complete only after a flush.
        SDL_RenderFlush(renderer.get());
        return window;
    }
    // What is seen around a node: its upper left, upper right, lower left and
    // lower right quarter, and whether nothing spills over its edges.
    Events quarters(const Node& node) {
        const Picture& picture = drawn();
        const Rect box = node.worldBox();
        // Takes the outermost pixels inside the box. One of 20 x 10 around 100|100 covers the
        // columns 90 to 109 and the rows 535 to 544.
        const int left = static_cast<int>(box.left()), right = static_cast<int>(box.right()) - 1;
        const int top = 640 - static_cast<int>(box.top()), bottom = 639 - static_cast<int>(box.bottom());
        Events colors;
        for (const auto& [x, y] : {std::pair(left, top), {right, top}, {left, bottom}, {right, bottom}}) {
            const Uint32 color = picture.at(x, y);
            colors.push_back(color == red      ? "red"
                             : color == green  ? "green"
                             : color == blue   ? "blue"
                             : color == yellow ? "yellow"
                                               : "other");
        }
        // One pixel wider on each side than the box. With exactly 20 * 10 coloured pixels in it,
        // there is neither a hole inside nor a spill outside.
        const SDL_Rect frame{left - 1, top - 1, right - left + 3, bottom - top + 3};
        const int seen = picture.count(frame, [](Uint32 color) { return color != nothing; });
        EXPECT_EQ(seen, (right - left + 1) * (bottom - top + 1));
        return colors;
    }
};

TEST_F(DrawingTest, UprightAndQuarterTurnedPicturesAreExact) {
    saveQuarters("quarters.png");
    auto* sprite = Sprite::create("quarters.png");
    EXPECT_EQ(sprite->contentSize(), (Size{20, 10}));
    sprite->setPosition({100, 100});
    scene->addChild(sprite);
    EXPECT_EQ(quarters(*sprite), (Events{"red", "green", "blue", "yellow"}));
    sprite->setRotation(180);
    EXPECT_EQ(quarters(*sprite), (Events{"yellow", "blue", "green", "red"}));
    sprite->setRotation(0);
    sprite->setFlipped(true, false);
    EXPECT_EQ(quarters(*sprite), (Events{"green", "red", "yellow", "blue"}));
    sprite->setFlipped(false, false);
    sprite->setPosition({100, 105});
    sprite->setRotation(90);
    // Positive angles turn clockwise: red goes from the upper left to the upper right.
    EXPECT_EQ(quarters(*sprite), (Events{"blue", "red", "yellow", "green"}));
    sprite->setRotation(-90);
    EXPECT_EQ(quarters(*sprite), (Events{"green", "yellow", "red", "blue"}));
}

TEST_F(DrawingTest, TiltedPicturesStandOnTheirCorner) {
    saveQuarters("quarters.png");
    auto* sprite = Sprite::create("quarters.png");
    sprite->setPosition({100, 540});
    // Makes a square of 40 x 40 out of 20 x 10. Turned by 45 degrees, it stands on a corner with
    // red on top and reaches about 28 pixels each way from 100|100.
    sprite->setScale(2, 4);
    sprite->setRotation(45);
    scene->addChild(sprite);
    const Picture& picture = drawn();
    EXPECT_EQ(picture.at(100, 85), red);
    EXPECT_EQ(picture.at(115, 100), green);
    EXPECT_EQ(picture.at(100, 115), yellow);
    EXPECT_EQ(picture.at(85, 100), blue);
    const auto bright = [](Uint32 color) { return (color & 0x808080) != 0; };  // more than a soft edge
    // The turned square keeps its area of 1600 pixels, give or take some along the edges.
    EXPECT_NEAR(picture.count({60, 60, 80, 80}, bright), 40 * 40, 60);

    sprite->setRotation(225);  // in the same box as before
    EXPECT_EQ(drawn().at(100, 85), yellow);
}

TEST_F(DrawingTest, ATiltedPartIsSmoothAndShowsNothingOfTheRest) {
    saveQuarters("quarters.png");
    // The part is given in units and counted from the lower left, so this is the yellow quarter.
    // Scaling then makes 40 x 40 of it.
    auto* sprite = Sprite::create("quarters.png", {{10, 0}, {10, 5}});
    sprite->setPosition({100, 540});
    sprite->setScale(4, 8);
    sprite->setRotation(45);
    scene->addChild(sprite);
    const Picture& picture = drawn();
    EXPECT_EQ(picture.at(100, 100), yellow);
    // Yellow faded into black keeps red equal to green and has no blue. Any trace of the
    // neighbouring quarters breaks that.
    const auto isForeign = [](Uint32 color) {
        return (color >> 16 & 255) != (color >> 8 & 255) || (color & 255);
    };
    const auto isEdge = [](Uint32 color) { return color != yellow && color != nothing; };
    EXPECT_EQ(picture.count({60, 60, 80, 80}, isForeign), 0);
    // The outline is 160 pixels long, so a smooth edge gives well over a hundred mixed pixels.
    EXPECT_GT(picture.count({60, 60, 80, 80}, isEdge), 100);
}

TEST_F(DrawingTest, NineSlicesLeaveNoHolesAndKeepTheirCorners) {
    // A red frame of 5 units around a green middle.
    Picture(40, 40, [](int x, int y) {
        return x < 10 || y < 10 || x >= 30 || y >= 30 ? red : green;
    }).save(file("frame.png"));
    struct Case {
        Size size;
        int corner;
    };
    // The last size has no room for two corners of 5 units, so they shrink to 4 and leave no
    // middle.
    for (const auto& [size, corner] : {Case{{61, 33}, 5}, Case{{20, 20}, 5}, Case{{8, 8}, 4}}) {
        auto* slices = NineSlice::create("frame.png", size, {{5, 5}, {10, 10}});
        // An uneven place, where slices that are rounded one by one could leave gaps or overlap.
        slices->setPosition({300.3f, 200.6f});
        scene->addChild(slices);
        const Picture& picture = drawn();
        const int area = picture.count({250, 400, 100, 80}, [](Uint32 color) { return color != nothing; });
        const int middle = picture.count({250, 400, 100, 80}, [](Uint32 color) { return color == green; });
        const int width = static_cast<int>(size.width), height = static_cast<int>(size.height);
        EXPECT_EQ(area, width * height);
        // Along the seams green may mix with red, so the middle has some play: 51 * 23 = 1173,
        // give or take 94, for the first size. The whole area has none.
        EXPECT_NEAR(middle, (width - 2 * corner) * (height - 2 * corner), width + height);
        slices->setPicture("another.png");
        EXPECT_EQ(slices->contentSize(), size);
        slices->removeFromParent();
    }
}

TEST_F(DrawingTest, MissingAndBrokenPicturesHaveAStandIn) {
    // The list gives a picture without a file its size; a name that isn't listed gets 100 x 100.
    std::ofstream(file("pictures.tsv")) << "lobby/button.png\t120\t44\n";
    std::ofstream(file("broken.png")) << "no picture at all";
    saveQuarters("whole.png");
    std::filesystem::copy(file("whole.png"), file("cut.png"));
    // A PNG tells its size within the first 24 bytes, so the cut file still counts as a picture of
    // 20 x 10.
    std::filesystem::resize_file(file("cut.png"), 60);
    // Starts like a PNG, but what follows makes no sensible size, so it must be treated like a
    // broken file.
    std::ofstream(file("huge.png")) << "\x89PNG\r\n\x1a\n" << std::string(16, '\x7f');

    struct Case {
        const char* name;
        Size size;
        bool exists;
    };
    const Case cases[] = {{"lobby/button.png", {120, 44}, false},
                          {"unlisted.png", {100, 100}, false},
                          {"broken.png", {100, 100}, false},
                          {"cut.png", {20, 10}, true},
                          {"huge.png", {100, 100}, false},
                          {"whole.png", {20, 10}, true},
                          {"", {100, 100}, false}};
    for (const auto& [name, size, exists] : cases) {
        SCOPED_TRACE(name);
        EXPECT_EQ(pictureExists(name), exists);
        auto* sprite = Sprite::create(name);
        EXPECT_EQ(sprite->contentSize(), size);
        sprite->setPosition({500, 300});
        scene->addChild(sprite);
        // The middle of the sprite. Whatever is wrong with the file, something has to be seen
        // there.
        EXPECT_NE(drawn().at(500, 340), nothing);
        sprite->removeFromParent();
    }
}

TEST_F(DrawingTest, ContentDecidesTheFormatAndDownloadsMayBeReplaced) {
    saveQuarters("photo.jpg");
    const std::string photo = file("photo.jpg").string();
    EXPECT_EQ(pictureSize(photo), (Size{20, 10}));
    Picture(60, 60, [](int, int) { return blue; }).save(file("photo.jpg"));
    // Both files are saved within moments and might carry the same time. An hour ahead makes the
    // second one surely look newer.
    std::filesystem::last_write_time(photo,
                                     std::filesystem::file_time_type::clock::now() + std::chrono::hours(1));
    EXPECT_EQ(pictureSize(photo), (Size{30, 30}));
}

TEST_F(DrawingTest, PicturesThatNobodyShowsAreForgottenInTheBackground) {
    const auto sizes = [] { return std::pair(pictureSize("shown.png"), pictureSize("unused.png")); };
    saveQuarters("shown.png");
    saveQuarters("unused.png");
    scene->addChild(Sprite::create("shown.png"));
    EXPECT_EQ(sizes(), std::pair(Size{20, 10}, Size{20, 10}));
    for (const char* name : {"shown.png", "unused.png"})
        Picture(60, 60, [](int, int) { return blue; }).save(file(name));
    // Both files have been replaced, but the sizes known so far still hold.
    EXPECT_EQ(sizes(), std::pair(Size{20, 10}, Size{20, 10}));
    director.enterBackground();
    director.enterForeground();
    // The sprite in the scene keeps its picture. The unused one was dropped and is read again from
    // the new file, with 60 pixels as 30 units.
    EXPECT_EQ(sizes(), std::pair(Size{20, 10}, Size{30, 30}));
}

TEST_F(DrawingTest, ProgressFillsFromTheLeftOrClockwiseFromTheTop) {
    Picture(40, 40, [](int, int) { return red; }).save(file("bar.png"));
    // Shows a bar for one drawing and counts its red pixels within a part of the window. The bar
    // is removed again, so that the next call starts with an empty scene.
    const auto filled = [&](ProgressBar::Kind kind, float percentage, SDL_Rect part, float rotation = 0) {
        auto* bar = ProgressBar::create("bar.png", kind);
        bar->setPosition({110, 530});  // the pixels from 100|100 to 120|120
        bar->setPercentage(percentage);
        bar->setRotation(rotation);
        scene->addChild(bar);
        const int pixels = drawn().count(part, [](Uint32 color) { return color == red; });
        bar->removeFromParent();
        return pixels;
    };
    using enum ProgressBar::Kind;
    const SDL_Rect all{90, 90, 40, 40}, left{90, 90, 20, 40}, upperRight{110, 90, 20, 20};
    // Percentages are kept between 0 and 100: 150 fills all 20 * 20 pixels, and -5 fills none.
    EXPECT_EQ(filled(Bar, 150, all), 400);
    EXPECT_EQ(filled(Bar, -5, all), 0);
    // The same 200 pixels in the left half as in the whole prove that nothing is filled on the
    // right.
    EXPECT_EQ(filled(Bar, 50, left), 200);
    EXPECT_EQ(filled(Bar, 50, all), 200);
    // 3 percent of 20 is 0.6, which still shows one full column of 20 pixels.
    EXPECT_EQ(filled(Bar, 3, all), 20);  // less than a pixel of the picture
    // A quarter of the circle is the upper right square of 10 x 10. Slanted edges blur, so the
    // radial counts have some play.
    EXPECT_NEAR(filled(Radial, 25, upperRight), 100, 15);
    EXPECT_NEAR(filled(Radial, 25, all), 100, 15);
    EXPECT_NEAR(filled(Radial, 75, all), 300, 15);
    EXPECT_NEAR(filled(Radial, 75, all, -0.1f), 300, 15);  // its triangles nearly lie straight
}

TEST_F(DrawingTest, ClipsInsideClipsCutFurtherAndHiddenNodesAreNotDrawn) {
    auto* outer = ClipNode::create({100, 100});
    auto* inner = ClipNode::create({100, 100});
    outer->setPosition({100, 100});
    inner->setPosition({60, -20});
    outer->addChild(inner);
    inner->addChild(ColorLayer::create({255, 0, 0}, 255));
    scene->addChild(outer);
    const auto seen = [&] {
        return drawn().count({0, 0, 1136, 640}, [](Uint32 color) { return color == red; });
    };
    // The outer clip spans 100 to 200 both ways. The inner one spans 160 to 260 across and 80 to
    // 180 upwards, which leaves 40 x 80 in common.
    EXPECT_EQ(seen(), 40 * 80);
    outer->setPosition({-500, 0});
    EXPECT_EQ(seen(), 0);
    outer->setPosition({100, 100});
    outer->setVisible(false);
    EXPECT_EQ(seen(), 0);
}

TEST_F(DrawingTest, ColourAndOpacityAreANodesOwn) {
    Picture(20, 20, [](int, int) { return 0xFFFFFFFF; }).save(file("white.png"));
    Picture(20, 20, [](int, int) { return 0x80FFFFFF; }).save(file("glass.png"));
    auto* parent = Sprite::create("white.png");
    auto* child = Sprite::create("white.png");
    parent->setPosition({100, 540});
    parent->setColor({255, 0, 0});
    parent->setOpacity(128);
    // Counted from the parent's lower left corner at 95|535, so the child is drawn around the
    // pixel 145|100.
    child->setPosition({50, 5});
    parent->addChild(child);
    scene->addChild(parent);
    auto* glass = Sprite::create("glass.png");
    glass->setPosition({200, 540});
    scene->addChild(glass);
    const Picture& picture = drawn();
    EXPECT_NEAR(static_cast<int>(picture.at(100, 100) >> 16 & 255), 128, 2);
    EXPECT_NEAR(static_cast<int>(picture.at(200, 100) & 255), 128, 2);
    EXPECT_EQ(picture.at(100, 100) & 0xFFFF, 0u);
    // The child stays pure white: it takes neither the red nor the opacity of its parent.
    EXPECT_EQ(picture.at(145, 100), 0xFFFFFFFF);

    scene->addChild(ColorLayer::create(black, 128));
    // Black at 128 of 255 leaves 255 - 128 = 127 of the white.
    EXPECT_NEAR(static_cast<int>(drawn().at(145, 100) & 255), 127, 2);
}

TEST_F(DrawingTest, PicturesLoadAheadWithACallForEach) {
    saveQuarters("a.png");
    saveQuarters("b.png");
    drawn();
    // In no scene, so the Ref alone keeps it alive until its calls have come.
    Ref<Node> target = Node::create();
    loadPictures({"a.png", "missing.png", "b.png"}, target,
                 [&](const std::string& name) { events.push_back(name); });
    loadPictures({"a.png"}, Node::create(), note("nobody waits for this"));
    // Releases the second target, which nobody holds, so its call must be left out.
    Object::endFrame();
    // Files are loaded beside this thread and the calls are made in step(), so it keeps stepping,
    // for at least 20 seconds before it gives up.
    for (int i = 0; i < 20'000 && events.size() < 3; ++i) {
        SDL_Delay(1);
        director.step(0);
    }
    // Gives a call too many the time to show up before the list is compared.
    SDL_Delay(20);
    director.step(0);
    // Calls come in the order of the request, and also for a picture that doesn't exist, so
    // whoever counts them gets to the end.
    EXPECT_EQ(events, (Events{"a.png", "missing.png", "b.png"}));
}

// ---- Texts

TEST_F(DrawingTest, LabelKnowsItsSizeAtOnce) {
    auto* label = Label::create("你好", "Arial", 20);
    EXPECT_NEAR(label->contentSize().width, 40, 2);
    const float line = label->contentSize().height;
    EXPECT_NEAR(line, 25, 1);

    // The empty line counts for the height, and the longest line, with four characters of 20, sets
    // the width.
    label->setText("你好\n\n你好你好");
    EXPECT_NEAR(label->contentSize().width, 80, 2);
    EXPECT_NEAR(label->contentSize().height, 3 * line, 2);
    label->setFont("Arial", 10);
    EXPECT_NEAR(label->contentSize().width, 40, 2);

    // An unknown name falls back to another font instead of showing nothing.
    label->setFont("no such font", 20);
    label->setText("这是一个很长的句子。And some longwords");
    // A height of 0 means that it follows from the text, while the width is fixed. Five characters
    // of 20 fit into 102.
    label->setBox({102, 0});
    EXPECT_EQ(label->contentSize().width, 102);
    EXPECT_NEAR(label->contentSize().height, 4 * line, 3) << "这是一个很 / 长的句子。 / And some / longwords";
    label->setBox({102, 300});
    EXPECT_EQ(label->contentSize(), (Size{102, 300}));
    label->setBox({});
    label->setText("");
    EXPECT_EQ(label->contentSize(), (Size{}));
}

TEST_F(DrawingTest, EveryFontHasChineseAndTheSuits) {
    // A character that a font lacks looks like all others that it lacks.
    for (const char* font : {"Arial", "黑体", "Marker Felt", ""}) {
        std::vector<int> inks;
        for (const char* character : {"斗", "地", "♠", "♥", "♣", "♦", "★", "A"}) {
            auto* label = Label::create(character, font, 40);
            label->setPosition({100, 540});
            scene->addChild(label);
            int ink = 0, place = 0;
            drawn().count({70, 70, 60, 60}, [&](Uint32 color) {
                // Makes a fingerprint of the character. The weight changes from pixel to pixel, so
                // two shapes with equally much ink still differ. count() only serves to visit the
                // pixels.
                ink += static_cast<int>(color & 255) * (++place % 97);
                return true;
            });
            label->removeFromParent();
            EXPECT_GT(ink, 0) << font << " " << character;
            // Two equal fingerprints would mean that the font drew its sign for unknown characters
            // twice.
            EXPECT_EQ(std::ranges::count(inks, ink), 0) << font << " " << character;
            inks.push_back(ink);
        }
    }
}

TEST_F(DrawingTest, TextStandsWhereItsBoxTells) {
    struct Case {
        Align align;
        VAlign valign;
        SDL_Rect where;
    };
    // A box of 200 x 100 around the pixel 300|300.
    const Case cases[] = {{Align::Left, VAlign::Top, {200, 250, 40, 30}},
                          {Align::Center, VAlign::Center, {280, 285, 40, 30}},
                          {Align::Right, VAlign::Bottom, {360, 320, 40, 30}}};
    for (const auto& [align, valign, where] : cases) {
        auto* label = Label::create("中", "Arial", 20, {200, 100}, align, valign);
        // Puts the box on the columns 200 to 400 and the rows 250 to 350.
        label->setPosition({300, 340});
        scene->addChild(label);
        const Picture& picture = drawn();
        const auto ink = [](Uint32 color) { return color != nothing; };
        EXPECT_GT(picture.count(where, ink), 20);
        // The larger area holds no more ink than the expected corner, so nothing lies anywhere
        // else.
        EXPECT_EQ(picture.count(where, ink), picture.count({150, 200, 300, 200}, ink));
        label->removeFromParent();
    }
}

TEST_F(DrawingTest, LabelShowsOnlyTheBeginningOfAnEndlessText) {
    // The width is fixed, so the height tells how many lines of the text were kept.
    const auto heightOf = [](const std::string& piece, int times) {
        std::string text;
        for (int i = 0; i < times; ++i) text += piece;
        return Label::create(text, "Arial", 20, {600, 0})->contentSize().height;
    };
    // Covers long words, words to break between, Chinese, empty lines and a byte that isn't valid
    // UTF-8.
    for (const std::string piece : {"w", "two words ", "地主", "\n", "\x80"}) {
        EXPECT_EQ(heightOf(piece, 9'000), heightOf(piece, 200'000)) << piece;
    }
    // Thirty characters fill a line, however many pieces were measured for it.
    EXPECT_EQ(heightOf("地", 300), heightOf("地\n", 9));
}

TEST_F(DrawingTest, AFrameChangesWithAllThatCanBeSeenAndNothingElse) {
    saveQuarters("a.png");
    saveQuarters("b.png");
    auto* sprite = Sprite::create("a.png");
    auto* label = Label::create("1", "Arial", 20);
    auto* bar = ProgressBar::create("a.png", ProgressBar::Kind::Radial);
    auto* ground = ColorLayer::create({1, 2, 3}, 255);
    for (Node* node : std::initializer_list<Node*>{ground, sprite, label, bar}) scene->addChild(node);
    bar->setPercentage(10);

    // Made one after the other without setting anything back. The last one hides the sprite, which
    // the end of the test relies on.
    const std::function<void()> changes[] = {
        [&] { sprite->setPosition({1, 0}); }, [&] { sprite->setPicture("b.png"); },
        [&] { sprite->setOpacity(100); },     [&] { sprite->setColor({9, 9, 9}); },
        [&] { label->setText("2"); },         [&] { bar->setPercentage(11); },
        [&] { ground->setOpacity(100); },     [&] { sprite->setVisible(false); },
    };
    // Goes to the canvas directly, since drawn() would make it forget the frame to compare with.
    const auto isChanged = [&] {
        return !canvas.update(*scene, director.windowSize(), window.width(), window.height()).empty();
    };
    EXPECT_TRUE(isChanged());
    for (const auto& change : changes) {
        change();
        EXPECT_TRUE(isChanged()) << &change - changes;
    }
    // The sprite is hidden by now, so moving it, like mere time passing, must not cause a new
    // drawing.
    sprite->setPosition({50, 50});
    frames(3);
    EXPECT_FALSE(isChanged());
}

TEST_F(DrawingTest, WhatMovesUnderAStretchedPictureIsDrawnAlone) {
    saveQuarters("a.png");
    auto* moving = Sprite::create("a.png");
    // Covers the whole window, so redrawing all of a touched node would mean every pixel.
    auto* above = NineSlice::create("a.png", director.windowSize());
    above->setPosition({568, 320});
    scene->addChild(moving);
    scene->addChild(above);
    // Gives the canvas a first frame, against which the next update finds only the move.
    drawn();
    moving->setPosition({300, 300});
    const auto changes = canvas.update(*scene, director.windowSize(), window.width(), window.height());
    EXPECT_FALSE(changes.empty());
    // Each place stays below 10,000 of the window's 727,040 pixels.
    for (const SDL_Rect& place : changes) EXPECT_LT(place.w * place.h, 100 * 100);
}

TEST_F(DrawingTest, AtlasLabelShowsCellsOfItsStrip) {
    Picture(40, 20, [](int x, int) { return x < 20 ? red : blue; }).save(file("digits.png"));
    // The strip is 20 units wide and has two cells of 10: red for '0' and blue for '1'.
    auto* label = AtlasLabel::create("101", "digits.png", 10, 10, '0');
    label->setPosition({100, 540});
    scene->addChild(label);
    const Picture& picture = drawn();
    EXPECT_EQ(label->contentSize(), (Size{30, 10}));
    EXPECT_EQ((Events{std::to_string(picture.at(90, 100)), std::to_string(picture.at(100, 100)),
                      std::to_string(picture.at(110, 100))}),
              (Events{std::to_string(blue), std::to_string(red), std::to_string(blue)}));
    // '?' comes 15 characters after '0', far behind the last cell, and must leave a gap.
    label->setText("?");
    EXPECT_EQ(drawn().at(100, 100), nothing);
}

}  // namespace
