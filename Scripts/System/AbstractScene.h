#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Routine.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

class VisibleAnimator;

// What the scene manager asks of a scene.
class ISceneInterface {
public:
    virtual ~ISceneInterface() = default;

    // Called once when the scene has loaded and its music plays. Nobody awaits it.
    virtual Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) = 0;
    // Awaited before the next scene loads.
    virtual Task<> MorvekSceneExit(CancellationToken inToken) = 0;

    // ---- Names that stay. Nothing here calls them.
    virtual bool NeedOuterWall() const = 0;
};

// The controller of a scene: each scene has exactly one. The usual start, each step with DestroyToken():
//     preInitializeSceneAnimation, the server's replies, bundleLoad, filling the views, showSceneAnimation
class AbstractScene : public Component, public ISceneInterface {
    COMPONENT(AbstractScene, Component)
public:
    bool NeedOuterWall() const override { return m_needOuterWall; }
    Task<> MorvekSceneExit(CancellationToken inToken) override;

protected:
    void awake() override;

    virtual Task<> initializeSceneApi(CancellationToken inToken);
    // Loads what the scene needs, then calls this one, which lets go what only the previous scene needed.
    virtual Task<> bundleLoad(CancellationToken inToken);

    // Hides the panels at once, so that they can come in when the scene is ready.
    Task<> preInitializeSceneAnimation(CancellationToken inToken);
    // Fades in, then brings in the panels. Nothing can be touched meanwhile.
    Task<> showSceneAnimation(CancellationToken inToken);
    Task<> playShowHideAnimations(CancellationToken inToken);

    // ---- Names that stay. Nothing here calls them.
    virtual Routine initializeSceneFlow();
    virtual Routine initializeSceneApi();
    virtual Routine bundleLoad();

private:
    bool m_needOuterWall = false;
    std::vector<Ref<VisibleAnimator>> m_showHideAnimationArray;
};

}
