/*
 * Chooses where the picture of a goods row is loaded from, when the base class needs a new task
 * for a shop id.
 */
#include "Scripts/Common/Purchase/Goods/ShopItemLoadController.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/Common/WebView/News/BannerLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

ShopItemLoadController::NewTask ShopItemLoadController::createTask(const int& inShopId)
{
    // SetData has to come before Load: an id that isn't in the list gets the goods icon, just like
    // an entry without IsAssetBundleLoad. Flagged entries use the large sprite of the item itself.
    const auto goods = Find(m_goodsList, inShopId, &GoodsSpriteData::ShopId);
    if (!goods || !goods->IsAssetBundleLoad)
        return {Make<AsyncCacheSpriteLoadHandler>(PurchaseItemResourceManager::GoodsIconPath(inShopId), getToken()),
                false};
    const std::string path = AssetPathUtil::GetItemSpritePath(goods->ItemType, goods->ItemId, SizeCategory::L);
    return {Make<AsyncSpriteLoadHandler>(path, getToken()), true};
}

}
