#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"

namespace Morvek {

struct AbstractSwordStoreApi;

// The swords, equipment, parties and artifacts of one side. Replies are merged into it: what a reply doesn't mention
// stays as it is. Whoever uses something up removes it, and a sortie's end empties the store, since nobody tells whom
// it has cost. The player's own store is PlayerData's; screens make others for opponents.
class SwordPartyData {
public:
    using SwordPtr = Shared<SwordBaseData>;

    // An empty map leaves its kind alone; equipment types are replaced whenever they are given. The player's own store
    // is only emptied for a reply that has swords, and home learns how the secretary is; others are told to skip that.
    // Afterwards everybody who watches is told.
    void UpdateData(const OrderedMap<int, RParty>& inPartyApiDic, const OrderedMap<int, RSwordAndEquip>& inSwordApiDic,
                    const OrderedMap<int, REquip>& inEquipApiDic = {},
                    const OrderedMap<int, RArtifact>& inArtifactApiDic = {},
                    const std::optional<OrderedMap<int, std::vector<REquipTypeList>>>& inEquipTypeDic = {},
                    bool inCanClearData = false, bool inSkipAddToGlobalSwordData = false);
    void UpdateData(const AbstractSwordStoreApi& inReply, bool inCanClearData = false);
    // Whether a party that was on a sortie is at home now, or has been since the store was last emptied. It may have
    // ended with its event, while the party rested.
    bool HasSortieEnded(const OrderedMap<int, RParty>& inParties) const;
    void KeepOnly(const OrderedMap<int, REquip>& inEquips); // these are all that are left
    void UpdateEquipData(const OrderedMap<int, REquip>& inEquipApiDic, bool inUpdateInitSoldier,
                         bool inIsNotifyUpdateData);
    // After a rest or a remedy on the road: the soldiers who are there now are those with whom the sortie goes on.
    void UpdateRecovered(const OrderedMap<int, RParty>& inParties, const OrderedMap<int, RSwordAndEquip>& inSwords,
                         const OrderedMap<int, REquip>& inEquips);

    // What a battle left, by slot. Nobody is told.
    void UpdateData(const OrderedMap<int, RPlayerResultSlot>& inSlots);
    void UpdateData(const OrderedMap<int, REnemyResultSlot>& inSlots);
    void UpdateData(const ControllerBattle::RPlayerBase& inSide);
    void UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId);

    void OpenParties(int inCount); // the first so many; those that are new are empty
    void ClearData();
    void AddSword(SwordPtr inSword) { SwordList.push_back(std::move(inSword)); }
    void AddEquipment(Shared<EquipBaseData> inEquip) { EquipList.push_back(std::move(inEquip)); }
    bool RemoveSwordBySerialId(int inSerialId);
    void RemoveEquipmentBySerialId(int inSerialId);
    void RemoveArtifactBySerialId(int inSerialId) { m_artifactDic.Remove(inSerialId); }

    SwordPtr GetSwordBySerialId(int inSerialId) const;
    std::vector<Shared<EquipBaseData>> GetEquipmentBySword(const SwordBaseData& inSword) const;
    std::vector<Shared<ArtifactData>> GetArtifactBySword(const SwordBaseData& inSword) const; // of its first slot
    Shared<ArtifactData> GetArtifactBySerialId(int inSerialId) const;
    std::vector<Shared<ArtifactData>> ArtifactList() const;
    PartyBaseData& GetParty(PartyPlace inParty) const; // throws for one that isn't there
    // Without removing, an empty slot gives an empty entry.
    std::vector<SwordPtr> GetSwordsInPartyByPartyId(PartyPlace inParty, bool inRemoveEmptySlot) const;

    // Each update, with whether the store was emptied first.
    const Observable<bool>& UpdateDataObservable() const { return m_updateData; }

    // In the order in which they came.
    std::vector<SwordPtr> SwordList;
    std::vector<Shared<EquipBaseData>> EquipList;
    std::vector<Shared<PartyBaseData>> PartyList;
    OrderedMap<int, std::vector<REquipTypeList>> EquipTypeDic; // by sword type, what it can be given

private:
    void setupPartyData(const OrderedMap<int, RParty>& inParties);
    void setupEquipmentData(const OrderedMap<int, REquip>& inEquips, bool inUpdateInitSoldier, bool inResetValues);
    void setupArtifactData(const OrderedMap<int, RArtifact>& inArtifacts,
                           const OrderedMap<int, RSwordAndEquip>& inSwords);
    void setupSwordPartyData(SwordBaseData& inSword) const;
    template<class Source>
    void setupSwordData(const OrderedMap<int, Source>& inSources);
    template<class Slot>
    void mergeBattleSlots(const OrderedMap<int, Slot>& inSlots);

    Subject<bool> m_updateData;
    OrderedMap<int, Shared<ArtifactData>> m_artifactDic; // by serial id
    bool m_hasSortieEnded = false; // as a reply has told that brought too little to replace the store
};

}
