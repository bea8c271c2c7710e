#include "onWindowTurn.h"

#include <utility>

#include "engine/Director.h"

using namespace engine;

void onWindowTurn(Node& node, std::function<void(Size)> turned) {
    node.schedule("window", 0,
                  [turned = std::move(turned), last = Director::shared().windowSize()](float) mutable {
                      const Size window = Director::shared().windowSize();
                      if (std::exchange(last, window) != window) turned(window);
                  });
}
