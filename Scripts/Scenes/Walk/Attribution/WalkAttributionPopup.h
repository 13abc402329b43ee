/*
 * Joins the animated walk popup to the IWalkServicePopup interface, so that it can be set up and
 * opened through that.
 */
#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Button;
}

namespace Morvek {

class WalkPopupView;

// Tells who has drawn the map, and leads to their pages.
class WalkAttributionPopup final : public AbstractWalkAnimatorPopup, public IWalkServicePopup {
    COMPONENT(WalkAttributionPopup, AbstractWalkAnimatorPopup)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    // Makes the inherited open reachable through the interface; Initialize should come first, as
    // it connects the buttons.
    Task<> Open(CancellationToken inToken) override { return open(inToken); }

private:
    Ref<WalkPopupView> m_popupView;
    Ref<Button> m_mapboxButton;
    Ref<Button> m_openStreetMapButton;
    Ref<Button> m_improveMapButton;
};

}
