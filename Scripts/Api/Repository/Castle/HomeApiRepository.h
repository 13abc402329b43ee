/*
 * Declares the requests of the home screen as static methods that return tasks. Some of them also
 * update the player's state before the task ends, and the rest only deliver the reply. Replies are
 * forward declared, so reading one takes its record header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct HomeBackApi;
struct HomeCheckBackApi;
struct HomeDiscardEventApi;
struct HomeDiscardParallelPastApi;
struct HomeIndexApi;
struct HomeLeaveApi;
struct HomeNewsApi;
struct HomeStartUpApi;
struct HomeThrowBeanApi;
struct HomeUpdateEventEffectFlagApi;

// The home screen, and the training journeys that start and end there.
class HomeApiRepository {
public:
    // Also refreshes whether trade and artifact are open, as far as the reply tells.
    static Task<HomeIndexApi> Index(CancellationToken inToken);
    static Task<HomeStartUpApi> StartUp(CancellationToken inToken);
    static Task<HomeLeaveApi> Leave(int inSerialId, bool inIsLeave, CancellationToken inToken);
    // Changes nothing of the player's; Back is the call that does.
    static Task<HomeCheckBackApi> CheckBack(int inSerialId, int inItemId, CancellationToken inToken);
    // Needs the player's store of swords if the reply brings a sword.
    static Task<HomeBackApi> Back(int inSerialId, int inItemId, CancellationToken inToken);
    static Task<> ReadLetter(int inSerialId, int inLetterId, CancellationToken inToken);
    static Task<HomeDiscardEventApi> DiscardEvent(CancellationToken inToken); // an interrupted sortie
    static Task<HomeDiscardParallelPastApi> DiscardParallelPast(CancellationToken inToken);
    static Task<HomeThrowBeanApi> ThrowBean(CancellationToken inToken);
    static Task<> SetTanzaku(int inTanzakuId, CancellationToken inToken); // a wish strip
    // May also change the count of the receive box.
    static Task<HomeUpdateEventEffectFlagApi> UpdateEventEffectFlag(int inEventId, CancellationToken inToken);
    static Task<HomeNewsApi> News(CancellationToken inToken);
};

}
