#pragma once

#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;

struct ItemUsePopupArguments final : AbstractPopupArguments {
    ItemUsePopupArguments(std::string inTitleText, std::string inMainText, BeforeAfterAmountData inItemAmountData,
                          bool inIsYesOnlyButton)
        : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)),
          ItemAmountData(std::move(inItemAmountData)), IsYesOnlyButton(inIsYesOnlyButton)
    {
    }

    std::string TitleText;
    std::string MainText;
    BeforeAfterAmountData ItemAmountData;
    bool IsYesOnlyButton;
    std::string AmountLabel; // of what is counted; empty: what the player owns
};

// Asks whether an item shall be used, and shows how many are left then. Either button closes it.
class ItemUsePopup final : public AnsweringPopup<bool, AbstractPopupWith<ItemUsePopupArguments>> {
    COMPONENT(ItemUsePopup, AbstractPopup)
public:
    using Argumets = ItemUsePopupArguments;

    // Opens one, and is done when it has closed: true when the player agreed.
    static Task<bool> Ask(Shared<Argumets> inArguments, CancellationToken inToken);

    // At most once, in the tap on yes.
    const Observable<Unit>& OnConfirmedObservable() const { return m_onConfirmedSubject; }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Argumets> inArguments, CancellationToken inToken) override;

    Ref<Button> m_noButton;
    Ref<Button> m_yesButton;
    Ref<Text> m_yesLabel;
    Ref<Text> m_titleText;
    Ref<Text> m_mainText;
    Ref<Text> m_ownedLabel;
    Ref<BeforeAfterAmount> m_itemAmount;
    Subject<> m_onConfirmedSubject;
};

}
