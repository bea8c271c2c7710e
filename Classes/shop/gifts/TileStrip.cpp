/*
 * Shows a horizontal list of tiles, or a notice when an answer has brought none; PropertyStrip
 * fills it with one player's props. Its request() empties the store and the list and then asks the
 * server, and whoever hears the answer calls showAnswer(). The tiles read the store by index when
 * they are drawn, so the strip holds no copy.
 */
#include "TileStrip.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "NetworkMsgSender.h"
#include "StuffTableViewCell.h"

using namespace engine;

TileStrip* TileStrip::create(float width, std::string_view noticeKey) {
    return make<TileStrip>(width, noticeKey);
}

bool TileStrip::init(float width, std::string_view noticeKey) {
    const Size view{width, StuffTile::size.height};
    tiles_ = CellList::create(view, StuffTile::size, ScrollView::Direction::Horizontal);
    // The list is placed by its corner, so it goes back by half its size: a width of 355 and a
    // height of 168 give -177.5 and -84.
    tiles_->setPosition({-view.width / 2, -view.height / 2});
    addChild(tiles_);
    notice_ = Label::create(localized(noticeKey), "Arial", 14);
    // Hidden until showAnswer(), so that a list still being waited for does not pass for an empty
    // one.
    notice_->setVisible(false);
    addChild(notice_);
    return true;
}

void TileStrip::showAnswer() {
    tiles_->reloadData();
    notice_->setVisible(tiles_->count() == 0);
}

PropertyStrip* PropertyStrip::create(float width, std::uint64_t owner) {
    return make<PropertyStrip>(width, owner);
}

bool PropertyStrip::init(float width, std::uint64_t owner) {
    if (!TileStrip::init(width, "no result")) return false;
    owner_ = owner;
    tiles().count = [this] { return store().get_property_count_for_uid(owner_); };
    tiles().fillWith<StuffTableViewCell>([this](auto& tile, int index) { tile.setInfo(propertyAt(index)); });
    tiles().touched = [this](int index) {
        // Nobody has to listen: while chosen is unset a tap does nothing.
        if (chosen) chosen(propertyAt(index));
    };
    return true;
}

void PropertyStrip::request() {
    // The store is emptied before the reload, or the list would draw the old props again.
    store().remove_properties_for_uid(owner_);
    tiles().reloadData();
    sender().RequestUserProperty(owner_, ++store().m_nPropertyRequestSeq);
}

// Returns a copy, which stays at its default values if the store does not fill it.
GameServer::PropertyInfo PropertyStrip::propertyAt(int index) const {
    GameServer::PropertyInfo property;
    store().get_property_by_index_for_uid(owner_, index, property);
    return property;
}
