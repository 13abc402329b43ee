/*
 * Queues the picture of a rate above 1, once per rate: the map's entry is both the place for the
 * sprite and the sign that it was asked for.
 */
#include "Scripts/Widgets/StatusCells/BonusBadge.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

void AddBonusBadge(std::vector<Asset>& ioAssets, float inRate, std::map<float, Ref<Sprite>>& ioBadges)
{
    if (inRate <= 1 || ioBadges.contains(inRate))
        return;
    // Rounded, so that a product just under 15 isn't cut to 14; 1.5 gives 15 and the ending 1_5.
    const int tenths = int(std::nearbyint(inRate * 10));
    const std::string path = AssetPathUtil::GetAssetbundleEventLimitedPath(
        Format("Campaign/BonusExpIcon/##/icon_bonus_exp_{}_{}", tenths / 10, tenths % 10),
        AssetPathUtil::TypeEnum::png);
    // The entry is made even if no picture exists, so such a rate isn't tried again.
    AddIfExists(ioAssets, Asset(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path), ioBadges[inRate]));
}

}
