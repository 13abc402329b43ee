#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Common/WalkItemUsePopup.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Pins/PinConfirmResult.h"

namespace Morvek {

// What holds for pins before the server is asked, and the popups on their way.
class PinControllerModel final : public Counted, public IDisposable {
public:
    explicit PinControllerModel(Shared<IServiceLocator> inServiceLocator) : m_serviceLocator(inServiceLocator) { }
    void Dispose() override { m_tokenSource.Cancel(); }

    bool HasFreePin() const { return data().PinData()->RestFreePinActionCount > 0; }
    bool IsFirstPin() const { return data().LocationData()->IsEmpty(); }
    bool IsWithinDistance(LatLng inLocation) const; // of the newest pin: the sparrow alone may place one there
    bool CanPinAction(LatLng inLocation) const;
    // It carries no pin before the player has placed the day's first.
    static bool IsSparrowAvailable(const IWalkData& inData);

    Task<AbstractWalkPinApi> SendPin(LatLng inLocation, bool inUseItem, bool inIsSparrow, CancellationToken inToken);

    // Each is done when the popup has closed.
    Task<WalkItemUsePopup::Result> OpenSecretaryPinPopup(CancellationToken inToken);
    Task<PinConfirmResult> OpenPinConfirmPopup(LatLng inLocation, CancellationToken inToken);
    Task<> OpenFailedDistancePopup(CancellationToken inToken);
    Task<> OpenIncorrectLocationPopup(CancellationToken inToken);
    Task<> OpenRewardPopup(AbstractWalkPinApi inResponse, CancellationToken inToken);
    Task<> OpenChallengeMissionPopup(AbstractWalkPinApi inResponse, CancellationToken inToken);
    Task<> OpenWeeklyMissionPopup(AbstractWalkPinApi inResponse, CancellationToken inToken);
    Task<> OpenTitleGetPopup(int inTitleId, CancellationToken inToken);
    Task<> OpenStampGetPopup(std::vector<int> inTitleIdList, CancellationToken inToken);

private:
    const IWalkData& data() const { return m_serviceLocator->Get<IWalkModel>().Data(); }
    Task<> openMessage(std::string inTitle, std::string inText, CancellationToken inToken);

    Shared<IServiceLocator> m_serviceLocator;
    CancellationSource m_tokenSource;
};

}
