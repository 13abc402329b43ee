/*
 * Marks the outfits the player lacks and ties the selected tab to the player's ClothesType.
 */
#include "Scripts/Popups/Settings/SecretarySettingTab.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(SecretarySettingTabView, m_outfitSwitchTab)
VIEW(SecretarySettingTab, m_view)

void SecretarySettingTab::start()
{
    // Tabs are matched by position in CostumeDic, not by its key.
    int tab = 0;
    for (const auto& [type, costume] : PlayerData::Current().CostumeDic) {
        if (!costume.ChangeFlg && tab < SecretarySettingTabView::TAB_COUNT)
            m_view->SetInteractableOutfitTab(tab, false);
        ++tab;
    }
    m_view->SetOutfitIndex(PlayerData::Current().ClothesType);
    // Undoes the shift in SetOutfitIndex: tab 0 is type 1, tab 2 is type 3.
    answer(m_view->OnOutfitTabChangedObservable(), [](int chosen) { PlayerData::Current().ClothesType = chosen + 1; });
}

}
