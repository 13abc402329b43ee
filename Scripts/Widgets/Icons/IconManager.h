#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Sprite;
class SpriteAtlas;
}

namespace Morvek {

// What all icon managers do: a table of sprites by item id for each size level. Each scene loads the levels that it
// uses, and all are emptied before the next one.
class AbstractIconManager : public Component {
    COMPONENT(AbstractIconManager, Component)
public:
    virtual void UnloadAssetBeforeNewScene() { clearIconDic(); }

protected:
    virtual int getMaxSizeCount() const { return 0; }
    virtual std::string_view getAtlasPattern() const { return {}; } // one of AssetData::Common::Icon

    void createIconDic();
    void clearIconDic() { m_iconDicArray.clear(); }
    // Sprites are named by their item's id, and perhaps more behind "_".
    void setSpriteDicArray(const SpriteAtlas* inSpriteAtlas, int inSize);
    // None when that level lacks the item. Throws when no level was loaded since the scene began.
    Sprite* getIconSprite(int inItemId, int inSize) const;

    // The size that means all of them is the number of levels.
    void setAssetLoad(std::vector<Asset>& outAssetList, int inSize);
    void addIconLoadBundle(std::vector<std::string>& outBundleList, int inSize);
    void setIconBundles(const LoadedAssets& inAssets, int inSize);
    Task<> loadAssets(int inSize, CancellationToken inToken);

private:
    std::vector<int> wantedLevels(int inSize) const;
    void createIconDicIfNeeded();

    std::vector<OrderedMap<int, Ref<Sprite>>> m_iconDicArray;
};

template<class T>
using IconManager = SingletonMonoBehaviour<T, AbstractIconManager>;

// For icons whose levels are an enumeration of their own.
template<class T, class Size>
class LevelIconManager : public IconManager<T> {
public:
    using SizeEnum = Size;

    void SetAssetLoad(std::vector<Asset>& outAssetList, Size inSize) { this->setAssetLoad(outAssetList, int(inSize)); }
    Task<> LoadAssets(Size inSize, CancellationToken inToken)
    {
        return this->loadAssets(int(inSize), std::move(inToken));
    }
    void AddIconLoadBundle(std::vector<std::string>& outList, Size inSize)
    {
        this->addIconLoadBundle(outList, int(inSize));
    }
    void SetIconBundles(const LoadedAssets& inAssets, Size inSize) { this->setIconBundles(inAssets, int(inSize)); }
    Sprite* GetIconSprite(int inItemId, Size inSize) const { return this->getIconSprite(inItemId, int(inSize)); }

private:
    int getMaxSizeCount() const override { return int(Size::MaxSizeCount); }
};

}
