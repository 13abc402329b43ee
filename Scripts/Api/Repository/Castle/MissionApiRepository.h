/*
 * Declares the mission requests, all static. The category is an enum declared without its values,
 * so a caller that names one needs the enum's definition, just as it needs the record header to
 * read a reply.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class MissionCategory;
struct MissionGrantReserveRewardSwordApi;
struct MissionIndexApi;
struct MissionRewardApi;
struct MissionRewardsApi;

// The mission board and its rewards.
class MissionApiRepository {
public:
    static Task<MissionIndexApi> Index(CancellationToken inToken);
    static Task<MissionRewardApi> Reward(int inMissionId, CancellationToken inToken);
    static Task<MissionRewardsApi> Rewards(MissionCategory inCategory, int inCount, CancellationToken inToken);
    static Task<MissionGrantReserveRewardSwordApi> GrantReserveRewardSword(CancellationToken inToken);
};

}
