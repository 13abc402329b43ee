#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/System/InputWall.h"
#include "Scripts/System/OverlayLayer.h"
#include "Scripts/System/SceneArguments.h"
#include "Scripts/System/SceneFadeType.h"

namespace Engine {
class Camera;
class Canvas;
enum class DeviceOrientation;
}

namespace Morvek {

class AbstractScene;
class AssetLoadController;
class ErrorPopup;
class FrontFadeBase;
class LoadedAssetContainer;
class LoadingIcon;
class OuterWallController;
class RequestSpinner;
class ScreenFade;
class ScreenRotation;
class TapEffect;

// The one scene manager: every change of screen goes through it, and it draws what lies above every screen, which
// are the fade, the spinner, the input wall and two overlay layers. It lives from the first scene to a restart.
class MorvekSceneManager final : public SingletonMonoBehaviour<MorvekSceneManager> {
    COMPONENT(MorvekSceneManager, Component)
public:
    using LoadingCallPlace = Morvek::LoadingCallPlace;

    static constexpr float FADE_SPEED_SLOW = 1.0f;
    static constexpr float FADE_SPEED_NORMAL = 0.3f;
    static constexpr float FADE_SPEED_FAST = 0.1f;
    static constexpr Color FADE_DEFAULT_COLOR = Color::BLACK;
    static constexpr float LOADING_ICON_ROTATE_DURATION = 2.0f;
    static constexpr int TWEEN_SKIP_ID = 1000;       // tweens that survive a scene change
    static constexpr size_t FONT_DYNAMIC_LIMIT = 50; // characters that a fallback font keeps over a scene change

    MorvekSceneManager();
    ~MorvekSceneManager() override;

    // Changing scenes. One change at a time: a request made while one runs is ignored. The scene that leaves may still
    // be told where to go instead, since its farewell may wait for an answer that leads elsewhere.
    bool CanChangeScene() const { return !IsLoadingSceneActive || m_isSceneExit; }
    // The normal way: the scene comes with its bundle.
    void LoadSceneAssetbundle(MorvekScene inScene, Shared<SceneArguments> inSceneArguments, bool inDoFadeOut);
    void LoadSceneAssetbundle(std::string inSceneName, Shared<SceneArguments> inSceneArguments, bool inDoFadeOut);
    // A scene that is part of the program, without fade and unloading: start-up and error screens.
    void LoadSceneLocal(MorvekScene inScene, Shared<SceneArguments> inSceneArguments = {});
    void LoadSceneLocal(std::string inSceneName, Shared<SceneArguments> inSceneArguments);
    // At once, without guard, fade or clean-up.
    static void LoadSceneHard(const std::string& inSceneName);
    // The same behind a camera fade, after turning the screen upright for the walk mode or back.
    void LoadPortraitSceneAssetbundle(MorvekScene inScene, bool inPortraitMode,
                                      Shared<SceneArguments> inSceneArguments = {});
    void LoadPortraitSceneLocal(MorvekScene inScene, bool inPortraitMode, Shared<SceneArguments> inSceneArguments = {});

    // A shared scene answers with its first identifier.
    MorvekScene CurrentMorvekScene() const { return SceneData::FindBySceneName(CurrentSceneName); }
    bool CheckIsCurrentScene(MorvekScene inScene) const { return CurrentMorvekScene() == inScene; }
    bool CheckIsCurrentScene(std::span<const MorvekScene> inScenes) const;

    std::string CurrentSceneName = SceneData::SCENE_BOOT;
    MorvekScene PreviousMorvekScene = MorvekScene::None;
    bool IsLoadingSceneActive = false;

    // What the current scene has loaded, and what loads it. The start-up and error scenes have none and throw.
    const Shared<LoadedAssetContainer>& CurrentSceneAssetContainer() const;
    const Shared<AssetLoadController>& CurrentSceneAssetLoader() const;

    // Notes on the current scene for error reports.
    void AddSceneLog(std::string_view inMessage);
    std::string SceneLog;
    // "[21:05:07]" by the game clock; empty while there is none.
    static std::string TimeMark();

    // Fades. A new fade takes over from a running one. The awaiter is done when the fade ends in any way.
    Shared<IAsyncAwaiter> StartFade(SceneFadeType inFadeType, float inDuration);
    // The same, for those who wait until it has ended.
    Task<> Fade(SceneFadeType inFadeType, CancellationToken inToken, float inDuration = FADE_SPEED_FAST);
    Routine FadeOutStart(float inFadeTime, bool inIsLoadingIcon);
    bool IsFading() const;
    bool IsFadeOutDone() const;
    bool IsBlackScreen() const { return IsFadeOutDone(); }
    void SetCurrentFadeColor(Color inColor);
    void RestoreFadeColor(); // a fade that still runs would keep its own, and ends here

    // The loading spinner. RequestSpinner is the safe way.
    bool IsLoadingIconActive() const;
    void SetActiveLoadingIcon(bool inIsActive, LoadingCallPlace inCallPlace, const RequestSpinner* inSpinner = nullptr);
    void StopLoadingIcon(LoadingCallPlace inCallPlace) { SetActiveLoadingIcon(false, inCallPlace); }

    // The input wall, which counts its locks. InputLock is the safe way.
    void SetWallMaskActive(bool inActive, std::source_location inHolder = std::source_location::current());
    bool GetIsWallMaskLocked() const { return m_inputWall.IsLocked(); }
    void ForceUnlockWallMask();

    // Overlays below the fade, kept by name until the next scene loads.
    GameObject& PreFadeContents() const { return *m_preFadeContents; }
    GameObject& GetPreFadeContents(GameObject& inSetPrefab, std::string inGOName = {});
    template<class T>
    T& GetPreFadeContents(GameObject& inSetPrefab, std::string inGOName = {})
    {
        return *GetPreFadeContents(inSetPrefab, std::move(inGOName)).template GetComponent<T>();
    }
    template<std::derived_from<Component> T>
    T& GetPreFadeContents(T& inSetPrefab, std::string inGOName = {})
    {
        return GetPreFadeContents<T>(inSetPrefab.GetGameObject(), std::move(inGOName));
    }
    void SetParentPreFadeContents(GameObject& inObject, std::string inGOName = {});
    void SetParentPreFadeContents(const Component& inObject, std::string inGOName = {})
    {
        SetParentPreFadeContents(inObject.GetGameObject(), std::move(inGOName));
    }
    void DestroyPreFadeContents(const std::string& inGOName);
    std::vector<GameObject*> ActivePreFadeContents() const;
    bool IsAnyActivePreFadeContents() const { return !ActivePreFadeContents().empty(); }

    // Overlays above the fade; they survive scene changes. Only templates with a FrontFadeBase are taken.
    GameObject* GetFrontFadeContents(GameObject& inPrefab, bool inAddToGarbage, std::string inInstanceName = {});
    template<class T>
    Ref<T> GetFrontFadeContents(GameObject& inPrefab)
    {
        GameObject* const made = GetFrontFadeContents(inPrefab, false);
        return made ? made->GetComponent<T>() : nullptr;
    }
    // Keeps the one that is there.
    template<std::derived_from<Component> T>
    T& GetFrontFadeContents(T& inPrefab, const std::string& inInstanceName)
    {
        return *keepFrontFadeContents(inPrefab.GetGameObject(), inInstanceName).template GetComponent<T>();
    }
    void DestroyFrontFadeContents(const std::string& inGOName);

    void SetTapEffect(bool inIsPlayEffect, bool inForceDestroy = false);

    // Upright screens. The portrait mode turns the interface, the walk mode turns the screen itself.
    void ActivatePortraitMode(bool inActivatePortrait);
    void RotatePortraitAndLandscape(bool inIsUpright, float inDegrees);
    bool IsPortraitMode() const;
    bool IsWalkMode() const;
    DeviceOrientation CurrentOrientation() const; // the landscape side on which the phone was held last
    Vec3 GetCurrentRotationDirection() const;
    Vec2 CanvasSize() const;

    Engine::Canvas& Canvas() const; // a canvas scales itself: this one also has the reference size
    Engine::Camera& Camera() const;
    Morvek::OuterWallController& OuterWallController() const;
    Morvek::ErrorPopup& ErrorPopup() const;

    // Starting over. Every manager goes, and the next scene brings new ones.
    void Reboot(bool inIsFirstPlay = false); // first play: keeps the loaded asset bundles
    void RebootToSplash();

    // Asks whether to leave the game, and leaves it on a yes: Popups/SystemPopups.cpp
    void OpenQuitPopup() { openQuitPopup().Forget(); }
    // Asks whether to buy the paid currency and leads to the store: Common/Purchase/WayToStore.cpp
    Task<> OpenPurchaseKoshuGoldConfirmPopup(CancellationToken inToken);

    // ---- Names that stay. Nothing here calls them.
    Shared<IAsyncAwaiter> StartFade(SceneFadeType inFadeType, Color inEndColor, float inDuration);
    void AbortFade();
    Routine FadeInStart(float inFadeTime);
    Color CurrentFadeColor() const;
    void ReverseFadeColor();
    void StartLoadingIcon(LoadingCallPlace inCallPlace) { SetActiveLoadingIcon(true, inCallPlace); }
    template<std::derived_from<Component> T>
    Ref<T> GetFrontFadeContents(T& inPrefab, bool inAddToGarbage)
    {
        GameObject* const made = GetFrontFadeContents(inPrefab.GetGameObject(), inAddToGarbage);
        return made ? made->template GetComponent<T>() : nullptr;
    }
    bool IsAnyFrontFadeContents(const std::string& inGOName) const;
    // Ends with an opaque screen, so that the scene that follows starts covered.
    Task<> ActivateWalkPortraitMode(bool inActivate);

protected:
    void awake() override;
    void update() override { m_inputWall.ReportStanding(); }
    void onDestroy() override;

private:
    bool canLoadNewScene(); // and notes that one is being loaded
    Task<> loadSceneAssetbundle(std::string inSceneName, Shared<SceneArguments> inSceneArguments, bool inDoFadeOut);
    Task<> loadLoadedScene(std::string inSceneName, Shared<SceneArguments> inSceneArguments);
    Task<> loadPortraitScene(MorvekScene inScene, bool inPortraitMode, Shared<SceneArguments> inSceneArguments,
                             bool inIsLocal);
    void noteScene(const std::string& inSceneName);
    Task<> exitOldScene();
    Task<> onSceneStart();
    void makeSceneAssets(MorvekScene inScene);
    void releaseSceneAssets();
    void requireSceneAssets(std::string_view inWhat) const;

    void backScene(MorvekScene inScene, Shared<SceneArguments> inSceneArguments);
    Task<> backPortraitScene(MorvekScene inScene, Shared<SceneArguments> inSceneArguments);
    Task<> openQuitPopup();
    void gameReset(bool inIsFirstPlay);
    Task<> rebootFromPortraitMode(bool inIsFirstPlay);

    GameObject& keepFrontFadeContents(GameObject& inPrefab, const std::string& inName);

    bool m_isSceneExit = false;    // the old scene is saying goodbye
    bool m_isStartingOver = false; // no scene of this manager comes any more
    Ref<AbstractScene> m_currentInterface;
    Shared<SceneArguments> m_sceneArgumentClass;
    Shared<LoadedAssetContainer> m_currentSceneAssetContainer;
    Shared<AssetLoadController> m_currentSceneAssetLoader;

    Ref<Engine::Canvas> m_sceneManagerCanvas;
    Ref<Engine::Camera> m_camera;
    Ref<ScreenFade> m_fade;
    Ref<LoadingIcon> m_loadingIcon;
    Ref<ScreenRotation> m_rotation;
    Ref<Morvek::OuterWallController> m_outerWallController;
    Ref<Morvek::ErrorPopup> m_errorPopup;
    Ref<TapEffect> m_tapEffect;

    Ref<GameObject> m_preFadeContents;
    Ref<GameObject> m_frontFadeContents;
    OverlayLayer m_preFadeContentsDict;
    OverlayLayer m_frontFadeContentsDic;

    Ref<GameObject> m_wallMaskImage;
    InputWall m_inputWall;
};

}
