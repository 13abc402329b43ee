/*
 * Writes the counters above the map from KoikoiData: moves left, points, enemy level and the item
 * in use. Show fills them all, while ShowPoints renews just the moves and points. The texts are
 * copies of the values at that time, so a caller has to call again after the data changes.
 */
#include "Scripts/Events/Koikoi/Map/KoikoiMapUITopContentView.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(KoikoiMapUITopContentView, m_remainMoveCountText, m_totalOrbCountText, m_enemyLevelText, m_specialItemGO,
     m_usingSpecialItemText, m_specialItemGlowGo, m_visibleAnimator)

Morvek::VisibleAnimator& KoikoiMapUITopContentView::VisibleAnimator() const { return *m_visibleAnimator; }

void KoikoiMapUITopContentView::Show(const KoikoiData& inData)
{
    ShowPoints(inData);
    SetEnemyLevel(inData);
    // An absent item becomes 0, which SetUsingSpecialItem takes as none.
    SetUsingSpecialItem(inData.PointUpItem ? inData.PointUpItem->consumable_id : 0);
}

void KoikoiMapUITopContentView::ShowPoints(const KoikoiData& inData)
{
    SetRemainMoveCount(inData.RemainMoveCount);
    SetTotalOrbCount(inData.Point);
}

void KoikoiMapUITopContentView::SetRemainMoveCount(int inCount)
{
    m_remainMoveCountText->SetText(std::to_string(inCount));
    // The colour is chosen anew at each call, so it also returns to white: 2 moves are white, 1
    // and 0 negative.
    m_remainMoveCountText->SetColor(ColorManager::Instance()->ColorFor(
        *m_remainMoveCountText, inCount <= 1 ? MorvekColorTextEnum::Negative : MorvekColorTextEnum::AutoWhite));
}

void KoikoiMapUITopContentView::SetTotalOrbCount(int inCount) { m_totalOrbCountText->SetText(std::to_string(inCount)); }

void KoikoiMapUITopContentView::SetEnemyLevel(const KoikoiData& inData)
{
    // The level is one above the count of times the player went on: a count of 0 shows 1. At the
    // maximum count a fixed text replaces the number.
    m_enemyLevelText->SetText(inData.IsMaxKoikoiCount() ? LocalizationKeys::EVENT::KOIKOI::ENEMY_LEVEL_MAX.Text()
                                                        : std::to_string(inData.EnemyLevel()));
}

void KoikoiMapUITopContentView::SetUsingSpecialItem(int inItemId)
{
    m_specialItemGO->SetActive(inItemId > 0);
    m_specialItemGlowGo->SetActive(inItemId > 0);
    // The name is looked up for an id above 0 alone; otherwise the text is emptied along with
    // hiding both objects.
    m_usingSpecialItemText->SetText(inItemId > 0 ? CommonItemManager::GetItemName(inItemId, ItemType::CONSUMABLES)
                                            + LocalizationKeys::EVENT::COMMON::SPECIAL_ITEM_USE_LABEL_HORIZONTAL.Text()
                                                 : "");
}

}
