/*
 * Holds a list's direction and shows the mark that belongs to it, hiding the other.
 */
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(ScrollviewSortAscDesc, m_ascendingGO, m_descendingGO, m_ascDescButton)

void ScrollviewSortAscDesc::SetSortOrder(SortOrderEnum inSortOrder)
{
    CurrentSortOrder = inSortOrder;
    m_ascendingGO->SetActive(inSortOrder == SortOrderEnum::Ascending);
    m_descendingGO->SetActive(inSortOrder == SortOrderEnum::Descending);
}

void ScrollviewSortAscDesc::UpdateSortOrder()
{
    // Descending becomes Ascending and the next call turns it back; SetSortOrder keeps the marks
    // in step.
    SetSortOrder(CurrentSortOrder == SortOrderEnum::Ascending ? SortOrderEnum::Descending : SortOrderEnum::Ascending);
}

}
