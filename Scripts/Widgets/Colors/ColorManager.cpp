/*
 * Loads the palette and answers every question about colours from it. The lookups share two
 * templates: one finds the record of a kind in a list, the other takes a single colour out of that
 * record. A missing palette and a missing record are treated alike, as white or as null, so views
 * may ask before InitializeColor has finished; they have to ask again to get the real colours.
 */
#include "Scripts/Widgets/Colors/ColorManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(ColorManager)

namespace {

using Palette = Morvek::MorvekColor;
// Points to one of the palette's getters, so that the same search serves lists of any entry type.
template<class Entry>
using List = const std::vector<Entry>& (Palette::*)() const;

constexpr std::string_view KAISHO_FONT = "KaishoFont";

// The first entry of that type counts.
template<class Entry, class Key>
const Entry* find(const Ref<Palette>& inPalette, List<Entry> inList, Key Entry::* inKey, Key inType)
{
    if (!inPalette)
        return nullptr;
    // The inner brackets are needed, as a call binds tighter than the pointer to a member.
    const std::vector<Entry>& list = (*inPalette.*inList)();
    return Find(list, inType, inKey);
}

// For entries with one colour to give. A status without an entry finds null above and comes out
// white.
template<class Entry, class Key>
Color find(const Ref<Palette>& inPalette, List<Entry> inList, Key Entry::* inKey, Key inType, Color Entry::* inColor)
{
    const Entry* const entry = find(inPalette, inList, inKey, inType);
    return entry ? entry->*inColor : Color::WHITE;
}

}

Task<> ColorManager::InitializeColor(CancellationToken inToken)
{
    const std::string path = AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::AlwaysLoad::MORVEK_COLOR,
                                                                     AssetPathUtil::TypeEnum::asset);
    // A load that brings nothing leaves the palette as it was. The callback holds this manager by
    // its address, so the manager has to live until the load is over.
    std::vector<Asset> assets {Asset(path, [this](Palette* palette) {
        if (palette)
            MorvekColor = palette;
    })};
    co_await AssetBundleManager::Instance()->LoadAssetsAlwaysLoad(std::move(assets), inToken);
}

Color ColorManager::GetTextColorByFontName(std::string_view inFontName, MorvekColorTextEnum inType) const
{
    // A text's record holds two colours, so the record is fetched first and the font decides
    // between them.
    const auto* const entry = find(MorvekColor, &Palette::TextColor, &Palette::FontColorData::TextType, inType);
    if (!entry)
        return Color::WHITE;
    // The name has to match exactly; any other, even an empty one, takes the System colour.
    return inFontName == KAISHO_FONT ? entry->TextColor.Kaisho : entry->TextColor.System;
}
Color ColorManager::ColorFor(const Text& inText, MorvekColorTextEnum inType) const
{
    const Font* const font = inText.GetFont();
    // A text without a font asks with an empty name.
    return GetTextColorByFontName(font ? font->Name() : "", inType);
}
Color ColorManager::GetStatusColor(MorvekColorStatusEnum inType) const
{
    using Entry = Palette::StatusColorData;
    return find(MorvekColor, &Palette::StatusColorList, &Entry::StatusType, inType, &Entry::StatusColor);
}
Color ColorManager::GetBackgroundColor(MorvekColorBackgroundEnum inType) const
{
    using Entry = Palette::BackgroundColorData;
    return find(MorvekColor, &Palette::BackgroundColorList, &Entry::BackgroundType, inType, &Entry::BackgroundColor);
}
Color ColorManager::GetInfoFrameColor(MorvekColorInfoFrameEnum inType) const
{
    using Entry = Palette::InfoFrameData;
    return find(MorvekColor, &Palette::InfoFrameColorList, &Entry::InfoFrameType, inType, &Entry::Color);
}
Color ColorManager::GetOtherColor(MorvekColorOtherEnum inType) const
{
    using Entry = Palette::OtherData;
    return find(MorvekColor, &Palette::OtherColorList, &Entry::OtherType, inType, &Entry::Color);
}

// The record lies in the palette's own list, so the pointer holds only as long as that palette
// does. Callers have to test it for null. The same goes for the two below.
const Palette::TabColorData* ColorManager::GetTabButtonColor(MorvekColorTabEnum inType) const
{
    return find(MorvekColor, &Palette::TabColorList, &Palette::TabColorData::TabType, inType);
}
const Palette::ButtonColorData* ColorManager::GetButtonColor(MorvekColorButtonEnum inType) const
{
    return find(MorvekColor, &Palette::ButtonColorList, &Palette::ButtonColorData::ButtonType, inType);
}
const Palette::MeterColorData* ColorManager::GetMeterColor(MorvekColorMeterEnum inType) const
{
    return find(MorvekColor, &Palette::MeterColorList, &Palette::MeterColorData::MeterType, inType);
}

}
