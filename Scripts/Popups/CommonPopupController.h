#pragma once

#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

class CommonPopup;

// The caller's hold on an open dialog: what was pressed, when it has closed, and changes while it is open.
//     const auto dialog = co_await CommonPopupManager::Instance()->Create(data, token);
//     answer(dialog->OnConfirmedObservable(), ...);
//     co_await dialog->OnCloseAsync(token);
class CommonPopupController final : public Counted {
public:
    explicit CommonPopupController(CommonPopup& inPopup);

    // Each is sent before the dialog closes by itself.
    const Observable<Unit>& OnConfirmedObservable() const { return m_onConfirmedSubject; }
    const Observable<Unit>& OnCanceledObservable() const { return m_onCanceledSubject; }
    const Observable<Unit>& OnCloseObservable() const { return m_onCloseSubject; }
    // The first such press; cancelled when the dialog goes without one.
    Task<> OnConfirmedAsync(CancellationToken inToken) const { return m_onConfirmedSubject.Next(std::move(inToken)); }
    Task<> OnCancelledAsync(CancellationToken inToken) const { return m_onCanceledSubject.Next(std::move(inToken)); }
    Task<> OnCloseAsync(CancellationToken inToken) const;

    // Lives as long as the window: for subscriptions that are to end with it.
    Object& GetDestroyTrigger() const;
    bool IsControllable = true; // false once it has closed
    Task<> Close(CancellationToken inToken);

    void AppendText(std::string inText, CommonPopupData::TextCallback inCreatedCallback = {});
    void AppendWarningText(std::string inText, CommonPopupData::TextCallback inCreatedCallback = {});
    void AppendObject(Ref<GameObject> inPrefab, CommonPopupData::ObjectCallback inCreatedCallback = {});
    Task<> AppendAssetBundle(std::string inAssetPath, CancellationToken inToken,
                             CommonPopupData::ObjectCallback inCreatedCallback = {});
    void ClearContents();
    void ChangeButtonText(CommonPopupButtonType inButton, std::string inText);
    void ChangeButtonEnabled(CommonPopupButtonType inButton, bool inIsEnabled);
    void ChangeButtonActive(CommonPopupButtonType inButton, bool inIsActive);
    void ChangeButtonWidth(CommonPopupButtonType inButton, float inWidth);
    void UpdateTitleText(const std::string& inText);
    void UpdateMainText(const std::string& inText);

private:
    void append(CommonPopupData::AbstractContentData inContent);
    void change(CommonPopupButtonStatusData inChange);

    Ref<CommonPopup> m_popup;
    Subject<> m_onCloseSubject;
    Subject<> m_onConfirmedSubject;
    Subject<> m_onCanceledSubject;
};

}
