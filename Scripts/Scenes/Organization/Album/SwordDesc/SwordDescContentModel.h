#pragma once

#include "Scripts/Scenes/Organization/Album/Data/AlbumData.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

// The swords that have a page, and what is loaded and heard of them. Two loaders take turns, so that a sword's assets
// go only when the next one stands in its place.
class SwordDescContentModel final : public Counted {
public:
    using Loader = Shared<AsyncAssetLoadController>;

    SwordDescContentModel(const AlbumData& inAlbum, const Shared<ILoadedAssetContainer>& inContainer);
    void Dispose();

    const AlbumData::Swords& SwordDataList() const { return m_swordDataList; } // those that are unlocked, by id
    const AlbumSwordData& CurrentSword() const { return *m_swordDataList.at(size_t(CurrentSwordDataListIndex)); }
    // Around both ends; -1 for an index that isn't in the list.
    int CheckListNeighborIndex(int inIndex, FeedDir inDirection) const;
    int CurrentSwordDataListIndex = 0;

    const Loader& GetPrimaryAssetLoadController() const { return m_primaryLoader; }
    const Loader& GetSecondaryAssetLoadController() const { return m_secondaryLoader; }
    void SwapAssetLoadController() { std::swap(m_primaryLoader, m_secondaryLoader); }
    void ShowLoadingIndicator(bool inIsLoading); // as either loader tells
    void UnloadSwords();
    // With the primary loader. Done too when the asset can't be had: then it is none.
    Task<Ref<Object>> Load(std::string inPath, CancellationToken inToken);

    // Done when they begin.
    Task<> PlayProfileVoice(CancellationToken inToken);
    Task<> PlaySecretaryBgm(CancellationToken inToken);
    void StopSounds();

private:
    Task<Ref<AudioClip>> loadClip(std::string inPath, CancellationToken inToken);

    AlbumData::Swords m_swordDataList;
    Loader m_primaryLoader, m_secondaryLoader;
    int m_loadingCounter = 0;
    std::optional<RequestSpinner> m_spinner;
    std::optional<BgmPriorityChangeRequest> m_bgmPriorityChangeRequest; // while the sword's music plays
};

}
