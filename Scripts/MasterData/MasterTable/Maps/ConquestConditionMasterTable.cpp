/*
 * Parses a condition text into typed data by wrapping it as JSON first.
 */
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

ConditionValue ConquestConditionMaster::GetConditionValue() const
{
    std::string conditions(ConditionValue);
    std::ranges::replace(conditions, ';', ',');
    // Braces mark placeholders in the format, so the literal ones go in as arguments: "A;B" ends
    // up as {"conditionData":[A,B]}. The type needs Morvek:: because the plain name means the
    // member here.
    return JsonColumn::Read<Morvek::ConditionValue>(Format(JSON_FORMAT, "{", conditions, "}"));
}

}
