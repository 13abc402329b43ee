#pragma once

#include "Scripts/Earlier/EventTop/AbstractTegataQuestTop.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The top of the search with key and lantern, on the earlier quest top.
class EdoQuestTop final : public AbstractTegataQuestTop {
    COMPONENT(EdoQuestTop, AbstractTegataQuestTop)
public:
    void Initialize(const Host& inHost) override;

private:
    std::string orientationLink() const override;
    void updateItemAmount();

    Ref<Button> m_openCommonPurchaseButton;
    Ref<Text> m_keyItemNumText, m_recoveryItemNumText;
};

}
