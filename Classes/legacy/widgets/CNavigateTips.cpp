/*
 * Places a row of page dots and moves one marker among them. SetCurrent hides the dot of the
 * present page and puts the marker there, so all other dots are visible.
 */
#include "CNavigateTips.h"

using namespace engine;

CNavigateTips* CNavigateTips::create(std::string_view dotImage, std::string_view markerImage, int pageCount,
                                     float spacing) {
    return make<CNavigateTips>(dotImage, markerImage, pageCount, spacing);
}

bool CNavigateTips::init(std::string_view dotImage, std::string_view markerImage, int pageCount,
                         float spacing) {
    if (pageCount <= 0 || !pictureExists(dotImage) || !pictureExists(markerImage)) return false;
    for (int page = 0; page < pageCount; ++page) {
        Sprite* dot = dots_.emplace_back(Sprite::create(dotImage));
        // Centres the row on the node: 4 pages 20 apart stand at -30, -10, 10 and 30.
        dot->setPosition({static_cast<float>(2 * page + 1 - pageCount) * spacing / 2, 0});
        addChild(dot);
    }
    addChild(marker_ = Sprite::create(markerImage));
    return true;
}

void CNavigateTips::onEnter() {
    Node::onEnter();
    // Each entry starts at the first page again, so a caller sets another one afterwards.
    SetCurrent(1);
}

void CNavigateTips::SetCurrent(int page) {
    if (page < 1 || page > std::ssize(dots_)) return;
    const Sprite* current = dots_[static_cast<std::size_t>(page - 1)];
    for (const auto& dot : dots_) dot->setVisible(dot != current);
    marker_->setPosition(current->position());
}
