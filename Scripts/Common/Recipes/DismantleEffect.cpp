/*
 * Turns an object's images grey and flattens it to no height, and can undo both. Collapse starts
 * the two together, and Reset restores the full scale and the materials that SetGrayMaterial
 * saved.
 */
#include "Scripts/Common/Recipes/DismantleEffect.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Mask.h"

namespace Morvek {

VIEW(DismantleEffect, m_grayScaleMaterial)

void DismantleEffect::SetGrayMaterial()
{
    for (Image* const image : GetGameObject().GetComponentsInChildren<Image>()) {
        if (image->GetGameObject().GetComponent<Mask>())
            continue;
        m_formerMaterials.emplace_back(image, image->GetMaterial());
        image->SetMaterial(m_grayScaleMaterial);
    }
}

Shared<Tween> DismantleEffect::Collapse()
{
    SetGrayMaterial();
    return Tweens::Scale(GetTransform(), {1, 0, 1}, SECONDS);
}

void DismantleEffect::Reset()
{
    GetTransform().SetLocalScale({1, 1, 1});
    // The list is emptied as it is read, so a second Reset touches only the scale. An image that
    // has been destroyed since is skipped.
    for (const auto& [image, material] : std::exchange(m_formerMaterials, {})) {
        if (image)
            image->SetMaterial(material);
    }
}

}
