/*
 * Describes the replies to the requests around a sortie: the list of maps, departure, the start on
 * the map, the way home, refilling the cost, dropped swords, and scenes to look at again. SallyApi
 * is the largest; it extends AbstractSwordStoreApi, keeps the ordinary maps in lists, and puts the
 * running event and the parallel past in Maybe parts with state of their own. Nearly everything is
 * plain data that others read. The exceptions are two kinds of lookup, by map in SallyApi and by
 * kind of drop in SallyDropSwordApi, and what they hand out belongs to the record searched.
 */
#pragma once

#include "Engine/Core/Ranges.h"
#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerRaid.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// /sally
struct SallyApi : AbstractSwordStoreApi {
    struct REpisode {
        int episode_id = 0;
        int field_id = 0;
        bool is_clear = false;

        RECORD(REpisode, episode_id, field_id, is_clear)
    };

    // Has no flag such as is_clear in REpisode: an entry says something just by being in the list,
    // so OfField with a null test is enough to ask about a map.
    struct RPowerful {
        int episode_id = 0;
        int field_id = 0;

        RECORD(RPowerful, episode_id, field_id)
    };

    struct RRewardList {
        int episode_id = 0;
        int field_id = 0;
        int item_type = 0;
        int item_id = 0;

        RECORD(RRewardList, episode_id, field_id, item_type, item_id)
    };

    struct RFieldCondition {
        int episode_id = 0;
        int field_id = 0;
        std::vector<int> time;
        std::vector<int> location;
        std::vector<int> weather;
        std::vector<int> horse;

        RECORD(RFieldCondition, episode_id, field_id, time, location, weather, horse)
    };

    // Uses the same REpisode and RFieldCondition as the outer reply but has its own lists of them.
    // OfField can search either, so the caller must pass the lists of this part when it asks about
    // one of these maps; the outer lists would give the answer for ordinary maps.
    struct RParallelPast {
        bool can_free_sally = false; // the next sortie costs no lantern
        std::vector<REpisode> episode;
        Maybe<ControllerSally::RCost> cost;
        std::vector<RFieldCondition> field_condition;
        int exp_rate = 0;
        std::vector<ControllerSally::RScene> scene;
        OrderedMap<int, RItem> piece_item;
        int mission_id = 0;

        RECORD(RParallelPast, can_free_sally, episode, cost, field_condition, exp_rate, scene, piece_item, mission_id)
    };

    // State of the running event. The parts from setsubun to koban are each held in a Maybe, so a
    // reader has to test the part it wants before using it. Being absent is a normal state for
    // them and not an error.
    struct REvent {
        struct RField {
            int field_id = 0;
            bool is_finish = false;
            int layer_num = 0;

            RECORD(RField, field_id, is_finish, layer_num)
        };

        struct RBoxes {
            struct ROpen {
                int item_type = 0;
                int item_id = 0;
                int num = 0;

                RECORD(ROpen, item_type, item_id, num)
            };

            int boxes_id = 0;
            Maybe<ROpen> open;

            RECORD(RBoxes, boxes_id, open)
        };

        struct RSelectLayer {
            int select_min = 0;
            int select_max = 0;
            int max = 0;
            int before_select_num = 0; // chosen last time

            RECORD(RSelectLayer, select_min, select_max, max, before_select_num)
        };

        struct RCollectionItem {
            int num = 0;
            int max = 0;

            RECORD(RCollectionItem, num, max)
        };

        struct RSetsubun {
            int sword_break_count = 0;
            int equip_break_count = 0;

            RECORD(RSetsubun, sword_break_count, equip_break_count)
        };

        struct RResearch {
            int progress_status = 0;
            int sword_break_count = 0;
            int reset_status = 0;

            RECORD(RResearch, progress_status, sword_break_count, reset_status)
        };

        struct RAllout {
            struct RModeChangeField {
                int ran_field_id = 0;
                bool is_appear = false;

                RECORD(RModeChangeField, ran_field_id, is_appear)
            };

            int gauge = 0; // full: the bonus stage is open
            OrderedMap<int, RModeChangeField> mode_change_field;
            std::vector<int> possession_item;

            RECORD(RAllout, gauge, mode_change_field, possession_item)
        };

        struct RRaid {
            OrderedMap<int, ControllerRaid::RField> field;
            // The braces give the time a defined first value, so a record that never receives one
            // can still be read or compared.
            TimeOfDay time {};

            RECORD(RRaid, field, time)
        };

        struct RExpansion {
            struct RFieldItem {
                int item_type = 0;
                int item_id = 0;
                bool is_obtained = false;

                RECORD(RFieldItem, item_type, item_id, is_obtained)
            };

            OrderedMap<int, int> boss_defeat_count;
            // Each key holds a whole list, because several items can stand under one key. Whether
            // an item was obtained is kept for each of them singly, not for the key.
            OrderedMap<int, std::vector<RFieldItem>> onetime_item_status;

            RECORD(RExpansion, boss_defeat_count, onetime_item_status)
        };

        struct RHanabi {
            int replace_status = 0;
            std::vector<int> possession_item;

            RECORD(RHanabi, replace_status, possession_item)
        };

        struct RKoban {
            std::vector<int> possession_item;

            RECORD(RKoban, possession_item)
        };

        int now_field = 0;
        // The position of an entry carries meaning here, so copies and merges must keep the order
        // of the map.
        OrderedMap<int, RField> field; // the first entry gives the layer
        Maybe<ControllerSally::RCost> cost;
        Maybe<RBoxes> boxes;
        OrderedMap<int, RSelectLayer> select_layer; // by field
        OrderedMap<int, int> instrument;            // by item
        OrderedMap<int, RCollectionItem> collection_item;
        Maybe<RSetsubun> setsubun;
        Maybe<RResearch> research;
        Maybe<RAllout> allout;
        Maybe<RRaid> raid;
        Maybe<RExpansion> expansion;
        Maybe<RHanabi> hanabi;
        Maybe<RKoban> koban;
        OrderedMap<int, int> purchase_limit; // by item
        OrderedMap<int, int> point;          // by point item
        std::vector<RInfoForGuide> info;
        // An empty list and an absent one differ. Empty is an answer and bars no sword, while
        // absent leaves the question to the settings; don't fold the two into one test.
        Maybe<std::vector<int>> restrict_sword; // swords that may not join a survey; without it, its settings tell

        RECORD(REvent, now_field, field, cost, boxes, select_layer, instrument, collection_item, setsubun, research,
               allout, raid, expansion, hanabi, koban, purchase_limit, point, info, restrict_sword)
    };

    // Adds nothing to RRewardList and so has no RECORD of its own. It inherits both ids of the
    // map, which is all that OfField needs.
    struct RSeasonRewardList : RRewardList { };

    // What the list says of that map; none for a map that it doesn't name.
    template<class T>
    static const T* OfField(const std::vector<T>& inList, int inEpisodeId, int inFieldId)
    {
        // Both ids have to match, since either one alone can occur in several entries: asked for
        // episode 2 and field 3, it passes over 1/3 and 2/4. Any record type with these two ids
        // will do as T. The result refers to an entry of the list given, so test it for null and
        // don't keep it after that list has changed or gone, and don't pass a temporary list.
        return FindIf(inList, [&](const T& one) { return one.episode_id == inEpisodeId && one.field_id == inFieldId; });
    }

    OrderedMap<int, RPreset> preset;
    std::vector<REpisode> episode; // with what is cleared
    std::vector<RPowerful> powerful;
    Maybe<RCurrencySimple> currency;
    std::vector<RSeasonRewardList> season_reward_list;
    bool is_auto_fatigue_recover = false;
    std::vector<RFieldCondition> field_condition;
    int mission = 0; // number of missions
    int forge = 0;
    Maybe<REvent> event; // none runs when absent
    Maybe<RGuide> guide;
    Maybe<RParallelPast> parallel_past;

    // The base is named ahead of the fields, and only the fields declared in this struct follow;
    // those of AbstractSwordStoreApi aren't repeated.
    RECORD_OF(SallyApi, AbstractSwordStoreApi, preset, episode, powerful, currency, season_reward_list,
              is_auto_fatigue_recover, field_condition, mission, forge, event, guide, parallel_past)
};

// /sally/sally
struct SallySallyApi {
    bool is_auto_fatigue_recover = false;

    RECORD(SallySallyApi, is_auto_fatigue_recover)
};

// /sally/startup
struct SallyStartupApi {
    std::vector<int> history; // squares visited, in order
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;
    std::vector<RInfoForSituation> info;
    int layer_num = 0;
    Maybe<RGuide> guide;

    RECORD(SallyStartupApi, history, scene, scene_album, info, layer_num, guide)
};

// /sally/homereturn
struct SallyHomereturnApi {
    std::vector<RInfoForSituation> info;

    RECORD(SallyHomereturnApi, info)
};

// /sally/recovercost and /sally/parallelpastrecovercost
struct SallyRecoverCostApi {
    struct RResult {
        // An unscoped enum inside a struct, so its values are written RResult::Recovered and
        // compare with the plain int in result without a cast. Recovered is 0 and Succsess is 1,
        // both given by position: putting a new value in front would shift them. As result starts
        // at 0, a record that was never filled reads as Recovered.
        enum : int { Recovered, Succsess };
    };

    int result = 0; // see RResult
    bool can_free_sally = false;
    Maybe<ControllerSally::RCurrency> currency;
    Maybe<ControllerSally::RCost> cost;

    RECORD(SallyRecoverCostApi, result, can_free_sally, currency, cost)
};

// /sally/dropsword
struct SallyDropSwordApi {
    struct RSword {
        int sword_id = 0;
        bool is_possession = false;
        bool is_forge = false;

        RECORD(RSword, sword_id, is_possession, is_forge)
    };

    // The keys are texts, and the getters below ask for "boss", "normal" and "powerful" in exactly
    // this spelling. A list under another key is reached by passing that key to getRSwordList.
    OrderedMap<std::string, std::vector<RSword>> drop_sword;

    const std::vector<RSword>& Boss() const { return getRSwordList("boss"); }
    const std::vector<RSword>& Normal() const { return getRSwordList("normal"); }
    const std::vector<RSword>& Powerful() const { return getRSwordList("powerful"); }
    // Returns the list stored under the kind, or an empty one when the key is missing, so callers
    // can loop over the result without a null test. If drop_sword holds just "boss", Normal()
    // gives an empty list; a missing kind and a kind without swords thus look alike. A list that
    // was found belongs to this record and must not be used after the record is gone.
    const std::vector<RSword>& getRSwordList(std::string_view inKind) const
    {
        // It has to be static because the method returns a reference: an ordinary local would be
        // destroyed on return. All records share this one list, which is harmless as it is const
        // and stays empty.
        static const std::vector<RSword> s_none;
        const std::vector<RSword>* swords = drop_sword.Find(inKind);
        return swords ? *swords : s_none;
    }

    RECORD(SallyDropSwordApi, drop_sword)
};

// /sally/memory
struct SallyMemoryApi {
    std::vector<int> scene;

    RECORD(SallyMemoryApi, scene)
};

// /story/sally
struct StorySallyApi {
    struct RStory {
        int story_id = 0;
        int scene = 0;
        // Who fights in the scene: by serial id, and the parties by number.
        OrderedMap<int, RSwordAndEquip> sword;
        // Each story brings its own swords, equipment and parties, so look up an id in the maps of
        // the story it came from, not in those of a neighbour in the list.
        OrderedMap<int, REquip> equip;
        OrderedMap<int, RParty> party;

        RECORD(RStory, story_id, scene, sword, equip, party)
    };

    std::vector<RStory> story;

    RECORD(StorySallyApi, story)
};

}
