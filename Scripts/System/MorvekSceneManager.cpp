/*
 * Leads the game from scene to scene and holds what lies over them: fade, loading icon, input
 * wall, rotation and shared contents. A change passes canLoadNewScene, may fade out and fetch
 * bundles, and ends in loadLoadedScene, which lets the old scene exit, releases its assets and
 * loads the new one. The engine's report of a loaded scene then runs onSceneStart, which makes new
 * asset holders and starts the scene with the arguments kept in m_sceneArgumentClass.
 * IsLoadingSceneActive is raised at the request and lowered in onSceneStart. A reboot skips this
 * path: it clears the game and loads its scene directly.
 */
#include "Scripts/System/MorvekSceneManager.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/SortingLayers.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/AssetBundleManager/AssetBundleDebug.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/FrontFadeBase.h"
#include "Scripts/System/GameReset.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/LoadingIcon.h"
#include "Scripts/System/OrientationTransition.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/SceneCleaner.h"
#include "Scripts/System/ScreenFade.h"
#include "Scripts/System/ScreenRotation.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/TapEffect.h"

namespace Morvek {

namespace {

// Scaled to pixels in onSceneStart, so that a drag begins after the same share of the screen's
// width on each device.
constexpr float DRAG_THRESHOLD = 25; // in units of the design size

// Their files lie beside the folder of all the others.
constexpr std::array SCENES_OUTSIDE_MAIN {SceneData::SCENE_WORLD, SceneData::SCENE_PREPARATION,
                                          SceneData::SCENE_LOADING};
// Start-up and error scenes show only what comes with the program.
constexpr std::array SCENES_WITHOUT_ASSETS {MorvekScene::None,      MorvekScene::Splash,      MorvekScene::Boot,
                                            MorvekScene::Linkage,   MorvekScene::Loading,     MorvekScene::Preparation,
                                            MorvekScene::World,     MorvekScene::Maintenance, MorvekScene::BanError,
                                            MorvekScene::TokenError};

}

VIEW(MorvekSceneManager, m_sceneManagerCanvas, m_camera, m_fade, m_loadingIcon, m_rotation, m_outerWallController,
     m_errorPopup, m_tapEffect, m_preFadeContents, m_frontFadeContents, m_wallMaskImage)

MorvekSceneManager::MorvekSceneManager() = default;
MorvekSceneManager::~MorvekSceneManager() = default;

void MorvekSceneManager::awake()
{
    // Another manager than the first takes itself out before it subscribes to anything; with two
    // of them listening, each loaded scene would be started twice.
    if (Instance() != this) {
        GetGameObject().SetActive(false);
        Destroy(&GetGameObject());
        return;
    }
    GetGameObject().KeepAcrossScenes();
    SortingLayers::SetOrder({"Default", "Adv"}); // a story lies over the screen that it is told on
    ForceUnlockWallMask();
    // This answers each load that Scenes reports, so a scene from LoadSceneHard is started here
    // just like one from loadLoadedScene.
    answer(Scenes::Loaded(), [this](const std::string&) { onSceneStart().Forget(); });
    answer(MorvekHistoryManager::BackObservable(),
           [this](const MorvekHistoryManager::Step& step) { backScene(step.scene, step.arguments); });
    answer(MorvekHistoryManager::QuitObservable(), &MorvekSceneManager::OpenQuitPopup);
}

// Also runs for a surplus manager, which has no assets; releaseSceneAssets does nothing then.
void MorvekSceneManager::onDestroy() { releaseSceneAssets(); }

bool MorvekSceneManager::canLoadNewScene()
{
    // The question comes before the flag is raised, so the answer describes the state before this
    // request. While the flag is up, requireSceneAssets answers a late caller of the old scene
    // with a cancellation instead of a logic error.
    const bool canChange = CanChangeScene();
    IsLoadingSceneActive = true;
    return canChange;
}

void MorvekSceneManager::LoadSceneAssetbundle(MorvekScene inScene, Shared<SceneArguments> inSceneArguments,
                                              bool inDoFadeOut)
{
    LoadSceneAssetbundle(SceneData::SceneNameOf(inScene), std::move(inSceneArguments), inDoFadeOut);
}

void MorvekSceneManager::LoadSceneAssetbundle(std::string inSceneName, Shared<SceneArguments> inSceneArguments,
                                              bool inDoFadeOut)
{
    // A request that is refused is dropped without a word: it is neither queued nor reported to
    // the caller.
    if (canLoadNewScene())
        loadSceneAssetbundle(std::move(inSceneName), std::move(inSceneArguments), inDoFadeOut).Forget();
}

void MorvekSceneManager::LoadSceneLocal(MorvekScene inScene, Shared<SceneArguments> inSceneArguments)
{
    LoadSceneLocal(SceneData::SceneNameOf(inScene), std::move(inSceneArguments));
}

void MorvekSceneManager::LoadSceneLocal(std::string inSceneName, Shared<SceneArguments> inSceneArguments)
{
    // Goes straight to the change, without the fade, the unloading of managers and the bundles of
    // loadSceneAssetbundle.
    if (canLoadNewScene())
        loadLoadedScene(std::move(inSceneName), std::move(inSceneArguments)).Forget();
}

void MorvekSceneManager::LoadSceneHard(const std::string& inSceneName)
{
    // No check, no fade, no exit of the old scene and no entry in the history: the reboots use
    // this after they have cleared the old scene themselves.
    Scenes::Load(inSceneName).Forget();
    // Without a manager the scene is loaded all the same, but its name isn't noted.
    if (const auto manager = Instance())
        manager->noteScene(inSceneName);
}

void MorvekSceneManager::noteScene(const std::string& inSceneName)
{
    // Must come before the new name is written, since the previous scene is worked out from the
    // old one. Going from Boot to World leaves Boot here; a name that SceneData doesn't know
    // leaves None.
    PreviousMorvekScene = SceneData::TryFindBySceneName(CurrentSceneName).value_or(MorvekScene::None);
    CurrentSceneName = inSceneName;
}

Task<> MorvekSceneManager::loadSceneAssetbundle(std::string inSceneName, Shared<SceneArguments> inSceneArguments,
                                                bool inDoFadeOut)
{
    const CancellationToken token = DestroyToken();
    // The portrait path passes false, as it has its own transition.
    if (inDoFadeOut) {
        co_await Fade(SceneFadeType::OutToLoading, token);
        co_await NextFrame(token);
    }
    co_await SceneCleaner::UnloadManagers(token);
    // In debug mode the scene is loaded by its name alone, and no bundle is asked for it.
    if (AssetBundleDebug::Current().DebugMode) {
        co_await loadLoadedScene(inSceneName, inSceneArguments);
        co_return;
    }
    // The three scenes beside the main folder have a local path. For the others the arguments may
    // put a folder in front: with the folder "Event/" and the scene "Top", the path is made from
    // "Event/Top".
    const std::string path = Contains(SCENES_OUTSIDE_MAIN, inSceneName)
        ? AssetPathUtil::GetScenesLocalPath(inSceneName)
        : AssetPathUtil::GetScenesAssetbundlePath(
              Format("{}{}", inSceneArguments ? inSceneArguments->SceneFolder() : "", inSceneName));
    const auto names = co_await AssetBundleManager::Instance()->LoadScene(inSceneName, path, token);
    // Not waited for, so this coroutine ends while the change is still going on. The name and the
    // arguments are passed by value, so they outlive the list.
    for (const std::string& name : names)
        loadLoadedScene(name, inSceneArguments).Forget();
}

Task<> MorvekSceneManager::loadLoadedScene(std::string inSceneName, Shared<SceneArguments> inSceneArguments)
{
    const CancellationToken token = DestroyToken();
    // Entered before the first wait, so the history already holds the new scene while the old one
    // is still leaving.
    MorvekHistoryManager::PushScene(SceneData::FindBySceneName(inSceneName), inSceneArguments);
    // The old scene is left to finish its frame before it is taken apart.
    co_await FrameLoop::EveryEndOfFrame().Next(token);
    SceneCleaner::StopOldScene();
    m_preFadeContentsDict.DestroyAll();
    SceneCleaner::DropPopups();
    SetTapEffect(true); // a popup that had switched it off is gone
    // Waits as long as the old scene needs for its exit; its assets must still be there until
    // then.
    co_await exitOldScene();
    releaseSceneAssets(); // only now: behind the black screen the old scene has gone on while the new one was loaded
    AssetBundle::DestroyLeftovers();
    co_await NextFrame(token);
    // A reboot may have begun during the waits above. Its scene must not be replaced by the one
    // that was asked for earlier.
    if (m_isStartingOver)
        co_return;
    SceneLog.clear();
    // Both the arguments and the name must be set before the load, because onSceneStart reads them
    // as soon as the scene is there.
    m_sceneArgumentClass = inSceneArguments;
    noteScene(inSceneName);
    co_await Scenes::Load(inSceneName);
}

Task<> MorvekSceneManager::exitOldScene()
{
    // There is nothing to wait for when the scene had no AbstractScene or it is already gone, and
    // an exit that is under way isn't started twice.
    if (m_isSceneExit || !m_currentInterface)
        co_return;
    m_isSceneExit = true;
    // After a failure, too, or another change could take over behind the error popup.
    const Finally end([this] { m_isSceneExit = false; });
    co_await m_currentInterface->MorvekSceneExit(DestroyToken());
}

Task<> MorvekSceneManager::onSceneStart()
{
    IsLoadingSceneActive = false; // the new scene may lead on at once
    const CancellationToken token = DestroyToken();
    const float designWidth = DeviceData::GetDeviceScreenSettings().x;
    // On a screen 1920 pixels wide with a design width of 1280, this is 1.5 * 25 = 37.5, cut to 37
    // pixels.
    EventSystem::SetDragThreshold(std::floor(float(Screen::Width()) / designWidth * DRAG_THRESHOLD));
    m_currentInterface = Scenes::FindComponent<AbstractScene>();
    // A scene without an AbstractScene gets no music, no asset holders and no start call.
    if (!m_currentInterface)
        co_return;
    // Kept apart from the member, which may point to another scene after the wait for the music
    // below.
    const Ref<AbstractScene> scene = m_currentInterface;
    // An unknown name becomes None, which is among the scenes without assets.
    const auto identifier = SceneData::TryFindBySceneName(CurrentSceneName).value_or(MorvekScene::None);
    AssetBundleManager::Instance()->OnBeforeSceneStart(identifier, token);
    // Must be done before MorvekSceneStart, in which the scene may already ask for its loader.
    makeSceneAssets(identifier);
    MorvekSoundManager::ResetSceneBgmData();
    co_await MorvekSoundManager::LoadAndPlayBgmByScene(CurrentSceneName, token);
    // The scene may have been destroyed while the music was loading.
    if (!scene)
        co_return;
    // Only the walk scene may stay upright. For the others LandscapeRight is left as it is, and
    // only an orientation that isn't landscape is turned to LandscapeLeft.
    if (identifier != MorvekScene::Walk && ScreenOrientation::Current() != Side::LandscapeLeft
        && ScreenOrientation::Current() != Side::LandscapeRight)
        ScreenOrientation::Set(Side::LandscapeLeft);
    scene->MorvekSceneStart(m_sceneArgumentClass).Forget();
}

void MorvekSceneManager::makeSceneAssets(MorvekScene inScene)
{
    // Comes before the check, so a scene without assets doesn't inherit the holders of the one
    // before it.
    releaseSceneAssets();
    if (Contains(SCENES_WITHOUT_ASSETS, inScene))
        return;
    m_currentSceneAssetContainer = LoadedAssetContainer::Create();
    m_currentSceneAssetLoader = Make<AssetLoadController>();
    // The loader works on this container, so the two are made together and released together.
    m_currentSceneAssetLoader->Initialize(m_currentSceneAssetContainer);
}

void MorvekSceneManager::releaseSceneAssets()
{
    // The member is emptied before Dispose is called, so a second call finds nothing and can't
    // dispose of the same object again. The loader goes before the container that it was given.
    if (const auto loader = std::exchange(m_currentSceneAssetLoader, {}))
        loader->Dispose();
    if (const auto container = std::exchange(m_currentSceneAssetContainer, {}))
        container->Dispose();
}

const Shared<LoadedAssetContainer>& MorvekSceneManager::CurrentSceneAssetContainer() const
{
    // Throws when there is nothing to return, so a caller never gets an empty pointer.
    requireSceneAssets("CurrentSceneAssetContainer");
    return m_currentSceneAssetContainer;
}

const Shared<AssetLoadController>& MorvekSceneManager::CurrentSceneAssetLoader() const
{
    requireSceneAssets("CurrentSceneAssetLoader");
    return m_currentSceneAssetLoader;
}

void MorvekSceneManager::requireSceneAssets(std::string_view inWhat) const
{
    // Asking for the container is enough for the loader too, since both are set and emptied
    // together.
    if (m_currentSceneAssetContainer)
        return;
    if (IsLoadingSceneActive) // who asks belongs to the scene that is being left, and ends with it
        throw Cancelled();
    // Reached when a scene such as Boot asks, for which makeSceneAssets makes nothing; the message
    // names the scene and the property.
    throw std::logic_error(Format("現在のシーン({})では{}は使用できません。", EnumName(CurrentMorvekScene()), inWhat));
}

bool MorvekSceneManager::CheckIsCurrentScene(std::span<const MorvekScene> inScenes) const
{
    return Contains(inScenes, CurrentMorvekScene());
}

std::string MorvekSceneManager::TimeMark()
{
    const auto clock = ApptimeManager::Instance();
    // Without a clock the mark is empty, and AddSceneLog then leaves out the space as well.
    if (!clock)
        return {};
    const Culture& culture = Localization::CurrentCulture();
    return Format("[{}]", culture.Write(clock->Now(), culture.LongTimePattern()));
}

void MorvekSceneManager::AddSceneLog(std::string_view inMessage)
{
    const std::string mark = TimeMark();
    // With a mark the entry looks like "[12:34:56] message", in the time format of the current
    // language; without one it is the message alone. loadLoadedScene clears the log at each
    // change.
    SceneLog += Format("{}{}{}\n", mark, mark.empty() ? "" : " ", inMessage);
}

void MorvekSceneManager::backScene(MorvekScene inScene, Shared<SceneArguments> inSceneArguments)
{
    // The walk scene is the upright one, so going back to it needs the turn of the screen as well;
    // the others take the normal way with a fade.
    if (inScene == MorvekScene::Walk)
        backPortraitScene(inScene, std::move(inSceneArguments)).Forget();
    else
        LoadSceneAssetbundle(inScene, std::move(inSceneArguments), true);
}

Task<> MorvekSceneManager::backPortraitScene(MorvekScene inScene, Shared<SceneArguments> inSceneArguments)
{
    // Lives as long as the coroutine, so input stays locked until the transition has been played
    // and the load requested.
    const InputLock lock;
    co_await OrientationTransition::PlayHV(this, DestroyToken());
    // Whether the scene may change is asked only here, after the transition.
    LoadPortraitSceneAssetbundle(inScene, true, std::move(inSceneArguments));
}

void MorvekSceneManager::gameReset(bool inIsFirstPlay)
{
    // The scene ends first: a load that came back before the next frame would find its player's data gone.
    const std::vector<GameObject*> roots = Scenes::Roots();
    // Copied into references first, because destroying one root may take others with it, and those
    // then test as empty. Objects kept across scenes, this manager's among them, are passed over.
    for (const Ref<GameObject>& root : std::vector<Ref<GameObject>>(roots.begin(), roots.end())) {
        if (root && !root->IsKeptAcrossScenes())
            DestroyNow(root);
    }
    // Comes after the objects of the scene, which may use these assets until they are destroyed.
    releaseSceneAssets();
    GameReset::Run(inIsFirstPlay);
}

void MorvekSceneManager::Reboot(bool inIsFirstPlay)
{
    if (std::exchange(m_isStartingOver, true))
        return; // leaving the walk mode takes a while, in which the button may be pressed again
    // The flag is already set here, so a scene change that is still waiting in loadLoadedScene
    // gives up while the walk mode is being left.
    if (IsWalkMode()) {
        rebootFromPortraitMode(inIsFirstPlay).Forget();
        return;
    }
    gameReset(inIsFirstPlay);
    LoadSceneHard(SceneData::SCENE_BOOT);
}

void MorvekSceneManager::RebootToSplash()
{
    // Stops a change that is waiting in loadLoadedScene, as in Reboot.
    m_isStartingOver = true;
    gameReset(false);
    LoadSceneHard(SceneData::SCENE_SPLASH);
}

Task<> MorvekSceneManager::rebootFromPortraitMode(bool inIsFirstPlay)
{
    // The old scene stays alive during the turn; it is cleared only when the walk mode has been
    // left.
    co_await m_rotation->LeaveWalkMode();
    gameReset(inIsFirstPlay);
    LoadSceneHard(SceneData::SCENE_BOOT);
}

void MorvekSceneManager::LoadPortraitSceneAssetbundle(MorvekScene inScene, bool inPortraitMode,
                                                      Shared<SceneArguments> inSceneArguments)
{
    // Differs from LoadPortraitSceneLocal only in the last argument: false fetches the scene's
    // bundles, true loads it by name.
    if (canLoadNewScene())
        loadPortraitScene(inScene, inPortraitMode, std::move(inSceneArguments), false).Forget();
}

void MorvekSceneManager::LoadPortraitSceneLocal(MorvekScene inScene, bool inPortraitMode,
                                                Shared<SceneArguments> inSceneArguments)
{
    if (canLoadNewScene())
        loadPortraitScene(inScene, inPortraitMode, std::move(inSceneArguments), true).Forget();
}

Task<> MorvekSceneManager::loadPortraitScene(MorvekScene inScene, bool inPortraitMode,
                                             Shared<SceneArguments> inSceneArguments, bool inIsLocal)
{
    const InputLock lock;
    // The screen is turned before the scene is loaded, with input locked meanwhile.
    co_await m_rotation->SwitchWalkMode(inPortraitMode);
    if (inIsLocal)
        loadLoadedScene(SceneData::SceneNameOf(inScene), inSceneArguments).Forget();
    else
        co_await loadSceneAssetbundle(SceneData::SceneNameOf(inScene), inSceneArguments, false);
}

void MorvekSceneManager::ActivatePortraitMode(bool inActivatePortrait)
{
    // The state of the orientation lives in m_rotation alone; this and the methods below only pass
    // on to it.
    m_rotation->ActivatePortraitMode(inActivatePortrait);
}
void MorvekSceneManager::RotatePortraitAndLandscape(bool inIsUpright, float inDegrees)
{
    m_rotation->RotatePortraitAndLandscape(inIsUpright, inDegrees);
}
Task<> MorvekSceneManager::ActivateWalkPortraitMode(bool inActivate)
{
    return m_rotation->ActivateWalkPortraitMode(inActivate);
}
bool MorvekSceneManager::IsPortraitMode() const { return m_rotation->IsPortraitMode; }
bool MorvekSceneManager::IsWalkMode() const { return m_rotation->IsWalkMode; }
DeviceOrientation MorvekSceneManager::CurrentOrientation() const { return m_rotation->CurrentOrientation; }
Vec3 MorvekSceneManager::GetCurrentRotationDirection() const { return m_rotation->GetCurrentRotationDirection(); }
Vec2 MorvekSceneManager::CanvasSize() const { return m_sceneManagerCanvas->Size(); }

Engine::Canvas& MorvekSceneManager::Canvas() const { return *m_sceneManagerCanvas; }
Engine::Camera& MorvekSceneManager::Camera() const { return *m_camera; }
OuterWallController& MorvekSceneManager::OuterWallController() const { return *m_outerWallController; }
ErrorPopup& MorvekSceneManager::ErrorPopup() const { return *m_errorPopup; }

Shared<IAsyncAwaiter> MorvekSceneManager::StartFade(SceneFadeType inFadeType, float inDuration)
{
    // Without a color of its own the fade goes on in the current one.
    return m_fade->Start(inFadeType, m_fade->CurrentColor(), inDuration);
}
Shared<IAsyncAwaiter> MorvekSceneManager::StartFade(SceneFadeType inFadeType, Color inEndColor, float inDuration)
{
    return m_fade->Start(inFadeType, inEndColor, inDuration);
}
Task<> MorvekSceneManager::Fade(SceneFadeType inFadeType, CancellationToken inToken, float inDuration)
{
    // Returns the wait for the fade that has just been started; the fade itself is started at
    // once, even before the caller awaits.
    return StartFade(inFadeType, inDuration)->WaitForDone(std::move(inToken));
}
void MorvekSceneManager::AbortFade() { m_fade->Abort(); }
Routine MorvekSceneManager::FadeOutStart(float inFadeTime, bool inIsLoadingIcon)
{
    const auto type = inIsLoadingIcon ? SceneFadeType::OutToLoading : SceneFadeType::Out;
    // Wraps the task for callers that work with routines; it is cancelled when the manager is
    // destroyed.
    return ToMorvekCoroutine(Fade(type, DestroyToken(), inFadeTime));
}
Routine MorvekSceneManager::FadeInStart(float inFadeTime)
{
    return ToMorvekCoroutine(Fade(SceneFadeType::In, DestroyToken(), inFadeTime));
}
bool MorvekSceneManager::IsFading() const { return m_fade->IsFading(); }
bool MorvekSceneManager::IsFadeOutDone() const { return m_fade->IsFadeOutDone(); }
Color MorvekSceneManager::CurrentFadeColor() const { return m_fade->CurrentColor(); }
void MorvekSceneManager::SetCurrentFadeColor(Color inColor) { m_fade->SetCurrentColor(inColor); }
void MorvekSceneManager::RestoreFadeColor()
{
    // The running fade is ended first, or it could write its own color over the default.
    m_fade->Abort();
    m_fade->SetCurrentColor(FADE_DEFAULT_COLOR);
}
void MorvekSceneManager::ReverseFadeColor() { m_fade->ReverseColor(); }

bool MorvekSceneManager::IsLoadingIconActive() const { return m_loadingIcon->IsShown(); }
void MorvekSceneManager::SetActiveLoadingIcon(bool inIsActive, LoadingCallPlace inCallPlace,
                                              const RequestSpinner* inSpinner)
{
    if (!m_loadingIcon)
        return; // the game is ending, and its parts go one by one
    if (inIsActive)
        m_loadingIcon->Show(inCallPlace, inSpinner);
    else
        m_loadingIcon->Hide(inCallPlace, inSpinner);
}

void MorvekSceneManager::SetTapEffect(bool inIsPlayEffect, bool inForceDestroy)
{
    m_tapEffect->SetIsEffect(inIsPlayEffect, inForceDestroy);
}

void MorvekSceneManager::SetWallMaskActive(bool inActive, std::source_location inHolder)
{
    inActive ? m_inputWall.Lock(inHolder) : m_inputWall.Unlock(inHolder);
    // Follows the state of the wall and not inActive, since another holder may still keep it
    // locked after this one has let go.
    if (m_wallMaskImage)
        m_wallMaskImage->SetActive(m_inputWall.IsLocked());
}

void MorvekSceneManager::ForceUnlockWallMask()
{
    // Drops the locks of all holders at once, whoever set them.
    m_inputWall.UnlockAll();
    m_wallMaskImage->SetActive(false);
}

GameObject& MorvekSceneManager::GetPreFadeContents(GameObject& inSetPrefab, std::string inGOName)
{
    // An empty name stands for the prefab's own, so two calls with the prefab "Popup" and no name
    // share one object.
    const std::string name = inGOName.empty() ? inSetPrefab.Name() : std::move(inGOName);
    // The kept object wins, and the prefab isn't looked at. loadLoadedScene destroys all of these
    // at a scene change.
    if (GameObject* const kept = m_preFadeContentsDict.Find(name))
        return *kept;
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inSetPrefab, *m_preFadeContents);
    m_preFadeContentsDict.Keep(name, made);
    return made;
}

void MorvekSceneManager::SetParentPreFadeContents(GameObject& inObject, std::string inGOName)
{
    const std::string name = inGOName.empty() ? inObject.Name() : std::move(inGOName);
    inObject.SetParent(m_preFadeContents.Get());
    // The object is moved under the parent in any case, but a name that is taken stays with the
    // object that had it first.
    if (!m_preFadeContentsDict.Find(name))
        m_preFadeContentsDict.Keep(name, inObject);
}

void MorvekSceneManager::DestroyPreFadeContents(const std::string& inGOName)
{
    m_preFadeContentsDict.Destroy(inGOName);
}

std::vector<GameObject*> MorvekSceneManager::ActivePreFadeContents() const
{
    return m_preFadeContentsDict.ActiveContents();
}

GameObject* MorvekSceneManager::GetFrontFadeContents(GameObject& inPrefab, bool inAddToGarbage,
                                                     std::string inInstanceName)
{
    // Only a prefab with a FrontFadeBase is accepted; callers must be ready for null.
    if (!inPrefab.GetComponent<FrontFadeBase>())
        return nullptr;
    const std::string name = inInstanceName.empty() ? inPrefab.Name() : std::move(inInstanceName);
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_frontFadeContents, inAddToGarbage);
    // Here the new object replaces the one of the same name, unlike in GetPreFadeContents and
    // keepFrontFadeContents. The old one must go before Keep takes the name again.
    m_frontFadeContentsDic.Destroy(name);
    m_frontFadeContentsDic.Keep(name, made);
    return &made;
}

GameObject& MorvekSceneManager::keepFrontFadeContents(GameObject& inPrefab, const std::string& inName)
{
    // Repeated calls with one name give the same object, and its state from earlier use is still
    // there.
    if (GameObject* const kept = m_frontFadeContentsDic.Find(inName))
        return *kept;
    GameObject& made = ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_frontFadeContents);
    m_frontFadeContentsDic.Keep(inName, made);
    return made;
}

void MorvekSceneManager::DestroyFrontFadeContents(const std::string& inGOName)
{
    m_frontFadeContentsDic.Destroy(inGOName);
}

bool MorvekSceneManager::IsAnyFrontFadeContents(const std::string& inGOName) const
{
    return m_frontFadeContentsDic.Contains(inGOName);
}

}
