#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// The sword of the selected offer before the player's room, in that room's light. View: Collection/Showcase.
class CollectionShowcase final : public Component {
    COMPONENT(CollectionShowcase, Component)
public:
    void SetFunitureSprite(Ref<Sprite> inRoom) const;

    // Each picture is loaded once. Its name is one of a sword's furniture folder.
    Task<> LoadSword(int inSwordId, std::string inPicture, CancellationToken inToken);
    void ShowSword(const std::string& inName, int inSwordId);
    void ShowMissingSword(const std::string& inName) const; // one that the player doesn't have
    void Clear() const;

private:
    Ref<Image> m_funitureImage, m_swordImage;
    Ref<GameObject> m_noSwordImageGO;
    Ref<Text> m_swordNameText;
    std::map<int, Ref<Sprite>> m_swordSpriteDic;
};

}
