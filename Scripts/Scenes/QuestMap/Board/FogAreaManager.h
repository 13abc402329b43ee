#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// The fog over one area. In its graph the trigger HideTrigger leads to a state with FogContentFinishSmb.
class FogContent final : public Component {
    COMPONENT(FogContent, Component)
public:
    void Initialize();
    void PlayEffect(); // lifts
    void FinishEffectEnter() { IsFinishEffect = true; }
    void DestroySelf();

    bool IsFinishEffect = false;

private:
    Ref<Animator> m_animator;
};

// One layer of fog. A fog id is the number of its areas that are open: they open in their order, and never close.
class FogManager final : public Component {
    COMPONENT(FogManager, Component)
public:
    using BeforeEffectCallback = std::function<void(GameObject&)>; // takes the area, just before its fog lifts

    void InitializeFog(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback);
    Task<> UpdateFog(int inFogId, CancellationToken inToken); // one area after another

private:
    std::vector<Ref<GameObject>> m_fogAreGoList;
    std::vector<Ref<FogContent>> m_spawnedFogClassList; // by area; none over an open one
    int m_openCount = 0;
    BeforeEffectCallback m_beforeEffectCallback;
};

// The fog of a survey's board: large areas, and small ones within them.
class FogAreaManager final : public Component {
    COMPONENT(FogAreaManager, Component)
public:
    using BeforeEffectCallback = FogManager::BeforeEffectCallback;

    void InitializeMain(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback);
    void InitializeSub(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback);
    Task<> UpdateMain(int inFogId, CancellationToken inToken);
    Task<> UpdateSub(int inFogId, CancellationToken inToken);

private:
    Ref<FogManager> m_mainFogManagerClass, m_subFogManagerClass;
};

}
