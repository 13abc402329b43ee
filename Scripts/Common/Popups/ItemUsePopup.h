#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"
#include "Scripts/Common/Widgets/Items/BeforeAfterAmountData.h"

namespace Morvek {

// Asks whether an item shall be used, and tells how many are left then. It has no window of its own yet: the common
// dialog asks.
class ItemUsePopup {
public:
    struct Argumets final : AbstractPopupArguments {
        Argumets(std::string inTitleText, std::string inMainText, BeforeAfterAmountData inItemAmountData)
            : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)),
              ItemAmountData(std::move(inItemAmountData))
        {
        }
        std::string TitleText;
        std::string MainText;
        BeforeAfterAmountData ItemAmountData;
    };

    static Task<bool> Ask(Shared<Argumets> inArguments, CancellationToken inToken); // true when the player agreed
};

}
