/*
 * Holds the replies for putting gear on a sword and taking it off. Each one returns the records
 * the change touched, so the player's data can be brought up to date from them. Their shapes
 * differ: some give a single record as a Maybe, others a map, so a handler for one reply cannot
 * simply be used for the next.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// /equip/setequip
struct EquipSetEquipApi {
    int serial_id = 0;
    int sword_serial_id = 0;
    int slot_no = 0;
    Maybe<REquip> equip;
    // A map, unlike the single sword of the removal, so go through all its entries: moving a piece
    // from one sword to another changes both.
    OrderedMap<int, RSwordAndEquip> sword;

    RECORD(EquipSetEquipApi, serial_id, sword_serial_id, slot_no, equip, sword)
};

// /equip/removeequip
struct EquipRemoveEquipApi {
    int serial_id = 0;
    int sword_serial_id = 0;
    Maybe<REquip> equip;
    Maybe<RSwordAndEquip> sword;

    RECORD(EquipRemoveEquipApi, serial_id, sword_serial_id, equip, sword)
};

// /equip/setitem
struct EquipSetItemApi {
    int consumable_id = 0;
    int sword_serial_id = 0;
    // Consumables come as a map of stock entries and not as a single piece of gear with a serial
    // id.
    OrderedMap<int, RItem> consumable;
    Maybe<RSwordAndEquip> sword;

    RECORD(EquipSetItemApi, consumable_id, sword_serial_id, consumable, sword)
};

// /equip/removeitem
struct EquipRemoveItemApi {
    int consumable_id = 0;
    int sword_serial_id = 0;
    OrderedMap<int, RItem> consumable;
    Maybe<RSwordAndEquip> sword;

    RECORD(EquipRemoveItemApi, consumable_id, sword_serial_id, consumable, sword)
};

// /equip/setartifact
struct EquipSetArtifactApi {
    int slot_no = 0;
    // No sword_serial_id is given here, so the swords concerned are known only from these entries.
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, RArtifact> artifact;

    RECORD(EquipSetArtifactApi, slot_no, sword, artifact)
};

// /equip/removeartifact
struct EquipRemoveArtifactApi {
    int slot_no = 0;
    Maybe<RSwordAndEquip> sword;
    Maybe<RArtifact> artifact;

    RECORD(EquipRemoveArtifactApi, slot_no, sword, artifact)
};

// /equip/removeall
struct EquipRemoveAllApi {
    int sword_serial_id = 0;
    // Taking everything off can free several pieces of each sort, hence three maps beside the one
    // sword.
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RItem> consumable;
    OrderedMap<int, RArtifact> artifact;
    Maybe<RSwordAndEquip> sword;

    RECORD(EquipRemoveAllApi, sword_serial_id, equip, consumable, artifact, sword)
};

// /equip/autosetequip
struct EquipAutoEquipApi {
    // Gives only the sword with its equipment, with no separate list of the pieces used.
    Maybe<RSwordAndEquip> sword;

    RECORD(EquipAutoEquipApi, sword)
};

}
