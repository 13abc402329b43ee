/*
 * Copies the server's replies into the player's state. SetLoginStartData must run first: it keeps
 * the whole reply and creates SwordPartyData and BattleSetting, which don't exist before.
 * SetLoginData then works from that kept reply and the anniversary data. The home replies later
 * overwrite parts of the same state; where settled, resource, badge_count or raid is absent, the
 * values it would set stay as they were.
 */
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/MasterData/MasterTable/Castle/AnniversaryEffectMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/FurnitureData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/KneelBaseData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Swords/SwordApi.h"

namespace Morvek {

namespace {

constexpr int RAID_BATTLE = 1;
constexpr int RESCUE_BATTLE = 2;
constexpr int LAST_BOSS_BATTLE = 3;

}

// UID must already name the castle that logs in, because the last choices are kept or dropped by
// it and nothing here takes it from the reply.
void PlayerData::SetLoginStartData(std::shared_ptr<const Morvek::LoginStartApi> inLoginStartApi)
{
    // The parameter is empty after the move, so the rest reads through the member. A null reply
    // isn't allowed, as it is dereferenced at once.
    LoginStartApi = std::move(inLoginStartApi);
    const Morvek::LoginStartApi& reply = *LoginStartApi;
    if (ChoosingUID.empty()) { // the game has just been opened
        SelectEpisodeId = SaveUtill::GetInt(PlayerPrefsKeyData::QUEST_TOP_EPISODE_ID, 0);
        SelectFieldId = SaveUtill::GetInt(PlayerPrefsKeyData::QUEST_TOP_FIELD_ID, 0);
        // Remembered so that the next login under the same UID takes neither branch and keeps the
        // choices.
        ChoosingUID = UID;
    } else if (ChoosingUID != UID) { // in another castle he has chosen nothing yet
        // Assigns only the base part of the object. Members not named here get their defaults, so
        // the episode and field ids become 0 and SelectEventBaseFieldId becomes 1.
        static_cast<LastChoices&>(*this) = {.ChoosingUID = UID};
    }
    SwordPartyData.emplace();
    UserName = reply.name;
    CastleName = reply.castle_name;
    level = reply.level;
    exp = reply.exp;
    MaxSword = reply.max_sword;
    MaxEquip = reply.max_equip;
    MaxArtifact = reply.max_artifact;
    tutorial = reply.tutorial;
    // The fallback is 1 because this number counts from 1, unlike PracticeSelectedPartyId.
    QuestTopSelectedPartyId = SaveUtill::GetInt(PlayerPrefsKeyData::QUEST_TOP_PARTY_NO, 1);

    secretary = reply.secretary;
    secretary_serial_id = reply.secretary_serial_id;
    secretary_hp = reply.secretary_hp;
    secretary_hp_max = reply.secretary_hp_max;
    secretary_bgm_id = reply.secretary_bgm_id;
    secretary_bgm_flg = reply.SecretaryBgmFlg();
    secretary_special_voice_status = reply.secretary_special_voice_status;

    max_party = reply.max_party;
    ForgeSlot = reply.forge_slot;
    RepairSlot = reply.repair_slot;
    EventId = reply.event_id;
    UpdatePurchase(*reply.currency);
    setFurniture(reply);
    createdPlayer = reply.created_at;
    originCreatedPlayer = reply.origin_created_at;
    IsServiceAnniversaryTerm = reply.is_service_anniversary_term;
    ClothesType = reply.clothes_type;
    SetCostume(reply.costume);
    // Emptied first, or a second login would append its films to those of the first.
    OpeningMovie.clear();
    for (const Morvek::LoginStartApi::RMovie& movie : reply.movie)
        OpeningMovie.push_back({movie.type, movie.No()});

    isGamePlay = true;
    Copyright = reply.copyright;
    movieFirst = reply.is_movie_first;
    event_bonus = reply.event_bonus;
    IsAutoFatigueRecover = true;
    alreadyHomeOpenFast = false;
    AnniversaryEffectData = reply.anniversary_effect;
    BattleSetting.emplace();
    IsVisibleFirstSword = reply.VisibleFirstSword();
    ServiceAnnounceBanner = reply.service_announce_banner;
}

void PlayerData::SetLoginData()
{
    if (LoginStartApi)
        UserItemDataManager::SetItemNums(LoginStartApi->item);
    if (AnniversaryEffectData)
        setKneelData();
}

void PlayerData::SetSecretaryApi(const SwordSecretaryApi& inReply)
{
    secretary_serial_id = inReply.secretary_serial_id;
    secretary = inReply.secretary;
    secretary_hp = inReply.secretary_hp;
    secretary_hp_max = inReply.secretary_hp_max;
    secretary_special_voice_status = inReply.secretary_special_voice_status;
    secretary_bgm_id = inReply.secretary_bgm_id;
    ProduceErrorCount = 0;
    SetCostume(inReply.costume);
}

void PlayerData::SetHomeStartUpApi(const HomeStartUpApi& inHomeStartUpApi)
{
    EventId = inHomeStartUpApi.event_id;
    CanWeReturnToEvent = inHomeStartUpApi.is_resume;
    CanWeReturnToParallelPast = inHomeStartUpApi.is_parallel_past_resume;
    UpdatePurchase(*inHomeStartUpApi.currency);
    if (const Maybe<HomeStartUpApi::RSettled>& settled = inHomeStartUpApi.settled) {
        UpdateLevel(settled->level, settled->exp);
        UserItemDataManager::SetItemNums(settled->item);
        UpdateSecretary(*settled->secretary);
    }
    setHomeNews(inHomeStartUpApi.news);
    // Replaced as a whole, while news is added to: an empty list here takes away the earlier
    // bonuses.
    login_stamp_bonus = inHomeStartUpApi.login_stamp_bonus;
    if (!inHomeStartUpApi.level_up_text.empty())
        SaveUtill::SetString(PlayerPrefsKeyData::HOME_USER_LEVEL_UP_POPUP_TEXT,
                             LocalizeStringUtil::ReplaceNewLine(inHomeStartUpApi.level_up_text));
    // A reply that tells of no journey says that nobody is away.
    KiwameManager::SetInfo(inHomeStartUpApi.evolution.value_or());
    IsWelcomeBack = inHomeStartUpApi.is_welcome_back;
}

void PlayerData::SetHomeIndexApi(const HomeIndexApi& inHomeIndexApi)
{
    if (inHomeIndexApi.resource)
        UpdateResourceNum(*inHomeIndexApi.resource);
    setHomeNews(inHomeIndexApi.news);
    if (const auto& badges = inHomeIndexApi.badge_count) {
        ReceiveBoxCount = badges->receive_box;
        MissionCount = badges->mission_achieved;
    }
    IsAutoFatigueRecover = inHomeIndexApi.is_auto_fatigue_recover;
    if (inHomeIndexApi.raid)
        SetRaidFlags(inHomeIndexApi);
    // Clearing comes before UpdateData, so that what this reply brings isn't cleared along with
    // the old sortie.
    if (SwordPartyData->HasSortieEnded(inHomeIndexApi.party))
        SwordPartyData->ClearData();
    SwordPartyData->UpdateData(inHomeIndexApi.party, {});
    // The health is taken as the present secretary's, by passing the serial id already held here.
    if (inHomeIndexApi.secretary_hp_max > 0) // else the reply doesn't tell
        UpdateSecretarysHealth(secretary_serial_id, inHomeIndexApi.secretary_hp, inHomeIndexApi.secretary_hp_max);
}

void PlayerData::setFurniture(const Morvek::LoginStartApi& inLoginStartApi)
{
    furniture.Clear();
    for (const auto& [furnitureId, piece] : inLoginStartApi.furniture) {
        furniture[furnitureId] = piece.IsSet();
        if (piece.IsSet())
            SetFurnitureId(furnitureId);
    }
}

void PlayerData::setHomeNews(std::vector<RNews> inNews)
{
    // Appends the old list to the function's own copy of the new one: with A and B held and C
    // arriving, the result is C, A, B. Nothing is dropped as a duplicate.
    std::ranges::copy(NewsList, std::back_inserter(inNews));
    NewsList = std::move(inNews);
}

void PlayerData::SetRaidFlags(const HomeIndexApi& inHomeIndexApi)
{
    const HomeIndexApi::RRaid& raid = *inHomeIndexApi.raid;
    IsRaidSelkaranLock = raid.is_selkaran_lock;
    // An id of 0, or a sword without a master row, leaves the previous SelectSwordBaseId standing.
    if (const SwordMaster* const sword =
            raid.select_sword_id > 0 ? SwordMasterTable::GetData(raid.select_sword_id) : nullptr)
        SelectSwordBaseId = sword->BaseId;
    RaidForceBattleStatus = raid.force_battle_status;
    // At most one of the three becomes true and the others are reset: status 2 gives only
    // IsRescueSelkaran, status 0 gives none.
    IsRaidBattle = RaidForceBattleStatus == RAID_BATTLE;
    IsRescueSelkaran = RaidForceBattleStatus == RESCUE_BATTLE;
    IsLastBossBattle = RaidForceBattleStatus == LAST_BOSS_BATTLE;
    // Must follow the flags above, since IsSpecialSituationInHome reads IsRaidBattle and
    // IsRaidSelkaranLock. A lock with status 2 shows the locked room; a lock with status 1 shows
    // the player's own. m_originallyFurnitureId isn't touched, so the room can return once the
    // lock is gone.
    furniture_id = IsSpecialSituationInHome() ? FurnitureData::LOCKED_ROOM_ID : m_originallyFurnitureId;
}

void PlayerData::setKneelData()
{
    const AnniversaryEffectMaster* const row =
        AnniversaryEffectMasterTable::GetData(AnniversaryEffectData->anniversary_id, AnniversaryEffectData->sword_id);
    // Without a row or its text the earlier KneelData stays.
    if (!row || row->EffectJson.empty())
        return;
    // Takes the first entry alone, so the text must hold at least one.
    JsonValue effect = StringUtil::GetJsonTextList(row->EffectJson).front();
    effect.Set("sword_id", secretary);
    effect.Set("effect_style", row->EffectType);
    KneelData = std::make_shared<KneelBaseData>(effect);
}

}
