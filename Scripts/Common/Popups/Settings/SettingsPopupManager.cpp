/*
 * Opens the settings popup and passes its clicks on to subjects of the manager, so listeners can
 * subscribe here without holding the popup itself. Open lasts as long as the popup does: it
 * creates it, wires the four buttons, waits for the close and then drops the reference.
 */
#include "Scripts/Common/Popups/Settings/SettingsPopupManager.h"

#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"

namespace Morvek {

VIEW(SettingsPopupManager)

Task<> SettingsPopupManager::Open(CancellationToken inToken, Shared<SettingsPopupArguments> inArguments)
{
    m_component = co_await PopupManager::Instance()->Create(PopupInfoConstants::System::SETTINGS, inArguments, inToken);
    const auto forward = [this](const Observable<Unit>& clicks, const Subject<>& subject) {
        clicks.Subscribe(*m_component, [&subject](const Unit&) { subject.Send(); });
    };
    forward(m_component->OnDownloadAllObservable(), m_downloadAllSubject);
    forward(m_component->OnCacheClearObservable(), m_cacheClearSubject);
    forward(m_component->OnWalkCacheClearObservable(), m_walkCacheClearSubject);
    forward(m_component->OnDeleteUserDataObservable(), m_deleteUserDataSubject);
    co_await m_component->OnCloseAsync(inToken);
    // Close relies on this null to tell that no popup is open, and then does nothing.
    m_component = nullptr;
}

Task<> SettingsPopupManager::Close(CancellationToken inToken)
{
    if (m_component)
        co_await m_component->Close(inToken);
}

}
