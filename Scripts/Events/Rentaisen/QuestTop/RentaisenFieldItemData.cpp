/*
 * Sorts a thumbnail by the special field open on it and the field played last.
 */
#include "Scripts/Events/Rentaisen/QuestTop/RentaisenFieldItemData.h"

namespace Morvek {

RentaisenFieldItemData::FieldType RentaisenFieldItemData::TypeOf(int inRanFieldId, int inSelectedFieldId)
{
    if (inRanFieldId == 0)
        return FieldType::Normal;
    // For open field 6, a last played 2 gives NewRan, 6 OpenedRan and 5 DoubleRan.
    if (inSelectedFieldId < QuestTopEventRentaisenConstants::RAN_MODE_START_ID)
        return FieldType::NewRan;
    return inSelectedFieldId == inRanFieldId ? FieldType::OpenedRan : FieldType::DoubleRan;
}

}
