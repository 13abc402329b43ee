#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Battle/Records/ISortieParty.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

struct BattleBattleApi;

// What a battle asks of the quest map that it is fought on.
class IBattleMap : public ISortieParty {
public:
    // ---- As soon as the record has come.
    virtual void SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos) = 0;
    virtual void SetBattleData(const BattleBattleApi& inBattle) = 0;

    // ---- Steps of the main tutorial, each done when it has been read.
    virtual Task<> ShowPrebattleTutorial(CancellationToken inToken) = 0;
    virtual Task<> ShowBattleStartTutorial(CancellationToken inToken) = 0;
    virtual Task<> ShowBattleSeriousTutorial(CancellationToken inToken) = 0;

    // ---- Afterwards.
    virtual Shared<Counted> GetEventData() const = 0; // the running event's own record, for its result
    virtual void UnloadAssetsAfterBattle() = 0;
};

}
