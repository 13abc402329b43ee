#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SortPresentController.h"

namespace Morvek {

// For the gift box: sword types, kinds of items and the order. PopupInfoConstants::Sort::RECEIVE_BOX.
class ReceiveBoxSortPopup final : public AbstractSortPopup {
    COMPONENT(ReceiveBoxSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        explicit Arguments(Shared<SortPresentController> inSortController) : AbstractArguments(inSortController) { }
    };

private:
    void connectToggles() override;
};

}
