/*
 * One reply supplies the whole home screen: parties, resources and news, then blocks for events,
 * stories, raids, furniture and work in progress. A block that may be missing is a Maybe or a
 * container, so code has to test for presence or emptiness before it draws. The nested types come
 * first because the fields at the end are built from them, and REvent::RInfo serves the event, the
 * stories and the raid alike. The duty appears twice, in full at the top level and in short inside
 * RSituation.
 */
#pragma once

#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RNews.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// /home/index
struct HomeIndexApi {
    // Has to stay above RStory and RRaid, which use its RInfo.
    struct REvent {
        struct RInfo {
            int event_id = 0;
            int type = 0;
            int situation = 0;
            std::vector<std::string> file_name;
            int guide_flg = 0;

            RECORD(RInfo, event_id, type, situation, file_name, guide_flg)
        };

        struct RReward {
            // While event 12 runs, no value stands for 12, a 7 for event 7, and 0 for an event
            // that cannot be named. Test for a value first, since value_or(0) would turn the
            // running event into an unknown one.
            std::optional<int> event_id; // in which the sword was earned. None: the running one; 0: not known
            int get_sword_id = 0;
            bool is_first_get_sword = false;
            bool is_new_sword = false;

            RECORD(RReward, event_id, get_sword_id, is_first_get_sword, is_new_sword)
        };

        Maybe<RReward> reward;
        // The reply has a second list of this type at its top level; this one belongs to the
        // event.
        std::vector<ControllerSally::RScene> scene;
        std::vector<RInfo> info;
        bool special_clear_flag = false;

        RECORD(REvent, reward, scene, info, special_clear_flag)
    };

    struct REventReserve {
        struct RProgress {
            // Independent of checked: cleared true with checked false is a success that the player
            // has not seen yet.
            bool cleared = false;
            bool checked = false; // seen by the player

            RECORD(RProgress, cleared, checked)
        };

        std::string title;
        std::string banner;
        int event_id = 0;
        bool force_display = false; // even when the player chose not to see it again
        bool login_display = false;
        std::string image_url;
        OrderedMap<int, RProgress> progress;
        int button_type = 0;
        std::string button_text;

        RECORD(REventReserve, title, banner, event_id, force_display, login_display, image_url, progress, button_type,
               button_text)
    };

    // Has a login_display like REventReserve but no force_display, so nothing in it overrides a
    // player's wish not to see it again.
    struct REventSerialCode {
        int event_id = 0;
        std::string banner;
        std::string image_url;
        bool login_display = false;
        std::string url;

        RECORD(REventSerialCode, event_id, banner, image_url, login_display, url)
    };

    struct RFurnitureEffect {
        struct RSpringFurniture {
            // Nothing here orders the two bounds, so min not above max is a precondition on the
            // data.
            struct RSeWaitTime {
                int min = 0;
                int max = 0;

                RECORD(RSeWaitTime, min, max)
            };

            Maybe<RSeWaitTime> se_wait_time;
            // The entries carry no id, so their position is what tells them apart; sorting the
            // list would lose that.
            std::vector<int> se_weight;

            RECORD(RSpringFurniture, se_wait_time, se_weight)
        };

        Maybe<ControllerHome::RThrowBean> throw_bean;
        Maybe<RSpringFurniture> spring_furniture;
        int category = 0;
        Maybe<ControllerHome::RTanabata> tanabata;

        RECORD(RFurnitureEffect, throw_bean, spring_furniture, category, tanabata)
    };

    struct RMiniBanner {
        struct RBanner {
            int mini_banner_id = 0; // a row of MiniBannerMaster

            RECORD(RBanner, mini_banner_id)
        };

        std::vector<RBanner> banner;
        // Applies to the list as a whole; a single banner has no such flag.
        bool force_display = false;

        RECORD(RMiniBanner, banner, force_display)
    };

    struct ROrientationUpdatedAt {
        std::string event;

        RECORD(ROrientationUpdatedAt, event)
    };

    struct RServiceAnnounce {
        std::string banner;
        bool login_display = false;

        RECORD(RServiceAnnounce, banner, login_display)
    };

    // Has the same two fields as AbstractMissionRewardApi::RBadgeCount but is a separate type, so
    // values pass between them field by field.
    struct RBadgeCount {
        int mission_achieved = 0;
        int receive_box = 0;

        RECORD(RBadgeCount, mission_achieved, receive_box)
    };

    // A short state of conquests, repairs, duty and forges. The end times are text and need
    // converting before they can be compared with a clock.
    struct RSituation {
        struct RConquest {
            int field_id = 0;
            std::string finished_at;

            RECORD(RConquest, field_id, finished_at)
        };

        struct RRepair {
            int status = 0;
            int sword_id = 0;
            int sword_serial_id = 0;
            std::string finished_at;

            RECORD(RRepair, status, sword_id, sword_serial_id, finished_at)
        };

        struct RForge {
            int status = 0;
            std::string finished_at;

            RECORD(RForge, status, finished_at)
        };

        // Three pairs of sword ids, where 0 is the default of a place not filled. It is not the
        // type of the top-level duty, which is DutyApi::RDuty and also has the type and the items.
        struct RDuty {
            int horse_sword_id1 = 0;
            int horse_sword_id2 = 0;
            int field_sword_id1 = 0;
            int field_sword_id2 = 0;
            int bout_sword_id1 = 0;
            int bout_sword_id2 = 0;
            std::string finished_at;

            RECORD(RDuty, horse_sword_id1, horse_sword_id2, field_sword_id1, field_sword_id2, bout_sword_id1,
                   bout_sword_id2, finished_at)
        };

        OrderedMap<int, RConquest> conquest;
        OrderedMap<int, RRepair> repair;
        Maybe<RDuty> duty;
        OrderedMap<int, RForge> forge;

        RECORD(RSituation, conquest, repair, duty, forge)
    };

    struct RStory {
        struct RDigest {
            int story_id = 0;
            int type = 0;
            std::vector<RInfoForGuide> fox;

            RECORD(RDigest, story_id, type, fox)
        };

        struct RSelect {
            int sword_id = 0;
            int scene_id = 0;

            RECORD(RSelect, sword_id, scene_id)
        };

        int story_id = 0;
        Maybe<REvent::RInfo> info;
        int scene = 0;
        // The position in the vector carries the meaning: under one category, index 0 is the
        // normal version and index 1 the trained one. Keep the order, and check the size before
        // taking index 1, as a vector may be shorter.
        OrderedMap<int, std::vector<RSelect>> select; // by scene category: the normal version, then the trained one
        int first_sword_id = 0;
        std::vector<RDigest> digest;
        bool is_reserve_reward = false;
        std::string fox_bg_image;

        RECORD(RStory, story_id, info, scene, select, first_sword_id, digest, is_reserve_reward, fox_bg_image)
    };

    struct RRaid {
        // The default 0 is none of the three battles.
        int force_battle_status = 0; // 1 raid, 2 rescue, 3 last boss
        bool is_selkaran_lock = false;
        int select_sword_id = 0; // 0: none chosen
        Maybe<REvent::RInfo> info;

        RECORD(RRaid, force_battle_status, is_selkaran_lock, select_sword_id, info)
    };

    struct RParallelPast {
        int mission_id = 0;
        bool is_play_scene = false; // true: the mission goes on

        RECORD(RParallelPast, mission_id, is_play_scene)
    };

    // The block can be absent, and is_open can be false when it is present, so both have to be
    // tested. RArtifact below works the same way.
    struct RTrade {
        bool is_open = false;

        RECORD(RTrade, is_open)
    };

    // Not the RArtifact of TutorialUpdateParallelPastApi, which describes an artifact itself.
    struct RArtifact {
        bool is_open = false;

        RECORD(RArtifact, is_open)
    };

    OrderedMap<int, RParty> party;
    // Qualified because the only RDuty nested in this reply is the short one inside RSituation.
    Maybe<DutyApi::RDuty> duty;
    Maybe<RResource> resource;
    std::vector<RNews> news;
    std::vector<RNews> advance_news;
    Maybe<REvent> event; // none runs when absent
    std::vector<REventReserve> event_reserve;
    std::vector<REventSerialCode> event_serialcode;
    Maybe<RFurnitureEffect> furniture_effect;
    bool is_auto_fatigue_recover = false;
    Maybe<RMiniBanner> mini_banner;
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album; // story scenes opened
    bool cooperation_cp_flg = false;
    Maybe<ControllerHome::RNoticeUpdatedAt> notice_updated_at;
    Maybe<ROrientationUpdatedAt> orientation_updated_at;
    // Optional, so that a reply naming no music can be told from one that sends 0.
    std::optional<int> bgm_no;
    std::vector<RStory> story;
    Maybe<RRaid> raid;
    Maybe<RGuide> guide; // 42: the parallel-past tutorial
    Maybe<RBadgeCount> badge_count;
    Maybe<RSituation> situation;
    Maybe<RTrade> trade;
    Maybe<RArtifact> artifact;
    Maybe<RParallelPast> parallel_past;
    Maybe<RServiceAnnounce> service_announce;
    bool is_new_year_effect = false;
    int secretary_hp = 0; // his repair may have ended meanwhile
    // Stays 0 when not sent, so test it before dividing secretary_hp by it for a bar.
    int secretary_hp_max = 0;

    // A missing map or vector would look the same as an empty one, so these two are named here.
    // advance_news is not listed although it has the same type as news. The strings have to follow
    // a rename of the fields by hand.
    static constexpr std::array REQUIRED {"party", "news"};
    RECORD(HomeIndexApi, party, duty, resource, news, advance_news, event, event_reserve, event_serialcode,
           furniture_effect, is_auto_fatigue_recover, mini_banner, scene, scene_album, cooperation_cp_flg,
           notice_updated_at, orientation_updated_at, bgm_no, story, raid, guide, badge_count, situation, trade,
           artifact, parallel_past, service_announce, is_new_year_effect, secretary_hp, secretary_hp_max)
};

}
