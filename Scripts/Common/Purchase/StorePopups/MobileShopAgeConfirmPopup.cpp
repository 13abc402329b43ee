/*
 * Ties three buttons to the three age bands, so that a tap closes the popup with its band as the
 * answer.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopAgeConfirmPopup.h"

#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(MobileShopAgeConfirmPopup, m_under16Button, m_16and17Button, m_over18Button)

void MobileShopAgeConfirmPopup::onAwake()
{
    using enum MobileShopData::Age;
    answer(m_under16Button, [this] { closeWith(Under16); });
    answer(m_16and17Button, [this] { closeWith(Over16Under17); });
    answer(m_over18Button, [this] { closeWith(Over18); });
}

}
