/*
 * Lets the login sequence name and construct these steps while they have no effect. All the
 * aliases are one and the same class, so they can't be told apart by type, for instance in
 * overloads. A source that includes this header can't also include a real class with one of these
 * names in the same namespace: the alias has to be removed first.
 */
#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// A stand-in for the login steps that are not built yet: it takes their settings and does nothing.
class StandInStep final : public AbstractHomeLoginProcess {
public:
    // Accepts arguments of any number and type, and keeps none of them.
    explicit StandInStep(const auto&...) { }

private:
    Task<> execute(CancellationToken) override { return {}; }
};

using HomeEventOpening = StandInStep;
using HomeForceBattle = StandInStep;
using HomeKofuSpecialClearEvent = StandInStep;
using HomeLeaveSwordAdv = StandInStep;
using HomeLetterView = StandInStep;
using HomeLinkageCampaign = StandInStep;
using HomeLoginCampaignWithOtherCompanies = StandInStep;
using HomeLoginFinishConquestAdv = StandInStep;
using HomeLoginFinishDutyAdv = StandInStep;
using HomeLoginInfoFox = StandInStep;
using HomeNewsBanner = StandInStep;
using HomeRaidInfoFox = StandInStep;
using HomeRecollectionAdv = StandInStep;
using HomeRecollectionPopup = StandInStep;
using HomeReturnSwordAdv = StandInStep;
using HomeReturnToEvent = StandInStep;
using HomeReturnToParallelPast = StandInStep;
using HomeRewardParallelPastSwordAdv = StandInStep;
using HomeRewardSwordAdv = StandInStep;
using HomeStoryAdv = StandInStep;
using HomeStoryBgFox = StandInStep;
using HomeStoryDigest = StandInStep;
using HomeStoryInfoFox = StandInStep;
using HomeStoryReservePopup = StandInStep;
using HomeStorySelectPopup = StandInStep;
using HomeUserAnniversaryAdv = StandInStep;
using HomeUserLevelUpPopup = StandInStep;
using HomeWelcomeBackAdv = StandInStep;

}
