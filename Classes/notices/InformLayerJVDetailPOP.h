#pragma once

#include "ModalLayer.h"

// A page over the whole screen: a notice to read, or the centre of activities.
class InformLayerJVDetailPOP : public ModalLayer {
public:
    static InformLayerJVDetailPOP* create(engine::Node* title);
    bool init(engine::Node* title);

    // What stands below the title bar, in place of what stood there.
    void showContent(engine::Node* content);

private:
    engine::Ref<engine::Node> content_;
};
