/*
 * Keeps localised assets in one static map from path to object, with a count of the requests for
 * each. Add fills it and Get reads it through use. Sprites are treated as the cache's own and
 * destroyed on release, while objects of other kinds are just forgotten. Clear instead passes the
 * sprites on to the garbage manager.
 */
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/ClassLogger.h"
#include "Scripts/Base/Utility/GarbageManager.h"

namespace Morvek {

namespace {

constexpr ClassLogger CACHE_LOGGER("LocalizedResourceCache");

struct CachedObjectInfo {
    Ref<Object> Object;
    int RefCount = 0;
};
// The sprites in it are its own, also when the game ends.
struct Cache : std::map<std::string, CachedObjectInfo, std::less<>> {
    ~Cache()
    {
        for (const auto& [path, info] : *this)
            DestroyNow(dynamic_cast<Sprite*>(info.Object.Get()));
    }
};
Static<Cache> s_cachedObjectDic;

// For developers who want to see what comes and goes.
void verboseDebugLog(std::string_view inMessage, const char* inMethodName = __builtin_FUNCTION())
{
    CACHE_LOGGER.Log(inMessage, inMethodName);
}

void destroySprite(const Ref<Object>& inObject) { Destroy(dynamic_cast<Sprite*>(inObject.Get())); }

}

bool LocalizedResourceCache::Add(std::string_view inAssetPath, Object* inObject)
{
    CachedObjectInfo& info = (*s_cachedObjectDic)[std::string(inAssetPath)];
    // An entry whose object has been destroyed in the meantime counts as free. It is filled again
    // and its count restarts at 0.
    if (info.Object)
        return false;
    info = {inObject};
    verboseDebugLog(inAssetPath);
    return true;
}

Object* LocalizedResourceCache::use(std::string_view inAssetPath)
{
    const auto found = Find(*s_cachedObjectDic, inAssetPath);
    if (!found)
        return nullptr;
    // Counted before Get casts the object, so a request for the wrong kind counts as well.
    ++found->RefCount;
    return found->Object.Get();
}

void LocalizedResourceCache::Release(std::string_view inAssetPath)
{
    const auto found = s_cachedObjectDic->find(inAssetPath);
    if (found == s_cachedObjectDic->end())
        return;
    verboseDebugLog(inAssetPath);
    // Copied first, because erasing the entry ends the life of what the iterator points to.
    const CachedObjectInfo info = found->second;
    s_cachedObjectDic->erase(found);
    // A count of 1 is taken for the releasing user's own. From 2 on there is a warning, but the
    // sprite is destroyed all the same: Release does not count down.
    if (info.RefCount > 1)
        CACHE_LOGGER.LogWarning(Format("まだ使用中のアセットを削除しました：{}", inAssetPath));
    destroySprite(info.Object);
}

void LocalizedResourceCache::UnloadSceneResources()
{
    for (const auto& [path, info] : *s_cachedObjectDic)
        destroySprite(info.Object);
    s_cachedObjectDic->clear();
}

bool LocalizedResourceCache::IsCached(std::string_view inAssetPath) { return s_cachedObjectDic->contains(inAssetPath); }

// Its sprites may still be shown: they go with the scene.
void LocalizedResourceCache::Clear()
{
    const Ref<GarbageManager> garbage = GarbageManager::Instance();
    for (const auto& [path, info] : *s_cachedObjectDic) {
        // The cast gives null for other kinds and for objects already gone, so only living sprites
        // are handed over.
        if (Sprite* const sprite = dynamic_cast<Sprite*>(info.Object.Get()); sprite && garbage)
            garbage->AddSpriteToList(*sprite);
    }
    s_cachedObjectDic->clear();
}

}
