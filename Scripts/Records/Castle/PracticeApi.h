/*
 * Holds the replies for sparring with other players. The list reply extends the common sword store
 * with presets, opponents and a guide, and the offer reply then brings what is needed to show the
 * chosen opponent's party.
 */
#pragma once

#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// A sparring opponent in the list.
struct RPracticeSummary {
    int rank = 0;
    std::string name;
    std::string castle_name;
    std::string introduction;
    int level = 0;
    int sword_id = 0;
    int secretary = 0;

    RECORD(RPracticeSummary, rank, name, castle_name, introduction, level, sword_id, secretary)
};

// /practice
struct PracticeApi : AbstractSwordStoreApi {
    using RSummary = RPracticeSummary;

    // The same presets as in the reply to /party/list, so both replies can feed one store.
    OrderedMap<int, RPreset> preset;
    OrderedMap<int, RSummary> summary;
    Maybe<RGuide> guide;

    RECORD_OF(PracticeApi, AbstractSwordStoreApi, preset, summary, guide)
};

// /practice/offer
struct PracticeOfferApi {
    OrderedMap<int, RSwordAndEquip> sword;
    // The enemy's rows are kept apart from the player's because both sides use serial ids; merging
    // the maps could let one side's entry replace the other's.
    OrderedMap<int, RSwordAndEquip> enemy_sword;
    OrderedMap<int, RParty> enemy_party;
    OrderedMap<int, REquip> enemy_equip;
    OrderedMap<int, RArtifact> enemy_artifact;

    RECORD(PracticeOfferApi, sword, enemy_sword, enemy_party, enemy_equip, enemy_artifact)
};

}
