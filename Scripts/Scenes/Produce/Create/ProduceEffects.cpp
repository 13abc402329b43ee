/*
 * Drives the animators behind the production results. ProducedEquipView fills in the icon, name
 * and rarity first, and the effects then trigger their animation and wait for it to end. The cube
 * is the one effect with several stages: PlayEffect records whether the attempt succeeded, and the
 * pop and shine that follow rely on it. Skipping shortens the waits and doubles the speed but
 * leaves no stage out.
 */
#include "Scripts/Scenes/Produce/Create/ProduceEffects.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"

namespace Morvek {

VIEW(ProducedEquipView, m_equipImage, m_successText, m_rarityCubeImage, m_rarityTextBgImage, m_rarityCubeSpriteArray,
     m_bgSpriteArray)
VIEW(ProduceCreateEffect, m_view, m_produceEffectAnimator, m_oneShotAnimator, m_makingGraph, m_successGraph,
     m_failedGraph)
VIEW(ProduceMultipleEffect, m_view, m_successGO, m_failedGO, m_produceMainEffectAnimator, m_waitForShow,
     m_waitForShowInSkip)
VIEW(ProduceMultipleCubeEffect, m_view, m_produceEffectAnimator, m_produceEqGO)
VIEW(ProduceRandomLightAnimScript, m_lights)

constexpr float SKIP_SPEED = 2;
constexpr double CUBE_DELAY = 0.1, LIGHT_INTERVAL = 0.03;

// A missing row falls back to rarity index 0, an empty name and a disabled icon. The rarity picks
// from both sprite lists, so each list in use must reach the highest index, or at() throws.
void ProducedEquipView::Set(int inEquipId, bool inIsSuccess) const
{
    const EquipMaster* const row = inIsSuccess ? EquipMasterTable::GetData(inEquipId)
                                               : EquipMasterTable::Find({{&EquipMaster::EquipId, inEquipId}});
    const size_t rarity = row ? size_t(EquipmentData::GetRarityTypeIndex(row->Rarity)) : 0;
    m_equipImage->SetEnabled(row);
    m_equipImage->SetSprite(row ? EquipIconManager::Instance()->GetIconSprite(row->Type, EquipIconSize::Level0)
                                : nullptr);
    if (m_successText)
        m_successText->SetText(row ? row->Name : "");
    if (m_rarityCubeImage)
        m_rarityCubeImage->SetSprite(m_rarityCubeSpriteArray.at(rarity));
    if (m_rarityTextBgImage)
        m_rarityTextBgImage->SetSprite(m_bgSpriteArray.at(rarity));
}

Task<> ProduceCreateEffect::PlayEffect(int inEquipId, bool inIsSuccess, CancellationToken inToken)
{
    // The view is filled before the making starts, so the piece is ready when the result phase
    // uncovers it.
    m_view->Set(inEquipId, inIsSuccess);
    co_await playPhase(m_makingGraph, inToken);
    co_await playPhase(inIsSuccess ? m_successGraph : m_failedGraph, inToken);
}

// Both phases share one animator, so the graph must be swapped before the play starts, and a phase
// must have ended before the next one is set.
Task<> ProduceCreateEffect::playPhase(Ref<AnimatorGraph> inPhase, CancellationToken inToken)
{
    m_produceEffectAnimator->SetGraph(inPhase);
    return m_oneShotAnimator->Play(std::move(inToken));
}

Task<> ProduceMultipleEffect::PlayEffect(int inEquipId, bool inIsSuccess, bool inIsSkip, CancellationToken inToken)
{
    // The clone is filled in and its success or failure part chosen before the animator gets its
    // first trigger.
    m_view->Set(inEquipId, inIsSuccess);
    m_successGO->SetActive(inIsSuccess);
    m_failedGO->SetActive(!inIsSuccess);

    Animator& animator = *m_produceMainEffectAnimator;
    animator.SetSpeed(inIsSkip ? SKIP_SPEED : 1);
    if (inIsSuccess)
        animator.SetTrigger("First");
    const char* const outcome = inIsSuccess ? "Success0" : "Failure0";
    animator.SetBool(outcome, true);
    co_await AnimatorExtension::WaitForPlayAndFinish(
        &animator, inIsSuccess ? "ResultSuccessEqAnim" : "ResultFailureEqAnim", inToken);
    // Keeps the result readable for a while, and for a separately set time when skipping.
    co_await Delay(inIsSkip ? m_waitForShowInSkip : m_waitForShow, inToken);
    // The outcome is taken back before the closing trigger. The closing animation isn't awaited,
    // so the caller goes on as soon as it is triggered.
    animator.SetBool(outcome, false);
    animator.SetTrigger("end");
}

Task<> ProduceMultipleCubeEffect::PlayEffect(int inEquipId, bool inIsSuccess, bool inIsSkip, CancellationToken inToken)
{
    // Kept for the later stages, which aren't told the outcome again.
    m_isSuccess = inIsSuccess;
    m_view->Set(inEquipId, inIsSuccess);
    // Lets the large effect start slightly ahead of the cube. A skipped attempt starts both at
    // once.
    if (!inIsSkip)
        co_await Delay(CUBE_DELAY, inToken);
    m_produceEffectAnimator->SetSpeed(inIsSkip ? SKIP_SPEED : 1);
    m_produceEffectAnimator->SetTrigger(inIsSuccess ? "Success" : "Failure");
    co_await AnimatorExtension::WaitForPlayAndFinish(m_produceEffectAnimator,
                                                     inIsSuccess ? "SuccessAnim_1" : "FailureAnim", inToken);
    // The cube stays on the table for the pop and shine, which should run at normal speed even
    // after a skip.
    m_produceEffectAnimator->SetSpeed(1);
}

// A failed cube returns a finished task, so the caller can treat all cubes alike.
Task<> ProduceMultipleCubeEffect::PlayPopEffect(int inIndex, CancellationToken inToken)
{
    if (!m_isSuccess)
        return {};
    // Triggers count from 0 and animation names from 1: index 0 fires "jump0" and waits for
    // "SuccessAnim_2_1".
    m_produceEffectAnimator->SetTrigger(Format("jump{}", inIndex));
    return AnimatorExtension::WaitForPlayAndFinish(m_produceEffectAnimator, Format("SuccessAnim_2_{}", inIndex + 1),
                                                   std::move(inToken));
}

Task<> ProduceMultipleCubeEffect::PlayShineEffect(int inIndex, CancellationToken inToken)
{
    if (!m_isSuccess)
        return {};
    // The object stays hidden until the shine, and nothing here hides it again, as the cube is
    // destroyed with its batch.
    m_produceEqGO->SetActive(true);
    m_produceEffectAnimator->SetBool("CreateEnd", true);
    return AnimatorExtension::WaitForPlayAndFinish(m_produceEffectAnimator, Format("SuccessAnim_3_{}", inIndex + 1),
                                                   std::move(inToken));
}

void ProduceRandomLightAnimScript::onEnable()
{
    // Starts dark at each showing, as update only ever turns lights on.
    for (const Ref<GameObject>& light : m_lights)
        light->SetActive(false);
}

// Turns on at most one light per call and not before the interval is over. A pick may hit a light
// that is already on, which changes nothing, so new lights come more slowly as the set fills.
void ProduceRandomLightAnimScript::update()
{
    if (Time::Now() < m_nextAt)
        return;
    m_lights[size_t(Random::Range(0, int(m_lights.size())))]->SetActive(true);
    // Counted from now and not from the planned time, so a long frame isn't made up for by a
    // burst.
    m_nextAt = Time::Now() + LIGHT_INTERVAL;
}

}
