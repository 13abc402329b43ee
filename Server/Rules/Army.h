#pragma once

#include "Server/Core/Player.h"

// The one store of swords, equipment, artifacts and parties. It holds only what can't be worked out: Swords.h,
// Equipment.h and Parties.h know the rules and write the reply records. Serial ids count from 1 and are never used
// twice, also across kinds; 0 is none. Adding to a map or removing from it moves its entries: look them up again.
namespace LocalServer {

struct Stats {
    int hp = 0, atk = 0, def = 0, mobile = 0, back = 0, scout = 0, hide = 0;

    Stats& operator+=(const Stats& inOther);
    bool operator==(const Stats&) const = default;

    RECORD(Stats, hp, atk, def, mobile, back, scout, hide)
};

struct Sword {
    int serial_id = 0;
    int sword_id = 0; // its present form
    int level = 1;
    int64_t exp = 0;
    int falro_level = 1;
    int falro_exp = 0;
    uint64_t special_voices = 0; // bits
    int hp = 0;
    int hidden_wounds = 0; // left by a relic that was taken off, beyond the last point of health
    Stats enhanced;        // by composition and duties, up to what its row allows
    Stats bonus;           // by rewards, beyond that
    int fatigue = 0;       // as it was at fatigue_at: ask FatigueOf
    Seconds fatigue_at = 0;
    int weary_battles = 0; // fought one after another while very tired
    Seconds burnt_out_until = 0;
    int protect = 0;
    Seconds created_at = 0;
    bool has_usage_score = false;
    bool is_guest = false; // in the party for one sortie: Rules/Guests.h

    std::vector<int> soldiers = std::vector<int>(4); // serial ids, for the slots 1 to 4
    int horse = 0;
    int amulet = 0; // a consumable's id; it is not among the items while it is worn
    std::vector<int> artifacts = std::vector<int>(2);

    RECORD(Sword, serial_id, sword_id, level, exp, falro_level, falro_exp, special_voices, hp, hidden_wounds, enhanced,
           bonus, fatigue, fatigue_at, weary_battles, burnt_out_until, protect, created_at, has_usage_score, is_guest,
           soldiers, horse, amulet, artifacts)
};

// A unit of soldiers, or a horse.
struct Equipment {
    int serial_id = 0;
    int equip_id = 0;
    int soldiers_left = 0;

    RECORD(Equipment, serial_id, equip_id, soldiers_left)
};

struct Artifact {
    int serial_id = 0;
    int artifact_id = 0;
    int level = 1;
    int exp = 0;
    std::string comment;
    int fixed_sword_base_id = 0;
    int protect = 0;
    OrderedMap<int, int> usage_score;

    RECORD(Artifact, serial_id, artifact_id, level, exp, comment, fixed_sword_base_id, protect, usage_score)
};

struct Party {
    static constexpr int SIZE = 6;

    std::string name;                                  // empty: the usual one, in the player's language
    std::vector<int> members = std::vector<int>(SIZE); // serial ids; the first leads
    bool is_on_sortie = false;

    RECORD(Party, name, members, is_on_sortie)
};

struct Army {
    static constexpr int PARTIES = 4;

    int last_serial_id = 0;
    OrderedMap<int, Sword> swords; // all by serial id, oldest first
    OrderedMap<int, Equipment> equipment;
    OrderedMap<int, Artifact> artifacts;
    std::vector<Party> parties = std::vector<Party>(PARTIES); // also those that aren't open yet

    RECORD(Army, last_serial_id, swords, equipment, artifacts, parties)
};

}
