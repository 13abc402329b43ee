/*
 * Shows the receive deadline and the event tabs of one mission tab; the list and the button are
 * only handed out for the popup to drive.
 */
#include "Scripts/Scenes/Mission/MissionCategoryTabContentView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Scenes/Mission/MissionTaskView.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(MissionCategoryTabContentView, m_taskScrollView, m_receiveAllButton, m_receiveExpirationText, m_eventTab)

void MissionCategoryTabContentView::ShowReceiveExpiration(std::optional<DateTime> inDate) const
{
    m_receiveExpirationText->GetGameObject().SetActive(inDate.has_value());
    if (inDate)
        m_receiveExpirationText->SetText(
            LocalizeStringUtil::MakeExpirationString(*inDate, LocalizeStringUtil::DateFormat::MMDD_DOW_HHMM, false));
}

void MissionCategoryTabContentView::SetEventTabs(const std::vector<std::string>& inNames, int inSelected) const
{
    if (!m_eventTab)
        return;
    // Goes through all slots, so that tabs left from a longer list are switched off. The names
    // {"", "A"} give the labels "1" and "A"; a single name leaves the second tab off.
    for (size_t index = 0; index < MAX_EVENT_TAB_COUNT; ++index) {
        m_eventTab->SetTabActive(int(index), index < inNames.size());
        if (index >= inNames.size())
            continue;
        // The argument true also finds a label whose object is inactive.
        Text& label = *m_eventTab->MorvekTabButtonArray().at(index)->GetGameObject().GetComponentInChildren<Text>(true);
        label.SetText(inNames[index].empty() ? std::to_string(index + 1) : inNames[index]);
    }
    // Selects without an event, so the caller must show the chosen event itself.
    if (!inNames.empty())
        m_eventTab->SetSelectedStatusWithoutNotify(inSelected);
}

}
