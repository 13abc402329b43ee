/*
 * Declares the records that an event's settings are read into, as a family of plain structs. What
 * all events share lies in AbstractSettingsColumn, what those with a point counter share in a
 * child of it, and what the surveys share in a child of that one; each kind of event then adds its
 * own fields. Code that needs only the shared part can read the column as the parent, and code
 * that needs more has to know the event's type and choose its record. The member names are the
 * keys of the JSON, which is why they are written unlike other members.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/MasterData/DefenseLineStatus.h"

namespace Morvek {

// Outside the class, since an optional can't be made of a record whose enclosing class is still open.
struct BonusStageParam {
    std::string name;
    std::string battle_name;
    int result_image_id = 0;
    int gauge_max = 0; // from which gauge on the stage is open
    std::string bonus_item_name;
    std::string bonus_point_telop;
    OrderedMap<int, int> gauge_costs;

    // Each record lists its members a second time for the reader, so a new member has to be added
    // here as well as above.
    RECORD(BonusStageParam, name, battle_name, result_image_id, gauge_max, bonus_item_name, bonus_point_telop,
           gauge_costs)
};

// What each kind of event is tuned by: the records for the Settings column of EventMaster, one for each event type that
// has any. Keys that a record doesn't know are skipped, so a record can be read as any of its parents.
// They are named through their table: EventMasterTable::SettingsColumnForKoban.
struct EventSettings {
    struct RewardViewParam {
        std::string title;
        std::string counter; // what is counted
        std::string unit;
        // With "{0} pt" and 500 points the player would see "500 pt".
        std::string modifier; // "{0}" stands for the player's points
        std::string special_item_unit;

        RECORD(RewardViewParam, title, counter, unit, modifier, special_item_unit)
    };

    // The records that use these texts each hold them as a member of their own instead of
    // inheriting them. Edo and Raid have none, so they can't be reached through a parent record.
    struct RewardMessageFormatsParam {
        std::string point, layer, stage, grade, temporary;

        RECORD(RewardMessageFormatsParam, point, layer, stage, grade, temporary)
    };

    // The root of the family. In spite of its name it can be created, and reading any event's
    // column as this record gives the two shared members. It has no virtual functions, so a
    // reference to it doesn't tell which kind of event it came from.
    struct AbstractSettingsColumn {
        RewardViewParam reward_view;
        std::string money_recovery_time; // when the cost of a pass recovers; empty where there is none

        RECORD(AbstractSettingsColumn, reward_view, money_recovery_time)
    };

    struct PointParam {
        int id = 0; // of the point counter
        std::string name;
        std::string unit;

        RECORD(PointParam, id, name, unit)
    };

    // The parent of the records for Treasure, Rentaisen, Hanabi, Koikoi and the surveys. Koban,
    // Edo, Kunren and Raid derive from the root directly, so they have no point counter to ask
    // for.
    struct AbstractSettingsColumnForPointEvent : AbstractSettingsColumn {
        PointParam point;

        RECORD_OF(AbstractSettingsColumnForPointEvent, AbstractSettingsColumn, point)
    };

    struct SettingsColumnForEdo : AbstractSettingsColumn {
        // The shop list isn't part of a common parent: each kind with shops declares its own, and
        // Koban and Hanabi have none. Code for several kinds of event has to go through the record
        // of each.
        std::vector<int> shop_list;

        RECORD_OF(SettingsColumnForEdo, AbstractSettingsColumn, shop_list)
    };

    struct SettingsColumnForTreasure : AbstractSettingsColumnForPointEvent {
        RewardMessageFormatsParam reward_message_formats;
        std::vector<int> shop_list;

        RECORD_OF(SettingsColumnForTreasure, AbstractSettingsColumnForPointEvent, reward_message_formats, shop_list)
    };

    struct SettingsColumnForKoban : AbstractSettingsColumn {
        RewardMessageFormatsParam reward_message_formats;
        bool is_campaign = false; // more coins than usual

        RECORD_OF(SettingsColumnForKoban, AbstractSettingsColumn, reward_message_formats, is_campaign)
    };

    struct SettingsColumnRentaisen : AbstractSettingsColumnForPointEvent {
        struct FieldInfoParam {
            int thumbnail_index = 0;
            int image_id = 0;

            RECORD(FieldInfoParam, thumbnail_index, image_id)
        };

        RewardMessageFormatsParam reward_message_formats;
        // The Rentaisen row in EventConst.cpp has the look OfSeason, so some of the event's
        // pictures change with what is set here.
        int season_type = 0;
        int result_image_id = 0;
        std::vector<int> shop_list;
        std::string bonus_sword_telop;
        // Optional, so that an event without a bonus stage differs from one whose stage has only
        // zeros. Look whether it is there before using it.
        std::optional<BonusStageParam> bonus_stage;
        std::vector<int> bill_list;
        OrderedMap<int, FieldInfoParam> rentaisen_field_infos; // by field

        RECORD_OF(SettingsColumnRentaisen, AbstractSettingsColumnForPointEvent, reward_message_formats, season_type,
                  result_image_id, shop_list, bonus_sword_telop, bonus_stage, bill_list, rentaisen_field_infos)
    };

    struct SettingsColumnForHanabi : AbstractSettingsColumnForPointEvent {
        RewardMessageFormatsParam reward_message_formats;
        // The order is a rule for the data: nothing here sorts the list or checks it.
        std::vector<int> target_points; // ascending

        RECORD_OF(SettingsColumnForHanabi, AbstractSettingsColumnForPointEvent, reward_message_formats, target_points)
    };

    // The common part of the five surveys, those with the course Survey in EventConst.cpp. Each of
    // them can be read as this record when only these members are needed.
    struct SettingsColumnForResearchBase : AbstractSettingsColumnForPointEvent {
        struct MaxCloudEffectParam {
            int big = 0;
            int small = 0;

            RECORD(MaxCloudEffectParam, big, small)
        };

        // The keys stay plain numbers here, unlike those of the raid, which ProgressStatus turns
        // into an enum.
        OrderedMap<int, std::string> progress_status; // names
        int event_scene_sheet_id = 0;
        MaxCloudEffectParam max_cloud_effect;
        std::vector<int> shop_list;
        // A field can have several swords, so the value is a list even where it names just one.
        OrderedMap<int, std::vector<int>> restrict_sword_ids; // by field

        RECORD_OF(SettingsColumnForResearchBase, AbstractSettingsColumnForPointEvent, progress_status,
                  event_scene_sheet_id, max_cloud_effect, shop_list, restrict_sword_ids)
    };

    struct SettingsColumnForJurakudai : SettingsColumnForResearchBase {
        int clear_scene_id = 0;
        RewardMessageFormatsParam reward_message_formats;

        RECORD_OF(SettingsColumnForJurakudai, SettingsColumnForResearchBase, clear_scene_id, reward_message_formats)
    };

    // Here the temporary sword is a single record, and add_sword_id stands beside it in the
    // column. TempoEdo has a map of such records, each with its own add_sword_id, so code for one
    // doesn't fit the other.
    struct SettingsColumnForTosa : SettingsColumnForResearchBase {
        struct TemporaryParam {
            int sword_id = 0;
            int exp = 0;
            int add_square_id = 0;

            RECORD(TemporaryParam, sword_id, exp, add_square_id)
        };
        struct ResetPopupTextBeforeParam {
            std::string main;
            std::string sub;

            RECORD(ResetPopupTextBeforeParam, main, sub)
        };
        using ResetPopupTexAfterParam = ResetPopupTextBeforeParam;

        int view_sword_id = 0;
        int tag_bgm_id = 0;
        TemporaryParam temporary;
        int add_sword_id = 0;
        int clear_scene_id = 0;
        std::string tag_enemy_name;
        RewardMessageFormatsParam reward_message_formats;
        // This text and the next have the same type under two names, so the compiler won't notice
        // if they are swapped.
        ResetPopupTextBeforeParam reset_popup_text_before;
        ResetPopupTexAfterParam reset_popup_text_after;

        RECORD_OF(SettingsColumnForTosa, SettingsColumnForResearchBase, view_sword_id, tag_bgm_id, temporary,
                  add_sword_id, clear_scene_id, tag_enemy_name, reward_message_formats, reset_popup_text_before,
                  reset_popup_text_after)
    };

    struct SettingsColumnForTempoEdo : SettingsColumnForResearchBase {
        struct TemporariesParam {
            int sword_id = 0;
            int exp = 0;
            int add_square_id = 0;
            int add_sword_id = 0;

            RECORD(TemporariesParam, sword_id, exp, add_square_id, add_sword_id)
        };

        OrderedMap<int, int> progress_bgm_id; // by progress status
        int last_bgm_id = 0;
        // Several can stand side by side, each under a number of its own, where Tosa has room for
        // one.
        OrderedMap<int, TemporariesParam> temporaries;
        RewardMessageFormatsParam reward_message_formats;

        RECORD_OF(SettingsColumnForTempoEdo, SettingsColumnForResearchBase, progress_bgm_id, last_bgm_id, temporaries,
                  reward_message_formats)
    };

    struct SettingsColumnForKumamoto : SettingsColumnForResearchBase {
        OrderedMap<int, int> progress_bgm_id;
        // To know the squares of a level, gather the lists of the lower levels too: with {1: [4,
        // 5], 2: [9]}, level 2 has 4, 5 and 9.
        OrderedMap<int, std::vector<int>> active_squares; // what each level adds
        int last_bgm_id = 0;
        int first_bgm_id = 0;
        int map_change_bgm_id = 0;
        // Lantern status 1 is looked up under key 0, and a value of 150 there means 1.5.
        OrderedMap<int, int> lantern_area; // in hundredths, by lantern status less one
        RewardMessageFormatsParam reward_message_formats;

        RECORD_OF(SettingsColumnForKumamoto, SettingsColumnForResearchBase, progress_bgm_id, active_squares,
                  last_bgm_id, first_bgm_id, map_change_bgm_id, lantern_area, reward_message_formats)
    };

    struct SettingsColumnForKofu : SettingsColumnForResearchBase {
        // All three are texts, though their names sound like counts, so they can't be calculated
        // with as they are.
        struct TowerDefenseParam {
            std::string until_enemy_turn;
            std::string max_defeat_count;
            std::string init_enemy_count;

            RECORD(TowerDefenseParam, until_enemy_turn, max_defeat_count, init_enemy_count)
        };

        OrderedMap<int, int> progress_bgm_id;
        int last_bgm_id = 0;
        RewardMessageFormatsParam reward_message_formats;
        int clear_scene_id = 0;
        TowerDefenseParam tower_defense;

        RECORD_OF(SettingsColumnForKofu, SettingsColumnForResearchBase, progress_bgm_id, last_bgm_id,
                  reward_message_formats, clear_scene_id, tower_defense)
    };

    struct SettingsColumnForKoikoi : AbstractSettingsColumnForPointEvent {
        RewardMessageFormatsParam reward_message_formats;
        std::vector<int> shop_list;
        int max_koikoi_count = 0; // how often one can go on

        RECORD_OF(SettingsColumnForKoikoi, AbstractSettingsColumnForPointEvent, reward_message_formats, shop_list,
                  max_koikoi_count)
    };

    struct SettingsColumnForKunren : AbstractSettingsColumn {
        RewardMessageFormatsParam reward_message_formats;
        std::vector<int> shop_list;
        int support_item_id = 0;
        // The Kunren row in EventConst.cpp has the look OfTerm, so a wrong number here leads to
        // the wrong pictures.
        int term = 0; // also a folder of the event's assets

        RECORD_OF(SettingsColumnForKunren, AbstractSettingsColumn, reward_message_formats, shop_list, support_item_id,
                  term)
    };

    struct SettingsColumnForRaid : AbstractSettingsColumn {
        struct EnemyData {
            std::string name;
            std::string difficulty;
            std::string icon; // the id of the sword that is shown

            RECORD(EnemyData, name, difficulty, icon)
        };
        // The field and the layer lie inside the entry and not in a key, so a party is found by
        // searching the list for both.
        struct DefenseLineEnemyPartyInfo {
            int field_id = 0;
            int layer_id = 0;
            OrderedMap<int, EnemyData> enemies;

            RECORD(DefenseLineEnemyPartyInfo, field_id, layer_id, enemies)
        };

        std::vector<DefenseLineEnemyPartyInfo> enemy_party_info;
        std::vector<int> shop_list;
        int support_item_id = 0;
        // Keyed by the number as the JSON has it; ask ProgressStatus for the names by enum.
        OrderedMap<int, std::string> progress_status;

        // Builds a new map on each call, so keep the result when asking for several names.
        std::map<DefenseLineStatus, std::string> ProgressStatus() const;

        RECORD_OF(SettingsColumnForRaid, AbstractSettingsColumn, enemy_party_info, shop_list, support_item_id,
                  progress_status)
    };
};

}
