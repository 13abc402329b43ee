#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SortSwordController.h"

namespace Morvek {

// For the portrait mode's grid, whose order is fixed: types and filters only. PopupInfoConstants::Sort::PORTRAIT.
class PortraitSortPopup final : public AbstractSortPopup {
    COMPONENT(PortraitSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        explicit Arguments(Shared<SortSwordController> inSortController) : AbstractArguments(inSortController) { }
    };

private:
    void connectToggles() override { connectSwordFilters(); }
};

}
