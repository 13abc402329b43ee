/*
 * Queues the assets of an encounter's cut-in and later plays it, with the boss's voice if there is
 * one. Loading has to be done before StartEncountEffect, which uses both prefabs unchecked and
 * lets go of them at the end.
 */
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/Effects/EnemyEncountController.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestMapEncountEffect)

void QuestMapEncountEffect::SetAssetLoad(std::vector<Asset>& ioAssetList, const std::string& inBossVoicePath,
                                         bool inIsPowerfulAppear, const SwordBaseData& inLeader)
{
    // An injury outweighs the rest: a hurt leader before a powerful enemy gets "Injury", not
    // "Battle".
    const std::string_view pose = inLeader.IsInjured() ? "Injury" : inIsPowerfulAppear ? "Battle" : "Normal";
    ioAssetList.emplace_back(QuestMapAssets::Prefab("Encount/EnemyEncount"), m_prefab);
    ioAssetList.emplace_back(SwordData::GetPrefabPath(inLeader.SwordId, pose), m_characterPrefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(inLeader.SwordId, pose), m_characterSprite);
    if (!inBossVoicePath.empty())
        ioAssetList.emplace_back(inBossVoicePath, m_bossVoiceClip);
}

Task<> QuestMapEncountEffect::StartEncountEffect(bool inIsPowerful, CancellationToken inToken)
{
    const Ref<EnemyEncountController> cutIn =
        &IQuestMap::Instance()->MapCommon().InstantiatePrefabToCanvas<EnemyEncountController>(*m_prefab);
    cutIn->Initialize(*m_characterPrefab, m_characterSprite, inIsPowerful);
    // Begun before the cut-in, which waits for the voice to end before it fades out.
    if (m_bossVoiceClip && MorvekSoundManager::IsVoiceEnabled())
        MorvekSoundManager::PlayVoice(m_bossVoiceClip, {}, true);
    co_await Frames(2, inToken);
    co_await cutIn->StartEffect(inIsPowerful, inToken);

    m_prefab = m_characterPrefab = nullptr;
    // An encounter without a voice path queues no clip, so an old one left here would be heard
    // again.
    m_bossVoiceClip = nullptr;
    Destroy(&cutIn->GetGameObject());
    // Not waited for, and bound to this component's life instead of the caller's token.
    BattleBase::Instance()->BattleSettingButtonContent->ShowAnimation(DestroyToken()).Forget();
}

}
