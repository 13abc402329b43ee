#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// Shows the image of its object within a rectangle of the world only, through a copy of a material
// (Materials/RectClip).
class RectMask final : public Component {
    COMPONENT(RectMask, Component)
public:
    // After the image's colour has changed.
    void UpdateMaterialParams();

protected:
    void start() override;
    void onDestroy() override { Destroy(m_ownMaterial); }

private:
    Ref<Material> m_material;
    Vec4 m_rect; // its centre, its width and its height
    Ref<Image> m_image;
    Ref<Material> m_ownMaterial;
};

}
