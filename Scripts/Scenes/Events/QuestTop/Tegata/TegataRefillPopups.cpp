/*
 * Fills the three refill popups with the words of an event. Each updateView() lets its base draw
 * first, then casts the shared arguments to its own type; arguments of another type would throw
 * std::bad_cast.
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataRefillPopups.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataIconAreaView.h"

namespace Morvek {

VIEW(ShortageTegataPopup, m_titleText)
VIEW(ChargeTegataSelectPopup, m_titleText, m_messageText, m_tegataIconArea)
VIEW(ChargeTegataConfirmPopup, m_titleText)

void ShortageTegataPopup::updateView()
{
    AbstractShortageItemPopup::updateView();
    const auto& arguments = dynamic_cast<const Arguments&>(*m_arguments);
    m_titleText->SetText(arguments.Title);
    m_purchaseButton->GetGameObject().SetActive(arguments.IsShopButtonActive);
}

void ChargeTegataSelectPopup::updateView()
{
    AbstractChargeItemSelectPopup::updateView();
    const auto& arguments = dynamic_cast<const Arguments&>(*m_arguments);
    m_titleText->SetText(arguments.Title);
    m_messageText->SetText(arguments.Message);
    // Without an icon the view keeps the sprite it has. SetIcon() changes sprites alone, so Show()
    // still has to set name and count.
    if (arguments.Icon)
        m_tegataIconArea->SetIcon(arguments.Icon);
    m_tegataIconArea->Show(arguments.TegataName, arguments.TegataCount);
}

void ChargeTegataConfirmPopup::updateView()
{
    AbstractChargeItemConfirmPopup::updateView();
    m_titleText->SetText(dynamic_cast<const Arguments&>(*m_arguments).Title);
}

}
