/*
 * Holds the replies of the /organization/ calls as plain records. The index reply is the large
 * one: it gathers the chart, the sword store, the play record, the album and the guide, each in a
 * Maybe that has to be tested before it is read. The smaller replies answer one action each: a
 * name check, a name edit, an introduction edit, the opening of a voice or the clearing of new
 * marks. Album rows sit in ControllerOrganization because the index reply and two of the smaller
 * replies share them. Apart from one date helper there is no logic here.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// Values are powers of two, so one int holds any mix of them: 5 is 1 + 4, Sheathe and Break, and
// 63 has all six. A further flag has to take the next free bit, 64, or it would be mistaken for a
// mix of the others. The enum is unscoped inside a struct, so names stay qualified yet can be
// tested against an int field without a cast.
struct AlbumImageFlag {
    enum : int { None = 0, Sheathe = 1, Draw = 2, Break = 4, Earnest = 8, Private = 16, Yukata = 32 };
};

struct ControllerOrganization {
    struct Album {
        struct RSword {
            int sword_id = 0;
            // Test single bits, not equality: with 3 both Sheathe and Draw are unlocked, though
            // the value equals neither flag.
            int image_flg = 0; // unlocked: bits of AlbumImageFlag
            int letter = 0;
            bool is_bgm = false;
            bool is_new = false;
            int flg_max = 0; // all that there are

            RECORD(RSword, sword_id, image_flg, letter, is_bgm, is_new, flg_max)
        };

        // Validity has a flag of its own, so an empty open list must not be read as an invalid
        // entry.
        struct RAnniversary {
            bool is_valid = false;
            std::vector<int> open;

            RECORD(RAnniversary, is_valid, open)
        };
    };
};

struct RExtreme {
    std::vector<int> leave;
    std::vector<int> back;

    RECORD(RExtreme, leave, back)
};

// /organization/index
struct OrganizationIndexApi {
    struct RChart {
        // The two names are tracked apart, each in its own Maybe, so one can be present without
        // the other. Change has the same two fields as the replies to editname and editcastlename,
        // but the types are unrelated and need copying field by field.
        struct RNameChange {
            struct Change {
                bool is_change = false;
                int count = 0;

                RECORD(Change, is_change, count)
            };

            Maybe<Change> user_name;
            Maybe<Change> castle_name;

            RECORD(RNameChange, user_name, castle_name)
        };

        struct RAvailable {
            int sword_num = 0;
            int sword_max = 0;
            int equip_num = 0;
            int equip_max = 0;
            int horse_num = 0;
            int party_num = 0;
            int party_max = 0;
            int forge_slot = 0;
            int forge_max = 0;
            int repair_slot = 0;
            int repair_max = 0;
            int artifact_num = 0;
            int artifact_max = 0;
            int artifact_unique_num = 0;

            RECORD(RAvailable, sword_num, sword_max, equip_num, equip_max, horse_num, party_num, party_max, forge_slot,
                   forge_max, repair_slot, repair_max, artifact_num, artifact_max, artifact_unique_num)
        };

        struct RComplete {
            // A total kept beside the counts by type; adding it to them would count swords twice.
            int sword = 0; // of all types
            int dagger = 0;
            // The underscore is there because short is a C++ keyword, as with long_ below.
            // Whatever matches fields by name has to allow for it.
            int short_ = 0;
            int normal = 0;
            int long_ = 0;
            int large = 0;
            int spear = 0;
            int partisan = 0;
            int tsurugi = 0;

            RECORD(RComplete, sword, dagger, short_, normal, long_, large, spear, partisan, tsurugi)
        };

        std::string world;
        std::string castle;
        std::string created_at;
        std::string introduction;
        int secretary = 0;
        int first_sword_id = 0;
        Maybe<RNameChange> name_change;
        Maybe<RAvailable> available;
        Maybe<RComplete> complete;

        // Keeps the text as received and parses it anew on each call, so hold on to the result in
        // a loop. The caller has to check the optional before using the date.
        std::optional<DateTime> CreatedAt() const { return ParseDateTime(created_at); }

        RECORD(RChart, world, castle, created_at, introduction, secretary, first_sword_id, name_change, available,
               complete)
    };

    // Within OrganizationIndexApi this name hides the RSword row of the namespace. It is the store
    // of swords with walks and RExtreme added, not a single sword.
    struct RSword : AbstractSwordStoreApi {
        struct RWalk {
            std::string first_walk_at;

            RECORD(RWalk, first_walk_at)
        };

        OrderedMap<int, RWalk> walk;
        Maybe<RExtreme> extreme;

        RECORD_OF(RSword, AbstractSwordStoreApi, walk, extreme)
    };

    struct RRecord {
        struct RSummary {
            int battle = 0;
            int battle_win = 0;
            int practice = 0;
            int practice_win = 0;
            int conquest = 0;
            int conquest_success = 0;

            RECORD(RSummary, battle, battle_win, practice, practice_win, conquest, conquest_success)
        };

        struct RMemory {
            int scene = 0;
            int event = 0;
            int story = 0;

            RECORD(RMemory, scene, event, story)
        };

        struct RFurniture {
            int garden = 0;
            int season = 0;
            int scenic = 0;
            int other = 0;

            RECORD(RFurniture, garden, season, scenic, other)
        };

        struct RCostume {
            int casual = 0;

            RECORD(RCostume, casual)
        };

        struct RBgm {
            int secretary = 0;

            RECORD(RBgm, secretary)
        };

        Maybe<RSummary> summary;
        Maybe<RMemory> memory;
        Maybe<RFurniture> furniture;
        Maybe<RCostume> costume;
        Maybe<RBgm> bgm;

        RECORD(RRecord, summary, memory, furniture, costume, bgm)
    };

    struct RAlbum {
        // The full qualification is needed: a bare RSword would here mean the sword store declared
        // above, not an album row.
        std::vector<ControllerOrganization::Album::RSword> sword;
        OrderedMap<int, ControllerOrganization::Album::RAnniversary> anniversary;

        RECORD(RAlbum, sword, anniversary)
    };

    Maybe<RChart> chart;
    Maybe<RSword> sword;
    Maybe<RRecord> record;
    Maybe<RAlbum> album;
    Maybe<RGuide> guide;

    RECORD(OrganizationIndexApi, chart, sword, record, album, guide)
};

// /organization/checkname
struct OrganizationCheckNameApi {
    bool is_ngword = false;

    RECORD(OrganizationCheckNameApi, is_ngword)
};

// /organization/editname
struct OrganizationEditNameApi {
    // The answer carries the new state of the right to rename, so RNameChange::user_name from the
    // index reply is out of date once this arrives.
    bool is_change = false;
    int count = 0;

    RECORD(OrganizationEditNameApi, is_change, count)
};

// /organization/checkcastlename
struct OrganizationCheckCastleNameApi {
    bool is_ngword = false;

    RECORD(OrganizationCheckCastleNameApi, is_ngword)
};

// /organization/editcastlename
struct OrganizationEditCastleNameApi {
    bool is_change = false;
    int count = 0;

    RECORD(OrganizationEditCastleNameApi, is_change, count)
};

// /organization/editintroduction
struct OrganizationEditIntroductionApi {
    bool is_ngword = false;

    RECORD(OrganizationEditIntroductionApi, is_ngword)
};

// /organization/openvoice
struct OrganizationOpenVoiceApi {
    // Same type as RAlbum::anniversary, so the map can be taken over into the album as it is.
    OrderedMap<int, ControllerOrganization::Album::RAnniversary> anniversary;

    RECORD(OrganizationOpenVoiceApi, anniversary)
};

// /organization/checknew
struct OrganizationCheckNewApi {
    // The same rows as in RAlbum::sword, with is_new among their fields.
    std::vector<ControllerOrganization::Album::RSword> sword;

    RECORD(OrganizationCheckNewApi, sword)
};

}
