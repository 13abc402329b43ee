#pragma once

#include "Scripts/Common/Purchase/Goods/PurchaseResultPopupArguments.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class BeforeAfterAmount;

// What a purchase of goods has brought: their picture, or how a limit has grown.
class PurchaseResultPopup final : public AbstractPopupWith<PurchaseResultPopupArguments> {
    COMPONENT(PurchaseResultPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<PurchaseResultPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_titleText, m_descriptionText;
    Ref<Image> m_iconImage;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;
};

}
