#pragma once

#include "Scripts/Common/Sorting/Popups/AbstractSortPopup.h"
#include "Scripts/Common/Sorting/SwordCardSortPopupModel.h"

namespace Morvek {

// For lists of sword cards, which have no controller: the opener passes its setting, waits until the popup has closed
// and reads the Result. PopupInfoConstants::Sort::SWORD_CARD and EXCHANGE_SWORD.
class SwordCardSortPopup final : public AbstractSortPopup {
    COMPONENT(SwordCardSortPopup, AbstractSortPopup)
public:
    struct Arguments final : AbstractArguments {
        explicit Arguments(const SwordCardSortSetting& inInitSortSetting)
            : AbstractArguments(Make<SwordCardSortPopupModel>(inInitSortSetting)), InitSortSetting(inInitSortSetting)
        {
        }

        const SwordCardSortSetting InitSortSetting;
    };

    std::optional<SwordCardSortSetting> Result; // none unless it was confirmed

private:
    void connectToggles() override { connectSwordFilters(); }
    void onConfirm() override;
};

}
