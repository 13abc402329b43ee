/*
 * Lets a button decide who walks, then loads the walk with panels that survive the change of
 * scenes. The choice travels as a maker in LocationHandlerFactory; when the maker runs, the new
 * walker is also kept in s_walker, where the panels find it. The panels open when the walk becomes
 * the current scene, and from then on steer the walker and refresh the readings. When the walk is
 * left, they clear the maker and the walker and destroy themselves.
 */
#include "Scripts/Debug/Walk/WalkDebugScene.h"

#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Debug/Walk/DebugUI.h"
#include "Scripts/Debug/Walk/LocationLogLocationHandler.h"
#include "Scripts/Debug/Walk/LocationMoveAtoBHandler.h"
#include "Scripts/Debug/Walk/RouteLine.h"
#include "Scripts/Debug/Walk/YamanoteLineLocationHandler.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(WalkDebugScene, m_lineButton, m_loopButton, m_logButton, m_phoneButton, m_panelsPrefab)
VIEW(WalkDebugPanels, m_canvas, m_showHideButton, m_route)

namespace {

// Empty when the phone itself leads, and also until the factory has called the maker. It is static
// because the chooser and the panels belong to different scenes.
Static<Shared<ILocationHandler>> s_walker;

std::string newestLog()
{
    std::string newest;
    // With an error code, a missing folder gives an empty loop instead of an exception, and the
    // result is an empty name.
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(LocationLog::LocationLogUtil::LogFolderPath(), none))
        newest = std::max(newest, file.path().filename().string());
    return newest;
}

}

Task<> WalkDebugScene::MorvekSceneStart(Shared<SceneArguments>)
{
    answer(m_lineButton, [this] { walk([] { return Make<LocationMoveAtoBHandler>(); }); });
    answer(m_loopButton, [this] { walk([] { return Make<YamanoteLineLocationHandler>(); }); });
    // The newest file is looked up when the walker is made, not when the button is pressed.
    answer(m_logButton, [this] { walk([] { return Make<LocationLogLocationHandler>(newestLog()); }); });
    // An empty maker stands for the phone: walk() then leaves the factory as it is.
    answer(m_phoneButton, [this] { walk({}); });
    m_logButton->SetInteractable(!newestLog().empty());
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
}

void WalkDebugScene::walk(LocationHandlerFactory::Maker inMaker)
{
    if (inMaker) {
        // Both the factory's caller and s_walker get the same object, so the keys act on the very
        // walker that the map follows.
        LocationHandlerFactory::SetMaker([make = std::move(inMaker)] {
            *s_walker = make();
            return *s_walker;
        });
    }
    // The panels are made before the load and kept across it, so that they can notice the walk's
    // beginning and its end.
    Clone(*m_panelsPrefab).KeepAcrossScenes();
    MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(MorvekScene::Walk, true);
}

// Once the map's scene stands: a change of scenes takes along the lists that were made before it.
void WalkDebugPanels::open()
{
    m_canvas->SetActive(true);
    answer(m_showHideButton, [] { DebugUI::Instance()->ShowHide(); });
    DebugUI& panel = *DebugUI::Instance();
    panel.InitZoomLevelRange(MapController::ZOOM_LEVELS.front(), MapController::ZOOM_LEVELS.back(),
                             MapController::ZOOM_LEVELS, MapController::ZOOM_LEVEL_INIT);
    // The slot starts at 0 and is moved on before it is applied, so the first press shows the
    // second type. After the last type the remainder leads back to the first.
    answer(panel.ChangeTimezoneObservable(), [this] {
        m_timeSlot = (m_timeSlot + 1) % int(std::size(TimeSlot::TYPES));
        if (MapController* const map = Scenes::FindComponent<MapController>())
            map->ApplyStyle(TimeSlot::TYPES[size_t(m_timeSlot)]);
    });
    answer(panel.ViewAllPinsObservable(), &WalkDebugPanels::showAllPins);
    // A place from the dropdown changes the phone's position only while the panel is set to use a
    // dummy location.
    answer(panel.DropDownLocationChangedObservable(), [&panel](const LatLng& place) {
        if (panel.UseDummyLocation())
            Phone::Current().place = GeoPoint {place.Lat, place.Lng};
    });
}

void WalkDebugPanels::showAllPins()
{
    std::vector<LatLng> places;
    MapController* const map = Scenes::FindComponent<MapController>();
    for (const LocationPinData& pin : map ? map->PinList().LocationList() : std::vector<LocationPinData>())
        places.push_back(pin.LatLng);
    // Places exist only if a map was found, so this test also covers a null map.
    if (!places.empty())
        map->ViewAllPins(places);
}

// The distance is that from the newest pin.
void WalkDebugPanels::showReadings(MapController& ioMap)
{
    DebugUI& panel = *DebugUI::Instance();
    // Null while there are no pins, and the distance then reads 0.
    const LocationPinData* const newest = ioMap.PinList().Last();
    const double distance =
        newest ? GeoUtils::CalcDistance(newest->LatLng, ioMap.GetCurrentLocation(LocationType::Display)) : 0;
    panel.SetDistanceText(Format("旗まで {:.0f} m", distance));
    panel.SetDirectionText(Format("向き {:.0f}°", ioMap.MapCompassDirection()));
    panel.SetZoomLevelText(Format("倍率 {:.2f}", Scenes::FindComponent<WalkMap>()->Zoom()));
}

// Each second, so that the walk can be played back.
void WalkDebugPanels::record(const MapController& inMap)
{
    if (Time::Now() < m_nextRecord)
        return;
    // Counted from the present moment, not from the previous due time, so a long frame is not
    // followed by a burst of records.
    m_nextRecord = Time::Now() + 1;
    const DateTime now = ApptimeManager::Instance()->Now();
    // Made with the first record due, so a walk led by a simulated walker leaves no recorder and
    // no file.
    if (!m_recorder)
        m_recorder.emplace(LocationLog::LocationLogUtil::MakeLogFilePath(now));
    // A lost record is ignored: playback interpolates across the gap. Time::Now() of 12.5 is
    // stored as 125,000,000; its starting point doesn't matter, because playback sets its clock to
    // the first record's time.
    m_recorder->RecordLocation(inMap.GetCurrentLocation(LocationType::LocationHandlerRaw).ToVector2d(),
                               int64_t(Time::Now() * LocationLog::UNITS_A_SECOND));
}

void WalkDebugPanels::update()
{
    const bool isWalking = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Walk);
    // Comparing with the previous frame finds the moments of entering and leaving, so open() runs
    // once per walk and the clearing below once at its end.
    const bool hasWalked = std::exchange(m_hasWalked, isWalking);
    if (isWalking && !hasWalked)
        open();

    // The casts give null for the phone's empty walker and for the one that goes from A to B,
    // which has no keys.
    auto* const train = dynamic_cast<AbstractMovePointsLocationHandler*>(s_walker->Get());
    if (train)
        train->DebugControl();
    else if (auto* const recording = dynamic_cast<LocationLogLocationHandler*>(s_walker->Get()))
        recording->DebugControl();

    if (MapController* const map = Scenes::FindComponent<MapController>(); map && map->IsReady()) {
        showReadings(*map);
        // Walkers on a curve have a way to draw. Recording requires an empty s_walker, so
        // simulated walks are never recorded.
        if (train)
            m_route->Show(Shared<AbstractMovePointsLocationHandler>(train), *map);
        else if (!*s_walker)
            record(*map);
    }
    if (hasWalked && !isWalking) {
        // The factory and s_walker outlive these panels. Left as they are, they would carry the
        // simulated walker into later walks.
        LocationHandlerFactory::SetMaker({});
        *s_walker = {};
        Destroy(&GetGameObject());
    }
}

}
