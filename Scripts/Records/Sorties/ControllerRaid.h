/*
 * Records for the raid: the state of a field, the report with its activity and system messages,
 * and the sortie record, which is the Kunren one under another name. The enums count from 1, while
 * the fields start at 0.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/MasterData/DefenseLineStatus.h"
#include "Scripts/Records/Sorties/ControllerDefensiveBattle.h"

namespace Morvek {

enum class TimeOfDay { Morning = 1, Noon, Evening, Night };

enum class EnemyType { Minions = 1, Boss, Remnants };

struct ControllerRaid {
    struct RField {
        int field_id = 0;
        int percent = 0;
        DefenseLineStatus progress {};
        /* Value-initialised to 0, which is none of the enumerators, so a switch over it needs to
           allow for an unset value. */
        EnemyType enemy_type {};
        std::vector<int> layer_list;

        RECORD(RField, field_id, percent, progress, enemy_type, layer_list)
    };

    struct RReport {
        struct RActivity {
            std::vector<std::string> first;
            std::vector<std::string> stream;

            RECORD(RActivity, first, stream)
        };

        struct RSystemEntry {
            int id = 0;
            std::string date;
            std::string text;

            /* Parses the stored text afresh on each call and keeps no copy of the result. It
               returns an optional, so test it before use. */
            std::optional<DateTime> Date() const { return ParseDateTime(date); }

            RECORD(RSystemEntry, id, date, text)
        };

        Maybe<RActivity> activity;
        std::vector<RSystemEntry> system;

        RECORD(RReport, activity, system)
    };

    using RSallyRaid = ControllerKunren::RSallyKunren;
};

}
