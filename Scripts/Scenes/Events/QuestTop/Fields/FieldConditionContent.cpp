/*
 * Shows the places of one field and layer in a fixed set of slots, with a description of the
 * selected one. Initialize gathers the event's conditions into a map, and UpdateFieldCondition
 * fills the slots from that map alone, so Initialize has to come first. A tap goes from the slot
 * through its subjects to select or unselect.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldConditionContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldDescriptionContentView.h"

namespace Morvek {

VIEW(FieldCondition, m_placeText, m_locationText, m_timeText, m_weatherText, m_horseText, m_selectedGO, m_button)
VIEW(FieldConditionContent, m_fieldConditionArray, m_descriptionView)

void FieldCondition::awake()
{
    answer(m_button, [this] {
        // The marker is the only record of the selection, so whoever calls SetSelect also decides
        // what the next tap means.
        if (m_selectedGO->IsActive())
            m_onUnselectSubject.Send();
        else
            m_onSelectSubject.Send(m_data);
    });
}

void FieldCondition::SetCondition(FieldConditionData inData)
{
    m_data = std::move(inData);
    m_placeText->SetText(m_data.Place);
    m_locationText->SetText(m_data.Condition.Location);
    m_timeText->SetText(m_data.Condition.Time);
    m_weatherText->SetText(m_data.Condition.Weather);
    m_horseText->SetText(m_data.Condition.Horse);
}

void FieldCondition::SetSelect(bool inIsSelected) { m_selectedGO->SetActive(inIsSelected); }

void FieldConditionContent::awake()
{
    for (const Ref<FieldCondition>& slot : m_fieldConditionArray) {
        // The signal carries only the data, so the slot is captured to tell select which one was
        // tapped.
        answer(slot->OnSelectObservable(), [this, slot](const FieldConditionData& data) { select(slot.Get(), data); });
        answer(slot->OnUnselectObservable(), &FieldConditionContent::unselect);
    }
}

void FieldConditionContent::Initialize(int inType, int inSubType)
{
    m_fieldConditionDic.clear();
    for (const FieldConditionMaster* row : FieldConditionMasterTable::GetDataList(inType, inSubType)) {
        // If two rows share field, layer and order, the later one replaces the earlier.
        m_fieldConditionDic[{row->FieldId, row->LayerId, row->Order}] = {
            .Place = std::string(row->Place),
            .Condition = {row->Time, row->Location, row->Weather, row->Horse, ","},
            .SwordType = std::string(row->SwordType),
            .EquipType = std::string(row->EquipType)};
    }
    unselect();
}

void FieldConditionContent::UpdateFieldCondition(int inFieldId, int inLayerId)
{
    // Dropped before the slots change, or the description would still be that of the former place.
    unselect();
    // Orders count from 1, so the first slot looks for Order 1. A missing order hides its own slot
    // and the later ones do not move up: with orders 1 and 3, the second slot is hidden.
    for (int order = 1; const Ref<FieldCondition>& slot : m_fieldConditionArray) {
        const auto place = Find(m_fieldConditionDic, std::array {inFieldId, inLayerId, order++});
        slot->GetGameObject().SetActive(place);
        if (place)
            slot->SetCondition(*place);
    }
}

void FieldConditionContent::select(const FieldCondition* inSlot, const FieldConditionData& inData)
{
    // Going through all the slots keeps the selection to one. Null matches no slot, so unselect
    // clears the markers, hides the description and empties its texts.
    for (const Ref<FieldCondition>& slot : m_fieldConditionArray)
        slot->SetSelect(slot.Get() == inSlot);
    m_descriptionView->SetContentActive(inSlot != nullptr);
    m_descriptionView->SetTexts(inData.SwordType, inData.EquipType);
}

}
