#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Pins/IPinController.h"
#include "Scripts/Scenes/Walk/Pins/PinControllerModel.h"

namespace Morvek {

class PinActionController;

// The road of one pin: may it be placed here, and how? What does the server say? Then it arrives on the map, and each
// thing that it has brought is shown.
class PinController final : public Component, public IPinController {
    COMPONENT(PinController, Component)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    Task<PlacePinResult> PlacePin(CancellationToken inToken) override;

protected:
    void onDestroy() override;

private:
    Task<PlacePinResult> place(LatLng inLocation, CancellationToken inToken);
    Task<PinConfirmResult> checkPinConfirm(LatLng inLocation, CancellationToken inToken);
    Task<PlacePinResult> checkResponse(PinResult inResult, CancellationToken inToken);
    Task<> playRewardEffect(AbstractWalkPinApi inResponse, CancellationToken inToken);

    Ref<PinActionController> m_pinActionController;
    Shared<IServiceLocator> m_serviceLocator;
    Shared<PinControllerModel> m_pinControllerModel;
};

}
