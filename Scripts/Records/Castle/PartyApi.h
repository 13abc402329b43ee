/*
 * Holds the replies of the /party/ calls, which form parties, strip their equipment and work with
 * presets. Most of them return maps of the rows that the call touched, and what is returned
 * differs from call to call, so a caller should update just the stores that its reply names. The
 * rows refer to one another by serial id: a party slot names a sword, and the sword names its
 * equipment. The list reply builds on the common sword store and adds the presets.
 */
#pragma once

#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// /party/list
struct PartyListApi : AbstractSwordStoreApi {
    OrderedMap<int, RPreset> preset;
    Maybe<RGuide> guide;

    RECORD_OF(PartyListApi, AbstractSwordStoreApi, preset, guide)
};

// /party/setsword
struct PartySetSwordApi {
    OrderedMap<int, RParty> party;

    RECORD(PartySetSwordApi, party)
};

// /party/removesword
struct PartyRemoveSwordApi {
    OrderedMap<int, RParty> party;

    RECORD(PartyRemoveSwordApi, party)
};

// /party/partyreplacement
struct PartyPartyReplacementApi {
    OrderedMap<int, RParty> party;

    RECORD(PartyPartyReplacementApi, party)
};

// /party/partydissolution
struct PartyDissolutionApi {
    OrderedMap<int, RParty> party;

    RECORD(PartyDissolutionApi, party)
};

// /party/releaseequip
struct PartyReleaseEquipApi {
    // Four stores come back together, since stripping a sword also concerns the items, the
    // artifacts and the parties. There is no equip map here, unlike in the reply to
    // reflect_preset.
    OrderedMap<int, RItem> item_list;
    OrderedMap<int, RArtifact> artifact;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, RParty> party;

    RECORD(PartyReleaseEquipApi, item_list, artifact, sword, party)
};

// /party/set_preset
struct PartySetPresetApi {
    OrderedMap<int, RPreset> preset;

    RECORD(PartySetPresetApi, preset)
};

// /party/check_preset
struct PartyCheckPresetApi {
    // The flags bear the names of the fields in RPreset::RSlot, apart from item_id, which has no
    // flag. They start as false, meaning no obstacle: a slot with equip_id3 alone set can take its
    // sword, its horse and the other three pieces.
    struct RImpossible {
        bool serial_id = false;
        bool equip_id1 = false;
        bool equip_id2 = false;
        bool equip_id3 = false;
        bool equip_id4 = false;
        bool horse_id = false;

        RECORD(RImpossible, serial_id, equip_id1, equip_id2, equip_id3, equip_id4, horse_id)
    };

    OrderedMap<int, RImpossible> impossible; // by slot; each flag tells what can't be placed

    RECORD(PartyCheckPresetApi, impossible)
};

// /party/reflect_preset
struct PartyReflectPresetApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    // No artifacts are returned, as a preset slot doesn't hold any either.
    OrderedMap<int, REquip> equip;

    RECORD(PartyReflectPresetApi, party, sword, equip)
};

// /party/edit_preset_name
struct PartyEditPresetNameApi {
    bool is_ngword = false;

    RECORD(PartyEditPresetNameApi, is_ngword)
};

// /party/getsallypartyinfo
struct PartyGetSallyPartyInfoApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    // With this map the swords' artifact_serial_id1 and artifact_serial_id2 can be resolved from
    // the reply itself; the reply to gettegataresultpartyinfo has no such map.
    OrderedMap<int, RArtifact> artifact;

    RECORD(PartyGetSallyPartyInfoApi, party, sword, equip, artifact)
};

// /party/getwaitpartyinfo
struct PartyGetWaitPartyInfo {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RArtifact> artifact;

    RECORD(PartyGetWaitPartyInfo, party, sword, equip, artifact)
};

// /party/gettegataresultpartyinfo
struct PartyGetTegataResultPartyInfoApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;

    RECORD(PartyGetTegataResultPartyInfoApi, party, sword, equip)
};

// /party/getsupportpartyinfo
struct GetSupportPartyInfoApi {
    // Why a party can't help.
    enum class ReasonType {
        // Numbers run from 0 in the order written, up to NotSally as 8, and have to agree with
        // what arrives in RParty::reason. Inserting or reordering a name would shift the meaning
        // of those after it.
        Other,
        PartyNotOpen,
        Expedition,
        PartyEmpty,
        Repair,
        Leave,
        Unknown,
        SeriusInjury,
        NotSally
    };

    // Hides the RParty row inside this reply, so the map below holds these short verdicts and no
    // slots.
    struct RParty {
        bool supportable = false;
        // A ReasonType as a plain int, to be cast by the reader. It starts at 0, which equals
        // Other, so look at supportable first.
        int reason = 0;

        RECORD(RParty, supportable, reason)
    };

    OrderedMap<int, RParty> party;

    RECORD(GetSupportPartyInfoApi, party)
};

}
