/*
 * Shows the lanterns before a sortie and decides whether it can start. The count comes from the
 * arguments and stays fixed while the popup is open, so a tick on an item updates just the
 * decision button and is then passed on to the observers.
 */
#include "Scripts/Scenes/QuestTop/Popups/StartQuestConfirmLanternPopup.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/QuestTop/Modes/LanternContentView.h"

namespace Morvek {

VIEW(StartQuestConfirmLanternPopup, m_lanternIconArea, m_lanternRemainingCountText, m_itemUseWarningTextGO)

void StartQuestConfirmLanternPopup::updateView()
{
    const int count = arguments().LanternCount;
    updateDecisionButton();
    m_lanternIconArea->SetActiveIcon(count);
    m_lanternRemainingCountText->SetText(Format(LocalizationKeys::SCENE::QUESTTOP::LANTERN_REMAINING_COUNT, count));
    m_lanternRemainingCountText->GetGameObject().SetActive(hasFreeLantern());
    // Shown under the same condition that makes canUseItems false, so the warning and the blocked
    // items go together.
    m_itemUseWarningTextGO->SetActive(hasFreeLantern());
}

void StartQuestConfirmLanternPopup::onItemSelectChanged(int inItemId, bool inIsOn)
{
    AbstractStartQuestConfirmPopup::onItemSelectChanged(inItemId, inIsOn);
    updateDecisionButton();
    m_onSelectItemSubject.Send({inItemId, inIsOn});
}

void StartQuestConfirmLanternPopup::updateDecisionButton()
{
    // One lantern or one ticked item is enough: with 0 lanterns the button waits for a tick, with
    // 2 it can be pressed at once.
    m_decisionButton->SetInteractable(arguments().LanternCount >= 1 || isAnySelectItem());
}

}
