#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class MorvekCommonButton;

struct UseBillPopupArguments {
    int ItemId = 0;
    int Index = 0; // passed back on use
    Ref<Sprite> ItemSprite;
    std::string Name;
    std::function<void(int)> OnUseBillCallback;
    std::function<void()> BuyCallback;
};

// An item with one button that uses it, or buys it when there is none. View: UI/ItemPanels/UseBillPopupContent.
class UseBillPopupContent final : public Component {
    COMPONENT(UseBillPopupContent, Component)
public:
    void Initialize(UseBillPopupArguments inArguments); // the button uses
    void ChangeButtonToUseOrBill(int inOwnedCount);
    void ResetUseToggle(); // the button buys, and keeps its colour
    void SetAmount(const std::string& inText);

private:
    void setAction(bool inIsBuying);

    Ref<MorvekCommonButton> m_actionButton;
    Ref<Text> m_buttonText;
    MorvekColorCommonButtonEnum m_billButtonColorType = MorvekColorCommonButtonEnum::Type2;
    Ref<Image> m_itemImg;
    Ref<Text> m_amountText;
    UseBillPopupArguments m_useBillPopupArguments;
    std::optional<MorvekColorCommonButtonEnum> m_useButtonColorType; // the view's
    Subscription m_action;
};

}
