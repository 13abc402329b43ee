/*
 * Shows what a settled hunt brought home, on a panel that Play loads, fills and fades in. Play
 * decides from the settlement which of the two parts have something to show, then runs the orbs
 * before the instruments. The panel shares the hunt's data, and its helpers dereference the
 * settlement unchecked, relying on Play having left early without one. Each part ends in
 * waitForTap, which a tap or a timeout releases.
 */
#include "Scripts/Events/Treasure/TreasureResultPanel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ResultInstrumentItem, m_itemImage, m_itemText)
VIEW(TreasureResultPanel, m_pointFrame, m_instrumentFrame, m_specialItemGO, m_specialItemName, m_pointUpRate,
     m_instrumentItems)

namespace {

namespace Terms = LocalizationKeys::EVENT::TREASURE;

constexpr double POINT_SALLY_WAIT_TIME = 0.45;

}

void ResultInstrumentItem::Initialize(int inItemId, int inCount)
{
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::L));
    m_itemText->SetText(Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT,
                               CommonItemManager::GetItemName(inItemId, ItemType::CONSUMABLES), inCount));
}

const std::string TreasureResultPanel::NAME {"Result/TreasureResultContent"};

Task<> TreasureResultPanel::Play(Shared<const TreasureData> inData, CancellationToken inToken)
{
    // TakeOut gives 0 without a settlement, so either flag being true proves that SettleUp is
    // there for load and fill.
    const bool hasPoints = inData->TakeOut().point > 0;
    const bool hasInstruments = inData->SettleUp
        && std::ranges::any_of(inData->SettleUp->instrument, [](const auto& found) { return found.second > 0; });
    if (!hasPoints && !hasInstruments)
        co_return;
    Ref<TreasureResultPanel> panel;
    {
        // Input is locked just for this block. The lock must be gone before the parts play, as
        // they wait for taps.
        const InputLock lock;
        const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::EventMapPath(NAME, AssetPathUtil::TypeEnum::prefab), inToken);
        panel = &MorvekSceneManager::Instance()->GetPreFadeContents<TreasureResultPanel>(*prefab, NAME);
        panel->m_data = std::move(inData);
        // Hidden until the icons are loaded and fill has replaced the prefab's contents.
        panel->m_canvasGroup->SetAlpha(0);
        co_await panel->load(inToken);
    }
    // The steps below use the panel across many frames, so they must stop when it is destroyed as
    // well as when the caller cancels.
    const CancellationSource linked {inToken, panel->DestroyToken()};
    panel->fill(hasPoints);
    co_await Tweens::Fade(*panel->m_canvasGroup, 1, APPEAR_SECONDS)->Wait(linked.Token());
    if (hasPoints)
        co_await panel->playPoints(linked.Token());
    if (hasInstruments)
        co_await panel->playInstruments(linked.Token());
}

Task<> TreasureResultPanel::load(CancellationToken inToken)
{
    std::vector<Asset> assets;
    CommonItemManager::Instance()->AddRewardBundles(assets, m_data->SettleUp->reward, SizeCategory::M);
    // Size L matches the sprite that ResultInstrumentItem asks for; the two must be changed
    // together.
    for (const auto& [itemId, count] : m_data->SettleUp->instrument)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, itemId, ItemType::CONSUMABLES, SizeCategory::L);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

// Without orbs it begins with the instruments.
void TreasureResultPanel::fill(bool inHasPoints)
{
    const ControllerTreasure::RSettleUp& settleUp = *m_data->SettleUp;
    m_pointFrame->SetActive(inHasPoints);
    m_instrumentFrame->SetActive(!inHasPoints);
    m_getPointText->SetText("0");
    // The total begins without the new orbs: with 1500 in the settlement and 300 brought home it
    // shows 1200, and countUp later runs it from there to 1500.
    m_totalPointText->SetText(std::to_string(settleUp.point - m_data->TakeOut().point));
    m_noRewardGO->SetActive(settleUp.reward.empty());
    m_specialItemGO->SetActive(m_data->IsSpecialSallyItem());
    if (m_data->IsSpecialSallyItem()) {
        m_specialItemName->SetText(
            Format(Terms::USE_SPECIAL_ITEM_NAME_TEXT,
                   CommonItemManager::GetItemName(m_data->PointUpItem->consumable_id, ItemType::CONSUMABLES)));
        m_pointUpRate->SetText(Format(Terms::POINT_UP_RATE_TEXT, m_data->PointUpItem->point_up_rate));
    }
}

// ---- The orbs.

Task<> TreasureResultPanel::playPoints(CancellationToken inToken)
{
    // A copy, because the rewards are used across several awaits, and a reference would dangle if
    // the settlement were replaced meanwhile.
    const ControllerTreasure::RSettleUp settleUp = *m_data->SettleUp;
    co_await countUp(inToken);
    co_await showRewards(settleUp.reward, Terms::REWARD_POINT_TEXT, inToken);
    co_await introduceSwords(settleUp.reward, inToken);
    co_await waitForTap(inToken);
}

Task<> TreasureResultPanel::countUp(CancellationToken inToken)
{
    const auto takeOut = m_data->TakeOut();
    const int total = m_data->SettleUp->point;
    // With the special item the label runs twice: first up to before_point, then, after a short
    // pause, from 0 to the final amount.
    if (m_data->IsSpecialSallyItem()) {
        co_await count(m_getPointText, 0, takeOut.before_point, inToken);
        co_await Delay(POINT_SALLY_WAIT_TIME, inToken);
    }
    co_await count(m_getPointText, 0, takeOut.point, inToken);
    co_await Delay(POINT_WAIT_TIME, inToken);
    co_await count(m_totalPointText, total - takeOut.point, total, inToken);
}

Task<> TreasureResultPanel::waitForTap(CancellationToken inToken)
{
    CancellationSource waiting {inToken};
    co_await WhenAny({m_screenButton->WaitForClick(waiting.Token()), Delay(TAP_WAIT_TIME, waiting.Token())});
    // WhenAny leaves the slower wait running, so it is cancelled here, be it the click or the
    // delay.
    waiting.Cancel();
    // A cancellation from outside can end the wait too, and must not pass for a tap.
    inToken.ThrowIfCancelled();
}

// ---- The instruments.

Task<> TreasureResultPanel::playInstruments(CancellationToken inToken)
{
    // After the orbs this swaps the frames; without orbs fill has already set them so, and it
    // changes nothing.
    m_pointFrame->SetActive(false);
    m_instrumentFrame->SetActive(true);
    const OrderedMap<int, int> instruments = m_data->SettleUp->instrument;
    for (size_t place = 0; const auto& [itemId, count] : instruments) {
        // An empty kind takes no place: counts of 0, 2 and 1 fill the first two items with 2 and
        // 1. Kinds beyond the last item are left out.
        if (count == 0 || place >= m_instrumentItems.size())
            continue;
        const Ref<ResultInstrumentItem> item = m_instrumentItems[place++];
        item->Initialize(itemId, count);
        item->GetGameObject().SetActive(true);
        co_await Delay(REWARD_ANIM_TIME, inToken);
    }
    co_await waitForTap(inToken);
}

}
