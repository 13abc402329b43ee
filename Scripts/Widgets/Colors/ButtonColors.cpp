/*
 * Finds a button's colours by its kind, with one template for both classes, and registers the
 * readers that build these classes from their asset kinds.
 */
#include "Scripts/Widgets/Colors/ButtonColors.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

template<class ColorData, class Kind>
const ColorData& colorsOf(const std::vector<ColorData>& inList, Kind inColorType)
{
    const auto found = Find(inList, inColorType, &ColorData::ColorType);
    // Callers get a reference and so have nothing to test; a kind without an entry ends here.
    if (!found)
        throw std::invalid_argument(Format("There are no button colours of the kind {}", int(inColorType)));
    return *found;
}

// Initialising this constant is what registers the readers; the second is tried only if the first
// call returns true.
const bool s_areRegistered = AssetKinds::Register("closebuttoncolors", ReadDataAsset<CloseButtonColors>)
    && AssetKinds::Register("commonbuttoncolors", ReadDataAsset<CommonButtonColors>);

}

const CloseButtonColors::ColorData& CloseButtonColors::Of(MorvekColorCloseButtonEnum inColorType) const
{
    return colorsOf(ColorDataList, inColorType);
}

const CommonButtonColors::ColorData& CommonButtonColors::Of(MorvekColorCommonButtonEnum inColorType) const
{
    return colorsOf(ColorDataList, inColorType);
}

}
