/*
 * Declares the scene that owns the walk's model and service locator and joins them to the map, the
 * top UI and the tutorial. MorvekSceneStart goes through the private steps in a fixed order, and
 * MorvekSceneExit and onDestroy take down what it has built. The model marks how far the scene is:
 * it is empty before the start and again after the end.
 */
#pragma once

#include "Scripts/Scenes/Walk/ServiceLocator.h"
#include "Scripts/Scenes/Walk/WalkSceneModel.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class IPinController;
class MapController;
class MapObjects;
class MapUI;
class TopUI;
class WalkTutorial;

// The player walks through a real town, and the map of it goes with him. The phone stands upright.
class WalkScene final : public AbstractScene {
    COMPONENT(WalkScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

protected:
    void onDestroy() override;

private:
    void buildServiceLocator();
    Task<bool> preInitialize(CancellationToken inToken);
    Task<> buildMapObjects(CancellationToken inToken);
    Task<> initialize(CancellationToken inToken);
    Task<> startProcess(WalkIndexApi inResponse, CancellationToken inToken);
    Task<> lookBack(ControllerWalkLookBack::RLookBack inReport, CancellationToken inToken);
    void initDateChangeEvent();
    void registerDateChangeSchedule();
    Task<> refresh(CancellationToken inToken);
    void disposeServices();

    Ref<GameObject> m_mapObjectsPrefab;
    Ref<GameObject> m_mapRoot;
    Ref<MapUI> m_mapUI;
    Ref<TopUI> m_topUI;
    Ref<MapController> m_mapController;
    // May be empty, so each use tests it first.
    OptionalRef<IPinController> m_pinController;
    Ref<WalkTutorial> m_walkTutorial;

    // Empty until buildMapObjects has cloned the prefab.
    Ref<MapObjects> m_mapObjects;
    Shared<WalkSceneModel> m_walkSceneModel; // until the scene is left
    // Made with the scene and not at its start, so that onDestroy can clear it even when the scene
    // never started.
    Shared<ServiceLocator> m_serviceLocator = Make<ServiceLocator>();
};

}
