/*
 * Joins a field picker and a pass panel into one event top. Loading and the event's data are
 * handed on to both; the picker's choice then drives the description and m_updateFieldSubject,
 * while the question before a sortie and the item sent with it come from the pass panel.
 */
#include "Scripts/Earlier/EventTop/AbstractTegataQuestTop.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Earlier/EventTop/EventFieldContent.h"
#include "Scripts/Earlier/EventTop/TegataContent.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"

namespace Morvek {

VIEW(AbstractTegataQuestTop, m_eventFieldContent, m_tegataContent, m_fieldDescriptionText, m_tipsButton)

void AbstractTegataQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventFieldContent->SetAssetLoad(ioAssetList);
    m_tegataContent->SetAssetLoad(ioAssetList, inEvent.purchase_limit);
}

void AbstractTegataQuestTop::Initialize(const Host& inHost)
{
    m_eventFieldContent->Initialize(inHost.Event);
    // An event without a cost gives the pass panel a default one, so it is still set up.
    m_tegataContent->Initialize(inHost.Event.cost.value_or());
    m_eventFieldContent->UpdateFieldObservable().Subscribe(*this, [this](int fieldId) {
        // A field without a master row leaves the previous description standing, but its id is
        // still sent on.
        if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(fieldId))
            m_fieldDescriptionText->SetText(row->Description);
        m_updateFieldSubject.Send({fieldId});
    });
    if (m_tipsButton)
        m_tipsButton->SetLink(orientationLink());
}

std::string AbstractTegataQuestTop::StartQuestInjuryMessage() const
{
    return LocalizationKeys::EVENT::COMMON::START_QUEST_INJURY_NOT_DESTROY;
}

Task<bool> AbstractTegataQuestTop::StartQuestVerify(CancellationToken inToken)
{
    return m_tegataContent->StartQuestVerify(std::move(inToken));
}

void AbstractTegataQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", std::to_string(m_tegataContent->SelectSpecialItemId()));
}

}
