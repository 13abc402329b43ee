/*
 * Shows the swords in a sorted list with one of them marked. A press goes from a row's button to
 * the list, which moves the mark and passes the serial id on. Rows are pooled and can be given
 * other swords, so the mark is kept as a serial id in the list and set again whenever a row is
 * filled.
 */
#include "Scripts/Scenes/Repair/RepairSelectSwordScrollView.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Morvek {

VIEW(RepairSwordScrollViewItem, m_selectButton, m_selectedFrameGO)
VIEW(RepairSelectSwordScrollView)

// The tutorial points at the first row, and means the player's first sword.
static bool isInTutorial() { return !Tutorial::IsCompletedTo(Tutorial::Step::EquipForge); }

void RepairSwordScrollViewItem::Initialize()
{
    // The sword is looked up at the press and not now, since the row has none yet and may get
    // several in turn.
    answer(m_selectButton, [this] {
        if (m_swordData)
            m_onPressSelectButtonSubject.Send(m_swordData->SerialId);
    });
}

void RepairSwordScrollViewItem::SetSelect(bool inIsSelected)
{
    // The marked row shows its frame in place of its button, so the same sword can't be pressed
    // twice.
    m_selectedFrameGO->SetActive(inIsSelected);
    m_selectButton->GetGameObject().SetActive(!inIsSelected);
}

void RepairSelectSwordScrollView::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    createPoolingObjects<RepairSwordScrollViewItem>();
    setupSort();
    initializeSort();
    if (isInTutorial()) {
        // Together with GetDate from startDisplayOrder, this puts the sword that was received
        // first at the top.
        setSortOrder(ScrollviewSortAscDesc::SortOrderEnum::Ascending);
        updateData(true);
    }
    postInitializeSwordScrollview();
}

DisplayOrderEnum RepairSelectSwordScrollView::startDisplayOrder() const
{
    return isInTutorial() ? DisplayOrderEnum::GetDate : DisplayOrderEnum::InjuryAmount;
}

void RepairSelectSwordScrollView::sortData()
{
    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    ScrollviewSwordSort::sortData();
    // Comes after the base's sorting, to have the last word on the note. If the store has swords,
    // the note is left as the base set it.
    if (swordPartyData().SwordList.empty())
        m_emptyNote->SetActive(false); // the panel says that nobody needs repair
}

void RepairSelectSwordScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    ScrollviewSwordSort::onItemInitialized(inItem);
    auto& row = dynamic_cast<RepairSwordScrollViewItem&>(inItem);
    row.Initialize();
    m_scrollItemList.push_back(&row);
    answer(row.OnPressSelectButtonObservable(), [this](int serialId) {
        updateSelect(serialId);
        m_onPressSelectButtonSubject.Send(serialId);
    });
}

void RepairSelectSwordScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    const SwordPtr& sword = m_swordSortedList.at(size_t(inSlot));
    showSword(inItem, sword);
    dynamic_cast<RepairSwordScrollViewItem&>(inItem).SetSelect(sword->SerialId == m_selectedSwordSerialId);
}

void RepairSelectSwordScrollView::updateSelect(int inSerialId)
{
    m_selectedSwordSerialId = inSerialId;
    // A row that hasn't been filled has no sword, which is tested first. ResetSelectedMarker comes
    // here with -1 to take the mark off every row.
    for (const Ref<RepairSwordScrollViewItem>& row : m_scrollItemList)
        row->SetSelect(row->SwordDataRef() && row->SwordDataRef()->SerialId == inSerialId);
}

void RepairSelectSwordScrollView::RemoveSwordById(int inSerialId)
{
    // The store goes first, because the list is rebuilt from it.
    swordPartyData().RemoveSwordBySerialId(inSerialId);
    updateData(false);
}

}
