/*
 * Carries the replies for items spent on swords. Adding experience has a record of its own, for
 * one sword and what it gained, while inject, recover and repair share AbstractSupplyItemApi. The
 * item records derive from that base too, so a field added there also reaches ItemSallyRecoverApi.
 */
#pragma once

#include "Scripts/Records/Rows/RCostume.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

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
    // Wider than the int fields elsewhere in these records; keep the 64 bits when adding it up.
    int64_t add_exp = 0;
    Maybe<RSupplyItem> item;
    Maybe<REvolution> evolution;
    Maybe<RParameterUp> parameter_up;
    OrderedMap<int, RCostume> costume;

    RECORD(SupplyAddExpApi, sword, add_exp, item, evolution, parameter_up, costume)
};

// What an item did for swords.
struct AbstractSupplyItemApi {
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    Maybe<RSupplyItem> item; // what is left of it

    RECORD(AbstractSupplyItemApi, sword, equip, item)
};

// /supply/inject
struct SupplyInjectApi : AbstractSupplyItemApi { };

// /supply/recover
struct SupplyRecoverApi : AbstractSupplyItemApi { };

// /supply/repair
struct SupplyRepairApi : AbstractSupplyItemApi { };

}
