#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"

namespace Morvek {

// Marks the end of a turn in a battle that counts them.
class BattleEffectUpdateTurnCount final : public BattleEffectBase {
public:
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override
    {
        m_updateRemainTurnCountSubject.Send();
        return NextFrame(std::move(inToken));
    }

    const Observable<Unit>& UpdateRemainTurnCountObservable() const { return m_updateRemainTurnCountSubject; }

private:
    Subject<> m_updateRemainTurnCountSubject;
};

}
