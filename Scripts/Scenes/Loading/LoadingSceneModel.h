#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Loading/LoadingSceneConstants.h"

namespace Engine {
class AudioClip;
class Sprite;
}

namespace Morvek {

class Asset;
class MovieManager;
class PlayerData;

// What the title decides by the player's state, what it has to load, and what is played on the way out of it.
class LoadingSceneModel final : public Counted {
public:
    uint32_t PreDownloadDataSize = 0; // bytes that must come before the game can start
    uint32_t AllDownloadDataSize = 0;
    Ref<Sprite> NewYearAnniversarySprite;
    Ref<Sprite> KadomatsuSprite;
    Ref<Sprite> BannerSprite;
    int SwordIdInvestigation = 0; // whose voice is heard

    void Initialize(Ref<MovieManager> inMovieManager);
    Task<> LoadAssetsBeforeLoadingScreen(CancellationToken inToken);

    void SetLogined(bool inIsLogined);
    const std::string& GetCopyright() const;
    LoadingSceneConstants::DeviceType GetDeviceType() const;
    const Ref<AudioClip>& GetSwordVoice(int inVoiceCategory) const; // throws when it wasn't loaded
    int SecretaryId() const;

    bool IsFirstDownload() const;
    bool IsAnniversaryEffect() const;
    bool IsNewYearEvent() const;
    bool IsNewYearEffect() const;
    bool IsOmikujiEffect() const;
    bool IsKneelEffect() const;
    bool HasAnniversaryKneelData() const;

    // ---- The opening.
    bool GetCanPlayPrologue() const;
    Task<> PlayPrologue(CancellationToken inToken);
    bool IsPlayBackgroundMovie() const; // as the player has set it
    void PlayBackgroundMovie(bool inIsPlayed, CancellationToken inToken);
    void StopMovie();
    const Observable<Unit>& OnFinishMovieAsObservable() const;

    // ---- On the way out. Each uncovers the screen first.
    Task<> PlayNewYearLoginBonus(CancellationToken inToken);
    Task<> PlayOmikuji(CancellationToken inToken);
    Task<> PlayServiceAnniversary(CancellationToken inToken);
    Task<> PlayKneelEffect(CancellationToken inToken);
    void GoToNextScene();

    // ---- Downloads.
    void CalculateDownloadSize();
    static uint32_t ConversionMegaByte(uint32_t inBytes); // at least 1

private:
    PlayerData& player() const;
    void addVoices(std::vector<Asset>& ioAssets);
    void addSeasonalPictures(std::vector<Asset>& ioAssets);

    Ref<MovieManager> m_movieManager;
    std::map<int, Ref<AudioClip>> m_swordVoiceDic; // by voice category
};

}
