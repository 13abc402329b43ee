/*
 * Tints a group of images by giving them one shared material, made at first use, whose colour
 * property is then read and set.
 */
#include "Scripts/Common/SwordSprites/SwordColorModifier.h"

#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(SwordColorModifier)

Color SwordColorModifier::ModulateColor() { return material().GetColor(PROPERTY_ID_MODULATE_COLOR); }
void SwordColorModifier::SetModulateColor(Color inColor) { material().Set(PROPERTY_ID_MODULATE_COLOR, inColor); }

// The images may outlive this component or be gone before it, so those that remain are freed of
// the material before it is destroyed.
void SwordColorModifier::onDestroy()
{
    for (const Ref<Image>& image : m_imageArray) {
        if (image)
            image->SetMaterial(nullptr);
    }
    Destroy(m_material);
}

// The images are gathered once, so one that is added below the object later isn't tinted.
Material& SwordColorModifier::material()
{
    if (m_material)
        return *m_material;
    m_material = Material::Create("Custom/Sword");
    for (Image* image : GetGameObject().GetComponentsInChildren<Image>()) {
        image->SetMaterial(m_material);
        m_imageArray.push_back(image);
    }
    return *m_material;
}

}
