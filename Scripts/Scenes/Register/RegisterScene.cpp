/*
 * Leads a new player through the user name, the castle name and the choice of a first warrior,
 * then loads the home scene. The start looks for the first step that is missing, and from there
 * each finished step opens the next. In the choice, buttons, portraits and swipes all move one
 * strip of panels. Two members record what is current: the contents on show, and the panel index,
 * by which a repeated report from the strip is ignored.
 */
#include "Scripts/Scenes/Register/RegisterScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Castle/OrganizationApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/InputField/InputFieldNgWordPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Scenes/Register/RegisterSelectSwordModel.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RegisterScene, m_selectSwordView, m_swipSE)

Task<> RegisterScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    // Comes before resume(), which may open the choice of the warrior at once and needs its data
    // and panels.
    initializeSelectSword();
    // Returns when the popup is open, not when the player has answered, so the fade that follows
    // doesn't wait for input.
    co_await resume(token);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
}

Task<> RegisterScene::resume(CancellationToken inToken)
{
    // The order of the tests is the order of the steps. The castle name is asked for again when
    // its step counts as done but no name is registered.
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Name))
        co_await openUserNamePopup(inToken);
    else if (!Tutorial::IsCompletedTo(Tutorial::Step::CastleName) || !PlayerData::Current().IsCastleNameRegistered())
        co_await openCastleNamePopup(inToken);
    else if (!Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword))
        openSwordSelect();
    else
        gotoHome();
}

void RegisterScene::gotoHome() { MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true); }

// ---- Names.

Task<> RegisterScene::openUserNamePopup(CancellationToken inToken)
{
    return openInputPopup(PopupType::RegisterUserName, std::move(inToken));
}

Task<> RegisterScene::openCastleNamePopup(CancellationToken inToken)
{
    return openInputPopup(PopupType::RegisterCastleName, std::move(inToken));
}

Task<> RegisterScene::openInputPopup(PopupType inType, CancellationToken inToken)
{
    const Ref<InputFieldPopup> popup = co_await InputFieldPopupOpener::Create("", 1, true, inType, inToken);
    // The lambda copies the type and the token because this coroutine has ended by the time the
    // player confirms. checkNgWord takes its text by value for the same reason: it has to last
    // through the requests.
    popup->DecideButtonObservable().Subscribe(
        *popup, [this, inType, inToken](const std::string& text) { checkNgWord(text, inType, inToken).Forget(); });
}

// Asks the server whether the name is allowed. A forbidden one brings a notice and, once that is
// closed, a new input popup of the same type, so the player can try as often as needed. An allowed
// one is sent on.
Task<> RegisterScene::checkNgWord(std::string inText, PopupType inType, CancellationToken inToken)
{
    const bool isUserName = inType == PopupType::RegisterUserName;
    const bool isForbidden = isUserName
        ? (co_await OrganizationApiRepository::CheckName(inText, inToken)).is_ngword
        : (co_await OrganizationApiRepository::CheckCastleName(inText, inToken)).is_ngword;
    if (isForbidden) {
        co_await PopupManager::Instance()
            ->Create(PopupInfoConstants::InputField::INPUT_FIELD_NG_WORD_POPUP, inToken)
            .UntilClosed(inToken);
        co_await openInputPopup(inType, inToken);
    } else if (isUserName) {
        co_await sendEditUserName(inText, inToken);
    } else {
        co_await sendEditCastleName(inText, inToken);
    }
}

Task<> RegisterScene::sendEditUserName(std::string inText, CancellationToken inToken)
{
    co_await TutorialApiRepository::EditName(inText, inToken);
    co_await openCastleNamePopup(inToken);
}

Task<> RegisterScene::sendEditCastleName(std::string inText, CancellationToken inToken)
{
    co_await TutorialApiRepository::EditCastleName(inText, inToken);
    // Someone who came back just for a missing castle name may have the warrior already and goes
    // straight home.
    if (Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword))
        gotoHome();
    else
        openSwordSelect();
}

// ---- The first warrior.

void RegisterScene::initializeSelectSword()
{
    // Built once and then left alone: the portrait handlers below keep references to its elements,
    // and a second emplace would leave them dangling.
    m_selectSwordData.emplace();
    m_selectSwordView->Initialize();
    answer(m_selectSwordView->OnSelectSwordScrollObservable(), &RegisterScene::onSelectSwordScroll);
    // Each warrior in the data needs a cell in the view, otherwise FindContents throws here, at
    // the start of the scene.
    for (const SwordDetail& detail : m_selectSwordData->SwordDetailDataList()) {
        answer(m_selectSwordView->FindContents(detail.SwordId).PortraitObservable(),
               [this, &detail] { onPortraitTapped(detail); });
    }
    answer(m_selectSwordView->OnPlayVoiceButtonObservable(),
           [this] { MorvekSoundManager::PlayVoice(m_currentSwordContents->VoiceClip(), {}, true); });
    // The warrior is looked up when the button is pressed, so it is the one on show then and not
    // the one at the time of binding.
    answer(m_selectSwordView->OnDecideButtonObservable(), [this] {
        RegisterSelectSwordModel::OpenSwordRegisterModal(m_currentSwordContents->SwordId(), DestroyToken()).Forget();
    });
    ScrollSnap& strip = m_selectSwordView->ScrollSnap();
    // The strip can report the same panel through both streams; onPanelChanged lets the second
    // report pass without effect.
    answer(strip.Selecting(), &RegisterScene::onPanelChanged);
    answer(strip.Centred(), &RegisterScene::onPanelChanged);
    strip.GoToPanel(0);
}

void RegisterScene::openSwordSelect()
{
    // Fills the sheet and sets the current contents before the view appears, because the voice and
    // decide buttons use them without a null check. It also starts the first voice.
    updateSwordDetail(m_selectSwordView->ScrollSnap().TargetPanel());
    m_selectSwordView->Show();
}

void RegisterScene::showContents(RegisterSwordContents& inContents)
{
    if (m_currentSwordContents == &inContents)
        return; // or his ground would come in again
    // Empty on the first call, when there is nobody to hide.
    if (m_currentSwordContents)
        m_currentSwordContents->Show(false);
    inContents.Show(true);
    m_currentSwordContents = &inContents;
}

// Makes the warrior of a panel current, with ground, sheet and voice. The index serves both the
// strip and the data, so the cells in the view must stand in the order of FIRST_SWORD_ID_LIST.
// Index 2, for example, is the third panel and warrior 93. It is not checked and must lie within
// the list.
void RegisterScene::updateSwordDetail(int inIndex)
{
    m_currentSwordGraphicIndex = inIndex;
    const SwordDetail& detail = m_selectSwordData->SwordDetailDataList()[size_t(inIndex)];
    showContents(m_selectSwordView->FindContents(detail.SwordId));
    m_selectSwordView->UpdateSwordDetailView(detail);
    MorvekSoundManager::PlayVoice(m_currentSwordContents->VoiceClip(), {}, true);
}

void RegisterScene::onPanelChanged(int inIndex)
{
    // The arrow buttons have already set the index to their target, so the strip's report of that
    // panel doesn't start the voice again or add the swipe sound.
    if (inIndex == m_currentSwordGraphicIndex)
        return;
    updateSwordDetail(inIndex);
    MorvekSoundManager::PlaySe(m_swipSE);
}

void RegisterScene::onSelectSwordScroll(RegisterSelectSwordView::ScrollStatus inStatus)
{
    MorvekSoundManager::StopAllVoices();
    ScrollSnap& strip = m_selectSwordView->ScrollSnap();
    if (inStatus == RegisterSelectSwordView::ScrollStatus::Prev)
        strip.GoToPreviousPanel();
    else
        strip.GoToNextPanel();
    // Uses the target and not the panel in sight, so the sheet changes at once while the strip is
    // still moving.
    updateSwordDetail(strip.TargetPanel());
}

// The voice comes when the strip has arrived, also when it is drawn back to where it was.
void RegisterScene::onPortraitTapped(const SwordDetail& inDetail)
{
    MorvekSoundManager::StopAllVoices();
    RegisterSwordContents& tapped = m_selectSwordView->FindContents(inDetail.SwordId);
    // Minus one matches no panel, so the next report passes the test in onPanelChanged and starts
    // the voice. After a tap on panel 3 from panel 0, this holds for a report of 3 and also for
    // one of 0. The comparison must come before showContents(), which makes the tapped warrior the
    // current one.
    if (m_currentSwordContents != &tapped)
        m_currentSwordGraphicIndex = -1;
    showContents(tapped);
    // Order is the index of the warrior's panel. The contents and the sheet change at once,
    // without waiting for the strip.
    m_selectSwordView->ScrollSnap().GoToPanel(inDetail.Order);
    m_selectSwordView->UpdateSwordDetailView(inDetail);
}

}
