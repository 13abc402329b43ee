#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// The colours of all close buttons, by their kind (0 to 6).
class CloseButtonColors final : public Object {
public:
    struct ColorData {
        int colorType = 0;
        Color normalBaseColor, normalFrameColor, pressedBaseColor, pressedFrameColor;

        RECORD(ColorData, colorType, normalBaseColor, normalFrameColor, pressedBaseColor, pressedFrameColor)
    };
    struct Lists {
        std::vector<ColorData> colorDataList;

        RECORD(Lists, colorDataList)
    };

    explicit CloseButtonColors(Lists inLists) : ColorDataList(std::move(inLists.colorDataList)) { }
    const std::vector<ColorData> ColorDataList;
    const ColorData& Of(int inColorType) const; // throws when there are none
};

// The colours of all common buttons, by their kind (1 to 10; 0 is for disabled ones).
class CommonButtonColors final : public Object {
public:
    struct ColorData {
        int colorType = 0;
        Color normalColor, pressedColor;

        RECORD(ColorData, colorType, normalColor, pressedColor)
    };
    struct Lists {
        std::vector<ColorData> colorDataList;

        RECORD(Lists, colorDataList)
    };

    explicit CommonButtonColors(Lists inLists) : ColorDataList(std::move(inLists.colorDataList)) { }
    const std::vector<ColorData> ColorDataList;
    const ColorData& Of(int inColorType) const; // throws when there are none
};

}
