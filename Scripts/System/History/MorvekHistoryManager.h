#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The way back: each scene that was loaded with its arguments, and what a screen wants done first when the player
// goes back within it.
class MorvekHistoryManager {
public:
    struct Step {
        MorvekScene scene;
        Shared<SceneArguments> arguments;
    };

    // Called for every scene that loads. Start-up and error scenes, home, walk and portrait begin a new history.
    static void PushScene(MorvekScene inScene, Shared<SceneArguments> inArguments);
    static void ClearScene();
    static void Reset() { ClearScene(); }
    static size_t Count();

    // For the scene that is on the screen. These need one, as PushAction and ClearAction(id) do.
    static void UpdateArguments(Shared<SceneArguments> inArguments);
    // Going back calls the action in place of leaving the scene. Returns its number.
    static int PushAction(std::function<void()> inAction);
    // Removes this action and all later ones; without a number, all of the scene.
    static void ClearAction(int inActionId);
    static void ClearAction();
    // For what may close while later ones stay. Does nothing when it has gone already.
    static void RemoveAction(int inActionId);
    static bool HasAction();

    // Calls the last action; without one, asks to quit or for the scene before.
    static void Back(MorvekScene inCurrentScene);
    static const Observable<Unit>& QuitObservable();
    static const Observable<Step>& BackObservable();
};

}
