/*
 * Holds the replies for forging: the page with its slots, starting, completing, finishing at once
 * and dismantling. Forging several swords has its own replies, which replace the single sword and
 * time by lists of RForgeSword and RMultipleTime. Times arrive as text and are parsed on demand by
 * FinishedAt. ForgeFastApi is an alias and not a new type, so it cannot be told from
 * ForgeCompleteApi by overloading.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/RDutySwords.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// The mileage after a start, with the points added and perhaps an exchange. ForgeApi has a nested
// struct of the same name with other fields; inside ForgeApi that one is meant, and in the start
// replies this one.
struct RMileage {
    struct RExchange {
        using RItem = RItemAmount;

        Maybe<RItem> item;
        int remove_point = 0;

        RECORD(RExchange, item, remove_point)
    };

    int point = 0;
    int add_point = 0;
    Maybe<RExchange> exchange;
    bool is_expired = false; // the period has ended

    RECORD(RMileage, point, add_point, exchange, is_expired)
};

struct RMultipleTime {
    std::string finished_at;

    // Parses the text anew on each call and may return nothing, so test the result before using
    // it. Keep the value if it is needed repeatedly, as in a countdown.
    std::optional<DateTime> FinishedAt() const { return ParseDateTime(finished_at); }

    RECORD(RMultipleTime, finished_at)
};

// The same five values that ForgeStartApi and ForgeCompleteApi hold directly for one sword, put
// into a record so that they can form a list.
struct RForgeSword {
    int sword_id = 0;
    int serial_id = 0;
    bool is_new_sword = false;
    bool is_first_get_sword = false;
    SwordData::SwordStatusEnum sword_status {};

    RECORD(RForgeSword, sword_id, serial_id, is_new_sword, is_first_get_sword, sword_status)
};

// /forge
struct ForgeApi {
    struct RForge {
        int slot_no = 0;
        int sword_id = 0;
        std::string finished_at;
        std::vector<RMultipleTime> multiple; // ten at once: the latest counts

        // Reads only this record's own finished_at and not the list above. For the end of several
        // forgings, compare the FinishedAt of each entry in multiple: times of 10:00 and 10:20
        // give 10:20.
        std::optional<DateTime> FinishedAt() const { return ParseDateTime(finished_at); }

        RECORD(RForge, slot_no, sword_id, finished_at, multiple)
    };

    struct RDuty : RDutySwords {
        int type = 0;
        // Kept as text with no parsing method beside it, unlike RForge, so the caller has to
        // convert it.
        std::string finished_at;

        RECORD_OF(RDuty, RDutySwords, type, finished_at)
    };

    // Describes the mileage event on the forge page, with its conditions, points and exchange,
    // whereas the outer RMileage reports what one start changed. The two are unrelated types.
    struct RMileage {
        struct RConditions {
            int charcoal = 0;
            int steel = 0;
            int coolant = 0;
            int file = 0;

            RECORD(RConditions, charcoal, steel, coolant, file)
        };

        struct RConvert {
            using RItem = RItemAmount;

            int sword_id = 0;
            Maybe<RItem> item;
            int remove_point = 0;

            RECORD(RConvert, sword_id, item, remove_point)
        };

        int mileage_event_id = 0;
        Maybe<RConditions> conditions; // least resources that earn points
        // Points keyed by int, separate from the list of bills in the reply, so a bill may lack an
        // entry here; look it up before reading it.
        OrderedMap<int, int> bill_points;
        int exchange_point = 0;
        int sword_id = 0;
        int point = 0;
        Maybe<RConvert> convert;

        RECORD(RMileage, mileage_event_id, conditions, bill_points, exchange_point, sword_id, point, convert)
    };

    Maybe<RResource> resource;
    OrderedMap<int, RSwordAndEquip> sword;
    // The key repeats what slot_no holds in the entry. A missing slot simply has no entry.
    OrderedMap<int, RForge> forge; // by slot
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RArtifact> artifact;
    Maybe<RDuty> duty;
    OrderedMap<int, RParty> party;
    std::vector<int> bill;
    Maybe<RMileage> mileage;
    std::string tips_key;
    Maybe<RGuide> guide;

    RECORD(ForgeApi, resource, sword, forge, equip, artifact, duty, party, bill, mileage, tips_key, guide)
};

// What a single start always returns. The start of several does not derive from it, since it has a
// list of times where this has one text.
struct ForgeStartBase {
    int slot_no = 0;
    std::string finished_at; // empty when a help item finished it
    Maybe<RResource> resource;

    RECORD(ForgeStartBase, slot_no, finished_at, resource)
};

// /forge/start
struct ForgeStartApi : ForgeStartBase {
    int sword_id = 0;
    int serial_id = 0;
    bool is_new_sword = false;
    bool is_first_get_sword = false;
    int assist_item_id = 0;
    int assist_item_num = 0; // held afterwards
    SwordData::SwordStatusEnum sword_status {};
    // Outside ForgeApi, so this is the outer RMileage, with add_point and is_expired.
    Maybe<RMileage> mileage;

    RECORD_OF(ForgeStartApi, ForgeStartBase, sword_id, serial_id, is_new_sword, is_first_get_sword, assist_item_id,
              assist_item_num, sword_status, mileage)
};

// /forge/startmultiple
struct ForgeStartMultipleApi {
    int slot_no = 0;
    // Takes the place of finished_at. It and the list of swords are separate vectors, so check
    // both sizes before pairing entries by index.
    std::vector<RMultipleTime> multiple;
    Maybe<RResource> resource;
    int assist_item_id = 0;
    int assist_item_num = 0; // held afterwards
    std::vector<RForgeSword> sword;
    Maybe<RMileage> mileage;

    RECORD(ForgeStartMultipleApi, slot_no, multiple, resource, assist_item_id, assist_item_num, sword, mileage)
};

// /forge/complete and /forge/fast
struct ForgeCompleteApi {
    int sword_id = 0;
    int serial_id = 0;
    bool is_new_sword = false;
    // Present for fast forging as well, as that shares this type, but ForgeFastMultipleApi has no
    // such count.
    int finish_count = 0;
    bool is_first_get_sword = false;
    int assist_item_id = 0;
    int assist_item_num = 0;
    SwordData::SwordStatusEnum sword_status {};

    RECORD(ForgeCompleteApi, sword_id, serial_id, is_new_sword, finish_count, is_first_get_sword, assist_item_id,
           assist_item_num, sword_status)
};

using ForgeFastApi = ForgeCompleteApi;

// /forge/completemultiple
struct ForgeCompleteMultupleApi {
    std::vector<RForgeSword> sword;
    int finish_count = 0;
    int assist_item_id = 0;
    int assist_item_num = 0;

    RECORD(ForgeCompleteMultupleApi, sword, finish_count, assist_item_id, assist_item_num)
};

// /forge/fastmultiple
struct ForgeFastMultipleApi {
    std::vector<RForgeSword> sword;
    int assist_item_id = 0;
    int assist_item_num = 0;

    RECORD(ForgeFastMultipleApi, sword, assist_item_id, assist_item_num)
};

// /forge/dismantle
struct SwordDismantleApi {
    // Dismantling changes both resources and items; the resources may be absent, and an empty map
    // means that no items were listed.
    Maybe<RResource> resource;
    OrderedMap<int, RItem> item;

    RECORD(SwordDismantleApi, resource, item)
};

}
