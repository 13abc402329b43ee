/*
 * Carries out the login steps that show a story: a scene, the fox's words, digests, a reserved
 * reward or a choice of sword. Each works on its m_homeStoryData, and those with templates need
 * the assets of their GetAssetList loaded before they run. A story is reported to the server after
 * it has been shown, so one that is broken off isn't reported as seen. The fades and overlays are
 * nested on purpose: pictures are set up and taken away while the screen is dark, and the scope
 * objects undo their effect at the end of their block.
 */
#include "Scripts/Scenes/Home/Login/Story/HomeStorySteps.h"

#include "Scripts/Api/Repository/Castle/MissionApiRepository.h"
#include "Scripts/Api/Repository/Stories/StoryApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/Home/Login/Story/StoryPictures.h"
#include "Scripts/Scenes/Home/Login/Story/StorySwordSelectPopup.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

namespace {

constexpr double SECONDS_BEFORE_FOX = 2, SECONDS_AFTER_FOX = 1; // in which his picture is seen alone
constexpr float PICTURE_GOES = 0.4f;                            // at the end of the latter

Task<> fadeSlowly(SceneFadeType inType, CancellationToken inToken)
{
    return MorvekSceneManager::Instance()->Fade(inType, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
}

Task<> report(int inStoryId, CancellationToken inToken) { return StoryApiRepository::Update({inStoryId}, inToken); }

// For a story whose scene was played, so that the server learns which one.
Task<> reportScene(int inStoryId, int inSceneId, CancellationToken inToken)
{
    return StoryApiRepository::Update({inStoryId}, inToken, std::vector {inSceneId});
}

}

Task<> HomeStoryAdv::execute(CancellationToken inToken)
{
    const FadeInScope fade(inToken);
    co_await LoginStepUtil::PlayScene(m_homeStoryData.SceneId, true, inToken);
    co_await reportScene(m_homeStoryData.StoryId, m_homeStoryData.SceneId, inToken);
}

Task<> HomeStoryInfoFox::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    co_await LoginStepUtil::PlayFox(m_homeStoryData.FoxLines(), true, inToken);
    co_await report(m_homeStoryData.StoryId, inToken);
}

std::vector<Asset> HomeStoryBgFox::GetAssetList()
{
    const std::string picture = "Bg/TextureSprite/" + m_homeStoryData.FoxBgImage;
    return {Asset(LoginStepUtil::TemplatePath("SpecialEffect/Story/FoxBG"), m_bgGO),
            Asset(AssetPathUtil::GetAssetbundleAdvPath(picture, AssetPathUtil::TypeEnum::png), m_bgSprite)};
}

Task<> HomeStoryBgFox::execute(CancellationToken inToken)
{
    LoginStepUtil::UnlockInput();
    // A story without words shows no picture either, but is reported all the same.
    if (m_homeStoryData.InfoFoxData)
        co_await speak(inToken);
    co_await report(m_homeStoryData.StoryId, inToken);
}

Task<> HomeStoryBgFox::speak(CancellationToken inToken)
{
    // Ends with this function, so the picture is gone before execute reports the story.
    const LoginOverlay overlay(*m_bgGO);
    const Ref<FoxBg> picture = overlay.Get<FoxBg>();
    picture->SetSprite(m_bgSprite);
    co_await Delay(SECONDS_BEFORE_FOX, inToken);
    co_await LoginStepUtil::PlayFox(m_homeStoryData.FoxLines(), false, inToken);
    // The fade is part of the last second: 0.6 s of waiting and 0.4 s of fading make up
    // SECONDS_AFTER_FOX.
    co_await Delay(SECONDS_AFTER_FOX - PICTURE_GOES, inToken);
    co_await picture->FadeOut(PICTURE_GOES, inToken);
}

std::vector<Asset> HomeStoryDigest::GetAssetList()
{
    std::vector<Asset> assets;
    for (const DigestData& digest : m_homeStoryData.DigestDataList) {
        // Digests of one type share a prefab. Naming the target with [] makes its entry, so the
        // next digest of that type is passed over.
        if (!m_storyDigestDic.contains(digest.type))
            assets.emplace_back(LoginStepUtil::TemplatePath(Format("SpecialEffect/Story/StoryDigest{0}", digest.type)),
                                m_storyDigestDic[digest.type]);
    }
    return assets;
}

Task<> HomeStoryDigest::execute(CancellationToken inToken)
{
    const FadeInScope fade(inToken);
    // In a function of its own so that the change of the music's volume ends with it, before the
    // last fade in.
    co_await playDigests(inToken);
    co_await fadeSlowly(SceneFadeType::In, inToken);
}

Task<> HomeStoryDigest::playDigests(CancellationToken inToken)
{
    const BgmVolumeChangeScope silence(inToken);
    co_await fadeSlowly(SceneFadeType::Out, inToken);
    LoginStepUtil::UnlockInput();
    for (const DigestData& digest : m_homeStoryData.DigestDataList) {
        // A digest without lines is not shown, but still reported. Each goes by its own story_id,
        // not by that of the step.
        if (!digest.fox.empty())
            co_await playDigest(digest, inToken);
        co_await report(digest.story_id, inToken);
    }
}

// Taken by value: the coroutine keeps its own copy over the waits. The screen has to be dark on
// entry and is dark again on return, so the digests follow one another without a glimpse of the
// home scene.
Task<> HomeStoryDigest::playDigest(DigestData inDigest, CancellationToken inToken)
{
    // Throws if the type has no entry, which GetAssetList makes for each digest of the list. The
    // overlay goes after the last fade out, when its removal can't be seen.
    const LoginOverlay picture(*m_storyDigestDic.at(inDigest.type));
    picture.Get<AbstractStoryDigest>()->Setup(inDigest);
    co_await fadeSlowly(SceneFadeType::In, inToken);
    co_await picture.Get<AbstractStoryDigest>()->Play(inToken);
    co_await fadeSlowly(SceneFadeType::Out, inToken);
}

Task<> HomeStoryReservePopup::execute(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    LoginStepUtil::UnlockInput();
    co_await CommonPopupManager::Instance()->Tell(Terms::RESERVE_POPUP_TITLE, Terms::RESERVE_POPUP, inToken);
    // Reported before the sword is granted, unlike the steps above, where the report comes last.
    co_await report(m_homeStoryData.StoryId, inToken);
    const auto sword = co_await MissionApiRepository::GrantReserveRewardSword(inToken);
    // A sword that is held in reserve gets a message in place of its scene. The scopes below are
    // made after this exit, so they don't touch the screen or the music here.
    if (sword.is_reserve) {
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
        co_return;
    }

    const FadeInScope fade(inToken);
    const BgmVolumeChangeScope silence(inToken);
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::None);
    co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(sword.sword_id, sword.is_new_sword, sword.is_first_get_sword),
                                 inToken);
    MorvekSoundManager::StopAllVoices();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

std::vector<Asset> HomeStorySelectPopup::GetAssetList()
{
    return {
        Asset(LoginStepUtil::TemplatePath("SpecialEffect/Story/StorySwordSelectPopupContent"), m_selectPopupPrefab)};
}

Task<> HomeStorySelectPopup::execute(CancellationToken inToken)
{
    const HomeStoryData& story = m_homeStoryData;
    // Expects the dictionary to be set, which HomeStoryData does only for a story that came with
    // choices.
    if (story.SelectDataListDic->IsEmpty())
        co_return; // its popup would have no way out
    const FadeInScope fade(inToken);
    co_await fadeSlowly(SceneFadeType::Out, inToken);
    LoginStepUtil::UnlockInput();
    // Set up while the screen is dark and kept to the end of the step, so it already lies ready
    // when the opening scene or the fade uncovers it.
    const LoginOverlay overlay(*m_selectPopupPrefab);
    const Ref<StorySwordSelectPopup> popup = overlay.Get<StorySwordSelectPopup>();
    popup->Initialize(story.FirstSwordId, *story.SelectDataListDic);
    // Without an opening scene, as with a SceneId of 0, the step has to fade in itself, or the
    // player would choose in the dark.
    co_await (story.SceneId > 0 ? LoginStepUtil::PlayScene(story.SceneId, true, inToken)
                                : fadeSlowly(SceneFadeType::In, inToken));

    const auto choice = co_await popup->StartSelectPopup(inToken);
    // The story is reported twice: first with the chosen sword and no scene, then, after the scene
    // of that choice has been played, with the scene's id.
    co_await StoryApiRepository::Update({story.StoryId}, inToken, {}, choice.sword_id);
    co_await LoginStepUtil::PlayScene(choice.scene_id, false, inToken);
    co_await reportScene(story.StoryId, choice.scene_id, inToken);
    // Home is loaded anew, and the scopes above end only after this call.
    co_await HomeLinks::Leave(MorvekScene::Home, {}, inToken);
}

}
