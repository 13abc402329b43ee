/*
 * Fills the event's top screen with the player's points, the reward popup and the instrument
 * counts. SetAssetLoad adds the popup's assets to the list of the base class, and Initialize then
 * fills the views from the host's event.
 */
#include "Scripts/Events/Treasure/TreasureQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"

namespace Morvek {

VIEW(TreasureQuestTop, m_eventRewardPopup, m_openRewardPopupButton, m_pointText, m_instrumentTextArray)

namespace {
auto settings() { return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForTreasure>(); }
}

void TreasureQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractTegataQuestTop::SetAssetLoad(ioAssetList, inEvent);
    m_eventRewardPopup->SetAssetLoad(ioAssetList, settings());
}

void TreasureQuestTop::Initialize(const Host& inHost)
{
    AbstractTegataQuestTop::Initialize(inHost);
    // Worked out once, so that the label and the popup start from the same number.
    const int points = EventReward::Points(inHost.Event);
    m_pointText->SetText(std::to_string(points));
    m_eventRewardPopup->Initialize(settings(), points, inHost.Event.now_field);
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    // Labels are filled by position, not by id: the first entry goes to the first label. Entries
    // beyond the last label are dropped, and labels without an entry keep their text.
    for (size_t i = 0; const auto& [itemId, count] : inHost.Event.instrument) {
        if (i < m_instrumentTextArray.size())
            m_instrumentTextArray[i++]->SetText(std::to_string(count));
    }
}

}
