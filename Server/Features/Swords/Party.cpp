/*
 * Puts swords into parties and takes them out, and also sets the secretary and the protection of a
 * sword. A party is a list of serial ids in which 0 is an empty place and the first place is the
 * leader's. The handlers that move single swords or swap parties make their change first and then
 * let requireSound judge the result, for which they must note the leader before the change.
 * Changes to members go through GetWaitingParty.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Swords/SwordApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Presets.h"
#include "Server/Rules/Profile.h"

// Forming parties.
namespace LocalServer {

namespace {

// An empty place, 0, is in no training; no sword is looked up for it.
bool isInTraining(Player& ioPlayer, int inSerialId)
{
    return inSerialId != 0 && StatusOf(ioPlayer, GetSword(ioPlayer, inSerialId)) == SwordStatus::Leave;
}

// The first party needs a leader who is there; any other needs one unless it is empty.
void requireSound(Player& ioPlayer, int inPartyNo, int inFormerLeader)
{
    const int leader = GetParty(ioPlayer, inPartyNo).members.front();
    const std::vector<Sword*> members = MembersOf(ioPlayer, inPartyNo);
    Require(leader != 0 || (inPartyNo != 1 && members.empty()), "the party needs a leader");
    // A leader in training may keep the lead that he has, but no sword in training may newly take
    // it.
    Require(inPartyNo != 1 || leader == inFormerLeader || !isInTraining(ioPlayer, leader), "that leader is away");

    std::set<int> baseIds;
    // Compared by BaseId and not by sword_id, so two forms that share a base can't stand in one
    // party either.
    for (const Sword* member : members)
        Require(baseIds.insert(SwordRow(member->sword_id).BaseId).second, "the same sword is in the party already");
}

PartyListApi list(Call& ioCall)
{
    PartyListApi reply;
    WriteSwordStore(ioCall.player, reply);
    reply.preset = PresetRecords(ioCall.player);
    if (HasReached(ioCall.player, TutorialStep::Summary))
        reply.guide = OfferGuide(ioCall.player, GuideNo::PARTY);
    return reply;
}

// Whoever stood in that place goes where the sword came from: to its place in a party, or out of all.
PartySetSwordApi setSword(Call& ioCall)
{
    Player& player = ioCall.player;
    const int partyNo = ioCall.form.Int("party_no");
    const int serialId = GetSword(player, ioCall.form.Int("serial_id")).serial_id;
    const int formerPartyNo = PartyOf(player, serialId);
    // Noted by value before the exchange, as requireSound has to tell a new leader from the old
    // one.
    const int firstLeader = GetParty(player, 1).members.front();
    // A sword in training may still change its place within its own party, but not move to
    // another.
    Require(formerPartyNo == partyNo || !isInTraining(player, serialId), "the sword is in training");

    int& place = GetWaitingParty(player, partyNo).members[size_t(ioCall.form.Int("order", 1, Party::SIZE) - 1)];
    if (formerPartyNo == 0) {
        // The former occupant is simply overwritten and thus belongs to no party any more.
        place = serialId;
    } else {
        // With sword 7 at place 2 of party 1 and sword 9 at place 1 of party 3, setting 9 to the
        // former place sends 7 to the latter. An empty place is exchanged just the same, which can
        // leave the other party without a leader, so that party is checked too.
        std::swap(place, *std::ranges::find(GetWaitingParty(player, formerPartyNo).members, serialId));
        requireSound(player, formerPartyNo, firstLeader);
    }
    requireSound(player, partyNo, firstLeader);
    return {.party = PartyRecords(player)};
}

TutorialPartyApi setSwordInTutorial(Call& ioCall)
{
    // The step is reached only after setSword has succeeded, as the members are filled in this
    // order.
    return {.party = setSword(ioCall).party, .tutorial = Reach(ioCall.player, TutorialStep::Party)};
}

PartyRemoveSwordApi removeSword(Call& ioCall)
{
    Player& player = ioCall.player;
    const int partyNo = ioCall.form.Int("party_no");
    std::vector<int>& members = GetWaitingParty(player, partyNo).members;
    // A copy, because the next lines may empty the very place that it comes from.
    const int leader = members.front();
    int& place = members[size_t(ioCall.form.Int("order", 1, Party::SIZE) - 1)];
    // Place and sword have to agree, so a request made from an outdated view doesn't remove
    // somebody else.
    Require(place == GetSword(player, ioCall.form.Int("serial_id")).serial_id, "that sword doesn't stand there");
    place = 0;
    // A leader can go only if he was the last one of his party, and from the first party not at
    // all.
    requireSound(player, partyNo, leader);
    return {.party = PartyRecords(player)};
}

PartyPartyReplacementApi swapParties(Call& ioCall)
{
    Player& player = ioCall.player;
    const int firstLeader = GetParty(player, 1).members.front();
    std::swap(GetWaitingParty(player, ioCall.form.Int("before_party_no")).members,
              GetWaitingParty(player, ioCall.form.Int("after_party_no")).members);
    // Checking the first party is enough: the lists move whole, so no duplicates arise, and what
    // leaves the first party had a leader. If neither party is the first, its leader is unchanged
    // and passes.
    requireSound(player, 1, firstLeader);
    return {.party = PartyRecords(player)};
}

PartyDissolutionApi disband(Call& ioCall)
{
    const int partyNo = ioCall.form.Int("party_no");
    std::vector<int>& members = GetWaitingParty(ioCall.player, partyNo).members;
    std::fill(members.begin() + (partyNo == 1 ? 1 : 0), members.end(), 0); // the first keeps its leader
    return {.party = PartyRecords(ioCall.player)};
}

SwordSecretaryApi appointSecretary(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    // Asked only at the appointment; the profile keeps the serial id and not the sword.
    Require(IsInCastle(player, sword), "the sword is away");
    Profile& profile = player.Get<Profile>();
    profile.secretary = sword.serial_id;

    SwordSecretaryApi reply {.secretary_bgm_flg = profile.plays_secretary_music, .costume = CostumeRecords(player)};
    WriteSecretary(player, reply);
    return reply;
}

// Open, locked, favourite, and open again.
SwordProtectApi protect(Call& ioCall)
{
    Sword& sword = GetSword(ioCall.player, ioCall.form.Int("serial_id"));
    // The remainder turns the step after PROTECTION_ACTIVE_FAVORITE, the highest state, back to 0.
    sword.protect = (sword.protect + 1) % (SwordData::PROTECTION_ACTIVE_FAVORITE + 1);
    return {.serial_id = sword.serial_id, .protect = sword.protect};
}

const Route ROUTES[] {
    {"/party/list", list},
    {"/party/setsword", setSword},
    {"/tutorial/party", setSwordInTutorial},
    {"/party/removesword", removeSword},
    {"/party/partyreplacement", swapParties},
    {"/party/partydissolution", disband},
    {"/sword/secretary", appointSecretary},
    {"/sword/protect", protect},
};

}

}
