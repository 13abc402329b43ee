/*
 * Passes replies on to the pager, and keeps what the rest of the panel shares: the selection, the
 * card sprites, the sounds and the tables of soldier types. Initialize comes before everything
 * that reaches the party view or the pager, since it looks up both. A full update rebuilds the
 * tables before the pager gets its data, while the narrower updates go to the pager alone and
 * leave the tables as they were.
 */
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Earlier/Formation/FormationParty.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(FormationReplaceManager, m_useLunchBoxAudioClip)

namespace {
constexpr int PARTY_CHANGE_SE = 5;
// Slots count from 0, so 0 can't stand for an empty selection.
constexpr int NOTHING = -1;
}

void FormationReplaceManager::Initialize()
{
    PartyClass = GetComponent<FormationParty>();
    PartyScrollClass = GetComponent<Pager>();
}

void FormationReplaceManager::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(PARTY_CHANGE_SE), m_partySeChangeAudioClip);
    CardInfoSprite::Current().SetAssetLoad(ioAssetList);
}

void FormationReplaceManager::SetAssetLoadFromPrefabs(std::vector<Asset>& ioAssetList)
{
    if (MorvekSceneManager::Instance()->CheckIsCurrentScene(
            std::array {MorvekScene::QuestTopRaid, MorvekScene::QuestTopOld}))
        PartyScrollClass->SetQuickLoad();
    PartyScrollClass->SetAssetLoad(ioAssetList);
}

// The party view takes hold of this manager first, which it needs before a slot can be pressed.
void FormationReplaceManager::InitializeSetting()
{
    PartyClass->InitializeParty();
    InitializeScrollController();
}

void FormationReplaceManager::InitializeScrollController()
{
    PartyScrollClass->InitializePageViewer();
    PartyScrollClass->UpdatePage(-1);
    PartyScrollClass->InitStatus();
}

void FormationReplaceManager::UpdateDataPartyList(const JsonValue& inReply)
{
    // Anything but an object here counts as no types at all. The tables are then emptied rather
    // than kept from the reply before.
    const JsonValue& equipTypes = inReply["equip_type_list"];
    createEquipTypeList(equipTypes.IsObject() ? equipTypes.To<EquipTypes>() : EquipTypes());
    UpdateScrollController(inReply);
}

void FormationReplaceManager::UpdateDataPartyList(const Pager::Parties& inParties, const Pager::Swords& inSwords,
                                                  const Pager::Equipment& inEquipment, const EquipTypes& inEquipTypes)
{
    createEquipTypeList(inEquipTypes);
    UpdateScrollController(inParties, inSwords, inEquipment);
}

void FormationReplaceManager::UpdateScrollController(const Pager::Parties& inParties, const Pager::Swords& inSwords,
                                                     const Pager::Equipment& inEquipment)
{
    PartyScrollClass->UpdateData(inParties, inSwords, inEquipment, false);
}

void FormationReplaceManager::UpdateScrollControllerSingleSwordData(const JsonValue& inReply)
{
    PartyScrollClass->UpdateSingleSwordData(inReply);
}

void FormationReplaceManager::UpdateScrollControllerSingleSwordData(const RSwordAndEquip& inSword)
{
    PartyScrollClass->UpdateSingleSwordData(inSword);
}

void FormationReplaceManager::UpdateScrollControllerMultipleEquipData(const JsonValue& inReply)
{
    PartyScrollClass->UpdateMultipleEquipSwordData(inReply);
}

void FormationReplaceManager::FormationParty_SelectBtn_SelectClear()
{
    FormationParty_SelectBtn_SetSlot(NOTHING);
    FormationParty_SelectBtn_SetSwordInfo(NOTHING, NOTHING);
}

// Writes both pairs of ids, so a new pick on the party view also restarts the choice of swords
// from that sword.
void FormationReplaceManager::FormationParty_SelectBtn_SetSwordInfo(int inSerialId, int inSwordId)
{
    PartySelectedSwordSerialID = inSerialId;
    PartySelectedSwordID = inSwordId;
    FormationSword_SwordSelectBtn(inSerialId, inSwordId);
}

// Moves only the second pair. If the party view picked serial id 12 and 30 is chosen here,
// PartySelectedSwordSerialID stays 12 and SelectEquipStatus gives 30, so the sword to be replaced
// is still known.
void FormationReplaceManager::FormationSword_SwordSelectBtn(int inSerialId, int inSwordId)
{
    NowSelectedSwordSerialID = inSerialId;
    NowSelectedSwordID = inSwordId;
}

void FormationReplaceManager::FormationParty_SetCardImageAssetBundle(const Ref<Sprite>& inCard,
                                                                     const Ref<Sprite>& inName)
{
    CardSprite = inCard;
    CardNameSprite = inName;
}

void FormationReplaceManager::SoundPlaySelectSE() { MorvekSoundManager::PlaySelectionSe(); }
void FormationReplaceManager::SoundPlayCancelSE() { MorvekSoundManager::PlayCancelSe(); }
void FormationReplaceManager::SoundPlayPartyChangeSE() { MorvekSoundManager::PlaySe(m_partySeChangeAudioClip); }

// The other effects are stopped even when the view has no clip. The component is kept because
// StopSound needs it to end this one sound.
void FormationReplaceManager::SoundPlayItemUseSE()
{
    MorvekSoundManager::StopAllSe();
    if (m_useLunchBoxAudioClip)
        m_lunchBoxAudioComponent = MorvekSoundManager::PlaySe(m_useLunchBoxAudioClip);
}

// Ends voices and the item sound; other effects play on.
void FormationReplaceManager::StopSound()
{
    MorvekSoundManager::StopAllVoices();
    if (m_lunchBoxAudioComponent)
        m_lunchBoxAudioComponent->Stop();
}

// Goes by the sword types of the master table, so a type in the reply that the table lacks is
// dropped, and one that the reply lacks gets no entry in either map. For a sword type with soldier
// 1 in view and soldier 2 not, the first map holds 1 and 2 and the second only 1.
void FormationReplaceManager::createEquipTypeList(const EquipTypes& inEquipTypes)
{
    SwordTypeMasterDic.clear();
    SwordTypeCanViewDic.clear();
    for (const SwordTypeMaster& swordType : SwordTypeMasterTable::GetAll()) {
        const std::vector<REquipTypeList>* const soldiers = inEquipTypes.Find(swordType.Id);
        if (!soldiers)
            continue;
        // Both entries are made before the loop, so a sword type with nothing on offer still has
        // an empty list to be found.
        std::vector<int>& carried = SwordTypeMasterDic[swordType.Id];
        std::vector<int>& offered = SwordTypeCanViewDic[swordType.Id];
        for (const REquipTypeList& one : *soldiers) {
            carried.push_back(one.soldier_type);
            if (one.is_view)
                offered.push_back(one.soldier_type);
        }
    }
    createEquipInfo();
}

// Reads SwordTypeMasterDic, so it must run after that is filled. Several sword types may carry the
// same soldier type, whose name is then taken once; a type without a master gets no entry.
void FormationReplaceManager::createEquipInfo()
{
    EquipTypeToShortNameDic.clear();
    for (const auto& [swordType, soldierTypes] : SwordTypeMasterDic) {
        for (const int type : soldierTypes) {
            if (EquipTypeToShortNameDic.contains(type))
                continue;
            if (const EquipMaster* const master = EquipMasterTable::GetDataByType(type))
                EquipTypeToShortNameDic[type] = master->ShortName;
        }
    }
}

}
