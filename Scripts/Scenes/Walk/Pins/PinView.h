#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Image;
class Sprite;
}

namespace Morvek {

class MorvekText;

// One pin that stands on the map, with the face of the sword that walked along.
class PinView final : public Component {
    COMPONENT(PinView, Component)
public:
    // Before it arrives: it waits above the ground, without its face and number.
    void Initialize();
    void InitializeSparrowPin(); // the one that a sparrow carries, or will have carried
    void SetFaceImageAndNumber(Ref<Sprite> inFace, int inNumber);
    void DisplayPinNumber();
    void SetPinActive(bool inIsActive);
    void ToggleGlowImage(bool inIsShown);
    void ResetAfterSkip(); // as it stands in the end, but for the number

    Task<> PlayThrustAnimation(CancellationToken inToken);         // into the ground
    Task<> PlayGlowFadeInFaceAnimation(CancellationToken inToken); // the face comes out of the light
    void PlayPinGlowAnimation();                                   // a flash, when a light has reached it
    Task<> WaitForGlowFadeOut(CancellationToken inToken);          // of the last flash, if there was one

    RectTransform& PinRT() const;
    RectTransform& LightGatherObjectRT() const { return *m_lightGatherPosRT; }
    RectTransform& PinLightObjectRT() const { return *m_lightPinPosRT; }
    RectTransform& SparrowRT() const;
    GameObject& SparrowEffectGO() const { return *m_sparrowEffectPosGO; }

private:
    void hideFace();

    Ref<Image> m_faceImage;
    Ref<MorvekText> m_pinNumberText;
    Ref<GameObject> m_pinGO; // the body, which the animator moves
    Ref<Animator> m_animator;
    Ref<RectTransform> m_lightGatherPosRT; // where the sprouts' lights meet
    Ref<RectTransform> m_lightPinPosRT;    // where they enter the pin
    Ref<Image> m_glowImage;
    Ref<GameObject> m_sparrowPosGO;
    Ref<GameObject> m_sparrowEffectPosGO;
    float m_glowFadeInTime = 3;
    float m_glowFadeOutTween = 0.5f;
    float m_faceFadeInTimeDelay = 1;
    float m_faceFadeInTime = 2;
    float m_pinLightGlowFadeInTime = 0.07f;
    float m_pinLightGlowFadeOutTime = 0.8f;
    Shared<Tween> m_pinGlowFadeOutTween;
};

}
