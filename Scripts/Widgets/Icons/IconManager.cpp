/*
 * Turns sprite atlases into one table per size level, from item id to sprite. Loading either lists
 * assets with a callback, or lists bundle paths whose loaded atlases are handed in afterwards;
 * both ways end in setSpriteDicArray. The tables must exist before that, so both ways of listing
 * create them if needed.
 */
#include "Scripts/Widgets/Icons/IconManager.h"

#include "Engine/Core/Strings.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/IconPaths.h"

namespace Morvek {

VIEW(AbstractIconManager)

namespace {

constexpr std::string_view SPRITECLONE_NAME = "(Clone)";

// "1203_b(Clone)" loses "(Clone)", and what stands before "_" gives 1203. Without "_" the whole
// name must be a number.
int itemIdOf(std::string inSpriteName)
{
    if (const size_t clone = inSpriteName.find(SPRITECLONE_NAME); clone != std::string::npos)
        inSpriteName.erase(clone, SPRITECLONE_NAME.size());
    const std::optional<int64_t> id = Strings::ToInteger(inSpriteName.substr(0, inSpriteName.find('_')));
    if (!id)
        throw std::invalid_argument(Format("The sprite \"{}\" is not named by an item's id", inSpriteName));
    return int(*id);
}

}

void AbstractIconManager::createIconDic()
{
    // Resizing alone would keep the sprites of the old tables.
    m_iconDicArray.clear();
    m_iconDicArray.resize(size_t(getMaxSizeCount()));
}

void AbstractIconManager::createIconDicIfNeeded()
{
    // Tables that exist are kept, so that levels can be loaded one after another.
    if (m_iconDicArray.empty())
        createIconDic();
}

void AbstractIconManager::setSpriteDicArray(const SpriteAtlas* inSpriteAtlas, int inSize)
{
    if (!inSpriteAtlas)
        throw InvalidOperationException(Format("{} was given no sprite atlas for level {}", GetType().name, inSize));
    // Throws for a level out of range, and also when the tables were emptied while the atlas was
    // loading.
    auto& sprites = m_iconDicArray.at(size_t(inSize));
    // Loading a level again replaces it; old entries would look like duplicates below.
    sprites.Clear();
    for (Sprite* sprite : inSpriteAtlas->Sprites()) {
        const int id = itemIdOf(sprite->Name());
        if (sprites.Contains(id))
            throw std::invalid_argument(Format("The atlas {} has two sprites of item {}", inSpriteAtlas->Name(), id));
        sprites[id] = sprite;
    }
}

Sprite* AbstractIconManager::getIconSprite(int inItemId, int inSize) const
{
    if (m_iconDicArray.empty())
        throw InvalidOperationException(Format(
            "「{0}」のサイズ「{1}」のアイコンは取得できないので、おそらくLoadAssetsで読み込んでいない不具合です。",
            Format("Morvek.{}", GetType().name), inSize));
    const Ref<Sprite>* const sprite = m_iconDicArray.at(size_t(inSize)).Find(inItemId);
    return sprite ? sprite->Get() : nullptr;
}

std::vector<int> AbstractIconManager::wantedLevels(int inSize) const
{
    std::vector<int> levels;
    for (int level = 0; level < getMaxSizeCount(); ++level) {
        // With three levels, 1 gives level 1, 3 gives levels 0, 1 and 2, and 4 gives none.
        if (inSize == level || inSize == getMaxSizeCount())
            levels.push_back(level);
    }
    return levels;
}

void AbstractIconManager::setAssetLoad(std::vector<Asset>& outAssetList, int inSize)
{
    createIconDicIfNeeded();
    for (const int level : wantedLevels(inSize)) {
        // The callback runs after this method has returned, so it holds the level by value.
        outAssetList.emplace_back(
            IconAtlasPath(getAtlasPattern(), level),
            [self = Ref(this), level](SpriteAtlas* atlas) { self->setSpriteDicArray(atlas, level); });
    }
}

void AbstractIconManager::addIconLoadBundle(std::vector<std::string>& outBundleList, int inSize)
{
    createIconDicIfNeeded();
    for (const int level : wantedLevels(inSize))
        outBundleList.push_back(IconAtlasPath(getAtlasPattern(), level));
}

void AbstractIconManager::setIconBundles(const LoadedAssets& inAssets, int inSize)
{
    for (const int level : wantedLevels(inSize)) {
        // The path must be built as in addIconLoadBundle, or the atlas is not found under it.
        const Ref<Object>& atlas = inAssets.at(IconAtlasPath(getAtlasPattern(), level));
        // An object that is no atlas becomes null here, and setSpriteDicArray throws.
        setSpriteDicArray(dynamic_cast<SpriteAtlas*>(atlas.Get()), level);
    }
}

Task<> AbstractIconManager::loadAssets(int inSize, CancellationToken inToken)
{
    std::vector<Asset> assets;
    setAssetLoad(assets, inSize);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

}
