/*
 * Checks that the close button gives its image a white frame without recolouring the material that
 * the image was handed.
 */
#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Widgets/Buttons/MorvekCloseButton.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

TEST(MorvekCloseButton, ColoursNoFrameButItsOwn)
{
    GameStage stage;
    GameObject& object = stage.Manager().GetPreFadeContents(stage.ReadView("Image Close sprite=Look/Arrow", "Close"));
    const Ref<Material> shared = Material::Create("UI/Frame");
    // Green differs from the expected white, so a button that wrote to the shared material would
    // be noticed.
    const Color others(0, 1, 0, 1);
    shared->Set("_FrameColor", others);
    auto& image = *object.GetComponent<Image>();
    image.SetMaterial(shared);
    object.AddComponent<MorvekCloseButton>();
    stage.Frame();
    EXPECT_EQ(shared->GetColor("_FrameColor"), others);
    EXPECT_EQ(image.GetMaterial()->GetColor("_FrameColor"), Color::WHITE);
    DestroyNow(shared);
}

}
}
