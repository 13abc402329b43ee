/*
 * Shows one consumable with its amount and a box to tick. Initialize wires the box to the amount
 * and SetItem fills the row, so the amount after use appears while the box is ticked.
 */
#include "Scripts/Scenes/QuestTop/Popups/StartQuestItemUseToggle.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(StartQuestItemUseToggle, m_iconImage, m_nameText, m_descriptionText, m_limitDescriptionText, m_amount, m_useToggle)

const Observable<bool>& StartQuestItemUseToggle::UseToggleOnValueChangedObservable() const
{
    return m_useToggle->Changed();
}

void StartQuestItemUseToggle::Initialize(ToggleGroup* inGroup)
{
    answer(m_useToggle->Changed(), [this](bool isOn) { m_amount->SetShowAfter(isOn); });
    // Without a group, or with a disabled one, the box isn't tied to those of other rows.
    if (inGroup && inGroup->IsEnabled())
        m_useToggle->SetGroup(inGroup);
}

void StartQuestItemUseToggle::SetItem(int inItemId, Ref<Sprite> inIcon, bool inIsUsable)
{
    const UserItemData item = UserItemDataManager::GetItem(inItemId);
    m_iconImage->SetSprite(inIcon);
    m_nameText->SetText(item.ItemName());
    m_descriptionText->SetText(item.ShortDescription());
    // Not each view has this text, so it is filled only where it is present.
    if (m_limitDescriptionText)
        m_limitDescriptionText->SetText(item.LimitDescription());
    // Both conditions must hold: with none left the box is disabled even if the item is usable
    // now, and so it is with 3 left when it isn't.
    m_useToggle->SetEnable(item.Num > 0 && inIsUsable);
    m_amount->SetBeforeAfter({item.Num, 1, false, CommonItemManager::GetUnitString(ItemType::CONSUMABLES, inItemId)});
    // Starts without the amount after use; the handler from Initialize shows it on a tick.
    m_amount->SetShowAfter(false);
}

}
