/*
 * Runs the leave request as one straight sequence: the sword asks, the fox explains, the menu
 * yields an answer, and the answer goes to the server before the story branches. A yes loads the
 * secretary in the dark, plays the departure scroll and gives the secretary a line; a no gets just
 * the fox's reply. Both end in the same fade to loading. The steps share the two message windows
 * and a dark overlay, and each relies on the alpha the one before left behind, so they can't be
 * reordered freely.
 */
#include "Scripts/Story/Leave/AdvLeaveSwordSelect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/Records/AdvLeaveSwordSelectData.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Castle/TutorialFoxTextMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Story/Leave/LeaveSelectMenuManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvLeaveSwordSelect)

const ComponentType& AdvLeaveSwordSelectData::SceneType() const { return AdvLeaveSwordSelect::StaticType(); }

bool AdvLeaveSwordSelect::IsAfterFadeIn() const { return data<AdvLeaveSwordSelectData>().IsAfterFadeIn; }

void AdvLeaveSwordSelect::SetAssetLoad(AssetList& ioAssetList)
{
    // The secretary isn't loaded here; loadAssetClassMaster does that, and only after a yes.
    const int swordId = data<AdvLeaveSwordSelectData>().SwordId;
    addRoom(ioAssetList);
    addWindow(ioAssetList, MessageWindowType::Message, m_messageWindow);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    addPiece(ioAssetList, GetAdvPrefabPath("AdvEffects/LeaveSword/LeaveSelectMenu"),
             &AdvHandler::PostCharactersContentGO, m_leaveSelectMenuManager);
    addSword(ioAssetList, swordId, SwordData::SPRITE_TALK_NORMAL, m_swordImage);
    m_swordLine.AddAssetLoad(ioAssetList, VoicePathUtil::RANK_MASTER, swordId, VoiceCategory::LEAVE_REQUEST);
}

Task<> AdvLeaveSwordSelect::PlayAdv(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask(); // whoever plays the story may still hold it
    // Comes before the fade-in, so that windows and sword are already transparent when the screen
    // opens.
    setup();
    co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    co_await showMessageWindowAndSword(inToken);
    co_await showSwordSerif(inToken);
    co_await showInfoFoxFirst(inToken);
    // The message layer stays off through the menu and the fox; only a yes brings it back, for the
    // secretary's line.
    m_advHandler->MessageGO().SetActive(false);
    const bool isLeave = co_await showMenuWindow(inToken);
    {
        // Held from the sending of the answer until the overlay is dark and, after a yes, until
        // the secretary is loaded. The inner scope releases it before the scroll or the fox
        // begins.
        const InputLock lock;
        co_await sendLeaveRequest(isLeave, inToken);
        if (isLeave) {
            // Reached only when the request has returned; one that throws doesn't get here.
            KiwameManager::ClearLeaveData();
            co_await loadAssetClassMaster(inToken);
        }
    }
    if (isLeave) {
        co_await playLeaveBackScroll(inToken);
        // A fade of no length. The overlay, left at alpha 1 by playLeaveBackScroll, still covers
        // the room.
        co_await fadeScreen(SceneFadeType::In, 0, inToken);
        co_await startMessageFox(TutorialFoxTextMasterTable::GetFoxTextList("home_2_1"), inToken);
        m_advHandler->MessageGO().SetActive(true);
        co_await showSecretary(inToken);
    } else {
        // After a no, neither the overlay nor the menu is taken away; the closing fade covers
        // both.
        co_await startMessageFox(TutorialFoxTextMasterTable::GetFoxTextList("home_3_1"), inToken);
    }
    co_await fadeScreen(SceneFadeType::OutToLoading, FadeTime(), inToken);
}

void AdvLeaveSwordSelect::setup()
{
    MorvekSoundManager::StopBgmWithFadeOut(DestroyToken()).Forget();
    MorvekSoundManager::StopAllVoices();
    // Goes into the same content object that startMessageFox hands to the fox, and is there before
    // the first fox.
    m_preFoxFadeImage = &createFadeObj(m_advHandler->PostMessageContentGO());
    m_messageWindow->CanvasGroup().SetAlpha(0);
    m_messageWindow->SetMessageText(Format(LocalizationKeys::ADV::LEAVE::SELECT, m_swordLine.Name));
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    // Inactive as well as transparent: showSwordSerif has to activate it before its fade can be
    // seen.
    m_swordMessageWindow->GetGameObject().SetActive(false);
    SwordFigure::TintForRoom(*m_swordImage);
    m_swordImage->SetAlpha(0);
}

Task<> AdvLeaveSwordSelect::showMessageWindowAndSword(CancellationToken inToken)
{
    co_await m_messageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    // The delay starts when the window has fully appeared, so the sword is complete 1 + 0.5 = 1.5
    // seconds after it. The arrow and the wait for a tap come only then.
    co_await Tweens::Fade(*m_swordImage, 1, WINDOW_FADE_DURATION)->SetDelay(1)->Wait(inToken);
    m_messageWindow->ActivateArrowIcon();
    co_await waitForOnClick(inToken);
}

Task<> AdvLeaveSwordSelect::showSwordSerif(CancellationToken inToken)
{
    // Activated while its alpha is still 0, so nothing pops up; the two windows then fade one
    // after the other and never overlap.
    m_swordMessageWindow->GetGameObject().SetActive(true);
    co_await m_messageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await waitForPlayingVoiceSwordMessage(m_swordMessageWindow, m_swordLine, inToken);
    co_await waitForOnClick(inToken);
}

Task<> AdvLeaveSwordSelect::showInfoFoxFirst(CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    const std::vector<std::string> messages = TutorialFoxTextMasterTable::GetFoxTextList("home_1_1");
    // Only the first text is used, with the sword's name put in. The check is needed because
    // front() of an empty vector is undefined; without a text the fox is left out.
    if (!messages.empty())
        co_await startMessageFox({Format(messages.front(), m_swordLine.Name)}, inToken);
}

Task<bool> AdvLeaveSwordSelect::showMenuWindow(CancellationToken inToken)
{
    // Stays off through the menu, the request and the fox; showSecretary turns it on again for its
    // closing tap.
    m_advHandler->SetNextMessageButtonActive(false);
    co_await playTutorial(inToken);
    // Awaited before the fade, so that the menu doesn't appear with its icons still loading.
    co_await m_leaveSelectMenuManager->SetItemIcons(inToken);
    m_leaveSelectMenuManager->SetTopText(m_swordLine.Name);
    {
        // Keeps the menu from being answered while it is half visible. The lock must end before
        // WaitForAnswer, which needs the clicks.
        const InputLock lock;
        auto& menu = m_leaveSelectMenuManager->GetGameObject().GetOrAddComponent<CanvasGroup>();
        co_await Tweens::Fade(menu, 1, WINDOW_FADE_DURATION)->Wait(inToken);
    }
    co_return co_await m_leaveSelectMenuManager->WaitForAnswer(inToken);
}

Task<> AdvLeaveSwordSelect::playTutorial(CancellationToken inToken)
{
    // Only a story started with the TRAINING guide number gets the explanation; with another value
    // the menu follows at once.
    if (data<AdvLeaveSwordSelectData>().TutorialGuideNo != GuideNo::TRAINING)
        co_return;
    co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::TRAINING, GuideNo::TRAINING, inToken);
}

Task<> AdvLeaveSwordSelect::sendLeaveRequest(bool inIsLeave, CancellationToken inToken)
{
    // A no is sent as well. The item counts are taken from the reply and not reckoned here, and
    // the evolution is handed on only if the reply has one.
    const int serialId = data<AdvLeaveSwordSelectData>().SerialId;
    const HomeLeaveApi reply = co_await HomeApiRepository::Leave(serialId, inIsLeave, inToken);
    UserItemDataManager::SetItemNums(reply.item);
    if (reply.evolution)
        KiwameManager::SetInfo(*reply.evolution);
    // Both branches build on this dark: after a yes it hides the removal of the menu, after a no
    // it is the background of the fox.
    co_await Tweens::Fade(*m_preFoxFadeImage, 1, WINDOW_FADE_DURATION)->Wait(inToken);
}

Task<> AdvLeaveSwordSelect::loadAssetClassMaster(CancellationToken inToken)
{
    // The overlay is opaque by now, so the menu vanishes unseen.
    m_leaveSelectMenuManager->GetGameObject().SetActive(false);
    const int secretaryId = PlayerData::Current().secretary;
    AssetList assets;
    addSword(assets, secretaryId, SwordData::SPRITE_TALK_NORMAL, m_secretaryImage);
    m_secretaryLine.AddAssetLoad(assets, VoicePathUtil::RANK_MASTER, secretaryId, VoiceCategory::LEAVE_FOLLOW);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // Kept out of sight until the scroll and the fox are over; showSecretary activates it behind
    // the overlay.
    m_secretaryImage->GetGameObject().SetActive(false);
    SwordFigure::TintForRoom(*m_secretaryImage);
}

Task<> AdvLeaveSwordSelect::playLeaveBackScroll(CancellationToken inToken)
{
    co_await Tweens::Fade(*m_preFoxFadeImage, 0, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Composition,
                                             ScrollEffectConstants::SituationType::Start),
        inToken);
    // Set without a tween, so that the departing sword is gone before the room can be seen again.
    // It stays dark for the fox until showSecretary fades it out.
    m_preFoxFadeImage->SetAlpha(1);
    m_swordImage->GetGameObject().SetActive(false);
}

Task<> AdvLeaveSwordSelect::showSecretary(CancellationToken inToken)
{
    // The window last held the departing sword's line. It is still active, but at alpha 0 since
    // showInfoFoxFirst.
    m_swordMessageWindow->Reset();
    m_secretaryImage->GetGameObject().SetActive(true);
    co_await Tweens::Fade(*m_preFoxFadeImage, 0, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await waitForPlayingVoiceSwordMessage(m_swordMessageWindow, m_secretaryLine, inToken);
    m_advHandler->SetNextMessageButtonActive(true);
    co_await waitForOnClick(inToken);
}

Task<> AdvLeaveSwordSelect::startMessageFox(std::vector<std::string> inMessageTextList, CancellationToken inToken)
{
    // Not a coroutine itself: it passes on the fox's own task, so texts and token are moved into
    // the call.
    return MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::Create(std::move(inMessageTextList)),
                                                         m_advHandler->PostMessageContentGO(), std::move(inToken));
}

}
