/*
 * Turns clicks on the popup's four buttons into observables and leaves all work to the
 * subscribers. Setup hides the button for deleting user data, then looks at the runtime type of
 * the arguments to decide whether the download button may be pressed.
 */
#include "Scripts/Common/Popups/Settings/SettingsPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(SettingsPopup, m_downloadAllButton, m_cacheClearButton, m_walkCacheClearButton, m_deleteUserDataButton)

const Observable<Unit>& SettingsPopup::OnDownloadAllObservable() const { return m_downloadAllButton->Clicked(); }
const Observable<Unit>& SettingsPopup::OnCacheClearObservable() const { return m_cacheClearButton->Clicked(); }
const Observable<Unit>& SettingsPopup::OnWalkCacheClearObservable() const { return m_walkCacheClearButton->Clicked(); }
const Observable<Unit>& SettingsPopup::OnDeleteUserDataObservable() const { return m_deleteUserDataButton->Clicked(); }

Task<> SettingsPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    m_deleteUserDataButton->GetGameObject().SetActive(false);
    // The cast gives null for plain arguments, and the download button then keeps the state it has
    // in the view.
    if (const auto* const title = dynamic_cast<ArgumentsAtLoading*>(inArguments.Get()))
        m_downloadAllButton->SetInteractable(title->IsDownloadableAllAssets);
    return {};
}

}
