/*
 * Describes the replies on the way into the game, from the version check through the logins to the
 * player's state at the start. LoginIndexApi comes from the web server and names the application
 * server, which then answers with LoginSecondApi. The structs hold data with a few small readers
 * on top; fields have defaults, and each struct repeats its field names in RECORD, so a new field
 * has to be entered in both places.
 */
#pragma once

#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Records/Castle/FurnitureApi.h"
#include "Scripts/Records/Rows/RCostume.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RLoginBonus.h"
#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

// /ver/index
struct VerIndexApi {
    std::string url;
    bool is_verup = false; // the application must be updated
    std::string url_static;
    std::string url_app;
    bool only_def_texture = false;
    int privacy_policy_ver = 0;
    int terms_ver = 0;
    bool is_debug = false; // a development server
    std::string copyright;

    RECORD(VerIndexApi, url, is_verup, url_static, url_app, only_def_texture, privacy_policy_ver, terms_ver, is_debug,
           copyright)
};

// /login/sp on the web server
struct LoginIndexApi {
    struct RWorld {
        int world_id = 0;
        std::string url;
        int value = 0; // filled to so many percent

        RECORD(RWorld, world_id, url, value)
    };

    bool is_regist = false; // has a player already
    bool is_ban = false;
    bool is_delete = false;
    int game_type = 0;
    int client_ver = 0;
    std::string url; // of the application server
    // The map's keys are texts, while world_id inside each entry is a number.
    OrderedMap<std::string, RWorld> world_list;
    std::string master_bin; // name of the master-data files
    std::string asset_encrypt_key;
    std::string asset_ver;
    std::string url_system;
    std::string url_static;
    std::string version;
    int status = 0;

    // A status left at its default of 0 does not count as maintenance.
    bool IsMaintenance() const { return status == 97; }

    RECORD(LoginIndexApi, is_regist, is_ban, is_delete, game_type, client_ver, url, world_list, master_bin,
           asset_encrypt_key, asset_ver, url_system, url_static, version, status)
};

// /login/sp on the application server
struct LoginSecondApi {
    std::string url;
    std::string url_static;
    std::string user_id;
    int tutorial = 0;
    std::string cookie_name;
    std::string cookie_value;
    bool is_cooperate = false;
    bool is_new_regist = false;
    std::string regist_at;

    RECORD(LoginSecondApi, url, url_static, user_id, tutorial, cookie_name, cookie_value, is_cooperate, is_new_regist,
           regist_at)
};

// /login/spworld
struct LoginWorld {
    bool is_entry = false;
    // The figure that RWorld calls value.
    int rate = 0; // filled to so many percent
    std::string url;

    RECORD(LoginWorld, is_entry, rate, url)
};

// /login/start
struct LoginStartApi {
    using REventBonus = Morvek::REventBonus;

    using RAnniversaryEffect = Morvek::RAnniversaryEffect;

    struct RTierList {
        struct RCharge {
            std::string name;
            std::string description;
            std::string price;
            std::string store_product_id;

            RECORD(RCharge, name, description, price, store_product_id)
        };

        struct RFree {
            std::string store_product_id;

            RECORD(RFree, store_product_id)
        };

        // This list alone decides IsStoreOpen; entries in free do not open the store.
        std::vector<RCharge> charge;
        std::vector<RFree> free;

        RECORD(RTierList, charge, free)
    };

    struct RMovie {
        int type = 0;
        // Kept as text, so a bad number does no harm until No() is called.
        std::string no;

        int No() const; // throws when the text is no number

        RECORD(RMovie, type, no)
    };

    struct RNewYearEffect {
        bool special_effect = false;

        RECORD(RNewYearEffect, special_effect)
    };

    std::string name;
    int level = 0;
    int exp = 0;
    int max_sword = 0;
    int max_equip = 0;
    int max_artifact = 0;
    int tutorial = 0;
    std::string castle_name;
    int secretary = 0;
    int secretary_serial_id = 0;
    int secretary_hp = 0;
    int secretary_hp_max = 0;
    int secretary_bgm_id = 0;
    // A flag sent as a number, like visible_first_sword. Read both through the functions below,
    // which take anything but 0 as true.
    int secretary_bgm_flg = 0;
    // Wider than the other numbers here; an int would cut off its upper half.
    uint64_t secretary_special_voice_status = 0;
    OrderedMap<int, RItem> item;
    int max_party = 0;
    int forge_slot = 0;
    int repair_slot = 0;
    OrderedMap<int, ControllerFurniture::RFurniture> furniture;
    // Maybe tells a part that did not come from one that came with zeros in it, so test it before
    // use.
    Maybe<DutyApi::RDuty> duty;
    bool is_research_resume = false;
    int research_id = 0;
    Maybe<REventBonus> event_bonus; // present: the title screen draws fortunes
    bool is_movie_first = false;
    std::string created_at;
    std::string origin_created_at;
    Maybe<RAnniversaryEffect> anniversary_effect; // present when due
    bool is_service_anniversary_term = false;
    Maybe<RTierList> tier_list;
    std::string copyright;
    int clothes_type = 0;
    int visible_first_sword = 0;
    OrderedMap<int, RCostume> costume;
    std::vector<RMovie> movie;
    std::string service_announce_banner;
    int event_id = 0;
    Maybe<RCurrency> currency;
    Maybe<RNewYearEffect> new_year_effect; // present during the event

    bool SecretaryBgmFlg() const { return secretary_bgm_flg != 0; }
    bool VisibleFirstSword() const { return visible_first_sword != 0; }
    // The list is tested before it is opened, as it may be absent. No tier_list gives false, one
    // with only free entries gives false, and one with a single charge gives true.
    bool IsStoreOpen() const { return tier_list && !tier_list->charge.empty(); }

    // Field names as texts: whoever renames one of these four fields must change it here too.
    static constexpr std::array REQUIRED {"item", "furniture", "costume", "movie"};
    RECORD(LoginStartApi, name, level, exp, max_sword, max_equip, max_artifact, tutorial, castle_name, secretary,
           secretary_serial_id, secretary_hp, secretary_hp_max, secretary_bgm_id, secretary_bgm_flg,
           secretary_special_voice_status, item, max_party, forge_slot, repair_slot, furniture, duty,
           is_research_resume, research_id, event_bonus, is_movie_first, created_at, origin_created_at,
           anniversary_effect, is_service_anniversary_term, tier_list, copyright, clothes_type, visible_first_sword,
           costume, movie, service_announce_banner, event_id, currency, new_year_effect)
};

}
