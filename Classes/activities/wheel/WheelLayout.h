#pragma once

#include <array>
#include <cstddef>

#include "LayoutFile.h"

inline constexpr std::size_t wheelSectors = 10;

// Where the parts of the lucky wheel stand. Each record is named as its key in
// "gameposition1.dat".
struct WheelLayout {
    void read(const LayoutFile& file);
    bool isWhole = false;  // every record was found, and every picture

    // The wheel
    SpriteInfo g_Sprite_Wheel_Bg, g_Sprite_Wheel_Bg2;
    SpriteInfo g_Sprite_Wheel_BigLight, g_Sprite_Wheel_SmallLight;
    SpriteInfo g_Sprite_Wheel_Circle;
    SpriteInfo g_Sprite_Wheel_Point, g_Sprite_Wheel_Point2;  // the pointer's base, and its tip
    SpriteInfo g_Sprite_Wheel_BtnBg, g_Sprite_BtnStartWord;
    GCButtonInfo g_GCButton_Wheel_Start, g_GCButton_Wheel_Close;

    // The prizes on the disc
    std::array<engine::Point, wheelSectors> g_ptWheel_WordPos;
    std::array<engine::Point, wheelSectors> g_ptWheel_WordAngel;  // x is the angle
    SpriteInfo g_Sprite_Wheel_Num, g_Sprite_Wheel_Wan;
    engine::Point g_ptHasWan;      // of digits that count ten-thousands
    engine::Point g_ptHasWanWord;  // x: the width of a digit; y: the height of the row
    SpriteInfo g_Sprite_Wheel_Chip, g_Sprite_Wheel_Exchange;

    // The panel below
    SpriteInfo g_Sprite_Wheel_Describe;
    TextLabelInfo g_Label_Wheel_MyGold, g_Label_Wheel_MyGoldCount, g_Label_Wheel_MyDescribe;
    std::array<engine::Point, 3> g_ptLabelTTF_Wheel_Pos;
    GCButtonInfo g_GCButton_Wheel_Pay, g_GCButton_Wheel_Auto;
    SpriteInfo g_Sprite_BtnPayWord, g_Sprite_Wheel_YesAuto;
    TextLabelInfo g_Label_Wheel_Auto;

    // What was won
    SpriteInfo g_Sprite_Wheel_WinLayer;
    TextLabelInfo g_Label_WheelWin0, g_Label_WheelWin1, g_Label_WheelWin2;
};
