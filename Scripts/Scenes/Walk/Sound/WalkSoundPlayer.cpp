/*
 * Loads the walk's sound effects by group, plays them by type, and picks the music by weight and
 * time of day. Initialize must come first, since it fetches the scene's loader that all groups
 * use. LoadSoundGroup fills the clip table that PlaySE reads and hands back a scope that unloads
 * the group. Loads are linked to the player's own token, so Dispose ends them whatever token the
 * caller gave.
 */
#include "Scripts/Scenes/Walk/Sound/WalkSoundPlayer.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Device/Phone.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Scheduler/EventScheduler.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Sound/SoundClips.h"

namespace Morvek {

namespace {

constexpr int BGM_DAY = 200;
constexpr int BGM_NIGHT = 201;
// 202 and 203 belong to the placing of a pin, which no time of the day interrupts.
constexpr std::pair<int, int> BGM_PRIORITY[] {{BGM_DAY, 10}, {BGM_NIGHT, 10}, {202, 20}, {203, 20}};

int bgmOf(TimeSlotType inType) { return inType == TimeSlotType::Night ? BGM_NIGHT : BGM_DAY; }

// Music that isn't in the table has no weight, which mayPlay takes as no obstacle.
std::optional<int> priorityOf(int inBgmId)
{
    const auto found = Find(BGM_PRIORITY, inBgmId, &std::pair<int, int>::first);
    return found ? std::optional(found->second) : std::nullopt;
}

}

Task<> WalkSoundPlayer::Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    m_assetLoader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    m_commonGroup = co_await LoadSoundGroup(WalkSoundGroupType::Common, inToken);
    for (const TimeSlotType type : TimeSlot::TYPES) {
        // Each handler holds the player as shared, so it can't vanish while the scheduler may
        // still call it.
        TimeSlot::OnEachStart(inServiceLocator->Get<IEventScheduler>(), type,
                              [self = Shared(this)] { self->followTime(self->m_tokenSource.Token()).Forget(); });
    }
    co_await PlayTimeSlotBGM(inToken); // the next time of the day may begin while this is downloaded
}

Task<IWalkSoundPlayer::GroupScope> WalkSoundPlayer::LoadSoundGroup(WalkSoundGroupType inType, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await loadGroup(inType, linked.Token());
    // The scope keeps the player alive until the group has been unloaded.
    co_return std::make_unique<Finally>([self = Shared(this), inType] { self->UnloadSoundGroup(inType); });
}

Task<> WalkSoundPlayer::loadGroup(WalkSoundGroupType inType, CancellationToken inToken)
{
    WalkSoundGroup& group = m_groups.at(size_t(inType));
    if (group.IsLoaded())
        co_return;
    const std::vector<std::string> paths = group.AssetPaths();
    // Registering only names the assets; the load below fetches them.
    m_assetLoader->Register(paths);
    co_await m_assetLoader->Load(inToken);
    for (size_t i = 0; i < paths.size(); ++i)
        m_seAudioClipDic[group.Entries()[i].Type] = m_assetLoader->GetAsset<AudioClip>(paths[i]);
    // Marked only after the wait, so a load that was cancelled or failed can be tried again.
    group.SetLoaded(true);
}

void WalkSoundPlayer::UnloadSoundGroup(WalkSoundGroupType inType)
{
    WalkSoundGroup& group = m_groups.at(size_t(inType));
    // The loader belongs to the scene and may be disposed before a scope ends. A group that isn't
    // loaded is left alone, so a second call does nothing.
    if (!group.IsLoaded() || m_assetLoader->IsDisposed())
        return;
    m_assetLoader->UnloadAssets(group.AssetPaths());
    m_assetLoader->UnloadUnusedAssetBundle();
    group.SetLoaded(false);
}

Ref<SimpleAudioComponent> WalkSoundPlayer::PlaySE(WalkSeType inType)
{
    return MorvekSoundManager::PlaySe(m_seAudioClipDic[inType]);
}

Ref<SimpleAudioComponent> WalkSoundPlayer::PlaySEWithLoop(WalkSeType inType)
{
    return MorvekSoundManager::PlaySeWithLoop(m_seAudioClipDic[inType]);
}

// Equal weight may replace: 201 takes over from 200, as 10 >= 10. While 202 plays, 200 is refused,
// as 10 < 20. NO_BGM has no weight, so after a stop anything may start.
bool WalkSoundPlayer::mayPlay(int inBgmId) const
{
    const std::optional<int> playing = priorityOf(m_playingBgmId);
    const std::optional<int> wanted = priorityOf(inBgmId);
    return !playing || !wanted || *wanted >= *playing;
}

Task<> WalkSoundPlayer::PlayBGM(int inBgmId, CancellationToken inToken)
{
    if (inBgmId == m_playingBgmId || !mayPlay(inBgmId))
        co_return;
    // Set before the download, so that a second request for the same music returns at once and a
    // later one for other music can overtake this one.
    m_playingBgmId = inBgmId;
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Not by the scene's loader: every popup would wait for the music, too.
    const Shared<AudioClip> clip = co_await SoundClips::Load(AssetPathUtil::GetBGMPath(inBgmId), linked.Token());
    // If 202 was asked for while 200 was downloading, the id is now 202 and the clip of 200 is
    // dropped. StopBGM during the download has the same effect.
    if (inBgmId == m_playingBgmId) // still
        MorvekSoundManager::PlayBgm(clip.Get());
}

Task<> WalkSoundPlayer::PlayTimeSlotBGM(CancellationToken inToken)
{
    return PlayBGM(bgmOf(TimeSlot::GetCurrTimeSlot()), inToken);
}

// The player hasn't asked for it. A download without a network would ask him whether to go on.
Task<> WalkSoundPlayer::followTime(CancellationToken inToken)
{
    if (!Phone::Current().IsOnline())
        co_await WaitUntil([] { return Phone::Current().IsOnline(); }, inToken);
    // The time slot is read only now, so after a long wait offline the music fits the present hour
    // and not the one that woke this.
    co_await PlayTimeSlotBGM(inToken);
}

void WalkSoundPlayer::StopBGM()
{
    MorvekSoundManager::StopBgm();
    // Without this the same music couldn't be started again, and weightier music would go on
    // blocking the rest.
    m_playingBgmId = NO_BGM;
}

void WalkSoundPlayer::StopAllSE() { MorvekSoundManager::StopAllSe(); }

void WalkSoundPlayer::Dispose()
{
    // Ends the downloads and the wait for a network that are still under way.
    m_tokenSource.Cancel();
    // This scope holds the player that owns it. The reset unloads the common sounds and also
    // breaks that circle, without which the player would never be freed.
    m_commonGroup.reset();
}

}
