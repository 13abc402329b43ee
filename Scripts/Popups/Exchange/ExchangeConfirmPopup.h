#pragma once

#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Engine {
class Button;
}

namespace Morvek {

struct ExchangeConfirmPopupArguments final : AbstractPopupArguments {
    enum class ExchangeCostType { Item, Koban, Seal, Resource };
    using Costs = std::vector<ItemIconAmountData>;

    // Something for items.
    ExchangeConfirmPopupArguments(std::string inTitle, std::string inConfirm, std::string inItemName,
                                  std::string inPossession, Costs inCosts)
        : TitleText(std::move(inTitle)), ConfirmText(std::move(inConfirm)), ItemNameText(std::move(inItemName)),
          PossessionText(std::move(inPossession)), CostItemList(std::move(inCosts))
    {
    }
    // Something for koban, or for seals.
    ExchangeConfirmPopupArguments(std::string inTitle, std::string inConfirm, std::string inItemName,
                                  std::string inPossession, ItemIconAmountData inCost,
                                  ExchangeCostType inCostType = ExchangeCostType::Koban)
        : ExchangeConfirmPopupArguments(std::move(inTitle), std::move(inConfirm), std::move(inItemName),
                                        std::move(inPossession), Costs {std::move(inCost)})
    {
        CostType = inCostType;
    }
    // Work that takes resources.
    ExchangeConfirmPopupArguments(std::string inTitle, std::string inResourceConfirm, std::string inPossession,
                                  Costs inCosts)
        : TitleText(std::move(inTitle)), ResourceConfirmText(std::move(inResourceConfirm)),
          PossessionText(std::move(inPossession)), CostType(ExchangeCostType::Resource),
          CostItemList(std::move(inCosts))
    {
    }

    std::string TitleText;
    std::string ConfirmText;
    std::string ResourceConfirmText;
    std::string ItemNameText;   // what the player gets
    std::string PossessionText; // above the costs
    ExchangeCostType CostType = ExchangeCostType::Item;
    Costs CostItemList;
};

// Shows what something costs and what will be left. It sends nothing, and has an answer only when the player agrees.
// PopupInfoConstants::Exchange::EXCHANGE_CONFIRM.
class ExchangeConfirmPopup final : public AnsweringPopup<Unit, AbstractPopupWith<ExchangeConfirmPopupArguments>> {
    COMPONENT(ExchangeConfirmPopup, AbstractPopup)
public:
    using Arguments = ExchangeConfirmPopupArguments;

    // Opens it. Done when it has closed: true when the player agreed.
    static Task<bool> Ask(Shared<Arguments> inArguments, CancellationToken inToken);

    // Once at most, as the popup begins to close.
    const Observable<Unit>& OnDecideObservable() const { return m_onDecideSubject; }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText, m_confirmText, m_itemNameText, m_resourceConfirmText, m_possessionText;
    Ref<Button> m_decideButton;
    std::vector<Ref<GameObject>> m_costRoots; // by ExchangeCostType, each with its rows
    Subject<> m_onDecideSubject;
};

}
