/*
 * Completes the sortable list with plain cells: every sort starts again from the whole store, and
 * a row's slot is its index in the sorted result.
 */
#include "Scripts/Common/SwordLists/VerticalScrollview.h"

#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(VerticalScrollview)

void VerticalScrollview::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    createPoolingObjects<ScrollviewSwordItem>();
    // The pool must exist by now, because setupSort already adds rows.
    setupSort();
    initializeSort();
    postInitializeSwordScrollview();
}

void VerticalScrollview::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    showSword(inItem, m_swordSortedList.at(size_t(inSlot)));
}

void VerticalScrollview::sortData()
{
    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    ScrollviewSwordSort::sortData();
}

}
