/*
 * Leads the player from the first stamp to the finished picture. A look chosen in the catalogue
 * becomes a stamp object in m_savedStampList, and the stamp's own streams come back here to select
 * it and to fade the controls out and in. showPage moves between the editing page, no page at all
 * while the picture is taken, and the final page, from which the player edits on with the same
 * stamps or goes back to the camera without them. m_isHideUiActive outlasts drags and the final
 * page, so whatever brings the controls back asks it first. The catalogue has to be loaded before
 * ShowEditMode, as its drawer has no heights until then.
 */
#include "Scripts/Scenes/Portrait/Stamps/PortraitEditMode.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitCameraMode.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitScrollDrag.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitStampCatalogue.h"

namespace Morvek {

VIEW(PortraitEditMode, m_catalogue, m_editModeUiGO, m_editControlsGo, m_editButtonReturn, m_editButtonSave,
     m_editButtonHide, m_backgroundButton, m_finalContentGo, m_finalButtonReturnToCamera, m_finalButtonReturnToEdit,
     m_stampContentGo, m_onDragUiStartList, m_onDragUiEndList)

PortraitEditMode::PortraitEditMode() = default;
PortraitEditMode::~PortraitEditMode() = default;

void PortraitEditMode::Initialize(PortraitCameraMode& inCameraMode)
{
    m_cameraMode = &inCameraMode;
    answer(m_editButtonReturn, &PortraitEditMode::askToReturn);
    answer(m_editButtonSave, &PortraitEditMode::save);
    answer(m_editButtonHide, [this] { onPressHideUI(); });
    answer(m_backgroundButton, [this] { onPressBackground(); });
    answer(m_finalButtonReturnToEdit, [this] { ShowEditMode(); });
    answer(m_finalButtonReturnToCamera, &PortraitEditMode::returnToCamera);
    answer(m_catalogue->OnChosen(), [this](const Stamp::Look& look) { createNewStamp(look); });
    answer(m_catalogue->Drawer().OnClicked(), [this] { select(nullptr); });
    m_catalogue->Initialize();
    m_editModeUiGO->SetActive(false);
}

void PortraitEditMode::UpdateData(const PortraitIndexApi& inReply) { m_catalogue->UpdateData(inReply); }
Task<> PortraitEditMode::LoadCatalogue(CancellationToken inToken) { return m_catalogue->Load(std::move(inToken)); }

void PortraitEditMode::showPage(bool inIsEditing, bool inIsDone)
{
    // With both flags false the parent goes too, which leaves no page on the screen; save and
    // returnToCamera rely on that.
    m_editModeUiGO->SetActive(inIsEditing || inIsDone);
    m_editControlsGo->SetActive(inIsEditing);
    m_finalContentGo->SetActive(inIsDone);
    m_backgroundButton->GetGameObject().SetActive(inIsEditing);
}

void PortraitEditMode::ShowEditMode()
{
    showPage(true, false);
    m_catalogue->Drawer().MoveToMiddle();
    setTouchStampInteractable(true);
    showControls(!m_isHideUiActive, true);
}

// ---- Stamps. Those that the player has deleted leave empty places in the list.

void PortraitEditMode::createNewStamp(const Stamp::Look& inLook)
{
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(m_catalogue->TemplateOf(inLook), *m_stampContentGo);
    Stamp& stamp = *made.GetComponentInChildren<Stamp>(true);
    stamp.InitializeStamp(inLook, *m_cameraMode->CurrentAspectRatio(), *m_cameraMode->Manager());
    answer(stamp.OnMovementObservable(), [this, &stamp] { onPressAnyStamp(stamp); });
    answer(stamp.OnDragStartObservable(), [this, &stamp] { onDraggingAnyStamp(stamp); });
    m_savedStampList.push_back(&stamp);
    m_catalogue->Drawer().AnimateToBottom();
    // Comes last, because with the recent tab open it rebuilds the list of stamps, whose items
    // hold the looks that they send.
    m_catalogue->AddToRecent(inLook);
}

void PortraitEditMode::forEachStamp(const std::function<void(Stamp&)>& inAction) const
{
    for (const Ref<Stamp>& stamp : m_savedStampList) {
        if (stamp)
            inAction(*stamp);
    }
}

void PortraitEditMode::select(const Stamp* inStamp)
{
    // Compares addresses, so one pass both selects and lets go: with stamps A, B and C, select(&B)
    // sends false, true, false.
    forEachStamp([=](Stamp& stamp) { stamp.ActivateUi(&stamp == inStamp); });
}

void PortraitEditMode::setTouchStampInteractable(bool inIsInteractable)
{
    forEachStamp([=](Stamp& stamp) { stamp.SetInteractable(inIsInteractable); });
    // Multi-touch goes with the stamps: save switches both off for the picture, and ShowEditMode
    // switches both on again.
    DeviceData::SetMultiTouchEnable(inIsInteractable);
}

void PortraitEditMode::onPressAnyStamp(Stamp& inStamp)
{
    select(&inStamp);
    // While the finger is still down, only the selection changes. Once it has left, the controls
    // fade back and the stamp gets its handles again.
    if (inStamp.IsTouching())
        return;
    showControls(!m_isHideUiActive, false);
    inStamp.HideButtonsUI(false);
}

void PortraitEditMode::onDraggingAnyStamp(Stamp& inStamp)
{
    // A drag that began on a handle keeps the handles in view, since the finger is holding one of
    // them.
    if (!inStamp.IsButtonTouching())
        inStamp.HideButtonsUI(true);
    showControls(false, false);
}

void PortraitEditMode::ForceCancelOnApplicationPause()
{
    // The stamps have to give up their touches before the controls are asked for, as showControls
    // refuses to show anything while one of them still reports a finger.
    forEachStamp([](Stamp& stamp) { stamp.ForceCancelOnApplicationPause(); });
    showControls(!m_isHideUiActive, true);
}

// ---- Controls.

bool PortraitEditMode::isAnyTouched() const
{
    return std::ranges::any_of(m_savedStampList, [](const Ref<Stamp>& stamp) {
        return stamp && (stamp->IsTouching() || stamp->IsButtonTouching());
    });
}

void PortraitEditMode::showControls(bool inAreShown, bool inIsAtOnce)
{
    // Only showing can be refused, hiding works under a finger. With two stamps held, the release
    // of the first changes nothing here, and that of the second brings the controls back.
    if (inAreShown && isAnyTouched())
        return; // until the last finger leaves
    for (const Ref<CanvasGroup>& group : m_onDragUiStartList)
        fade(*group, !inAreShown, inIsAtOnce);
    for (const Ref<CanvasGroup>& group : m_onDragUiEndList)
        fade(*group, inAreShown, inIsAtOnce);
}

void PortraitEditMode::fade(CanvasGroup& inGroup, bool inIsShown, bool inIsAtOnce)
{
    const float alpha = inIsShown ? 1 : 0;
    // The running tween is taken out and stopped first, or two of them would pull at the same
    // alpha. The new one starts from where the old one stopped: a group caught at 0.4 and shown
    // again goes from 0.4 to 1.
    if (const auto running = std::exchange(m_fades[&inGroup], {}))
        running->Kill();
    // Touches change at once, though the picture takes half a second, so a button that is fading
    // out can't be pressed any more.
    inGroup.SetInteractable(inIsShown);
    inGroup.SetBlockingTouches(inIsShown);
    if (inIsAtOnce)
        inGroup.SetAlpha(alpha);
    else if (inGroup.Alpha() != alpha)
        m_fades[&inGroup] = Tweens::Fade(inGroup, alpha, 0.5f)->SetEase(Ease::OutExpo);
}

void PortraitEditMode::onPressHideUI()
{
    m_isHideUiActive = true;
    select(nullptr);
    showControls(false, true);
}

void PortraitEditMode::onPressBackground()
{
    if (isAnyTouched())
        return; // it was the other finger, beside a stamp that is being sized
    // Reads the wish and clears it in one step: the first tap after hiding brings the controls
    // back, later ones just let go of the stamps.
    if (std::exchange(m_isHideUiActive, false))
        showControls(true, true);
    select(nullptr);
}

// ---- The way out.

Task<> PortraitEditMode::save(CancellationToken inToken)
{
    // Stamps are locked, their handles put away and the page hidden before the picture is taken,
    // so that it shows the stamps without any controls. The lock stays on through the final page,
    // until ShowEditMode lifts it.
    setTouchStampInteractable(false);
    select(nullptr);
    showPage(false, false);
    co_await m_cameraMode->TakePicture(true, inToken);
    showPage(false, true);
}

Task<> PortraitEditMode::askToReturn(CancellationToken inToken)
{
    const CommonPopupData question("", LocalizationKeys::SCENE::PORTRAIT::EDIT_POPUP, CommonPopupType::YesNo);
    if (co_await CommonPopupManager::Instance()->Ask(question, inToken))
        co_await returnToCamera(inToken);
}

Task<> PortraitEditMode::returnToCamera(CancellationToken inToken)
{
    // Reached by way of askToReturn while editing, but directly from the final page, where the
    // picture has already been taken. Stamps, list and the wish to hide are reset before the
    // camera takes over, so the next edit begins empty and with its controls shown.
    showPage(false, false);
    forEachStamp([](Stamp& stamp) { stamp.DeleteStamp(); });
    m_savedStampList.clear();
    m_isHideUiActive = false;
    co_await m_cameraMode->CloseFromEditToCameraMode(inToken);
}

}
