/*
 * Builds buttons from a ground picture with a caption picture on it, and keeps a row of them by
 * name. build() makes its buttons through make(), which also serves those that stand alone. A row
 * has to be built before takeQuickTaps(), setHarmless() or rest(), which throw for a name it
 * lacks.
 */
#include "ButtonRow.h"

#include <array>
#include <string>

#include "CLanguageManager.h"

namespace {
constexpr float height = 247;
constexpr std::array<const char*, 2> grounds{"doudizhu/bn_GamePlay_OperationDUV_",
                                             "doudizhu/bn_GamePlay_Start_DUV_"};
}  // namespace

CMenuItemCombineButton* ButtonRow::make(Look look, std::string_view caption, std::function<void()> tapped,
                                        Pressed pressed) {
    const std::string ground = grounds[look];
    auto* button = CMenuItemCombineButton::create(ground + "s01.png", ground + "s01.png", ground + "s03.png",
                                                  [tapped = std::move(tapped)](auto*) { tapped(); });
    const std::string text =
        std::string(caption) + CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    // With the caption "doudizhu/bn_GamePlay_Pass_" and a language "en", the first picture is
    // "doudizhu/bn_GamePlay_Pass_en_s01.png".
    button->addStatusImg(text + "_s01.png", text + (pressed == SameCaption ? "_s01.png" : "_s02.png"),
                         text + "_s03.png");
    return button;
}

void ButtonRow::build(engine::Menu& menu, std::initializer_list<Button> buttons) {
    for (const Button& button : buttons) {
        CMenuItemCombineButton* item = make(button.look, button.caption, button.tapped);
        item->setPosition({button.x, height});
        item->setVisible(false);
        menu.add(item);
        // Names have to differ within a row: a second button of the same name would replace the
        // first here, out of reach of show().
        buttons_[button.name] = item;
    }
}

void ButtonRow::show(bool shown) {
    for (auto& [name, button] : buttons_) button->setVisible(shown);
}

void ButtonRow::setEnabled(int name, bool enabled) {
    if (const auto found = buttons_.find(name); found != buttons_.end()) found->second->setEnabled(enabled);
}
