/*
 * Holds the replies of the raid: the main screen, the start of a sortie and the state of the raid
 * in between. The main reply and the current info both carry a progress_code, report and cost, and
 * the current info and the sortie reply both say through is_modified whether the raid has moved
 * on. The sortie reply extends the event sortie, so code for event maps can work on it too.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerRaid.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"

namespace Morvek {

// /sally/raid_main
struct SallyRaidApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RArtifact> artifact; // may be missing
    Maybe<RCurrency> currency;
    // std::optional around the map keeps two cases apart: no list was given, and a list was given
    // that is empty.
    std::optional<OrderedMap<int, std::vector<REquipTypeList>>> equip_type_list;
    OrderedMap<int, ControllerRaid::RField> field; // from 1
    Maybe<ControllerSally::RCost> cost;
    std::vector<RInfoForGuide> info;
    Maybe<ControllerRaid::RReport> report;
    std::string progress_code;
    TimeOfDay time {};
    bool is_auto_fatigue_recover = false;

    RECORD(SallyRaidApi, party, sword, equip, artifact, currency, equip_type_list, field, cost, info, report,
           progress_code, time, is_auto_fatigue_recover)
};

// /sally/raid_sally
struct SallyRaidSallyApi : SallyEventSallyApi {
    bool is_modified = false; // the raid moved on meanwhile: no sortie starts
    // Optional and independent of is_modified, so check the flag first and then this part.
    Maybe<ControllerRaid::RSallyRaid> raid;

    RECORD_OF(SallyRaidSallyApi, SallyEventSallyApi, is_modified, raid)
};

struct SallyRaidCurrentInfo {
    struct RFieldProgress {
        int field_id = 0;
        int percent = 0;

        RECORD(RFieldProgress, field_id, percent)
    };

    bool is_modified = false; // the raid moved on: ask no more
    std::string progress_code;
    Maybe<ControllerRaid::RReport> report;
    Maybe<ControllerSally::RCost> cost;
    // Holds only id and percent, unlike the map of the same name in SallyRaidApi with its full
    // RField entries, so it can update those but not replace them.
    OrderedMap<int, RFieldProgress> field;

    RECORD(SallyRaidCurrentInfo, is_modified, progress_code, report, cost, field)
};

}
