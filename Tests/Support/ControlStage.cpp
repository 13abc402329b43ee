/*
 * Puts a test's controls into a home scene, with the interface bundles, the palette and the sound
 * manager that they use. The constructor does all of this and goes to the scene, so a test can
 * begin at once. After that, CentreOf tells where a control is in pixels, and Finger sends an
 * event there and lets a frame pass.
 */
#include "Tests/Support/ControlStage.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Strings.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

constexpr const char* SCREEN = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Paper   fill color=Paper
)";

}

ControlStage::ControlStage(std::string_view inControls)
{
    // Opened before the palette is looked up by its path below, and before a test asks for a
    // BundledView.
    for (const char* name :
         {"common-always", "scenes-shared-ui", "ja-scenes-shared-ui", "en-scenes-shared-ui", "zhtw-scenes-shared-ui"})
        AssetBundle::Open(ProjectFolder() / Format("build/content/static/android/{}.bundle", name));
    AssetBundle::Open(ProjectFolder() / "build/content/Debug"); // for the tile of the sample lists
    GameObject& colors = GameObject::Create("Colors");
    // GoTo changes the scene further down, and the palette has to outlast that.
    colors.KeepAcrossScenes();
    colors.AddComponent<ColorManager>().MorvekColor =
        Assets::Find<MorvekColor>("Assets/Morvek/Assetbundle/Common/AlwaysLoad/MorvekColor/MorvekColor.asset");

    // Four spaces make a control a child of Canvas, next to Paper. A line's own indentation is
    // kept: two spaces become six, which puts it under the control above.
    std::string screen = SCREEN;
    for (const std::string_view line : Strings::Split(inControls, '\n'))
        screen += Format("    {}\n", line);
    AddScene("Home", screen);
    GoTo(MorvekScene::Home);
    // After the scene, whose music it would try to load from bundles that aren't here.
    Clone(*Resources::Load<GameObject>("Sound/SoundManager"));
    Frame();
}

GameObject& ControlStage::BundledView(std::string_view inPath)
{
    return *Ref(Assets::Find<GameObject>(Format("Assets/Morvek/{}.prefab", inPath)));
}

Vec2 ControlStage::CentreOf(std::string_view inName)
{
    const GameObject& object = Find(inName);
    const RectTransform& rect = object.GetRectTransform();
    return Canvas::Of(object)->ToScreen(rect.PointToWorld(rect.GetRect().Centre()));
}

void ControlStage::Finger(InputEvent::Kind inKind, Vec2 inPixel)
{
    Input::Post({.kind = inKind, .position = inPixel});
    Frame();
}

bool ControlStage::TakeSound()
{
    // Asked before the silencing, which would otherwise hide the answer.
    const bool isPlaying = MorvekSoundManager::IsPlayingSe();
    MorvekSoundManager::StopAllSe();
    Frame(2);
    return isPlaying;
}

}
