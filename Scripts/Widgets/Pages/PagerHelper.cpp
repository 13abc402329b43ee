/*
 * Sets the look and state of a single bar button and, in PagerParam, of a number with two looks.
 * The button doesn't decide which page it stands for: its bar does, through SetText or
 * CurrentPageId. A dot needs UpdateTemplate before SetCurrentSelectedRoundObject, which chooses
 * between the sprites stored there.
 */
#include "Scripts/Widgets/Pages/PagerHelper.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(PagerHelper, m_pageButton, m_pageImage, m_pageText)
VIEW(PagerParam, m_activeObj, m_activeText, m_noActiveObj, m_noActiveText)

void PagerHelper::Initialize(std::function<void()> inOnClick) { answer(m_pageButton, std::move(inOnClick)); }

void PagerHelper::UpdateTemplate(Ref<Sprite> inNormal, Ref<Sprite> inHighlight, Ref<Sprite> inDisabled)
{
    m_storeNormalSprite = inNormal;
    m_storePressedSprite = inHighlight;
    m_pageImage->SetSprite(inNormal);
    m_pageButton->SetSprites({.disabled = inDisabled});
    m_pageText->GetGameObject().SetActive(false);
}

void PagerHelper::SetCurrentSelectedRoundObject(bool inIsSelected)
{
    m_pageImage->SetSprite(inIsSelected ? m_storePressedSprite : m_storeNormalSprite);
    // Enabled is used here, not interactable, because updateDots has just set the latter from the
    // pool and OfferedPages reads it.
    m_pageButton->SetEnabled(!inIsSelected);
}

void PagerHelper::SetText(int inPageId, Color inColor)
{
    CurrentPageId = inPageId;
    m_pageText->SetText(std::to_string(inPageId + 1));
    m_pageText->SetColor(inColor);
}

bool PagerHelper::ButtonIntaractable() const { return m_pageButton->IsInteractableSelf(); }
void PagerHelper::SetButtonInterractable(bool inIsInteractable) { m_pageButton->SetInteractable(inIsInteractable); }
bool PagerHelper::ButtonActive() const { return GetGameObject().IsActiveSelf(); }
void PagerHelper::SetButtonActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

void PagerParam::SetNumber(const std::string& inNumber)
{
    // Both looks get the number, so ActiveChenge can swap them at any time without knowing it.
    m_activeText->SetText(inNumber);
    m_noActiveText->SetText(inNumber);
}

void PagerParam::ActiveChenge(bool inIsActive)
{
    m_activeObj->SetActive(inIsActive);
    m_noActiveObj->SetActive(!inIsActive);
}

}
