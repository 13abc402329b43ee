/*
 * Describes one side of a battle and what comes next on the way. RPlayerBase holds a formation, a
 * name, a level and the swords taking part, each sword extending its stored record with battle
 * values. RNext uses the same RPlayerBase for the enemy, so code that reads one side can read the
 * other.
 */
#pragma once

#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

struct ControllerBattle {
    struct RPlayerBase {
        // A sword as it enters the battle.
        struct RParty : RSwordAndEquip {
            int atk_type = 0;
            // The starting 0 lies outside the range, so an unfilled entry can't pass for the first
            // place in the party.
            int party_order = 0; // 1 to 6
            bool is_leader = false;
            int type = 0;
            int init_fatigue = 0;
            // Equipment lies in four flat groups of six fields, numbered 1 to 4, not in an array.
            // Slot 2, for example, is equip_id2, soldier2, init_soldier2, max_soldier2,
            // soldier_type2 and soldier_rarity2. Code that walks the slots has to name each group,
            // and a mix-up of suffixes still compiles because all the fields are int.
            int equip_id1 = 0;
            int soldier1 = 0;
            // Each slot has three soldier counts: the plain one, this init_ one and the max_ one.
            // They are stored separately and nothing here keeps them in step.
            int init_soldier1 = 0;
            int max_soldier1 = 0;
            int soldier_type1 = 0;
            int soldier_rarity1 = 0;
            int equip_id2 = 0;
            int soldier2 = 0;
            int init_soldier2 = 0;
            int max_soldier2 = 0;
            int soldier_type2 = 0;
            int soldier_rarity2 = 0;
            int equip_id3 = 0;
            int soldier3 = 0;
            int init_soldier3 = 0;
            int max_soldier3 = 0;
            int soldier_type3 = 0;
            int soldier_rarity3 = 0;
            int equip_id4 = 0;
            int soldier4 = 0;
            int init_soldier4 = 0;
            int max_soldier4 = 0;
            int soldier_type4 = 0;
            int soldier_rarity4 = 0;
            int artifact_id1 = 0;
            int horse_id = 0;
            int turn_end_status = 0;
            int turn_end_hp = 0;
            // One of several hit point values here, beside turn_end_hp and start_hp; they are
            // independent fields, so pick by name and don't derive one from another.
            int init_hp = 0;
            bool is_serious = false;
            bool is_serious_album = false;
            bool is_active = false;
            bool is_damage_effect = false;
            bool deadly_flg = false;
            bool death_flg = false;
            int start_hp = 0;
            bool is_temporary = false;
            int attack_times = 0;
            int init_attack_times = 0;
            int condition = 0;
            int size = 0; // of the unit

            RECORD_OF(RParty, RSwordAndEquip, atk_type, party_order, is_leader, type, init_fatigue, equip_id1, soldier1,
                      init_soldier1, max_soldier1, soldier_type1, soldier_rarity1, equip_id2, soldier2, init_soldier2,
                      max_soldier2, soldier_type2, soldier_rarity2, equip_id3, soldier3, init_soldier3, max_soldier3,
                      soldier_type3, soldier_rarity3, equip_id4, soldier4, init_soldier4, max_soldier4, soldier_type4,
                      soldier_rarity4, artifact_id1, horse_id, turn_end_status, turn_end_hp, init_hp, is_serious,
                      is_serious_album, is_active, is_damage_effect, deadly_flg, death_flg, start_hp, is_temporary,
                      attack_times, init_attack_times, condition, size)
        };

        int formation_id = 0;
        std::string name;
        int level = 0;
        int exp = 0;
        std::string party_name;
        // Holds the nested RParty, one sword per entry, and not a whole party as the name might
        // suggest.
        OrderedMap<int, RParty> party;

        RECORD(RPlayerBase, formation_id, name, level, exp, party_name, party)
    };

    struct RNext {
        int weather_effect = 0;
        int image_id = 0;
        bool is_effective_horse = false;
        // Wrapped in Maybe because a next step need not bring an enemy; check it before reading
        // the formation or swords.
        Maybe<RPlayerBase> enemy;

        RECORD(RNext, weather_effect, image_id, is_effective_horse, enemy)
    };
};

}
