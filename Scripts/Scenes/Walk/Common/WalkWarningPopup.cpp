/*
 * Shows one of two warnings in the same view: Open picks the text and the logo for the type, then
 * hands over to the base class. Initialize gives the close button its answer, so it comes before
 * Open.
 */
#include "Scripts/Scenes/Walk/Common/WalkWarningPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(WalkWarningPopup, m_closeButton, m_messageText, m_mapboxLogoGO)

void WalkWarningPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    // The lambda holds its own reference to the locator, as the click comes after Initialize has
    // returned.
    answer(m_closeButton, [this, inServiceLocator] {
        close();
        inServiceLocator->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::CancelOrClose);
    });
}

Task<> WalkWarningPopup::Open(WarningType inType, CancellationToken inToken)
{
    const bool isNoEntry = inType == WarningType::NoEntry;
    m_messageText->SetText(isNoEntry ? Terms::WARNING_POPUP_NO_ENTRY : Terms::WARNING_POPUP_OVER_SPEED);
    m_mapboxLogoGO->SetActive(isNoEntry);
    return open(inToken);
}

}
