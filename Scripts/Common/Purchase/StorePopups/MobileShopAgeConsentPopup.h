/*
 * Declares a yes-or-no popup whose arguments carry one age band, from which both of its texts are
 * worked out.
 */
#pragma once

#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Engine {
// A forward declaration is enough for the Ref below; the .cpp includes the full type.
class Text;
}

namespace Morvek {

struct MobileShopAgeConsentPopupArguments final : AbstractPopupArguments {
    explicit MobileShopAgeConsentPopupArguments(MobileShopData::Age inAge) : Age(inAge) { }

    // The field has the same name as its type, so the type is written with its scope.
    MobileShopData::Age Age;
};

// Tells a minor what is left of this month's cap, and asks whether a guardian agrees.
class MobileShopAgeConsentPopup final
    : public AnsweringPopup<bool, AbstractPopupWith<MobileShopAgeConsentPopupArguments>> {
    COMPONENT(MobileShopAgeConsentPopup, AbstractPopup)
public:
    using Arguments = MobileShopAgeConsentPopupArguments;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Button> m_noButton, m_yesButton;
    Ref<Text> m_consentText, m_remainText;
};

}
