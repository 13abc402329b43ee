/*
 * Lays out the palette as plain records, most of them a key from the palette's enums with the
 * colours that belong to it. The records are gathered in lists by use, and the palette holds those
 * lists unchanged for its whole life. ColorManager searches them by key. Keys start as Empty, so
 * an entry whose line sets none isn't found under a real type.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/Colors/MorvekColorEnums.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

enum class TitleViewType { Empty, Main, Simple, Both };
// In the order of the enum, as the position stands for the value: Simple is 2, and so is the index
// of its name. A new enumerator needs its name at the same place.
inline constexpr const char* TITLE_VIEW_TYPE_NAMES[] {"Empty", "Main", "Simple", "Both"};

}
// Stands outside Morvek because the template belongs to Engine, and ahead of the records because a
// specialization must be declared before its first use.
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::TitleViewType> {Morvek::TITLE_VIEW_TYPE_NAMES};

namespace Morvek {

// The palette: every colour of the interface, by what it is for. An asset, so that a download can recolour the game.
// Its file has a line for each entry:
//     textColorList    textType=Positive system=#2f7a56 kaisho=#1f6a46
//     buttonColorList  buttonType=Yes normalColor={background=#9a3324 triangle=#c79a3e} ...
class MorvekColor final : public Object {
public:
    struct Style {
        Color background;
        Color triangle;

        // The names are those in the file, such as background=#9a3324 above, so renaming a field
        // changes the file format.
        RECORD(Style, background, triangle)
    };
    struct ButtonWithFontStyle {
        Color background;
        Color triangle;
        Color font;

        RECORD(ButtonWithFontStyle, background, triangle, font)
    };
    // The four states that buttons, tabs and dropdowns have in common; each derived record adds
    // only its key.
    struct AbstractButtonColorData {
        Style normalColor, selectColor, hoverColor, disableColor;

        RECORD(AbstractButtonColorData, normalColor, selectColor, hoverColor, disableColor)
    };
    struct ButtonColorData : AbstractButtonColorData {
        MorvekColorButtonEnum buttonType = MorvekColorButtonEnum::Empty;

        // Names the base as well, so one line can give buttonType next to the inherited
        // normalColor, as in the example above.
        RECORD_OF(ButtonColorData, AbstractButtonColorData, buttonType)
    };
    struct TabColorData : AbstractButtonColorData {
        MorvekColorTabEnum tabType = MorvekColorTabEnum::Empty;

        RECORD_OF(TabColorData, AbstractButtonColorData, tabType)
    };
    struct DropdownColorData : AbstractButtonColorData {
        MorvekColorDropdownEnum dropdownType = MorvekColorDropdownEnum::Empty;

        RECORD_OF(DropdownColorData, AbstractButtonColorData, dropdownType)
    };
    // Has the same four states but isn't derived from the record above, because each state here
    // carries a font colour too.
    struct GlobalMenuButtonColorData {
        MorvekColorGlobalMenuEnum globalMenuType = MorvekColorGlobalMenuEnum::Empty;
        ButtonWithFontStyle normalColor, selectColor, hoverColor, disableColor;

        RECORD(GlobalMenuButtonColorData, globalMenuType, normalColor, selectColor, hoverColor, disableColor)
    };

    // Shared by the titles of scenes and of prefabs, which differ only in the enum of their key.
    struct AbstractTitleColorData {
        Color titleColor;
        TitleViewType viewType = TitleViewType::Empty;
        // May be missing, so check it before use.
        OptionalRef<Sprite> titleSprite;

        RECORD(AbstractTitleColorData, titleColor, viewType, titleSprite)
    };
    struct TitleSceneColorData : AbstractTitleColorData {
        MorvekColorSceneTitleEnum titleSceneType = MorvekColorSceneTitleEnum::Empty;

        RECORD_OF(TitleSceneColorData, AbstractTitleColorData, titleSceneType)
    };
    struct TitlePrefabColorData : AbstractTitleColorData {
        MorvekColorPrefabTitleEnum titlePrefabType = MorvekColorPrefabTitleEnum::Empty;

        RECORD_OF(TitlePrefabColorData, AbstractTitleColorData, titlePrefabType)
    };

    // One kind of text in two colours; ColorManager chooses between them by the name of the font.
    struct FontColorData {
        MorvekColorTextEnum textType = MorvekColorTextEnum::Empty;
        Color system;
        Color kaisho; // written with the brush

        RECORD(FontColorData, textType, system, kaisho)
    };
    struct StatusColorData {
        MorvekColorStatusEnum statusType = MorvekColorStatusEnum::Empty;
        Color statusColor;

        RECORD(StatusColorData, statusType, statusColor)
    };
    struct BackgroundColorData {
        MorvekColorBackgroundEnum backgroundType = MorvekColorBackgroundEnum::Empty;
        Color backgroundColor;

        RECORD(BackgroundColorData, backgroundType, backgroundColor)
    };
    // With two colours to an entry, ColorManager hands out the whole entry and not a single
    // colour.
    struct MeterColorData {
        MorvekColorMeterEnum meterType = MorvekColorMeterEnum::Empty;
        Color mainColor;
        Color gainColor;

        RECORD(MeterColorData, meterType, mainColor, gainColor)
    };
    // This record and the next two look alike but have keys of different enums, so the compiler
    // rejects a slider's type in a search among info frames.
    struct SliderData {
        MorvekColorSliderEnum sliderType = MorvekColorSliderEnum::Empty;
        Color color;

        RECORD(SliderData, sliderType, color)
    };
    struct InfoFrameData {
        MorvekColorInfoFrameEnum infoFrameType = MorvekColorInfoFrameEnum::Empty;
        Color color;

        RECORD(InfoFrameData, infoFrameType, color)
    };
    struct OtherData {
        MorvekColorOtherEnum otherType = MorvekColorOtherEnum::Empty;
        Color color;

        RECORD(OtherData, otherType, color)
    };

    // A line of the file begins with the name of one of these lists. Order within a list matters
    // when a type occurs twice: ColorManager takes the first.
    struct Lists {
        std::vector<GlobalMenuButtonColorData> globalMenuColorList;
        std::vector<TitleSceneColorData> titleSceneColorList;
        std::vector<TitlePrefabColorData> titlePrefabColorList;
        std::vector<StatusColorData> statusColorList;
        std::vector<TabColorData> tabColorList;
        std::vector<FontColorData> textColorList;
        std::vector<ButtonColorData> buttonColorList;
        std::vector<BackgroundColorData> backgroundColorList;
        std::vector<DropdownColorData> dropdownColorList;
        std::vector<MeterColorData> meterColorList;
        std::vector<SliderData> sliderColorList;
        std::vector<InfoFrameData> infoFrameColorList;
        std::vector<OtherData> otherColorList;

        // A list added above needs its name here too, since the reader can't discover members by
        // itself.
        RECORD(Lists, globalMenuColorList, titleSceneColorList, titlePrefabColorList, statusColorList, tabColorList,
               textColorList, buttonColorList, backgroundColorList, dropdownColorList, meterColorList, sliderColorList,
               infoFrameColorList, otherColorList)
    };

    // Taken by value and moved on, so whoever filled the lists can hand them over without a copy.
    explicit MorvekColor(Lists inLists) : colors(std::move(inLists)) { }
    // Being const, the vectors never reallocate, and pointers to their entries hold as long as the
    // palette lives. Other colours need a new palette object.
    const Lists colors;
};

}
