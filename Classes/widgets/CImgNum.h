#pragma once

#include <cstdint>
#include <string>

#include "Utility.h"
#include "engine/Node.h"

// Which way a row of digits grows from its place.
enum ENumImgDirection { NumCentered = 0, NumToTheRight = 1 };
// Whether gains carry a plus sign.
enum ENumImgStyle { NumPlain = 0, NumSigned = 1 };

// A number made of one picture for each character, such as chips and
// multipliers, with a picture for the unit behind it.
class CImgNum : public engine::Node {
public:
    static CImgNum* create();
    static CImgNum* create(std::int64_t number, ENumImgCorlor color,
                           ENumImgDirection direction = NumCentered);

    // Shows another number. Units: "", "duihuanjuan" (voucher), "bean", "wang";
    // any other text gives the yuan sign.
    void SetNum(std::int64_t value, ENumImgCorlor color, const std::string& unit = "",
                ENumImgDirection direction = NumCentered, ENumImgStyle style = NumPlain);
    void cleanNumImg() { removeAllChildren(); }
    // From the right end of the first picture to that of the last one.
    float GetAllImgWidth() const;
    // The number as it reads, for whoever can't see pictures.
    const std::string& text() const { return text_; }

    // Colour and opacity are those of the pictures.
    void setColor(engine::Color color) override;
    void setOpacity(float opacity) override;

private:
    void append(const std::string& picture);

    std::string text_;
};
