#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Sprite;
}

namespace Morvek {

class MorvekText;

// One of the three places before the camera, in the settings: who stands there. The leader's can't be changed.
class PortraitSwordSelect final : public Component {
    COMPONENT(PortraitSwordSelect, Component)
public:
    void Initialize(bool inIsLeader, std::function<void()> inOnPressed);
    void SetAvailability(bool inIsFilled);
    void SetSwordName(const std::string& inName);
    void SetSwordIcon(Ref<Sprite> inSprite);
    void SetRarityIcon(Ref<Sprite> inSprite);
    void SetFrame(Ref<Sprite> inSprite);

private:
    Ref<Button> m_button;
    Ref<GameObject> m_availableGo;
    Ref<Image> m_iconImage;
    Ref<Image> m_rarityImage;
    Ref<Image> m_frameImage;
    Ref<MorvekText> m_swordText;
    OptionalRef<GameObject> m_unavailableGo;
};

// One of the outfits that all of them wear.
class PortraitOutfitSelect final : public Component {
    COMPONENT(PortraitOutfitSelect, Component)
public:
    void Initialize(std::function<void()> inOnPressed);
    void SetToggle(bool inIsChosen);
    void SetFrame(Ref<Sprite> inSprite);

private:
    Ref<Button> m_button;
    Ref<Image> m_toggleImage;
};

}
