/*
 * Answers the title's questions about the player and does the loading and playback behind them.
 * Initialize comes first, since it sets the login data and the movie manager that the rest rely
 * on. LoadAssetsBeforeLoadingScreen then fills the voices and pictures, choosing them by the same
 * login checks that tell which special effect applies. On the way out, the effect methods each
 * fade in and play to their end, and GoToNextScene picks the scene that follows.
 */
#include "Scripts/Scenes/Loading/LoadingSceneModel.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Random.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Scenes/Loading/LoadingAnniversaryEffect.h"
#include "Scripts/Scenes/Loading/MovieManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

using PathType = AssetPathUtil::TypeEnum;

namespace {

constexpr int KNEEL_BGM_ID = 100;

}

// Looked up at each call and not kept, so the model follows whichever player data is current.
PlayerData& LoadingSceneModel::player() const { return PlayerData::Current(); }

void LoadingSceneModel::Initialize(Ref<MovieManager> inMovieManager)
{
    player().SetLoginData();
    m_movieManager = inMovieManager;
}

void LoadingSceneModel::SetLogined(bool inIsLogined) { player().isLogined = inIsLogined; }
const std::string& LoadingSceneModel::GetCopyright() const { return player().Copyright; }
int LoadingSceneModel::SecretaryId() const { return player().secretary; }

LoadingSceneConstants::DeviceType LoadingSceneModel::GetDeviceType() const
{
    using DeviceType = LoadingSceneConstants::DeviceType;
    // WebGL is tested before the language, so a Japanese player in a browser still gets
    // PlatformWebGL; the language matters only on the other platforms.
    if (DeviceData::IsPlatformWebGL())
        return DeviceType::PlatformWebGL;
    return MorvekLocalizeUtils::IsJapaneseLanguage() ? DeviceType::PlatformMobileJapanese : DeviceType::PlatformMobile;
}

const Ref<AudioClip>& LoadingSceneModel::GetSwordVoice(int inVoiceCategory) const
{
    // Takes only the categories that addVoices requests (LOADING, TITLE and START), and only once
    // their load has finished.
    return m_swordVoiceDic.at(inVoiceCategory);
}

// ---- What the login said.

bool LoadingSceneModel::IsFirstDownload() const { return Tutorial::HasNoProgress(); }
// The term alone is not enough: with a secretary of 0 there is no effect.
bool LoadingSceneModel::IsAnniversaryEffect() const { return player().IsServiceAnniversaryTerm && SecretaryId() > 0; }

bool LoadingSceneModel::IsNewYearEvent() const
{
    const auto& login = player().LoginStartApi;
    // True only when login data exists and carries a new year entry. IsNewYearEffect leans on this
    // check before it reads inside that entry.
    return login && login->new_year_effect;
}

bool LoadingSceneModel::IsNewYearEffect() const
{
    return IsNewYearEvent() && player().LoginStartApi->new_year_effect->special_effect;
}

bool LoadingSceneModel::IsOmikujiEffect() const { return player().event_bonus.has_value(); }

bool LoadingSceneModel::IsKneelEffect() const
{
    // Stricter than HasAnniversaryKneelData, which accepts the kneel data without asking about the
    // tutorial. A player who has the data but has not finished the Summary step gets the
    // background picture, not the effect.
    return Tutorial::IsCompletedTo(Tutorial::Step::Summary) && player().KneelData;
}

bool LoadingSceneModel::HasAnniversaryKneelData() const { return IsAnniversaryEffect() || player().KneelData; }

// ---- What is loaded before anything is seen.

Task<> LoadingSceneModel::LoadAssetsBeforeLoadingScreen(CancellationToken inToken)
{
    std::vector<Asset> assets;
    addVoices(assets);
    addSeasonalPictures(assets);
    const Shared<AssetBundleManager> bundles = AssetBundleManager::Instance();
    // The requests are gathered first and loaded in one go. Their callbacks write into this model,
    // so it must outlive the load.
    co_await bundles->LoadAssetsAsync(std::move(assets), inToken);
    // The banner is fetched only for languages other than Japanese, and only when the login named
    // one; otherwise BannerSprite is left as it was.
    if (!MorvekLocalizeUtils::IsJapaneseLanguage() && !player().ServiceAnnounceBanner.empty())
        BannerSprite = co_await CacheManager::Instance()->GetSprite(player().ServiceAnnounceBanner, inToken);
    co_await bundles->UnloadSceneAssetsAfterBundleLoad(inToken);
}

void LoadingSceneModel::addVoices(std::vector<Asset>& ioAssets)
{
    const SwordMasterTable::Rows swords = SwordMasterTable::GetReleasedPlayerSword();
    // One sword is drawn at random and kept, so that all three voices belong to the same
    // character. The list must hold at least one released sword.
    SwordIdInvestigation = swords[size_t(Random::Range(0, int(swords.size())))]->BaseId;
    for (const int category : {VoiceCategory::LOADING, VoiceCategory::TITLE, VoiceCategory::START}) {
        // The category is captured by value, because the callback runs after the loop has moved
        // on.
        ioAssets.emplace_back(VoicePathUtil::GetVoicePath(VoicePathUtil::LOADING, SwordIdInvestigation, category, 1),
                              [this, category](AudioClip* asset) { m_swordVoiceDic[category] = asset; });
    }
}

void LoadingSceneModel::addSeasonalPictures(std::vector<Asset>& ioAssets)
{
    const auto add = [&ioAssets](std::string_view path, Ref<Sprite>& sprite) {
        ioAssets.emplace_back(AssetPathUtil::GetApplicationScenePath(path, PathType::png), sprite);
    };
    // Either event brings both pictures. An anniversary or kneel data alone brings only the
    // background.
    const bool isNewYear = IsNewYearEvent() || IsOmikujiEffect();
    if (isNewYear)
        add(AssetData::Scenes::Loading::KADOMATSU_PATH, KadomatsuSprite);
    if (isNewYear || HasAnniversaryKneelData() || IsKneelEffect())
        add(AssetData::Scenes::Loading::NEW_YEAR_ANNIVERSARY_BG_PATH, NewYearAnniversarySprite);
}

// ---- The opening.

bool LoadingSceneModel::GetCanPlayPrologue() const
{
    // Until the FavoriteSword step is complete the prologue can always play; after that, only
    // movieFirst allows it.
    return player().movieFirst || !Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword);
}

Task<> LoadingSceneModel::PlayPrologue(CancellationToken inToken)
{
    return m_movieManager->PlayPrologue(std::move(inToken));
}

bool LoadingSceneModel::IsPlayBackgroundMovie() const
{
    constexpr const char* KEY = PlayerPrefsKeyData::LOADING_IS_SHOW_OPENING;
    // The first call also stores the setting as true, so this getter writes to the preferences
    // when the key is missing.
    if (!SaveUtill::HasKey(KEY))
        SaveUtill::SetBoolean(KEY, true);
    return SaveUtill::GetBoolean(KEY, true);
}

void LoadingSceneModel::PlayBackgroundMovie(bool inIsPlayed, CancellationToken inToken)
{
    // The object is made active before Play. Passing false only hides it; StopMovie is the one
    // that also stops playback.
    m_movieManager->GetGameObject().SetActive(inIsPlayed);
    if (inIsPlayed)
        m_movieManager->Play(true, std::move(inToken)).Forget();
}

void LoadingSceneModel::StopMovie()
{
    m_movieManager->Stop();
    m_movieManager->GetGameObject().SetActive(false);
}

const Observable<Unit>& LoadingSceneModel::OnFinishMovieAsObservable() const
{
    return m_movieManager->OnFinishMovieAsObservable();
}

// ---- On the way out.

Task<> LoadingSceneModel::PlayNewYearLoginBonus(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await AdvManager::PlayAdv(Make<AdvNewYearData>(SecretaryId()), inToken);
}

Task<> LoadingSceneModel::PlayOmikuji(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    // Call this only when IsOmikujiEffect is true, since the bonus is read without another check.
    co_await AdvManager::PlayAdv(Make<AdvOmikujiData>(player().event_bonus->navigator), inToken);
}

Task<> LoadingSceneModel::PlayServiceAnniversary(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    const std::string path = AssetPathUtil::GetAssetbundleEventLimitedPath(
        AssetData::Event::Limited::Anniversary::LOADING_EFFECT_PATH, PathType::prefab);
    const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(path, inToken);
    // Without the prefab the effect is skipped and the way out continues, with the screen already
    // faded in.
    if (!prefab)
        co_return;
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    auto& effect = manager.GetPreFadeContents<LoadingAnniversaryEffect>(*prefab, path);
    effect.GetGameObject().SetActive(false);
    // Shared with the callback, which may outlive this task if the wait is cancelled.
    const auto isDone = std::make_shared<bool>(false);
    effect.Initialize([isDone] { *isDone = true; });
    co_await WaitUntil([isDone] { return *isDone; }, inToken);
    // The fade has to finish before the effect is destroyed, or it would vanish in plain view. The
    // path is the key it was made under, so the same one removes it.
    co_await manager.Fade(SceneFadeType::Out, inToken);
    manager.DestroyPreFadeContents(path);
}

// The music goes on: the next scene brings its own.
Task<> LoadingSceneModel::PlayKneelEffect(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    const Ref<AudioClip> music =
        co_await AssetBundleManager::Instance()->LoadAsset<AudioClip>(AssetPathUtil::GetBGMPath(KNEEL_BGM_ID), inToken);
    MorvekSoundManager::PlayBgm(music);
    co_await AdvManager::PlayAdv(Make<AdvKneelData>(), inToken);
}

void LoadingSceneModel::GoToNextScene()
{
    // Marks the player as logged in before either scene is requested.
    SetLogined(true);
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    // Home needs both the FavoriteSword step and a castle name; if either is missing, the player
    // goes to Register.
    if (Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword) && player().IsCastleNameRegistered())
        manager.LoadSceneAssetbundle(MorvekScene::Home, {}, !manager.IsFading() && !manager.IsBlackScreen());
    else
        manager.LoadSceneAssetbundle(MorvekScene::Register, {}, true);
}

// ---- Downloads.

void LoadingSceneModel::CalculateDownloadSize()
{
    // The order matters: the needed size comes first in the pair, the full size second.
    std::tie(PreDownloadDataSize, AllDownloadDataSize) = AssetBundleManager::Instance()->CalculateDownloadSize();
}

// Shifting by 20 divides by 1,048,576 and drops the remainder, so 5,767,168 bytes (5.5 MB) give 5.
// Anything under one megabyte shifts to 0 and is raised to 1, and so is 0 itself.
uint32_t LoadingSceneModel::ConversionMegaByte(uint32_t inBytes) { return std::max(inBytes >> 20, 1u); }

}
