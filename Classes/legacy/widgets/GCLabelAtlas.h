#pragma once

#include <cstdint>
#include <string_view>

#include "engine/Label.h"

// Which part of the row stands on the label's place.
enum GCLabelAtlasAlignment { GCAtlasLeft, GCAtlasCenter, GCAtlasRight };

// A number cut from a strip of equal cells, which lie in the order of their
// character codes from the first one.
class GCLabelAtlas : public engine::AtlasLabel {
public:
    static GCLabelAtlas* CreateLabelAtlasWithFile(std::string_view atlasFile, engine::Size cellSize,
                                                  char startChar, GCLabelAtlasAlignment alignment);

    void SetLabelString(std::string_view text);
    // Only a strip that begins with the plus sign can show it.
    void SetLabelNum(std::int64_t number, bool showPlus = true);
    void ResetLabelPosition();

private:
    char startChar_ = '0';
    GCLabelAtlasAlignment alignment_ = GCAtlasCenter;
};
