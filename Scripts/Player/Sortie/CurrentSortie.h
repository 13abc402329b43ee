#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

class AbstractSallyData;
class PartyBaseData;
class SwordPartyData;
struct PartyGetSallyPartyInfoApi;

// What battles, and the popups between two of them, ask about the player and the sortie, and where they book what a
// reply has brought. Each has an answer without a map too.
struct CurrentSortie {
    // A map tells which sortie runs on it. It counts for as long as that map is there.
    static void Begin(const Object& inMap, AbstractSallyData& inSortie);

    static bool IsOnMap();        // System/OpenScene.cpp
    static bool CanSwordsBreak(); // always, but in events that say otherwise

    static SwordPartyData& Store();
    static const PartyBaseData& Party(PartyPlace inParty); // throws for one that the player hasn't got

    // ---- What a battle or a settled sortie has brought: once, before anything shows it.
    template<class Side>
    static void BookPlayer(const Side& inSide) // level, experience, and the koban of a new level
    {
        bookPlayer(inSide.level, inSide.exp, inSide.level_up_money);
    }
    // As the battle left it. Broken swords stay in the store until they have been shown.
    static void BookParty(PartyPlace inParty, const OrderedMap<int, RPlayerResultSlot>& inSlots);
    static void ForgetBattle(PartyPlace inParty); // what only its result needs to know of the swords
    static void CountDrop(int inItemId, int inItemType, int inCount); // only consumables and koban are counted
    // What points have earned, when a sortie is settled: no reply on the way home tells of it.
    static void CountDrops(const std::vector<ControllerSally::RPointRewardInSword>& inRewards);
    // A sword has reached a new form, and its story has told so. What that form is like comes with the party.
    static void BookRankUp(const REvolution& inEvolution);
    static void StoreNewForms(const std::vector<REvolution>& inEvolutions, const PartyGetSallyPartyInfoApi& inReply);

    // ---- Swords that are out of an event's fighting until they recover.
    static bool IsDefeated(int inSerialId);
    static bool IsDefeatedInTegataEvent(int inSerialId);
    static void AddDefeated(int inSerialId);
    static void RemoveDefeated(int inSerialId);

private:
    static void bookPlayer(int inLevel, int inExp, int inLevelUpMoney);
};

}
