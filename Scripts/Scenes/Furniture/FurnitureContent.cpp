/*
 * Shows one room with its picture, texts and effect signs, or an empty preview. Set keeps the item
 * and fills the parts, Clear forgets it and hides them, and the button's explanation is built from
 * the item that is kept. The signs are a component of their own, which can also be coloured as
 * disabled.
 */
#include "Scripts/Scenes/Furniture/FurnitureContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"

namespace Morvek {

VIEW(FurnitureEffectIcon, m_iconArray)
VIEW(FurnitureContent, m_nameText, m_categoryText, m_categoryGO, m_furnitureImage, m_instructionButton, m_effectIcon)

void FurnitureEffectIcon::SetEffectType(const FurnitureEffects& inEffects)
{
    // Sign and effect share an index, so the effects need an entry for each sign in the view.
    for (size_t effect = 0; effect < m_iconArray.size(); ++effect)
        m_iconArray[effect]->GetGameObject().SetActive(inEffects.at(effect));
}

// Changes nothing but the colour; which signs are visible is left to SetEffectType.
void FurnitureEffectIcon::SetInteractable(bool inIsInteractable)
{
    const Color color = ColorManager::Instance()->GetInfoFrameColor(
        inIsInteractable ? MorvekColorInfoFrameEnum::Furniture : MorvekColorInfoFrameEnum::Disabled);
    for (const Ref<MorvekRectFrame>& icon : m_iconArray)
        icon->SetColor(color);
}

void FurnitureContent::awake() { answer(m_instructionButton, &FurnitureContent::explain); }

void FurnitureContent::Set(const FurnitureItemData& inItem, Shared<AsyncImage::Handler> inPicture)
{
    // A copy, so the explanation doesn't depend on how long the caller keeps its item.
    m_data = inItem;
    setActiveContent(true);
    m_furnitureImage->Set(std::move(inPicture), AsyncImage::WaitDisplayType::Gray);
    m_nameText->SetText(inItem.DisplayName());
    m_effectIcon->SetEffectType(inItem.EffectTypeList);
    m_categoryText->SetText(FurnitureTextModel::GetCategoryName(inItem.Category));
}

void FurnitureContent::Clear()
{
    m_data.reset();
    m_furnitureImage->ResetImage();
    setActiveContent(false);
}

// Leaves the picture alone: Set and Clear deal with it themselves. The category is hidden by an
// object of its own and not by its text.
void FurnitureContent::setActiveContent(bool inIsActive)
{
    m_categoryGO->SetActive(inIsActive);
    m_nameText->GetGameObject().SetActive(inIsActive);
    m_effectIcon->GetGameObject().SetActive(inIsActive);
    m_instructionButton->GetGameObject().SetActive(inIsActive);
}

Task<> FurnitureContent::explain(CancellationToken inToken) const
{
    // Without an item there is nothing to explain, and the press ends at once.
    if (!m_data)
        return {};
    CommonPopupData dialog(m_data->DisplayName(), m_data->Instruction, CommonPopupType::Single);
    return Untyped(CommonPopupManager::Instance()->Create(dialog.SetPopupSize(PopupWindowSizeType::S), inToken));
}

}
