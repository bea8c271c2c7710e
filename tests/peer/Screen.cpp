/*
 * Plays the engine's Director without a window and reads its scene back as captions. Searches walk
 * the node tree in drawing order, and a tap or drag becomes touch events with steps in between. A
 * step lets `peer` work first and then moves the Director on by one frame; pass() and until()
 * repeat steps and hold time still in waitForAnswers(). Folders, settings, chance and clock are
 * shared engine state, which the constructor sets before anything else happens.
 */
#include "Screen.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "Nodes.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

using engine::Director;
using engine::Node;

namespace {

constexpr float frame = 1 / 60.0f;

// What can be read on the pictures, by their names.
const std::map<std::string, std::string>& pictureWords() {
    // Read once, at the first call, so the constructor must have set the resource root by then.
    // Without the file the table stays empty.
    static const auto words = [] {
        std::map<std::string, std::string> all;
        std::istringstream lines(engine::files::read("pictures.tsv").value_or(""));
        for (std::string line, name, width, height, text; std::getline(lines, line);) {
            std::istringstream row(line);
            // The text is the rest of the row after the third tab; a row that has none is left
            // out.
            std::getline(std::getline(std::getline(row, name, '\t'), width, '\t'), height, '\t');
            if (std::getline(row, text)) all[name] = text;
        }
        return all;
    }();
    return words;
}

std::string captionOf(const Node& node) {
    if (const auto* label = dynamic_cast<const engine::Label*>(&node)) return label->text();
    if (const auto* label = dynamic_cast<const engine::AtlasLabel*>(&node)) return label->text();
    const auto* sprite = dynamic_cast<const engine::Sprite*>(&node);
    if (!sprite) return {};
    const auto words = pictureWords().find(sprite->picture());
    return words == pictureWords().end() ? "" : words->second;
}

// Visits all that carry a caption and can be seen, in the order of drawing.
template <class Visit>
void eachShown(Node& node, const Visit& visit) {
    // An invisible node hides its whole branch, whereas one that fails the tests on opacity and
    // middle below is skipped alone, and its children are still visited.
    if (!node.isVisible()) return;
    const auto middle = node.worldBox().center();
    const engine::Rect window{{}, Director::shared().windowSize()};
    if (node.opacity() > 0 && window.contains(middle) && node.isShownAt(middle)) {
        if (const auto caption = captionOf(node); !caption.empty()) visit(node, caption);
    }
    for (const auto& child : node.children()) eachShown(*child, visit);
}

template <class Visit>
void eachShown(const Visit& visit) {
    if (auto* scene = Director::shared().scene()) eachShown(*scene, visit);
}

}  // namespace

Screen::Screen(std::shared_ptr<TempFolder> home) : folder_(std::move(home)) {
    engine::files::setResourceRoot(resources(), "doudizhuJV/", "x3");
    engine::files::setWritableFolder(folder());
    engine::Settings::shared().load(folder() / "settings");
    engine::chance::seed(1);
    engine::clock::setWallTime(1'700'000'000);
}

std::filesystem::path Screen::resources() { return RESOURCES; }

Screen::~Screen() {
    Director::shared().runScene(nullptr);
    engine::Object::endFrame();  // not a step: that would hand a late answer to a program that is gone
    engine::Settings::shared().flush().wait();  // in the background, and the folder goes now
}

std::vector<std::string> Screen::captions() const {
    std::vector<std::string> all;
    eachShown([&](const Node&, const std::string& caption) { all.push_back(caption); });
    return all;
}

Node* Screen::find(std::string_view caption) const {
    Node *whole = nullptr, *part = nullptr;
    eachShown([&](Node& node, const std::string& text) {
        // Each later match replaces the earlier one, so the topmost stays. A whole match wins even
        // if a partial one lies above it: with "OK" below "OK, go", "OK" finds the former.
        if (text == caption) whole = &node;
        if (text.find(caption) != text.npos) part = &node;
    });
    return whole ? whole : part;
}

void Screen::tap(std::string_view caption) {
    if (const auto* node = find(caption)) return tap(*node);
    std::string message = "No \"" + std::string(caption) + "\" here, only:";
    for (const auto& shown : captions()) message += " \"" + shown + '"';
    throw std::runtime_error(message);
}

void Screen::tap(const Node& node) { tap(node.worldBox().center()); }

void Screen::tap(engine::Point place) {
    constexpr double rest = 0.4;  // sooner, it would be the second click of a double one
    // Waits out what is left of the rest: a tap at 10.0 repeated at 10.1 waits 0.3 s. If more has
    // passed, the time is negative and pass() does nothing.
    if (place == tapped_.place || Director::shared().windowSize() != tapped_.window) {
        pass(static_cast<float>(tapped_.at + rest - engine::clock::now()));
    }
    lookFirst();
    tapped_.window = Director::shared().windowSize();
    drag(place, place, 0);
    tapped_.place = place;
    tapped_.at = engine::clock::now();
    for (int more = 1; more < clicks; ++more) {
        pass(0.25f);
        drag(place, place, 0);
    }
}

// At what has just come up.
void Screen::lookFirst() {
    // Waits at most a second, and the tap goes ahead even if something still ignores touches then.
    until(
        [] {
            return std::ranges::none_of(allOf<engine::Layer>(), &engine::Layer::ignoresTouches) &&
                   std::ranges::none_of(allShown<engine::MenuItem>(), &engine::MenuItem::isResting);
        },
        1);
}

void Screen::drag(engine::Point from, engine::Point to, float seconds) {
    if (seconds > 0) lookFirst();
    auto& director = Director::shared();
    director.touchBegan(from);
    step();
    // One frame has passed already with the step above, so a drag of 0.2 s makes about eleven
    // moves, each placed by the share of time gone. The loop stops short of the end, which the
    // move after it reaches exactly.
    for (float passed = frame; passed < seconds; passed += frame) {
        director.touchMoved(from + (to - from) * (passed / seconds));
        step();
    }
    if (!(from == to)) director.touchMoved(to);
    director.touchEnded(to);
    step();
}

void Screen::type(std::string_view text) {
    Director::shared().typeText(text);
    step();
}

void Screen::pressBack() {
    Director::shared().backKey();
    step();
}

void Screen::step() {
    if (peer) peer();
    Director::shared().step(frame);
}

// Only the web has a thread of its own. What is written to a socket on the
// loopback is at its other end when the call returns.
bool Screen::waitForAnswers(const std::function<bool()>& isEnough) {
    using namespace std::chrono;
    // Measured on the real clock, since the steps of zero seconds below leave the engine's own
    // clock where it is.
    const auto patience = steady_clock::now() + 60s;
    while (isBusy() && !isEnough()) {
        if (steady_clock::now() > patience) return false;
        if (peer) peer();
        Director::shared().step(0);
        std::this_thread::sleep_for(200us);
    }
    return true;
}

void Screen::pass(float seconds) {
    // Half a frame less keeps rounding errors from adding a step: 0.25 s ends after 14.5 frames,
    // which makes 15 steps.
    const double end = engine::clock::now() + seconds - frame / 2;
    while (engine::clock::now() < end) {
        if (peer && !waitForAnswers([] { return false; })) throw std::runtime_error("The web doesn't answer");
        step();
    }
}

bool Screen::until(const std::function<bool()>& condition, float seconds) {
    const double end = engine::clock::now() + seconds;
    bool isSo = false;
    // Remembers that the condition held once, even in the middle of waiting, so a state that is
    // gone again by the next look still counts.
    const auto look = [&] { return isSo = isSo || condition(); };
    while (waitForAnswers(look) && !look() && engine::clock::now() <= end) step();
    return isSo;
}

void Screen::show(const std::string& name) const {
    if (const char* pictures = std::getenv("PICTURES")) {
        Director::shared().savePicture(std::filesystem::path(pictures) / (name + ".png"));
    }
}
