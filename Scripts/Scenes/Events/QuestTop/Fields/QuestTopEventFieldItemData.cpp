/*
 * Gathers what the master tables hold on one event field into a record for the rows. The
 * constructor takes lock, clearing and picture from its caller and looks up the names, difficulty,
 * fatigue and item icons. The conditions need a separate call afterwards, by field for an ordinary
 * event or by research type and stage for a survey.
 */
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItemData.h"

#include "Scripts/Base/Localization/Numerals.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/ResearchFieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

// The row's type is left open so that both condition tables can use this; each needs columns of
// these names.
void takeRow(QuestTopEventFieldItemData& outField, const auto& inRow)
{
    outField.FieldSwordType = inRow.SwordType;
    outField.FieldEquipType = inRow.EquipType;
    outField.Condition = {inRow.Time, inRow.Location, inRow.Weather, inRow.Horse};
}

}

QuestTopEventFieldItemData::QuestTopEventFieldItemData(int inFieldId, int inNumber, bool inIsUnlocked, bool inIsCleared,
                                                       Ref<Sprite> inFieldSprite)
    : FieldId(inFieldId), FieldNumber(inNumber == 0 ? "" : NumeralText(inNumber)), IsUnlocked(inIsUnlocked),
      IsCleared(inIsCleared), FieldSprite(inFieldSprite)
{
    // A field that the table does not know keeps its number, lock and picture, but has no names or
    // items, and 0 for difficulty and fatigue.
    const EventFieldMaster* const row = EventFieldMasterTable::GetData(inFieldId);
    if (!row)
        return;
    FieldName = row->Name;
    FieldSubName = row->SubName;
    FieldDifficulty = row->Difficulty;
    FieldFatigue = row->Fatigue;
    for (const auto& [type, id] : EventFieldMasterTable::GetItem(inFieldId))
        ItemNormalSpriteList.emplace_back(CommonItemManager::Instance()->GetItemSprite(id, type, SizeCategory::M));
}

void QuestTopEventFieldItemData::TakeCondition()
{
    // The list covers the fields of the whole event type, so it is searched for this one. The
    // first match ends the search, and further rows of the same field are ignored.
    for (const auto* row : FieldConditionMasterTable::GetDataList(EventMasterTable::GetEventQuestType(), 0)) {
        if (row->FieldId == FieldId)
            return takeRow(*this, *row);
    }
}

void QuestTopEventFieldItemData::TakeResearchCondition(int inResearchType, int inProgressStatus)
{
    // The field id plays no part here: all fields of a survey get the same texts at the same
    // stage.
    if (const auto rows = ResearchFieldConditionMasterTable::GetDataList(inResearchType, inProgressStatus);
        !rows.empty())
        takeRow(*this, *rows.front());
}

}
