/*
 * Collects the assets for the items of several fields, and later shows one field's items in a row
 * of icons. Both steps must use the same size, M, or the sprites shown would not be those loaded.
 */
#include "Scripts/Widgets/Icons/FieldItemIcons.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

void FieldItemIcons::SetAssetLoad(std::vector<Asset>& ioAssetList, std::span<const ItemColumn::Items> inFields)
{
    for (const ItemColumn::Items& items : inFields) {
        for (const auto& [type, id] : items)
            CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, type, SizeCategory::M);
    }
}

void FieldItemIcons::Show(std::span<const Ref<Image>> inIcons, const ItemColumn::Items& inItems)
{
    // The icons set the count: with three icons and two items the third is switched off, and items
    // beyond the last icon are left out.
    for (size_t i = 0; i < inIcons.size(); ++i) {
        CellParts::Show(inIcons[i], i < inItems.size());
        if (i < inItems.size())
            inIcons[i]->SetSprite(CommonItemManager::Instance()->GetItemSprite(inItems[i].item_id, inItems[i].item_type,
                                                                               SizeCategory::M));
    }
}

}
