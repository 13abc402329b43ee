/*
 * Plays the scenes for forged swords, one alone or a batch in turn, and ends a batch with a result
 * screen. Icons are loaded first, then the scenes run, and for a batch the result appears out of
 * the dark screen they leave behind. A skip button runs beside the batch as a separate task:
 * offerSkip and playScenes communicate through m_isSkip and m_isPlayingNewGetSwordAdv, so that a
 * skip passes over swords already known but not new ones.
 */
#include "Scripts/Scenes/Forge/Arrival/ForgeGetAdvManager.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Scenes/Forge/Arrival/MultipleForgeResult.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Frames/MorvekSafeAreaUpdate.h"

namespace Morvek {

VIEW(ForgeGetAdvManager, m_resultTemplate, m_skipButtonTemplate)

namespace {

constexpr const char* SKIP_BUTTON = "MultipleForgeSkipButton";
constexpr double SECONDS_TO_LOOK = 1.5; // before the cards can be closed

// Fetched anew on each call, so that clean-up code can test whether the manager still exists.
Ref<MorvekSceneManager> scenes() { return MorvekSceneManager::Instance(); }

}

Task<> ForgeGetAdvManager::loadFaces(std::vector<RForgeSword> inSwords, CancellationToken inToken)
{
    const InputLock lock;
    std::vector<int> swordIds;
    for (const RForgeSword& sword : inSwords)
        swordIds.push_back(sword.sword_id);
    co_await SwordIconDownloadManager::Instance()->LoadSwordIconProcess(std::move(swordIds), inToken);
}

Task<> ForgeGetAdvManager::PlayGetSwordAdv(RForgeSword inSword, Callback inCallback, CancellationToken inToken)
{
    co_await loadFaces({inSword}, inToken);
    m_isPlayingForgeGetAdv = true;
    const Finally done([this] { m_isPlayingForgeGetAdv = false; });
    {
        // Closed before the wait for the voices below, which therefore runs outside this volume
        // change.
        const BgmVolumeChangeScope quiet(inToken);
        co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(inSword.sword_id, inSword.is_new_sword,
                                                           inSword.is_first_get_sword, true, true,
                                                           std::move(inCallback)),
                                     inToken, true);
    }
    co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
}

Task<> ForgeGetAdvManager::PlayMultipleSwordADV(Shared<ForgeData> inForgeData, std::vector<RForgeSword> inSwords,
                                                Callback inCallback, Maybe<RMileage> inMileage,
                                                CancellationToken inToken)
{
    co_await loadFaces(inSwords, inToken);
    m_isPlayingForgeGetAdv = true;
    const Finally done([this] { m_isPlayingForgeGetAdv = false; });
    co_await playScenes(inSwords, inToken);
    co_await showResult(inForgeData, std::move(inSwords), std::move(inCallback), inMileage, inToken);
}

// None of them fades in again: the screen stays dark between them, and after the last.
Task<> ForgeGetAdvManager::playScenes(std::vector<RForgeSword> inSwords, CancellationToken inToken)
{
    const auto& frame = scenes()->GetFrontFadeContents(*m_skipButtonTemplate, std::string(SKIP_BUTTON));
    const Finally removeButton([] {
        if (scenes())
            scenes()->DestroyFrontFadeContents(SKIP_BUTTON);
    });
    m_isSkip = false;
    // Not awaited: it runs beside the loop and is cancelled through the frame's token once
    // removeButton destroys the frame, even if the button was not pressed.
    offerSkip(frame.GetGameObject().GetComponentInChildren<Button>(), frame.DestroyToken()).Forget();

    const BgmVolumeChangeScope quiet(inToken);
    for (const RForgeSword& sword : inSwords) {
        // Set before the skip test because offerSkip reads it as well. Take an old sword, a new
        // one and another old one, with skip pressed in the first: the first is aborted, the
        // second still plays, and the third is passed over.
        m_isPlayingNewGetSwordAdv = sword.is_new_sword || sword.is_first_get_sword;
        if (m_isSkip && !m_isPlayingNewGetSwordAdv)
            continue;
        co_await AdvManager::PlayAdv(
            Make<AdvGetSwordData>(sword.sword_id, sword.is_new_sword, sword.is_first_get_sword, true, false), inToken);
        // A new sword's scene is left to finish after a skip, and nothing follows until its voices
        // have stopped.
        if (m_isSkip && m_isPlayingNewGetSwordAdv)
            co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
        else if (m_isSkip)
            AdvManager::SkipAdv(); // he went on while the screen darkened
    }
    // A skip may have darkened the screen already. With an empty list no scene has run, and this
    // fade is what makes it dark.
    if (!scenes()->IsBlackScreen())
        co_await scenes()->Fade(SceneFadeType::OutToLoading, inToken);
}

Task<> ForgeGetAdvManager::offerSkip(Ref<Button> inButton, CancellationToken inToken)
{
    inButton->GetGameObject().SetActive(false);
    co_await WaitUntil([] { return AdvManager::IsPlaying() && !scenes()->IsFading() && !scenes()->IsBlackScreen(); },
                       inToken);
    inButton->GetGameObject().SetActive(true);
    co_await inButton->Clicked().Next(inToken);

    m_isSkip = true;
    inButton->GetGameObject().SetActive(false);
    MorvekSoundManager::StopAllVoices();
    if (!m_isPlayingNewGetSwordAdv) // behind the fade, or the forge would flash up
        co_await scenes()->Fade(SceneFadeType::OutToLoading, inToken);
    // A scene that is still loading can't be ended yet.
    co_await WaitUntil([this] { return m_isPlayingNewGetSwordAdv || AdvManager::AbortAdv(); }, inToken);
}

Task<> ForgeGetAdvManager::showResult(Shared<ForgeData> inForgeData, std::vector<RForgeSword> inSwords,
                                      Callback inCallback, Maybe<RMileage> inMileage, CancellationToken inToken)
{
    scenes()->OuterWallController().SetActive(true);
    // Built while the screen is dark: the cards are loaded and filled in before the fade uncovers
    // them.
    const Ref<MultipleForgeResult> result = &scenes()->GetPreFadeContents(*m_resultTemplate);
    const Finally remove([result] {
        if (!result)
            return;
        scenes()->OuterWallController().SetActive(false);
        scenes()->DestroyPreFadeContents(std::string(result->GetGameObject().Name()));
    });

    std::vector<Asset> assets;
    result->SetAssetLoad(assets, inSwords);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    result->Initialize(*inForgeData, inMileage);
    co_await scenes()->Fade(SceneFadeType::In, inToken);
    co_await Delay(SECONDS_TO_LOOK, inToken);
    co_await result->AskToClose(inToken);

    // Input stays locked from the callback to the end of the fade-out. If a wait above is broken
    // off by an exception, the callback does not run.
    const InputLock lock;
    inCallback();
    co_await result->ResultFadeOutEffect(inToken);
}

}
