/*
 * Turns the settings' tab numbers into calls on the tab bar, and shows the page whose tab was
 * pressed. SettingsPopup decides which tabs are shown, usable and selected, and this view only
 * carries that out. Presses come back through the stream answered in awake and end in showPage.
 */
#include "Scripts/Popups/Settings/SettingsPopupView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Popups/Settings/DataSettingTab.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(SettingsPopupView, m_menuTab, m_contentGOArray, m_dataSettingTabView)

namespace {
// Same order as StartPageType, whose values SettingsPopup passes to SetSelectedTabIndex as plain
// numbers, so the two must change together.
enum { SOUND_TAB, SECRETARY_TAB, SYSTEM_TAB, DATA_TAB };
}

void SettingsPopupView::awake() { answer(m_menuTab->OnPressTabButtonObservable(), &SettingsPopupView::showPage); }

void SettingsPopupView::showPage(int inIndex)
{
    // Every page is set on each call, which leaves at most one active. An index without a page
    // would hide them all.
    for (size_t i = 0; i < m_contentGOArray.size(); ++i)
        m_contentGOArray[i]->SetActive(int(i) == inIndex);
}

void SettingsPopupView::SetEnabledSoundSettingTab(bool inIsShown) { m_menuTab->SetTabActive(SOUND_TAB, inIsShown); }
void SettingsPopupView::SetEnabledSecretarySettingTab(bool inIsShown)
{
    m_menuTab->SetTabActive(SECRETARY_TAB, inIsShown);
}
void SettingsPopupView::SetEnabledSystemSettingTab(bool inIsShown) { m_menuTab->SetTabActive(SYSTEM_TAB, inIsShown); }
void SettingsPopupView::SetEnabledDataSettingTab(bool inIsShown) { m_menuTab->SetTabActive(DATA_TAB, inIsShown); }

void SettingsPopupView::SetInteractableSecretarySettingTab(bool inIsInteractable)
{
    // Unlike SetEnabledSecretarySettingTab, this changes whether the tab can be used, not whether
    // it is shown.
    m_menuTab->SetTabInteractable(SECRETARY_TAB, inIsInteractable);
}

void SettingsPopupView::SetSelectedTabIndex(int inIndex) { m_menuTab->SetSelectedStatus(inIndex); }
DataSettingTabView& SettingsPopupView::DataTab() const { return *m_dataSettingTabView; }

}
