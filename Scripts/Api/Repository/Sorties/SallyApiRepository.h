/*
 * Declares the sortie requests, grouped by kind. A sortie begins with one of the start calls, goes
 * on with the forward call of its kind and ends with the matching return; event and parallel past
 * sorties can also be taken up again by their resume calls. Start and resume leave the type, party
 * and field in PlayerData, so they come before the steps that rely on them. The class has only
 * static functions, and what they book is in place once their task has been awaited.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

// The replies are only declared, which keeps their headers out of code that merely passes a task
// along; reading a reply needs the header of its record.
struct SallyApi;
struct SallyChooseSwordApi;
struct SallyDropSwordApi;
struct SallyEventForwardApi;
struct SallyEventInterruptApi;
struct SallyEventResumeApi;
struct SallyEventReturnApi;
struct SallyEventSallyApi;
struct SallyForwardApi;
struct SallyHomereturnApi;
struct SallyKoikoiApi;
struct SallyMemoryApi;
struct SallyParallelPastForwardApi;
struct SallyParallelPastResumeApi;
struct SallyParallelPastReturnApi;
struct SallyParallelPastSallyApi;
struct SallyParallelPastStartupApi;
struct SallyRaidApi;
struct SallyRaidSallyApi;
struct SallyRecoverCostApi;
struct SallyRecoveryMovementApi;
struct SallySallyApi;
struct SallyShakeDiceApi;

// Sorties: the quest top, the steps on the board, the way home and back into an interrupted sortie.
class SallyApiRepository {
public:
    static Task<SallyApi> Sally(CancellationToken inToken);
    static Task<SallySallyApi> SallySally(int inEpisodeId, int inFieldId, PartyPlace inParty,
                                          CancellationToken inToken);
    static Task<SallyForwardApi> SallyForward(CancellationToken inToken);
    static Task<SallyMemoryApi> Memory(CancellationToken inToken);
    static Task<SallyDropSwordApi> DropSword(int inEpisodeId, int inFieldId, CancellationToken inToken);
    static Task<> SallyHomeReturn(CancellationToken inToken);

    // ---- Events. Each kind has fields of its own, which the caller builds.
    static Task<SallyEventSallyApi> SallyEventSally(FormFields inParamDic, int inFieldId, PartyPlace inParty,
                                                    CancellationToken inToken);
    // The form is sent as the caller built it, with no field added or checked here.
    static Task<SallyEventForwardApi> SallyEventForward(FormFields inParamDic, CancellationToken inToken);
    // Takes the event id from the caller, where RaidSally, ShakeDice and RecoveryMovement read it
    // from PlayerData.
    static Task<SallyRecoverCostApi> SallyRecoverCost(int inEventId, int inNum, CancellationToken inToken);
    static Task<SallyEventReturnApi> SallyEventReturn(CancellationToken inToken);
    static Task<SallyEventResumeApi> SallyEventResume(CancellationToken inToken);
    static Task<SallyEventInterruptApi> EventInterrupt(CancellationToken inToken);
    static Task<> EventBreak(CancellationToken inToken);
    static Task<SallyShakeDiceApi> ShakeDice(int inItemId, CancellationToken inToken); // 0 for the free throw
    static Task<> EnemyPhaseEnd(CancellationToken inToken);
    static Task<SallyChooseSwordApi> ChooseSword(int inSelectedSwordId, CancellationToken inToken);
    static Task<SallyRecoveryMovementApi> RecoveryMovement(int inConsumableId, CancellationToken inToken);
    static Task<SallyKoikoiApi> Koikoi(int inKoikoiType, CancellationToken inToken); // a KoikoiType

    // ---- The raid. A sortie that the server refuses, since the raid has moved on, changes nothing.
    static Task<SallyRaidApi> RaidMain(CancellationToken inToken);
    // The caller has to look at is_modified in the reply: when it is set, no sortie was booked and
    // the player's data still describes the state before the call.
    static Task<SallyRaidSallyApi> RaidSally(int inFieldId, int inLayerId, PartyPlace inParty,
                                             std::string inProgressCode, std::vector<int> inItemIds,
                                             CancellationToken inToken);

    // ---- The parallel past, whose maps cost lanterns.
    static Task<SallyParallelPastSallyApi> SallyParallelPastSally(int inEpisodeId, int inFieldId, PartyPlace inParty,
                                                                  int inItemId, CancellationToken inToken);
    static Task<SallyParallelPastStartupApi> SallyParallelPastStartup(CancellationToken inToken);
    static Task<SallyParallelPastForwardApi> SallyParallelPastForward(CancellationToken inToken);
    // The number goes out as it stands, with no check of its range here.
    static Task<SallyRecoverCostApi> SallyParallelPastRecoverCost(int inNum, CancellationToken inToken);
    // Returns the reply besides announcing its map info, whereas SallyHomeReturn only announces
    // it.
    static Task<SallyParallelPastReturnApi> SallyParallelPastReturn(CancellationToken inToken);
    static Task<SallyParallelPastResumeApi> SallyParallelPastResume(CancellationToken inToken);
};

}
