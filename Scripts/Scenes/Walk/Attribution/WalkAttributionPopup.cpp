/*
 * Wires up the map credits popup: closing it plays a sound, and three buttons each open a web page
 * outside the game. All of it is subscribed in Initialize, which has to run before the buttons do
 * anything.
 */
#include "Scripts/Scenes/Walk/Attribution/WalkAttributionPopup.h"

#include "Engine/Device/Launcher.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/Scenes/Walk/Common/WalkPopupView.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"

namespace Morvek {

VIEW(WalkAttributionPopup, m_popupView, m_mapboxButton, m_openStreetMapButton, m_improveMapButton)

namespace {

// Pages of the game's own site, on which the maps' maker has his say.
constexpr const char* URL_MAP_BOX = "maps/about";
constexpr const char* URL_OPEN_STREET_MAP = "maps/terms";
constexpr const char* URL_IMPROVE_MAP = "maps/improve";

}

void WalkAttributionPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    // The handler holds the shared locator, because the click comes long after Initialize has
    // returned.
    answer(m_popupView->CloseObservable(), [this, inServiceLocator] {
        close();
        inServiceLocator->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::CancelOrClose);
    });
    // A further button needs just one more pair. page is captured by value and points to a string
    // literal, so it stays valid for later clicks.
    for (const auto& [button, page] :
         {std::pair(m_mapboxButton, URL_MAP_BOX), std::pair(m_openStreetMapButton, URL_OPEN_STREET_MAP),
          std::pair(m_improveMapButton, URL_IMPROVE_MAP)})
        answer(button, [page] { Launcher::Open(WebViewUtils::CreatePageAddress(page)); });
}

}
