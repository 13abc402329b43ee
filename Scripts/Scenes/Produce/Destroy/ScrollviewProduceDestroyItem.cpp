/*
 * Fills one row of the dismantling list and carries the player's choice back into the shared data.
 * UpdateData binds the row to its entry, select and the slider write IsSelect and SliderPoint
 * straight into that entry, and showChoice draws the row from them. A signal follows each such
 * write, so listeners can read the new choice from the data. GetDismantleSequence has to be asked
 * while the row is still chosen, and ResetEffect undoes what it leaves behind.
 */
#include "Scripts/Scenes/Produce/Destroy/ScrollviewProduceDestroyItem.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Recipes/DismantleEffect.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"

namespace Morvek {

VIEW(DestroyItemHeaderInfo, m_headerBgImage, m_headerText, m_valueText, m_normalHeaderColorType)
VIEW(ScrollviewProduceDestroyItem, m_effect, m_soldierTitleText, m_soldierAmountText, m_iconImage, m_equipIconImage,
     m_unusedAmountText, m_allAmountText, m_statusGO, m_resourceGO, m_stats, m_resourceTexts, m_noSelectGO,
     m_selectFrameGO, m_selectContentCanvasGroup, m_selectButton, m_disSelectButton, m_morvekSlider, m_sliderNumText,
     m_sliderMaxNumText)

void DestroyItemHeaderInfo::SetValue(int inValue) const
{
    // Exactly 0 counts as none: the header takes the NoChange colour, its text turns black and a
    // hyphen stands in for the number.
    const bool isNone = inValue == 0;
    const Ref<ColorManager> colors = ColorManager::Instance();
    m_headerBgImage->SetColor(
        colors->GetStatusColor(isNone ? MorvekColorStatusEnum::NoChange : m_normalHeaderColorType));
    m_headerText->SetColor(
        colors->ColorFor(*m_headerText, isNone ? MorvekColorTextEnum::AutoBlack : MorvekColorTextEnum::AutoWhite));
    m_valueText->SetText(isNone ? std::string(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN)
                                : std::to_string(inValue));
}

// The handlers use m_produceEquipItemData without a check, so UpdateData must have run before a
// button or the slider can fire.
void ScrollviewProduceDestroyItem::Initialize()
{
    answer(m_selectButton, [this] { select(true); });
    answer(m_disSelectButton, [this] { select(false); });
    answer(m_morvekSlider->Changed(), [this] {
        m_produceEquipItemData->SliderPoint = m_morvekSlider->ValueByInt();
        // Just the number is redrawn. A call to showChoice would set the slider again from inside
        // its own change.
        m_sliderNumText->SetText(StringExtensions::ToComma(m_produceEquipItemData->SliderPoint));
        m_checkSelectStateSubject.Send();
    });
}

void ScrollviewProduceDestroyItem::UpdateData(Shared<ProduceEquipItemData> inData)
{
    // Kept before anything is drawn, because showChoice at the end reads the field and not the
    // parameter.
    m_produceEquipItemData = std::move(inData);
    const ProduceEquipItemData& kind = *m_produceEquipItemData;
    const EquipMaster& row = Needed(EquipMasterTable::GetData(kind.EquipId));
    m_soldierTitleText->SetText(row.Name);
    m_iconImage->SetSprite(
        SwordInfoSprite::Current().StatusEquipSettings->EquipRarityBgChangeSpriteArray.at(size_t(row.Rarity)));
    m_equipIconImage->SetSprite(EquipIconManager::Instance()->GetIconSprite(row.Type, EquipIconSize::Level0));
    // The order must match that of m_stats, which needs at least seven headers: at() throws on a
    // missing one.
    for (size_t stat = 0; const int value : {row.Soldier, row.Atk, row.Def, row.Mobile, row.Back, row.Scout, row.Hide})
        m_stats.at(stat++)->SetValue(value);
    // Same order of resources as in ProduceEquipData::GetSelectResourceInfo. These are the amounts
    // for a single piece, whatever the slider says.
    for (size_t type = 0;
         const int amount : {row.DisposeCharcoal, row.DisposeSteel, row.DisposeCoolant, row.DisposeFile})
        m_resourceTexts.at(type++)->SetText(StringExtensions::ToComma(amount));

    // Worn pieces are left out here: with 5 in all and 2 worn, the slider's maximum, the unused
    // amount and the amount by the title say 3, while m_allAmountText says 5.
    const std::string unused = StringExtensions::ToComma(kind.UnusedNum());
    m_sliderMaxNumText->SetText(unused);
    m_unusedAmountText->SetText(unused);
    m_soldierAmountText->SetText(StringExtensions::ToFormat(LocalizationKeys::COMMON::TEXT::AMOUNT, unused));
    m_allAmountText->SetText(StringExtensions::ToComma(kind.AllNum));
    // A kind whose pieces are all worn can't be chosen.
    m_selectButton->SetInteractable(kind.CanHasItem());
    showChoice();
}

void ScrollviewProduceDestroyItem::select(bool inIsSelect)
{
    m_produceEquipItemData->IsSelect = inIsSelect;
    // Choosing and dropping both put the slider back to 1, so an earlier number doesn't return
    // with the next choice.
    m_produceEquipItemData->SliderPoint = ProduceEquipItemData::DEFAULT_SLIDER_POINT;
    showChoice();
    // Sent last, when both the entry and the row already show the new state.
    m_checkSelectStateSubject.Send();
}

void ScrollviewProduceDestroyItem::showChoice() const
{
    const ProduceEquipItemData& kind = *m_produceEquipItemData;
    m_noSelectGO->SetActive(!kind.IsSelect);
    m_selectFrameGO->SetActive(kind.IsSelect);
    m_selectContentCanvasGroup->GetGameObject().SetActive(kind.IsSelect);
    // With 3 unused the slider runs from 1 to 3. With 1 it would have no length, so it is fixed on
    // a range of 0 to 1, where the point 1 is the end.
    if (kind.UnusedNum() > 1)
        m_morvekSlider->UpdateSlider(1, float(kind.UnusedNum()), float(kind.SliderPoint));
    else
        m_morvekSlider->SetFixedValue(0, 1, float(kind.SliderPoint));
    m_sliderNumText->SetText(StringExtensions::ToComma(kind.SliderPoint));
}

void ScrollviewProduceDestroyItem::SetResourceWindow(bool inShowsResources) const
{
    m_statusGO->SetActive(!inShowsResources);
    m_resourceGO->SetActive(inShowsResources);
}

Shared<Tween> ScrollviewProduceDestroyItem::GetDismantleSequence() const
{
    if (!m_produceEquipItemData || !m_produceEquipItemData->IsSelect)
        return nullptr;
    // Compared with AllNum, not with the unused: 5 of 5 collapses the row, but 3 of 5 with 2 worn
    // fades, since the kind stays in the list.
    if (m_produceEquipItemData->IsAllChosen())
        return m_effect->Collapse();
    // showChoice has hidden this for a chosen row; it must be back by the time the chosen content
    // has faded to nothing.
    m_noSelectGO->SetActive(true);
    m_effect->SetGrayMaterial();
    return Tweens::Fade(*m_selectContentCanvasGroup, 0, DismantleEffect::SECONDS);
}

void ScrollviewProduceDestroyItem::ResetEffect() const
{
    m_effect->Reset();
    // Without this the content would stay invisible the next time the row is chosen.
    m_selectContentCanvasGroup->SetAlpha(1);
    // A row that was never filled has no entry for showChoice to read.
    if (m_produceEquipItemData)
        showChoice();
}

}
