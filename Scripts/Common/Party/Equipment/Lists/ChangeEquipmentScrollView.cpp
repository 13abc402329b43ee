/*
 * Shows the soldiers, horses or amulets that fit one slot and reports what is previewed or chosen.
 * Showing, filtering and sorting all end in sortData, which drops the old rows, has gatherRows
 * rebuild the model for the current type, and adds as many rows as the model has entries. The base
 * class then calls onItemUpdated to fill a row by its number. The same number leads back to the
 * entry when the player selects or decides, so it is valid just until the next sortData.
 */
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollViewItem.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentSortInfoView.h"
#include "Scripts/Common/Sorting/Popups/HorseSortPopup.h"
#include "Scripts/Common/Sorting/SortHorseController.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(ChangeEquipmentScrollView, m_sortInfoView)

void ChangeEquipmentScrollView::Initialize(bool inIsHorsesHidden)
{
    m_isHorsesHidden = inIsHorsesHidden;
    InitializeScrollview();
    createPoolingObjects<ChangeEquipmentScrollViewItem>();
    setupSort();
    initializeSort();
    SetActive(false);
}

void ChangeEquipmentScrollView::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
bool ChangeEquipmentScrollView::IsActive() const { return GetGameObject().IsActiveSelf(); }

// ---- Its rows.

void ChangeEquipmentScrollView::ShowEquipmentScrollView(const SwordBaseData& inSword, EquipType inType, int inSlot)
{
    // The list has to be active before this call: while it isn't, sortData returns early, and
    // these fields change without any new rows.
    m_swordSerialId = inSword.SerialId;
    m_swordType = inSword.MasterType;
    m_currentEquipType = inType;
    // A horse has one fixed slot, so inSlot is ignored for it.
    m_currentEquipSlot = inType == EquipType::Horse ? ChangeEquipmentConstants::HORSE_EQUIP_SLOT : inSlot;
    UpdateScrollView();
}

void ChangeEquipmentScrollView::UpdateScrollView()
{
    sortData();
    goToStart();
}

void ChangeEquipmentScrollView::SetHorseUnequipped(bool inIsOn)
{
    m_isHorsesHidden = inIsOn;
    sortData();
}

// The selection is a row's number, and doesn't outlive the rows.
void ChangeEquipmentScrollView::sortData()
{
    if (!m_sortController || !IsActive())
        return;
    m_currentSelectedItemIndex = NO_SELECTION;
    removeAllItems();
    addAllItems(int(gatherRows()));
    // The horse counts are passed for soldiers and amulets too, where they are 0 or left from an
    // earlier horse list; the info view hides them for those types.
    m_sortInfoView->Set(m_currentEquipType, m_model.UnequippedHorseCount, m_model.HorseCount);
    m_onCancelPreviewAndSelectObservable.Send();
}

// Returns the number of rows. Soldiers come from the model already in order, amulets keep the
// order of ItemData::AMULETS, and only horses go through the sort controller. Other types,
// artifacts included, give no rows.
size_t ChangeEquipmentScrollView::gatherRows()
{
    switch (m_currentEquipType) {
    case EquipType::Soldier:
        m_model.UpdateSoldiers(swordPartyData(), m_swordType);
        return m_model.Soldiers.size();
    case EquipType::Horse:
        m_model.UpdateHorses(swordPartyData(), m_isHorsesHidden);
        // The cast holds because createSortController makes a SortHorseController; with another
        // kind of controller it would throw.
        m_model.Horses = dynamic_cast<SortHorseController&>(*m_sortController).Sort(m_model.Horses);
        return m_model.Horses.size();
    case EquipType::Amulet:
        m_model.UpdateAmulets();
        return m_model.Amulets.size();
    default:
        return 0;
    }
}

Shared<AbstractSortController> ChangeEquipmentScrollView::createSortController()
{
    return Make<SortHorseController>(EquipmentData::HorseType::All);
}

Task<Ref<ISortPopup>> ChangeEquipmentScrollView::createSortPopup(CancellationToken inToken)
{
    const auto arguments = Make<HorseSortPopup::Arguments>(dynamic_cast<SortHorseController*>(m_sortController.Get()));
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::HORSE, arguments, inToken);
}

void ChangeEquipmentScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    const Ref row = &dynamic_cast<ChangeEquipmentScrollViewItem&>(inItem);
    row->Initialize();
    // The handlers read SlotIndex when the event comes, not now, because the same row object can
    // show another entry by then.
    answer(row->OnSelectObservable(), [this, row](bool isSelected) {
        if (isSelected)
            return onSelect(row->SlotIndex());
        row->SetDecisionButtonActive(false);
        m_onCancelPreviewAndSelectObservable.Send();
    });
    answer(row->OnDecisionObservable(),
           [this, row](CancellationToken token) { return onDecision(row->SlotIndex(), token); });
}

void ChangeEquipmentScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    auto& row = dynamic_cast<ChangeEquipmentScrollViewItem&>(inItem);
    if (m_currentEquipType == EquipType::Amulet) {
        const auto [consumableId, count] = m_model.Amulets.at(size_t(inSlot));
        row.ShowAmulet(consumableId, count);
    } else if (m_currentEquipType == EquipType::Horse) {
        row.ShowHorse(entryAt(inSlot));
    } else {
        row.ShowSoldiers(entryAt(inSlot));
    }
    row.SetDecisionButtonActive(inSlot == m_currentSelectedItemIndex);
}

// ---- Choosing.

const EquipGatheredData& ChangeEquipmentScrollView::entryAt(int inRow) const
{
    // Callers have to deal with amulets first, as those would be looked up among the soldiers
    // here. A number out of range, such as NO_SELECTION, makes at() throw.
    return *(m_currentEquipType == EquipType::Horse ? m_model.Horses : m_model.Soldiers).at(size_t(inRow));
}

EquipChoice ChangeEquipmentScrollView::choiceAt(int inRow) const
{
    return {entryAt(inRow).EquipData, m_currentEquipSlot};
}

void ChangeEquipmentScrollView::onSelect(int inRow)
{
    m_currentSelectedItemIndex = inRow;
    UpdateScrollview();
    // An amulet has no EquipData to preview, so selecting one only moves the decision button.
    if (m_currentEquipType != EquipType::Amulet)
        m_onStatusPreviewAndSelectObservable.Send(choiceAt(inRow));
}

Task<> ChangeEquipmentScrollView::onDecision(int inRow, CancellationToken inToken)
{
    if (m_currentEquipType == EquipType::Amulet)
        co_return m_onSelectAmuletItemSubject.Send(m_model.Amulets.at(size_t(inRow)).first);

    // The choice and the wearer are copied before the popup opens: the rows may be gathered again
    // while it waits, and inRow could then mean another entry.
    const EquipChoice choice = choiceAt(inRow);
    const Shared<SwordBaseData> wearer = entryAt(inRow).SwordBaseData;
    // If sword 12 picks a horse that sword 7 rides, the player has to confirm. A free horse, or
    // the one that 12 rides already, is sent without a question.
    const bool isAnothers = wearer && wearer->SerialId != m_swordSerialId;
    if (!isAnothers || co_await ChangeEquipmentScrollViewModel::OpenChangeConfirmPopup(wearer->SerialId, inToken))
        m_onEquipExecuteObservable.Send(choice);
}

}
