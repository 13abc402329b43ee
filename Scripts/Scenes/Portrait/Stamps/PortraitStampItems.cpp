/*
 * Fills the entries of the stamp drawer: a tab gets its category and sprite and sends its number
 * to subscribers when pressed, a stamp gets its sprite and runs the callback it was given.
 */
#include "Scripts/Scenes/Portrait/Stamps/PortraitStampItems.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(PortraitCategoryItem, m_image, m_greenImage, m_button)
VIEW(PortraitStampItem, m_image, m_pin, m_pinFace, m_button)
VIEW(PortraitStampScrollView)

void PortraitCategoryItem::InitializeCategory(int inCategoryId, Ref<Sprite> inSprite)
{
    m_currentCategoryId = inCategoryId;
    m_image->SetSprite(inSprite);
    m_greenImage->GetGameObject().SetActive(false);
    answer(m_button, [this] { m_onButtonPressSubject.Send(m_currentCategoryId); });
}

void PortraitCategoryItem::SetAvailable(int inCategoryId)
{
    // Another tab's number switches the highlight off, so telling every tab the same number moves
    // it.
    m_greenImage->GetGameObject().SetActive(inCategoryId == m_currentCategoryId);
}

void PortraitStampItem::InitializeStamp(Ref<Sprite> inSprite, bool inIsPin, std::function<void()> inOnPressed)
{
    (inIsPin ? m_pinFace : m_image)->SetSprite(inSprite);
    m_pin->SetActive(inIsPin);
    answer(m_button, std::move(inOnPressed));
}

}
