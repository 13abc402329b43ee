/*
 * Loads a sword's two card sprites through one asset loader and keeps them registered, up to a
 * limit, for the next showing. Load registers the paths it lacks, makes room, waits for the loader
 * and only then looks both sprites up. The list of paths must stay in step with what the loader
 * holds, so both change together in each method.
 */
#include "Scripts/Common/Party/Equipment/CardSpriteCache.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

CardSpriteCache::CardSpriteCache() = default;
CardSpriteCache::~CardSpriteCache() = default;

Task<CardSpriteCache::Card> CardSpriteCache::Load(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    const bool isHurt = SwordData::GetInjury(inSword->Hp, inSword->HpMax) >= SwordData::MEDIUM_INJURY;
    const std::array paths {
        SwordData::GetCardPath(inSword->SwordId, isHurt ? SwordData::CARD_INJURY : SwordData::CARD_NORMAL),
        SwordData::GetCardNamePath(inSword->BaseId)};
    // Made on the first Load, so it binds to the container of the scene that is current then.
    if (!m_loader) {
        m_loader = Make<AssetLoadController>();
        m_loader->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    }
    for (const std::string& path : paths) {
        // A known path keeps its place, so age counts from registration and not from the last use.
        if (Contains(m_paths, path))
            continue;
        m_loader->Register(path);
        m_paths.push_back(path);
    }
    makeRoom(paths);
    co_await m_loader->Load(inToken);
    co_return Card {find(paths[0]), find(paths[1])};
}

void CardSpriteCache::UnloadAll()
{
    if (m_loader)
        m_loader->UnloadAllAssetsAndAssetBundles();
    m_paths.clear();
}

Ref<Sprite> CardSpriteCache::find(const std::string& inPath) const
{
    return SwordData::GetSpriteFromAsset(m_loader->GetAsset(inPath));
}

void CardSpriteCache::makeRoom(std::span<const std::string> inWanted)
{
    if (m_paths.size() <= CARD_SPRITE_CACHE_MAX)
        return;
    size_t excess = m_paths.size() - CARD_SPRITE_CACHE_MAX;
    std::erase_if(m_paths, [&](const std::string& path) {
        // With 14 paths and a limit of 12 the excess is 2: the two oldest go, but a wanted one is
        // passed over and the next oldest goes instead.
        if (excess == 0 || Contains(inWanted, path))
            return false;
        --excess;
        m_loader->UnloadAsset(path);
        return true;
    });
    m_loader->UnloadUnusedAssetBundle();
}

}
