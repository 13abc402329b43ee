/*
 * Masks the images below an object by the sprite of its mask image. Waking creates the materials,
 * and the first late update that finds a canvas with a camera and a sprite hands them to the
 * images. From then on each such update writes the mask's texture, its place and the white amount
 * into them. SetWhiteOut only stores its value, which therefore shows at the next late update.
 */
#include "Scripts/Widgets/Effects/UIImageAlphaMask.h"

#include "Engine/Animation/AnimatedProperty.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(UIImageAlphaMask, m_maskType, m_applyNormalMaskList, m_whiteOut, m_maskImage)

namespace {

UIImageAlphaMask& maskOf(GameObject& inObject) { return *inObject.GetComponent<UIImageAlphaMask>(); }

[[maybe_unused]] const bool s_isAnimated =
    AnimatedProperty::Register("whiteOut",
                               {[](GameObject& object) { return maskOf(object).WhiteOut(); },
                                [](GameObject& object, float value) { maskOf(object).SetWhiteOut(value); }});

}

void UIImageAlphaMask::awake()
{
    m_normalMaterial = Material::Create("Hidden/UI/AlphaMask");
    // For the Normal type both members hold the same material, so it doesn't matter which of them
    // an image gets.
    m_material = m_maskType == MaskType::Normal ? m_normalMaterial : Material::Create("UI/AlphaMaskWithWhiteOverlay");
}

void UIImageAlphaMask::onDestroy()
{
    Destroy(m_material);
    Destroy(m_normalMaterial);
}

// In every frame, so that the images follow a mask that moves.
void UIImageAlphaMask::lateUpdate()
{
    const auto canvas = Canvas::Of(GetGameObject());
    if (!canvas || !canvas->GetCamera() || !m_maskImage->GetSprite())
        return;
    // This stays false while no image is found below, so the search is repeated in the next frame.
    if (!m_hasTargets)
        assignMaterials();
    const Matrix matrix = worldToMask();
    for (const Ref<Material>& material : {m_material, m_normalMaterial}) {
        material->Set("_MaskTex", m_maskImage->GetSprite()->GetTexture());
        material->Set("_MaskMatrix", matrix);
        material->Set("_WhiteOut", m_whiteOut);
    }
}

void UIImageAlphaMask::assignMaterials()
{
    for (Image* image : GetGameObject().GetComponentsInChildren<Image>(true)) {
        // The search also returns this object's own image, which must not be masked by itself.
        if (&image->GetGameObject() == &GetGameObject())
            continue;
        image->SetMaterial(m_material);
        m_hasTargets = true;
    }
    // This comes after the loop, which may have given these images the other material.
    for (const Ref<Image>& image : m_applyNormalMaskList)
        image->SetMaterial(m_normalMaterial);
}

Matrix UIImageAlphaMask::worldToMask() const
{
    const Rect& rect = m_maskImage->GetRectTransform().GetRect();
    // The placed matrix takes the unit square to the mask's rectangle, so its inverse takes world
    // points to 0 to 1 across it. With a corner at -50, -20 and a size of 100 by 40, the local
    // point 0, 0 becomes 0.5, 0.5.
    return (GetTransform().ToWorld() * Matrix::Placed(rect.Min(), {}, {rect.width, rect.height, 1})).Inverse();
}

}
