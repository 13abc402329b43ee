#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Material;
}

namespace Morvek {

// Shows the images below its object only as much as its own image's sprite is opaque there, with soft edges. It needs
// a canvas that a camera draws, and masks the images that are there when it first has a sprite.
class UIImageAlphaMask final : public Component {
    COMPONENT(UIImageAlphaMask, Component)
public:
    enum class MaskType { Normal, WithWhiteOverlay };

    float WhiteOut() const { return m_whiteOut; } // from 0 to 1; "whiteOut" in clips
    void SetWhiteOut(float inAmount) { m_whiteOut = inAmount; }

protected:
    void awake() override;
    void lateUpdate() override;
    void onDestroy() override;

private:
    void assignMaterials();
    Matrix worldToMask() const;

    MaskType m_maskType = MaskType::Normal;
    std::vector<Ref<Image>> m_applyNormalMaskList; // these never turn white
    float m_whiteOut = 0;
    Ref<Image> m_maskImage;

    Ref<Material> m_material; // of its type
    Ref<Material> m_normalMaterial;
    bool m_hasTargets = false;
};

}
