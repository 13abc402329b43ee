/*
 * Holds the interface's colours as lists of small records, each pairing a kind with the colours
 * for it. The lists arrive together in one Lists, are moved into the palette and stay constant.
 * Getters give them out by reference, and ColorManager searches them by kind and may hand on the
 * address of a record. Records that share a form derive from a common base and add just the kind
 * by which they are found.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

enum class TitleViewType { Empty, Main, Simple, Both };

// The palette: every colour of the interface, by what it is for. An asset, so that a download can recolour the game.
// Its file has a line for each entry:
//     textColorList    textType=Positive textColor={system=#2f7a56 kaisho=#1f6a46}
//     buttonColorList  buttonType=Yes normalColor={background=#9a3324 triangle=#c79a3e} ...
class MorvekColor final : public Object {
public:
    // The colours of a button in one state.
    struct Style {
        Color Background;
        Color Triangle;

        RECORD(Style, Background, Triangle)
    };
    using ButtonStyle = Style;
    // A Style with a third colour, for global menu buttons. RECORD_OF names the base, as its
    // fields belong to the record too.
    struct ButtonWithFontStyle : ButtonStyle {
        Color Font;

        RECORD_OF(ButtonWithFontStyle, ButtonStyle, Font)
    };
    // One Style for each of four states. Buttons, tabs and dropdowns share it and differ only in
    // the enum of their kind; a state added here reaches all three.
    struct AbstractButtonColorData {
        Style NormalColor, SelectColor, HoverColor, DissableColor;

        RECORD(AbstractButtonColorData, NormalColor, SelectColor, HoverColor, DissableColor)
    };
    struct ButtonColorData : AbstractButtonColorData {
        // An entry that sets no kind stays Empty, and a search for another kind passes it by.
        MorvekColorButtonEnum ButtonType = MorvekColorButtonEnum::Empty;

        RECORD_OF(ButtonColorData, AbstractButtonColorData, ButtonType)
    };
    struct TabColorData : AbstractButtonColorData {
        MorvekColorTabEnum TabType = MorvekColorTabEnum::Empty;

        RECORD_OF(TabColorData, AbstractButtonColorData, TabType)
    };
    struct DropdownColorData : AbstractButtonColorData {
        MorvekColorDropdownEnum DropdownType = MorvekColorDropdownEnum::Empty;

        RECORD_OF(DropdownColorData, AbstractButtonColorData, DropdownType)
    };
    // Stands apart from AbstractButtonColorData because its states carry a Font colour as well.
    struct GlobalMenuButtonColorData {
        MorvekColorGlobalMenuEnum GlobalMenuType = MorvekColorGlobalMenuEnum::Empty;
        ButtonWithFontStyle NormalColor, SelectColor, HoverColor, DisableColor;

        RECORD(GlobalMenuButtonColorData, GlobalMenuType, NormalColor, SelectColor, HoverColor, DisableColor)
    };

    // What scene titles and prefab titles have in common. They are kept in two lists, each with an
    // enum of its own.
    struct AbstractTitleColorData {
        Color TitleColor;
        TitleViewType ViewType = TitleViewType::Empty;
        // May be unset, for a title without an image.
        OptionalRef<Sprite> TitleImage;
        std::string Term; // the title itself

        RECORD(AbstractTitleColorData, TitleColor, ViewType, TitleImage, Term)
    };
    struct TitleSceneColorData : AbstractTitleColorData {
        MorvekColorSceneTitleEnum TitleSceneType = MorvekColorSceneTitleEnum::Empty;

        RECORD_OF(TitleSceneColorData, AbstractTitleColorData, TitleSceneType)
    };
    struct TitlePrefabColorData : AbstractTitleColorData {
        MorvekColorPrefabTitleEnum TitlePrefabType = MorvekColorPrefabTitleEnum::Empty;

        RECORD_OF(TitlePrefabColorData, AbstractTitleColorData, TitlePrefabType)
    };

    // Two colours for one kind of text. ColorManager takes Kaisho when the text's font has exactly
    // that font's name, and System otherwise.
    struct StyleMainFonts {
        Color System;
        Color Kaisho; // written with the brush

        RECORD(StyleMainFonts, System, Kaisho)
    };
    // With the Positive line shown above, a text in the brush font gets #1f6a46 and any other
    // #2f7a56.
    struct FontColorData {
        MorvekColorTextEnum TextType = MorvekColorTextEnum::Empty;
        StyleMainFonts TextColor;

        RECORD(FontColorData, TextType, TextColor)
    };
    // Holds a single colour, so ColorManager gives out the colour itself, and white where no entry
    // fits.
    struct StatusColorData {
        MorvekColorStatusEnum StatusType = MorvekColorStatusEnum::Empty;
        Color StatusColor;

        RECORD(StatusColorData, StatusType, StatusColor)
    };
    struct BackgroundColorData {
        MorvekColorBackgroundEnum BackgroundType = MorvekColorBackgroundEnum::Empty;
        Color BackgroundColor;

        RECORD(BackgroundColorData, BackgroundType, BackgroundColor)
    };
    // Has two colours to give, so ColorManager returns the whole record, or null.
    struct MeterColorData {
        MorvekColorMeterEnum MeterType = MorvekColorMeterEnum::Empty;
        Color MainColor;
        Color GainColor;

        RECORD(MeterColorData, MeterType, MainColor, GainColor)
    };
    struct SliderData {
        MorvekColorSliderEnum SliderType = MorvekColorSliderEnum::Empty;
        // The full name is needed: the field is itself called Color and hides the type within this
        // struct. The next two records do the same.
        Engine::Color Color;

        RECORD(SliderData, SliderType, Color)
    };
    struct InfoFrameData {
        MorvekColorInfoFrameEnum InfoFrameType = MorvekColorInfoFrameEnum::Empty;
        Engine::Color Color;

        RECORD(InfoFrameData, InfoFrameType, Color)
    };
    struct OtherData {
        MorvekColorOtherEnum OtherType = MorvekColorOtherEnum::Empty;
        Engine::Color Color;

        RECORD(OtherData, OtherType, Color)
    };

    // The whole content of a palette in the form in which it is read. The field names are the
    // words that begin the file's lines, such as textColorList, so renaming one affects the assets
    // too.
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

        // Names each list once more; a new one needs a place here, a field above and a getter
        // below.
        RECORD(Lists, globalMenuColorList, titleSceneColorList, titlePrefabColorList, statusColorList, tabColorList,
               textColorList, buttonColorList, backgroundColorList, dropdownColorList, meterColorList, sliderColorList,
               infoFrameColorList, otherColorList)
    };

    // Takes the lists by value and moves them on, so a caller that gives them up has nothing
    // copied.
    explicit MorvekColor(Lists inLists) : m_lists(std::move(inLists)) { }

    // The getters share one form, constant and without arguments, and return a reference to a
    // vector. ColorManager takes their addresses as pointers of that form, so a getter that it
    // uses can't change it alone.
    const std::vector<GlobalMenuButtonColorData>& GlobalMenuColorList() const { return m_lists.globalMenuColorList; }
    const std::vector<TitleSceneColorData>& TitleSceneColorList() const { return m_lists.titleSceneColorList; }
    const std::vector<TitlePrefabColorData>& TitlePrefabColorList() const { return m_lists.titlePrefabColorList; }
    const std::vector<StatusColorData>& StatusColorList() const { return m_lists.statusColorList; }
    const std::vector<TabColorData>& TabColorList() const { return m_lists.tabColorList; }
    // The one getter here whose name doesn't end in List.
    const std::vector<FontColorData>& TextColor() const { return m_lists.textColorList; }
    const std::vector<ButtonColorData>& ButtonColorList() const { return m_lists.buttonColorList; }
    const std::vector<BackgroundColorData>& BackgroundColorList() const { return m_lists.backgroundColorList; }
    const std::vector<DropdownColorData>& DropdownColorList() const { return m_lists.dropdownColorList; }
    const std::vector<MeterColorData>& MeterColorList() const { return m_lists.meterColorList; }
    const std::vector<SliderData>& SliderColorList() const { return m_lists.sliderColorList; }
    const std::vector<InfoFrameData>& InfoFrameColorList() const { return m_lists.infoFrameColorList; }
    const std::vector<OtherData>& OtherColorList() const { return m_lists.otherColorList; }

private:
    // Constant, so no entry is added or moved while the palette lives, and pointers to its records
    // stay good. New colours need a new palette object.
    const Lists m_lists;
};

}
