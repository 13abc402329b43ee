/*
 * Replies for the time around the home screen: the start after login, swords that leave and come
 * back, discarded sorties, gifts, news and beans. The startup reply tells by its resume flags that
 * a sortie was left open, and the discard replies bring those flags again with what the sortie
 * yielded. The evolution record of ControllerHome runs through startup, leave and back, with extra
 * parts at startup only.
 */
#pragma once

#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RLoginBonus.h"
#include "Scripts/Records/Rows/RNews.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerHanabi.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// /home/startup
struct HomeStartUpApi {
    struct RUserAnniversaryInfo {
        int anniversary_id = 0;
        int years = 0;
        int diff_days = 0;

        RECORD(RUserAnniversaryInfo, anniversary_id, years, diff_days)
    };

    using RLoginStampBonus = Morvek::RLoginStampBonus;

    // Inherits back and adds leave and letter, each optional by itself, so one reply can report
    // all three. HomeLeaveApi and HomeBackApi use the base type and therefore have neither
    // addition.
    struct REvolution : ControllerHome::REvolution {
        struct RLeave {
            int serial_id = 0;
            int sword_id = 0;

            RECORD(RLeave, serial_id, sword_id)
        };

        struct RLetter {
            int serial_id = 0;
            int sword_id = 0;
            int letter_id = 0;

            RECORD(RLetter, serial_id, sword_id, letter_id)
        };

        Maybe<RLeave> leave;
        Maybe<RLetter> letter;

        RECORD_OF(REvolution, ControllerHome::REvolution, leave, letter)
    };

    // The player after an event's sortie that has been settled since the login.
    struct RSettled {
        // As the state after the sortie, level and exp replace the stored values; adding them
        // would count the gain twice.
        int level = 0;
        int exp = 0;
        OrderedMap<int, RItem> item;
        Maybe<RSwordAndEquip> secretary;

        RECORD(RSettled, level, exp, item, secretary)
    };

    bool is_user_anniversary = false;
    bool is_first_trans = false;
    // Separate from is_user_anniversary, so test that it is present even when the flag is true.
    Maybe<RUserAnniversaryInfo> user_anniversary_info;
    bool is_welcome_back = false;
    bool is_resume = false;               // an event sortie was left on the map
    bool is_parallel_past_resume = false; // the same for the parallel past
    int event_id = 0;
    std::vector<RNews> news;
    std::vector<RLoginStampBonus> login_stamp_bonus;
    Maybe<REvolution> evolution;
    Maybe<RCurrency> currency;
    std::string level_up_text; // shown once at home
    Maybe<RSettled> settled;   // present when there was one

    // Both are vectors, where a missing list would look the same as an empty one. The entries are
    // plain strings that the compiler does not compare with the fields, so a rename has to be
    // repeated here by hand.
    static constexpr std::array REQUIRED {"news", "login_stamp_bonus"};
    RECORD(HomeStartUpApi, is_user_anniversary, is_first_trans, user_anniversary_info, is_welcome_back, is_resume,
           is_parallel_past_resume, event_id, news, login_stamp_bonus, evolution, currency, level_up_text, settled)
};

// /home/leave
struct HomeLeaveApi {
    // The equipment has its own map in this reply, while HomeBackApi uses the combined
    // RSwordAndEquip.
    Maybe<RSword> sword;
    Maybe<ControllerHome::REvolution> evolution;
    OrderedMap<int, RItem> item;
    OrderedMap<int, REquip> equip;

    RECORD(HomeLeaveApi, sword, evolution, item, equip)
};

// /home/checkback
struct HomeCheckBackApi {
    // Test this before using the ids, which are both 0 in an unfilled reply.
    bool is_back = false;
    int old_sword_id = 0;
    int new_sword_id = 0;

    RECORD(HomeCheckBackApi, is_back, old_sword_id, new_sword_id)
};

// /home/back
struct HomeBackApi {
    Maybe<RSwordAndEquip> sword;
    Maybe<ControllerHome::REvolution> evolution;
    OrderedMap<int, RItem> item;
    int old_sword_id = 0;

    RECORD(HomeBackApi, sword, evolution, item, old_sword_id)
};

// /home/discardevent
struct HomeDiscardEventApi {
    // Each of the four nested types wraps the settle_up of its own controller. These share a name
    // but are different types, so the result of one event cannot be handed to the code of another.
    struct RAllOut {
        Maybe<ControllerAllout::RSettleUp> settle_up;
        int field_id = 0;
        int base_field_id = 0;
        int point = 0;
        int image_id = 0;
        // Taken from ControllerSally, whereas RKoikoi uses the type of the same name from its own
        // controller.
        Maybe<ControllerSally::RPointUpItem> point_up_item;

        RECORD(RAllOut, settle_up, field_id, base_field_id, point, image_id, point_up_item)
    };

    struct RKoikoi {
        Maybe<ControllerKoikoi::RSettleUp> settle_up;
        OrderedMap<int, ControllerKoikoi::RHands> hands;
        Maybe<ControllerKoikoi::RPointUpItem> point_up_item;

        RECORD(RKoikoi, settle_up, hands, point_up_item)
    };

    struct RFreeSearch {
        Maybe<ControllerFreesearch::RSettleUp> settle_up;
        bool is_play_telop = false;

        RECORD(RFreeSearch, settle_up, is_play_telop)
    };

    struct RHanabi {
        Maybe<ControllerHanabi::RSettleUp> settle_up;
        std::vector<RInfoForSituation> info;

        RECORD(RHanabi, settle_up, info)
    };

    // A plain int, so 0 can mean no gifts or no value sent; HomeUpdateEventEffectFlagApi keeps the
    // two apart.
    int receive = 0;
    int resume_event_id = 0;
    // The newer value of the flag that HomeStartUpApi brought.
    bool is_resume = false;
    OrderedMap<int, RItem> item;
    // This and the next three are one optional result per kind of event. No field names the kind,
    // so the code has to look at which of them is present.
    Maybe<RAllOut> allout;
    Maybe<RKoikoi> koikoi;
    Maybe<RFreeSearch> freesearch;
    Maybe<RHanabi> hanabi;
    OrderedMap<int, RSwordAndEquip> sword;

    RECORD(HomeDiscardEventApi, receive, resume_event_id, is_resume, item, allout, koikoi, freesearch, hanabi, sword)
};

// /home/discardparallelpast
struct HomeDiscardParallelPastApi {
    int receive = 0;
    bool is_parallel_past_resume = false;
    OrderedMap<int, RItem> item;

    RECORD(HomeDiscardParallelPastApi, receive, is_parallel_past_resume, item)
};

// /home/update_event_effect_flag
struct HomeUpdateEventEffectFlagApi {
    // No value means that the reply brought no count, while 0 is a count of none. Merging them
    // with value_or(0) would clear a count that was never reported.
    std::optional<int> receive; // gifts that wait
    bool is_reserve = false;    // among them the event's sword

    RECORD(HomeUpdateEventEffectFlagApi, receive, is_reserve)
};

// /home/news
struct HomeNewsApi {
    std::vector<RNews> news;
    Maybe<ControllerHome::RNoticeUpdatedAt> notice_updated_at;

    RECORD(HomeNewsApi, news, notice_updated_at)
};

// /home/throwbean
struct HomeThrowBeanApi : ControllerHome::RThrowBean {
    // The amounts and the warning come from the base, which HomeIndexApi also carries, without
    // this field, as throw_bean.
    int voice_type = 0;

    RECORD_OF(HomeThrowBeanApi, ControllerHome::RThrowBean, voice_type)
};

}
