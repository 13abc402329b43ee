/*
 * Loads and plays the scroll as a popup that runs by itself. Play creates the popup and waits for
 * its close; onInitialize gathers the assets into one list and loads them, and onReady starts the
 * run without waiting for it. The run plays the animation and the voice side by side, fades out
 * and closes. What the load has put into m_voice and m_thumbnailPrefab is used afterwards by play
 * and showParty.
 */
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(ScrollEffectAnimation, m_swordHelperArray, m_animator, m_rollBackgroundImage, m_rollLeftImage, m_rollRightImage,
     m_textImage, m_skipButton)

namespace {

using AnimationType = ScrollEffectConstants::AnimationType;
using SituationType = ScrollEffectConstants::SituationType;

constexpr float FADE_SECONDS = MorvekSceneManager::FADE_SPEED_NORMAL;
constexpr int VOICE_TYPE = 1;

// By AnimationType: the folder of its pictures, and the name of the atlas with its two titles.
constexpr std::array<std::pair<const char*, const char*>, 3> SCROLLS {
    {{"ExpeditionScroll", "ExpeditionScroll"}, {"DutyScroll", "DutyScroll"}, {"Leave", "LeaveScroll"}}};

// At the finish the secretary speaks, whoever was in the party; at the start it is the party's
// leader. A party whose leader isn't found gives an empty path, and the scroll plays without a
// voice.
std::string voicePathOf(SituationType inSituation, const PartyBaseData& inParty)
{
    if (inSituation == SituationType::Finish)
        return VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::EXPENDITIONRESULT, VoiceCategory::CONQUEST_COMPLETE,
                                                    VOICE_TYPE);
    const auto leader = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inParty.LeaderSerialId());
    if (!leader)
        return {};
    return VoicePathUtil::GetVoicePath(VoicePathUtil::EXPENDITION, leader->SwordId, VoiceCategory::CONQUEST_START,
                                       VOICE_TYPE);
}

}

Task<> ScrollEffectAnimation::Play(Shared<ScrollEffectAnimationArguments> inArguments, CancellationToken inToken)
{
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::Effects::SCROLL_EFFECT_ANIMATION, inArguments, inToken)
        .UntilClosed(inToken);
}

Task<> ScrollEffectAnimation::onInitialize(Shared<ScrollEffectAnimationArguments> inArguments,
                                           CancellationToken inToken)
{
    std::vector<Asset> assets;
    addScrollAssets(assets);
    // Only an expedition has a party to show and a voice to play. The others load the title and
    // the three roll pictures, and m_voice stays empty.
    if (inArguments->Type != AnimationType::Expedition)
        co_return co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    // Held across the load, because showParty reads the party again after the wait.
    const Shared party(&PlayerData::Current().SwordPartyData->GetParty(inArguments->PartyId));
    addVoice(assets, *party);
    addPartyAssets(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // Must follow the load, which fills the prefab that the cells are built from.
    showParty(*party);
}

void ScrollEffectAnimation::addScrollAssets(std::vector<Asset>& ioAssets)
{
    using enum AssetPathUtil::TypeEnum;
    // The enum's value is the index, so SCROLLS must keep the order of AnimationType: Composition
    // is 2 and takes the folder Leave with the atlas LeaveScroll. A type without an entry makes
    // at() throw.
    const auto [folder, atlasName] = SCROLLS.at(size_t(m_arguments->Type));
    const auto pathOf = [folder](const std::string& name, AssetPathUtil::TypeEnum type) {
        return AssetPathUtil::GetAssetbundleCommonPath(Format("Effects/ScrollEffect/{}/{}", folder, name), type);
    };
    const std::string titles = pathOf(Format("FontSprite/##-atlas-{}", atlasName), spriteatlas);
    // Only the titles depend on the language; the roll pictures are the same in all of them. If
    // the atlas comes as null, the title's sprite is cleared.
    ioAssets.emplace_back(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(titles), [this](SpriteAtlas* atlas) {
        const char* const title = m_arguments->Situation == SituationType::Start ? "Start" : "Finish";
        m_textImage->SetSprite(atlas ? atlas->Find(title) : nullptr);
    });
    const auto addPicture = [&](const char* name, Ref<Image> image) {
        // The callback runs when the asset has come, long after addPicture has returned, so it
        // must hold its own copy of the image reference.
        ioAssets.emplace_back(pathOf(Format("TextureSprite/{}", name), png),
                              [image](Sprite* asset) { image->SetSprite(asset); });
    };
    addPicture("RollBackground", m_rollBackgroundImage);
    addPicture("RollLeft", m_rollLeftImage);
    addPicture("RollRight", m_rollRightImage);
}

void ScrollEffectAnimation::addVoice(std::vector<Asset>& ioAssets, const PartyBaseData& inParty)
{
    // The path may be empty, so the voice is added by way of AddIfExists, unlike the pictures;
    // play copes with a missing one.
    AddIfExists(ioAssets, Asset(voicePathOf(m_arguments->Situation, inParty), m_voice));
}

void ScrollEffectAnimation::addPartyAssets(std::vector<Asset>& ioAssets)
{
    // A set, because two swords of a party can share a SwordId: the ids 5, 3 and 5 ask for the
    // icons of 3 and 5 once each.
    std::set<int> swordIds;
    for (const auto& sword :
         PlayerData::Current().SwordPartyData->GetSwordsInPartyByPartyId(m_arguments->PartyId, true))
        swordIds.insert(sword->SwordId);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssets);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssets, std::vector(swordIds.begin(), swordIds.end()),
                                                                true);
    ioAssets.emplace_back(CommonAssets::TemplatePath(CommonAssets::THUMBNAIL), m_thumbnailPrefab);
}

void ScrollEffectAnimation::showParty(const PartyBaseData& inParty)
{
    // Slot and cell share one index, so the view needs at least as many cells as the party has
    // slots, or at() throws. The cell of an empty slot is switched off.
    for (size_t slot = 0; slot < inParty.SlotSerialIdArray.size(); ++slot) {
        SwordHelper& cell = *m_swordHelperArray.at(slot);
        const auto sword = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inParty.SlotSerialIdArray[slot]);
        cell.GetGameObject().SetActive(bool(sword));
        if (!sword)
            continue;
        cell.BuildThumbnail(*m_thumbnailPrefab->GetComponent<ThumContentController>());
        SwordInfoSprite::Current().SetNewSwordInfo(int(PartyStatusType::InConquest), cell, *sword, nullptr, nullptr);
    }
}

Task<> ScrollEffectAnimation::onReady(CancellationToken)
{
    // Not awaited, so that the popup counts as ready while the scroll still runs. The run hangs on
    // the popup's own DestroyToken and is cancelled with it.
    playAndClose(DestroyToken()).Forget();
    return {};
}

// Callers wait for the close, so it comes whatever has failed; the failure is reported afterwards.
Task<> ScrollEffectAnimation::playAndClose(CancellationToken inToken)
{
    // Kept in a variable because C++ allows no co_await inside a catch block, and the fade and the
    // close must be awaited.
    std::exception_ptr failure;
    try {
        co_await play(inToken);
    } catch (...) {
        failure = std::current_exception();
    }
    // A cancelled run stops here, since its popup is being destroyed and there is nothing left to
    // fade or close.
    inToken.ThrowIfCancelled();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken, FADE_SECONDS);
    co_await Close(inToken);
    if (failure)
        std::rethrow_exception(failure);
}

Task<> ScrollEffectAnimation::play(CancellationToken inToken)
{
    answer(m_skipButton, &ScrollEffectAnimation::skip);
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, FADE_SECONDS);
    // Started before the voice and awaited after it, so that both run together and the longer one
    // decides: 3 seconds of scroll with 5 of voice last 5. Without a voice only the scroll counts.
    const Task<> unrolling = m_animator->Play(inToken);
    if (const Ref<SimpleAudioComponent> voice = m_voice ? MorvekSoundManager::PlayVoice(m_voice, {}, true) : nullptr)
        co_await voice->WaitUntilStopped(inToken);
    co_await unrolling;
}

// Doesn't close the popup itself. Stopping the voice and skipping the animation end the two waits
// in play, and playAndClose does the rest. The screen goes dark first, so that the jump to the
// animation's end isn't seen.
Task<> ScrollEffectAnimation::skip(CancellationToken inToken)
{
    MorvekSoundManager::StopAllVoicesWithFadeOut(inToken).Forget();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken, FADE_SECONDS);
    m_animator->Skip();
}

}
