/*
 * Replies for the steps of the tutorial, from naming and the first sword to forging, parties,
 * repair and equipment. Each one except TutorialUpdateParallelPastApi carries the step reached in
 * a field named tutorial, which is all that the ITutorialApi concept tests. The forge start and
 * the repair replies extend shared base records and name only their own fields in RECORD_OF.
 */
#pragma once

#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Swords/ForgeApi.h"
#include "Scripts/Records/Swords/RepairApi.h"

namespace Morvek {

// A reply that tells which step of the main tutorial is reached.
template<class T>
concept ITutorialApi = requires(const T& reply) {
    { reply.tutorial } -> std::convertible_to<int>;
};

// /tutorial/editname, /tutorial/editcastlename and /tutorial/update
struct TutorialEditNameApi {
    // The name is the contract with ITutorialApi: after a rename, code constrained by the concept
    // would no longer accept this reply.
    int tutorial = 0;

    RECORD(TutorialEditNameApi, tutorial)
};

using TutorialUpdateApi = TutorialEditNameApi;

struct TutorialSwordApi {
    int tutorial = 0;
    int secretary = 0;
    int secretary_serial_id = 0;

    RECORD(TutorialSwordApi, tutorial, secretary, secretary_serial_id)
};

struct TutorialForgeApi : ForgeStartBase {
    int sword_id = 0;
    int serial_id = 0;
    bool is_new_sword = false;
    bool is_first_get_sword = false;
    int assist_item_id = 0;
    int assist_item_num = 0;
    // The braces give a starting value; without them a fresh reply could hold an indeterminate
    // status.
    SwordData::SwordStatusEnum sword_status {};
    Maybe<RMileage> mileage;
    int tutorial = 0;

    RECORD_OF(TutorialForgeApi, ForgeStartBase, sword_id, serial_id, is_new_sword, is_first_get_sword, assist_item_id,
              assist_item_num, sword_status, mileage, tutorial)
};

// Has no base, unlike TutorialForgeApi, and repeats six of its sword and assist fields, so a
// change to one of those has to be made in both.
struct TutorialForgeFinishApi {
    int sword_id = 0;
    int serial_id = 0;
    bool is_new_sword = false;
    bool is_first_get_sword = false;
    int assist_item_id = 0;
    int assist_item_num = 0;
    int finish_count = 0;
    int tutorial = 0;

    RECORD(TutorialForgeFinishApi, sword_id, serial_id, is_new_sword, is_first_get_sword, assist_item_id,
           assist_item_num, finish_count, tutorial)
};

struct TutorialPartyApi {
    OrderedMap<int, RParty> party;
    int tutorial = 0;

    RECORD(TutorialPartyApi, party, tutorial)
};

struct TutorialRepairApi : AbstractRepairRepairApi {
    int tutorial = 0;

    RECORD_OF(TutorialRepairApi, AbstractRepairRepairApi, tutorial)
};

// The fields equal those of TutorialRepairApi, but the separate type lets code tell the two
// replies apart.
struct TutorialRepairFastApi : AbstractRepairRepairApi {
    int tutorial = 0;

    RECORD_OF(TutorialRepairFastApi, AbstractRepairRepairApi, tutorial)
};

// Builds on the completion record, where the two replies above build on the one for a repair.
struct TutorialRepairFinishApi : AbstractRepairCompleteApi {
    int tutorial = 0;

    RECORD_OF(TutorialRepairFinishApi, AbstractRepairCompleteApi, tutorial)
};

struct TutorialEquipApi {
    int serial_id = 0;
    int sword_serial_id = 0;
    // This and sword can be absent independently, so test each before use.
    Maybe<REquip> equip;
    Maybe<RSwordAndEquip> sword;
    int slot_no = 0;
    int tutorial = 0;

    RECORD(TutorialEquipApi, serial_id, sword_serial_id, equip, sword, slot_no, tutorial)
};

struct TutorialOmamoriApi {
    int consumable_id = 0;
    int sword_serial_id = 0;
    OrderedMap<int, RItem> consumable;
    Maybe<RSwordAndEquip> sword;
    int tutorial = 0;

    RECORD(TutorialOmamoriApi, consumable_id, sword_serial_id, consumable, sword, tutorial)
};

// Without a tutorial field this reply does not satisfy ITutorialApi.
struct TutorialUpdateParallelPastApi {
    // Inside this struct the name RArtifact means this type, whatever the namespace declares under
    // it.
    struct RArtifact {
        int artifact_id = 0;
        int artifact_serial_id = 0;
        bool is_new = false;
        OrderedMap<int, RArtifactPiece> artifact_piece;
        int binding_agent_num = 0;

        RECORD(RArtifact, artifact_id, artifact_serial_id, is_new, artifact_piece, binding_agent_num)
    };

    Maybe<RArtifact> artifact;

    RECORD(TutorialUpdateParallelPastApi, artifact)
};

}
