#pragma once

#include "Scripts/Debug/Walk/LocationLog.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MapController;
class RouteLine;

// Asks who shall walk in place of the phone, and leads to the walk itself: its assets are found by the scene's name.
class WalkDebugScene final : public AbstractScene {
    COMPONENT(WalkDebugScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void walk(LocationHandlerFactory::Maker inMaker);

    Ref<Button> m_lineButton;
    Ref<Button> m_loopButton;
    Ref<Button> m_logButton; // the newest recording
    Ref<Button> m_phoneButton;
    Ref<GameObject> m_panelsPrefab;
};

// Lies over the map for as long as the walk lasts, and lets the keyboard lead whoever walks.
class WalkDebugPanels final : public Component {
    COMPONENT(WalkDebugPanels, Component)
protected:
    void update() override;

private:
    void open();
    void showReadings(MapController& ioMap);
    void showAllPins();
    void record(const MapController& inMap);

    Ref<GameObject> m_canvas;
    Ref<Button> m_showHideButton;
    Ref<RouteLine> m_route;
    int m_timeSlot = 0;
    std::optional<LocationLog::LocationLogRecorder> m_recorder;
    double m_nextRecord = 0;
    bool m_hasWalked = false;
};

}
