/*
 * Shows who stands in one place before the camera, and whether one outfit is the chosen one.
 * Neither class keeps state beyond its widgets: the settings panel hands each a callback once,
 * then pushes names, sprites and toggles in whenever its pending choice changes.
 */
#include "Scripts/Scenes/Portrait/Swords/PortraitSwordSelect.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PortraitSwordSelect, m_button, m_availableGo, m_iconImage, m_rarityImage, m_frameImage, m_swordText,
     m_unavailableGo)
VIEW(PortraitOutfitSelect, m_button, m_toggleImage)

namespace {

void showSprite(Image& outImage, Ref<Sprite> inSprite)
{
    // A null sprite leaves the old picture in the image but hides its object, so nobody sees the
    // face of a sword who has left.
    if (inSprite)
        outImage.SetSprite(inSprite);
    outImage.GetGameObject().SetActive(bool(inSprite));
}

}

void PortraitSwordSelect::Initialize(bool inIsLeader, std::function<void()> inOnPressed)
{
    m_swordText->SetText("");
    SetAvailability(inIsLeader);
    // The leader's place counts as filled from the start, and a press on it does nothing.
    m_button->SetInteractable(!inIsLeader);
    answer(m_button, std::move(inOnPressed));
}

void PortraitSwordSelect::SetAvailability(bool inIsFilled)
{
    SetActiveSafe(m_unavailableGo, !inIsFilled);
    m_availableGo->SetActive(inIsFilled);
}

void PortraitSwordSelect::SetSwordName(const std::string& inName)
{
    if (MorvekSpecifics::IsPortraitNameSettings())
        m_swordText->SetText(inName);
}

void PortraitSwordSelect::SetSwordIcon(Ref<Sprite> inSprite) { showSprite(*m_iconImage, inSprite); }
void PortraitSwordSelect::SetRarityIcon(Ref<Sprite> inSprite) { showSprite(*m_rarityImage, inSprite); }
void PortraitSwordSelect::SetFrame(Ref<Sprite> inSprite) { m_frameImage->SetSprite(inSprite); }

void PortraitOutfitSelect::Initialize(std::function<void()> inOnPressed) { answer(m_button, std::move(inOnPressed)); }

void PortraitOutfitSelect::SetToggle(bool inIsChosen)
{
    m_toggleImage->GetGameObject().SetActive(inIsChosen);
    // The chosen outfit can't be pressed again, so a press can only change the outfit, not leave
    // the player without one.
    m_button->SetInteractable(!inIsChosen);
}

void PortraitOutfitSelect::SetFrame(Ref<Sprite> inSprite) { m_toggleImage->SetSprite(inSprite); }

}
