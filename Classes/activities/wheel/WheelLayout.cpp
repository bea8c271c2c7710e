/*
 * Reads the places, pictures and texts of the lucky wheel and notes whether the set is complete.
 * read() passes each member to the readRecord() overload that fits its type, which fetches it and
 * tests whether it can be used. A failure clears isWhole but doesn't stop the reading, so that
 * flag has to be checked before building from the records.
 */
#include "WheelLayout.h"

#include "engine/Sprite.h"

using namespace engine;

namespace {

// Each tells whether the record is there, and of use.
bool readRecord(const LayoutFile& file, std::string_view key, SpriteInfo& record) {
    // The picture's name is known only after the record was read, hence this order. A record
    // without its picture is still filled in.
    return file.GetSpriteInfo(key, record) && pictureExists(record.image);
}
bool readRecord(const LayoutFile& file, std::string_view key, GCButtonInfo& record) {
    // Only the normal picture is required; the other two names may be empty and go unchecked.
    return file.GetGCButtonInfo(key, record) && pictureExists(record.normal);
}
bool readRecord(const LayoutFile& file, std::string_view key, TextLabelInfo& record) {
    // A size that is no number reads as 0, so it fails here too.
    return file.GetTextLabelInfo(key, record) && record.fontSize > 0;
}
bool readRecord(const LayoutFile& file, std::string_view key, Point& point) {
    return file.GetOnePoint(key, point);
}
bool readRecord(const LayoutFile& file, std::string_view key, std::span<Point> points) {
    return file.GetMorePoints(key, points);
}

}  // namespace

void WheelLayout::read(const LayoutFile& file) {
    // Set anew, so that an earlier failure doesn't mark a second reading.
    isWhole = true;
    // &= evaluates its right side even after a failure, where && would skip the remaining records.
    const auto take = [&](std::string_view key, auto& record) { isWhole &= readRecord(file, key, record); };
    take("g_Sprite_Wheel_Bg", g_Sprite_Wheel_Bg);
    take("g_Sprite_Wheel_Bg2", g_Sprite_Wheel_Bg2);
    take("g_Sprite_Wheel_Point", g_Sprite_Wheel_Point);
    take("g_Sprite_Wheel_Point2", g_Sprite_Wheel_Point2);
    take("g_Sprite_Wheel_Circle", g_Sprite_Wheel_Circle);
    take("g_Sprite_Wheel_BtnBg", g_Sprite_Wheel_BtnBg);
    take("g_Sprite_Wheel_BigLight", g_Sprite_Wheel_BigLight);
    take("g_Sprite_Wheel_SmallLight", g_Sprite_Wheel_SmallLight);
    take("g_Sprite_BtnStartWord", g_Sprite_BtnStartWord);
    take("g_Sprite_BtnPayWord", g_Sprite_BtnPayWord);
    take("g_Sprite_Wheel_Num", g_Sprite_Wheel_Num);
    take("g_Sprite_Wheel_Wan", g_Sprite_Wheel_Wan);
    take("g_Sprite_Wheel_Chip", g_Sprite_Wheel_Chip);
    take("g_Sprite_Wheel_Exchange", g_Sprite_Wheel_Exchange);
    take("g_Sprite_Wheel_Describe", g_Sprite_Wheel_Describe);
    take("g_Sprite_Wheel_YesAuto", g_Sprite_Wheel_YesAuto);
    take("g_Sprite_Wheel_WinLayer", g_Sprite_Wheel_WinLayer);
    take("g_GCButton_Wheel_Start", g_GCButton_Wheel_Start);
    take("g_GCButton_Wheel_Pay", g_GCButton_Wheel_Pay);
    take("g_GCButton_Wheel_Close", g_GCButton_Wheel_Close);
    take("g_GCButton_Wheel_Auto", g_GCButton_Wheel_Auto);
    take("g_Label_Wheel_MyGold", g_Label_Wheel_MyGold);
    take("g_Label_Wheel_MyGoldCount", g_Label_Wheel_MyGoldCount);
    take("g_Label_Wheel_MyDescribe", g_Label_Wheel_MyDescribe);
    take("g_Label_Wheel_Auto", g_Label_Wheel_Auto);
    take("g_Label_WheelWin0", g_Label_WheelWin0);
    take("g_Label_WheelWin1", g_Label_WheelWin1);
    take("g_Label_WheelWin2", g_Label_WheelWin2);
    take("g_ptHasWan", g_ptHasWan);
    take("g_ptHasWanWord", g_ptHasWanWord);
    // An array becomes a span of its own length: twenty values are read here.
    take("g_ptWheel_WordPos", g_ptWheel_WordPos);
    take("g_ptWheel_WordAngel", g_ptWheel_WordAngel);
    take("g_ptLabelTTF_Wheel_Pos", g_ptLabelTTF_Wheel_Pos);
}
