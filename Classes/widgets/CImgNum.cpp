/*
 * Writes a number as a row of pictures, one for each character, with a picture of the unit at the
 * end if asked. SetNum clears the row, appends picture by picture from left to right, and at last
 * shifts the row if it is to be centred. Colour and opacity are kept in the node and passed on to
 * the pictures, old and new.
 */
#include "CImgNum.h"

#include "engine/Sprite.h"

using namespace engine;

namespace {

std::string unitPicture(const std::string& unit) {
    if (unit == "duihuanjuan") return "img_Payment_price_num_duihuanjuan.png";
    if (unit == "bean") return "img_White_Bean.png";
    if (unit == "wang") return "quendal/Best_list_Wang.png";
    // Every other unit that isn't empty gets this picture.
    return "img_HollowGreen_AsciiNumyuan.png";
}

}  // namespace

CImgNum* CImgNum::create() { return make<CImgNum>(); }

CImgNum* CImgNum::create(std::int64_t number, ENumImgCorlor color, ENumImgDirection direction) {
    auto* row = create();
    row->SetNum(number, color, "", direction);
    return row;
}

void CImgNum::SetNum(std::int64_t value, ENumImgCorlor color, const std::string& unit,
                     ENumImgDirection direction, ENumImgStyle style) {
    cleanNumImg();
    // Zero counts as positive here: a signed 0 becomes "+0". The minus comes from to_string.
    text_ = (style == NumSigned && value >= 0 ? "+" : "") + std::to_string(value);
    for (const char character : text_) append(Utility::getNumImg(character, color));
    if (!unit.empty()) append(unitPicture(unit));

    if (direction != NumCentered) return;
    const float half = GetAllImgWidth() / 2;
    for (const auto& picture : children()) picture->setPosition(picture->position() - Point{half, 0});
}

void CImgNum::append(const std::string& picture) {
    auto* sprite = Sprite::create(picture);
    if (!children().empty()) {
        const Node* last = children().back();
        // Positions are the middles of pictures, so neighbours touch at half of both widths: 20
        // and 30 wide stand 25 apart.
        const float touching = (last->contentSize().width + sprite->contentSize().width) / 2;
        sprite->setPosition({last->position().x + touching, 0});
    }
    // A picture made after setColor or setOpacity would otherwise miss them.
    sprite->setColor(color());
    sprite->setOpacity(opacity());
    addChild(sprite);
}

void CImgNum::setColor(Color color) {
    Node::setColor(color);
    for (const auto& picture : children()) picture->setColor(color);
}

void CImgNum::setOpacity(float opacity) {
    Node::setOpacity(opacity);
    for (const auto& picture : children()) picture->setOpacity(opacity);
}

float CImgNum::GetAllImgWidth() const {
    float width = 0;
    // Leaves out the first picture, whose middle is at 0. Half of the rest is then the middle of
    // the whole row: widths 20 and 30 reach from -10 to 40, with the middle at 15 = 30 / 2. An
    // empty row gives 0.
    for (std::size_t i = 1; i < children().size(); ++i) width += children()[i]->contentSize().width;
    return width;
}
