/*
 * Fills the top of an event that has one current field, and announces that field to the screen.
 * The player's progress comes from the event's answer and the texts from the master table, so
 * either can be absent without stopping the other.
 */
#include "Scripts/Earlier/EventTop/AbstractNowFieldQuestTop.h"

#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(AbstractNowFieldQuestTop, m_fieldText, m_descriptionText, m_fieldClearIconGO, m_tipsButton)

void AbstractNowFieldQuestTop::Initialize(const Host& inHost)
{
    const int fieldId = inHost.Event.now_field;
    // Null when the event doesn't list its current field; the clear icon is then hidden and no
    // field is sent.
    const SallyApi::REvent::RField* const field = inHost.Event.field.Find(fieldId);
    m_fieldClearIconGO->SetActive(field && field->is_finish);
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(fieldId)) {
        CellParts::Write(m_fieldText, std::string(row->Name));
        m_descriptionText->SetText(row->Description);
    }
    m_tipsButton->SetLink(orientationLink());
    if (field)
        m_updateFieldSubject.Send({fieldId}); // the party goes where this top says, not where the last one went
}

}
