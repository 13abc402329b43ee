#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Engine {
class AudioClip;
class Image;
class Sprite;
}

namespace Morvek {

class AnimationVoice;
class StartDamageEffect;
class SwordStatusData;

// The cut-in of a sword that uses its skill. Each side has an animator, whose graph marks the moment of the skill with
// TsurugiSkillStartDamageEffectSmb and its end with EndTsurugiSkillAnimSmb.
class TsurugiSkillCutIn final : public Component {
    COMPONENT(TsurugiSkillCutIn, Component)

public:
    void Initialize(bool inIsEnemy);
    Animator& GetAnimator() const;
    GameObject& GetParentCharacterObject() const { return m_isEnemy ? *EnemyChar : *PlayerChar; }
    GameObject& GetParentSkillGO() const { return m_isEnemy ? *EnemySkillGO : *PlayerSkillGO; }
    // Without the sword's own TsurugiSkillCutInEffect it plays silently.
    void CreateSkillEffect(const SwordStatusData& inSwordData, Ref<Sprite> inSwordExpansionSprite,
                           Ref<AudioClip> inClip, SpeedStream inSpeed, Ref<GameObject> inEffectGO);

    Ref<AnimationVoice> SkillVoice;
    Ref<GameObject> Player, PlayerChar, PlayerSkillGO;
    Ref<GameObject> Enemy, EnemyChar, EnemySkillGO;
    std::function<void()> EffectCallbackDelegate, EndDelegate;

private:
    bool m_isEnemy = false;
};

// What one sword shows in that cut-in, around its enlarged picture.
class TsurugiSkillCutInEffect final : public Component {
    COMPONENT(TsurugiSkillCutInEffect, Component)

public:
    static constexpr const char* ANIMATION_BOOL_PARAM_NAME = "IsSerious";

    void Setup(Ref<Sprite> inSprite, bool inIsSerious);
    void SetAnimationSpeed(float inSpeed);

protected:
    void onEnable() override;

private:
    Ref<Animator> m_animator;
    Ref<Image> m_swordExpansionImg;
    bool m_isSerious = false;
};

// Holds a skill's effect on a member that it works on. "SkillStart" starts its animator.
class TsurugiSkillEffect final : public Component {
    COMPONENT(TsurugiSkillEffect, Component)

public:
    GameObject& CreateEffect(GameObject& inEffectGO, SpeedStream inSpeed);

    Ref<Animator> EffectAnimator;

private:
    Ref<GameObject> m_skillGO;
};

// That effect, which is the sword's own.
class TsurugiSkillEffectThumbnail final : public Component {
    COMPONENT(TsurugiSkillEffectThumbnail, Component)

public:
    Ref<Morvek::StartDamageEffect> StartDamageEffect;
};

}
