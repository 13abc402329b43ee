/*
 * Loads the palette asset and answers questions for its colours. InitializeColor has to finish
 * first; until then there is no palette. The getters share two templates: one finds an entry by
 * its type, the other also takes one colour out of it. Single colours fall back to white, while
 * whole entries come as pointers that may be null.
 */
#include "Scripts/Common/Colors/ColorManager.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"

namespace Morvek {

VIEW(ColorManager)

namespace {

using Palette = Morvek::MorvekColor;
// Compared exactly; a font of another name gets the system colour.
constexpr std::string_view KAISHO_FONT = "KaishoFont";

// The first entry of that type counts.
template<class Entry, class Key>
const Entry* find(const Ref<Palette>& inPalette, std::vector<Entry> Palette::Lists::* inList, Key Entry::* inKey,
                  Key inType)
{
    // Before the palette has loaded nothing is found, which is no error.
    if (!inPalette)
        return nullptr;
    const std::vector<Entry>& list = inPalette->colors.*inList;
    // The key member serves as the projection, so the search compares entry.*inKey with inType.
    const auto found = std::ranges::find(list, inType, inKey);
    return found == list.end() ? nullptr : &*found;
}

// Finds the entry as above and reads the colour that inColor points to. A missing palette or entry
// gives white, which a caller can't tell from an entry that is white.
template<class Entry, class Key>
Color find(const Ref<Palette>& inPalette, std::vector<Entry> Palette::Lists::* inList, Key Entry::* inKey, Key inType,
           Color Entry::* inColor)
{
    const Entry* const entry = find(inPalette, inList, inKey, inType);
    return entry ? entry->*inColor : Color::WHITE;
}

}

Task<> ColorManager::InitializeColor(CancellationToken inToken)
{
    const std::string path = AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::AlwaysLoad::MORVEK_COLOR,
                                                                     AssetPathUtil::TypeEnum::asset);
    // The callback writes into this manager, so the manager has to live until loading has ended.
    // An asset of another type is passed over, and the member keeps its value.
    std::vector<Asset> assets {Asset(path, [this](Object* asset) {
        if (auto* const palette = dynamic_cast<Palette*>(asset))
            MorvekColor = palette;
    })};
    co_await AssetBundleManager::Instance()->LoadAssetsAlwaysLoad(std::move(assets), inToken);
}

Color ColorManager::GetTextColorByFontName(std::string_view inFontName, MorvekColorTextEnum inType) const
{
    using Entry = Palette::FontColorData;
    // The font only chooses between two colours of the same entry: kaisho for "KaishoFont",
    // otherwise system.
    return find(MorvekColor, &Palette::Lists::textColorList, &Entry::textType, inType,
                inFontName == KAISHO_FONT ? &Entry::kaisho : &Entry::system);
}
Color ColorManager::GetStatusColor(MorvekColorStatusEnum inType) const
{
    using Entry = Palette::StatusColorData;
    return find(MorvekColor, &Palette::Lists::statusColorList, &Entry::statusType, inType, &Entry::statusColor);
}
Color ColorManager::GetBackgroundColor(MorvekColorBackgroundEnum inType) const
{
    using Entry = Palette::BackgroundColorData;
    return find(MorvekColor, &Palette::Lists::backgroundColorList, &Entry::backgroundType, inType,
                &Entry::backgroundColor);
}
Color ColorManager::GetInfoFrameColor(MorvekColorInfoFrameEnum inType) const
{
    using Entry = Palette::InfoFrameData;
    return find(MorvekColor, &Palette::Lists::infoFrameColorList, &Entry::infoFrameType, inType, &Entry::color);
}
Color ColorManager::GetOtherColor(MorvekColorOtherEnum inType) const
{
    using Entry = Palette::OtherData;
    return find(MorvekColor, &Palette::Lists::otherColorList, &Entry::otherType, inType, &Entry::color);
}

// Null without a palette or an entry for that type. The pointer leads into the palette's own list,
// so don't keep it longer than the palette; the same holds for the two getters below.
const Palette::TabColorData* ColorManager::GetTabButtonColor(MorvekColorTabEnum inType) const
{
    return find(MorvekColor, &Palette::Lists::tabColorList, &Palette::TabColorData::tabType, inType);
}
const Palette::ButtonColorData* ColorManager::GetButtonColor(MorvekColorButtonEnum inType) const
{
    return find(MorvekColor, &Palette::Lists::buttonColorList, &Palette::ButtonColorData::buttonType, inType);
}
const Palette::MeterColorData* ColorManager::GetMeterColor(MorvekColorMeterEnum inType) const
{
    return find(MorvekColor, &Palette::Lists::meterColorList, &Palette::MeterColorData::meterType, inType);
}

}
