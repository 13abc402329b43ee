#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class SimpleAnimation;
class Sprite;
}

namespace Morvek {

// Smiths at their fire, with the request item that they were given. They forge by their clip "forge". Between forgings
// they play "stay" if they have that; otherwise the one smith looks about.
class ForgeCharacterAnimation final : public Component {
    COMPONENT(ForgeCharacterAnimation, Component)
public:
    Task<> PlayForgeStartAnimation(CancellationToken inToken);
    // None takes it away. The fire's colour goes by the item's place among those on offer, -1 for none.
    void SetBill(Ref<Sprite> inPicture, int inUseBillIndex) const;

private:
    void onEnable() override { stay(); }
    void update() override;

    void stay() const;
    void takeAnotherPose();

    Ref<SimpleAnimation> m_clipPlayer;
    Ref<Image> m_forgeFireShadowImage;
    Ref<GameObject> m_billImageShowGO;
    std::vector<Ref<Image>> m_billImageList;
    OptionalRef<Image> m_forgeCharacterImage;
    OptionalRef<Sprite> m_frontSprite, m_backSprite;

    bool m_isForgeAnimation = false;
    double m_poseEndsAt = 0;
};

// One smith for one sword, all of them for ten.
class ForgeCharacter final : public Component {
    COMPONENT(ForgeCharacter, Component)
public:
    void Show(bool inIsMultiple) const;
    ForgeCharacterAnimation& Of(bool inIsMultiple) const { return inIsMultiple ? *m_multiple : *m_single; }

private:
    Ref<ForgeCharacterAnimation> m_single, m_multiple;
};

}
