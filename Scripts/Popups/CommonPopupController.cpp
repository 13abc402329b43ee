/*
 * Connects a dialog's window with the code that opened it. Presses and the close come up from the
 * window's observables and are sent again on the controller's own subjects; changes go down as one
 * content item or one button change at a time. The window can go while a caller still holds the
 * controller, so m_popup may turn null, and IsControllable then tells a proper close from such a
 * loss.
 */
#include "Scripts/Popups/CommonPopupController.h"

#include "Scripts/Popups/CommonPopup.h"

namespace Morvek {

using Change = CommonPopupButtonStatusData;
using ChangeType = Change::ChangeType;

CommonPopupController::CommonPopupController(CommonPopup& inPopup) : m_popup(&inPopup)
{
    // The window's subscriptions keep this controller, and end with the window.
    const Shared<CommonPopupController> self = this;
    inPopup.OnConfirmedObservable().Subscribe(inPopup, [self](const Unit&) { self->m_onConfirmedSubject.Send(); });
    inPopup.OnCanceledObservable().Subscribe(inPopup, [self](const Unit&) { self->m_onCanceledSubject.Send(); });
    // It may also go without closing. Who listens here often holds this controller: they are let go in any case.
    std::ignore = inPopup.OnClosedObservable().SubscribeUnowned(
        [self](const Unit&) {
            // Listeners still see IsControllable as true here; it turns false only after they have
            // run.
            self->m_onCloseSubject.Send();
            self->m_onCloseSubject.Complete();
            self->IsControllable = false;
        },
        [self] {
            self->m_onCloseSubject.Complete();
            self->m_onConfirmedSubject.Complete();
            self->m_onCanceledSubject.Complete();
        });
}

Task<> CommonPopupController::OnCloseAsync(CancellationToken inToken) const
{
    // A window that is still there is awaited. Without one, a finished close has already set
    // IsControllable to false, and the task returns at once instead of waiting for an event that
    // will not come again.
    if (m_popup)
        co_await m_popup->OnCloseAsync(inToken);
    else if (IsControllable)
        throw Cancelled(); // it went without closing
}

Object& CommonPopupController::GetDestroyTrigger() const { return *m_popup; }

Task<> CommonPopupController::Close(CancellationToken inToken)
{
    if (!IsControllable || !m_popup)
        co_return;
    // The closing is also cancelled when the window is destroyed, not just when the caller
    // cancels. The write after the await touches this object, so the caller must hold the
    // controller until the task ends.
    const CancellationSource linked {inToken, m_popup->DestroyToken()};
    co_await m_popup->Close(linked.Token());
    IsControllable = false;
}

void CommonPopupController::append(CommonPopupData::AbstractContentData inContent)
{
    // Nobody awaits this task, so the window's own token bounds the work and cancels it when the
    // window goes.
    m_popup->CreateContents({std::move(inContent)}, m_popup->DestroyToken()).Forget();
}

void CommonPopupController::change(CommonPopupButtonStatusData inChange)
{
    m_popup->ChangeButtonStatus(std::array {std::move(inChange)});
}

void CommonPopupController::AppendText(std::string inText, CommonPopupData::TextCallback inCreatedCallback)
{
    append(CommonPopupData::TextData {std::move(inText), std::move(inCreatedCallback)});
}

void CommonPopupController::AppendWarningText(std::string inText, CommonPopupData::TextCallback inCreatedCallback)
{
    append(CommonPopupData::SubTextData {std::move(inText), false, std::move(inCreatedCallback)});
}

void CommonPopupController::AppendObject(Ref<GameObject> inPrefab, CommonPopupData::ObjectCallback inCreatedCallback)
{
    append(CommonPopupData::PrefabData {inPrefab, std::move(inCreatedCallback)});
}

Task<> CommonPopupController::AppendAssetBundle(std::string inAssetPath, CancellationToken inToken,
                                                CommonPopupData::ObjectCallback inCreatedCallback)
{
    // Loading takes time and can fail, so unlike in append the task goes back to the caller and
    // gets the caller's token.
    return m_popup->CreateContents(
        {CommonPopupData::AssetBundleData {std::move(inAssetPath), std::move(inCreatedCallback)}}, std::move(inToken));
}

// These calls do not test m_popup as Close does, so the window must still exist.
void CommonPopupController::ClearContents() { m_popup->ClearContents(); }
void CommonPopupController::UpdateTitleText(const std::string& inText) { m_popup->UpdateTitleText(inText); }
void CommonPopupController::UpdateMainText(const std::string& inText) { m_popup->UpdateMainText(inText); }

void CommonPopupController::ChangeButtonText(CommonPopupButtonType inButton, std::string inText)
{
    change(Change(ChangeType::ChangeButtonText, inButton).SetString(std::move(inText)));
}

void CommonPopupController::ChangeButtonEnabled(CommonPopupButtonType inButton, bool inIsEnabled)
{
    change(Change(ChangeType::ChangeButtonInteractable, inButton).SetBool(inIsEnabled));
}

void CommonPopupController::ChangeButtonActive(CommonPopupButtonType inButton, bool inIsActive)
{
    change(Change(ChangeType::ChangeButtonActive, inButton).SetBool(inIsActive));
}

void CommonPopupController::ChangeButtonWidth(CommonPopupButtonType inButton, float inWidth)
{
    change(Change(ChangeType::ChangeButtonWidth, inButton).SetFloat(inWidth));
}

}
