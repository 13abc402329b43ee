/*
 * Gives the data page's buttons to the rest of the settings as click streams, with calls that hide
 * or disable some of them. The streams go from the view through SettingsPopup to
 * SettingsPopupManager, which sends them on. DataSettingTab itself takes no part in that and only
 * does the first hiding.
 */
#pragma once

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class DataSettingTabView final : public Component {
    COMPONENT(DataSettingTabView, Component)
public:
    void InactiveBorder();
    void InactiveDeleteUserDataButton();
    void InactiveDownloadAllButton();
    void InactiveWalkCacheClearButton();
    // The button stays in view here. SettingsPopup calls this when the loading arguments say that
    // not all assets can be downloaded.
    void DisableDownloadAllButton() { m_downloadAllButton->SetInteractable(false); }

    const Observable<Unit>& OnClickDownloadAllButtonObservable() const { return m_downloadAllButton->Clicked(); }
    const Observable<Unit>& OnClickCacheClearButtonObservable() const { return m_cacheClearButton->Clicked(); }
    const Observable<Unit>& OnClickWalkCacheClearButtonObservable() const { return m_walkCacheClearButton->Clicked(); }
    const Observable<Unit>& OnClickDeleteUserDataButtonObservable() const { return m_deleteUserDataButton->Clicked(); }

private:
    Ref<Button> m_downloadAllButton;
    Ref<Button> m_cacheClearButton;
    Ref<Button> m_walkCacheClearButton;
    Ref<GameObject> m_border;
    Ref<Button> m_deleteUserDataButton;
};

// The page for downloaded data. It hides the button that deletes the account; nothing shows it again.
class DataSettingTab final : public Component {
    COMPONENT(DataSettingTab, Component)
private:
    void awake() override;

    Ref<DataSettingTabView> m_view;
};

}
