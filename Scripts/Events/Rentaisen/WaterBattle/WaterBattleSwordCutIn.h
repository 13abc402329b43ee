#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class AudioClip;
class Sprite;
}

namespace Morvek {

class AnimationVoice;

// The leaders of those who shoot, before the first turn. The sword's voice lets it go on. View:
// Battle/WaterBattle/WaterBattleSwordCutIn, which waits inactive.
class WaterBattleSwordCutIn final : public Component {
    COMPONENT(WaterBattleSwordCutIn, Component)
public:
    // None of a side that doesn't shoot.
    void Setup(Ref<GameObject> inSwordPrefab, Ref<AudioClip> inVoice, Ref<GameObject> inEnemyPrefab,
               Ref<Sprite> inSwordSprite, Ref<Sprite> inEnemySprite);

    float WaitTimeAfterCharaCutin = 0.8f;
    Ref<Engine::Animator> Animator;
    bool IsCutInFinished = false;

private:
    float m_waitTimeEnemyOnly = 1.5f;
    Ref<AnimationVoice> m_voice;
    Ref<GameObject> m_playerChara, m_enemyChara;
};

}
