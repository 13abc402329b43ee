/*
 * Fills a popup for one item whose single button either uses the item or buys it. Initialize comes
 * first, because the other paths read the arguments and the use colour it stores. Each change of
 * mode ends in setAction, which replaces the label and the click handler together.
 */
#include "Scripts/Widgets/ItemPanels/UseBillPopupContent.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Widgets/Buttons/MorvekCommonButton.h"

namespace Morvek {

VIEW(UseBillPopupContent, m_actionButton, m_buttonText, m_billButtonColorType, m_itemImg, m_amountText)

void UseBillPopupContent::Initialize(UseBillPopupArguments inArguments)
{
    m_useBillPopupArguments = std::move(inArguments);
    m_itemImg->SetSprite(m_useBillPopupArguments.ItemSprite);
    if (!m_useButtonColorType) // at a later call the button may wear the colour for buying
        m_useButtonColorType = m_actionButton->ColorType();
    m_actionButton->ChangeColor(*m_useButtonColorType);
    setAction(false);
}

void UseBillPopupContent::ChangeButtonToUseOrBill(int inOwnedCount)
{
    // With 0 owned the button buys, with 1 or more it uses. In the second case value() throws if
    // Initialize has not stored the use colour yet.
    const bool isBuying = inOwnedCount < 1;
    m_actionButton->ChangeColor(isBuying ? m_billButtonColorType : m_useButtonColorType.value());
    setAction(isBuying);
}

void UseBillPopupContent::ResetUseToggle() { setAction(true); }
void UseBillPopupContent::SetAmount(const std::string& inText) { m_amountText->SetText(inText); }

void UseBillPopupContent::setAction(bool inIsBuying)
{
    using namespace LocalizationKeys::COMMON::TEXT;
    const UseBillPopupArguments& arguments = m_useBillPopupArguments;
    m_buttonText->SetText(Format(inIsBuying ? BILL_BUY_FORMAT : BILL_USE_FORMAT, arguments.Name));
    m_action.End();
    // The capture copies the arguments, so a handler keeps its own index and callbacks even if the
    // member is replaced.
    m_action = answer(m_actionButton, [arguments, inIsBuying] {
        if (inIsBuying)
            arguments.BuyCallback();
        else
            arguments.OnUseBillCallback(arguments.Index);
    });
}

}
