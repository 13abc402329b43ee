#include "Scripts/Common/Party/Equipment/CardSpriteCache.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

Task<CardSpriteCache::Card> CardSpriteCache::Load(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    const bool isHurt = SwordData::GetInjury(inSword->Hp, inSword->HpMax) >= SwordData::MEDIUM_INJURY;
    const std::array paths {
        SwordData::GetCardPath(inSword->SwordId, isHurt ? SwordData::CARD_INJURY : SwordData::CARD_NORMAL),
        SwordData::GetCardNamePath(inSword->BaseId)};
    makeRoom(paths);

    std::vector<Asset> missing;
    for (const std::string& path : paths) {
        if (!find(path))
            missing.emplace_back(path,
                                 [this, path](Object* asset) { add(path, SwordData::GetSpriteFromAsset(asset)); });
    }
    if (!missing.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(missing), inToken);
    co_return Card {find(paths[0]), find(paths[1])};
}

void CardSpriteCache::UnloadAll()
{
    std::vector<std::string> paths;
    for (const Entry& entry : std::exchange(m_entries, {}))
        paths.push_back(entry.Path);
    AssetBundleManager::Instance()->BundleListUnload(paths);
}

Ref<Sprite> CardSpriteCache::find(const std::string& inPath) const
{
    const auto found = std::ranges::find(m_entries, inPath, &Entry::Path);
    return found == m_entries.end() ? nullptr : found->Loaded;
}

void CardSpriteCache::add(const std::string& inPath, Sprite* inSprite)
{
    std::erase_if(m_entries, [&](const Entry& entry) { return entry.Path == inPath; });
    m_entries.push_back({inPath, inSprite});
}

// A wanted sprite is never given up, but may go with the bundle of one that is: look for it only afterwards.
void CardSpriteCache::makeRoom(std::span<const std::string> inWanted)
{
    const auto missingCount =
        size_t(std::ranges::count_if(inWanted, [this](const std::string& path) { return !find(path); }));
    std::vector<std::string> evicted;
    for (auto entry = m_entries.begin();
         entry != m_entries.end() && m_entries.size() + missingCount > CARD_SPRITE_CACHE_MAX;) {
        if (entry->Loaded && Contains(inWanted, entry->Path)) {
            ++entry;
            continue;
        }
        evicted.push_back(entry->Path);
        entry = m_entries.erase(entry);
    }
    if (!evicted.empty())
        AssetBundleManager::Instance()->BundleListUnload(evicted);
}

}
