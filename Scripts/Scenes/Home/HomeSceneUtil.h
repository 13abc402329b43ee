#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Scenes/Home/HomeSceneArguments.h"

namespace Engine {
class Canvas;
}

namespace Morvek {

struct HomeStartUpApi;

// What one visit of home knows, and the rules that its parts share. It stays readable until the next visit.
class HomeSceneUtil {
public:
    static constexpr int CANVAS_SORTING_ORDER_INITIAL_NUM = 11;

    static void Initialize(Maybe<Morvek::HomeStartUpApi> inStartUp, Morvek::HomeIndexApi inIndex,
                           Shared<HomeSceneArguments> inArguments);
    static const Maybe<Morvek::HomeStartUpApi>& HomeStartUpApi(); // none when this visit didn't ask for it
    static const Morvek::HomeIndexApi& HomeIndexApi();
    static const Shared<HomeSceneArguments>& Arguments();

    // The player comes from the title or from an upright mode, where much may have happened.
    static bool NeedStartUp();
    static MorvekScene FindMainTutorialOfOtherScene(); // None when the next step, if any, begins at home

    static bool IsFree(); // nothing lies over it, keeps touches off or leads away

    // For what home can do without: a failure is reported, and reads as false. A cancellation comes out.
    static Task<bool> Attempt(Task<> inTask);

    // ---- Canvases above the screen: the one registered last is on top.
    static void RegisterCanvasOrder(Canvas& ioCanvas);
    static void UnregisterCanvasOrder(Canvas& ioCanvas);
    static void ResetCanvasOrder();
    static void SetEnabledRegisteredCanvas(bool inIsEnabled);

    // ---- The secretary.
    static bool SecretaryIsMoreThanMediumDamaged();
    static bool HasAnniversaryVoice(); // for the game's own anniversary, while that is celebrated
    static bool CanPlayServiceAnniversaryVoice();
    static bool ExistUserAnniversaryVoice();
    static bool CanPlayUserAnniversaryVoice();
    static std::string GetSecretaryUserAnniversaryVoice(); // only when it exists

    // ---- Banners. The two tasks are done when their popup has closed.
    static bool HasServiceAnnounceMiniBanner();
    static bool IsDisplayServiceAnnounceMiniBannerTab();
    static Task<> CreateEventReserveBanner(Morvek::HomeIndexApi::REventReserve inEntry, bool inIsLaunchFromMiniBanner,
                                           CancellationToken inToken);
    static Task<> CreateEventSerialCodeBanner(Morvek::HomeIndexApi::REventSerialCode inEntry,
                                              CancellationToken inToken);

    // ---- Which login steps this visit has.
    static bool HasMainTutorial();
    static bool HasEventSpecialCleared();
    static bool HasRecollectionPopup();
    static bool HasEventRewardSword();
    static bool HasParallelPastMission();
    static bool HasWelcomeBack();
    static bool IsPlayableUserAnniversary();
    static bool HasLinkageCampaign();
    static bool HasCampaignWithOtherCompanies();
    static bool HasNewsBanner();
    static bool HasParallelPastMissionResume();
    static bool HasLoginGuideTutorial();
    static bool HasUserLevelUpPopup();
    static bool HasLoginInfoFox();
    static bool HasEventOpening();
    static bool HasParallelPastGuideTutorial();
    static const Morvek::HomeIndexApi::REvent::RInfo* GetRaidFoxInfo();
    static bool HasStory();
};

}
