/*
 * Declares a popup that offers the way to the shop, and the arguments it needs. The caller fills
 * the arguments and gives them to Open, which creates the popup, and they come back in
 * onInitialize.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/System/Arguments/ShopCategoryType.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekShopButton;

struct GoToShopPopupArguments final : AbstractPopupArguments {
    // The types need their namespace here, because two fields of this struct have the same names
    // as their types and hide them.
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

// Something is lacking that the shop sells: says so, and has a button that leads there.
class GoToShopPopup final : public AbstractPopupWith<GoToShopPopupArguments> {
    COMPONENT(GoToShopPopup, AbstractPopup)
public:
    static Task<> Open(Shared<GoToShopPopupArguments> inArguments, CancellationToken inToken); // done when it is there

private:
    Task<> onInitialize(Shared<GoToShopPopupArguments> inArguments, CancellationToken inToken) override;

    // Named in the VIEW list of the source file. onInitialize uses them at once, so they must be
    // set before it runs.
    Ref<Text> m_titleText, m_mainText;
    Ref<MorvekShopButton> m_shopButton;
};

}
