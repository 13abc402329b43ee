/*
 * Shows one sword as a cell that can be selected, or as a hollow while its picture flag is below
 * zero. Its state is whether it can be pressed, whether its frame shows and whether it is marked
 * as taken; show() sets all three together. The frame itself holds the selection: a press flips it
 * first, so the callback is told the new state.
 */
#include "Scripts/Scenes/Portrait/Swords/PortraitSwordItem.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

VIEW(PortraitSwordItem, m_availableGo, m_iconImage, m_rarityImage, m_ultimateImage, m_unavailableGo, m_toggleButton,
     m_toggleImage, m_selectedGo)

void PortraitSwordItem::InitializeSwordItem(Shared<SwordBaseData> inSword, OnPressed inOnPressed,
                                            Ref<Sprite> inRarityBackground, Ref<Sprite> inUltimateMark)
{
    m_sword = std::move(inSword);
    answer(m_toggleButton, [this, inOnPressed] {
        m_toggleImage->SetEnabled(!m_toggleImage->IsEnabled());
        if (inOnPressed)
            inOnPressed(*this, m_toggleImage->IsEnabled());
    });
    UpdateStatus();
    m_rarityImage->SetSprite(inRarityBackground);
    // Otherwise the mark is destroyed, so the cell can't be given a sword that needs it later.
    if (m_sword->MasterIsKiwame)
        m_ultimateImage->SetSprite(inUltimateMark);
    else
        Destroy(&m_ultimateImage->GetGameObject());
}

void PortraitSwordItem::UpdateStatus()
{
    ResetSlotTaken();
    const bool isKnown = m_sword->ImageFlg >= 0;
    m_availableGo->SetActive(isKnown);
    m_unavailableGo->SetActive(!isKnown);
}

void PortraitSwordItem::show(bool inCanBeUsed, bool inIsSelected, bool inIsTaken)
{
    m_toggleButton->SetInteractable(inCanBeUsed);
    m_toggleImage->SetEnabled(inIsSelected);
    m_selectedGo->SetActive(inIsTaken);
}

void PortraitSwordItem::SetSlotTaken()
{
    // A hollow gets no mark, though forms of the same sword are marked together.
    if (m_sword->ImageFlg >= 0)
        show(false, false, true);
}

void PortraitSwordItem::ResetSlotTaken() { show(true, false, false); }

void PortraitSwordItem::SetSelected()
{
    // Called after SetSlotTaken(), which blocks the cell, this frees it so that a press can
    // deselect it. The taken mark stays.
    m_toggleButton->SetInteractable(true);
    m_toggleImage->SetEnabled(true);
}

void PortraitSwordItem::ResetToggle() { m_toggleImage->SetEnabled(false); }
void PortraitSwordItem::SetIconSprite(Ref<Sprite> inSprite) { m_iconImage->SetSprite(inSprite); }
void PortraitSwordItem::SetFrameSprite(Ref<Sprite> inSprite) { m_toggleImage->SetSprite(inSprite); }

}
