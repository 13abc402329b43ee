#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/Scenes/Walk/IWalkData.h"
#include "Scripts/Scenes/Walk/Location/LocationStatus.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The walk's data have been replaced. Nothing is there before the first "/walk" reply.
struct WalkDataUpdate {
    const IWalkData* Data = nullptr;
    int Number = 0;
    bool operator==(const WalkDataUpdate&) const = default;
};

// The one through which the walk talks with the server. Each reply is in the data before the caller gets it.
class IWalkModel {
public:
    virtual ~IWalkModel() = default;

    virtual IWalkData& Data() = 0;
    virtual const ObservableValue<WalkDataUpdate>& DataUpdateObservable() const = 0;

    virtual Task<WalkIndexApi> SendIndex(CancellationToken inToken) = 0;
    virtual Task<WalkMissionApi> SendMission(CancellationToken inToken) = 0;
    virtual Task<WalkSecretaryApi> SendSecretary(CancellationToken inToken) = 0;
    virtual Task<AbstractWalkPinApi> SendPin(LatLng inLatLng, int inItemId, bool inIsSparrow,
                                             CancellationToken inToken) = 0;
    virtual Task<WalkHatchApi> SendHatch(CancellationToken inToken) = 0;
    virtual Task<WalkRehatchableAPI> SendRehatchable(int inItemId, CancellationToken inToken) = 0;

    // Asks whether to try again; with yes the phone's settings open, where they are the reason.
    virtual Task<bool> OpenAuthorizationPopup(LocationStatus inStatus, CancellationToken inToken) = 0;
    // Turns the screen and leaves the walk.
    virtual void LoadScene(MorvekScene inScene, Shared<SceneArguments> inArguments = {}) = 0;
    // Done at once when the server has not offered that guide.
    virtual Task<> PlayTutorial(int inGuideNo, CancellationToken inToken) = 0;
};

}
