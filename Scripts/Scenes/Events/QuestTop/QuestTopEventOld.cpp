/*
 * Fills an event's tab with its name, duration and description, and lets its button load the
 * earlier quest top. The texts come from the master tables; of the server's event only the reached
 * field is read. A missing row leaves the view's own text standing.
 */
#include "Scripts/Scenes/Events/QuestTop/QuestTopEventOld.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestTopEventOld, m_eventNameText, m_durationText, m_descriptionText, m_toEarlierTop)

void QuestTopEventOld::Initialize(const SallyApi::REvent& inEvent)
{
    if (const EventMaster* const event = EventMasterTable::GetData()) {
        m_eventNameText->SetText(event->Name);
        m_durationText->SetText(event->Duration);
    }
    // Field numbers below 1 are raised to 1, so a now_field of 0 shows the first field's
    // description, while 3 shows that of field 3.
    if (const EventFieldMaster* const field = EventFieldMasterTable::GetData(std::max(inEvent.now_field, 1)))
        m_descriptionText->SetText(field->Description);
    answer(m_toEarlierTop, [] {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestTopOld,
                                                             Make<QuestTopArguments>(SallyType::Event), true);
    });
}

}
