#include "Scripts/Scenes/QuestTop/Start/SortieStart.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Records/SallyParallelPastApi.h"
#include "Scripts/Api/Repository/SallyApiRepository.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/SallyData.h"
#include "Scripts/Common/PlayerState/Swords/FalroLevelData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/PlayerState/Swords/VoiceCategory.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/SwordRecords/PartyBaseData.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Tutorial/Tutorial.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeController.h"
#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"
#include "Scripts/Scenes/QuestTop/Start/QuestStartAnimation.h"
#include "Scripts/Scenes/QuestTop/Start/SortieWarnings.h"

namespace Morvek {

namespace {

constexpr int START_SE_ID = 25;
constexpr const char* ANIMATION_NAME = "QuestStartAnimation";
constexpr float VOICE_DUCKING_THRESHOLD = -40; // the drums step back for the leader

// True when the player has agreed to all of them.
Task<bool> startSallyPopup(std::vector<CommonPopupData> inWarnings, CancellationToken inToken)
{
    for (const CommonPopupData& warning : inWarnings) {
        if (!co_await CommonPopupManager::Instance()->Ask(warning, inToken))
            co_return false;
    }
    co_return true;
}

// None until the leader has learnt that line.
Task<Ref<AudioClip>> loadLeaderVoice(int inPartyId, CancellationToken inToken)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    const Shared<SwordBaseData> leader =
        store.GetSwordBySerialId(store.PartyList.at(size_t(inPartyId))->LeaderSerialId());
    if (!leader || !FalroLevelData::IsFreed(leader->SpecialVoiceStatus, FalroLevelData::QUEST_START))
        co_return nullptr;
    const std::string path =
        VoicePathUtil::GetVoicePath(VoicePathUtil::FALRO_LEVEL, leader->SwordId, VoiceCategory::FALRO_QUEST_START, 1);
    if (path.empty())
        co_return nullptr;
    co_return co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(path, inToken);
}

void openQuestMap(Shared<QuestMapArguments> inArguments)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestMap, std::move(inArguments), true);
}

void openQuestMapWithParty(Shared<AbstractSallyData> inSallyData)
{
    inSallyData->CreatePartyForSally();
    openQuestMap(Make<QuestMapArguments>(std::move(inSallyData)));
}

}

SortieStart::SortieStart(QuestTopSallyModeController& inModes, QuestTopEventView& inEventView)
    : m_modes(&inModes), m_eventView(&inEventView)
{
}

void SortieStart::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(START_SE_ID, true), m_questStartSe);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath("Quest/QuestStartAnimation", AssetPathUtil::TypeEnum::prefab),
        m_questStartAnimationPrefab);
}

Task<> SortieStart::StartQuest(int inPartyId, CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_questStartSe);
    const bool isParallelPast = m_modes->CurrentSallyMode() == SallyMode::ParallelPast;
    if (isParallelPast && !co_await m_modes->StartQuestVerify(inToken))
        co_return;
    if (!co_await startSallyPopup(GetSortieWarnings(inPartyId, nullptr), inToken))
        co_return;
    if (isParallelPast)
        co_await startParallelPastSallyProcess(inPartyId, inToken);
    else
        co_await startSallyProcess(inPartyId, inToken);
}

Task<> SortieStart::StartEventQuest(int inPartyId, CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_questStartSe);
    if (!co_await m_eventView->StartQuestVerify(inToken))
        co_return;
    if (co_await startSallyPopup(GetSortieWarnings(inPartyId, EventMasterTable::GetData()), inToken))
        co_await startEventSallyProcess(inPartyId, inToken);
}

Task<> SortieStart::ResumeResearch(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    openQuestMap(co_await m_eventView->StartQuest(inPartyId, inToken));
}

Task<> SortieStart::startSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const int episodeId = m_modes->EpisodeId(), fieldId = m_modes->FieldId();
    if (Tutorial::IsCompletedTo(Tutorial::Step::Battle)) {
        co_await march(Untyped(SallyApiRepository::SallySally(episodeId, fieldId, inPartyId, inToken)), {}, inPartyId,
                       inToken);
    } else {
        // The tutorial's sortie has no request that would store these.
        co_await march({}, {}, inPartyId, inToken);
        PlayerData& player = PlayerData::Current();
        player.SetQuestTopPartyNo(inPartyId + 1);
        player.SetNormalEpisodeAndFieldId(episodeId, fieldId);
        player.SetSallyType(SallyType::Normal);
    }
    openQuestMapWithParty(Make<NormalSallyData>());
}

Task<> SortieStart::startParallelPastSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const auto request = SallyApiRepository::SallyParallelPastSally(m_modes->EpisodeId(), m_modes->FieldId(), inPartyId,
                                                                    m_modes->UseSallyItemId(), inToken);
    co_await march(Untyped(request), {}, inPartyId, inToken);
    openQuestMapWithParty(Make<ParallelPastSallyData>());
}

Task<> SortieStart::startEventSallyProcess(int inPartyId, CancellationToken inToken)
{
    const InputLock lock;
    const Ref<AudioClip> voice = co_await m_eventView->LoadStartQuestVoice(inToken);
    const Task<Shared<QuestMapArguments>> request = m_eventView->StartQuest(inPartyId, inToken);
    co_await march(Untyped(request), voice, inPartyId, inToken);
    openQuestMap(co_await request);
}

Task<> SortieStart::march(Task<> inRequest, Ref<AudioClip> inStartEventVoice, int inPartyId, CancellationToken inToken)
{
    CancellationSource animating {inToken};
    Finally callOff([&animating] {
        animating.Cancel();
        if (const auto manager = MorvekSceneManager::Instance())
            manager->DestroyPreFadeContents(ANIMATION_NAME);
    });
    const Task<> animation = playSallyAnimation(inStartEventVoice, inPartyId, animating.Token());
    co_await inRequest;
    co_await animation;
    callOff.Dismiss();
}

Task<> SortieStart::playSallyAnimation(Ref<AudioClip> inStartEventVoice, int inPartyId, CancellationToken inToken)
{
    Ref<AudioClip> voice;
    if (MorvekSoundManager::IsVoiceEnabled())
        voice = inStartEventVoice ? inStartEventVoice : co_await loadLeaderVoice(inPartyId, inToken);
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(inToken);

    const Ref<QuestStartAnimation> animation = &MorvekSceneManager::Instance()->GetPreFadeContents<QuestStartAnimation>(
        *m_questStartAnimationPrefab, ANIMATION_NAME);
    animation->Initialize();
    if (!voice) {
        co_await animation->WaitForAnimationComplete(inToken);
        co_return;
    }

    MorvekSoundManager::SetSeDuckingThreshold(VOICE_DUCKING_THRESHOLD);
    const Finally restore([] { MorvekSoundManager::SetSeDuckingThreshold(0); });
    MorvekSoundManager::PlayVoice(voice);
    co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
}

}
