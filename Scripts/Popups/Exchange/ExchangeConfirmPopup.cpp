/*
 * Fills a confirmation with the texts and costs it is given, and turns the player's reaction into
 * a yes or no. Ask opens the popup and waits for an answer, which only the decide button gives.
 * The assets for the costs are loaded before the rows are filled.
 */
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(ExchangeConfirmPopup, m_titleText, m_confirmText, m_itemNameText, m_resourceConfirmText, m_possessionText,
     m_decideButton, m_costRoots)

Task<bool> ExchangeConfirmPopup::Ask(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const Ref<ExchangeConfirmPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Exchange::EXCHANGE_CONFIRM, inArguments, inToken);
    // The answer is a Unit and carries nothing: that there is one means yes, and an empty one
    // means no.
    co_return (co_await popup->AnswerAsync(inToken)).has_value();
}

void ExchangeConfirmPopup::onAwake()
{
    answer(m_decideButton, [this] {
        // The observers are told only if closeWith accepts the answer, which keeps them from
        // hearing of it twice.
        if (closeWith({}))
            m_onDecideSubject.Send();
    });
}

Task<> ExchangeConfirmPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const Arguments::Costs& costs = inArguments->CostItemList;
    std::vector<Asset> assets;
    for (const ItemIconAmountData& cost : costs)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, cost.Id, cost.Type, SizeCategory::L);
    // An exchange without costs has nothing to wait for.
    if (!assets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_titleText->SetText(inArguments->TitleText);
    m_confirmText->SetText(inArguments->ConfirmText);
    m_itemNameText->SetText(inArguments->ItemNameText);
    m_resourceConfirmText->SetText(inArguments->ResourceConfirmText);
    m_possessionText->SetText(inArguments->PossessionText);

    // The enum's value is the index, so the roots must be in the order Item 0, Koban 1, Seal 2,
    // Resource 3. With too few of them at() throws.
    const Ref<GameObject> shownRoot = m_costRoots.at(size_t(inArguments->CostType));
    for (const Ref<GameObject>& root : m_costRoots)
        root->SetActive(root == shownRoot);
    // With 2 costs and 5 rows, rows 0 and 1 are filled and rows 2 to 4 are hidden. Costs beyond
    // the last row aren't shown.
    for (size_t index = 0; ItemIconAmount* const row : shownRoot->GetComponentsInChildren<ItemIconAmount>(true)) {
        row->GetGameObject().SetActive(index < costs.size());
        if (index < costs.size())
            row->SetBeforeAfter(costs[index]);
        ++index;
    }
}

}
