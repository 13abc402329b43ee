/*
 * Stages a sword's skill: a cut-in with one animated side per party, the sword's own effect inside
 * it, and a holder for the effect on a member. Initialize chooses the side and must come first,
 * because CreateSkillEffect and the getters go by that choice. The graph then reports the moment
 * of the skill and its end through the cut-in's delegates.
 */
#include "Scripts/Battle/Views/TsurugiSkillViews.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Records/SwordStatusData.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Battle/Views/TwoSides.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(TsurugiSkillCutIn, SkillVoice, Player, PlayerChar, PlayerSkillGO, Enemy, EnemyChar, EnemySkillGO)
VIEW(TsurugiSkillCutInEffect, m_animator, m_swordExpansionImg)
VIEW(TsurugiSkillEffect, EffectAnimator, m_skillGO)
VIEW(TsurugiSkillEffectThumbnail, StartDamageEffect)

namespace {

void reachSkill(Animator& inSide)
{
    // The animator sits on one side, while the cut-in with the delegate sits on its parent.
    const auto cutIn = inSide.GetGameObject().Parent()->GetComponent<TsurugiSkillCutIn>();
    if (cutIn && cutIn->EffectCallbackDelegate)
        cutIn->EffectCallbackDelegate();
}

void endSkill(Animator& ioSide)
{
    GameObject& canvas = *ioSide.GetGameObject().Parent();
    // Hands over the whole canvas with both sides, and does so before EndDelegate tells the caller
    // that the skill is over.
    BattleBase::Instance()->SetBattleEffects(ioSide, canvas);
    CallEndDelegate<TsurugiSkillCutIn>(canvas);
}

const OnStateEnter<reachSkill> REACH_SKILL {"TsurugiSkillStartDamageEffectSmb"};
const OnStateEnter<endSkill> END_SKILL {"EndTsurugiSkillAnimSmb"};

}

void TsurugiSkillCutIn::Initialize(bool inIsEnemy)
{
    m_isEnemy = inIsEnemy;
    ShowSide(*Player, *Enemy, inIsEnemy);
}

Animator& TsurugiSkillCutIn::GetAnimator() const { return *(m_isEnemy ? Enemy : Player)->GetComponent<Animator>(); }

void TsurugiSkillCutIn::CreateSkillEffect(const SwordStatusData& inSwordData, Ref<Sprite> inSwordExpansionSprite,
                                          Ref<AudioClip> inClip, SpeedStream inSpeed, Ref<GameObject> inEffectGO)
{
    // Comes before the check, so that a cut-in without an effect still plays at the battle's
    // speed.
    inSpeed.Drive(&GetAnimator());
    if (!inEffectGO)
        return;
    SkillVoice->clip = inClip;
    TsurugiSkillCutInEffect& effect = *Clone(*inEffectGO, &GetParentSkillGO()).GetComponent<TsurugiSkillCutInEffect>();
    effect.Setup(inSwordExpansionSprite, inSwordData.IsSerious);
    // The lambda holds the effect by reference, so the subscription is tied to the effect itself.
    inSpeed.Subscribe(effect, [&effect](float speed) { effect.SetAnimationSpeed(speed); });
}

void TsurugiSkillCutInEffect::Setup(Ref<Sprite> inSprite, bool inIsSerious)
{
    m_swordExpansionImg->SetSprite(inSprite);
    m_isSerious = inIsSerious;
    // Cloning may already have enabled the effect while m_isSerious was still false, so the flag
    // is passed on again. An inactive effect gets it from onEnable later.
    if (IsActiveAndEnabled())
        onEnable();
}

void TsurugiSkillCutInEffect::SetAnimationSpeed(float inSpeed) { m_animator->SetSpeed(inSpeed); }
void TsurugiSkillCutInEffect::onEnable() { m_animator->SetBool(ANIMATION_BOOL_PARAM_NAME, m_isSerious); }

GameObject& TsurugiSkillEffect::CreateEffect(GameObject& inEffectGO, SpeedStream inSpeed)
{
    // Sets the speed of the holder's animator only; the clone is returned so that the caller can
    // set up the rest.
    inSpeed.Drive(EffectAnimator);
    return Clone(inEffectGO, &*m_skillGO);
}

}
