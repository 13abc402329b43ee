/*
 * Finds a loaded sprite, either as a picture of its own or by name in an atlas.
 */
#include "Scripts/Widgets/Localized/LocalizedSprite.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/Localization/LocalizeKeyUtil.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"

namespace Morvek {

Sprite* FindLocalizedSprite(const std::string& inResourcePath)
{
    std::string path, name;
    const std::string full = LocalizePathUtil::AddBasePathAndCurrentLanguage(inResourcePath);
    // The path is used in either case. For a key ending in Card.spriteatlas[Gold] it names the
    // atlas, and the name is Gold.
    if (!LocalizeKeyUtil::TryParseAtlasSpriteAtlasKey(full, path, name))
        return LocalizedResourceCache::Get<Sprite>(path);
    const SpriteAtlas* const atlas = LocalizedResourceCache::Get<SpriteAtlas>(path);
    return atlas ? atlas->Find(name) : nullptr;
}

}
