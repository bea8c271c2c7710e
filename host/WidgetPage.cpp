/*
 * Lays out sample widgets on a single page and reports what they do in one label near the top.
 * init() makes that label before the rest, because the callbacks of the buttons, the slider and
 * the switch, and a touch on a table row, all write to it through say(). The page is also the
 * table's source and delegate: the table asks it for rows and tells it of touches.
 */
#include "WidgetPage.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/Controls.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

using namespace engine;

bool WidgetPage::init() {
    if (!Layer::init()) return false;
    place(Sprite::create("common/img_mainmenu_erji_bg.png"), {320, 568});
    heard_ = Label::create("斗地主 ♦♣♥♠ ★", "黑体", 36);
    place(heard_, {320, 1070});
    addButtons();
    addControls();
    addEditBoxes();
    addBars();

    // The page itself is the source. Of its 100 rows, each 70 high, six fit into the height of
    // 420; scrolling brings the others.
    auto* table = TableView::create(this, {600, 420});
    table->setTableDelegate(this);
    table->setPosition({20, 30});
    addChild(table);
    return true;
}

void WidgetPage::place(Node* node, Point position) {
    node->setPosition(position);
    addChild(node);
}

void WidgetPage::say(const std::string& what) { heard_->setText(what); }

void WidgetPage::addButtons() {
    const auto tapped = [this](MenuItem*) { say("确定"); };
    auto* ok = PictureItem::create("bn_Confirmation_OK.png", "", "", tapped);
    auto* off = PictureItem::create("bn_Confirmation_Cancel.png", "", "", nullptr);
    // Has no callback either, so the row also shows a button that can't be pressed.
    off->setEnabled(false);
    auto* text =
        LabelItem::create(Label::create("文字按钮", "黑体", 30), [this](MenuItem*) { say("文字按钮"); });
    auto* menu = Menu::create({ok, off, text});
    menu->alignInRow(20);
    place(menu, {320, 980});
}

void WidgetPage::addControls() {
    auto* slider = Slider::create("Games_settings_sliderTrack.png", "Games_settings_sliderProgress.png",
                                  "Games_settings_sliderThumb.png");
    slider->setValue(0.3f);
    // Rounded, not cut off: 0.299 gives 29.9 and is told as 30 %.
    slider->valueChanged = [this](float value) { say(std::to_string(std::lround(100 * value)) + " %"); };
    place(slider, {190, 890});

    auto* light = Switch::create("img_Settings_SwitchOn.png", "img_Settings_SwitchOff.png",
                                 "img_Settings_SwitchThumb.png");
    light->flipped = [this](bool on) { say(on ? "开" : "关"); };
    place(light, {500, 890});
}

void WidgetPage::addEditBoxes() {
    auto* name = EditBox::create({280, 64}, "img_shenzhoufu_pay_input_background.png");
    name->setPlaceholder("请输入昵称");
    name->setMaxLength(12);
    name->setFontColor({60, 40, 20});
    place(name, {170, 800});

    auto* password = EditBox::create({280, 64}, "img_shenzhoufu_pay_input_background.png");
    password->setMode(EditBox::Mode::Password);
    password->setPlaceholder("请输入密码");
    password->setFontColor({60, 40, 20});
    place(password, {470, 800});
}

void WidgetPage::addBars() {
    auto* bar = ProgressBar::create("Games_settings_sliderProgress.png");
    bar->setPercentage(60);
    place(bar, {170, 720});
    auto* clock = ProgressBar::create("bn_PopupWindows_Close_s01.png", ProgressBar::Kind::Radial);
    clock->setPercentage(70);
    place(clock, {370, 720});
    auto* turning = Sprite::create("bn_PopupWindows_Close_s01.png");
    // A full turn ends at the angle where it began, so the repetition shows no jump.
    turning->runAction(repeatForever(rotateBy(2, 360)));
    place(turning, {470, 720});
    place(NineSlice::create("img_RoundCornerBackground.png", {600, 200}), {320, 570});
    const char* words =
        "很长的文字会在框里自动换行，内容的高度随后量出。中文、English words 和标点都能正确断开。";
    // 60 narrower than the box behind it, so that the lines break before its edges.
    place(Label::create(words, "Arial", 28, {540, 0}, Align::Left), {320, 570});
}

// Takes a cell that is free again if the table has one, and builds one only otherwise. The text is
// set in both cases, since a used cell still carries the number of its former row. Index 0 reads
// as row 1.
TableCell* WidgetPage::tableCellAtIndex(TableView* table, int index) {
    auto* cell = table->dequeueCell();
    if (!cell) {
        cell = TableCell::create();
        auto* label = Label::create("", "Arial", 30);
        label->setPosition({300, 35});
        // The tag 1 is how the label is found again, here and in tableCellTouched().
        cell->addChild(label, 0, 1);
    }
    cell->childAs<Label>(1)->setText("第 " + std::to_string(index + 1) + " 行");
    return cell;
}

void WidgetPage::tableCellTouched(TableView*, TableCell* cell) { say(cell->childAs<Label>(1)->text()); }
