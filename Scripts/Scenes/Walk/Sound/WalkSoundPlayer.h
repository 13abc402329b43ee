/*
 * Declares the walk's sound player, which is counted by reference and hands shared references to
 * itself to its scopes and time handlers. Dispose must therefore be called: letting go of the last
 * outside reference isn't enough to end it.
 */
#pragma once

#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Sound/WalkSoundGroup.h"
#include "Scripts/Scenes/Walk/TimeSlot.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

class WalkSoundPlayer final : public Counted, public IWalkSoundPlayer {
public:
    Task<> Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) override;
    Task<GroupScope> LoadSoundGroup(WalkSoundGroupType inType, CancellationToken inToken) override;
    void UnloadSoundGroup(WalkSoundGroupType inType) override;
    Ref<SimpleAudioComponent> PlaySE(WalkSeType inType) override;
    Ref<SimpleAudioComponent> PlaySEWithLoop(WalkSeType inType) override;
    Task<> PlayBGM(int inBgmId, CancellationToken inToken) override;
    Task<> PlayTimeSlotBGM(CancellationToken inToken) override;
    void StopBGM() override;
    void StopAllSE() override;
    void Dispose() override;

private:
    // Must stay out of the priority table, so that silence never blocks any music.
    static constexpr int NO_BGM = 0;

    // Does the loading; LoadSoundGroup adds the scope around it.
    Task<> loadGroup(WalkSoundGroupType inType, CancellationToken inToken);
    bool mayPlay(int inBgmId) const;
    Task<> followTime(CancellationToken inToken);

    Shared<AssetLoadController> m_assetLoader; // the scene's
    // Indexed by WalkSoundGroupType.
    std::vector<WalkSoundGroup> m_groups = MakeWalkSoundGroups();
    WalkClips m_seAudioClipDic;
    GroupScope m_commonGroup;
    // The music last accepted, which may still be downloading.
    int m_playingBgmId = NO_BGM;
    // Cancelled once, in Dispose, and not renewed.
    CancellationSource m_tokenSource;
};

}
