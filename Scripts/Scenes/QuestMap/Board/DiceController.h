#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class AudioClip;
class Image;
class Sprite;
}

namespace Morvek {

// One throw of a die; view: Dice/Dice. Its graph waits (behaviour DiceWaitSmb), rolls, and ends (DiceEndSmb), with
// which the die goes.
class DiceController final : public Component {
    COMPONENT(DiceController, Component)
public:
    bool HasFace(int inValue) const { return inValue >= 1 && inValue <= int(m_resultSpritesList.size()); }
    // Starts the roll, unless there is no such face. The callback comes at its end.
    void Initialize(int inValue, std::function<void()> inCallback);

    // For the graph and its clips.
    void OnDiceWaitExit();
    void OnEndEnter();
    void ChangeDiceSpeedAnimationEvent();

private:
    Ref<Animator> m_mainAnimtor;
    OptionalRef<AudioClip> m_diceStartSe;
    std::vector<Ref<Animator>> m_diceRotateAnimatorList;
    std::vector<Ref<Image>> m_resultImagesList;
    std::vector<Ref<Sprite>> m_resultSpritesList; // from 1 up
    std::vector<Ref<GameObject>> m_spinningImageTrans;
    std::vector<Ref<Sprite>> m_rotatingSpritesList; // for the children of each of those
    Ref<Image> m_whiteMarkImage;
    Ref<Sprite> m_whiteMarkSprite;
    std::function<void()> m_completedCallback;
};

}
