/*
 * Describes equipment and finds it by id, by type or in groups. The groups are told apart by
 * ranges of EquipId, while Type joins the pieces of one sort, so a new row needs an id in the
 * right range.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EquipMaster {
    int EquipId; // below 1000 soldiers, above 10000 horses
    std::string_view Name, ShortName;
    int Type, SubType, Rarity, Atk, Def, Mobile, Back, Scout;
    int Hide;
    int Soldier;                                                    // how many soldiers at full strength
    int DisposeCharcoal, DisposeSteel, DisposeCoolant, DisposeFile; // what discarding returns
    int ViewPriority;

    RECORD(EquipMaster, EquipId, Name, ShortName, Type, SubType, Rarity, Atk, Def, Mobile, Back, Scout, Hide, Soldier,
           DisposeCharcoal, DisposeSteel, DisposeCoolant, DisposeFile, ViewPriority)
};

class EquipMasterTable final : public AbstractMasterTable<EquipMaster> {
public:
    static const Row* GetData(int inEquipId) { return firstOrException({{&Row::EquipId, inEquipId}}); }
    // Several rows can share a type, and the first match is returned.
    static const Row* GetDataByType(int inEquipType) { return firstOrException({{&Row::Type, inEquipType}}); }
    static std::span<const Row> GetAllData() { return all(); }
    static Rows GetHorse();
    static int GetFirstTypeId(int inEquipId); // the first equipment of the same type
    // Leaves out ids from EquipmentData::ENEMY_BASE_ID upwards, as GetSwordEquipTypeList does. It
    // gives 0 when no row is below that.
    static int GetMaxSwordEquipId();
    static std::vector<int> GetSwordEquipTypeList();
};

}
