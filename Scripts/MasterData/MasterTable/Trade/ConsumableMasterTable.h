/*
 * Describes consumable items and finds them by their own id or, for the variants of one item, by
 * the BaseId they share.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ConsumableMaster {
    int ConsumableId;
    int BaseId; // the same for all variants of one item
    std::string_view Name, Description, ShortDescription, LimitDescription;
    int Type, EffectRange, EffectType, Value;
    int LimitNum; // how many one can hold
    int PublicFlag, ChargeFlag, Category;
    int Unit; // which counter word
    int OrderNum;

    RECORD(ConsumableMaster, ConsumableId, BaseId, Name, Description, ShortDescription, LimitDescription, Type,
           EffectRange, EffectType, Value, LimitNum, PublicFlag, ChargeFlag, Category, Unit, OrderNum)
};

class ConsumableMasterTable final : public AbstractMasterTable<ConsumableMaster> {
public:
    static const Row* GetData(int inConsumableId) { return firstOrException({{&Row::ConsumableId, inConsumableId}}); }
    // The rows come as they are stored. OrderNum is not applied, so a list for display has to be
    // sorted by the caller.
    static std::span<const Row> GetAllData() { return all(); }
    // Takes a BaseId, not a ConsumableId. An unknown one gives an empty list.
    static Rows GetDataListByBaseId(int inBaseId) { return where({{&Row::BaseId, inBaseId}}); }
};

}
