/*
 * Steers the animation of a joint attack on behalf of the effect that watches it. Initialize puts
 * the main animator and those of the swords under the battle's speed; the state queries then tell
 * how far the graph is, and two flags let it on to the slashes.
 */
#include "Scripts/Battle/Views/CompanionManager.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(CompanionManager, SwordFrameTransList, SwordAttackGOList, SwordAttackAnimatorList, m_swordLeaderVoice,
     m_swordAttackVoiceList, m_frameCallback, m_swordSlashAttackCallback, m_finalSlashAttackCallback)
VIEW(CompanionEyeHitData, m_companionEyeSetupGO)

void CompanionManager::awake()
{
    m_animator = GetComponent<Animator>();
    // Initialize gives these their speed but doesn't enable them; that is left to the user of the
    // list.
    for (const Ref<Animator>& attack : SwordAttackAnimatorList)
        attack->SetEnabled(false);
}

void CompanionManager::Initialize(SpeedStream inSpeed)
{
    inSpeed.Drive(m_animator);
    for (const Ref<Animator>& attack : SwordAttackAnimatorList)
        inSpeed.Drive(attack);
}

// The time counts in lengths of the state: 0.5 is halfway, and from 1 on it has played through
// once.
bool CompanionManager::IsAnimationPlaying() const { return m_animator->GetCurrentState().normalizedTime < 1; }
bool CompanionManager::isIn(std::string_view inState) const
{
    // The hash is of the full path, so a name needs its layer, as in MainAnim.Frame.
    return m_animator->GetCurrentState().pathHash == Animator::Hash(inState);
}

void CompanionManager::SetFrameLeaderVoice(Ref<AudioClip> inClip) { m_swordLeaderVoice->clip = inClip; }
void CompanionManager::SetSwordAttackVoice(int inIndex, Ref<AudioClip> inClip)
{
    // An index outside the list throws; a negative one becomes a huge size_t and throws too.
    m_swordAttackVoiceList.at(size_t(inIndex))->clip = inClip;
}
void CompanionManager::SetFrameCallback(std::function<void()> inCallback)
{
    m_frameCallback->CallbackAction = std::move(inCallback);
}

void CompanionManager::SetSwordSlashActive(std::function<void()> inCallback)
{
    // Set before the flag, so that the callback is in place when the graph enters the slash.
    m_swordSlashAttackCallback->CallbackAction = std::move(inCallback);
    m_animator->SetBool("CanEnterSwordSlash", true);
}

void CompanionManager::SetFinalSlashActive(std::function<void()> inCallback)
{
    m_finalSlashAttackCallback->CallbackAction = std::move(inCallback);
    m_animator->SetBool("CanEnterFinal", true);
}

RectTransform& CompanionEyeHitData::CompanionEyeRect() const { return m_companionEyeSetupGO->GetRectTransform(); }

}
