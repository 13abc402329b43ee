/*
 * Fills a wound canvas with a sword's pictures and voice and lets its animation play to the end.
 * SetAssetLoad comes first, since it queues the prefab and figures that StartEffect relies on.
 * StartEffect then sets up the canvas, chooses the graph's branch by the wound and hands back the
 * task that waits for the rest.
 */
#include "Scripts/Battle/Effects/Wounds/BattleEffectScratch.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(DamageScratchContentCanvas, DamageVoiceObject, Chara, CharaDamage, CharaDamageRed)

namespace {

namespace Subtitles = LocalizationKeys::BATTLE::SUBTITLE;

constexpr Color FLASH {1, 0, 0, 1};

const OnStateEnter<EndCanvas<DamageScratchContentCanvas>> END_SCRATCH {"EndDamageScratchAnimSmb"};

}

void BattleEffectScratch::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Attack/Scratch/DamageScratchContentCanvas"), m_otherInjuryPrefab);
    SetBattleVoiceAssetLoad(ioAssetList, *m_swordStatusData, VoiceCategory::BATTLE_MEDIUM_INJURY, m_voice);
    // The earlier record picks the first picture; without one, the constructor has put the current
    // record here.
    m_chara.SetAssetLoad(ioAssetList, *m_initSwordStatusData);
    m_charaInjury.SetAssetLoad(ioAssetList, m_swordStatusData->SwordId, SwordData::SPRITE_TALK_INJURY);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectScratch::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // Whatever is not a medium injury takes the severe branch, for the flag and the subtitle
    // alike.
    const bool isMedium = m_swordStatusData->DefenderData.Status == BattleData::MEDIUM_INJURY;
    auto& canvas = *battle().InstantiatePrefabToCanvas(*m_otherInjuryPrefab).GetComponent<DamageScratchContentCanvas>();
    updateEffectSpeed(inSpeed, canvas.GetComponent<Animator>());
    canvas.GetComponent<Animator>()->SetBool(isMedium ? "SlanderFlg" : "SeriousFlg", true);
    canvas.DamageVoiceObject->clip = m_voice;
    m_chara.PlaceIn(*canvas.Chara);
    m_charaInjury.PlaceIn(*canvas.CharaDamage);
    m_charaInjury.PlaceIn(*canvas.CharaDamageRed).SetColor(FLASH);
    canvas.EndDelegate = endCallback();
    playSubtitle((isMedium ? Subtitles::SCRATCH_MAJOR : Subtitles::SCRATCH_SEVERE).Text(), 2.3f, "BattleEffectScratch",
                 0.3f);
    // There is no co_await here, so the canvas is already up when the call returns and only the
    // waiting is left to the task.
    return waitForPlaying(std::move(inToken));
}

}
