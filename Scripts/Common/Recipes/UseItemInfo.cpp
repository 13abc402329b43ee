/*
 * Shows an item's stock, the amount a request takes and what is left. SetAmount stores whether the
 * stock is enough, and showAfter combines that with the tick, so it runs after a new amount and
 * after each change of the box.
 */
#include "Scripts/Common/Recipes/UseItemInfo.h"

#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(UseItemInfo, m_iconImage, m_nameText, m_amountUseText, m_beforeAfterAmount, m_checkBoxToggle)

void UseItemInfo::Initialize() { answer(UseCheckObservable(), &UseItemInfo::showAfter); }

void UseItemInfo::SetItem(const std::string& inName, Ref<Sprite> inIcon) const
{
    m_nameText->SetText(inName);
    m_iconImage->SetSprite(inIcon);
}

void UseItemInfo::SetAmount(int inHeld, int inUseAmount)
{
    m_isEnough = inHeld >= inUseAmount;
    m_amountUseText->SetText("×" + StringExtensions::ToComma(inUseAmount));
    m_beforeAfterAmount->SetBefore(inHeld, MorvekColorTextEnum::AutoBlack, "");
    // This may be negative, as 5 held less 8 is -3; showAfter then keeps it hidden.
    m_beforeAfterAmount->SetAfter(inHeld - inUseAmount, MorvekColorTextEnum::Negative, "");
    if (m_checkBoxToggle)
        m_checkBoxToggle->SetInteractable(m_isEnough);
    showAfter();
}

void UseItemInfo::showAfter() const
{
    // Without a tick box the stock alone decides. The box is tested first because IsCheckOn needs
    // one.
    m_beforeAfterAmount->SetShowAfter(m_isEnough && (!m_checkBoxToggle || IsCheckOn()));
}

bool UseItemInfo::IsCheckOn() const { return m_checkBoxToggle->IsOn(); }
void UseItemInfo::ResetToggle() const { m_checkBoxToggle->SetOn(false); }
const Observable<bool>& UseItemInfo::UseCheckObservable() const { return m_checkBoxToggle->Changed(); }

}
