/*
 * Builds the popup with its gold title and fills it with the list of activities; a touched
 * activity's page is shown in the same popup. The list's callback holds the popup by plain
 * pointer, so it must not outlive it.
 */
#include "ActivityCenter.h"

#include "CInformLayerJV.h"
#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "InformLayerJVDetailPOP.h"
#include "Layout.h"
#include "PageFrame.h"
#include "Palette.h"

using namespace engine;

ModalLayer* createActivityCenter() {
    auto* title = FittedLabel::create(localized("Activity Center"), 42, {360, 60});
    title->setColor(palette::gold);
    auto* center = InformLayerJVDetailPOP::create(title);
    center->setClosesOnBackKey();
    center->showContent(CInformLayerJV::create(INFORM_ACTIVITIES, {winSize.width, pageTop - pageBottom},
                                               [center](MessagePage* page) { center->showContent(page); }));
    return center;
}
