#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// What a party needs to have: so many swords of a type.
struct ConditionData {
    int target = 0; // a SwordTypeEnum
    int value = 0;

    RECORD(ConditionData, target, value)
};
struct ConditionValue {
    std::vector<ConditionData> conditionData;

    RECORD(ConditionValue, conditionData)
};

struct ConquestConditionMaster {
    int FieldId;
    int Level;                       // of all swords of the party together
    std::string_view ConditionValue; // ConditionData objects with ";" between them

    static constexpr const char* JSON_FORMAT = R"({0}"conditionData":[{1}]{2})";
    Morvek::ConditionValue GetConditionValue() const;

    RECORD(ConquestConditionMaster, FieldId, Level, ConditionValue)
};

class ConquestConditionMasterTable final : public AbstractMasterTable<ConquestConditionMaster> {
public:
    static const Row* GetData(int inFieldId) { return firstOrException({{&Row::FieldId, inFieldId}}); }
};

}
