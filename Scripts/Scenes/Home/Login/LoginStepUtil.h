#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

// What several login steps do alike.
namespace Morvek {

class CommonPopupData;
class MorvekSceneManager;

class LoginStepUtil {
public:
    static void UnlockInput();                                // every lock of the input wall
    static void StartFadeIn();                                // a short one, not waited for
    static std::string TemplatePath(std::string_view inPath); // within the bundle of home

    // Fetches the script of a story scene and plays it. Without the fade after it, the screen stays dark.
    static Task<> PlayScene(int inSceneId, bool inIsAfterFadeIn, CancellationToken inToken);
    // The fox speaks these rows of the event texts. Without any, he doesn't come.
    static Task<> PlayFox(std::vector<std::string> inFileNames, bool inDimsScreen, CancellationToken inToken);
    // About an interrupted sortie. True: the player returns to it; false: it has been discarded.
    static Task<bool> AskToReturn(CommonPopupData inQuestion, std::function<Task<>(CancellationToken)> inDiscard,
                                  CancellationToken inToken);
};

// A copy of a template below the fade, for as long as this lives.
class [[nodiscard]] LoginOverlay {
public:
    explicit LoginOverlay(GameObject& inPrefab);
    LoginOverlay(const LoginOverlay&) = delete;
    ~LoginOverlay();

    template<class T>
    Ref<T> Get() const
    {
        return m_object->GetComponent<T>();
    }

private:
    Ref<MorvekSceneManager> m_sceneManager;
    std::string m_name;
    Ref<GameObject> m_object;
};

}
