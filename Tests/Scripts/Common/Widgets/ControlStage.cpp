/*
 * Builds a small home screen around the controls that a test hands in, with the project's own
 * palette and sounds, and offers helpers for touches and sounds. The colour manager gets its
 * palette before the scene opens, and the stage owns that palette until its destructor destroys
 * it.
 */
#include "Tests/Scripts/Common/Widgets/ControlStage.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Canvas.h"
#include "Engine/Views/DataFile.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

constexpr const char* PALETTE = "Content/Assetbundle/Common/AlwaysLoad/MorvekColor/MorvekColor.palette";
constexpr const char* SCREEN = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Paper   fill color=Paper
)";

// The caller owns the result. The resolver answers nullptr to each asset reference, so only plain
// values come out of the file.
MorvekColor* readPalette()
{
    MorvekColor::Lists lists;
    const AssetReferences none([](std::string_view, const std::type_info&) { return nullptr; });
    ReadDataFile(Files::ReadText(ProjectFolder() / PALETTE), PALETTE, none, MorvekColor::Lists::Record(), &lists);
    return new MorvekColor(std::move(lists));
}

}

ControlStage::ControlStage(std::string_view inControls) : m_palette(readPalette())
{
    GameObject& colors = GameObject::Create("Colors");
    colors.KeepAcrossScenes();
    colors.AddComponent<ColorManager>().MorvekColor = m_palette;

    std::string screen = SCREEN;
    // Four spaces put the outermost controls beside Paper, under Canvas; deeper lines keep their
    // indentation relative to them.
    for (const std::string_view line : Strings::Split(inControls, '\n'))
        screen += Format("    {}\n", line);
    AddScene("Home", screen);
    GoTo(MorvekScene::Home);
    // After the scene, whose music it would try to load from bundles that aren't here.
    Clone(*Resources::Load<GameObject>("Sound/SoundManager"));
    Frame();
}

ControlStage::~ControlStage() { DestroyNow(m_palette); }

Vec2 ControlStage::CentreOf(std::string_view inName)
{
    const GameObject& object = Find(inName);
    const RectTransform& rect = *object.GetTransform().AsRect();
    return Canvas::Of(object)->ToScreen(rect.PointToWorld(rect.GetRect().Centre()));
}

// The frame after each event keeps a press and its release in different frames.
void ControlStage::Finger(InputEvent::Kind inKind, Vec2 inPixel)
{
    Input::Post({.kind = inKind, .position = inPixel});
    Frame();
}

// Reads before it stops, so a second call tells only of sounds begun since the first.
bool ControlStage::TakeSound()
{
    const bool isPlaying = MorvekSoundManager::IsPlayingSe();
    MorvekSoundManager::StopAllSe();
    Frame(2);
    return isPlaying;
}

}
