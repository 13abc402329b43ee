#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Location/LocationStatus.h"

namespace Morvek {

// The popups with which a walk begins.
class WalkScenePopupModel final : public Counted {
public:
    explicit WalkScenePopupModel(Shared<IServiceLocator> inServiceLocator) : m_serviceLocator(inServiceLocator) { }
    void Dispose() { m_tokenSource.Cancel(); }

    // True when the player wants to try again. It may open while the screen is still covered.
    Task<bool> OpenAuthorizationPopup(LocationStatus inStatus, CancellationToken inToken);
    Task<> OpenWarningPopup(CancellationToken inToken);
    Task<> OpenPinResetPopup(bool inIsResetSparrow, bool inIsResetUsedSparrowCount, CancellationToken inToken);
    Task<> OpenWeeklyMissionResetPopup(CancellationToken inToken);
    // Done as soon as it is open.
    Task<> OpenMissionPopup(CancellationToken inToken);
    Task<> OpenLookBackPopup(ControllerWalkLookBack::RLookBack inReport, CancellationToken inToken);

private:
    Task<> openResetPopup(std::string inTitle, std::string inMessage, CancellationToken inToken);

    Shared<IServiceLocator> m_serviceLocator;
    CancellationSource m_tokenSource;
};

}
