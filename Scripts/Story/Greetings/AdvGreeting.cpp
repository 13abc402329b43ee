/*
 * Plays three short scenes in which one sword speaks one line. Each SetAssetLoad registers the
 * window, the picture and the line through addSpeaker, and each PlayAdv relies on them being
 * loaded. PlayAdv hides the speaker before it shows anything, and showSpeaker later brings the
 * sword in from nothing. The scenes differ in whether they fade the screen in, and in how they
 * wait for the line and leave.
 */
#include "Scripts/Story/Greetings/AdvGreeting.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvGreeting)
VIEW(AdvWelcomeBack)
VIEW(AdvNewYear)
VIEW(AdvAnniversary)

const ComponentType& AdvWelcomeBackData::SceneType() const { return AdvWelcomeBack::StaticType(); }
const ComponentType& AdvNewYearData::SceneType() const { return AdvNewYear::StaticType(); }
const ComponentType& AdvAnniversaryData::SceneType() const { return AdvAnniversary::StaticType(); }

bool AdvGreeting::isAtHome() { return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Home); }

void AdvGreeting::addSpeaker(AssetList& ioAssetList, int inVoiceCategory)
{
    const int swordId = data<AdvGreetingData>().SwordId;
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
    addSword(ioAssetList, swordId, SwordData::SPRITE_TALK_NORMAL, m_swordImage);
    m_line.AddAssetLoad(ioAssetList, VoicePathUtil::ANNIVERSARY, swordId, inVoiceCategory);
}

// Without this the sword and its window could already be seen while the screen fades in, and the
// fades to 1 in showSpeaker would change nothing.
void AdvGreeting::hideSpeaker()
{
    m_swordImage->SetAlpha(0);
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
}

// The window starts only when the sword is fully there, so the two take 1 + 1 = 2 seconds. A
// cancel completes the sequence, which leaves neither of them half faded.
Task<> AdvGreeting::showSpeaker(CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_swordImage, 1, SWORD_FADE_DURATION))
        ->Append(m_swordMessageWindow->Fade(1, WINDOW_FADE_DURATION))
        ->Wait(std::move(inToken), TweenCancel::Complete);
}

// The picture has no fade of its own and goes with the screen. With a pause of 2 the whole takes 1
// + 2 + 1 = 4 seconds.
Task<> AdvGreeting::takeLeave(float inPause, CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(0, WINDOW_FADE_DURATION)->Wait(inToken);
    co_await Delay(inPause, inToken);
    co_await fadeScreen(SceneFadeType::Out, FADE_DURATION, inToken);
}

// ---- Welcome back.

void AdvWelcomeBack::SetAssetLoad(AssetList& ioAssetList)
{
    addRoom(ioAssetList);
    addSpeaker(ioAssetList, VoiceCategory::WELCOME_BACK);
}

Task<> AdvWelcomeBack::PlayAdv(CancellationToken inToken)
{
    SwordFigure::TintForRoom(*m_swordImage);
    hideSpeaker();
    co_await fadeScreen(SceneFadeType::In, FADE_DURATION, inToken);
    if (isAtHome()) {
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromTutorialTexts("home_4_1"),
                                                               m_advHandler->PostMessageContentGO(), inToken);
        // Asked before the sword speaks, so that a player who turns voices on here can hear the
        // line that follows.
        if (!MorvekSoundManager::IsVoiceEnabled())
            co_await offerVoiceSetting(inToken);
    }
    co_await showSpeaker(inToken);
    co_await waitForPlayingVoiceSwordMessage(m_swordMessageWindow, m_line, inToken);
    co_await waitForOnClick(inToken);
    co_await fadeScreen(SceneFadeType::Out, FADE_DURATION, inToken);
}

// The dialog stays open beneath the settings; only its no leads on.
Task<> AdvWelcomeBack::offerVoiceSetting(CancellationToken inToken)
{
    CommonPopupData question(LocalizationKeys::ADV::WELCOME_BACK::VOICE_SETTING_POPUP_TITLE,
                             LocalizationKeys::ADV::WELCOME_BACK::VOICE_SETTING_POPUP_TEXT, CommonPopupType::YesNo);
    // With auto close a yes would take the dialog away, and the no awaited below could not be
    // given.
    question.DisableAutoClose(true);
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(question, inToken);
    answer(dialog->OnConfirmedObservable(), [inToken] {
        SettingsPopupManager::Instance()
            ->Open(inToken, Make<SettingsPopupArguments>(SettingsType::OnlySoundSetting, StartPageType::Sound))
            .Forget();
    });
    // A cancel must not leave by exception here, or the dialog would stay open. It is held back
    // until the closing is done, then thrown on so that PlayAdv stops too.
    co_await EndsCancelled(dialog->OnCancelledAsync(inToken));
    // inToken may be cancelled by now and would stop the closing, hence the manager's own token.
    co_await dialog->Close(CommonPopupManager::Instance()->DestroyToken()); // also when the scene is aborted
    inToken.ThrowIfCancelled();
}

// ---- New year.

void AdvNewYear::SetAssetLoad(AssetList& ioAssetList) { addSpeaker(ioAssetList, VoiceCategory::HAPPY_NEW_YEAR); }

// Adds no room and no fade in: the sword appears over what is already on the screen.
Task<> AdvNewYear::PlayAdv(CancellationToken inToken)
{
    hideSpeaker();
    co_await showSpeaker(inToken);
    co_await waitForSpokenLine(m_swordMessageWindow, m_line, inToken);
    co_await takeLeave(WAIT_INTERVAL, inToken);
}

// ---- Anniversary.

void AdvAnniversary::SetAssetLoad(AssetList& ioAssetList)
{
    const int anniversaryId = data<AdvAnniversaryData>().AnniversaryId;
    addRoom(ioAssetList);
    // At home the voice comes from CalcElapsedDay and the record's anniversary is not used;
    // elsewhere it is the first category listed for that anniversary.
    addSpeaker(ioAssetList,
               isAtHome() ? CalcElapsedDay::UserAnniversaryVoiceID()
                          : AnniversaryVoiceMasterTable::GetCategoryFirst(anniversaryId));
}

Task<> AdvAnniversary::PlayAdv(CancellationToken inToken)
{
    SwordFigure::TintForRoom(*m_swordImage);
    hideSpeaker();
    co_await fadeScreen(SceneFadeType::In, FADE_DURATION, inToken);
    // The line starts 1 + 2 + 2 = 5 seconds in: the screen, this pause, then sword and window.
    co_await Delay(PRE_WAIT_INTERVAL, inToken);
    co_await showSpeaker(inToken);
    co_await waitForPlayingVoiceSwordMessage(m_swordMessageWindow, m_line, inToken);
    co_await waitForOnClick(inToken);
    co_await takeLeave(POST_WAIT_INTERVAL, inToken);
}

}
