#include "LargePanel.h"

#include "Layout.h"

using namespace engine;

namespace largePanel {

Node* addSpace(Node& layer) {
    auto* fitted = Node::create();
    fitIntoWindow(fitted, room.size);
    fitted->setContentSize(space);  // its empty sides may lie outside the window
    layer.addChild(fitted);
    return fitted;
}

Node* addShelf(Node& layer) {
    auto* shelf = Node::create();
    shelf->setPosition(middle);
    shelf->setScale(2);
    addSpace(layer)->addChild(shelf);
    return shelf;
}

}  // namespace largePanel
