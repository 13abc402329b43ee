/*
 * Declares the soldier lists' popup, which fills in the base's steps of connecting the toggles and
 * setting them.
 */
#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SortEquipmentController.h"

namespace Morvek {

// For lists of soldiers: types and ranks. PopupInfoConstants::Sort::EQUIP.
class EquipSortPopup final : public AbstractSortPopup {
    COMPONENT(EquipSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        // Accepting just this controller type lets the compiler refuse others, which the cast in
        // connectToggles would throw on.
        explicit Arguments(Shared<SortEquipmentController> inSortController) : AbstractArguments(inSortController) { }
    };

    void UpdateSort(const SortPopupResetArguments& inResetArgs) override;

private:
    void connectToggles() override;
};

}
