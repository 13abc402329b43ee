#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"

namespace Morvek {

// The plain sortable list of all swords of a store. View: UI/SwordList/SwordList.
class VerticalScrollview : public ScrollviewSwordSort {
    COMPONENT(VerticalScrollview, ScrollviewSwordSort)
public:
    void InitializeScrollview() override;

protected:
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    void sortData() override;
};

}
