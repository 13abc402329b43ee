#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"
#include "Scripts/Common/Purchase/ShopCategoryType.h"

namespace Morvek {

struct GoToShopPopupArguments final : AbstractPopupArguments {
    GoToShopPopupArguments(std::string inTitleText, std::string inMainText, Morvek::ShopCategoryType inCategory,
                           Morvek::NormalShopCategoryType inNormalCategory)
        : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)), ShopCategoryType(inCategory),
          NormalShopCategoryType(inNormalCategory)
    {
    }
    std::string TitleText;
    std::string MainText;
    Morvek::ShopCategoryType ShopCategoryType;
    Morvek::NormalShopCategoryType NormalShopCategoryType;
};

// Something is lacking that the shop sells. There is no shop yet to lead to: the common dialog tells it.
class GoToShopPopup {
public:
    static Task<> Open(Shared<GoToShopPopupArguments> inArguments, CancellationToken inToken); // done when it is there
};

}
