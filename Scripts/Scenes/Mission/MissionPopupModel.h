#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Mission/MissionData.h"
#include "Scripts/Scenes/Mission/ReceivedRewardData.h"

namespace Engine {
class AudioClip;
class Sprite;
}

namespace Morvek {

class AssetLoadController;

// The mission board's requests, and what they bring: the tasks, their icons, a guide and the secretary's voice.
class MissionPopupModel final : public Counted {
public:
    // None when the server's list is no longer the one that the board shows.
    using Claim = std::optional<ReceivedRewardData>;

    MissionPopupModel();
    ~MissionPopupModel() override;
    void Dispose();

    Task<> Initialize(CancellationToken inToken);
    Task<> ReloadMissionData(CancellationToken inToken);
    Task<Claim> ReceiveTaskReward(int inMissionId, CancellationToken inToken);
    Task<Claim> ReceiveTaskReward(MissionCategory inCategory, CancellationToken inToken); // all that are achieved

    const MissionData& Data() const { return m_missionData; }
    const Observable<Unit>& OnMissionDataChangedObservable() const { return m_onMissionDataChangedSubject; }
    Sprite* GetRewardIconSprite(const RewardData& inReward) const;
    std::optional<RGuide> TakeTutorialGuide() { return std::exchange(m_guide, {}); }
    const Ref<AudioClip>& VoiceClip() const { return m_voiceClip; } // none unless a task is achieved
    int ReceivedItemTypeFlags() const { return m_receivedItemTypeFlags; }

private:
    Task<> requestIndex(CancellationToken inToken);
    Task<> loadIcons(CancellationToken inToken);
    Claim onRewardReceived(const AbstractMissionRewardApi& inReply);
    void publish();

    Shared<AssetLoadController> m_assets;
    std::vector<std::string> m_iconPaths;
    Ref<AudioClip> m_voiceClip;
    std::optional<RGuide> m_guide;
    MissionData m_missionData;
    int m_receivedItemTypeFlags = 0;
    Subject<> m_onMissionDataChangedSubject;
};

}
