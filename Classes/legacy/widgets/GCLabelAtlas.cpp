#include "GCLabelAtlas.h"

using namespace engine;

GCLabelAtlas* GCLabelAtlas::CreateLabelAtlasWithFile(std::string_view atlasFile, Size cellSize,
                                                     char startChar, GCLabelAtlasAlignment alignment) {
    auto* label = make<GCLabelAtlas>("", atlasFile, cellSize.width, cellSize.height, startChar);
    label->startChar_ = startChar;
    label->alignment_ = alignment;
    return label;
}

void GCLabelAtlas::SetLabelString(std::string_view text) {
    setText(text);
    ResetLabelPosition();
}

void GCLabelAtlas::SetLabelNum(std::int64_t number, bool showPlus) {
    SetLabelString((startChar_ == '+' && showPlus && number > 0 ? "+" : "") + std::to_string(number));
}

// A row that grows to the right has the end of its first character on the place.
void GCLabelAtlas::ResetLabelPosition() {
    if (text().empty()) return;
    const float first = 1 / static_cast<float>(text().size());
    setAnchor({alignment_ == GCAtlasLeft ? first : alignment_ == GCAtlasCenter ? 0.5f : 1, 0.5f});
}
