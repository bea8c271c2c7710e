#pragma once

#include <cstdint>
#include <string>

#include "FittedLabel.h"
#include "RemotePicture.h"
#include "engine/TableView.h"

namespace GameServer {
class GiftInfo;
class PropertyInfo;
}  // namespace GameServer

// The tile of a prop, a gift or a tool: its picture, its name and its price.
class StuffTile : public engine::TableCell {
public:
    static constexpr engine::Size size{114, 168};

    bool init() override;

    // A thing of the picture server, with its name as a text key.
    void showPriced(const std::string& picturePath, const std::string& name, std::int64_t price);
    // A thing of the program's own, with one line of text.
    void showOwned(const std::string& picture, const std::string& text);

private:
    engine::Ref<RemotePicture> icon_;
    engine::Ref<FittedLabel> name_, price_;
};

class StuffTableViewCell : public StuffTile {
public:
    void setInfo(const GameServer::PropertyInfo& property);
};

class GiftTableViewCell : public StuffTile {
public:
    void setInfo(const GameServer::GiftInfo& gift);
};
