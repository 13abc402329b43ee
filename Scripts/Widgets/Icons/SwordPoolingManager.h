#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The faces that are loaded in this scene, by sword id: an atlas of four for a sword, one sprite for an enemy.
class SwordPoolingManager final : public SingletonMonoBehaviour<SwordPoolingManager> {
    COMPONENT(SwordPoolingManager, Component)
public:
    void AddSwordThumbnailAtlas(int inSwordId, Ref<Object> inSpriteOrAtlas); // one that is there stays
    bool DoesSwordThumbnailExist(int inSwordId) const { return find(inSwordId) != nullptr; }
    // Serious counts before damaged, and that before battle. None when it isn't loaded.
    Sprite* GetSwordThumbnail(int inSwordId, bool inIsDamaged, bool inIsSerious, bool inIsBattle) const;

    void ClearSwordThumbnail() { m_swordThumbnailAssetDic.clear(); }
    void UnloadAssetBeforeNewScene() { ClearSwordThumbnail(); }

private:
    Object* find(int inSwordId) const;

    std::unordered_map<int, Ref<Object>> m_swordThumbnailAssetDic;
};

}
