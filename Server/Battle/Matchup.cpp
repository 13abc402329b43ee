/*
 * Prepares the fighters of a matchup and turns a side into its record. Health, fatigue and
 * soldiers have to be in the Member before Enlist, which copies some of them as starting values
 * and gives out the party_order. SideRecord then uses that order as the key for each member.
 */
#include "Server/Battle/Matchup.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"

namespace LocalServer {

bool IsHindered(SwordTypeEnum inType, const Ground& inGround)
{
    static constexpr SwordTypeEnum LONG_BLADES[] {SwordTypeEnum::LongSword, SwordTypeEnum::LargeSword,
                                                  SwordTypeEnum::LargeSwordOgre, SwordTypeEnum::Spear,
                                                  SwordTypeEnum::Halberd};
    return inGround.favoursSmallBlades && Contains(LONG_BLADES, inType);
}

void Enlist(Side& ioSide, Fighter inFighter)
{
    Member& member = inFighter.member;
    // The order counts from 1, and whoever is enlisted first becomes the leader.
    member.party_order = int(ioSide.fighters.size()) + 1;
    member.is_leader = member.party_order == 1;
    member.init_hp = member.start_hp = member.turn_end_hp = member.hp;
    member.init_fatigue = member.fatigue;
    // One of size 0 would cover no place in Combatant::HasPlace.
    member.size = std::max(member.size, 1);
    member.is_active = true;
    ioSide.fighters.push_back(std::move(inFighter));
}

ControllerBattle::RPlayerBase SideRecord(const Side& inSide)
{
    Require(!inSide.fighters.empty(), "nobody is there to fight");
    ControllerBattle::RPlayerBase record {.formation_id = inSide.formation_id,
                                          .name = inSide.name,
                                          .level = inSide.level,
                                          .party_name = inSide.party_name};
    for (const Fighter& fighter : inSide.fighters)
        record.party.Set(fighter.member.party_order, fighter.member);
    return record;
}

void GiveSoldiers(Member& ioMember, int inSlot, int inSerialId, int inEquipId, int inSoldiers)
{
    const EquipMaster& row = Tables::Get<EquipMaster>({{&EquipMaster::EquipId, inEquipId}});
    // The values must stand in the same order as the references tied below, because they are
    // matched by position alone. The number of soldiers is there twice, as the present and the
    // initial one, while the maximum comes from the table.
    const auto unit = std::tuple(inSerialId, inEquipId, inSoldiers, inSoldiers, row.Soldier, row.Type, row.Rarity);
    Member& m = ioMember;
    // Assigning to the chosen tuple of references writes through to the fields of that slot. A
    // slot outside 1 to 4 makes at() throw; 0 wraps round to a huge index and is caught as well.
    std::array {
        std::tie(m.equip_serial_id1, m.equip_id1, m.soldier1, m.init_soldier1, m.max_soldier1, m.soldier_type1,
                 m.soldier_rarity1),
        std::tie(m.equip_serial_id2, m.equip_id2, m.soldier2, m.init_soldier2, m.max_soldier2, m.soldier_type2,
                 m.soldier_rarity2),
        std::tie(m.equip_serial_id3, m.equip_id3, m.soldier3, m.init_soldier3, m.max_soldier3, m.soldier_type3,
                 m.soldier_rarity3),
        std::tie(m.equip_serial_id4, m.equip_id4, m.soldier4, m.init_soldier4, m.max_soldier4, m.soldier_type4,
                 m.soldier_rarity4),
    }
        .at(size_t(inSlot - 1)) = unit;
}

}
