/*
 * Runs the departure of a party, with sound, soldiers and voice on one side and the server's
 * request on the other. March starts the animation and waits for both, while playSallyAnimation
 * brings the voice and the soldiers together. The sound and the prefab are filled through the list
 * of SetAssetLoad, so they have to be loaded before PlaySe and March are called. Opening the quest
 * map is a separate step for the caller.
 */
#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestTop/Start/QuestStartAnimation.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

constexpr int START_SE_ID = 25;
constexpr const char* ANIMATION_NAME = "QuestStartAnimation";
constexpr float VOICE_DUCKING_THRESHOLD = -40; // the drums step back for the leader

// None until the leader has learnt that line.
Task<Ref<AudioClip>> loadLeaderVoice(PartyPlace inParty, CancellationToken inToken)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    const Shared<SwordBaseData> leader = store.GetSwordBySerialId(store.GetParty(inParty).LeaderSerialId());
    // The pointer is tested first because the status is read through it; a party without a leader
    // has no voice either.
    if (!leader || !FalroLevelData::IsFreed(leader->SpecialVoiceStatus, FalroLevelData::QUEST_START))
        co_return nullptr;
    const std::string path =
        VoicePathUtil::GetVoicePath(VoicePathUtil::FALRO_LEVEL, leader->SwordId, VoiceCategory::FALRO_QUEST_START, 1);
    if (path.empty())
        co_return nullptr;
    co_return co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(path, inToken);
}

}

void SortieMarch::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(START_SE_ID, true), m_questStartSe);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath("Quest/QuestStartAnimation", AssetPathUtil::TypeEnum::prefab),
        m_questStartAnimationPrefab);
}

void SortieMarch::PlaySe() const { MorvekSoundManager::PlaySe(m_questStartSe); }

void SortieMarch::OpenQuestMap(Shared<QuestMapArguments> inArguments)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestMap, std::move(inArguments), true);
}

Task<> SortieMarch::March(Task<> inRequest, Ref<AudioClip> inStartEventVoice, PartyPlace inParty,
                          CancellationToken inToken)
{
    CancellationSource animating {inToken};
    // Runs when either wait below throws: the animation is cancelled and its objects are taken off
    // the screen. It is dismissed only when both have ended well, which leaves the soldiers up for
    // the change of scene.
    Finally callOff([&animating] {
        animating.Cancel();
        if (const auto manager = MorvekSceneManager::Instance())
            manager->DestroyPreFadeContents(ANIMATION_NAME);
    });
    const Task<> animation = playSallyAnimation(inStartEventVoice, inParty, animating.Token());
    // The request is awaited first, so its failure cuts the animation short instead of showing
    // after it.
    co_await inRequest;
    co_await animation;
    callOff.Dismiss();
}

Task<> SortieMarch::playSallyAnimation(Ref<AudioClip> inStartEventVoice, PartyPlace inParty, CancellationToken inToken)
{
    Ref<AudioClip> voice;
    // An event's voice wins and spares the load of the leader's. With voices turned off none is
    // loaded, and the soldiers alone set the length.
    if (MorvekSoundManager::IsVoiceEnabled())
        voice = inStartEventVoice ? inStartEventVoice : co_await loadLeaderVoice(inParty, inToken);
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(inToken);

    const Ref<QuestStartAnimation> animation = &MorvekSceneManager::Instance()->GetPreFadeContents<QuestStartAnimation>(
        *m_questStartAnimationPrefab, ANIMATION_NAME);
    animation->Initialize();
    if (!voice) {
        co_await animation->WaitForAnimationComplete(inToken);
        co_return;
    }

    MorvekSoundManager::SetSeDuckingThreshold(VOICE_DUCKING_THRESHOLD);
    // Puts the threshold back on every way out, a cancelled wait included.
    const Finally restore([] { MorvekSoundManager::SetSeDuckingThreshold(0); });
    MorvekSoundManager::PlayVoice(voice);
    co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
    // With a voice of 2 seconds and a march of 3, this ends after 3 when the flag is set and after
    // 2 when it is not.
    if (IsAnimationAwaited)
        co_await animation->WaitForAnimationComplete(inToken);
}

}
