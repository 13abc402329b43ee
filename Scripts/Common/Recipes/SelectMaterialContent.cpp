/*
 * Keeps one resource's picker within what the player can pay, and shows the stock before and after
 * payment. Amounts set from code go through SetMaterialCount, which works out the bounds afresh,
 * while the player's own changes only reach updateAfterAmount. A lock keeps the former amount in
 * m_previousMaterialCount, whose presence is also the sign that it is locked.
 */
#include "Scripts/Common/Recipes/SelectMaterialContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"

namespace Morvek {

VIEW(SelectMaterialContent, m_numberPicker, m_useCountFrameGO, m_useCountText, m_beforeAfterAmount)

constexpr int LEAST = NumberPickerConstants::RESOURCE_NUM_MIN;

void SelectMaterialContent::Initialize(ResourceType inType, int inMaximum)
{
    // Type and maximum must be set before ResetCount: the type picks the saved key and the stock,
    // and the maximum bounds the picker.
    m_type = inType;
    m_maximum = inMaximum;
    ResetCount();
    answer(m_numberPicker->UpdateValueObservable().Changes(), &SelectMaterialContent::updateAfterAmount);
}

int SelectMaterialContent::Held() const
{
    const PlayerData& player = PlayerData::Current();
    // The order must be that of ResourceType, whose value is the index.
    return std::array {player.charcoal, player.steel, player.coolant, player.file}.at(size_t(m_type));
}

void SelectMaterialContent::SetMaterialCount(int inAmount)
{
    // With 1200 held and 10 pieces the upper bound is 120; with 300 held it would be 30 and is
    // raised to 50. A use count of 0 divides by 1. std::clamp needs m_maximum to be no less than
    // LEAST.
    m_numberPicker->Initialize(inAmount, LEAST, std::clamp(Held() / std::max(m_useCount, 1), LEAST, m_maximum));
    showUseCount(m_useCount);
    m_beforeAfterAmount->SetBefore(Held(), MorvekColorTextEnum::AutoBlack, "");
    updateAfterAmount();
}

void SelectMaterialContent::ResetCount()
{
    SetMaterialCount(SaveUtill::GetInt(PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(int(m_type)), LEAST));
    if (std::exchange(m_previousMaterialCount, {}))
        setEnabled(true);
}

void SelectMaterialContent::SaveRecipe() const
{
    // Where an item fixes the amounts, the player's own wait.
    SaveUtill::SetInt(PlayerPrefsKeyData::GetSelectResourceCountPrefsKey(int(m_type)),
                      m_previousMaterialCount.value_or(m_numberPicker->Value()));
}

void SelectMaterialContent::LockMaterialCount()
{
    // A second lock would otherwise store the least amount over the player's own.
    if (m_previousMaterialCount)
        return;
    m_previousMaterialCount = m_numberPicker->Value();
    SetMaterialCount(LEAST);
    setEnabled(false);
}

void SelectMaterialContent::UnlockMaterialCount()
{
    if (const std::optional<int> previous = std::exchange(m_previousMaterialCount, {})) {
        // The stock may have changed since the lock, so the former amount gets new bounds.
        SetMaterialCount(*previous);
        setEnabled(true);
    }
}

void SelectMaterialContent::setEnabled(bool inIsEnabled) const
{
    m_numberPicker->SetPickerEnabled(inIsEnabled);
    if (inIsEnabled)
        m_numberPicker->UpdateButton();
}

void SelectMaterialContent::ShowMultipleUI(int inCount) const
{
    // The amount before stays as it was last set, so the two show the stock before and after the
    // payment.
    m_beforeAfterAmount->SetAfter(Held(), MorvekColorTextEnum::Negative, "");
    showUseCount(inCount);
}

void SelectMaterialContent::showUseCount(int inCount) const
{
    m_useCountFrameGO->SetActive(inCount > 1);
    m_useCountText->SetText(Format("×{}", inCount));
}

void SelectMaterialContent::updateAfterAmount() const
{
    const int cost = m_useCount * m_numberPicker->Value();
    // With 1200 held, 10 times 100 leaves 200. Nothing is shown for a cost of 0, or for one above
    // the stock.
    const bool isShown = cost > 0 && cost <= Held();
    if (isShown)
        m_beforeAfterAmount->SetAfter(Held() - cost, MorvekColorTextEnum::Negative, "");
    m_beforeAfterAmount->SetShowAfter(isShown);
}

}
