#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "CellList.h"
#include "engine/Label.h"

namespace GameServer {
class PropertyInfo;
}

// Tiles side by side, with a notice for when there are none. It stands with its
// centre at its position.
class TileStrip : public engine::Node {
public:
    static TileStrip* create(float width, std::string_view noticeKey = "");
    bool init(float width, std::string_view noticeKey);

    CellList& tiles() const { return *tiles_; }
    // The list is complete: shows it, or the notice.
    void showAnswer();

private:
    engine::Ref<CellList> tiles_;
    engine::Ref<engine::Label> notice_;
};

// The props of one player, as the data store holds them.
class PropertyStrip : public TileStrip {
public:
    static PropertyStrip* create(float width, std::uint64_t owner);
    bool init(float width, std::uint64_t owner);

    // Forgets them and asks the server again. Who hears of the answer calls showAnswer().
    void request();
    std::function<void(const GameServer::PropertyInfo&)> chosen;

private:
    GameServer::PropertyInfo propertyAt(int index) const;

    std::uint64_t owner_ = 0;
};
