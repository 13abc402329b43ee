/*
 * Shows an item's before/after amount beside a running countdown and turns the tapped button into
 * a bool answer. The handlers are tied first and the countdown is started last. If the arguments
 * ask for it, the end of the countdown swaps the two choice buttons for a single close button.
 */
#include "Scripts/Common/ItemUse/ItemUseTimeCountPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"
#include "Scripts/Widgets/TimeCount.h"

namespace Morvek {

VIEW(ItemUseTimeCountPopup, m_titleText, m_mainText, m_beforeAfterAmount, m_timeCount, m_confirmButton, m_noButton,
     m_changedCloseButton)

Task<> ItemUseTimeCountPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    m_beforeAfterAmount->SetBeforeAfter(inArguments->BeforeAfterAmountData);

    answer(m_noButton, [this] { closeWith(false); });
    answer(m_changedCloseButton, [this] { closeWith(false); });
    answer(m_confirmButton, [this] {
        if (closeWith(true))
            m_onConfirmSubject.Send();
    });
    if (inArguments->IsAutoButtonChange) // before the count starts: a time that is up already finishes at once
        answer(m_timeCount->OnFinishTimeCountObservable(), &ItemUseTimeCountPopup::showCloseButtonOnly);
    m_timeCount->SetCountTime(inArguments->FinishTime);
    return {};
}

void ItemUseTimeCountPopup::showCloseButtonOnly()
{
    // The close button gives the same answer as no, so once the time is up the item can no longer
    // be confirmed here.
    m_noButton->GetGameObject().SetActive(false);
    m_confirmButton->GetGameObject().SetActive(false);
    m_changedCloseButton->GetGameObject().SetActive(true);
}

}
