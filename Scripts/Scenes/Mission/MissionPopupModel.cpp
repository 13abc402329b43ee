/*
 * Fetches the missions, loads the sprites of their rewards and, if a task is achieved, the
 * secretary's voice, then tells observers that the data has changed. Initialize has to run first,
 * as it initializes the asset controller that reloads and icon lookups go through. A claim updates
 * the tasks already held from its own reply, while ReloadMissionData asks for the whole list
 * again. Each of these paths, when it succeeds, ends in publish, which brings the player's mission
 * count in step with the tasks.
 */
#include "Scripts/Scenes/Mission/MissionPopupModel.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Api/Repository/Castle/MissionApiRepository.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

constexpr SizeCategory ICON_SIZE = SizeCategory::S;
constexpr int MISSION_VOICE = 25;

}

MissionPopupModel::MissionPopupModel() : m_assets(Make<AssetLoadController>()) { }
MissionPopupModel::~MissionPopupModel() = default;
void MissionPopupModel::Dispose() { m_assets->Dispose(); }

Task<> MissionPopupModel::Initialize(CancellationToken inToken)
{
    m_assets->Initialize();
    co_await requestIndex(inToken);
    if (m_missionData.GetTotalTaskCount(MissionStatus::Achieved) > 0) {
        // Registered ahead of loadIcons, whose Load call then takes the clip along with the icons.
        const std::string path =
            VoicePathUtil::GetVoicePath("Mission", PlayerData::Current().secretary, MISSION_VOICE, 1);
        if (!path.empty())
            m_assets->Register(path, [this](AudioClip* asset) { m_voiceClip = asset; });
    }
    co_await loadIcons(inToken);
    publish();
}

Task<> MissionPopupModel::ReloadMissionData(CancellationToken inToken)
{
    co_await requestIndex(inToken);
    // Copied first, because loadIcons overwrites m_iconPaths with the paths of the new list.
    const std::vector<std::string> formerPaths = m_iconPaths;
    co_await loadIcons(inToken);
    m_assets->UnloadAssets(formerPaths); // only now, or icons that are shown would go for a moment
    m_assets->UnloadUnusedAssetBundle();
    publish();
}

Task<> MissionPopupModel::requestIndex(CancellationToken inToken)
{
    const MissionIndexApi reply = co_await MissionApiRepository::Index(inToken);
    m_missionData = MissionData(reply);
    // A reply with no guide, or with number 0, leaves an earlier guide waiting until
    // TakeTutorialGuide hands it out.
    if (reply.guide && reply.guide->guide_no != 0)
        m_guide = *reply.guide;
}

Task<> MissionPopupModel::loadIcons(CancellationToken inToken)
{
    // A set, so that three tasks with the same reward register its sprite path once.
    std::set<std::string> paths;
    for (const MissionTaskData& task : m_missionData.AllTaskData()) {
        for (const RewardData& reward : task.RewardDataList)
            paths.insert(CommonItemManager::GetIconSpriteAssetPath(reward, ICON_SIZE));
    }
    m_iconPaths.assign(paths.begin(), paths.end());
    m_assets->Register(m_iconPaths);
    return m_assets->Load(std::move(inToken));
}

Sprite* MissionPopupModel::GetRewardIconSprite(const RewardData& inReward) const
{
    return AssetContainerExtension::GetItemIconSprite(*m_assets, inReward, ICON_SIZE);
}

Task<MissionPopupModel::Claim> MissionPopupModel::ReceiveTaskReward(int inMissionId, CancellationToken inToken)
{
    co_return onRewardReceived(co_await MissionApiRepository::Reward(inMissionId, inToken));
}

Task<MissionPopupModel::Claim> MissionPopupModel::ReceiveTaskReward(MissionCategory inCategory,
                                                                    CancellationToken inToken)
{
    const int count = m_missionData.GetTaskCount(inCategory, MissionStatus::Achieved);
    co_return onRewardReceived(co_await MissionApiRepository::Rewards(inCategory, count, inToken));
}

MissionPopupModel::Claim MissionPopupModel::onRewardReceived(const AbstractMissionRewardApi& inReply)
{
    // The reply is dropped whole: flags, statuses and observers stay as they were, and the caller
    // gets an empty Claim.
    if (inReply.reward_status == MissionRewardStatus::ListUpdated)
        return {};
    ReceivedRewardData received(inReply);
    // The flags add up over all claims of this model; a later claim does not clear those of an
    // earlier one.
    for (const RewardData& reward : received.ContentDataList)
        m_receivedItemTypeFlags |= ItemType::ItemTypeToFlag(reward.ItemType());
    // Has to come before publish, or the count of achieved tasks would still include those just
    // claimed.
    m_missionData.ChangeTaskDataStatus(received.FinishMissionIdList);
    publish();
    return received;
}

void MissionPopupModel::publish()
{
    // Set before the signal, so that an observer already reads the new count.
    PlayerData::Current().MissionCount = m_missionData.GetTotalTaskCount(MissionStatus::Achieved);
    m_onMissionDataChangedSubject.Send();
}

}
