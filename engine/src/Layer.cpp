/*
 * Gives layers their size, a short deafness to touches and the back key. Layers that want the key
 * stand in one list of weak references, which is also what tells whether a layer has it enabled.
 * When the key comes, the scene is searched from the front and one layer gets it.
 */
#include "engine/Layer.h"

#include <algorithm>
#include <ranges>

#include "Input.h"
#include "engine/Canvas.h"
#include "engine/Director.h"
#include "engine/Services.h"

namespace engine {
namespace {

constexpr double firstMoments = 0.3;  // seconds

// Layers that want the back key.
std::vector<Weak<Layer>> keyLayers;

// Of those the one that is drawn last.
Layer* topmostWithKey(Node& node) {
    auto* own = dynamic_cast<Layer*>(&node);
    if (own && !own->isKeypadEnabled()) own = nullptr;
    for (const auto& child : node.children() | std::views::reverse) {
        // A layer is drawn after its children below zero and before the others. With children at
        // -1 and 2, the one at 2 is searched first, then the layer itself wins. This needs
        // children() to be in drawing order.
        if (own && child->z() < 0) break;
        if (Layer* found = topmostWithKey(*child)) return found;
    }
    return own;
}

}  // namespace

Layer* Layer::create() { return make<Layer>(); }

bool Layer::init() {
    setAnchor({0.5f, 0.5f});
    setAnchorUsed(false);
    setContentSize(Director::shared().windowSize());
    return true;
}

void Layer::ignoreFirstTouches() { touchesCountFrom_ = clock::now() + firstMoments; }
bool Layer::ignoresTouches() const { return clock::now() < touchesCountFrom_; }

void Layer::setKeypadEnabled(bool enabled) {
    if (enabled == isKeypadEnabled()) return;
    if (enabled) {
        keyLayers.emplace_back(this);
    } else {
        input::endKey(*this);
    }
}

bool Layer::isKeypadEnabled() const {
    return std::ranges::any_of(keyLayers, [this](const auto& layer) { return layer == this; });
}

void input::endKey(const Node& node) {
    // Also clears out layers that no longer exist.
    std::erase_if(keyLayers, [&](const auto& layer) { return !layer || layer == &node; });
}

void input::backKey() {
    Node* scene = Director::shared().scene();
    // The Ref keeps the layer alive even if its own answer to the key removes it from the scene.
    if (const Ref<Layer> layer = scene ? topmostWithKey(*scene) : nullptr) layer->keyBackClicked();
}

ColorLayer* ColorLayer::create(Color color, float opacity) { return make<ColorLayer>(color, opacity); }

ColorLayer* ColorLayer::create(Color color, float opacity, Size size) {
    return make<ColorLayer>(color, opacity, size);
}

bool ColorLayer::init(Color color, float opacity) {
    return init(color, opacity, Director::shared().windowSize());
}

bool ColorLayer::init(Color color, float opacity, Size size) {
    if (!Layer::init()) return false;
    // Must follow Layer::init(), which sets the size of the window.
    setContentSize(size);
    setColor(color);
    setOpacity(opacity);
    return true;
}

void ColorLayer::draw(Canvas& canvas) { canvas.fill({{}, contentSize()}, color(), opacity()); }

}  // namespace engine
