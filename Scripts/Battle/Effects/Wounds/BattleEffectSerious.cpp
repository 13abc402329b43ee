/*
 * Holds a still moment, then shows a sword's serious picture in four layers, marks his record and
 * refreshes his view. StartEffect places the canvas, waits, runs play and, in the main tutorial,
 * goes on to the map's explanation. The assets queued by SetAssetLoad must have arrived before
 * that. The record is changed only in play, so it is untouched during the still moment.
 */
#include "Scripts/Battle/Effects/Wounds/BattleEffectSerious.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(SeriouslyDeadlyCanvas, SeriouslyVoiceObject, Serious, SeriousBig, SeriousBlack, SeriousGlow)

namespace {

constexpr float STILL_SECONDS = 1; // before it, at every speed

const OnStateEnter<EndCanvas<SeriouslyDeadlyCanvas>> END_SERIOUS {"EndSeriousAnimSmb"};

}

void BattleEffectSerious::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const int swordId = m_swordStatusData->SwordId;
    ioAssetList.emplace_back(prefabPath("Attack/Serious/SeriouslyDeadlyCanvas"), m_seriousPrefab);
    SetBattleVoiceAssetLoad(ioAssetList, *m_swordStatusData, VoiceCategory::BATTLE_SERIOUS, m_voice);
    m_chara.SetAssetLoad(ioAssetList, swordId, SwordData::SPRITE_TALK_SERIOUS);
    ioAssetList.emplace_back(SwordData::GetSpritePath(swordId, SwordData::SPRITE_TALK_SERIOUS_GLOW),
                             m_seriousGlowSprite);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectSerious::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // Placed before the wait, so that everything is filled in by the time play activates it.
    const Ref<GameObject> canvas = &placeCanvas(inSpeed);
    co_await Delay(STILL_SECONDS, inToken);
    co_await play(canvas, inToken);
    if (battle().IsMainTutorialAvailable && battle().QuestMapClass)
        co_await battle().QuestMapClass->ShowBattleSeriousTutorial(inToken);
}

GameObject& BattleEffectSerious::placeCanvas(SpeedStream inSpeed)
{
    auto& canvas = *battle().InstantiatePrefabToCanvas(*m_seriousPrefab).GetComponent<SeriouslyDeadlyCanvas>();
    updateEffectSpeed(inSpeed, canvas.GetComponent<Animator>());
    canvas.SeriouslyVoiceObject->clip = m_voice;
    canvas.EndDelegate = endCallback();
    // One loaded figure serves all four layers; the last two change the colour or sprite of their
    // own placed copy.
    m_chara.PlaceIn(*canvas.Serious);
    m_chara.PlaceIn(*canvas.SeriousBig);
    m_chara.PlaceIn(*canvas.SeriousBlack).SetColor(Color::BLACK);
    m_chara.PlaceIn(*canvas.SeriousGlow).SetSprite(m_seriousGlowSprite);
    return canvas.GetGameObject();
}

Task<> BattleEffectSerious::play(Ref<GameObject> inCanvas, CancellationToken inToken)
{
    inCanvas->SetActive(true);
    // Kept in a local so that its cleanup runs however this coroutine ends, by a throw as well.
    const Finally buttons = HideBattleSettingButton();
    SwordStatusData& member = *m_swordStatusData;
    member.SetSerious(true);
    // With a ResurrectionHP of 1 and a TurnEndHP of 0 he ends the turn at 1; a TurnEndHP above 0
    // stays as it is. This has to precede the refresh below, which reads from the same record.
    if (member.ResurrectionHP > 0 && member.TurnEndHP == 0)
        member.TurnEndHP = member.ResurrectionHP;
    MemberFilling::UpdateBattleSwordStatus(viewOf(member), member);
    playSubtitle(LocalizationKeys::BATTLE::SUBTITLE::SERIOUS.Text(), 4.5f, "BattleEffectSerious");
    co_await waitForPlaying(inToken);
}

}
