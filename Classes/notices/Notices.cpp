/*
 * Registers two popup creators by name, so that other screens need not know the classes behind
 * them. Both take an id because they share one signature, though only the picture uses it.
 */
#include "Notices.h"

#include <algorithm>

#include "CActivityImage.h"
#include "CDataManager.h"
#include "CInformLayerJV.h"
#include "CLanguageManager.h"
#include "FittedLabel.h"
#include "InformLayerJVDetailPOP.h"
#include "Layout.h"
#include "PageFrame.h"
#include "Popups.h"

using namespace engine;

namespace {

constexpr Color gold{255, 230, 163};

ModalLayer* createActivityCenter(std::int64_t) {
    auto* title = FittedLabel::create(localized("Activity Center"), 42, {360, 60});
    title->setColor(gold);
    auto* center = InformLayerJVDetailPOP::create(title);
    // A picked activity replaces the list inside the same popup, so closing the page closes the
    // whole centre and does not lead back to the list.
    center->showContent(CInformLayerJV::create(INFORM_ACTIVITIES, {winSize.width, pageTop - pageBottom},
                                               [center](MessagePage* page) { center->showContent(page); }));
    return center;
}

ModalLayer* createActivityImage(std::int64_t id) {
    const auto& activities = store().m_Activities.normal;
    const auto found = std::ranges::find(activities, id, &SActivityMsg::m_nActivityID);
    // An id that is not among the normal activities yields null, so there is no popup to show.
    return found == activities.end() ? nullptr : CActivityImage::create(*found);
}

}  // namespace

void provideNotices() {
    popups::provide("CInformLayerJV", createActivityCenter);
    popups::provide("CActivityImage", createActivityImage);
}
