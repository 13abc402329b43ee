#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Keys of localised things: term keys, and atlas keys, which name a sprite in an atlas: "UI/##-atlas-Card[Title]".
class LocalizeKeyUtil {
public:
    static std::string Merge(std::string_view inCategoryName, std::string_view inKeyName);
    // Without the categories: "COMMA" for "COMMON-TEXT-COMMA".
    static std::string ParseValue(std::string_view inLocalizeKey);
    static std::string ReplaceCategorySeparator(std::string_view inLocalizeKey, std::string_view inOldCategorySeparator,
                                                std::string_view inNewCategorySeparator);

    static std::string CreateFromSpriteAtlasAndSprite(std::string_view inSpriteAtlasPath,
                                                      std::string_view inSpriteName);
    // When it is no atlas key, the whole of it is the path.
    static bool TryParseAtlasSpriteAtlasKey(std::string_view inLocalizeKey, std::string& outAssetPath,
                                            std::string& outSpriteName);
    static bool IsSpriteAtlasKey(std::string_view inLocalizeKey);
};

}
