/*
 * Finds the debug scenes in a bundle of their own and opens one by its short name. The names come
 * from the bundle's scene paths, so a scene packed there is known without being registered here.
 */
#include "Scripts/Debug/DebugTools.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/Resources.h"
#include "Engine/UI/Controls/InputField.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(PlainDebugScene)

namespace {

constexpr const char* BUNDLE_FILE = "Debug";
constexpr std::string_view SCENE_SUFFIX = "Debug"; // by which SceneData knows a tool

Static<Ref<AssetBundle>> s_bundle;

// Opened again after a restart, which closes every bundle.
AssetBundle& openBundle()
{
    if (!*s_bundle)
        *s_bundle = AssetBundle::Open(Resources::Folder() / BUNDLE_FILE);
    return **s_bundle;
}

}

std::vector<std::string> DebugTools::Names()
{
    std::vector<std::string> names;
    for (const std::string& path : openBundle().ScenePaths()) {
        const std::string scene = std::filesystem::path(path).stem();
        // Cuts at the last suffix, so DebugEffectDebug becomes DebugEffect. A name without the
        // suffix stays whole, as substr then takes everything.
        names.push_back(scene.substr(0, scene.rfind(SCENE_SUFFIX)));
    }
    return names;
}

void DebugTools::CheckName(const std::string& inName)
{
    std::string known;
    for (const std::string& name : Names()) {
        if (name == inName)
            return;
        known += ' ' + name;
    }
    throw std::invalid_argument(Format("There is no tool \"{}\". These are known:{}", inName, known));
}

void DebugTools::Open(const std::string& inName)
{
    // Comes first because it throws for an unknown name, which leaves the history and the present
    // scene as they were.
    CheckName(inName);
    MorvekHistoryManager::ClearScene();
    MorvekSceneManager::Instance()->LoadSceneLocal(inName + std::string(SCENE_SUFFIX), {});
}

std::optional<int> DebugTools::NumberIn(const InputField& inField)
{
    const std::optional<int64_t> number = Strings::ToInteger(Strings::Trim(inField.GetText()));
    // Checked before narrowing: 2147483647 passes, while 2147483648 gives none instead of wrapping
    // round.
    return number && std::in_range<int>(*number) ? std::optional(int(*number)) : std::nullopt;
}

Task<> PlainDebugScene::MorvekSceneStart(Shared<SceneArguments>)
{
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
}

}
