/*
 * Runs the walk from its start to its end: it registers the services, finds the player, asks the
 * server for the day, builds the map and then shows the day's messages one after another. The
 * order matters, since the services find each other through the locator and the map is built from
 * the data that SendIndex stores. At midnight a flag is set in the data, and the date change
 * reported by the top UI later leads to refresh, which asks the server again and repeats the
 * messages. Leaving disposes the services, first those that finish at once and then those that
 * have to be awaited. A scene destroyed without being left does the first part alone.
 */
#include "Scripts/Scenes/Walk/WalkScene.h"

#include "Engine/Data/Json.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Common/WalkPopupManager.h"
#include "Scripts/Scenes/Walk/Location/CompassInDeviceServiceHandler.h"
#include "Scripts/Scenes/Walk/Location/DisableScope.h"
#include "Scripts/Scenes/Walk/Location/FixedCycleLocationLogger.h"
#include "Scripts/Scenes/Walk/Location/LocationMonitor.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"
#include "Scripts/Scenes/Walk/Map/MapObjects.h"
#include "Scripts/Scenes/Walk/Map/MapUI.h"
#include "Scripts/Scenes/Walk/Sound/WalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/TimeSlot.h"
#include "Scripts/Scenes/Walk/TopUI/TopUI.h"
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorial.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxAccess.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsChecker.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Scheduler/EventScheduler.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW(WalkScene, m_mapObjectsPrefab, m_mapRoot, m_mapUI, m_topUI, m_mapController, m_pinController, m_walkTutorial)

Task<> WalkScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    // Made before the services are registered, because it is the first of them.
    m_walkSceneModel = Make<WalkSceneModel>(Ref<Component>(this), m_serviceLocator);
    buildServiceLocator();
    // Without a location there is nothing to build. The model stays, so that MorvekSceneExit still
    // disposes the services registered so far.
    if (!co_await preInitialize(token)) {
        MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(MorvekScene::Home, false);
        co_return;
    }
    GetGameObject().AddComponent<MapboxDailyStatsChecker>();
    // Fills the model's data, from which buildMapObjects takes its map data.
    const WalkIndexApi response = co_await m_walkSceneModel->SendIndex(token);
    co_await buildMapObjects(token);
    co_await initialize(token);
    co_await bundleLoad(token);
    // The screen opens when map, services and loaded bundles are ready, and the messages come
    // after that.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);

    // The monitor rests until this coroutine ends, so throughout the warning and all of
    // startProcess.
    const DisableScope quiet(m_serviceLocator->Get<ILocationMonitor>());
    co_await m_walkSceneModel->Popups().OpenWarningPopup(token);
    co_await startProcess(response, token);
}

// In the order in which they are disposed.
void WalkScene::buildServiceLocator()
{
    // Being first, the model cancels its own requests before the other services are disposed.
    m_serviceLocator->Register<IWalkModel>(*m_walkSceneModel);
    m_serviceLocator->Register<ILocationHandler>(*LocationHandlerFactory::Create());
    m_serviceLocator->Register<ICompassHandler>(*CompassFactory::Create());
    m_serviceLocator->Register<IPopupManager>(*Make<WalkPopupManager>());
    m_serviceLocator->Register<IMapController>(*m_mapController);
    m_serviceLocator->Register<ITopUI>(*m_topUI);
    m_serviceLocator->Register<IWalkTutorial>(*m_walkTutorial);
    // A scene may come without pins. Whoever needs this service has to reckon with its absence.
    if (m_pinController)
        m_serviceLocator->Register<IPinController>(*m_pinController);
    m_serviceLocator->Register<IEventScheduler>(*GetComponent<EventScheduler>());
    m_serviceLocator->Register<IFixedCycleLocationLogger>(*Make<FixedCycleLocationLogger>());
    m_serviceLocator->Register<ILocationMonitor>(*Make<LocationMonitor>(m_serviceLocator));
    m_serviceLocator->Register<IWalkSoundPlayer>(*Make<WalkSoundPlayer>());
}

// False when the walk can't know where the player is, and he has given up.
Task<bool> WalkScene::preInitialize(CancellationToken inToken)
{
    // Nothing of the map exists yet. These steps may use the services, but not the map objects or
    // the data of the day.
    co_await m_serviceLocator->Get<IWalkSoundPlayer>().Initialize(m_serviceLocator, inToken);
    co_return co_await m_walkSceneModel->InitLocationHandler(inToken);
}

Task<> WalkScene::buildMapObjects(CancellationToken inToken)
{
    // A share of its own: a later index reply replaces the object in the data, while this one is
    // still needed after the co_await below.
    const Shared<const MapData> mapData = m_walkSceneModel->Data().MapData();
    // WalkMap throws in awake without a configuration, so it is set before the map objects are
    // cloned.
    MapboxAccess::SetConfiguration(
        Json::Write(MapboxConfiguration {
            .AccessToken = mapData->AccessToken, .MemoryCacheSize = 500, .FileCacheSize = 15000, .DefaultTimeout = 30}),
        inToken);
    m_mapObjects = Clone(*m_mapObjectsPrefab, m_mapRoot.Get()).GetComponent<MapObjects>();
    co_await m_mapUI->Initialize(m_serviceLocator, m_mapObjects, inToken);
    m_mapController->PreInitialize(*m_mapObjects, *mapData, *m_mapUI);
}

Task<> WalkScene::initialize(CancellationToken inToken)
{
    const TimeSlotType timeSlot = TimeSlot::GetCurrTimeSlot();
    // MorvekSceneExit turns this off again for the scenes that follow.
    DeviceData::SetMultiTouchEnable(true);
    m_serviceLocator->Get<ICompassHandler>().Initialize(m_serviceLocator, inToken);
    // PreInitialize has run in buildMapObjects and has given the controller its map objects.
    m_mapController->Initialize(m_serviceLocator, timeSlot);
    co_await m_topUI->Initialize(m_serviceLocator, inToken);
    if (m_pinController)
        m_pinController->Initialize(m_serviceLocator);
    m_serviceLocator->Get<IFixedCycleLocationLogger>().Initialize(m_serviceLocator, inToken);
    m_serviceLocator->Get<ILocationMonitor>().Initialize();
    initDateChangeEvent();
}

Task<> WalkScene::startProcess(WalkIndexApi inResponse, CancellationToken inToken)
{
    // Keeps the model alive across the waits below, even when the scene drops its own share
    // meanwhile.
    const Shared<WalkSceneModel> model = m_walkSceneModel;
    // Each step is awaited before the next, so that no two tutorials or popups lie on top of each
    // other. A guide that isn't in the data is passed over by PlayTutorial.
    co_await model->PlayTutorial(GuideNo::WALK, inToken);
    if (inResponse.look_back)
        co_await lookBack(*inResponse.look_back, inToken);
    if (inResponse.is_reset_pin)
        co_await model->Popups().OpenPinResetPopup(inResponse.is_reset_sparrow, inResponse.is_reset_used_sparrow_count,
                                                   inToken);
    if (inResponse.is_reset_weekly_mission)
        co_await model->Popups().OpenWeeklyMissionResetPopup(inToken);
    co_await model->PlayTutorial(GuideNo::WALK_EGG_HATCHABLE, inToken);
    co_await model->PlayTutorial(GuideNo::WALK_EGG_SPENT, inToken);
    // Needs both the day's first login and the player's own setting, so a refresh on the same day
    // doesn't bring the missions back.
    if (inResponse.is_today_first_login && WalkSceneModel::IsLoginMissionOpen())
        co_await model->Popups().OpenMissionPopup(inToken);
}

Task<> WalkScene::lookBack(ControllerWalkLookBack::RLookBack inReport, CancellationToken inToken)
{
    // Both scopes last until the popup is closed, and undo themselves as well when the wait is
    // cancelled.
    const BgmVolumeChangeScope quiet(WalkConstants::BGM_LOWER_VOLUME, inToken);
    const auto hidden = Hidden(m_topUI->Secretary());
    co_await m_walkSceneModel->Popups().OpenLookBackPopup(std::move(inReport), inToken);
}

void WalkScene::initDateChangeEvent()
{
    // Nobody waits for the refresh. The token ends it together with the scene.
    answer(m_topUI->DateChangeObservable(), [this] { refresh(DestroyToken()).Forget(); });
    registerDateChangeSchedule();
}

// Midnight alone changes nothing on the screen: the next touch that depends on the day brings the new one.
void WalkScene::registerDateChangeSchedule()
{
    using namespace std::chrono;
    // At 23:10 on the 4th this is 00:00 on the 5th. At exactly 00:00 on the 5th it is already the
    // 6th, so an event that registers the next one on the stroke doesn't fire again at once.
    const DateTime midnight = floor<days>(ApptimeManager::Instance()->Now()) + days(1);
    // The scheduler may call after the scene has gone, hence the Ref that is tested first.
    m_serviceLocator->Get<IEventScheduler>().Create(midnight, [self = Ref(this)] {
        if (!self)
            return;
        self->m_walkSceneModel->Data().DateChangeEventOccurred();
        // One event covers one midnight, so each of them orders the next.
        self->registerDateChangeSchedule();
    });
}

Task<> WalkScene::refresh(CancellationToken inToken)
{
    const DisableScope quiet(m_serviceLocator->Get<ILocationMonitor>());
    const WalkIndexApi response = co_await m_walkSceneModel->SendIndex(inToken);
    // Not before the reply is in: when the request throws, the day still counts as changed.
    m_walkSceneModel->Data().ResetDateChangeEvent();
    co_await m_topUI->RefreshSparrow(inToken);
    co_await startProcess(response, inToken);
}

Task<> WalkScene::MorvekSceneExit(CancellationToken inToken)
{
    DeviceData::SetMultiTouchEnable(false);
    if (!m_walkSceneModel)
        co_return; // it never started
    // The services below are awaited, and the model has to last until they are done even if
    // onDestroy drops the member.
    const Shared<WalkSceneModel> model = m_walkSceneModel;
    disposeServices();
    co_await model->SendServiceLocatorAsync<IAsyncDisposable>(
        [](IAsyncDisposable& service) { return service.DisposeAsync(); });
    // Tells onDestroy that the services have been disposed, so that it doesn't do it a second
    // time.
    m_walkSceneModel = {};
}

void WalkScene::disposeServices()
{
    // The model is one of these services, so its requests and popups are cancelled here too.
    m_walkSceneModel->SendServiceLocator<IDisposable>([](IDisposable& service) { service.Dispose(); });
}

void WalkScene::onDestroy()
{
    // Still set when the scene is destroyed without MorvekSceneExit having finished. Nothing can
    // be awaited here, so the asynchronous disposal is left out.
    if (m_walkSceneModel)
        disposeServices();
    m_walkSceneModel = {};
    // The model holds the locator and is itself registered there. Emptying the locator lets go of
    // the services.
    m_serviceLocator->Clear();
}

}
