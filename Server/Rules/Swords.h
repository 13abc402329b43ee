#pragma once

#include "Scripts/Records/Rows/RSword.h"
#include "Server/Rules/Army.h"

namespace Morvek {
struct SwordMaster;
}

namespace LocalServer {

using SwordStatus = SwordData::SwordStatusEnum;

// Both refuse when there is none.
Sword& GetSword(Player& ioPlayer, int inSerialId);
const SwordMaster& SwordRow(int inSwordId);
// Whether a sword can be forged or found by then: none before his day, and each as forged.
bool IsAvailable(const SwordMaster& inRow, Seconds inTime);
int FrequencyOf(const SwordMaster& inRow); // against that of others, when swords are forged or found
// Of the same sword: 0 as forged, 1 upgraded, 2 back from training. None when it has no such form.
const SwordMaster* FindForm(int inSwordId, int inSymbol);
// Both without guests, who leave with their sortie.
int CountSwords(const Player& inPlayer);
bool HasSword(const Player& inPlayer, int inBaseId); // in any of its forms

struct NewSword {
    int serial_id = 0; // 0 when it went to the gift box
    int sword_id = 0;
    bool is_new = false;   // the player never had this form
    bool is_first = false; // nor any other of its forms

    void Describe(auto& outReply) const
    {
        outReply.is_new_sword = is_new;
        outReply.is_first_get_sword = is_first;
    }
};
NewSword Expect(const Player& inPlayer, int inSwordId); // what AddSword would answer but for the serial id
// Whether or not there is room: Rewards.h asks for that.
NewSword AddSword(Player& ioPlayer, int inSwordId);
// The same for one who joins a castle in play: he comes locked when the player never had his form,
// or has none of his forms now.
NewSword WelcomeSword(Player& ioPlayer, int inSwordId);
// It leaves its party; what it wore is free again. The secretary's place goes to the leader of the first party.
void RemoveSword(Player& ioPlayer, int inSerialId);
// Refuses a sword that may not be used up: one that is locked, busy, in a party, on duty or the secretary.
void RequireSpare(Player& ioPlayer, const Sword& inSword);
// It keeps its level, with what that takes in the new form, and its wounds. The album learns of the form.
void ChangeForm(Player& ioPlayer, Sword& ioSword, int inSwordId);

// Without equipment.
Stats StatsAt(int inSwordId, int inLevel); // also of an enemy
Stats StatsOf(const Sword& inSword);
Stats RoomToEnhance(const Sword& inSword);
// As far as there is room; the result is what it has gained.
Stats Enhance(Sword& ioSword, const Stats& inGain);
int MostHealth(Player& ioPlayer, const Sword& inSword); // with what its relic gives
// When its greatest health has changed from that: it lacks as much as it did.
void KeepWounds(Player& ioPlayer, Sword& ioSword, int inMostBefore);
void Heal(Player& ioPlayer, Sword& ioSword);
// Whose repair is over by now is whole and free at once. His slot stays busy, so that the repair room can show him once
// more, unless he leaves the castle or is hurt again before the player comes.
void ReleaseRepaired(Player& ioPlayer);

// From 0 to 100, higher is better. Below 49 it recovers a point a minute, but not on an expedition.
constexpr int RESTED = SwordData::FATIGUE_NORMAL;
int FatigueOf(Player& ioPlayer, const Sword& inSword);
void SetFatigue(Player& ioPlayer, Sword& ioSword, int inFatigue); // kept within its range
void AddFatigue(Player& ioPlayer, Sword& ioSword, int inChange);
// After a battle. Whoever goes on fighting while very tired is warned in time, and then burns out: for six hours his
// fatigue is 0, and if he is sent out meanwhile, they begin anew.
void SetFatigueInBattle(Player& ioPlayer, Sword& ioSword, int inFatigue);
bool IsBurntOut(Player& ioPlayer, const Sword& inSword);
void EndBurnout(Player& ioPlayer, Sword& ioSword);

// Follows from its jobs and its party.
SwordStatus StatusOf(Player& ioPlayer, const Sword& inSword);
inline bool IsAtHome(Player& ioPlayer, const Sword& inSword)
{
    return StatusOf(ioPlayer, inSword) == SwordStatus::Normal;
}

RSwordAndEquip SwordRecord(Player& ioPlayer, const Sword& inSword);
OrderedMap<int, RSwordAndEquip> SwordRecords(Player& ioPlayer);                                   // all
OrderedMap<int, RSwordAndEquip> SwordRecords(Player& ioPlayer, std::span<const int> inSerialIds); // 0 is skipped

}
