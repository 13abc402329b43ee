#pragma once

#include "Scripts/Events/Rentaisen/WaterBattle/BattleEffectWaterBattle.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// A battle of the series. Its map starts the replay, shows what it has brought, and clears it away:
//     co_await battle.BeginBattle(0, partyNo);            asks for it and loads it
//     battle.StartBattleAllOut();                         until OnEndBattleObservable
//     co_await battle.BattleSwordsAndEnemyEnd(token);     another one follows:
//     co_await battle.EndAlloutBattle(token);             this as soon as nothing of it can be seen
//     co_await battle.HideBattle(token);                  or it was the last
class BattleRentaisen final : public BattleEvent {
    COMPONENT(BattleRentaisen, BattleEvent)
public:
    void StartBattleAllOut();
    Task<> BattleSwordsAndEnemyEnd(CancellationToken inToken); // the enemies fade, and the party marches on
    Task<> EndAlloutBattle(CancellationToken inToken);
    Task<> HideBattle(CancellationToken inToken);
    void EndBattle() override { }

    Shared<BattleEffectWaterBattle> WaterBattleClass; // none: the present battle has no water in it

protected:
    bool isFormationAutoSelectButtonView() const override { return false; }
    std::string setRequestParameterData(FormFields& outFields, int inFormationId, PartyNumber inParty) override;
    void createBattleEffectList() override;
    Shared<BattleEffectMemberContent> getMemberContentClass() override;
    void startBattleAfterLoad() override { m_onLoadCompleteBattleSubject.Send(); }
    Task<> playBattle(CancellationToken inToken) override;
};

}
