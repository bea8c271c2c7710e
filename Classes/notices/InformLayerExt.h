#pragma once

#include "InformLayerJVDetailPOP.h"
#include "PopupSlot.h"
#include "engine/Menu.h"

// The board behind the lobby's button for notices: a tab for the news and one
// for new versions of the program.
class InformLayerExt : public engine::Layer {
public:
    static InformLayerExt* create();
    bool init() override;
    void keyBackClicked() override { closeLayer(); }

private:
    engine::ToggleItem* create_radiobox(const char* text, float x, void (InformLayerExt::*open)());
    void oninfolayer();
    void ondownloadlayer();
    void showPage(engine::Node* page, engine::ToggleItem* tab);
    void closeLayer();

    engine::Ref<engine::Menu> tabs_;
    engine::Ref<engine::ToggleItem> updateTab_, newsTab_;
    engine::Ref<engine::Node> page_;
    PopupSlot<InformLayerJVDetailPOP> details_;
};
