/*
 * Fetches shop pictures through the cache manager, from paths that hold the current language code.
 * Banners can also be kept in memory: LoadBanner fills a map shared by the whole class, GetBanner
 * looks there first, and a restart empties it.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/System/CacheManager/CacheManager.h"

namespace Morvek {

namespace {

Static<std::map<std::string, Ref<Sprite>>> s_banners;
const ResetHook s_reset {ResetHook::Moment::Restart, PurchaseItemResourceManager::Reset};

std::string pathOf(const char* inPathFormat, std::string_view inFileName)
{
    return Format(inPathFormat, Localization::CurrentLanguageCode(), inFileName);
}

}

std::string PurchaseItemResourceManager::GoodsIconPath(int inShopId)
{
    return pathOf(PurchaseConstants::GOODS_PATH_FORMAT, Format(PurchaseConstants::GOODS_FILE_NAME_FORMAT_M, inShopId));
}

// Goods icons aren't kept in the map here; each call goes to the cache manager.
Task<Ref<Sprite>> PurchaseItemResourceManager::GetGoodsIcon(int inShopId, CancellationToken inToken)
{
    return CacheManager::Instance()->GetSprite(GoodsIconPath(inShopId), std::move(inToken));
}

Task<Ref<Sprite>> PurchaseItemResourceManager::GetBanner(std::string inFileName, CancellationToken inToken)
{
    // A banner fetched here without LoadBanner isn't added to the map, so the next call asks the
    // cache manager again.
    if (s_banners->contains(inFileName))
        co_return s_banners->at(inFileName);
    co_return co_await CacheManager::Instance()->GetSprite(pathOf(PurchaseConstants::BANNER_PATH_FORMAT, inFileName),
                                                           inToken);
}

Task<> PurchaseItemResourceManager::LoadBanner(std::vector<std::string> inFileNames, CancellationToken inToken)
{
    // Loads one after another. A name listed twice is found in the map the second time, and
    // emplace leaves the first entry in place.
    for (const std::string& name : inFileNames) {
        const Ref<Sprite> banner = co_await GetBanner(name, inToken);
        s_banners->emplace(name, banner);
    }
}

void PurchaseItemResourceManager::Reset() { s_banners->clear(); }

}
