/*
 * Declares the horse lists' popup, which connects and sets one group of toggles in place of the
 * base's three.
 */
#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SortHorseController.h"

namespace Morvek {

// For lists of horses: their types. PopupInfoConstants::Sort::HORSE.
class HorseSortPopup final : public AbstractSortPopup {
    COMPONENT(HorseSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        // The narrow parameter type guards the cast to SortHorseController that connectToggles
        // makes later.
        explicit Arguments(Shared<SortHorseController> inSortController) : AbstractArguments(inSortController) { }
    };

    void UpdateSort(const SortPopupResetArguments& inResetArgs) override;

private:
    void connectToggles() override;
};

}
