/*
 * Hides or disables single controls of the data page, and on waking takes away the border and the
 * button that deletes the user's data.
 */
#include "Scripts/Popups/Settings/DataSettingTab.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

VIEW(DataSettingTabView, m_downloadAllButton, m_cacheClearButton, m_walkCacheClearButton, m_border,
     m_deleteUserDataButton)
VIEW(DataSettingTab, m_view)

void DataSettingTabView::InactiveBorder() { m_border->SetActive(false); }
// The whole object goes, so the button is not seen at all, unlike a disabled one.
void DataSettingTabView::InactiveDeleteUserDataButton() { m_deleteUserDataButton->GetGameObject().SetActive(false); }
void DataSettingTabView::InactiveDownloadAllButton() { m_downloadAllButton->GetGameObject().SetActive(false); }
void DataSettingTabView::InactiveWalkCacheClearButton() { m_walkCacheClearButton->GetGameObject().SetActive(false); }

void DataSettingTab::awake()
{
    m_view->InactiveBorder();
    m_view->InactiveDeleteUserDataButton();
}

}
