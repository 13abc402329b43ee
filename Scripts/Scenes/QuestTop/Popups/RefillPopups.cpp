/*
 * Fills the refill popups from their arguments and turns taps into events for the caller. Buttons
 * are wired in onAwake; the contents follow from onInitialize through the virtual updateView,
 * where a derived popup can add its own parts. The two koban popups load the item's icon before
 * that, while the shortage popup has nothing to load.
 */
#include "Scripts/Scenes/QuestTop/Popups/RefillPopups.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"

namespace Morvek {

VIEW(AbstractShortageItemPopup, m_purchaseButton, m_messageText, m_chargeButton)
VIEW(AbstractChargeItemPopup, m_itemIcon)
VIEW(AbstractChargeItemSelectPopup, m_selectButtonArray, m_consumeTextArray)
VIEW(AbstractChargeItemConfirmPopup, m_messageText, m_yesButton, m_noButton)

namespace {

// A second tap while the popup closes would begin the next step twice.
void whileOpen(AbstractPopup& inPopup, Button& inButton, std::function<void()> inTell)
{
    // IsOpened is asked at each tap, not once when the button is wired.
    inButton.Clicked().Subscribe(inPopup, [&inPopup, tell = std::move(inTell)](const Unit&) {
        if (inPopup.IsOpened())
            tell();
    });
}

}

void AbstractShortageItemPopup::onAwake()
{
    whileOpen(*this, *m_chargeButton, [this] { m_onChargeSubject.Send(); });
}

const Observable<Unit>& AbstractShortageItemPopup::OnPurchaseObservable() const { return m_purchaseButton->Clicked(); }

Task<> AbstractShortageItemPopup::onInitialize(Shared<AbstractArguments>, CancellationToken)
{
    updateView();
    return {};
}

void AbstractShortageItemPopup::updateView() { m_messageText->SetText(m_arguments->Message); }

Task<> AbstractChargeItemPopup::onInitialize(Shared<ChargeItemArguments> inArguments, CancellationToken inToken)
{
    m_assetController->Initialize();
    AssetLoadControllerExtension::RegisterItemIconSprite(*m_assetController, inArguments->ItemData.Id,
                                                         inArguments->ItemData.Type, SizeCategory::L);
    // updateView hands this controller to the icon, so the sprite has to be loaded first.
    co_await m_assetController->Load(inToken);
    updateView();
}

void AbstractChargeItemSelectPopup::onAwake()
{
    // The list is read at the tap through the virtual method, so a derived popup sends its own
    // amounts. With the base's list, the second button sends 900.
    for (size_t i = 0; i < m_selectButtonArray.size(); ++i)
        whileOpen(*this, *m_selectButtonArray[i], [this, i] { m_selectSubject.Send(recoverCostList().at(i)); });
}

void AbstractChargeItemSelectPopup::updateView()
{
    m_itemIcon->SetAmount(m_arguments->ItemData, *m_assetController, MorvekColorTextEnum::AutoBlack);
    m_itemIcon->SetShowAfter(false);
    const std::vector<int> labels = recoverCostList();
    // Two lists with one index: labels come from the class and are what a tap sends, prices come
    // from the arguments and only decide whether the button can be pressed.
    const std::vector<int>& prices = dynamic_cast<const AbstractArguments&>(*m_arguments).RecoverList;
    for (size_t i = 0; i < m_selectButtonArray.size(); ++i) {
        m_consumeTextArray.at(i)->SetText(std::to_string(labels.at(i)));
        // With 1000 koban and prices of 300, 900 and 1800, the first two buttons can be pressed. A
        // button beyond the end of the prices is disabled, and the size check comes first so that
        // prices[i] stays in range.
        m_selectButtonArray[i]->SetInteractable(i < prices.size() && PlayerData::Current().money >= prices[i]);
    }
}

void AbstractChargeItemConfirmPopup::onAwake()
{
    whileOpen(*this, *m_yesButton, [this] { m_onYesSubject.Send(); });
    whileOpen(*this, *m_noButton, [this] { m_onNoSubject.Send(); });
}

void AbstractChargeItemConfirmPopup::updateView()
{
    m_messageText->SetText(dynamic_cast<const AbstractArguments&>(*m_arguments).Message);
    // ItemData was made with the koban cost from the arguments, unlike in the select popup, which
    // passes 0.
    m_itemIcon->SetBeforeAfter(m_arguments->ItemData, *m_assetController);
}

}
