/*
 * Holds the reply for a fought battle and the one for scouting before a practice. Nothing is
 * calculated here: the battle arrives as a finished script, which a player of it follows through
 * the water battle, the turns with their attacks and hits, and then the result. Beside these stand
 * the changes to the sortie, with one Maybe for each special mode or event, so the reader has to
 * test which are present. Both sides are described by the same base, and swords are referred to by
 * serial id.
 */
#pragma once

#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Rows/RBattleSlot.h"
#include "Scripts/Records/Rows/RCostume.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerHanabi.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Records/Sorties/ControllerTreasure.h"

namespace Morvek {

// A whole battle, as the server computed it. It arrives encrypted.
struct BattleBattleApi {
    // Extends the common side with equipment. The enemy below uses the bare base, so code written
    // for both sides can't rely on equip.
    struct RPlayer : ControllerBattle::RPlayerBase {
        OrderedMap<int, REquip> equip;

        RECORD_OF(RPlayer, ControllerBattle::RPlayerBase, equip)
    };

    struct RBonusExpSkill {
        int trigger_serial_id = 0;
        int use_fatigue = 0;
        // A list, since one sword's skill can reach several; trigger_serial_id names the one that
        // set it off.
        std::vector<int> target_serial_ids;
        bool is_cutin_play = false;

        RECORD(RBonusExpSkill, trigger_serial_id, use_fatigue, target_serial_ids, is_cutin_play)
    };

    // One turn on land: any replenishments, then the attacks in the order in which they are to be
    // shown.
    struct RBattle {
        // In a Maybe within the turn, so most code paths must cope with a turn that brings nobody
        // new.
        struct RReplenishments {
            OrderedMap<int, ControllerBattle::RPlayerBase::RParty> party;
            OrderedMap<int, int> position;

            RECORD(RReplenishments, party, position)
        };

        // One attack with its outcome. It carries the lines of both sides, so the places are read
        // from here and need not be worked out from earlier attacks.
        struct RAttacks {
            // What one target suffers. An attack holds a list of these, so it can strike several
            // at once.
            struct RDef {
                // Splits a hit between the sword itself and its soldiers. Three soldier places are
                // given, while RResultSlot has four.
                struct RDamage {
                    int sword = 0;
                    int soldier1 = 0;
                    int soldier2 = 0;
                    int soldier3 = 0;

                    RECORD(RDamage, sword, soldier1, soldier2, soldier3)
                };

                int party_order = 0;
                int serial_id = 0;
                int cover_serial_id = 0;
                // Hits stay apart so that each can be shown; for the total, add them up. Hits of 3
                // and 4 on the sword cost it 7.
                std::vector<RDamage> damage; // one entry a hit
                int status = 0;
                int condition = 0;
                bool is_damage_effect = false;
                bool critical = false;
                int defense = 0;
                std::vector<int> serious;
                bool is_parry = false;

                RECORD(RDef, party_order, serial_id, cover_serial_id, damage, status, condition, is_damage_effect,
                       critical, defense, serious, is_parry)
            };

            using RSupport = RSupportSword;

            bool one_on_one = false; // a duel
            int atk = 0;             // who attacks
            // Check it against 0 before looking up a sword. The name ends in an underscore because
            // double is a keyword.
            int double_ = 0;         // the second attacker, 0 for none
            std::vector<RDef> def;
            OrderedMap<int, int> player; // by place in the line; -10: pushed out
            OrderedMap<int, int> enemy;
            int attacker_fatigue = 0;
            int attack_times = 0;
            bool is_companion = false;
            // Absent when nobody from another party joins in, so test it before reading the serial
            // id.
            Maybe<RSupport> support;
            bool is_skill = false;
            bool is_skill_attack_times_change = false;
            bool is_magnification_damage = false;
            bool is_stun_attack = false;
            int raid_ressurect_id = 0;
            bool raid_is_boss_attack = false;
            int raid_enemy_defeat_id = 0;
            int raid_slash_id = 0;

            RECORD(RAttacks, one_on_one, atk, double_, def, player, enemy, attacker_fatigue, attack_times, is_companion,
                   support, is_skill, is_skill_attack_times_change, is_magnification_damage, is_stun_attack,
                   raid_ressurect_id, raid_is_boss_attack, raid_enemy_defeat_id, raid_slash_id)
        };

        int turn_num = 0;
        Maybe<RReplenishments> replenishments;
        std::vector<RAttacks> attacks;
        std::vector<RInfoForSituation> info;

        RECORD(RBattle, turn_num, replenishments, attacks, info)
    };

    // The fight on water, with records of its own: damage and status come in separate maps for
    // each side instead of a list of single attacks.
    struct RWaterBattle {
        struct RTurn {
            // Uses the same damage record as the attacks on land, so code that adds up hits serves
            // both.
            struct RDefenceUnit {
                using RDefenceSoldier = RBattle::RAttacks::RDef::RDamage;

                int party_order = 0;
                int serial_id = 0;
                std::vector<RDefenceSoldier> def; // one entry a hit

                RECORD(RDefenceUnit, party_order, serial_id, def)
            };

            // Status is kept apart from the damage, so look in both maps for a unit: being in one
            // doesn't promise an entry in the other.
            struct RUnitStatus {
                int battle_status = 0;
                bool is_damage_effect = false;

                RECORD(RUnitStatus, battle_status, is_damage_effect)
            };

            // Three numbers, one for each soldier place of RDamage, sent for the enemy side alone.
            struct REnemyDrop {
                int soldier1 = 0;
                int soldier2 = 0;
                int soldier3 = 0;

                RECORD(REnemyDrop, soldier1, soldier2, soldier3)
            };

            OrderedMap<int, RDefenceUnit> player;
            OrderedMap<int, RDefenceUnit> enemy;
            OrderedMap<int, RUnitStatus> player_status;
            OrderedMap<int, RUnitStatus> enemy_status;
            OrderedMap<int, REnemyDrop> enemy_drop;
            bool is_cutin = false;

            RECORD(RTurn, player, enemy, player_status, enemy_status, enemy_drop, is_cutin)
        };

        std::vector<RTurn> turn;
        // These messages have a guide_flg to send back once seen; those of the turns on land and
        // of the whole reply are RInfoForSituation and have none.
        std::vector<RInfoForGuide> info;

        RECORD(RWaterBattle, turn, info)
    };

    // The outcome for both sides. The player's part also tells of levels and evolutions, which the
    // enemy's part lacks.
    struct RResult {
        // Inside RResult this hides the RPlayer that describes the side before the battle; the
        // field player below is of this type.
        struct RPlayer {
            struct RParty {
                using RSlot = RPlayerResultSlot;

                int party_no = 0;
                std::string party_name;
                OrderedMap<int, RSlot> slot;

                RECORD(RParty, party_no, party_name, slot)
            };

            int gauge = 0; // percent
            int life = 0;
            int life_max = 0;
            int soldier = 0;
            int soldier_max = 0;
            int retire = 0;
            // The gains at this level belong to the player; those of each sword are in the slots
            // of party.
            int get_exp = 0;
            bool is_level_up = false;
            int level_up_money = 0;
            int sword_exp = 0;
            int level = 0;
            int exp = 0;
            // Swords that changed their kind are listed here and those that grew in parameter_up.
            // Both are empty when there is nothing to tell.
            std::vector<REvolution> evolution;
            Maybe<RParty> party;
            std::vector<RParameterUp> parameter_up;

            RECORD(RPlayer, gauge, life, life_max, soldier, soldier_max, retire, get_exp, is_level_up, level_up_money,
                   sword_exp, level, exp, evolution, party, parameter_up)
        };

        struct REnemy {
            using RParty = REnemyResultParty;

            int gauge = 0; // percent
            int life = 0;
            int life_max = 0;
            int soldier = 0;
            int soldier_max = 0;
            int retire = 0;
            Maybe<RParty> party;

            RECORD(REnemy, gauge, life, life_max, soldier, soldier_max, retire, party)
        };

        BattleData::Rank rank {};
        int mvp = 0;
        int get_sword_id = 0; // 0: none dropped
        bool is_first_get_sword = false;
        bool is_new_sword = false;
        // May be absent altogether, which is not the same as an empty list; read it through Drops
        // to treat both alike.
        Maybe<std::vector<ControllerSally::RReward>> drop_reward;
        std::vector<ControllerSally::RReward> reward;
        Maybe<RPlayer> player;
        Maybe<REnemy> enemy;
        int event_reward_image_id = 0;

        // Spares callers the test for a missing list: they can loop at once, and zero times if
        // nothing dropped. The reference points into this result, so it must not outlive it.
        const std::vector<ControllerSally::RReward>& Drops() const
        {
            // Static because a reference to it is returned; a local vector would be gone when the
            // caller reads it. It is const and shared by all results without drops.
            static const std::vector<ControllerSally::RReward> NONE;
            return drop_reward ? *drop_reward : NONE;
        }

        RECORD(RResult, rank, mvp, get_sword_id, is_first_get_sword, is_new_sword, drop_reward, reward, player, enemy,
               event_reward_image_id)
    };

    // Ends of different scope have separate flags, so is_finish doesn't answer for
    // is_event_finish.
    struct RFinish {
        bool is_finish = false;
        int episode_id = 0;
        int field_id = 0;
        bool is_powerful = false; // the powerful enemy appears for the first time
        bool is_event_finish = false;
        bool play_movie = false;
        int square_category = 0;

        RECORD(RFinish, is_finish, episode_id, field_id, is_powerful, is_event_finish, play_movie, square_category)
    };

    struct RAllout {
        bool is_finish = false;
        int get_point = 0;
        int point_total = 0;
        int sword_bonus_point = 0;
        int equip_break_point = 0;
        bool is_usable_item = false;
        // Look at settle_up first: when it is present, the way onward has no meaning even if next
        // was sent.
        Maybe<ControllerBattle::RNext> next; // counts only without settle_up
        Maybe<ControllerAllout::RSettleUp> settle_up;
        Maybe<ControllerSally::RPartyResetItem> party_reset_item;
        OrderedMap<int, ControllerAllout::PartyChangeStatus> party; // by number

        RECORD(RAllout, is_finish, get_point, point_total, sword_bonus_point, equip_break_point, is_usable_item, next,
               settle_up, party_reset_item, party)
    };

    // Carries the moves and keys after the battle, with what the battle added set apart in bonus.
    struct RFreesearch {
        struct RBonus {
            int key_num = 0;
            int movement = 0;

            RECORD(RBonus, key_num, movement)
        };

        Maybe<RBonus> bonus;
        bool is_finish = false;
        int movement = 0;
        int key_num = 0;
        std::vector<int> next;
        Maybe<ControllerFreesearch::RSettleUp> settle_up;
        // Three cases: absent leaves the known squares, an empty list means that none can be
        // reached, and a filled one replaces them. Reading absent as empty would block the board.
        std::optional<std::vector<int>> reachable_square_ids; // absent: as before
        Maybe<ControllerSally::RCost> cost;

        RECORD(RFreesearch, bonus, is_finish, movement, key_num, next, settle_up, reachable_square_ids, cost)
    };

    // State of the card game after the battle: points, hands, the cards ahead and the board.
    struct RKoikoi {
        struct RAddCards {
            int card_id = 0;
            std::vector<int> bonus_card_ids;

            RECORD(RAddCards, card_id, bonus_card_ids)
        };

        int enemy_point = 0;
        int hand_point = 0;
        int add_point = 0;
        int point = 0;
        int banish_card_num = 0;
        Maybe<RAddCards> add_cards;
        OrderedMap<int, ControllerKoikoi::RCompleteHand> complete_hands;
        OrderedMap<int, int> hand_effects;
        OrderedMap<int, ControllerKoikoi::RHands> hands;
        OrderedMap<int, int> square;
        std::vector<int> next;
        OrderedMap<int, ControllerKoikoi::RNextCards> next_cards;
        // Links have a direction: 3 with {4, 5} leads from 3 to 4 and 5, but the way back needs
        // entries under 4 and 5.
        OrderedMap<int, std::vector<int>> map; // from each square the squares it leads to
        // When set, the player has to choose before settle_up can be expected.
        bool is_koikoi = false;                // true: go on or settle
        Maybe<ControllerKoikoi::RSettleUp> settle_up;

        RECORD(RKoikoi, enemy_point, hand_point, add_point, point, banish_card_num, add_cards, complete_hands,
               hand_effects, hands, square, next, next_cards, map, is_koikoi, settle_up)
    };

    using RTsukimi = ControllerSally::RTsukimi;

    // Board and beans after the battle, with a settlement type of its own that splits the beans by
    // source.
    struct RSetsubun {
        struct RSettleUp {
            int boss_bean_num = 0;
            int equip_bean_num = 0;

            RECORD(RSettleUp, boss_bean_num, equip_bean_num)
        };

        // The order of entries matters, since the random draw is known by being last; sorting the
        // map would mark another square.
        OrderedMap<int, int> square; // categories; the last entry was drawn at random
        std::vector<int> next;
        int get_bean_num = 0;
        Maybe<RSettleUp> settle_up;

        RECORD(RSetsubun, square, next, get_bean_num, settle_up)
    };

    struct RHanabi {
        int add_point = 0;
        int point = 0;
        int achieve_point = 0;
        // Absent while the event run goes on, so its presence is the sign to settle.
        Maybe<ControllerHanabi::RSettleUp> settle_up;

        RECORD(RHanabi, add_point, point, achieve_point, settle_up)
    };

    struct RKoban {
        bool is_boss_defeat = false;
        Maybe<ControllerSally::RCutinVoice> cutin_voice;
        // Tells the reader not to show the sword as already added to the store.
        bool is_reserve = false; // the floor's sword waits in the gift box

        RECORD(RKoban, is_boss_defeat, cutin_voice, is_reserve)
    };

    struct RExpansion {
        int boss_defeat_count = 0;

        RECORD(RExpansion, boss_defeat_count)
    };

    // The widest of the event parts, covering several kinds of map; which fields matter depends on
    // the map. It inherits an interface so that code for the tower defence can ask about it
    // without knowing this reply. Having virtual methods, it can't be filled by aggregate
    // initialisation.
    struct RResearch : ControllerResearchKofu::ITowerDefenseInterface {
        // Brings parties together with their swords, so that slots can be resolved from this part
        // alone.
        struct REntrySwordInfo {
            OrderedMap<int, RParty> party;
            OrderedMap<int, RSwordAndEquip> sword;

            RECORD(REntrySwordInfo, party, sword)
        };

        // Hides any settlement type of the same name outside; the field below is of this type.
        struct RSettleUp {
            using RewardData = ControllerSally::RPointRewardInSword;

            struct RBossDirection {
                std::vector<ControllerSally::RScene> scene;
                Maybe<ControllerResearch::RCutInVoice> cutin_voice;

                RECORD(RBossDirection, scene, cutin_voice)
            };

            std::vector<RewardData> reward;
            int grade = 0;
            // Read it bit by bit: 5 is 1 + 4, so items 0 and 2 are met and item 1 is not.
            int evaluation_item = 0; // bit i: item i is met
            OrderedMap<int, std::vector<int>> scene_id;
            Maybe<RBossDirection> boss_direction;

            RECORD(RSettleUp, reward, grade, evaluation_item, scene_id, boss_direction)
        };

        Maybe<ControllerResearch::RFieldEffect> field_effect;
        Maybe<RSettleUp> settle_up;
        OrderedMap<int, int> square;
        int respawn_progress_status = 0;
        bool is_interrupt = false;
        bool is_recovery = false;
        std::vector<int> next;
        std::vector<ControllerSally::RScene> scene;
        std::vector<int> scene_album;
        std::vector<RInfoForSituation> fox_info;
        Maybe<ControllerResearch::RCutInVoice> cutin_voice;
        int sword_break_count = 0;
        bool is_tower_defense = false;
        bool is_tower_defense_area = false;
        Maybe<ControllerResearchKofu::RTowerDefense> tower_defense;
        Maybe<ControllerResearchKofu::RSneak> sneak;
        Maybe<REntrySwordInfo> entry_sword_info;
        bool is_trap_enable = false;
        int view_sword_id = 0;
        bool is_reserve = false; // that sword waits in the gift box
        std::vector<ControllerResearchTosa::RTagEnemyMove> tag_enemy_move;
        Maybe<ControllerResearchTosa::RTagEnemyInfo> tag_enemy_info;
        OrderedMap<int, std::vector<int>> hints;
        OrderedMap<int, int> square_move_cost;
        int remain_mine_count = 0;
        int mine_status = 0;
        bool is_discovery_mine = false;
        bool is_discovery_hint = false;

        // Answers from the flag that was sent, not from whether tower_defense is present; test
        // that Maybe separately before reading it.
        bool IsTowerDefense() const override { return is_tower_defense; }
        bool IsTowerDefenseArea() const override { return is_tower_defense_area; }

        RECORD(RResearch, field_effect, settle_up, square, respawn_progress_status, is_interrupt, is_recovery, next,
               scene, scene_album, fox_info, cutin_voice, sword_break_count, is_tower_defense, is_tower_defense_area,
               tower_defense, sneak, entry_sword_info, is_trap_enable, view_sword_id, is_reserve, tag_enemy_move,
               tag_enemy_info, hints, square_move_cost, remain_mine_count, mine_status, is_discovery_mine,
               is_discovery_hint)
    };

    // What a battle changes on the boards of keys and lanterns. The rest is in `research`.
    struct RKumamoto {
        int active_square_status = 0;
        int lantern_status = 0;
        // A value of -1 differs from 0: with 0 keys are counted and none is held. Test for 0 or
        // more before showing a count.
        int key_possession_num = -1; // no keys are counted
        bool is_soon_lantern_status_down = false;
        bool is_medi_boss_defeat = false;

        RECORD(RKumamoto, active_square_status, lantern_status, key_possession_num, is_soon_lantern_status_down,
               is_medi_boss_defeat)
    };

    struct RGimmick {
        // Said apart from settle_up, so test that Maybe even when this is true.
        bool is_finish = false; // the hunt ends
        // The multiplication has already been done; applying point_up_rate to it again would count
        // the rise twice.
        int bonus = 0;          // orbs that the battle has won, by whatever multiplies them
        int point_up_rate = 0;
        Maybe<ControllerTreasure::RSettleUp> settle_up;

        RECORD(RGimmick, is_finish, bonus, point_up_rate, settle_up)
    };

    Maybe<RWaterBattle> water_battle;
    int image_id = 0;
    int weather_effect = 0;
    Maybe<RBonusExpSkill> bonus_exp_skill;
    Maybe<RPlayer> player;
    Maybe<ControllerBattle::RPlayerBase> enemy;
    // One entry a turn on land. Take the number of the turn from turn_num, not from the index.
    std::vector<RBattle> battle;
    Maybe<RResult> result;
    Maybe<RFinish> finish;
    int secretary_hp = 0;
    int secretary_hp_max = 0;
    OrderedMap<int, RCostume> costume;
    std::string battle_voice;
    std::vector<RInfoForSituation> info;
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;
    Maybe<RAllout> allout;
    Maybe<RGimmick> gimmick;
    Maybe<RFreesearch> freesearch;
    Maybe<RKoikoi> koikoi;
    Maybe<RTsukimi> tsukimi;
    Maybe<RSetsubun> setsubun;
    Maybe<RHanabi> hanabi;
    Maybe<RKoban> koban;
    Maybe<RExpansion> expansion;
    Maybe<RResearch> research;
    // To be read together with research, as neither alone describes the state of such a board.
    Maybe<RKumamoto> kumamoto;
    int tutorial = 0;
    Maybe<RGuide> guide;

    RECORD(BattleBattleApi, water_battle, image_id, weather_effect, bonus_exp_skill, player, enemy, battle, result,
           finish, secretary_hp, secretary_hp_max, costume, battle_voice, info, scene, scene_album, allout, gimmick,
           freesearch, koikoi, tsukimi, setsubun, hanabi, koban, expansion, research, kumamoto, tutorial, guide)
};

// /battle/practicescout
struct BattlePracticeScoutApi {
    // Starts at 0, so a record that was never filled reads like a scouting that failed.
    int formation_id = 0; // 0: not found out
    std::vector<int> enemy;
    int time = 0;
    int situation = 0;

    RECORD(BattlePracticeScoutApi, formation_id, enemy, time, situation)
};

}
