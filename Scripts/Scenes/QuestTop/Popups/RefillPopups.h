#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Engine {
class Text;
}

// The three steps of buying what a sortie costs with koban. They show what they are given and tell what was pressed,
// as long as they are open; the caller closes them and asks the server. Each kind of cost derives its own three.
namespace Morvek {

class ItemIconAmount;

struct ShortageItemArguments : AbstractPopupArguments {
    explicit ShortageItemArguments(std::string inMessage) : Message(std::move(inMessage)) { }

    const std::string Message;
};

// There are too few. View: UI/Sortie/ShortageItem.
class AbstractShortageItemPopup : public AbstractPopupWith<ShortageItemArguments> {
    COMPONENT(AbstractShortageItemPopup, AbstractPopup)
public:
    using AbstractArguments = ShortageItemArguments;

    const Observable<Unit>& OnChargeObservable() const { return m_onChargeSubject; }
    const Observable<Unit>& OnPurchaseObservable() const;

protected:
    void onAwake() override;
    Task<> onInitialize(Shared<AbstractArguments> inArguments, CancellationToken inToken) override;
    virtual void updateView();

    Ref<Button> m_purchaseButton;

private:
    Ref<Text> m_messageText;
    Ref<Button> m_chargeButton;
    Subject<> m_onChargeSubject;
};

struct ChargeItemArguments : AbstractPopupArguments {
    explicit ChargeItemArguments(int inKobanCost) : ItemData(inKobanCost, false) { }

    const ItemIconAmountData ItemData; // the player's koban
};

// What the two others share: the row with the player's koban.
class AbstractChargeItemPopup : public AbstractPopupWith<ChargeItemArguments> {
    COMPONENT(AbstractChargeItemPopup, AbstractPopup)
protected:
    Task<> onInitialize(Shared<ChargeItemArguments> inArguments, CancellationToken inToken) override;
    void onDestroy() override { m_assetController->Dispose(); }
    virtual void updateView() = 0; // when the icon has come

    Ref<ItemIconAmount> m_itemIcon;
    const Shared<AssetLoadController> m_assetController = Make<AssetLoadController>();
};

// How many? View: UI/Sortie/ChargeItemSelect.
class AbstractChargeItemSelectPopup : public AbstractChargeItemPopup {
    COMPONENT(AbstractChargeItemSelectPopup, AbstractChargeItemPopup)
public:
    struct AbstractArguments : ChargeItemArguments {
        explicit AbstractArguments(std::vector<int> inRecoverList)
            : ChargeItemArguments(0), RecoverList(std::move(inRecoverList))
        {
        }

        const std::vector<int> RecoverList; // the server's prices, which decide which buttons can be pressed
    };

    const Observable<int>& OnSelectObservable() const { return m_selectSubject; } // the price on the button

protected:
    void onAwake() override;
    virtual std::vector<int> recoverCostList() const { return {300, 900, 1800}; }
    void updateView() override;

private:
    std::vector<Ref<Button>> m_selectButtonArray;
    std::vector<Ref<Text>> m_consumeTextArray;
    Subject<int> m_selectSubject;
};

// For that much? View: UI/Sortie/ChargeItemConfirm.
class AbstractChargeItemConfirmPopup : public AbstractChargeItemPopup {
    COMPONENT(AbstractChargeItemConfirmPopup, AbstractChargeItemPopup)
public:
    struct AbstractArguments : ChargeItemArguments {
        AbstractArguments(std::string inMessage, int inKobanCost)
            : ChargeItemArguments(inKobanCost), Message(std::move(inMessage))
        {
        }

        const std::string Message;
    };

    const Observable<Unit>& OnYesObservable() const { return m_onYesSubject; }
    const Observable<Unit>& OnNoObservable() const { return m_onNoSubject; }

protected:
    void onAwake() override;
    void updateView() override;

private:
    Ref<Text> m_messageText;
    Ref<Button> m_yesButton;
    Ref<Button> m_noButton;
    Subject<> m_onYesSubject;
    Subject<> m_onNoSubject;
};

}
