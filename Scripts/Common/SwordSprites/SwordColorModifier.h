#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Material;
}

namespace Morvek {

// Tints all the images of a sword's picture at once: those on its object and below it.
class SwordColorModifier final : public Component {
    COMPONENT(SwordColorModifier, Component)
public:
    static constexpr const char* PROPERTY_ID_MODULATE_COLOR = "_ModulateColor";

    Color ModulateColor();
    void SetModulateColor(Color inColor);

protected:
    void awake() override { material(); }
    void onDestroy() override;

private:
    Material& material(); // made, and given to the images, at first use

    std::vector<Ref<Image>> m_imageArray;
    Ref<Material> m_material;
};

}
