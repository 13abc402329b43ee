/*
 * Holds the replies for a sortie into the parallel past: setting out, starting up, resuming and
 * returning. Startup and resume overlap in the path walked, the layer, the items and the movie
 * flag, but they are unrelated types, so a change to one has to be repeated in the other by hand.
 * Resume carries much more, because it also restores the place, the parties and their gear.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// /sally/parallelpastsally
struct SallyParallelPastSallyApi {
    bool is_auto_fatigue_recover = false;

    RECORD(SallyParallelPastSallyApi, is_auto_fatigue_recover)
};

// /sally/parallelpaststartup
struct SallyParallelPastStartupApi {
    std::vector<int> history;
    std::vector<ControllerSally::RScene> scene;
    std::vector<RInfoForSituation> info;
    int layer_num = 0;
    Maybe<RGuide> guide;
    OrderedMap<int, int> sally_item;
    bool play_movie = false;

    RECORD(SallyParallelPastStartupApi, history, scene, info, layer_num, guide, sally_item, play_movie)
};

// /sally/parallelpastresume
struct SallyParallelPastResumeApi {
    int episode_id = 0;
    int field_id = 0;
    int layer_num = 0;
    int square_id = 0;
    std::vector<int> history;
    // Parties, swords, equipment and artifacts come as separate maps, so whoever restores the
    // sortie has to take them over together.
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RArtifact> artifact;
    bool is_encount = false;
    // Optional on its own and not tied to is_encount, so test it before use.
    Maybe<ControllerSally::RScout> scout;
    int current_party = 0;
    OrderedMap<int, int> sally_item;
    bool is_auto_fatigue_recover = false;
    bool play_movie = false;

    RECORD(SallyParallelPastResumeApi, episode_id, field_id, layer_num, square_id, history, party, sword, equip,
           artifact, is_encount, scout, current_party, sally_item, is_auto_fatigue_recover, play_movie)
};

// /sally/parallelpastreturn
struct SallyParallelPastReturnApi {
    std::vector<RInfoForSituation> info;

    RECORD(SallyParallelPastReturnApi, info)
};

}
