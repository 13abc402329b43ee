/*
 * Replies to the supply requests. The first carries whole maps of parties, swords, equipment and
 * items, while the others answer for one action and carry at most one item. What sits in a Maybe
 * can be absent from a reply, whereas a map with nothing to report is simply empty.
 */
#pragma once

#include "Scripts/Api/Repository/Records/RCostume.h"
#include "Scripts/Api/Repository/Records/REquip.h"
#include "Scripts/Api/Repository/Records/RItem.h"
#include "Scripts/Api/Repository/Records/RParameterUp.h"
#include "Scripts/Api/Repository/Records/RParty.h"
#include "Scripts/Api/Repository/Records/RSword.h"

namespace Morvek {

// /supply
struct SupplyApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RSupplyItem> item;

    RECORD(SupplyApi, party, sword, equip, item)
};

// /supply/addexp
struct SupplyAddExpApi {
    Maybe<RSwordAndEquip> sword;
    int64_t add_exp = 0;
    Maybe<RSupplyItem> item;
    Maybe<REvolution> evolution;
    Maybe<RParameterUp> parameter_up;
    OrderedMap<int, RCostume> costume;

    RECORD(SupplyAddExpApi, sword, add_exp, item, evolution, parameter_up, costume)
};

// /supply/inject
struct SupplyInjectApi {
    // The same three fields come back from recover and repair, each as a type of its own.
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    Maybe<RSupplyItem> item;

    RECORD(SupplyInjectApi, sword, equip, item)
};

// /supply/recover
struct SupplyRecoverApi {
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    Maybe<RSupplyItem> item;

    RECORD(SupplyRecoverApi, sword, equip, item)
};

// /supply/repair
struct SupplyRepairApi {
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    Maybe<RSupplyItem> item;

    RECORD(SupplyRepairApi, sword, equip, item)
};

}
