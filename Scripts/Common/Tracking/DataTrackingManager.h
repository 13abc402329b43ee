#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Common/Tracking/IDataTrackerImpl.h"

namespace Morvek {

struct TrackEventNames {
    static constexpr const char* LOGIN = "af_login";
    static constexpr const char* DOWNLOAD_BUTTON = "jov_download_button";
    static constexpr const char* PURCHASE = "jov_purchase";
};
struct TrackEventParams {
    static constexpr const char* CONTENT = "af_content";
};

// What the game tells the attribution service, and whether it may: only with the player's consent, from real servers,
// and while the device's owner lets advertisers follow. Until then everything told here is forgotten.
class DataTrackingManager final : public SingletonMonoBehaviour<DataTrackingManager> {
    COMPONENT(DataTrackingManager, Component)
public:
    static constexpr int AD_RESTRICT_FLAG_CHECK_TIMES = 3;
    static constexpr double AD_RESTRICT_FLAG_CHECK_INTERVAL = 30;

    // Calls back when it is decided, whichever way.
    static void InitializeAndStartTracking(std::function<void()> inOnComplete = {});
    static void DisableTrackingIfDev(bool inIsDev) { SetDevTrackingEnabled(!inIsDev); }
    static bool DevTrackingEnabled(); // false until the server has said that it is a real one
    static void SetDevTrackingEnabled(bool inIsEnabled);

    static void InitializeUser(const std::string& inUserId);
    static std::string GetUserTrackingId();
    static void TrackSimpleEvent(const std::string& inName, const std::vector<EventParam>& inParams = {});
    static void TrackOneTimeEvent(const std::string& inName, const std::vector<EventParam>& inParams = {});
    static void ToggleTracking(bool inIsEnabled);

protected:
    void update() override;

private:
    static const Shared<IDataTrackerImpl>& tracker();

    void onApplicationPause(bool inIsPaused);
    Task<> initializeAndStartTracking(std::function<void()> inOnComplete);
    Task<> checkRestriction(CancellationToken inToken);
    Task<bool> decideByRestriction(CancellationToken inToken);

    Shared<IDataTrackerImpl> m_dataTracker = EmptyDataTracker::Instance();
    bool m_isTrackingInitialized = false;
    bool m_isPaused = false;
    CancellationSource m_restrictionFlagCheckTokenSource;
};

}
