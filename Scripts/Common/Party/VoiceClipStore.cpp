/*
 * Plays voice lines by path and keeps the loaded clips in a map, so that a repeat can skip the
 * load. UnloadAll empties the map and hands its paths to the bundle manager in one list.
 */
#include "Scripts/Common/Party/VoiceClipStore.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

Task<> VoiceClipStore::Play(std::string inPath, CancellationToken inToken)
{
    if (inPath.empty())
        co_return;
    const auto kept = Find(m_clips, inPath);
    Ref<AudioClip> clip = kept ? *kept : nullptr;
    if (!clip) // another store may have let its bundle go
        clip = co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(inPath, inToken);
    // A null clip is stored too: its path is still unloaded later, and the next Play tries to load
    // it again.
    m_clips[inPath] = clip;
    if (clip)
        MorvekSoundManager::PlayVoice(clip, {}, true);
}

void VoiceClipStore::UnloadAll()
{
    std::vector<std::string> paths;
    // The exchange leaves the map empty at once, so a second call finds nothing to unload.
    for (const auto& [path, clip] : std::exchange(m_clips, {}))
        paths.push_back(path);
    if (!paths.empty())
        AssetBundleManager::Instance()->BundleListUnload(paths);
}

}
