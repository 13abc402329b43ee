/*
 * Fills a yes/no popup with its texts and a before/after amount, and turns the tapped button into
 * a bool answer. Ask creates the popup through PopupManager, then waits for the answer that
 * closeWith gives in one of the button handlers. With a yes-only button the same popup becomes a
 * plain notice.
 */
#include "Scripts/Common/ItemUse/ItemUsePopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(ItemUsePopup, m_noButton, m_yesButton, m_yesLabel, m_titleText, m_mainText, m_ownedLabel, m_itemAmount)

Task<bool> ItemUsePopup::Ask(Shared<Argumets> inArguments, CancellationToken inToken)
{
    const Ref<ItemUsePopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::ItemUse::ITEM_USE, inArguments, inToken);
    // The comparison makes a plain bool of the answer: whatever is not true counts as not agreed.
    co_return co_await popup->AnswerAsync(inToken) == true;
}

void ItemUsePopup::onAwake()
{
    answer(m_noButton, [this] { closeWith(false); });
    answer(m_yesButton, [this] {
        // The event depends on closeWith's result, so a tap that doesn't close the popup sends
        // nothing.
        if (closeWith(true))
            m_onConfirmedSubject.Send();
    });
}

Task<> ItemUsePopup::onInitialize(Shared<Argumets> inArguments, CancellationToken)
{
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    if (!inArguments->AmountLabel.empty())
        m_ownedLabel->SetText(inArguments->AmountLabel);
    m_itemAmount->SetBeforeAfter(inArguments->ItemAmountData);
    m_noButton->GetGameObject().SetActive(!inArguments->IsYesOnlyButton);
    if (inArguments->IsYesOnlyButton) // it tells, and asks nothing
        m_yesLabel->SetText(LocalizationKeys::COMMON::TEXT::COMMON_CLOSE);
    return {};
}

}
