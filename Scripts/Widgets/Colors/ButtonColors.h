/*
 * Two tables of button colours, one for close buttons and one for common ones, each filled once by
 * its constructor and constant from then on. An entry pairs a kind with its colours, and Of finds
 * the entry by that kind.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

// The colours of all close buttons, by their kind.
class CloseButtonColors final : public Object {
public:
    struct ColorData {
        // An entry that sets no kind counts as Type1.
        MorvekColorCloseButtonEnum ColorType = MorvekColorCloseButtonEnum::Type1;
        Color NormalBaseColor, NormalFrameColor, PressedBaseColor, PressedFrameColor;

        RECORD(ColorData, ColorType, NormalBaseColor, NormalFrameColor, PressedBaseColor, PressedFrameColor)
    };
    // Carries the entries into the constructor, which moves them out.
    struct Lists {
        std::vector<ColorData> colorDataList;

        RECORD(Lists, colorDataList)
    };

    explicit CloseButtonColors(Lists inLists) : ColorDataList(std::move(inLists.colorDataList)) { }
    // Being constant, it never moves its entries: what Of returns stays valid as long as this
    // object lives.
    const std::vector<ColorData> ColorDataList;
    const ColorData& Of(MorvekColorCloseButtonEnum inColorType) const; // throws when there are none
};

// The colours of all common buttons, by their kind.
class CommonButtonColors final : public Object {
public:
    struct ColorData {
        // An entry that sets no kind counts as Disabled.
        MorvekColorCommonButtonEnum ColorType = MorvekColorCommonButtonEnum::Disabled;
        Color NormalColor, PressedColor;

        RECORD(ColorData, ColorType, NormalColor, PressedColor)
    };
    struct Lists {
        std::vector<ColorData> colorDataList;

        RECORD(Lists, colorDataList)
    };

    explicit CommonButtonColors(Lists inLists) : ColorDataList(std::move(inLists.colorDataList)) { }
    const std::vector<ColorData> ColorDataList;
    const ColorData& Of(MorvekColorCommonButtonEnum inColorType) const; // throws when there are none
};

}
