/*
 * Selects the tab that fits the player's flag before it listens, then turns each press into the
 * flag: SHOW gives true.
 */
#include "Scripts/Popups/Settings/SystemSettingTab.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(SystemSettingTabView, m_showFirstSwordSwitchTab)
VIEW(SystemSettingTab, m_view)

void SystemSettingTab::start()
{
    m_view->SetShowFirstSword(PlayerData::Current().IsVisibleFirstSword);
    answer(m_view->OnShowFirstSwordTabSelectChanged(),
           [](int tab) { PlayerData::Current().IsVisibleFirstSword = tab == SystemSettingTabView::SHOW; });
}

}
