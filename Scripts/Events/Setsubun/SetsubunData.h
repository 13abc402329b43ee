#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/Sortie/EventData.h"

namespace Morvek {

// A bean-throwing sortie. What a random square holds is known once it was entered.
class SetsubunData final : public EventData {
public:
    std::vector<int> Next;
    int MovePathTile = 0;        // the square that the player has tapped
    OrderedMap<int, int> Square; // categories of those that were entered
    int GetBeanPoint = 0;        // of the last battle
    int GetEquipBeanPoint = 0, GetBossBeanPoint = 0;

    static int BeanItemId();
    bool IsGetBeanPoint() const { return GetEquipBeanPoint > 0 || GetBossBeanPoint > 0; }
    bool IsAutoMove() const { return MovePathTile > 1 || Next.size() < 2; }

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;

    // Also what was settled at home. The beans count for the player at once: no reply on the way home tells of them.
    void TakeSettleUp(int inEquipBeans, int inBossBeans);

private:
    void takeStep(const std::vector<int>& inNext, const OrderedMap<int, int>& inSquare);
};

}
