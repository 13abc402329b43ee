/*
 * Fills a popup that offers two ways to pay for a costume and closes with the one chosen. Each row
 * enables its toggle only when the held amount suffices. onToggleChanged makes the two toggles
 * exclude each other and enables the yes button, whose press closes the popup with the costume's
 * id and the payment.
 */
#include "Scripts/Scenes/Collection/ObtainCostumeConfirmPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(CostumeRequiredItem, m_requiredNumText, m_beforeAfterAmount, m_useToggle)
VIEW(ObtainCostumeConfirmPopup, m_titleText, m_messageText, m_swordNameText, m_kobanRequiredItem, m_ticketRequiredItem,
     m_yesButton)

void CostumeRequiredItem::Set(int inHeld, int inRequired) const
{
    m_requiredNumText->SetText(StringExtensions::ToComma(inRequired));
    m_beforeAfterAmount->SetBeforeAfter(BeforeAfterAmountData(inHeld, inRequired, false, ""));
    // Having exactly the price is enough: 500 held of 500 enables the toggle, 499 does not.
    m_useToggle->SetEnable(inHeld >= inRequired);
}

CheckBoxToggle& CostumeRequiredItem::UseToggle() const { return *m_useToggle; }

Task<> ObtainCostumeConfirmPopup::onInitialize(Shared<ObtainCostumeConfirmPopupArguments> inArguments,
                                               CancellationToken)
{
    const CostumeShopData& costume = *inArguments->Data;
    m_titleText->SetText(inArguments->TitleText);
    m_messageText->SetText(inArguments->MessageText);
    m_swordNameText->SetText(costume.Title);
    m_kobanRequiredItem->Set(inArguments->Money, costume.Price);
    m_ticketRequiredItem->Set(inArguments->TicketNum, costume.ItemNum);
    m_yesButton->SetInteractable(false);

    answer(m_kobanRequiredItem->UseToggle().Changed(),
           [this](bool isOn) { onToggleChanged(isOn, *m_ticketRequiredItem); });
    answer(m_ticketRequiredItem->UseToggle().Changed(),
           [this](bool isOn) { onToggleChanged(isOn, *m_kobanRequiredItem); });
    // The id is copied, because costume refers into the arguments, which this handler does not
    // keep alive.
    answer(m_yesButton, [this, id = costume.CostumeShopId] {
        using Purchase = ObtainCostumeConfirmPopupData;
        // The button can be pressed only while a toggle is on, so koban being off means tickets.
        closeWith({id, m_kobanRequiredItem->UseToggle().IsOn() ? Purchase::Koban : Purchase::Ticket});
    });
    return {};
}

void ObtainCostumeConfirmPopup::onToggleChanged(bool inIsOn, const CostumeRequiredItem& inOther) const
{
    if (inIsOn)
        inOther.UseToggle().SetOn(false);
    // A toggle going off must not disable the button while the other one is on.
    m_yesButton->SetInteractable(inIsOn || inOther.UseToggle().IsOn());
}

}
