/*
 * Plays tutorial entries over a screen, one at a time. prepare() comes first: it hides the masks,
 * loads the assets and waits out the fade and the wall mask. play() then runs one entry through
 * show() and waits until neither the wall mask nor an adventure is in the way. Messages and
 * wording come from the derived class through messageOf(), which also hears of each finished entry
 * through onPassed().
 */
#include "Scripts/Common/Tutorial/Guides/TutorialPlayer.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/TutorialMaskContent.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(TutorialPlayer, m_backgroundImage)

namespace {

// Loses no frame when there is nothing to wait for: in that frame the screen would lie open to any touch.
Task<> waitWhile(std::function<bool()> inIsBusy, CancellationToken inToken)
{
    while (inIsBusy())
        co_await NextFrame(inToken);
}

bool isWallLocked() { return MorvekSceneManager::Instance()->GetIsWallMaskLocked(); }

}

Task<> TutorialPlayer::prepare(CancellationToken inToken)
{
    std::vector<Asset> assets;
    for (const Ref<TutorialInfo>& info : TutorialInfo::Below(GetGameObject())) {
        // A mask is optional at this point, but show() relies on one for each entry that isn't a
        // fox message.
        if (info->MaskContent)
            info->MaskContent->SetActive(false);
        if (info->InfoType == TutorialInfoTypeEnum::Fox)
            MessageFoxManager::Instance()->PreLoadAssets(assets);
    }
    showBackground(false);
    // The derived class adds to the same list, so one load covers its assets and the fox's.
    SetAssetLoad(assets);
    if (!assets.empty()) {
        // Held for this block only: the waits below run without it.
        const InputLock lock; // a touch would lead away from what is to be explained
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    }
    co_await waitWhile([] { return MorvekSceneManager::Instance()->IsFading(); }, inToken);
    co_await waitWhile(isWallLocked, inToken);
}

Task<> TutorialPlayer::play(Ref<TutorialInfo> inInfo, CancellationToken inToken)
{
    co_await show(inInfo, inToken);
    if (!inInfo->IsSkipWallCheckAtEnd)
        co_await waitWhile([] { return isWallLocked() || AdvManager::IsPlaying(); }, inToken);
    if (inInfo->InfoType == TutorialInfoTypeEnum::MaskArea)
        GetGameObject().SetAsLastSibling(); // above what the press has opened
}

Task<> TutorialPlayer::show(Ref<TutorialInfo> inInfo, CancellationToken inToken)
{
    showBackground(true);
    // Runs whenever the scope is left, so the background doesn't stay behind if an await ends
    // early.
    const Finally hide([this] { showBackground(false); });
    if (inInfo->InfoType == TutorialInfoTypeEnum::Fox) {
        co_await playFoxMessage(messageOf(*inInfo), inToken);
    } else {
        inInfo->MaskContent->SetActive(true);
        co_await inInfo->MaskContent->OnButtonPressedAsync(inToken);
        inInfo->MaskContent->SetActive(false);
    }
    // Called while the background is still shown, and before play() starts its closing wait.
    onPassed(*inInfo);
}

Task<> TutorialPlayer::playFoxMessage(MessageFoxData inMessage, CancellationToken inToken)
{
    // The message is this function's own copy, so the caller's settings stay as they were.
    inMessage.OutAnimType(MessageFoxData::AnimType::Fade).DisableBgMask();
    return MessageFoxManager::Instance()->PlayMessageFox(std::move(inMessage), std::move(inToken));
}

void TutorialPlayer::showBackground(bool inIsShown) const
{
    if (m_backgroundImage)
        m_backgroundImage->SetAlpha(inIsShown ? 1 : 0);
}

}
