/*
 * Holds the replies for strengthening swords, by composing or by uniting them. RComposition is the
 * shared state of the page, with swords, parties, duty and gear, and each of the three replies
 * carries it as an optional part. The two actions add the sword they worked on and the items, so
 * the page can be refreshed from the reply itself.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

struct ControllerComposition {
    struct RComposition {
        OrderedMap<int, RSwordAndEquip> sword;
        OrderedMap<int, RParty> party;
        std::vector<int> duty; // swords on duty
        OrderedMap<int, REquip> equip;
        OrderedMap<int, RArtifact> artifact;

        RECORD(RComposition, sword, party, duty, equip, artifact)
    };
};

// /composition/index
struct CompositionIndexApi {
    using RComposition = ControllerComposition::RComposition;

    Maybe<RComposition> composition;
    Maybe<RGuide> guide;

    RECORD(CompositionIndexApi, composition, guide)
};

// /composition/compose
struct CompositionComposeApi {
    struct RUpParam {
        // The four gains stay 0 where nothing rose; {2, 0, 1, 0} raises attack by 2 and mobility
        // by 1.
        int atk_up = 0;
        int def_up = 0;
        int mobile_up = 0;
        int back_up = 0;

        RECORD(RUpParam, atk_up, def_up, mobile_up, back_up)
    };

    Maybe<ControllerComposition::RComposition> composition;
    // An int and not a bool, so it can tell more than two outcomes apart; compare it with a value.
    int success = 0;
    Maybe<RSwordAndEquip> sword;
    OrderedMap<int, RItem> item;
    Maybe<RUpParam> up_param;

    RECORD(CompositionComposeApi, composition, success, sword, item, up_param)
};

// /composition/union
struct CompositionUnionApi {
    using RReward = RItemAmount;

    Maybe<ControllerComposition::RComposition> composition;
    Maybe<RSwordAndEquip> sword;
    OrderedMap<int, RItem> item;
    // Each key has a list of rewards, so one entry can bring several.
    OrderedMap<int, std::vector<RReward>> reward;

    RECORD(CompositionUnionApi, composition, sword, item, reward)
};

}
