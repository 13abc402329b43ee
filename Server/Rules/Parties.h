#pragma once

#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Swords.h"

// Parties and their places count from 1.
namespace LocalServer {

Party& GetParty(Player& ioPlayer, int inPartyNo);        // refuses one that isn't open
Party& GetWaitingParty(Player& ioPlayer, int inPartyNo); // and one that is away
PartyStatusType PartyStatus(Player& ioPlayer, int inPartyNo);
std::string PartyName(Player& ioPlayer, int inPartyNo);

int PartyOf(const Player& inPlayer, int inSerialId);                   // 0 for none
std::vector<Sword*> MembersOf(Player& ioPlayer, int inPartyNo);        // in order, without the empty places
bool HasFormOf(Player& ioPlayer, int inPartyNo, const Sword& inSword); // no party takes two of the same sword
// By serial id, for the game, which doesn't count on from it during a sortie.
OrderedMap<int, int> FatigueOfMembers(Player& ioPlayer, int inPartyNo);
// Into the first empty place. Refuses when there is none, or when a form of the same sword is there.
void JoinParty(Player& ioPlayer, int inPartyNo, int inSerialId);
// The others stay in their places. Only a leader is followed by the next member.
void LeaveParty(Player& ioPlayer, int inSerialId);
void AppointLeaders(Player& ioPlayer); // the next member of each party that has none
// Whether it can set out. One that is away or empty can't, nor one with a member in repair or in training.
bool IsReady(Player& ioPlayer, int inPartyNo);
void RequireReady(Player& ioPlayer, int inPartyNo);

// Neither in training nor out with its party; it may be in repair.
bool IsInCastle(Player& ioPlayer, const Sword& inSword);

RParty PartyRecord(Player& ioPlayer, int inPartyNo);
OrderedMap<int, RParty> PartyRecords(Player& ioPlayer); // all four

// All swords, parties, equipment and artifacts, into any reply that has these four.
void WriteArmy(Player& ioPlayer, auto& outReply)
{
    outReply.sword = SwordRecords(ioPlayer);
    outReply.party = PartyRecords(ioPlayer);
    outReply.equip = EquipRecords(ioPlayer);
    outReply.artifact = ArtifactRecords(ioPlayer);
}
// The same with the supplies, amulets and types of soldiers.
void WriteSwordStore(Player& ioPlayer, AbstractSwordStoreApi& outReply);

}
