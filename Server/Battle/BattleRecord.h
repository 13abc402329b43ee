#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Server/Core/Common.h"

namespace LocalServer {

// A battle as the wire has it: the game's record, and the three parts that the game reads without one.

using Attack = BattleBattleApi::RBattle::RAttacks;
using Outcome = Attack::RDef;
using Hit = Outcome::RDamage;

struct PreEmptiveAttack {
    struct Defender {
        int serial_id = 0;
        int status = 0;
        bool is_damage_effect = false;
        int critical = 0;
        std::vector<Hit> damage;

        RECORD(Defender, serial_id, status, is_damage_effect, critical, damage)
    };

    int atk = 0;
    std::vector<Defender> def;

    RECORD(PreEmptiveAttack, atk, def)
};

struct VolleyTarget {
    JsonValue def = false; // or the hits
    bool is_dodge = false;

    RECORD(VolleyTarget, def, is_dodge)
};

struct Deflection {
    int guard_serial_id = 0, guard_sword_order = 0, target_serial_id = 0, target_order = 0;

    RECORD(Deflection, guard_serial_id, guard_sword_order, target_serial_id, target_order)
};

// Each by the side that is shot at, and there by serial id.
struct Volleys {
    OrderedMap<int, VolleyTarget> player, enemy;

    RECORD(Volleys, player, enemy)
};

struct Deflections {
    OrderedMap<int, Deflection> player, enemy;

    RECORD(Deflections, player, enemy)
};

struct RangedPhase {
    struct AllDeflections {
        Deflections bow, gun, stone, bean;

        RECORD(AllDeflections, bow, gun, stone, bean)
    };
    using State = BattleBattleApi::RWaterBattle::RTurn::RUnitStatus;

    Volleys bow, gun, stone, bean;
    AllDeflections deflect;
    OrderedMap<int, State> party, enemy; // afterwards, by party order
    OrderedMap<int, bool> serious;       // by serial id

    RECORD(RangedPhase, bow, gun, stone, bean, deflect, party, enemy, serious)
};

struct BattleRecord : BattleBattleApi {
    Maybe<std::vector<PreEmptiveAttack>> preemptive_attack;
    RangedPhase first_atk;
    JsonValue one_on_one {JsonValue::List()}; // "player", "enemy" and "result", if there was a duel

    RECORD_OF(BattleRecord, BattleBattleApi, preemptive_attack, first_atk, one_on_one)
};

}
