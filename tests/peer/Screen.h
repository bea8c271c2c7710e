#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "TempFolder.h"
#include "engine/Director.h"
#include "engine/Services.h"

// The running program as a player meets it, without a window: one reads what is
// shown, taps it and lets time pass. Each test has a folder of its own, and
// chance and time begin the same way in all of them.
//
//     screen.tap("设置");
//     screen.type("小明");
//     screen.until([&] { return screen.shows("保存成功"); });
class Screen {
public:
    // The folder may be one that the program has used before.
    explicit Screen(std::shared_ptr<TempFolder> folder = std::make_shared<TempFolder>());
    ~Screen();

    // What can be read within the window: texts, and words on pictures. A
    // caption may also be a part of the text.
    bool shows(std::string_view caption) const { return find(caption) != nullptr; }
    std::vector<std::string> captions() const;
    // The topmost one with this caption, or null.
    engine::Node* find(std::string_view caption) const;

    // These throw when the caption isn't shown, and tell what is.
    void tap(std::string_view caption);
    void tap(const engine::Node& node);
    void tap(engine::Point place);
    void drag(engine::Point from, engine::Point to, float seconds = 0.2f);
    void type(std::string_view text);
    void pressBack();
    int clicks = 1;  // with each tap; on a desktop many click twice

    // Time goes on in steps of a sixtieth of a second. It stands still while an
    // answer is on its way, so a slow machine sees the same as a fast one.
    void pass(float seconds);
    // Goes on until something is so; false when it doesn't happen in time.
    bool until(const std::function<bool()>& condition, float seconds = 30);

    // The servers' side: does its work in every step, and tells whether
    // something is still on its way.
    std::function<void()> peer;
    std::function<bool()> isBusy = engine::httpIsBusy;

    // A picture for people to look at; written by ./check --pictures only.
    void show(const std::string& name) const;

    const std::filesystem::path& folder() const { return folder_->path(); }
    static std::filesystem::path resources();

private:
    void step();
    void lookFirst();
    bool waitForAnswers(const std::function<bool()>& isEnough);
    std::shared_ptr<TempFolder> folder_;
    struct {
        engine::Point place;
        engine::Size window;
        double at = 0;
    } tapped_;
};
