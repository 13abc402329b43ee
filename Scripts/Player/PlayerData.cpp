/*
 * Holds the player's state in one shared object and copies the server's records into it. Changes
 * to level, currency and resources are followed by a notice to subscribers. Some choices are also
 * written to the saved preferences, so they outlast the object. The secretary's health is kept
 * apart from the list of swords, so both must be updated when a repair ends.
 */
#include "Scripts/Player/PlayerData.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

PlayerData& PlayerData::Current()
{
    static Static<PlayerData> s_current;
    // Reset() assigns to this same object, so references to it stay valid.
    return *s_current;
}

PlayerData::PlayerData()
    : m_canPlayIdleVoice(SaveUtill::GetBoolean(PlayerPrefsKeyData::SOUND_SETTINGS_IDLE_VOICE, true))
{
}

PlayerData::~PlayerData() = default;
PlayerData& PlayerData::operator=(PlayerData&& ioOther) = default;

void PlayerData::UpdateLevel(int inLevel, int inExp)
{
    level = inLevel;
    exp = inExp;
    // Sent last, so that a subscriber who reads the player finds both new values.
    m_onLevelUpdateSubject->Send();
}

void PlayerData::UpdatePurchase(const RCurrency& inCurrency)
{
    money = inCurrency.money;
    Point = inCurrency.point;
    FreePoint = inCurrency.point_free;
    m_onPurchaseSubject->Send();
}

void PlayerData::UpdateResourceNum(const RResource& inResource)
{
    bill = inResource.bill;
    charcoal = inResource.charcoal;
    steel = inResource.steel;
    coolant = inResource.coolant;
    file = inResource.file;
    m_onResourceUpdateSubject->Send();
}

void PlayerData::UpdateResourceNum(const JsonValue& inReply) { UpdateResourceNum(inReply["resource"].To<RResource>()); }

void PlayerData::UpdateUserParam(const IUserParam& inParam)
{
    // The resource must be present, as it is dereferenced unchecked. Its notice goes out before
    // the slots and limits below are copied.
    UpdateResourceNum(*inParam.resource);
    ForgeSlot = inParam.forge_slot;
    RepairSlot = inParam.repair_slot;
    MaxSword = inParam.max_sword;
    MaxEquip = inParam.max_equip;
    MaxArtifact = inParam.max_artifact;
}

void PlayerData::UpdateSecretary(const RSword& inSword)
{
    // Replies may bring any sword; only the one with the secretary's serial id matters here.
    if (inSword.serial_id != secretary_serial_id)
        return;
    secretary = inSword.sword_id;
    secretary_special_voice_status = inSword.special_voice_status;
    UpdateSecretarysHealth(inSword.serial_id, inSword.hp, inSword.hp_max);
}

void PlayerData::UpdateSecretarysHealth(int inSerialId, int inHp, int inHpMax)
{
    if (inSerialId != secretary_serial_id)
        return;
    secretary_hp = inHp;
    secretary_hp_max = inHpMax;
}

void PlayerData::EndRepair(int inSerialId)
{
    const Shared<SwordBaseData> sword = SwordPartyData->GetSwordBySerialId(inSerialId);
    if (!sword) // before the first list of swords, only the secretary's health is known
        return UpdateSecretarysHealth(inSerialId, secretary_hp_max, secretary_hp_max);
    if (sword->SwordStatus != SwordData::SwordStatusEnum::Repair)
        return; // he may be hurt again since
    // Health and status change together, and the secretary's copy follows before the party data is
    // updated.
    sword->Hp = sword->HpMax;
    sword->setSwordStatus(SwordData::SwordStatusEnum::Normal);
    UpdateSecretarysHealth(inSerialId, sword->Hp, sword->HpMax);
    SwordPartyData->UpdateData({}, {});
}

void PlayerData::SetCostume(const OrderedMap<int, RCostume>& inCostumes)
{
    // Worked out once from the stored health, so that must be up to date before the outfits are
    // set. All of them get the same flag.
    const bool isSeriousDamage = SwordData::GetInjury(secretary_hp, secretary_hp_max) > SwordData::MINOR_INJURY;
    CostumeDic.Clear();
    for (const auto& [type, costume] : inCostumes) {
        // The reference is to the entry in the map, so the flag set next is stored there and not
        // in a temporary.
        CostumeSettingData& setting = CostumeDic[type] = CostumeSettingData(costume);
        setting.SetSeriousDamageFlg(isSeriousDamage);
    }
}

std::string PlayerData::GetClothesAssetPathName() const
{
    const CostumeSettingData& costume = CostumeDic.Get(ClothesType);
    // The outfit's own path counts only when it replaces the normal look.
    return costume.ChangeFlg ? costume.AssetPathName : "Normal";
}

void PlayerData::SetCanPlayIdleVoice(bool inCanPlay)
{
    m_canPlayIdleVoice = inCanPlay;
    SaveUtill::SetBoolean(PlayerPrefsKeyData::SOUND_SETTINGS_IDLE_VOICE, inCanPlay);
    SaveUtill::Save();
}

// Sets both ids at once. furniture_id is also the room that GetSwordFilterColor falls back on.
void PlayerData::SetFurnitureId(int inFurnitureId) { furniture_id = m_originallyFurnitureId = inFurnitureId; }

void PlayerData::ClearNewsList()
{
    NewsList.clear();
    login_stamp_bonus.clear();
}

void PlayerData::SetNormalEpisodeAndFieldId(int inEpisodeId, int inFieldId)
{
    // Saved as well as kept in memory, unlike the choice for the parallel past below.
    SaveUtill::SetInt(PlayerPrefsKeyData::QUEST_TOP_EPISODE_ID, inEpisodeId);
    SaveUtill::SetInt(PlayerPrefsKeyData::QUEST_TOP_FIELD_ID, inFieldId);
    SaveUtill::Save();
    SelectEpisodeId = inEpisodeId;
    SelectFieldId = inFieldId;
}

void PlayerData::SetParallelPastEpisodeAndFieldId(int inEpisodeId, int inFieldId)
{
    SelectParallelPastEpisodeId = inEpisodeId;
    SelectParallelPastFieldId = inFieldId;
}

void PlayerData::SetQuestTopPartyNo(PartyNumber inParty)
{
    // Saved and kept counting from 1: the party at place 2 is stored as 3.
    SaveUtill::SetInt(PlayerPrefsKeyData::QUEST_TOP_PARTY_NO, inParty.FromOne());
    SaveUtill::Save();
    QuestTopSelectedPartyId = inParty.FromOne();
}

bool PlayerData::IsSelectTegataEventSally() const
{
    // The event's type is looked up only when an event sortie is selected.
    return IsSelectEventSally() && EventConst::IsTegataEvent(EventMasterTable::GetEventQuestType());
}

bool PlayerData::IsSelectedEpisodeAndField(SallyType inSallyType) const
{
    switch (inSallyType) {
    case SallyType::Normal:
        // An id of 0 means that nothing is chosen, and both must be set.
        return SelectEpisodeId != 0 && SelectFieldId != 0;
    case SallyType::ParallelPast:
        return SelectParallelPastEpisodeId != 0 && SelectParallelPastFieldId != 0;
    // Events have no episode and field to remember here, so the answer is no rather than an
    // exception.
    case SallyType::Event:
        return false;
    }
    throw std::invalid_argument("There is no such kind of sortie");
}

void PlayerData::Reset()
{
    // Copies just the LastChoices part, before the assignment below replaces the whole object with
    // a new one.
    LastChoices choices = *this;
    *this = PlayerData();
    // The cast limits the assignment to the base, so the rest keeps its fresh values.
    static_cast<LastChoices&>(*this) = std::move(choices);
}

}
