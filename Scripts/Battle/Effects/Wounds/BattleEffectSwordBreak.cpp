/*
 * Plays the breaking of a sword with his voice, his last words and a subtitle. SetAssetLoad queues
 * the figure and the clip; StartEffect fills the canvas and leaves the scene itself to BreakSword.
 * It waits twice: first until the last words are over, then until the whole scene has played.
 */
#include "Scripts/Battle/Effects/Wounds/BattleEffectSwordBreak.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Effects/Wounds/BreakSword.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

void BattleEffectSwordBreak::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const int swordId = m_swordStatusData->SwordId;
    ioAssetList.emplace_back(prefabPath("Attack/Break/BreakSwordContent"), m_breakPrefab);
    SetBattleVoiceAssetLoad(ioAssetList, *m_swordStatusData, VoiceCategory::BATTLE_DEATH, m_voice);
    // The figure is put together by hand from the break prefab and the injured picture;
    // InitializeBreak later places it in the rig.
    ioAssetList.emplace_back(SwordData::GetPrefabPath(swordId, SwordData::PREFAB_COMMON_BREAK), m_chara.prefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(swordId, SwordData::SPRITE_TALK_INJURY), m_chara.sprite);
    setSubtitleAssetLoad(ioAssetList);
}

Task<> BattleEffectSwordBreak::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    const Finally buttons = HideBattleSettingButton();
    const Ref<BreakSword> scene = battle().InstantiatePrefabToCanvas(*m_breakPrefab).GetComponent<BreakSword>();
    const auto canvas = scene->GetComponent<BreakSwordCanvas>();
    canvas->BreakVoiceObject->clip = m_voice;
    // Without a clip the words stay hidden, and the talk time passed on below is 0, which skips
    // the pause.
    if (m_voice) {
        const int swordId = m_swordStatusData->SwordId;
        canvas->LastWords->SetText(
            std::string(VoiceMasterTable::GetData(swordId, VoiceCategory::BATTLE_DEATH)->Message));
        canvas->Words->SetActive(true);
    }
    // Set before InitializeBreak, because that starts the graph whose last state reports the end.
    scene->EndDelegate = endCallback();
    playSubtitle(LocalizationKeys::BATTLE::SUBTITLE::BREAK.Text(), 4.1f, "BattleEffectSwordBreak", 7.5f);
    co_await scene->InitializeBreak(m_chara, m_voice ? float(m_voice->Length()) : 0, inToken);

    MemberFilling::UpdateBattleSwordStatus(viewOf(*m_swordStatusData), *m_swordStatusData);
    co_await waitForPlaying(inToken);
    // The rig stands outside the canvas, so it is removed separately, and only after the shards
    // have finished showing its texture.
    scene->DestroyRenderTexture();
}

}
