/*
 * Declares the requests that stand in for the usual operations while the main tutorial runs.
 * Everything is static and there is no state of its own: results go to the player's data and, as a
 * typed record or raw JSON, to the caller. Touches are blocked while a request runs, and a failure
 * reaches whoever awaits the task.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/Items/ResourceType.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Tutorial.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// Forward declarations are enough to declare the tasks. Code that awaits one and uses the result
// must include the record's own header.
struct BattleBattleApi;
struct SallyForwardApi;
struct TutorialEditNameApi;
struct TutorialEquipApi;
struct TutorialForgeApi;
struct TutorialForgeFinishApi;
struct TutorialOmamoriApi;
struct TutorialPartyApi;
struct TutorialRepairApi;
struct TutorialRepairFastApi;
struct TutorialRepairFinishApi;
struct TutorialSwordApi;
struct TutorialUpdateParallelPastApi;

// The main tutorial. Its screens call these instead of their usual operations, and each reply carries the step
// that was reached.
class TutorialApiRepository {
public:
    // The type of the argument picks the overload: a Tutorial::Step is posted and booked, a
    // uint64_t sends nothing.
    static Task<> Update(Tutorial::Step inStep, CancellationToken inToken);
    // A screen's own tutorial, by its flag: the server keeps no record of these.
    static Task<> Update(uint64_t inTutorial, CancellationToken inToken) { return {}; }
    static Task<TutorialEditNameApi> EditName(std::string inUserName, CancellationToken inToken);
    static Task<TutorialEditNameApi> EditCastleName(std::string inCastleName, CancellationToken inToken);
    // Also makes the chosen sword the secretary in the player's data.
    static Task<TutorialSwordApi> Sword(int inSwordId, CancellationToken inToken);
    static Task<SallyForwardApi> SallyForward(CancellationToken inToken);
    static Task<TutorialRepairApi> Repair(int inSerialId, CancellationToken inToken);
    static Task<TutorialRepairFinishApi> RepairFinish(CancellationToken inToken);
    static Task<TutorialRepairFastApi> RepairFast(int inSerialId, CancellationToken inToken);
    // The slot is sent as given, and ForgeFinish must get the same one to complete it.
    static Task<TutorialForgeApi> Forge(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                                        ForgeResources inSelectResourceDic, CancellationToken inToken);
    static Task<TutorialForgeFinishApi> ForgeFinish(int inSlotIndex, CancellationToken inToken);
    // The slot counts from 1.
    static Task<TutorialPartyApi> Party(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                        CancellationToken inToken);
    // Here the slot counts from 0, unlike the sword slot of Party; 1 is added before it is sent.
    static Task<TutorialEquipApi> Equip(int inEquipSerialId, int inSwordSerialId, int inSlotId,
                                        CancellationToken inToken);
    // The same two with the whole reply.
    static Task<JsonValue> PartyJson(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                     CancellationToken inToken);
    static Task<JsonValue> EquipJson(int inEquipSerialId, int inSwordSerialId, int inSlotId, CancellationToken inToken);
    static Task<TutorialOmamoriApi> Amulet(int inConsumableId, int inSwordSerialId, CancellationToken inToken);
    // Books artifact pieces if the reply has them, and leaves the progress alone.
    static Task<TutorialUpdateParallelPastApi> UpdateParallelPast(CancellationToken inToken);
    static void UpdateBattle(const BattleBattleApi& inBattle); // came with its own request
};

}
