/*
 * Draws a count of passes as icons with a name, and lets one view take over the sprite of another
 * through Icon() and SetIcon().
 */
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataIconAreaView.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(EventTegataIconAreaView, m_tegataNameText, m_placeArray)

void EventTegataIconAreaView::Show(const std::string& inName, int inCount)
{
    // With 3 icons, a count of 3 shows the name alone and 4 adds the number.
    const bool hasMoreThanPlaces = inCount > int(m_iconArray.size()); // bought ones
    m_tegataNameText->SetText(
        hasMoreThanPlaces ? Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT, inName, inCount) : inName);
    SetActiveIcon(inCount);
}

// Needs at least one icon in the array.
Ref<Sprite> EventTegataIconAreaView::Icon() const { return m_iconArray.front()->GetComponent<Image>()->GetSprite(); }

void EventTegataIconAreaView::SetIcon(Ref<Sprite> inIcon)
{
    for (const Ref<GameObject>& icon : m_iconArray)
        icon->GetComponent<Image>()->SetSprite(inIcon);
    for (const Ref<Image>& place : m_placeArray)
        place->SetSprite(inIcon);
}

}
