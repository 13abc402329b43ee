#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"

namespace Engine {
class Button;
}

namespace Morvek {

class WalkPopupView;

// Tells who has drawn the map, and leads to their pages.
class WalkAttributionPopup final : public AbstractWalkServicePopup {
    COMPONENT(WalkAttributionPopup, AbstractWalkServicePopup)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;

private:
    Ref<WalkPopupView> m_popupView;
    Ref<Button> m_mapboxButton;
    Ref<Button> m_openStreetMapButton;
    Ref<Button> m_improveMapButton;
};

}
