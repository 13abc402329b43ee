/*
 * Swaps enemies in two steps that must keep their order: startDisappear fades and removes whoever
 * holds a place named in the replenishment, then startReplenishment fills those places with new
 * views and slides them in. Both go by the same orders, and m_enemyDic carries the enemies who
 * remain from the first step to the second.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectEnemyReplenishment.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"

namespace Morvek {

namespace {

constexpr float SECONDS = 0.8f; // to go, and to come
constexpr int FIRST_TURN_POSITION = -9;

}

BattleEffectEnemyReplenishment::BattleEffectEnemyReplenishment(const TurnDataEnemyReplenishment& inTurn,
                                                               bool inIsFirstTurn)
    : m_enemyDic(inTurn.EnemyPartyDataDic), m_repleshmentEnemyDic(inTurn.ReplenishmentData.party),
      m_positionDic(inTurn.ReplenishmentData.position), m_isFirstTurn(inIsFirstTurn)
{
}

void BattleEffectEnemyReplenishment::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    std::vector<int> imageIds, sizes;
    for (const auto& [order, enemy] : m_repleshmentEnemyDic) {
        // An entry that is no member brings nobody: its place is emptied in startDisappear and
        // stays empty, so it needs no assets.
        if (!TurnDataEnemyReplenishment::IsMember(enemy))
            continue;
        if (const SwordMaster* const master = SwordMasterTable::GetData(enemy.sword_id))
            imageIds.push_back(master->ImageId);
        // Outside the check for a master, so the template for this size is loaded even when no
        // picture is known.
        sizes.push_back(enemy.size);
    }
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, imageIds, true);
    lineUp().SetAssetLoadEnemyMemberContent(ioAssetList, sizes);
}

Task<> BattleEffectEnemyReplenishment::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    if (m_repleshmentEnemyDic.IsEmpty())
        co_return;
    co_await startDisappear(inSpeed, inToken);
    co_await startReplenishment(inSpeed, inToken);
}

Task<> BattleEffectEnemyReplenishment::startDisappear(SpeedStream inSpeed, CancellationToken inToken)
{
    // The lambda returns the slot itself, not a copy, so that the second loop can empty it in the
    // list.
    const Ref<BattleMemberContentCanvas> canvas = lineUp().MemberContentClass;
    const auto placeOf = [canvas](int inOrder) -> Ref<BattleSwordHelper>& {
        return canvas->SwordHelperList.at(size_t(SwordStatusData::PartyIndexOf(inOrder, true)));
    };
    const Shared<Sequence> fading = inSpeed.MakeSequence(*canvas);
    for (const auto& [order, enemy] : m_repleshmentEnemyDic) {
        if (const Ref<BattleSwordHelper> fallen = placeOf(order))
            fading->Join(Tweens::Fade(*fallen->SwordCG, 0, SECONDS));
    }
    co_await fading->Wait(inToken);
    // Not before: after a slow picture, the last blow of the turn comes while they fade.
    for (const auto& [order, enemy] : m_repleshmentEnemyDic) {
        // The slot is cleared as the view is taken out, so GetSwordHelper finds none there instead
        // of a destroyed view.
        if (const Ref<BattleSwordHelper> fallen = std::exchange(placeOf(order), nullptr))
            Destroy(&fallen->GetGameObject());
        m_enemyDic.Remove(order);
    }
}

Task<> BattleEffectEnemyReplenishment::startReplenishment(SpeedStream inSpeed, CancellationToken inToken)
{
    // Must come before the loop, which takes the newcomers' views from the line-up without
    // checking that they exist.
    lineUp().SetRepleshmentEnemy(m_enemyDic, m_repleshmentEnemyDic, m_isFirstTurn);
    const Shared<Sequence> sliding = inSpeed.MakeSequence(*lineUp().MemberContentClass);
    for (const auto& [order, enemy] : m_repleshmentEnemyDic) {
        if (!TurnDataEnemyReplenishment::IsMember(enemy))
            continue;
        BattleSwordHelper& view = *lineUp().GetSwordHelper(SwordStatusData::PartyIndexOf(order, true));
        // On the first turn the newcomers share one position, -9; later each goes to the position
        // given for his order.
        const int position = m_isFirstTurn ? FIRST_TURN_POSITION : m_positionDic.Get(order);
        // Slide and fade are joined and equally long, so a newcomer is fully visible just as he
        // arrives.
        sliding->Join(view.MoveLineX(BattleSwordHelper::GetMovePos(true, position), SECONDS));
        sliding->Join(Tweens::Fade(*view.SwordCG, 1, SECONDS));
    }
    co_await sliding->Wait(inToken);
}

}
