#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

// As a turn of a defensive battle begins, enemies fade away and others slide into their places.
class BattleEffectEnemyReplenishment final : public BattleEffectBase {
public:
    BattleEffectEnemyReplenishment(const TurnDataEnemyReplenishment& inTurn, bool inIsFirstTurn);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    Task<> startDisappear(SpeedStream inSpeed, CancellationToken inToken);
    Task<> startReplenishment(SpeedStream inSpeed, CancellationToken inToken);

    EnemyPartyDic m_enemyDic; // on the field
    const EnemyPartyDic m_repleshmentEnemyDic;
    const OrderedMap<int, int> m_positionDic;
    const bool m_isFirstTurn;
};

}
