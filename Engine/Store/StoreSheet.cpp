/*
 * Shows the payment sheet and waits for one tap. Ask() clones the view, fills in the product and
 * turns the index of the first button tapped into a Choice.
 */
#include "Engine/Store/StoreSheet.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Finally.h"
#include "Engine/Device/Platform.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Engine {

VIEW(StoreSheet, m_productText, m_priceText, m_payButton, m_payLaterButton, m_cancelButton)

Task<StoreSheet::Choice> StoreSheet::Ask(StoreProduct::Metadata inProduct, CancellationToken inToken)
{
    GameObject* const view = Resources::Load<GameObject>("Store/StoreSheet");
    if (!view)
        throw std::logic_error("The program has no view for the store's sheet");
    const Ref<GameObject> object = &Clone(*view);
    object->KeepAcrossScenes();
    // Takes the sheet away on a tap, a cancellation or a failure alike.
    const Finally remove([object] {
        if (object)
            Destroy(object.Get());
    });

    const StoreSheet& sheet = *object->GetComponent<StoreSheet>();
    sheet.m_productText->SetText(inProduct.title);
    sheet.m_priceText->SetText(inProduct.localizedPriceText);
    // Hidden, but still in the list below, so that Cancel keeps index 2.
    sheet.m_payLaterButton->GetGameObject().SetActive(CurrentPlatform() == Platform::Android);
    std::vector<Task<>> taps; // in the order of Choice
    for (const Ref<Button>& button : {sheet.m_payButton, sheet.m_payLaterButton, sheet.m_cancelButton})
        taps.push_back(button->Clicked().Next(inToken));
    // Index 0 is Pay, 1 PayLater, 2 Cancel: the button list and the enum must change together.
    co_return Choice(co_await WhenAny(std::move(taps)));
}

}
