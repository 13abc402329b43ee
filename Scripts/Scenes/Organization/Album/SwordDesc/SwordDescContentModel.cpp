/*
 * Keeps the sorted list of unlocked swords and does the loading and playing for the one that is
 * shown. Sounds are loaded with the primary loader and start once their clip is there, and
 * StopSounds ends them. SwapAssetLoadController can be called while a load is awaited, so Load
 * holds on to the loader with which it began.
 */
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescContentModel.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

constexpr int PARALLEL_LOADS = 3;

SwordDescContentModel::SwordDescContentModel(const AlbumData& inAlbum, const Shared<ILoadedAssetContainer>& inContainer)
    : m_primaryLoader(Make<AsyncAssetLoadController>(PARALLEL_LOADS)),
      m_secondaryLoader(Make<AsyncAssetLoadController>(PARALLEL_LOADS))
{
    m_primaryLoader->Initialize(inContainer);
    m_secondaryLoader->Initialize(inContainer);
    // Pointers into the album are kept, so the album must outlive this model and its entries must
    // stay where they are.
    for (const AlbumSwordData& sword : inAlbum.AllSwordDataList()) {
        if (sword.IsUnlocked())
            m_swordDataList.push_back(&sword);
    }
    std::ranges::sort(m_swordDataList, {}, &AlbumSwordData::SwordId);
}

void SwordDescContentModel::Dispose()
{
    m_primaryLoader->Dispose();
    m_secondaryLoader->Dispose();
    m_spinner.reset();
    m_bgmPriorityChangeRequest.reset();
}

int SwordDescContentModel::CheckListNeighborIndex(int inIndex, FeedDir inDirection) const
{
    const int count = int(m_swordDataList.size());
    if (inIndex < 0 || inIndex >= count)
        return -1;
    // Going back adds count - 1 and not -1, because % of a negative number is never positive in
    // C++. With 5 swords, next from 4 is 5 % 5 = 0, and previous from 0 is 4 % 5 = 4.
    return (inIndex + (inDirection == FeedDir::Next ? 1 : count - 1)) % count;
}

void SwordDescContentModel::ShowLoadingIndicator(bool inIsLoading)
{
    // Counts the loaders that are busy. If both load it is 2, and when one is done it is 1 and the
    // spinner stays until the other is done too.
    m_loadingCounter += inIsLoading ? 1 : -1;
    if (m_loadingCounter <= 0)
        m_spinner.reset();
    else if (!m_spinner)
        m_spinner.emplace();
}

void SwordDescContentModel::UnloadSwords()
{
    for (const Loader& loader : {m_primaryLoader, m_secondaryLoader}) {
        // Loads are cancelled first, so that none is still wanted when the assets go.
        loader->CancelLoadAll();
        loader->UnloadAllAssetsAndAssetBundles();
    }
}

Task<Ref<Object>> SwordDescContentModel::Load(std::string inPath, CancellationToken inToken)
{
    using enum AsyncAssetLoadController::AssetLoadState;
    const Loader loader = m_primaryLoader;
    if (!loader->GetAssetOrRequire(inPath)) {
        const InputLock lock;
        co_await WaitUntil(
            [&] {
                const auto state = loader->GetAssetInfo(inPath).LoadState;
                return state != Pending && state != Loading;
            },
            inToken);
    }
    co_return loader->GetAsset(inPath);
}

Task<Ref<AudioClip>> SwordDescContentModel::loadClip(std::string inPath, CancellationToken inToken)
{
    if (inPath.empty())
        co_return nullptr;
    co_return dynamic_cast<AudioClip*>((co_await Load(inPath, inToken)).Get());
}

Task<> SwordDescContentModel::PlayProfileVoice(CancellationToken inToken)
{
    if (const Ref<AudioClip> clip = co_await loadClip(CurrentSword().ProfileVoiceClipPath(), inToken))
        MorvekSoundManager::PlayVoice(clip, {}, true);
}

Task<> SwordDescContentModel::PlaySecretaryBgm(CancellationToken inToken)
{
    const auto music = CurrentSword().SecretaryBgmData();
    const Ref<AudioClip> clip = co_await loadClip(music ? music->BgmClipPath : "", inToken);
    if (!clip)
        co_return;
    // Made only once the clip is there, as StopSounds takes it for the sign that this page's music
    // is playing.
    m_bgmPriorityChangeRequest.emplace();
    MorvekSoundManager::PlayBgm(clip);
    MorvekSoundManager::SetBgmTime(0);
}

void SwordDescContentModel::StopSounds()
{
    // Without the request the music isn't this page's own, and it plays on.
    if (m_bgmPriorityChangeRequest) {
        MorvekSoundManager::StopBgm();
        m_bgmPriorityChangeRequest.reset();
    }
    MorvekSoundManager::StopAllVoices();
}

}
