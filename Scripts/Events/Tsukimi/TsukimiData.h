#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// A sortie of the moon viewing: the rabbit's way, and the player's own.
class TsukimiData final : public EventData {
public:
    std::vector<int> RabbitSquareList; // its way from the first square on, until it has been shown
    std::vector<int> SquareArray;      // where the next step can lead
    int MovePathTile = 0;              // the chosen one; 0: none

    bool FoundRabbit = false;
    int DangoPoints = 0; // dumplings that come with it
    int ItemType = 0, ItemId = 0;
    int StoreBossReward = 0; // dumplings of the battle that has found it

    bool HasRabbitData() const { return !RabbitSquareList.empty(); }
    bool IsAutoMove() const { return MovePathTile >= 2 || SquareArray.size() < 2; }

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;

private:
    void takeStep(const ControllerSally::RTsukimi& inStep);
};

}
