#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Store/Store.h"

namespace Engine {

class Button;
class Text;

// Where the simulated store asks for payment, above all that the game draws. Its view is the resource
// "Store/StoreSheet".
class StoreSheet final : public Component {
    COMPONENT(StoreSheet, Component)
public:
    enum class Choice { Pay, PayLater, Cancel };

    static Task<Choice> Ask(StoreProduct::Metadata inProduct, CancellationToken inToken);

private:
    Ref<Text> m_productText, m_priceText;
    Ref<Button> m_payButton, m_payLaterButton, m_cancelButton;
};

}
