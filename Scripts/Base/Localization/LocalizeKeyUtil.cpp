/*
 * Joins and splits two kinds of string key. Term keys are parts held together by a separator that
 * Merge and ParseValue both ask of LocalizeCategoryUtil when called, so the two agree on it. Atlas
 * keys are a path followed by a sprite's name in square brackets, written by
 * CreateFromSpriteAtlasAndSprite and split again by TryParseAtlasSpriteAtlasKey. Nothing here
 * keeps state.
 */
#include "Scripts/Base/Localization/LocalizeKeyUtil.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Base/Localization/LocalizeCategoryUtil.h"

namespace Morvek {

std::string LocalizeKeyUtil::Merge(std::string_view inCategoryName, std::string_view inKeyName)
{
    // The separator goes in only between two parts that exist, so a key without a category does
    // not begin with one.
    const bool isBoth = !inCategoryName.empty() && !inKeyName.empty();
    return Format("{}{}{}", inCategoryName, isBoth ? LocalizeCategoryUtil::Separator() : std::string(), inKeyName);
}

// Drops at most two leading categories. With "-" as separator, "A-B" gives "B" and "A-B-C-D" gives
// "C-D"; a key without a separator gives an empty text, not the key itself.
std::string LocalizeKeyUtil::ParseValue(std::string_view inLocalizeKey)
{
    const std::string& separator = LocalizeCategoryUtil::Separator();
    const size_t first = inLocalizeKey.find(separator);
    if (first == std::string_view::npos)
        return {};
    inLocalizeKey.remove_prefix(first + separator.size());
    const size_t second = inLocalizeKey.find(separator);
    return std::string(second == std::string_view::npos ? inLocalizeKey
                                                        : inLocalizeKey.substr(second + separator.size()));
}

std::string LocalizeKeyUtil::ReplaceCategorySeparator(std::string_view inLocalizeKey,
                                                      std::string_view inOldCategorySeparator,
                                                      std::string_view inNewCategorySeparator)
{
    return Strings::Replace(inLocalizeKey, inOldCategorySeparator, inNewCategorySeparator);
}

std::string LocalizeKeyUtil::CreateFromSpriteAtlasAndSprite(std::string_view inSpriteAtlasPath,
                                                            std::string_view inSpriteName)
{
    return Format("{}[{}]", inSpriteAtlasPath, inSpriteName);
}

bool LocalizeKeyUtil::TryParseAtlasSpriteAtlasKey(std::string_view inLocalizeKey, std::string& outAssetPath,
                                                  std::string& outSpriteName)
{
    // Searching from the end lets the path hold brackets of its own: "a[b][c]" splits into "a[b]"
    // and "c".
    const size_t open = inLocalizeKey.rfind('[');
    const size_t close = inLocalizeKey.rfind(']');
    // A missing "[" gives npos, the largest value, so it fails the comparison as well.
    const bool isAtlasKey = close != std::string_view::npos && open < close;
    // The path is written before the sprite's name is read, so inLocalizeKey must not be a view of
    // outAssetPath.
    outAssetPath = isAtlasKey ? inLocalizeKey.substr(0, open) : inLocalizeKey;
    outSpriteName = isAtlasKey ? inLocalizeKey.substr(open + 1, close - open - 1) : std::string_view();
    return isAtlasKey;
}

bool LocalizeKeyUtil::IsSpriteAtlasKey(std::string_view inLocalizeKey)
{
    return inLocalizeKey.contains('[') && inLocalizeKey.contains(']');
}

}
