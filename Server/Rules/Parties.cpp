/*
 * Keeps the parties of the player's Army: who is in which place, who leads, and whether a party
 * can be used. A place holds a serial id or 0 for nobody, and the first place is the leader's. The
 * status isn't stored but worked out from the profile, the running expeditions and the party's
 * sortie flag. GetParty checks that a party is open; anyParty doesn't, so records and names can be
 * had for closed ones too.
 */
#include "Server/Rules/Parties.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

// Takes closed parties as well. A number outside the vector throws, 0 included, since it wraps
// round to a huge index.
Party& anyParty(Player& ioPlayer, int inPartyNo) { return ioPlayer.Get<Army>().parties.at(size_t(inPartyNo - 1)); }

// Swaps rather than shifts, so the others keep their places: {0, 0, 7, 8} becomes {7, 0, 0, 8}.
// With a leader present the first match is the front itself and nothing changes; nor does it in an
// empty party.
void appointLeader(std::vector<int>& ioMembers)
{
    if (const auto next = FindIf(ioMembers, [](int serialId) { return serialId != 0; }))
        std::swap(ioMembers.front(), *next);
}

}

Party& GetParty(Player& ioPlayer, int inPartyNo)
{
    Require(PartyStatus(ioPlayer, inPartyNo) != PartyStatusType::Unreleased, "that party isn't open");
    return anyParty(ioPlayer, inPartyNo);
}

Party& GetWaitingParty(Player& ioPlayer, int inPartyNo)
{
    Party& party = GetParty(ioPlayer, inPartyNo);
    Require(PartyStatus(ioPlayer, inPartyNo) == PartyStatusType::Waiting, "the party is away");
    return party;
}

PartyStatusType PartyStatus(Player& ioPlayer, int inPartyNo)
{
    // Comes first, since anyParty below would throw for a number that doesn't exist.
    if (inPartyNo < 1 || inPartyNo > ioPlayer.Get<Profile>().max_party)
        return PartyStatusType::Unreleased;
    if (FindJob(ioPlayer, JobKind::Expedition, inPartyNo))
        return PartyStatusType::InConquest;
    return anyParty(ioPlayer, inPartyNo).is_on_sortie ? PartyStatusType::InQuest : PartyStatusType::Waiting;
}

std::string PartyName(Player& ioPlayer, int inPartyNo)
{
    if (const std::string& own = anyParty(ioPlayer, inPartyNo).name; !own.empty())
        return own;
    // If PARTIES grows, the places added here are null until they get a key.
    constexpr std::array<const char*, Army::PARTIES> NAMES {"SERVER-PARTY-FIRST", "SERVER-PARTY-SECOND",
                                                            "SERVER-PARTY-THIRD", "SERVER-PARTY-FOURTH"};
    return ioPlayer.Text(NAMES[size_t(inPartyNo - 1)]);
}

int PartyOf(const Player& inPlayer, int inSerialId)
{
    // An id of 0 would match the first empty place, so the loop doesn't run for it.
    const std::vector<Party>& parties = inPlayer.Get<Army>().parties;
    for (size_t i = 0; inSerialId != 0 && i < parties.size(); ++i) {
        if (Contains(parties[i].members, inSerialId))
            return int(i) + 1;
    }
    return 0;
}

std::vector<Sword*> MembersOf(Player& ioPlayer, int inPartyNo)
{
    std::vector<Sword*> members;
    for (const int serialId : GetParty(ioPlayer, inPartyNo).members) {
        if (serialId != 0)
            members.push_back(&GetSword(ioPlayer, serialId));
    }
    return members;
}

bool HasFormOf(Player& ioPlayer, int inPartyNo, const Sword& inSword)
{
    // Two forms of one sword have different sword ids but share the BaseId.
    return std::ranges::any_of(MembersOf(ioPlayer, inPartyNo),
                               [baseId = SwordRow(inSword.sword_id).BaseId](const Sword* member) {
                                   return SwordRow(member->sword_id).BaseId == baseId;
                               });
}

OrderedMap<int, int> FatigueOfMembers(Player& ioPlayer, int inPartyNo)
{
    OrderedMap<int, int> fatigue;
    for (const Sword* const member : MembersOf(ioPlayer, inPartyNo))
        fatigue.Set(member->serial_id, FatigueOf(ioPlayer, *member));
    return fatigue;
}

void JoinParty(Player& ioPlayer, int inPartyNo, int inSerialId)
{
    const Sword& sword = GetSword(ioPlayer, inSerialId);
    // Leaves before the checks, or a sword already in this party would be refused as its own
    // double. Rejoining can move it: from {7, 8, 9, 0, 0, 0}, 7 leaves, 8 takes the lead as {8, 0,
    // 9, 0, 0, 0}, and 7 comes back second.
    LeaveParty(ioPlayer, inSerialId);
    Require(!HasFormOf(ioPlayer, inPartyNo, sword), "the same sword is in the party already");
    std::vector<int>& members = GetParty(ioPlayer, inPartyNo).members;
    const auto place = Find(members, 0);
    Require(place, "the party is full");
    *place = inSerialId;
}

void LeaveParty(Player& ioPlayer, int inSerialId)
{
    const int partyNo = PartyOf(ioPlayer, inSerialId);
    if (partyNo == 0)
        return;
    std::vector<int>& members = anyParty(ioPlayer, partyNo).members;
    *std::ranges::find(members, inSerialId) = 0;
    // Does nothing unless the one who left was the leader.
    appointLeader(members);
}

void AppointLeaders(Player& ioPlayer)
{
    for (Party& party : ioPlayer.Get<Army>().parties)
        appointLeader(party.members);
}

bool IsReady(Player& ioPlayer, int inPartyNo)
{
    // The order matters. The status rules out closed parties, which MembersOf would refuse with an
    // error instead of a plain no. The front stands for the whole party, as an occupied one has
    // its leader there; without that test an empty party would pass, since all_of is true of
    // nobody.
    return PartyStatus(ioPlayer, inPartyNo) == PartyStatusType::Waiting
        && anyParty(ioPlayer, inPartyNo).members.front() != 0
        && std::ranges::all_of(MembersOf(ioPlayer, inPartyNo),
                               [&](const Sword* member) { return IsAtHome(ioPlayer, *member); });
}

void RequireReady(Player& ioPlayer, int inPartyNo)
{
    Require(IsReady(ioPlayer, inPartyNo), "the party is away, empty or has a member who is busy");
}

bool IsInCastle(Player& ioPlayer, const Sword& inSword)
{
    const SwordStatus status = StatusOf(ioPlayer, inSword);
    return status == SwordStatus::Normal || status == SwordStatus::Repair;
}

RParty PartyRecord(Player& ioPlayer, int inPartyNo)
{
    RParty record {.party_no = inPartyNo,
                   .status = int(PartyStatus(ioPlayer, inPartyNo)),
                   .party_name = PartyName(ioPlayer, inPartyNo)};
    if (const Job* const expedition = FindJob(ioPlayer, JobKind::Expedition, inPartyNo))
        record.finished_at = TimeText(expedition->finished_at);
    // Counts empty places too, so that slots match positions: {7, 0, 8} fills slots 1 and 3.
    int place = 0;
    for (const int serialId : anyParty(ioPlayer, inPartyNo).members) {
        RParty::RSlot& slot = record.slot[++place];
        if (serialId == 0)
            continue;
        slot.serial_id = serialId;
        slot.sword_id = GetSword(ioPlayer, serialId).sword_id;
    }
    return record;
}

OrderedMap<int, RParty> PartyRecords(Player& ioPlayer)
{
    OrderedMap<int, RParty> records;
    // Closed parties are included, with the status Unreleased.
    for (int partyNo = 1; partyNo <= Army::PARTIES; ++partyNo)
        records.Set(partyNo, PartyRecord(ioPlayer, partyNo));
    return records;
}

void WriteSwordStore(Player& ioPlayer, AbstractSwordStoreApi& outReply)
{
    WriteArmy(ioPlayer, outReply);
    outReply.item = SupplyRecords(ioPlayer);
    outReply.amulet = ItemRecords(ioPlayer, {Item::AMULET, Item::GOLD_AMULET});
    outReply.equip_type_list = EquipTypeRecords();
}

}
