/*
 * Shows the event's one field and rewrites its row when the dial gives another floor. The
 * thumbnail is asked for in SetAssetLoad and used in Initialize, which also keeps the field id
 * that UpdateDifficulty needs to look up a floor.
 */
#include "Scripts/Events/Koban/QuestTopEventKobanField.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldDescriptionContentView.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(QuestTopFieldItemKoban)
VIEW(QuestTopEventKobanField, m_fieldItem, m_descriptionView)

void QuestTopFieldItemKoban::awake()
{
    if (m_button)
        m_button->GetGameObject().SetActive(false);
}

void QuestTopFieldItemKoban::UpdateFromLayer(int inDifficulty, bool inIsCleared)
{
    setDifficultyMeter(inDifficulty);
    setEnabledCompleteIcon(inIsCleared);
}

void QuestTopEventKobanField::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent&)
{
    addItemIcons(ioAssetList);
    ioAssetList.emplace_back(thumbnailPath(), m_fieldThumbnail);
}

void QuestTopEventKobanField::Initialize(const SallyApi::REvent& inEvent)
{
    m_eventFieldId = inEvent.field.First().second.field_id;
    const Field field = Make<QuestTopEventFieldItemData>(m_eventFieldId, 0, true, false, m_fieldThumbnail);
    field->TakeCondition();
    m_fieldItem->UpdateData(field);
    m_descriptionView->SetTexts(field->FieldSwordType, field->FieldEquipType);
    // Sent last, once the row and its texts are filled, and without waiting for a press.
    m_onSelectFieldSubject.Send(field);
}

void QuestTopEventKobanField::UpdateDifficulty(int inLayer, int inClearedFloors)
{
    namespace Terms = LocalizationKeys::EVENT::KOBAN;
    // The choice is stored before the lookup, so it holds even for a floor without master data;
    // the row then keeps its former title and meter.
    PlayerData::Current().SetEventLayerId(inLayer);
    const EventLayerMaster* const layer = EventLayerMasterTable::GetData(m_eventFieldId, inLayer);
    if (!layer)
        return;
    m_fieldItem->SetFieldTitleText(Format(Terms::QUESTTOP_TITLE_FORMAT, layer->Name, inLayer, Terms::FLOOR.Text()));
    // With 30 floors cleared, floor 30 shows as complete and floor 31 doesn't.
    m_fieldItem->UpdateFromLayer(layer->Difficulty, inClearedFloors >= inLayer);
}

}
