/*
 * Adds the lantern icons to the select popup: the base fills the koban row and the buttons, then
 * ItemCount sets the icons.
 */
#include "Scripts/Scenes/QuestTop/Popups/LanternRefillPopups.h"

#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"

namespace Morvek {

VIEW(ShortageLanternPopup)
VIEW(ChargeLanternSelectPopup, m_lanternIconArea)
VIEW(ChargeLanternConfirmPopup)

void ChargeLanternSelectPopup::updateView()
{
    AbstractChargeItemSelectPopup::updateView();
    m_lanternIconArea->SetActiveIcon(dynamic_cast<const Arguments&>(*m_arguments).ItemCount);
}

}
