/*
 * Joins the field tab to the content that handles passes: it sets up both, lets the pass model
 * decide whether a sortie may start, and adds the chosen item to the sortie's form.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"

#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataContent.h"

namespace Morvek {

VIEW(AbstractQuestTopEventTegata, m_tegataContent)

void AbstractQuestTopEventTegata::Initialize(const SallyApi::REvent& inEvent)
{
    AbstractQuestTopFieldTab::Initialize(inEvent);
    m_tegataContent->Initialize(inEvent, tegataName());
}

Task<bool> AbstractQuestTopEventTegata::StartQuestVerify(CancellationToken inToken)
{
    // Cancelling the caller's token or destroying the tab ends the wait.
    const CancellationSource linked {inToken, DestroyToken()};
    co_return co_await m_tegataContent->Model().ConfirmOrRefill(linked.Token());
}

void AbstractQuestTopEventTegata::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", std::to_string(m_tegataContent->Model().UseSallyItemId()));
}

}
