/*
 * Shows an event's passes and opens their refill. The model holds count, name and cost; this panel
 * draws what it reads there, once on Initialize() and again at each cost update the model reports.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataIconAreaView.h"

namespace Morvek {

VIEW(EventTegataContent, m_recoveryButton, m_recoveryTimeText, m_tegataIconArea)

void EventTegataContent::awake()
{
    answer(m_recoveryButton, [this](CancellationToken token) { return m_model->OpenRefillPopup(std::move(token)); });
    answer(m_model->OnUpdateCostObservable(), &EventTegataContent::updateView);
}

void EventTegataContent::Initialize(const SallyApi::REvent& inEvent, std::string inTegataName)
{
    m_model->Initialize(inEvent.cost.value_or(),
                        {.TegataName = std::move(inTegataName), .TegataIcon = m_tegataIconArea->Icon()});
    updateView();
}

void EventTegataContent::updateView()
{
    m_tegataIconArea->Show(m_model->TegataName(), m_model->Count());
    m_recoveryTimeText->SetText(TegataUsePopupModel::TegataRecoveryTimeText());
    // With a maximum of 3, a count of 3 or more leaves nothing to refill, so the button goes dead.
    m_recoveryButton->SetInteractable(!m_model->IsTegataMax());
}

}
