/*
 * Lists the player's pieces by kind, one row for each equip id, so that some can be chosen for
 * dismantling. sortData gathers and orders the kinds, and the base class then asks for rows by
 * slot, which onItemUpdated fills from the shared data. Rows are pooled and get new contents as
 * the list scrolls, so settings that concern them all are kept here and passed to each. Any change
 * of the selection goes out through one subject.
 */
#include "Scripts/Scenes/Produce/Destroy/ScrollviewProduceChangeEquip.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Common/Sorting/Popups/EquipSortPopup.h"
#include "Scripts/Common/Sorting/SortEquipmentController.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Produce/Destroy/ScrollviewProduceDestroyItem.h"

namespace Morvek {

VIEW(ScrollviewProduceChangeEquip)

static SortEquipmentController::Entries gatherByKind()
{
    SortEquipmentController::Entries kinds;
    for (const Shared<EquipBaseData>& piece : ProduceEquipData::PlayerEquipList()) {
        // The first piece of a kind opens an entry and later ones are merged into it. Pieces with
        // the ids 5, 7, 5 give two entries, the first of them holding two pieces.
        if (const auto kind = Find(kinds, piece->EquipId, &EquipGatheredData::EquipId))
            (*kind)->UpdateData(*piece);
        else
            kinds.push_back(Make<EquipGatheredData>(piece));
    }
    return kinds;
}

ScrollviewProduceChangeEquip::ScrollviewProduceChangeEquip() = default;
ScrollviewProduceChangeEquip::~ScrollviewProduceChangeEquip() = default;

void ScrollviewProduceChangeEquip::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    // The rows are made before sorting is set up, so they exist when sorted kinds are to be shown.
    createPoolingObjects<ScrollviewProduceDestroyItem>();
    setupSort();
    initializeSort();
}

void ScrollviewProduceChangeEquip::onItemInitialized(AbstractScrollviewItem& inItem)
{
    auto& row = dynamic_cast<ScrollviewProduceDestroyItem&>(inItem);
    row.Initialize();
    // A row made after the display was switched must start in the current one.
    row.SetResourceWindow(m_showsResources);
    answer(row.CheckSelectStateObservable(), [this] { m_selectStateUpdateSubject.Send(); });
    m_scrollViewItemList.emplace_back(&row);
}

void ScrollviewProduceChangeEquip::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    // A slot is a place in the sorted list, not an equip id, so the kind is looked up in two
    // steps. The list must not change without the items being added anew.
    dynamic_cast<ScrollviewProduceDestroyItem&>(inItem).UpdateData(
        m_produceEquipData->Find(m_equipSortGatheredList.at(size_t(inSlot))->EquipId()));
}

Shared<AbstractSortController> ScrollviewProduceChangeEquip::createSortController()
{
    return Make<SortEquipmentController>(int(SortEquipmentType::All), int(SortEquipRankType::Gold), true,
                                         DisplayEquipOrderEnum::Priority);
}

Task<Ref<ISortPopup>> ScrollviewProduceChangeEquip::createSortPopup(CancellationToken inToken)
{
    const auto arguments =
        Make<EquipSortPopup::Arguments>(dynamic_cast<SortEquipmentController*>(m_sortController.Get()));
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::EQUIP, arguments, inToken);
}

void ScrollviewProduceChangeEquip::sortData()
{
    SortEquipmentController::Entries kinds = gatherByKind();
    // The sorted list is replaced before the items are added, because filling a row reads it by
    // slot. The reset comes last, so each sort also drops the selection.
    m_equipSortGatheredList = dynamic_cast<SortEquipmentController&>(*m_sortController).Sort(kinds);
    removeAllItems();
    addAllItems(int(m_equipSortGatheredList.size()));
    SetReset();
}

void ScrollviewProduceChangeEquip::SetReset()
{
    // The selection is emptied first, so that the redrawn rows and the listeners both see it
    // empty.
    m_produceEquipData->ResetSelect();
    UpdateScrollview();
    m_selectStateUpdateSubject.Send();
}

void ScrollviewProduceChangeEquip::SetResourceWindow(bool inShowsResources)
{
    // Remembered as well as passed on, for rows that are made later.
    m_showsResources = inShowsResources;
    for (const Ref<ScrollviewProduceDestroyItem>& row : m_scrollViewItemList)
        row->SetResourceWindow(m_showsResources);
}

Shared<Tween> ScrollviewProduceChangeEquip::GetDismantleSequence() const
{
    const Shared<Sequence> effect = Tweens::MakeSequence();
    for (const Ref<ScrollviewProduceDestroyItem>& row : m_scrollViewItemList) {
        // A row may have no effect to play and is then left out. The others are all inserted at
        // time 0, so they run together and the sequence lasts as long as the longest.
        if (const Shared<Tween> tween = row->GetDismantleSequence())
            effect->Insert(0, tween);
    }
    return effect;
}

void ScrollviewProduceChangeEquip::ResetEffect() const
{
    std::ranges::for_each(m_scrollViewItemList, &ScrollviewProduceDestroyItem::ResetEffect);
}

}
