/*
 * Builds the path of the badge picture for a bonus rate.
 */
#include "Scripts/Common/Experience/BonusBadge.h"

#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

std::string BonusBadgePath(float inRate)
{
    // Rounded to whole tenths before splitting: 1.5 gives 15 and the ending 1_5, 2 gives 2_0.
    const int tenths = int(std::nearbyint(inRate * 10));
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(AssetPathUtil::GetAssetbundleEventLimitedPath(
        Format("Campaign/BonusExpIcon/##/icon_bonus_exp_{}_{}", tenths / 10, tenths % 10),
        AssetPathUtil::TypeEnum::png));
}

}
