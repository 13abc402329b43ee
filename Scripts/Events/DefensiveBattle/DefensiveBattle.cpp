/*
 * Runs the battle of a defensive sortie from the request to the settlement. The server's reply is
 * laid out turn by turn as a list of effects, which is then replayed, and the ends of turns are
 * passed on to whoever listens, such as the map with its countdown. The enemies' line-up lives in
 * the event's record, not here. The result has to be played after the replay, because it clears
 * the battle's effects and its data.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattle.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEnemyReplenishment.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectFox.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectUpdateTurnCount.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/DefensiveBattle/DefensiveQuestResult.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(DefensiveBattle)

std::string DefensiveBattle::setRequestParameterData(FormFields& outFields, int, PartyNumber inParty)
{
    // The formation that is passed in is ignored: the request carries the constant.
    outFields.emplace_back("formation_id", std::to_string(FORMATION_ID));
    outFields.emplace_back("party_no", std::to_string(inParty.FromOne()));
    return ServerApiParam::BATTLE_BATTLE;
}

DefensiveBattleData* DefensiveBattle::defence() const
{
    // Also null when the event's record is of another kind, so callers have to test it.
    return QuestMapClass ? dynamic_cast<DefensiveBattleData*>(QuestMapClass->GetEventData().Get()) : nullptr;
}

// The event's record keeps the enemies' line-up, which the reinforcements change.
Shared<BattleTurnData> DefensiveBattle::createBattleTurnData()
{
    return Make<BattleTurnData>(
        m_battleBattleApi, m_allJsonData,
        BattleTurnData::Listeners {.sortie = QuestMapClass.Get(),
                                   .enemyParty = defence() ? &defence()->EnemyPartyDic : nullptr});
}

Shared<BattleEffectStartBattle> DefensiveBattle::getStartBattleClass()
{
    // A cast of null gives null, so a battle without a map takes the usual canvas, as a training
    // does.
    if (!dynamic_cast<RaidData*>(defence()))
        return Make<BattleEffectStartDefensiveBattle>(BattleTurnDataClass);
    return Make<BattleEffectStartDefensiveBattle>(BattleTurnDataClass,
                                                  AssetPathUtil::EventView("Battle/RaidDefensiveBattleStartCanvas"));
}

void DefensiveBattle::createBattleFlowBase()
{
    setPreEmptiveAttackEffect();
    setEnsenEffect();
    const auto& turns = m_battleBattleApi->battle;
    for (const BattleBattleApi::RBattle& turn : turns) {
        BattleTurnDataClass->SetTurnNum(turn.turn_num);
        setReplenishmentEffect(turn.turn_num);
        setEffectFox(BattleEffectFox::SITUATION_LARGE_ENEMY);
        setHakujinsenEffect(turn.turn_num == 1);
        // The last turn gets no countdown. Ten turns send nine ends, so a count that starts at 10
        // stops at 1. With no turns at all the loop body never runs, and back() is not reached.
        if (turn.turn_num == turns.back().turn_num)
            continue;
        const auto end = Make<BattleEffectUpdateTurnCount>();
        answer(end->UpdateRemainTurnCountObservable(), [this] { m_onTurnEndSubject.Send(); });
        m_battleEffectList.push_back(end);
    }
}

void DefensiveBattle::setReplenishmentEffect(int inTurnNum)
{
    // A turn without arrivals has no entry, and adds nothing to the list. The flag tells the
    // effect whether this is the opening turn.
    if (const auto* const arrivals = BattleTurnDataClass->ReplenishmentTurnDic.Find(inTurnNum))
        m_battleEffectList.push_back(Make<BattleEffectEnemyReplenishment>(**arrivals, inTurnNum == 1));
}

void DefensiveBattle::startBattleAfterLoad()
{
    // Neither task is waited for: the buttons come in while the replay is already starting. Both
    // are given the token of this component's destruction.
    BattleSettingButtonContent->ShowAnimation(DestroyToken()).Forget();
    playBattle(DestroyToken()).Forget();
}

Task<> DefensiveBattle::playBattleResult(Ref<DefensiveQuestResult> inResult, CancellationToken inToken)
{
    // The sortie is settled first, since the result is filled from that reply. It is fully set up
    // before the battle's effects are cleared away, and the JSON and the flag are reset last, when
    // nothing is left on the screen to replay.
    inResult->InitPlayerData(co_await SallyApiRepository::SallyEventReturn(inToken));
    co_await inResult->SetLoadScore(inToken);
    inResult->InitializeResultClass();
    co_await BattleEffectDestroy(EFFECT_DESTROY_SECONDS, inToken);
    m_allJsonData = {};
    IsBattle = false;
}

}
