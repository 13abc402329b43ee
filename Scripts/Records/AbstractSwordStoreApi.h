#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// A reply with all swords of the player and everything that they can use.
struct AbstractSwordStoreApi {
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, RParty> party;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RSupplyItem> item;
    std::optional<OrderedMap<int, std::vector<REquipTypeList>>> equip_type_list;
    OrderedMap<int, RItem> amulet;
    OrderedMap<int, RArtifact> artifact;

    RECORD(AbstractSwordStoreApi, sword, party, equip, item, equip_type_list, amulet, artifact)
};

}
