#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Material;
}

namespace Morvek {

// Gives the image of its object a copy of its blur material (Materials/Blur) and tells that how much to blur and to
// waver. Clips move the two as "blurFactor" and "blurDistortion".
class UiBlurShaderControl final : public Component {
    COMPONENT(UiBlurShaderControl, Component)
public:
    static constexpr float FACTOR_MIN = 0, FACTOR_MAX = 20;
    static constexpr int DISTORTION_MIN = 0, DISTORTION_MAX = 128;

    float Factor() const { return m_factor; }
    void SetFactor(float inFactor);
    int Distortion() const { return m_distortion; }
    void SetDistortion(int inDistortion);

protected:
    void start() override;
    void onDestroy() override;

private:
    void updateMaterial();

    float m_factor = 0;
    int m_distortion = 0;
    Ref<Material> m_material;
};

}
