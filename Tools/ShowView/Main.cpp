// Draws views and scenes of the packed content, each alone and without a server: "./play --view NAME".
// No code fills them, so a text that is empty shows the name of its part.
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Text.h"
#include "Engine/UI/UnreadableTexts.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/Sources/LoadedTermSource.h"
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

namespace {

// From the codes of the command line to the names that the localization takes. main checks the
// code against these keys, so the lookup in show always finds one.
const std::map<std::string, std::string> LANGUAGES {{"ja", "Japanese"}, {"en", "English"}, {"zhtw", "Taiwanese"}};

// The paths of all assets. Bundles that are encrypted don't open, and hold no views.
std::vector<std::string> openContent()
{
    Resources::SetFile("build/content/Resources");
    // These paths come first in the list, so where a name fits both here and in another bundle,
    // load picks the one from Resources.
    std::vector<std::string> paths = Resources::Bundle()->AssetPaths();
    std::vector<std::filesystem::path> files = Files::List("build/content/static/android");
    files.emplace_back("build/content/Debug");
    for (const std::filesystem::path& file : files) {
        if (const AssetBundle* const bundle = AssetBundle::Open(file))
            std::ranges::copy(bundle->AssetPaths(), std::back_inserter(paths));
    }
    return paths;
}

// Of several that fit the name, the first.
Object& load(const std::vector<std::string>& inPaths, const std::string& inName, bool inIsView)
{
    // The kind has to agree as well as the name: when a view is wanted, only prefabs and scenes
    // count, and otherwise they are passed over. So a prefab called "MorvekColor" would not be
    // taken for the colors.
    for (const std::string& path : inPaths) {
        if (AssetFile::IsNamed(path, inName) && inIsView == (path.ends_with(".prefab") || path.ends_with(".scene")))
            return *Assets::Find(path);
    }
    throw std::runtime_error(Format("There is no view \"{}\"", inName));
}

// The start terms are added and the language is initialized before the tables follow. Each CSV
// file becomes a source named after its stem, and its column is chosen by the language's name, not
// its code.
void loadTerms(Stage& inStage, const std::string& inLanguage)
{
    Localization::AddMaster(*Resources::Load<TermSourceMasterAsset>("Localize/StartTermSourceMaster"));
    inStage.Await(Localization::Initialize(inLanguage));
    for (const std::filesystem::path& file : Files::List("Content/Terms")) {
        Localization::AddTermSource(LoadedTermSource::FromCsv(file.stem().native(), Files::ReadText(file), inLanguage,
                                                              CsvHeaderMode::LanguageName));
    }
}

// The controllers are removed from the loaded view itself before it is cloned, so the copy on the
// stage never contains them.
void bringToLife(GameObject& inView, bool inIsUpright)
{
    // A scene's controller would wait for managers and replies.
    for (AbstractScene* scene : inView.GetComponentsInChildren<AbstractScene>(true))
        DestroyNow(scene);
    // Stays null for a view that brings its own Canvas, which is then cloned without a parent. Any
    // other view is put under the canvas of a cloned "Look/Screen", whose reference size is
    // swapped for upright: 1920 by 1080, say, would become 1080 by 1920.
    GameObject* parent = nullptr;
    if (!inView.GetComponentInChildren<Canvas>(true)) {
        parent = Clone(*Resources::Load<GameObject>("Look/Screen")).FindDeep("Canvas");
        Canvas& canvas = *parent->GetComponent<Canvas>();
        if (inIsUpright)
            canvas.SetReferenceSize({canvas.ReferenceSize().y, canvas.ReferenceSize().x});
    }
    const GameObject& view = Clone(inView, parent);
    for (Animator* animator : view.GetComponentsInChildren<Animator>()) {
        if (animator->HasParameter("State"))
            animator->SetInteger("State", 1);
    }
}

void nameEmptyTexts()
{
    for (Text* text : ShownTexts()) {
        if (text->GetText().empty())
            text->SetText(text->GetGameObject().Name());
    }
}

void show(const std::string& inName, const std::string& inLanguageCode, bool inIsUpright)
{
    Stage stage;
    if (inIsUpright)
        ScreenOrientation::Set(Side::Portrait);
    const std::vector<std::string> paths = openContent();
    loadTerms(stage, LANGUAGES.at(inLanguageCode));
    // The colors are in place before the view is cloned. The pointer cast gives null if the asset
    // has another type, whereas the reference cast for the view throws std::bad_cast, which main
    // reports.
    GameObject::Create("Colors").AddComponent<ColorManager>().MorvekColor =
        dynamic_cast<MorvekColor*>(&load(paths, "MorvekColor", false));
    bringToLife(dynamic_cast<GameObject&>(load(paths, inName, true)), inIsUpright);
    stage.Pass(1);
    // Searched before the empty texts are filled, so that the names put in for the picture aren't
    // judged as texts of the view.
    for (const std::string& fault : FindUnreadableTexts())
        std::printf("%s\n", fault.c_str());
    nameEmptyTexts();
    stage.TakeReports(); // of components that miss the rest of the game; the log has told them
    // Only the last part of the name is kept: "Menus/Shop" in English gives "Shop-en.png". Two
    // views that share that part write to the same file.
    const std::string file =
        Format("build/pictures/views/{}-{}.png", std::filesystem::path(inName).filename().native(), inLanguageCode);
    stage.Picture(file);
    std::printf("%s\n", std::filesystem::absolute(file).c_str());
}

}

}

// Returns 2 for wrong usage and 1 at the first view that fails. The views after it are not drawn,
// while pictures already written remain.
int main(int inCount, char** inArguments)
{
    std::vector<std::string> names(inArguments + 1, inArguments + inCount);
    std::string language = "en";
    // The distance to the end is 0 without the option and 1 when it stands last, so from 2 on
    // there is a value to read. Both words are erased, which leaves only view names and
    // "--upright".
    if (const auto option = std::ranges::find(names, "--language"); names.end() - option >= 2) {
        language = option[1];
        names.erase(option, option + 2);
    }
    // erase returns how many it removed, so the flag may stand anywhere, even more than once, and
    // holds for all names.
    const bool isUpright = std::erase(names, "--upright") > 0;
    if (names.empty() || !Morvek::LANGUAGES.contains(language)) {
        std::fprintf(stderr, "./play --view NAME... [--upright] [--language ja|en|zhtw]\n");
        return 2;
    }
    try {
        for (const std::string& name : names)
            Morvek::show(name, language, isUpright);
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
