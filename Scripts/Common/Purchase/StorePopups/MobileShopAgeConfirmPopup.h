#pragma once

#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Morvek {

// Asks how old the player is. Its close button leaves it without an answer.
class MobileShopAgeConfirmPopup final : public AnsweringPopup<MobileShopData::Age> {
    COMPONENT(MobileShopAgeConfirmPopup, AbstractPopup)
private:
    void onAwake() override;

    Ref<Button> m_under16Button, m_16and17Button, m_over18Button;
};

}
