/*
 * Walks the scene tree from the root, parents before children, and sorts the visible nodes into
 * layers, controls and pictures. Each layer met empties the other two lists, so in the end they
 * hold what came after the last one, which counts as the topmost. The lists keep plain pointers,
 * good only while those nodes live.
 */
#include "Sight.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

#include "CMainMenuJV.h"
#include "ModalLayer.h"
#include "RootScene.h"
#include "engine/Menu.h"
#include "engine/TableView.h"

using namespace engine;

namespace {

template <class Kind>
bool is(const Node& node) {
    return dynamic_cast<const Kind*>(&node) != nullptr;
}

bool isInSight(const Node& node) {
    const Point middle = node.worldBox().center();
    return Rect{{}, Director::shared().windowSize()}.contains(middle) && node.isShownAt(middle);
}

// A layer that is far smaller than the window is a control of some kind.
bool isControl(const Node& node) {
    if (const auto* item = dynamic_cast<const MenuItem*>(&node)) return item->isEnabled();
    if (is<TableCell>(node)) return true;
    const Size size = node.contentSize();
    return is<TouchHandler>(node) && size.width * size.height < 100'000;
}

void lookAt(Node& node, Sight& sight) {
    if (!node.isVisible()) return;
    if (&node == RootScene::sharedRootScene().currentLayer() || is<ModalLayer>(node)) {
        sight.layers.push_back(&node);
        sight.controls.clear();
        sight.pictures.clear();
    } else if (isControl(node)) {
        if (isInSight(node)) sight.controls.push_back(&node);
        // The parts of an enabled item belong to its control. A disabled item is no control, so
        // its parts are walked and can count as pictures.
        if (is<MenuItem>(node)) return;
    } else if (node.children().empty()) {
        sight.pictures.push_back(&node);
    }
    for (const auto& child : node.children()) lookAt(*child, sight);
}

}  // namespace

Sight Sight::now() {
    Sight sight;
    lookAt(RootScene::sharedRootScene(), sight);
    return sight;
}

std::string Sight::top() const { return layers.empty() ? "nothing" : classOf(*layers.back()); }

bool Sight::isBareLobby() const { return layers.size() == 1 && is<CMainMenuJV>(*layers.front()); }

std::string classOf(const Node& node) {
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, nullptr), std::free);
    const std::string whole = name.get();
    // Without a colon rfind gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    return whole.substr(whole.rfind(':') + 1);
}
