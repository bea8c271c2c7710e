/*
 * Frames a page with a title and a back button that closes it, and holds one exchangeable content
 * node below the title bar.
 */
#include "InformLayerJVDetailPOP.h"

#include "PageFrame.h"

using namespace engine;

InformLayerJVDetailPOP* InformLayerJVDetailPOP::create(Node* title) {
    return make<InformLayerJVDetailPOP>(title);
}

bool InformLayerJVDetailPOP::init(Node* title) {
    if (!ModalLayer::init(beforePopups)) return false;
    addPageFrame(*this, title, "img_mainmenu_erji_fanhui.png", [this] { close(); });
    return true;
}

void InformLayerJVDetailPOP::showContent(Node* content) {
    if (content_) content_->removeFromParent();
    content_ = content;
    // Centred by the content's own width, so the content must have its final size before it is
    // passed in.
    content->setPosition({(contentSize().width - content->contentSize().width) / 2, pageBottom});
    addChild(content);
}
