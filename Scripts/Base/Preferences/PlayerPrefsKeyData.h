/*
 * Gathers the names under which preferences are stored, so that writer and reader share one
 * spelling. The strings are the stored names themselves: after a change the old value stays behind
 * under the old name, and readers get their default instead. Two of the constants contain "{0}"
 * and have to be formatted before use, while the keys of resource amounts are built by a method.
 * No two constants may hold the same string, or their values would overwrite each other.
 */
#pragma once

#include "Scripts/Base/Engine.h"
#include "Scripts/Base/SceneData.h"

namespace Morvek {

// Keys of the stored preferences: an area and a name, "Battle:BattleSpeed"; some older ones have no area.
class PlayerPrefsKeyData {
public:
    // Start of the game.
    static constexpr const char* IS_FIRST_PREFS_KEY = "IS_FIRST_SPLASH";
    static constexpr const char* LOADING_IS_KNEEL_SKIP = "Loading:IsKneelSkip";
    static constexpr const char* LOADING_KNEEL_SKIP_ANNIVERSARY_ID = "Loading:KneelSkipAnniversaryId";
    static constexpr const char* LOADING_IS_ACTIVE_KNEEL_SKIP_POPUP = "Loading:IsActiveKneelSkipPopup";
    static constexpr const char* LOADING_IS_SHOW_OPENING = "Loading:IsShowOpening";
    static constexpr const char* LOADING_MASTERDATA_BIN = "Loading:MasterDataBin";
    // Stored apart from LOADING_MASTERDATA_BIN, so whoever changes one of the two has to keep the
    // other in step.
    static constexpr const char* LOADING_MASTERDATA_LANGUAGE_CODE = "Loading:MasterDataLanguageCode";
    static constexpr const char* CACHE_VER = "Cache:ClientCacheVersion";
    static constexpr const char* MAP_TILE_CACHE_VERSION = "MapTileCache:Version";
    static constexpr const char* LOCAL_PUSH_LOGIN_YEAR = "LocalPushTime:LoginYear";

    // Home.
    static constexpr const char* HOME_DONT_DISPLAY_NEWS_IDS = "Home:DontDisplayNewsIds";
    // Event 12 gives "Home:DontDisplayTicketApp12", so each event has a value of its own. Passed
    // on without formatting, the pattern itself would become one key for all events.
    static constexpr const char* HOME_DONT_DISPLAY_TICKET_APP = "Home:DontDisplayTicketApp{0}"; // by event id
    static constexpr const char* HOME_OPEN_MINI_BANNER_TAB = "Home:OpenMiniBannerTab";
    static constexpr const char* HOME_PORTRAIT_GALLERY = "Home:PortraitGallery";
    static constexpr const char* HOME_USER_LEVEL_UP_POPUP_TEXT = "Home:UserLevelUpPopupText";
    // Has no area; adding one now would cut the game off from values already stored.
    static constexpr const char* NEWS_ID = "news_id";
    static constexpr const char* WALK_LOGIN_POPUP_OPEN = "Walk:LoginPopupOpen";
    // The area of this key and the next is Portrait, although the constants begin with STAMP;
    // search for the string as well when looking for uses.
    static constexpr const char* STAMP_MODE_AVAILABLE = "Portrait:StampMode";
    static constexpr const char* STAMP_RECENT_DATA = "Portrait:StampRecent";

    // Sorties, battles and events.
    static constexpr const char* BATTLE_SPEED = "Battle:BattleSpeed";
    static constexpr const char* BATTLE_FORMATION_AUTO = "Battle:FormationAuto";
    static constexpr const char* QUEST_TOP_PARTY_NO = "QuestTop:PartyNo";
    static constexpr const char* QUEST_TOP_EPISODE_ID = "QuestTop:EpisodeId"; // the map of the last sortie
    static constexpr const char* QUEST_TOP_FIELD_ID = "QuestTop:FieldId";
    static constexpr const char* QUEST_MAP_IS_EARLIER = "QuestMap:IsEarlier"; // where the last sortie began
    // The string lacks both an area and the word PRACTICE, so another key named "MessageFlag"
    // would land on this same value.
    static constexpr const char* PRACTICE_MESSAGE_FLAG = "MessageFlag";
    static constexpr const char* KOBAN_EVENT_ID = "Koban:EventId";
    static constexpr const char* KOBAN_START_QUEST_VOICE = "Koban:StartQuestVoice";
    static constexpr const char* KOBAN_BOSS_DEFEAT_VOICE = "Koban:BossDefeatVoice";
    static constexpr const char* KOBAN_TREASURE_BOX = "Koban:TreasureBox";
    // Room 3 gives "Edo:BoxPage3"; like the ticket key, it must be formatted first.
    static constexpr const char* EDO_BOX_PAGE = "Edo:BoxPage{0}"; // by room

    // Parties, swords and collections.
    static constexpr const char* PARTY_AUTO_LONG_RANGE_ATTACK_CHECK = "auto_conquest_check";
    // The string does not carry the constant's PARTY; it follows the older lower-case style and
    // has to keep it.
    static constexpr const char* PARTY_AUTO_EVENT_CHECK = "auto_event_check";
    static constexpr const char* PARTY_VIEWPAGER_STATUS = "Party:ViewpagerStatus";
    static constexpr const char* PARTY_HIDDEN_HORSE_UNEQUIPPED_TOGGLE = "Party:HiddenHorseUnequippedToggle";
    static constexpr const char* PARTY_HIDDEN_ARTIFACT_UNEQUIPPED_TOGGLE = "Party:HiddenArtifactUnequippedToggle";
    static constexpr const char* DUTY_SPECIAL_ICON_TOGGLE = "Duty:SpecialIconToggle";
    static constexpr const char* COMPOSITION_IS_COMPOSITION_SELECT = "Composition:IsCompositionSelect";
    static constexpr const char* COMPOSITION_IS_COMPOSITION_LOCK = "Composition:IsCompositionLock";
    // Composition and union each have their own pair of select and lock keys, so a choice stored
    // for one leaves the other alone.
    static constexpr const char* UNION_IS_UNION_SELECT = "Union:IsUnionSelect";
    static constexpr const char* UNION_IS_UNION_LOCK = "Union:IsUnionLock";
    static constexpr const char* ARTIFACT_IS_CREATE_SELECT = "Artifact:IsCreateSelect";
    // Differs from the next key only by "Material". Both are plain strings, so the compiler does
    // not notice when one is used for the other.
    static constexpr const char* ARTIFACT_IS_UNION_SELECT = "Artifact:IsUnionSelect";
    static constexpr const char* ARTIFACT_IS_UNION_MATERIAL_SELECT = "Artifact:IsUnionMaterialSelect";
    static constexpr const char* ORGANIZATION_UID_SHOW_HIDE = "Organization:UidShowHide";
    static constexpr const char* COLLECTION_IS_EXCLUDE_OBTAIN_COSTUME = "Collection:IsExcludeObtainCostume";
    static constexpr const char* COLLECTION_IS_EXCLUDE_OBTAIN_BGM = "Collection:IsExcludeObtainBgm";

    // Purchases: what was paid in the month that is kept beside it.
    static constexpr const char* PURCHASE_ACCOUNTING = "Accounting";
    // Year and month are both needed to tell which month the sum under PURCHASE_ACCOUNTING belongs
    // to: with the month alone, a sum from last May would pass for one of this May. The three are
    // separate entries, so they have to be written together to agree.
    static constexpr const char* PURCHASE_NOW_YEAR = "NowYear";
    static constexpr const char* PURCHASE_NOW_MONTH = "NowMonth";
    static constexpr const char* PURCHASE_AGE_CHECK = "PurchaseAgeCheck";

    // Sound.
    static constexpr const char* BGM_VOLUME = "MUSIC";
    static constexpr const char* SE_VOLUME = "SE";
    static constexpr const char* VOICE_VOLUME = "VOICE";
    // Separate from BGM_VOLUME, so switching music off need not overwrite the stored volume.
    static constexpr const char* SOUND_SETTINGS_MUSIC_ENABLED = "SoundSettings:MusicEnabled";
    static constexpr const char* SOUND_SETTINGS_SE_ENABLED = "SoundSettings:SeEnabled";
    static constexpr const char* SOUND_SETTINGS_VOICE_ENABLED = "SoundSettings:VoiceEnabled";
    static constexpr const char* SOUND_SETTINGS_IDLE_VOICE = "SoundSettings:IdleVoice";
    static constexpr const char* SOUND_SETTINGS_ALL_SOUND_ENABLED = "SoundSettings:AllSoundEnabled";

    // Older sound settings, read once and then deleted.
    static constexpr const char* OBSOLETE_BGM_MUTE = "MUSICMUTE";
    // These names must stay exactly as they were once written, since a value can be found, and
    // then deleted, only under its own key. They also must not be reused for new settings, as the
    // deletion would take the new value away.
    static constexpr const char* OBSOLETE_SE_MUTE = "SEMUTE";
    static constexpr const char* OBSOLETE_VOICE_MUTE = "VOICEMUTE";
    // The underscore at the end is part of the string here and in the next two.
    static constexpr const char* OBSOLETE_RETURN_VOLUME_BGM = "SOUND_SETTING_RETURN_VOL_BGM_";
    static constexpr const char* OBSOLETE_RETURN_VOLUME_SE = "SOUND_SETTING_RETURN_VOL_SE_";
    static constexpr const char* OBSOLETE_RETURN_VOLUME_VOICE = "SOUND_SETTING_RETURN_VOL_VOICE_";
    static constexpr const char* OBSOLETE_FREE_VOICE = "FREEVOICE";
    static constexpr const char* OBSOLETE_ALL_SOUND = "ALLSOUND";

    // Where a scene, usually the current one, keeps the amount last chosen of a resource (charcoal 0, steel 1, coolant
    // 2, file 3).
    static std::string GetSelectResourceCountPrefsKey(int inResourceType); // System/OpenScene.cpp
    // Uses the name of the identifier, not of the scene that shows it, so Union and Enhance keep
    // separate amounts although they share a scene. Renaming an identifier therefore changes its
    // keys. The resource type goes in unchecked: a number outside the list above simply makes
    // another key.
    static std::string GetSelectResourceCountPrefsKey(MorvekScene inScene, int inResourceType);
};

}
