#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Engine {
class AudioClip;
class RectTransform;
}

namespace Morvek {

class AnimationMultiVoice;
class StartDamageEffect;

// The whole party strikes together: each sword in its frame, a pause, their slashes, and a last one. Its graph has
// these as the states Frame, WaitState, SwordSlash and FinalSlash of a layer MainAnim; the effect watches them and lets
// it on.
class CompanionManager final : public Component {
    COMPONENT(CompanionManager, Component)

public:
    void Initialize(SpeedStream inSpeed);

    bool IsAnimationPlaying() const;
    bool IsFrameAnim() const { return isIn("MainAnim.Frame"); }
    bool IsWaitAnim() const { return isIn("MainAnim.WaitState"); }
    bool IsSwordSlashAnim() const { return isIn("MainAnim.SwordSlash"); }
    bool IsFinalSlashAnim() const { return isIn("MainAnim.FinalSlash"); }

    void SetFrameLeaderVoice(Ref<AudioClip> inClip);
    void SetSwordAttackVoice(int inIndex, Ref<AudioClip> inClip);
    // Each callback, which may be none, comes at the key frame of its state.
    void SetFrameCallback(std::function<void()> inCallback);
    void SetSwordSlashActive(std::function<void()> inCallback);
    void SetFinalSlashActive(std::function<void()> inCallback);

    // For each attacker, in their order.
    std::vector<Ref<Transform>> SwordFrameTransList;
    std::vector<Ref<GameObject>> SwordAttackGOList;
    std::vector<Ref<Animator>> SwordAttackAnimatorList; // stopped until that sword's turn

protected:
    void awake() override;

private:
    bool isIn(std::string_view inState) const;

    Ref<Animator> m_animator;
    Ref<AnimationMultiVoice> m_swordLeaderVoice;
    std::vector<Ref<AnimationMultiVoice>> m_swordAttackVoiceList;
    Ref<StartDamageEffect> m_frameCallback, m_swordSlashAttackCallback, m_finalSlashAttackCallback;
};

// On a sword's figure: where its eyes are, so that the frames can line them up.
class CompanionEyeHitData final : public Component {
    COMPONENT(CompanionEyeHitData, Component)

public:
    RectTransform& CompanionEyeRect() const;

private:
    Ref<GameObject> m_companionEyeSetupGO;
};

}
