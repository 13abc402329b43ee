/*
 * Fits the survey's result screen to the defence. The overrides decide whether to return to the
 * map and whether to name the beaten party, and playFinalResult turns the server's settlement and
 * the evaluation items into stamps, a grade and a sound for the closing screen.
 */
#include "Scripts/Events/Kofu/ResultKofu.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Kofu/KofuFinalResult.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

KofuData& ResultKofu::kofu() const { return dynamic_cast<KofuData&>(research()); }

bool ResultKofu::IsEventReturnToMap() const { return kofu().SneakApi || ResultResearch::IsEventReturnToMap(); }

bool ResultKofu::isConditionEachEvent() const
{
    using Enemy = KofuData::BattleEnemyTypeEnum;
    // A Move enemy is named on either field, a Cannonball only on field 1; on field 2 it adds no
    // message.
    const bool isNamed = kofu().BattleEnemyType == Enemy::Move
        || (kofu().BattleEnemyType == Enemy::Cannonball && PlayerData::Current().SelectEventFieldId == 1);
    return kofu().IsTowerDefenseArea && kofu().TowerDefenseApi && isNamed;
}

void ResultKofu::addMessageEachEvent()
{
    addMessage(Format(LocalizationKeys::EVENT::COMMON::RESEARCH_RESULT_CRUSH_BOSS_HEADER, enemyPartyName()));
}

Task<> ResultKofu::playFinalResult(CancellationToken inToken)
{
    // SettleUpApi is dereferenced unchecked, so it must be set before this runs.
    const BattleBattleApi::RResearch::RSettleUp& settleUp = *kofu().SettleUpApi;
    const auto arguments = Make<KofuFinalResultArguments>();
    arguments->IsClear = kofu().FinalResultRank != BattleData::Rank::Lose;
    arguments->Grade = settleUp.grade;
    arguments->SceneIdDic = settleUp.scene_id;

    std::vector<bool> isMet {true, true}; // whoever comes here has met the first two
    for (const bool item : kofu().GetEvalutionItemArray())
        isMet.push_back(item);
    Ref<GameObject> content;
    Ref<Sprite> clearStamp, failStamp;
    std::vector<Asset> assets;
    assets.emplace_back(ownView("Result/KofuFinalResultContent"), content);
    assets.emplace_back(ownPicture("Result/##/stamp_clear"), clearStamp);
    if (Contains(isMet, false))
        assets.emplace_back(ownPicture("Result/##/stamp_fail"), failStamp);
    assets.emplace_back(gradePicture(arguments->Grade), arguments->StampTotalSprite);
    if (MorvekSoundManager::IsSeEnabled())
        assets.emplace_back(gradeSound(arguments->Grade), arguments->ResultSE);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    // Items {true, false} make isMet {true, true, true, false}: three clear stamps, then a fail
    // stamp, which is also the big one. With nothing failed, failStamp was never loaded, but it
    // isn't picked either.
    for (const bool item : isMet)
        arguments->ConditionStampArray.push_back(item ? clearStamp : failStamp);
    arguments->StampBigSprite = arguments->ConditionStampArray.back();
    co_await showFinalResult(content, arguments, inToken);
}

}
