#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SortSwordController.h"

namespace Morvek {

// For lists of swords: types, filters and the display order. PopupInfoConstants::Sort::SWORD and COLLECTION_SWORD.
class SwordSortPopup final : public AbstractSortPopup {
    COMPONENT(SwordSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        explicit Arguments(Shared<SortSwordController> inSortController, bool inIsLockSwordToggle = false)
            : AbstractArguments(inSortController), IsLockSwordToggle(inIsLockSwordToggle)
        {
        }

        const bool IsLockSwordToggle; // the sword types can't be changed
    };

private:
    void connectToggles() override;
};

}
