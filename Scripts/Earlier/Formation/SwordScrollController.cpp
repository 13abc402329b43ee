/*
 * Keeps the pager's own swords, equipment, party places and duties, fills them from replies, and
 * lists the icons to load for them. Parties are read before swords, because setupSword looks up a
 * sword's place in m_partyDict as it takes the sword in. Loading goes either through SetAssetLoad,
 * or through SetBundleLoadList followed by BundleInitialize. Both ways choose icons by what the
 * lists hold, so the first data has to be there before them.
 */
#include "Scripts/Earlier/Formation/SwordScrollController.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/SwordIconHelper.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

VIEW(SwordScrollController)

namespace {

const JsonValue& required(const JsonValue& inData, const std::string& inKey)
{
    // A missing key throws, while a key with a null value passes; callers test for null where a
    // place may be empty.
    if (!inData.Contains(inKey))
        throw std::out_of_range(Format("The reply has no \"{}\"", inKey));
    return inData[inKey];
}

}

SwordScrollController::SwordScrollController() = default;
SwordScrollController::~SwordScrollController() = default;

void SwordScrollController::UpdateData(const JsonValue& inData, bool inCanClear)
{
    BaseScrollController::UpdateData(inData, inCanClear);
    for (const auto& [partyNo, party] : JsonUtil::ToNumbered(inData[TYPE_PARTY]))
        setupPerPartyData(party, PartyNumber(partyNo));
    for (const auto& [number, equip] : JsonUtil::ToNumbered(inData[TYPE_EQUIPMENT])) {
        // A known piece is updated in place, so that whoever shares the record sees the change and
        // the list gets no second entry.
        if (const auto known = FindBySerialId(m_equipList, JsonUtil::toInt(required(equip, SERIAL_ID))))
            known->UpdateData(equip);
        else
            m_equipList.push_back(Make<EquipBaseData>(equip));
    }
    // Without this key the former duty list stays; with an empty value it is emptied.
    if (inData.Contains(TYPE_DUTY))
        setupDuty(inData[TYPE_DUTY]);
    for (const auto& [number, sword] : JsonUtil::ToNumbered(required(inData, TYPE_SWORD)))
        setupSingleSword(sword);
}

void SwordScrollController::UpdateData(const Parties& inParties, const Swords& inSwords, const Equipment& inEquipment,
                                       bool inCanClear)
{
    if (inCanClear)
        clearData();
    for (const auto& [partyNo, party] : inParties)
        setupPerPartyData(party, PartyNumber(partyNo));
    for (const auto& [serialId, sword] : inSwords)
        setupSingleSword(sword);
    for (const auto& [serialId, equip] : inEquipment) {
        if (const auto known = FindBySerialId(m_equipList, equip.serial_id))
            known->UpdateData(equip, false, true);
        else
            m_equipList.push_back(Make<EquipBaseData>(equip));
    }
}

void SwordScrollController::UpdateData(const Parties& inParties, const Swords& inSwords, const Equipment& inEquipment,
                                       const std::optional<std::vector<int>>& inDutyList, bool inCanClear)
{
    // No list keeps the former duties, while an empty one ends them. The clear in the call below
    // spares m_dutyList, so nothing is lost by setting it first.
    if (inDutyList)
        m_dutyList = *inDutyList;
    UpdateData(inParties, inSwords, inEquipment, inCanClear);
}

Shared<SwordBaseData> SwordScrollController::GetSwordBySerialId(int inSerialId) const
{
    return FindBySerialId(m_swordList, inSerialId);
}

void SwordScrollController::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    BaseScrollController::SetAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetAssetLoad(ioAssetList);
    if (m_canLoadSwordIcons() && !m_swordList.empty())
        SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, swordIdsToLoad(), true);
    if (hasHorses())
        HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::AllSize);
    if (hasSoldiers())
        EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    // Artifacts are looked up in the player's store, as this pager keeps no list of them.
    if (!PlayerData::Current().SwordPartyData->ArtifactList().empty())
        ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::M);
}

void SwordScrollController::SetBundleLoadList(std::vector<std::string>& ioPathList)
{
    SwordInfoSprite::Current().SetBundleLoadList(ioPathList);
    BaseScrollController::SetBundleLoadList(ioPathList);
    // Should two templates share a path, it is listed once here, yet BundleInitialize still runs
    // the callback of each.
    for (const Asset& asset : m_templateAssets)
        AddOnce(ioPathList, asset.AssetPath);

    std::vector<int> swordIds = m_canLoadSwordIcons() ? swordIdsToLoad() : std::vector<int>();
    // Faces whose atlas is on the list already are dropped: with ids 3 and 8 and the atlas of 3
    // listed, only 8 is left to add.
    std::erase_if(swordIds, [&](int id) { return Contains(ioPathList, SwordData::GetIconAtlasPath(id)); });
    if (!swordIds.empty()) {
        // Kept until BundleInitialize, which hands out the faces by the same ids.
        m_swordIconHelperClass = {.SwordIdList = std::move(swordIds)};
        SwordIconDownloadManager::Instance()->AddSwordIconLoadBundle(*m_swordIconHelperClass, &ioPathList, true);
    }
    if (hasHorses())
        HorseIconManager::Instance()->AddIconLoadBundle(ioPathList, HorseIconSize::AllSize);
    if (hasSoldiers())
        EquipIconManager::Instance()->AddIconLoadBundle(ioPathList, EquipIconSize::Level1);
}

void SwordScrollController::BundleInitialize(const LoadedAssets& inAssets)
{
    SwordInfoSprite::Current().BundleInitialize(inAssets);
    BaseScrollController::BundleInitialize(inAssets);
    for (const Asset& asset : m_templateAssets)
        asset.AssetCallback(inAssets.at(asset.AssetPath).Get());

    // Taken out as it is used, so a second BundleInitialize without a new load list doesn't set
    // the faces again.
    if (const auto faces = std::exchange(m_swordIconHelperClass, {}))
        SwordIconDownloadManager::Instance()->SetSwordIconBundles(*faces, inAssets);
    // The same question as in SetBundleLoadList, so between the two calls m_equipList must not
    // gain its first horse or lose its last one. The same holds for soldiers below.
    if (hasHorses())
        HorseIconManager::Instance()->SetIconBundles(inAssets, HorseIconSize::AllSize);
    if (hasSoldiers())
        EquipIconManager::Instance()->SetIconBundles(inAssets, EquipIconSize::Level1);
}

bool SwordScrollController::getChangeStatus()
{
    // From 0 it goes to 1 and the result is false; from 1 it goes back to 0 and the result is
    // true. A StatusId above the range also falls back to the first.
    StatusId = StatusId + 1 < STATUS_NO_MAX ? StatusId + 1 : STATUS_NO_01;
    return StatusId == STATUS_NO_01;
}

void SwordScrollController::SetSelectedSwordInformation(SwordHelper& ioCell, const SwordBaseData& inSword,
                                                        bool inCanSetEquipment) const
{
    ioCell.ShowSelectedSword(inSword, inCanSetEquipment ? &m_equipList : nullptr, nullptr);
}

void SwordScrollController::awake()
{
    BaseScrollController::awake();
    // Asked here rather than in the constructor, where the overrides of a subclass would not be
    // reached yet.
    m_pageInitArgumentClass.CanShowPartyId = m_canShowPartyId();
    m_pageInitArgumentClass.CanShowLock = m_canShowLock();
    m_pageInitArgumentClass.CanSetSwordStatusColor = m_canSetSwordStatusColor();
}

void SwordScrollController::clearData()
{
    m_partyDict.clear();
    m_equipList.clear();
    m_swordList.clear();
}

void SwordScrollController::clearJsonData(const JsonValue& inData)
{
    if (inData.Contains(TYPE_PARTY))
        m_partyDict.clear();
    if (inData.Contains(TYPE_EQUIPMENT))
        m_equipList.clear();
    if (inData.Contains(TYPE_SWORD))
        m_swordList.clear();
}

void SwordScrollController::setupPerPartyData(const JsonValue& inParty, PartyNumber inNumber)
{
    const int status = JsonUtil::toInt(required(inParty, "status"));
    for (const auto& [slotNo, slot] : JsonUtil::ToNumbered(required(inParty, TYPE_PARTY_SLOT))) {
        // A null serial id marks an empty slot. Serial id 41 in party 2 with status 1 is stored
        // under 41 as the place of party 2 and the status 1.
        if (const JsonValue& serialId = required(slot, SERIAL_ID); !serialId.IsNull())
            m_partyDict[JsonUtil::toInt(serialId)] = {inNumber.Place(), status};
    }
}

void SwordScrollController::setupPerPartyData(const RParty& inParty, PartyNumber inNumber)
{
    for (const auto& [slotNo, slot] : inParty.slot) {
        if (slot.serial_id)
            m_partyDict[*slot.serial_id] = {inNumber.Place(), inParty.status};
    }
}

void SwordScrollController::setupSwordPartyData(SwordBaseData& ioSword)
{
    // A sword without an entry keeps the party data it has, so a caller that wants it gone must
    // clear it before.
    if (const auto place = Find(m_partyDict, ioSword.SerialId))
        ioSword.UpdatePartyData(place->party, place->partyStatus);
}

void SwordScrollController::setupSingleSword(const JsonValue& inSword)
{
    // The id is read before any record is made, so that setupSword can skip or find the sword by
    // it.
    setupSword(JsonUtil::toInt(required(inSword, SERIAL_ID)), inSword);
}

void SwordScrollController::setupSingleSword(const RSwordAndEquip& inSword) { setupSword(inSword.serial_id, inSword); }

void SwordScrollController::addSwordIconBundles(SwordInitArguments::Parts inParts)
{
    // Only gathers the templates. SetBundleLoadList lists their paths and BundleInitialize runs
    // their callbacks, so this has to be called before both.
    m_pageInitArgumentClass.SetAssetLoad(m_templateAssets, inParts);
}

void SwordScrollController::addSwordIconAssetList(std::vector<Asset>& ioAssetList, SwordInitArguments::Parts inParts)
{
    m_pageInitArgumentClass.SetAssetLoad(ioAssetList, inParts);
}

Task<> SwordScrollController::loadExtraSwordIcons(std::vector<int> inSwordIds, CancellationToken inToken)
{
    return SwordIconDownloadManager::Instance()->LoadSwordIconProcess(std::move(inSwordIds), std::move(inToken));
}

void SwordScrollController::setSeperateIconClass(SwordHelper& ioCell, const SwordInitArguments& inArguments)
{
    ioCell.BuildIcon(inArguments);
}

void SwordScrollController::setSeperateThumbnailClass(SwordHelper& ioCell, GameObject& inThumbnailPrefab)
{
    if (const auto icon = ioCell.GetComponent<SwordIconHelper>())
        ioCell.SetupBasicIconStatusPrefab(*icon);
    ioCell.SetThumbnailPrefab(inThumbnailPrefab);
}

bool SwordScrollController::checkIsSwordLocked(const SwordBaseData& inSword)
{
    // Not a test for equality, as higher values of Protect are locked too.
    return inSword.Protect >= SwordData::PROTECTION_ACTIVE;
}

bool SwordScrollController::checkIsSwordStatusNorNormal(const SwordBaseData& inSword)
{
    return inSword.SwordStatus != SwordData::SwordStatusEnum::Normal;
}

bool SwordScrollController::checkIsSecretary(const SwordBaseData& inSword)
{
    return inSword.SerialId == PlayerData::Current().secretary_serial_id;
}

bool SwordScrollController::checkIsSwordWorking(const SwordBaseData& inSword) const
{
    return Contains(m_dutyList, inSword.SerialId);
}

template<class Source>
void SwordScrollController::setupSword(int inSerialId, const Source& inSource)
{
    // Comes before the lookup, so a skipped sword isn't updated either, even if it is in the list.
    if (checkBaseException(inSerialId))
        return;
    Shared<SwordBaseData> sword = FindBySerialId(m_swordList, inSerialId);
    if (sword) {
        sword->UpdateData(inSource);
    } else {
        // The record is made before the test because checkAddException judges a whole record; a
        // refused one is dropped without being listed. Known swords don't go through this test.
        sword = Make<SwordBaseData>(inSource);
        if (!checkAddException(*sword))
            return;
        m_swordList.push_back(sword);
    }
    // Runs for new and known swords alike, as a known one may have moved to another party.
    setupSwordPartyData(*sword);
}

// An empty one means that nobody is on duty.
void SwordScrollController::setupDuty(const JsonValue& inDuty)
{
    // The reply replaces the list as a whole, so those no longer on duty drop out.
    m_dutyList.clear();
    if (inDuty.Count() == 0)
        return;
    for (const char* const duty : {HORSE_ID, FIELD_ID, BOUT_ID}) {
        for (const int place : {1, 2}) {
            // Once the object isn't empty, all six keys from "horse_id1" to "bout_id2" must be
            // there; a null value is a free place.
            if (const JsonValue& serialId = required(inDuty, Format("{}{}", duty, place)); !serialId.IsNull())
                m_dutyList.push_back(JsonUtil::toInt(serialId));
        }
    }
}

std::vector<int> SwordScrollController::swordIdsToLoad() const
{
    std::vector<int> swordIds;
    for (const Shared<SwordBaseData>& sword : m_swordList) {
        // Swords can share a SwordId and so a face: serial ids 7 and 9, both with SwordId 3, give
        // a single 3. A quick load passes over those outside m_partyDict.
        if ((!m_isQuickLoad || m_partyDict.contains(sword->SerialId)) && !Contains(swordIds, sword->SwordId))
            swordIds.push_back(sword->SwordId);
    }
    return swordIds;
}

bool SwordScrollController::hasHorses() const
{
    return std::ranges::any_of(m_equipList, [](const auto& one) { return EquipmentData::IsHorse(one->EquipId); });
}

bool SwordScrollController::hasSoldiers() const
{
    return std::ranges::any_of(m_equipList,
                               [](const auto& one) { return one->EquipId < EquipmentData::HORSE_BASE_ID; });
}

}
