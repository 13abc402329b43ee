/*
 * Plays one battle of a series and clears it away, so that the next can follow in the same scene.
 * The loaded answer becomes turn data, from which createBattleEffectList makes the effects that
 * playBattle runs. The end of the replay is reported through a subject, and the map then chooses
 * between EndAlloutBattle, which frees the battle, and HideBattle, which only plays the closing
 * animations.
 */
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Events/Rentaisen/WaterBattle/BattleEffectWaterBattle.h"

namespace Morvek {

VIEW(BattleRentaisen)

namespace {

constexpr double PAUSE_AFTER_BATTLE = 0.5, PAUSE_BEFORE_FADE = 1;
constexpr float ENEMY_FADE_SECONDS = 0.3f;

}

std::string BattleRentaisen::setRequestParameterData(FormFields& outFields, int, PartyNumber inParty)
{
    // The server counts parties from one, and the formation id is not sent.
    outFields.emplace_back("party_no", std::to_string(inParty.FromOne()));
    return ServerApiParam::BATTLE_ALLOUTBATTLE;
}

void BattleRentaisen::createBattleEffectList()
{
    // The turn data comes first because the effects below are built on it.
    BattleTurnDataClass = createBattleTurnData();
    BattleEffectStartBattleClass = Make<BattleEffectStartBattleRentaisen>(BattleTurnDataClass);
    BattleEffectMemberContentClass = getMemberContentClass();
    m_battleEffectList = {BattleEffectStartBattleClass, BattleEffectMemberContentClass};
    setTsurugiBonusExpSkillEffect();
    // Cleared first, so that a battle without water does not keep the effect of the one before.
    WaterBattleClass = nullptr;
    if (!BattleTurnDataClass->WaterBattleTurnDataList.empty()) {
        WaterBattleClass = Make<BattleEffectWaterBattle>(BattleTurnDataClass->WaterBattleTurnDataList);
        // With water, the list has four effects instead of two: its start and the water battle
        // itself go behind the usual pair.
        m_battleEffectList.push_back(Make<BattleEffectStartWaterBattle>());
        m_battleEffectList.push_back(WaterBattleClass);
    }
    createBattleFlowBase();
}

Shared<BattleEffectMemberContent> BattleRentaisen::getMemberContentClass()
{
    return Make<BattleEffectMemberContentRentaisen>(BattleTurnDataClass);
}

void BattleRentaisen::StartBattleAllOut()
{
    BattleEffectMemberContentClass->Setup();
    // Nobody waits for this task. It is bound to the life of the component, and the map learns of
    // its end from the subject that playBattle sends to.
    playBattle(DestroyToken()).Forget();
}

Task<> BattleRentaisen::playBattle(CancellationToken inToken)
{
    co_await NextFrame(inToken);
    // Not awaited, so the button slides in while the effects already play.
    BattleSettingButtonContent->ShowAnimation(inToken).Forget();
    co_await playEffects(m_battleEffectList, inToken);
    co_await Delay(PAUSE_AFTER_BATTLE, inToken);
    // Sent only after the last effect and the pause of half a second, so listeners may begin to
    // clear away.
    m_onEndBattleSubject.Send();
}

Task<> BattleRentaisen::BattleSwordsAndEnemyEnd(CancellationToken inToken)
{
    const Ref<BattleMemberContentCanvas> lineUp = BattleEffectMemberContentClass->MemberContentClass;
    co_await Delay(PAUSE_BEFORE_FADE, inToken);
    // The steps follow one another: a second of rest, 0.3 seconds of fading, and only then does
    // the party move out.
    co_await Tweens::Fade(*lineUp->EnemyContent->GetComponent<CanvasGroup>(), 0, ENEMY_FADE_SECONDS)->Wait(inToken);
    co_await lineUp->PlayMoveOut(inToken);
}

Task<> BattleRentaisen::EndAlloutBattle(CancellationToken inToken)
{
    BattleEffectStartBattleClass->SetActiveStartCanvas(false);
    m_allJsonData = {};
    co_await BattleSettingButtonContent->HideAnimation(inToken);
    // The effects are destroyed before the bundles are reset, and IsBattle falls last, so it stays
    // true through both waits.
    co_await BattleEffectDestroy(0, inToken);
    WaterBattleClass = nullptr;
    ResetBattleAssetBundles();
    IsBattle = false;
}

Task<> BattleRentaisen::HideBattle(CancellationToken inToken)
{
    // The three run side by side, and the task ends with the slowest of them.
    return WhenAll(
        {BattleEffectStartBattleClass->EndAnimation(inToken), BattleSettingButtonContent->HideAnimation(inToken),
         BattleEffectMemberContentClass->MemberContentClass->EndAnimation(GetBattleSpeed().Value(), inToken)});
}

}
