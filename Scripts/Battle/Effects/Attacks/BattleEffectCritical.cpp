/*
 * Adds the extras of a critical or supporting hit to another attack's damage. What SetAssetLoad
 * queues decides what can appear later: an empty banner or voice handle makes PlayDamage or
 * SetCriticalVoice skip that part. The two flags are fixed at construction, and m_isInstantiate
 * keeps the banner to one showing.
 */
#include "Scripts/Battle/Effects/Attacks/BattleEffectCritical.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Effects/EffectParts.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Views/CriticalEffectManager.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

namespace Subtitles = LocalizationKeys::BATTLE::SUBTITLE;

BattleEffectCritical::BattleEffectCritical(Shared<TurnDataBase> inTurn)
    : BattleEffectBase({}, inTurn), m_isCritical(inTurn->Has(BattleData::Critical)),
      m_isSupport(inTurn->Has(BattleData::Support))
{
}

void BattleEffectCritical::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Queued before the return for enemies, because PlayDamage needs this prefab for every
    // critical hit, whichever side strikes.
    if (m_isCritical)
        ioAssetList.emplace_back(prefabPath("Attack/Critical/CriticalNumContent"), m_criticalNumPrefab);
    const SwordStatusData& attacker = *m_turnDataBase->AttackerStatusList.at(0);
    if (attacker.IsEnemy)
        return;
    ioAssetList.emplace_back(prefabPath(m_isSupport ? "Attack/Support/CriticalSupportAttack"
                                                    : "Attack/Critical/CriticalAttackContentCanvas"),
                             m_criticalAttackPrefab);
    ioAssetList.emplace_back(
        spritePath(Format("Attack/{}/FontSprite/##/CriticalText", m_isSupport ? "Support" : "Critical")),
        m_criticalSprite);
    if (m_isCritical)
        SetBattleVoiceAssetLoad(ioAssetList, attacker, VoiceCategory::BATTLE_CRITICAL, m_charaCriticalVoice);
    setSubtitleAssetLoad(ioAssetList);
}

void BattleEffectCritical::SetCriticalVoice(AnimationVoice& ioVoice) const
{
    if (!m_charaCriticalVoice)
        return;
    // The clip is set before the object is activated, so that a voice that plays on activation
    // finds the right one.
    ioVoice.clip = m_charaCriticalVoice;
    ioVoice.GetGameObject().SetActive(true);
}

void BattleEffectCritical::PlayDamage(BattleSwordHelper& ioView, const SwordStatusData& inDefender,
                                      Ref<GameObject> inDamageEffectPrefab)
{
    // The flag is raised only if there is a banner prefab. With three defenders, the first call
    // finds false and shows the banner, and the other two find true.
    if (m_criticalAttackPrefab && !std::exchange(m_isInstantiate, true))
        showBanner();
    // The same condition under which the prefab was queued, so it is not dereferenced for an
    // ordinary hit of a supporter.
    if (m_isCritical)
        ioView.PlayDamage(inDefender, *m_criticalNumPrefab, inDamageEffectPrefab);
}

void BattleEffectCritical::showBanner()
{
    const GameObject& banner = battle().InstantiatePrefabToCanvas(*m_criticalAttackPrefab);
    banner.GetComponent<CriticalEffectManager>()->Setup(m_criticalSprite, m_isCritical);
    battle().Speed().Drive(banner.GetComponentInChildren<Animator>());
    // Without support the text is that of a critical hit whatever m_isCritical says, so a turn
    // shown here must have at least one of the two flags.
    const TermKey subtitle = !m_isSupport ? Subtitles::CRITICAL
        : m_isCritical                    ? Subtitles::SUPPORT_CRITICAL
                                          : Subtitles::SUPPORT;
    playSubtitle(subtitle.Text(), 1, "BattleEffectCritical");
}

}
