#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Engine {
class Sprite;
class Texture;
}

namespace Morvek {

// Collects what is made while the game runs and belongs to no bundle, and destroys it when the scene changes.
class GarbageManager final : public SingletonMonoBehaviour<GarbageManager> {
    COMPONENT(GarbageManager, Component)
public:
    // How generated pictures are called: "(Sprite)-banner_top".
    static constexpr const char* IMAGE_FORMAT = "({0})-{1}";

    void AddTexture2DToList(Texture& inTexture);
    void AddSpriteToList(Sprite& inSprite);
    void AddObjectToList(GameObject& inObject);
    // Keeps it beyond the scene: whoever takes it off the list owns it.
    void RemoveTexture2DFromList(Texture& inTexture);
    void RemoveSpriteFromList(Sprite& inSprite);
    void RemoveObjectFromList(GameObject& inObject);

    void UnloadAssetBeforeNewScene();
    void UnloadTextureGarbage();
    void UnloadSingleTexture(Texture& inTexture);
    void UnloadSingleSprite(Sprite& inSprite);

private:
    void onDestroy() override { UnloadTextureGarbage(); }

    std::vector<Ref<Object>> m_textureList;
    std::vector<Ref<Object>> m_spriteList;
    std::vector<Ref<Object>> m_objectList;
};

}
