/*
 * Supplies the steps of a deflected volley, which the volley calls one by one: marks on the
 * guards, a cut-in with its stroke, and the guards' small pictures. SetAssetLoad must come first,
 * as it also chooses the one pair of figures for the cut-in. Marks and pictures cover each
 * deflection they are given, while the cut-in shows just that pair.
 */
#include "Scripts/Battle/Effects/Ultimate/BattleEffectKiwameSword.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Battle/Effects/Volley/EnsenCanvases.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"

namespace Morvek {

namespace {

constexpr float MARK_SEEN = 0.9f; // of its clip

}

void BattleEffectKiwameSword::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Attack/Ensen/EnsenAttackerContentCanvas"), m_ensenAttackContentPrefab);
    ioAssetList.emplace_back(prefabPath("Ultimate/Deflect/EnsenAttackEffectContentCanvas"), m_ensenAttackEffectPrefab);
    ioAssetList.emplace_back(prefabPath("Ultimate/Deflect/Block/Block"), m_deflectEffectPrefab);
    const TurnDataEnsen& turn = *m_turnDataEnsen;
    // The player's deflections go first; the enemy's are used when the player has none. The choice
    // must agree with the test in StartKiwameSwordEffect.
    const std::vector<DeflectData>& shown =
        turn.PlayerDeflectList.empty() ? turn.EnemyDeflectList : turn.PlayerDeflectList;
    // With no deflection on either side there is no pair to load, and front() would be undefined.
    if (shown.empty())
        return;
    m_target.SetAssetLoad(ioAssetList, *shown.front().TargetStatusData);
    m_guard.SetAssetLoad(ioAssetList, *shown.front().GuardStatusData);
}

Task<> BattleEffectKiwameSword::StartDeflectThumbnailEffect(std::vector<DeflectData> inPlayerDeflectList,
                                                            std::vector<DeflectData> inEnemyDeflectList,
                                                            CancellationToken inToken)
{
    std::vector<Ref<Animator>> marks;
    for (const std::vector<DeflectData>* const side : {&inPlayerDeflectList, &inEnemyDeflectList}) {
        for (const DeflectData& deflection : *side)
            marks.emplace_back(&markGuard(*deflection.GuardStatusData));
    }
    // Waiting for the last mark is enough, as all were started in the same pass. At 0.85 of the
    // clip it waits another frame, at 0.9 it goes on; with no marks it doesn't wait.
    while (!marks.empty() && marks.back()->GetCurrentState().normalizedTime < MARK_SEEN)
        co_await NextFrame(inToken);
    // Handed to the battle only after the wait, when the marks have been seen.
    for (const Ref<Animator>& mark : marks)
        battle().SetBattleEffects(*mark, mark->GetGameObject());
}

Animator& BattleEffectKiwameSword::markGuard(const SwordStatusData& inGuard) const
{
    // The mark hangs below the object that shakes, so it moves with the guard's picture.
    Animator& mark =
        *Clone(*m_deflectEffectPrefab, &viewOf(inGuard).DamageShake->GetGameObject()).GetComponent<Animator>();
    battle().Speed().Drive(&mark);
    if (inGuard.IsEnemy)
        Mirror(mark.GetTransform());
    return mark;
}

void BattleEffectKiwameSword::StartKiwameSwordEffect(bool inIsPlayer, const std::string& inFlagKey)
{
    // Created by the first call and kept, so when both sides deflect, the second call uses the
    // same two canvases.
    if (!m_ensenAttackContentClass) {
        m_ensenAttackContentClass =
            battle().InstantiatePrefabToCanvas(*m_ensenAttackContentPrefab).GetComponent<EnsenAttackerContentCanvas>();
        m_ensenAttackEffectClass = battle()
                                       .InstantiatePrefabToCanvas(*m_ensenAttackEffectPrefab)
                                       .GetComponent<EnsenAttackEffectContentCanvas>();
    }
    // The flag leads the key: a flag "A" gives "A_SWORD_kiwame".
    const std::string key = inFlagKey + ANIM_KEY;
    const EnsenAttackerContentCanvas::Sprites sprites {m_target.sprite, m_guard.sprite};
    if (inIsPlayer) {
        m_ensenAttackContentClass->SetActivePlayer(key, *m_guard.prefab, *m_target.prefab, sprites);
        m_ensenAttackEffectClass->SetActivePlayer(key);
        return;
    }
    // If the player deflected too, the loaded figures are the player's, so an enemy cut-in would
    // show the wrong pair. The enemy's stroke plays in either case.
    if (m_turnDataEnsen->PlayerDeflectList.empty())
        m_ensenAttackContentClass->SetActiveEnemy(key, *m_guard.prefab, *m_target.prefab, sprites);
    m_ensenAttackEffectClass->SetActiveEnemy(key);
}

void BattleEffectKiwameSword::StartDeflectThumbnailAnimation(const std::vector<DeflectData>& inDeflectList) const
{
    for (const DeflectData& deflection : inDeflectList) {
        const SwordStatusData& guard = *deflection.GuardStatusData;
        viewOf(guard).PlayEnsenSwordKiwame(guard, 0.85f, 0.2f, 0.5f, 0.2f, 0.2f, 0.2f);
    }
}

}
