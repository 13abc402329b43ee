#pragma once

#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Server/Rules/Army.h"

namespace Morvek {
struct EquipMaster;
}

// What swords wear: soldiers, horses, artifacts and amulets.
namespace LocalServer {

// These refuse when there is none.
Equipment& GetEquipment(Player& ioPlayer, int inSerialId);
Artifact& GetArtifact(Player& ioPlayer, int inSerialId);
const EquipMaster& EquipRow(int inEquipId);

inline bool IsHorse(int inEquipId) { return inEquipId > EquipmentData::HORSE_BASE_ID; }
int CountSoldiers(const Player& inPlayer); // units: what max_equip limits
void Refill(Equipment& ioUnit);            // with all its soldiers

// Whether or not there is room. The result is the serial id.
int AddEquipment(Player& ioPlayer, int inEquipId);
int AddArtifact(Player& ioPlayer, int inArtifactId);
// Equipment or an artifact, also off its wearer.
void RemovePiece(Player& ioPlayer, int inSerialId);

// The types of soldiers that a type of sword can lead.
std::span<const int> SoldierTypesOf(int inSwordType);

Sword* FindWearer(Player& ioPlayer, int inSerialId); // of equipment or an artifact
void TakeOff(Player& ioPlayer, int inSerialId);      // nothing when nobody wears it
// These take the piece from whoever wears it and free what was in the slot; 0 only frees. They refuse what the sword
// can't wear, but don't ask whether anybody is away.
constexpr int HORSE_SLOT = 0; // soldiers' slots count from 1
bool CanWear(const Sword& inSword, int inSlot, int inEquipId);
void Equip(Player& ioPlayer, Sword& ioSword, int inSlot, int inSerialId);
void EquipArtifact(Player& ioPlayer, Sword& ioSword, int inSlot, int inSerialId);
void EquipAmulet(Player& ioPlayer, Sword& ioSword, int inItemId); // from the items, and the old one back to them

Stats StatsOf(const Artifact& inArtifact);
// What all that a sword wears adds to its own.
Stats WornStats(Player& ioPlayer, const Sword& inSword);

REquip EquipRecord(const Equipment& inEquipment);
OrderedMap<int, REquip> EquipRecords(const Player& inPlayer);
RArtifact ArtifactRecord(Player& ioPlayer, const Artifact& inArtifact);
OrderedMap<int, RArtifact> ArtifactRecords(Player& ioPlayer);
OrderedMap<int, std::vector<REquipTypeList>> EquipTypeRecords();
OrderedMap<int, RConsumableEquipment> WornAmuletRecords(const Player& inPlayer); // by consumable id

}
