/*
 * Keeps server paths as compile-time strings, mostly grouped by their first segment, with no logic
 * of its own. The values hold no host, so whoever sends a request has to supply it.
 * ItemApiRepository, ShopApiRepository and ReceiveApiRepository spell some of the same paths as
 * literals, so editing a constant here does not change their requests. Names and paths do not
 * follow one fixed scheme: look a path up by its value and do not derive it from the name.
 */
#pragma once

namespace Morvek {

// Paths of the game server's operations. The repositories in Scripts/Api/ write theirs out.
class ServerApiParam {
public:
    // These are plain char pointers: == between one of them and another pointer compares
    // addresses, not text. Compare through std::string or std::string_view. As static constexpr
    // members they need no object and no definition in a source file.
    static constexpr const char* TUTORIAL_BATTLE = "/tutorial/battle";
    // This first block mixes several groups whose other members stand further down, such as
    // SALLY_FORWARD for this one. Look in both places before adding a name: a repeated name does
    // not compile, but the same path under two names does.
    static constexpr const char* SALLY_STARTUP = "/sally/startup";
    static constexpr const char* BATTLE_BATTLE = "/battle/battle";
    static constexpr const char* BATTLE_PRACTICEBATTLE = "/battle/practicebattle";
    static constexpr const char* BATTLE_ALLOUTBATTLE = "/battle/alloutbattle";
    static constexpr const char* SWORD_PROTECT = "/sword/protect";
    // The bare /repair is a separate constant, REPAIR, further down.
    static constexpr const char* REPAIR_REPAIR = "/repair/repair";
    static constexpr const char* REPAIR_COMPLETE = "/repair/complete";
    static constexpr const char* REPAIR_FAST = "/repair/fast";
    // The trailing slash belongs to the value, so a segment appended to it must not bring its own.
    // The composition paths below are written out in full and do not build on this one.
    static constexpr const char* COMPOSITION = "/composition/";
    static constexpr const char* SCENE_REPRODUCE = "/scene/reproduce";

    // ---- Names that stay. Nothing here calls them.
    static constexpr const char* VER = "/ver";

    // Each value is a complete path and none is put together from another. Changing LOGIN, for
    // example, leaves LOGIN_WORLD and LOGIN_START as they are.
    static constexpr const char* LOGIN = "/login";
    static constexpr const char* LOGIN_SP = "/login/sp";
    static constexpr const char* LOGIN_WORLD = "/login/world";
    // Written as one word, /login/spworld, and not as a further level below /login/sp.
    static constexpr const char* LOGIN_SPWORLD = "/login/spworld";
    static constexpr const char* LOGIN_START = "/login/start";
    static constexpr const char* LOGIN_EVENTBONUS = "/login/eventbonus";
    static constexpr const char* LOGIN_UID = "/login/uid";

    static constexpr const char* USER_NAME = "/user/name";
    static constexpr const char* USER_PROFILE = "/user/profile";
    static constexpr const char* USER_EDIT = "/user/edit";
    static constexpr const char* USER_PARAM = "/user/param";
    static constexpr const char* USER_SETTING = "/user/setting";
    static constexpr const char* USER_CHECKDELETE = "/user/checkdelete";
    static constexpr const char* USER_DELETE = "/user/delete";

    static constexpr const char* TUTORIAL_FORWARD = "/tutorial/forward";

    static constexpr const char* HOME = "/home";
    static constexpr const char* HOME_LEAVE = "/home/leave";
    static constexpr const char* HOME_BACK = "/home/back";
    static constexpr const char* HOME_READLETTER = "/home/readletter";
    static constexpr const char* HOME_DISCARDEVENT = "/home/discardevent";
    // Underscores in the paths follow no common rule: throw_bean has one where the name has none,
    // while getswordforphotography has none where its name has several.
    static constexpr const char* HOME_THROWBEAN = "/home/throw_bean";
    // The path ends in _flag, which the name leaves out.
    static constexpr const char* HOME_UPDATE_EVENT_EFFECT = "/home/update_event_effect_flag";
    static constexpr const char* HOME_CHECK_SESSION = "/home/check_session";
    static constexpr const char* HOME_GET_SWORD_FOR_PHOTOGRAPHY = "/home/getswordforphotography";

    static constexpr const char* PARTY_LIST = "/party/list";
    static constexpr const char* PARTY_SETSWORD = "/party/setsword";
    static constexpr const char* PARTY_REMOVESWORD = "/party/removesword";
    // The path repeats the group's word, /party/partyreplacement, and so does the one for
    // dissolution.
    static constexpr const char* PARTY_PARTYREPLACEMENT = "/party/partyreplacement";
    static constexpr const char* PARTY_PARTYDISSOLUTION = "/party/partydissolution";
    static constexpr const char* PARTY_RELEASEEQUIP = "/party/releaseequip";
    // Four preset operations share this ending in their paths: set, check and reflect, and
    // edit_preset_name for the name alone.
    static constexpr const char* PARTY_SET_PRESET = "/party/set_preset";
    static constexpr const char* PARTY_CHECK_PRESET = "/party/check_preset";
    static constexpr const char* PARTY_REFLECT_PRESET = "/party/reflect_preset";
    static constexpr const char* PARTY_EDIT_PRESET_NAME = "/party/edit_preset_name";
    static constexpr const char* PARTY_GET_SALLY_PARTY_INFO = "/party/getsallypartyinfo";
    static constexpr const char* PARTY_GET_WAIT_PARTY_INFO = "/party/getwaitpartyinfo";
    // This name and the next lack the PARTY_ prefix although their paths start with /party/, so a
    // search for the prefix misses them.
    static constexpr const char* CHANGE_BATTLE_PARTY = "/party/change_battle_party";
    static constexpr const char* GET_SUPPORT_PARTY_INFO = "/party/getsupportpartyinfo";

    // Equipment and items have separate paths for setting and removing: setequip and removeequip
    // here, setitem and removeitem below.
    static constexpr const char* EQUIP_SETEQUIP = "/equip/setequip";
    static constexpr const char* EQUIP_AUTO_SETEQUIP = "/equip/autosetequip";
    static constexpr const char* EQUIP_REMOVEEQUIP = "/equip/removeequip";
    static constexpr const char* EQUIP_DESTROY = "/equip/destroy";
    static constexpr const char* EQUIP_SETITEM = "/equip/setitem";
    static constexpr const char* EQUIP_REMOVEITEM = "/equip/removeitem";
    static constexpr const char* EQUIP_REMOVEALL = "/equip/removeall";

    static constexpr const char* SALLY_FORWARD = "/sally/forward";
    static constexpr const char* SALLY_HOMERETURN = "/sally/homereturn";
    static constexpr const char* SALLY_EVENTSALLY = "/sally/eventsally";
    static constexpr const char* SALLY_EVENTFORWARD = "/sally/eventforward";
    static constexpr const char* SALLY_EVENTRETURN = "/sally/eventreturn";
    static constexpr const char* SALLY_EVENTRESUME = "/sally/eventresume";
    static constexpr const char* SALLY_RECOVERCOST = "/sally/recovercost";
    // The name says RECOVER, the path recoverymovement; the line above has recovercost without the
    // y.
    static constexpr const char* SALLY_RECOVERMOVEMENT = "/sally/recoverymovement";
    // Name and path use different verbs here: THROW_DICE stands for shakedice.
    static constexpr const char* SALLY_THROW_DICE = "/sally/shakedice";
    static constexpr const char* SALLY_EVENT_BREAK = "/sally/eventbreak";
    static constexpr const char* SALLY_EVENT_INTERRUPT = "/sally/eventinterrupt";
    // Not to be confused with ITEM_SALLY_RECOVER, which lies under /item/ and is the path that
    // ItemApiRepository::SallyRecover posts to.
    static constexpr const char* SALLY_RECOVERY_PARTY = "/sally/recoveryparty";
    static constexpr const char* SALLY_EVENT_RESET = "/sally/eventreset";
    static constexpr const char* SALLY_CHOOSE_SWORD = "/sally/choosesword";
    static constexpr const char* SALLY_KOIKOI = "/sally/koikoi";
    static constexpr const char* SALLY_ENEMY_PHASE_END = "/sally/enemyphaseend";
    static constexpr const char* SALLY_RAID_MAIN = "/sally/raid_main";
    static constexpr const char* SALLY_RAID_SALLY = "/sally/raid_sally";
    static constexpr const char* SALLY_RAID_CURRENT_INFO = "sally/raid_current_info";

    static constexpr const char* PRACTICE = "/practice";
    static constexpr const char* PRACTICE_OFFER = "/practice/offer";

    static constexpr const char* CONQUEST = "/conquest";
    static constexpr const char* CONQUEST_START = "/conquest/start";
    static constexpr const char* CONQUEST_COMPLETE = "/conquest/complete";
    static constexpr const char* CONQUEST_SKYROCKET = "/conquest/skyrocket";
    static constexpr const char* CONQUEST_CANCEL = "/conquest/cancel";

    // SWORD_PROTECT, the third path under /sword/, stands in the first block.
    static constexpr const char* SWORD_DISMANTLE = "/sword/dismantle";
    static constexpr const char* SWORD_SECRETARY = "/sword/secretary";

    // Starting, completing and speeding up each have a second path for several at once, so the
    // choice between one and many is made by the path.
    static constexpr const char* FORGE = "/forge";
    static constexpr const char* FORGE_START = "/forge/start";
    static constexpr const char* FORGE_START_MULTIPLE = "/forge/startmultiple";
    static constexpr const char* FORGE_COMPLETE = "/forge/complete";
    // The word order is turned round: MULTIPLE_COMPLETE stands for completemultiple, while the
    // names for start and fast put MULTIPLE last, as their paths do.
    static constexpr const char* FORGE_MULTIPLE_COMPLETE = "/forge/completemultiple";
    static constexpr const char* FORGE_FAST = "/forge/fast";
    static constexpr const char* FORGE_FAST_MULTIPLE = "/forge/fastmultiple";

    // Ends in a slash, as COMPOSITION does, while FORGE, REPAIR and DUTY have none.
    static constexpr const char* PRODUCE = "/produce/";
    static constexpr const char* PRODUCE_START = "/produce/start";
    // Continuing has two paths, with and without the prefix free, so a caller has to decide which
    // one applies before it sends.
    static constexpr const char* PRODUCE_FREECONTINUE = "/produce/freecontinue";
    static constexpr const char* PRODUCE_CONTINUE = "/produce/continue";

    static constexpr const char* REPAIR = "/repair";

    static constexpr const char* COMPOSITION_COMPOSE = "/composition/compose";
    static constexpr const char* COMPOSITION_UNION = "/composition/union";

    static constexpr const char* DUTY = "/duty";
    static constexpr const char* DUTY_START = "/duty/start";
    static constexpr const char* DUTY_COMPLETE = "/duty/complete";
    static constexpr const char* DUTY_PRESET_UPDATE = "/duty/preset_update";

    static constexpr const char* FURNITURE_SETTING = "/furniture/setting";
    static constexpr const char* FURNITURE_INDEX = "/furniture/index";
    static constexpr const char* FURNITURE_BUY = "/furniture/buy";

    // ItemApiRepository writes five of these six paths as literals; /item/add_exp is the one it
    // does not use.
    static constexpr const char* ITEM_USE = "/item/use";
    // ItemApiRepository::Recover chooses between this path and the next by the item's effect
    // range: recoversword for SINGLE, recover for the others.
    static constexpr const char* ITEM_RECOVER = "/item/recover";
    static constexpr const char* ITEM_RECOVER_SWORD = "/item/recoversword";
    // SUPPLY_ADD_EXP at the end of the list is a different path and is spelled addexp, without the
    // underscore.
    static constexpr const char* ITEM_ADD_EXP = "/item/add_exp";
    static constexpr const char* ITEM_GET_LIST = "/item/get_list";
    static constexpr const char* ITEM_SALLY_RECOVER = "/item/sally_recover";

    static constexpr const char* ALBUM_LIST = "/album/list";
    static constexpr const char* ALBUM_OPENVOICE = "/album/openvoice";
    static constexpr const char* ALBUM_BGMSETTING = "/album/bgmsetting";
    static constexpr const char* ALBUM_CHECKNEW = "/album/checknew";

    // Both paths match literals in ReceiveApiRepository. Its third one, /receive/history, has no
    // constant here.
    static constexpr const char* RECEIVE_LIST = "/receive/list";
    static constexpr const char* RECEIVE_GET = "/receive/get";

    // These five paths are the same as the literals in ShopApiRepository, one for each of its
    // methods, so a changed path has to be changed there too.
    static constexpr const char* SHOP_LIST = "/shop/list";
    static constexpr const char* SHOP_BUY = "/shop/buy";
    static constexpr const char* SHOP_ONE = "/shop/one";
    static constexpr const char* SHOP_KIND_BY_CONSUMABLE = "/shop/kindbyconsumable";
    static constexpr const char* SHOP_LIST_BY_EVENT_ID = "/shop/listbyeventid";

    static constexpr const char* PAYMENT_UPDATE_SCENE = "/payment/update_scene";

    // None of the paths in this group is what ExchangeApiRepository sends: it posts to
    // /exchange/index and /exchange/buy, which have no constant here.
    static constexpr const char* EXCHANGE_LIST = "/exchange/list";
    static constexpr const char* EXCHANGE_EXCHANGE = "/exchange/exchange";
    // For the limited exchange the name puts LIMITED last, the path puts it first: limited_list,
    // limited_exchange.
    static constexpr const char* EXCHANGE_LIST_LIMITED = "/exchange/limited_list";
    static constexpr const char* EXCHANGE_EXCHANGE_LIMITED = "/exchange/limited_exchange";
    static constexpr const char* CHECK_EXCHANGE_EXCHANGE_LIMITED = "/exchange/check_limited_exchange";
    // Two kinds, furniture and items, with two operations each, list and exchange, give the four
    // season paths.
    static constexpr const char* EXCHANGE_SEASON_FURNITURE_LIST = "/exchange/season_furniture_list";
    static constexpr const char* EXCHANGE_SEASON_ITEM_LIST = "/exchange/season_item_list";
    static constexpr const char* EXCHANGE_SEASON_FURNITURE_EXCHANGE = "/exchange/season_furniture_exchange";
    static constexpr const char* EXCHANGE_SEASON_ITEM_EXCHANGE = "/exchange/season_item_exchange";

    static constexpr const char* COSTUME_INDEX = "/costume/index";
    static constexpr const char* COSTUME_BUY = "/costume/buy";

    static constexpr const char* SP_GUEST = "/sp/guest";
    static constexpr const char* SP_TAKEOVERCODE = "/sp/takeovercode";
    static constexpr const char* SP_TAKEOVERCONF = "/sp/takeoverconf";
    static constexpr const char* SP_TAKEOVER = "/sp/takeover";
    // There are three buying paths, one for each platform named in the last segment, and no common
    // one to fall back on.
    static constexpr const char* SP_BUYANDROID = "/sp/buyandroid";
    static constexpr const char* SP_BUYIOS = "/sp/buyios";
    static constexpr const char* SP_BUYAMAZON = "/sp/buyamazon";

    // The same three takeover steps as under SP_, but the PC_ names map to the first segment
    // /cooperation/ and not to /pc/.
    static constexpr const char* PC_TAKEOVERCODE = "/cooperation/takeovercode";
    static constexpr const char* PC_TAKEOVERCONF = "/cooperation/takeoverconf";
    static constexpr const char* PC_TAKEOVER = "/cooperation/takeover";

    // TradeApiRepository opens and resets boxes under /trade/, with treasureboxopen and
    // treasureboxreset, so these /treasurebox/ paths do not affect it.
    static constexpr const char* TREASUREBOX_INDEX = "/treasurebox/index";
    static constexpr const char* TREASUREBOX_OPEN = "/treasurebox/open";
    static constexpr const char* TREASUREBOX_RESET = "/treasurebox/reset";
    static constexpr const char* TREASUREBOX_OPEN_EFFECT = "/treasurebox/room_open_effect";

    static constexpr const char* GUIDE_UPDATE = "/guide/update";
    static constexpr const char* GUIDE_RECORD = "/guide/record";

    static constexpr const char* ERROR_CLIENT_REPORT = "/error/client_report";

    // SCENE_REPRODUCE, the other path under /scene/, stands in the first block.
    static constexpr const char* SCENE_VIEW = "/scene/view";

    static constexpr const char* RESERVE_GENERATE_TOKEN = "reserve/generate_token";
    static constexpr const char* RESERVE_CERTIFY_TOKEN = "reserve/certify_token";

    // The prefix is APPS_FLYER here and APPSFLYER in the next two names, so a search needs both
    // spellings.
    static constexpr const char* APPS_FLYER_SET_ADV_ID = "/appsflyer/set_ad_id";
    static constexpr const char* APPSFLYER_TRACKING_ON = "appsflyer/tracking_on";
    static constexpr const char* APPSFLYER_TRACKING_OFF = "appsflyer/tracking_off";

    static constexpr const char* DUMMYLOGIN_DUTYFINISH = "/dummylogin/dutyfinish";
    static constexpr const char* DUMMYLOGIN_CONQUEST = "/dummylogin/conquest";
    static constexpr const char* DUMMYLOGIN_BUYEDITOR = "/dummylogin/buyeditor";

    static constexpr const char* SURVEY_SEND = "/survey/send";

    static constexpr const char* STORY_UPDATE = "/story/update";
    // This one is kept under /story/, apart from the /sally/ paths.
    static constexpr const char* STORY_SALLY = "/story/sally";

    // SupplyApiRepository also declares Inject and Repair, for which there is no /supply/ constant
    // here.
    static constexpr const char* SUPPLY = "/supply";
    static constexpr const char* SUPPLY_RECOVER = "/supply/recover";
    static constexpr const char* SUPPLY_ADD_EXP = "/supply/addexp";
};

}
