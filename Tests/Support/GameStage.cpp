/*
 * Sets up a game that takes its content from the packed resources and its scenes from views that
 * the test writes. AddScene reads a view and files it under its name, and the scene source set in
 * the constructor finds it there when GoTo changes the scene. PlainScene notes its start, its
 * appearance and its exit in a shared list, which TakeEvents hands over.
 */
#include "Tests/Support/GameStage.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Views/Views.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleDebug.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

// Lies outside PlainScene, so that events can still be read when the scene that noted them is
// gone.
Static<std::vector<std::string>> s_events;

}

VIEW(PlainScene)

Task<> PlainScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    Arguments = inArguments;
    // Noted before the three waits, and "shown" after them: a start without "shown" means that the
    // scene didn't get through them.
    s_events->push_back("start " + MorvekSceneManager::Instance()->CurrentSceneName);
    co_await preInitializeSceneAnimation(DestroyToken());
    co_await bundleLoad(DestroyToken());
    co_await showSceneAnimation(DestroyToken());
    s_events->push_back("shown");
}

Task<> PlainScene::MorvekSceneExit(CancellationToken)
{
    // This isn't a coroutine, so the exit is noted during the call itself, not when the task is
    // awaited.
    s_events->push_back("exit");
    return {};
}

std::vector<std::string> PlainScene::TakeEvents() { return std::exchange(*s_events, {}); }

GameStage::GameStage()
{
    const std::filesystem::path packed = ProjectFolder() / "build/content/Resources";
    if (!std::filesystem::exists(packed))
        throw std::runtime_error("The content is not packed: Tools/build dev content");
    Resources::SetFile(packed);
    AssetBundleDebug::Current().DebugMode = true; // scenes don't come from bundles here
    // Asked anew at each change, so scenes can be added later. A name that no AddScene has given
    // yields an empty reference.
    Scenes::SetSource([this](const std::string& name) { return m_scenes[name]; });
    Localization::AddMaster(*Resources::Load<TermSourceMasterAsset>("Localize/StartTermSourceMaster"));
    Await(Untyped(Localization::Initialize("Japanese")));
    Clone(*Resources::Load<GameObject>("Prefabs/System/SceneManager"));
}

GameStage::~GameStage()
{
    // Views that were read belong to the stage. They go here, while the Stage beneath still
    // stands.
    for (const Ref<Object>& object : m_made)
        DestroyNow(object);
}

Object* GameStage::find(std::string_view inName, const std::type_info& inWanted)
{
    AssetBundle& bundle = *Resources::Bundle();
    for (const std::string& path : bundle.AssetPaths()) {
        // The name is compared before loading, so that only candidates are loaded. The type must
        // match exactly, which tells a font from a sprite of the same name; a derived type isn't
        // accepted.
        Object* const asset = AssetFile::IsNamed(path, inName) ? bundle.Load(path) : nullptr;
        if (asset && typeid(*asset) == inWanted)
            return asset;
    }
    return nullptr;
}

GameObject& GameStage::ReadView(const std::string& inText, const std::string& inName)
{
    GameObject& view = Views::Read(
        inText, inName,
        AssetReferences([this](std::string_view name, const std::type_info& wanted) { return find(name, wanted); }));
    m_made.push_back(&view);
    return view;
}

void GameStage::AddScene(const std::string& inName, const std::string& inView)
{
    m_scenes[inName] = &ReadView(inView, inName);
}

void GameStage::GoTo(MorvekScene inScene)
{
    Manager().LoadSceneAssetbundle(inScene, {}, true);
    // A failure is noted, but the test goes on.
    EXPECT_TRUE(Arrives(inScene)) << EnumName(inScene);
}

bool GameStage::Arrives(MorvekScene inScene)
{
    return Until([this, inScene] {
        const MorvekSceneManager& manager = Manager();
        // Being the current scene isn't enough: the loading scene, the black screen or the wall
        // mask could still cover it or catch taps.
        return manager.CheckIsCurrentScene(inScene) && !manager.IsLoadingSceneActive && !manager.IsBlackScreen()
            && !manager.GetIsWallMaskLocked();
    });
}

void GameStage::Picture(const std::string& inName)
{
    // Stage must be named: a path turns into a string by itself, so a plain Picture would call
    // this method again without end.
    if (const char* const folder = std::getenv("PICTURES"))
        Stage::Picture(std::filesystem::path(folder) / (inName + ".png"));
}

}
