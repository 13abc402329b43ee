#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Popups/Settings/SettingsPopup.h"

namespace Morvek {

// Opens the settings, and passes on what the player changes or asks for there.
class SettingsPopupManager final : public SingletonMonoBehaviour<SettingsPopupManager> {
    COMPONENT(SettingsPopupManager, Component)
public:
    // Done when the popup has closed.
    Task<> Open(CancellationToken inToken, Shared<SettingsPopupArguments> inArguments = {});
    Task<> Close(CancellationToken inToken);

    // The secretary's new clothes type, once the popup has closed.
    const Observable<int>& OnClothesTypeChangedObservable() const { return m_onClothesTypeChangedSubject; }
    const Observable<Unit>& OnVisibleFirstSwordChangedObservable() const { return m_onVisibleFirstSwordChangedSubject; }

    const Observable<Unit>& OnDownloadAllObservable() const { return m_downloadAllSubject; }
    const Observable<Unit>& OnCacheClearObservable() const { return m_cacheClearSubject; }
    const Observable<Unit>& OnWalkCacheClearObservable() const { return m_walkCacheClearSubject; }
    const Observable<Unit>& OnDeleteUserDataObservable() const { return m_deleteUserDataSubject; }

private:
    Subject<int> m_onClothesTypeChangedSubject;
    Subject<> m_downloadAllSubject;
    Subject<> m_cacheClearSubject;
    Subject<> m_walkCacheClearSubject;
    Subject<> m_deleteUserDataSubject;
    Subject<> m_onVisibleFirstSwordChangedSubject;
    Ref<SettingsPopup> m_component; // while it is open
};

}
