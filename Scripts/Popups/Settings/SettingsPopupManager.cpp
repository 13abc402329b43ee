/*
 * Opens the settings popup and stands between it and the rest of the program. Listeners subscribe
 * to this manager's own subjects, which outlast a single popup, and Open joins the popup's streams
 * to them each time. Clicks and the first sword's change pass at once, while a new clothes type
 * waits until the popup has closed.
 */
#include "Scripts/Popups/Settings/SettingsPopupManager.h"

#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(SettingsPopupManager)

Task<> SettingsPopupManager::Open(CancellationToken inToken, Shared<SettingsPopupArguments> inArguments)
{
    m_component = co_await PopupManager::Instance()->Create(PopupInfoConstants::System::SETTINGS, inArguments, inToken);
    // Shared by this coroutine and the subscription. It stays empty if the clothes type did not
    // change.
    const auto newClothesType = std::make_shared<std::optional<int>>();
    m_component->OnClothesTypeChangedObservable().Subscribe(*m_component,
                                                            [newClothesType](int type) { *newClothesType = type; });
    // The inner lambda refers to the manager's own subject, not to something local to this call,
    // so the reference stays good after Open has moved on.
    const auto forward = [this](const Observable<Unit>& stream, const Subject<>& subject) {
        stream.Subscribe(*m_component, [&subject](const Unit&) { subject.Send(); });
    };
    forward(m_component->OnDownloadAllObservable(), m_downloadAllSubject);
    forward(m_component->OnCacheClearObservable(), m_cacheClearSubject);
    forward(m_component->OnWalkCacheClearObservable(), m_walkCacheClearSubject);
    forward(m_component->OnDeleteUserDataObservable(), m_deleteUserDataSubject);
    forward(m_component->OnVisibleFirstSwordChangedObservable(), m_onVisibleFirstSwordChangedSubject);

    co_await m_component->OnCloseAsync(inToken);
    // Cleared before the send, so a listener that calls Close finds no popup and does nothing.
    m_component = nullptr;
    if (*newClothesType)
        m_onClothesTypeChangedSubject.Send(**newClothesType);
}

Task<> SettingsPopupManager::Close(CancellationToken inToken)
{
    if (m_component)
        co_await m_component->Close(inToken);
}

}
