#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

class DefensiveBattleData;
class DefensiveQuestResult;

// The one battle of a training's or a raid's sortie: ten turns, and new enemies in the places of the fallen. Its map
// starts it, and hands it the result that waits in the scene:
//     co_await battle.BeginDefensiveBattle();                    done when the replay has begun
//     co_await battle.OnEndBattleObservable().Next(token);
//     co_await battle.playBattleResult(result, token);
class DefensiveBattle final : public BattleEvent {
    COMPONENT(DefensiveBattle, BattleEvent)
public:
    static constexpr int FORMATION_ID = 3; // nobody chooses one

    Task<> BeginDefensiveBattle() { return BeginBattle(FORMATION_ID); }
    const Observable<Unit>& OnTurnEndObservable() const { return m_onTurnEndSubject; } // but the last

    void EndBattle() override { m_onEndBattleSubject.Send(); }

    // The sortie is settled, and the result tells what it was worth. Done when the battle is cleared away behind it.
    Task<> playBattleResult(Ref<DefensiveQuestResult> inResult, CancellationToken inToken);

protected:
    bool isFormationAutoSelectButtonView() const override { return false; }
    std::string setRequestParameterData(FormFields& outFields, int inFormationId, PartyNumber inParty) override;
    void setupResultJson(const JsonValue& inResult) override { BattleBase::setupResultJson(inResult); } // no drops
    Shared<BattleTurnData> createBattleTurnData() override;
    Shared<BattleEffectStartBattle> getStartBattleClass() override;
    void createBattleFlowBase() override;
    void startBattleAfterLoad() override;

private:
    DefensiveBattleData* defence() const; // none without a map
    void setReplenishmentEffect(int inTurnNum);

    Subject<> m_onTurnEndSubject;
};

}
